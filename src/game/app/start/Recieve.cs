namespace Lantern;

/// <summary>Marks the node that carries the session; the login finds it by name.</summary>
public sealed class Recieve : Component;

/// <summary>A place for scripts to take part in the start.</summary>
public sealed class windowGameControl : Component
{
    private static windowGameControl? single;

    public static windowGameControl instance
    {
        get
        {
            if (single) return single;
            LoggerHelper.Debug("windowGameControl Instance");
            return new Node(nameof(windowGameControl)).Add<windowGameControl>();
        }
    }

    public void Init() { }

    protected override void OnCreate() => single = this;
}
