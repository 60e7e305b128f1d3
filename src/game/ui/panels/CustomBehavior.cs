namespace Lantern;

/// <summary>Base of panel views.</summary>
public abstract class CustomBehavior : QXBaseData
{
    /// <summary>The panel was opened with this.</summary>
    public virtual void Init(object? param) { }

    /// <summary>A tab that was built before is shown again.</summary>
    public virtual void OnStart() { }

    public virtual void Refresh(object? param) { }

    /// <summary>The window that the panel is shown in, before <see cref="Init"/>.</summary>
    public virtual void Requestor(FullShieldWindowMsg menu) { }
}
