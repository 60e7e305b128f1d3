namespace Lantern;

/// <summary>A service of one feature that lives for the whole session; the table of modules says when it starts.</summary>
public abstract class BaseManager
{
    public abstract void Init();

    public virtual void RegisterListener() { }

    public virtual void DisposeListener() { }
}

/// <summary>Takes a feature's messages from the server.</summary>
public abstract class BaseProxy
{
    public abstract void RegisterProxy();

    public abstract void DisposeProxy();
}
