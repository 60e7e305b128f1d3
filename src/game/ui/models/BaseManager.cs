namespace Lantern;

/// <summary>A long-lived service of a feature, made by class name from the table of managers.</summary>
public abstract class BaseManager
{
    public abstract void Init();

    public virtual void RegisterListener() { }

    public virtual void DisposeListener() { }
}

/// <summary>Turns the server's messages into what a feature understands; made like a manager.</summary>
public abstract class BaseProxy
{
    public abstract void RegisterProxy();

    public abstract void DisposeProxy();
}
