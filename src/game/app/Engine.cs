namespace MarloEngine;

/// <summary>Holds the node that carries the bus and the asset loader for the whole run.</summary>
public sealed class Engine
{
    private static Engine? the_engine;

    private Node? the_gameobject;

    private Engine() => Scene.Ended += () =>
    {
        the_gameobject = null;
        mInitialed = false;
    };

    public static Engine Instance => the_engine ??= new Engine();

    public bool mInitialed { get; private set; }

    public bool IsInitialed => mInitialed;

    public void Init()
    {
        if (mInitialed)
        {
            QXUtil.LoggerHelper2.Error("!!! Engine already Init");
            return;
        }
        mInitialed = true;
        the_gameobject = new Node("MarloEngine");
    }

    public Node? GetGameObject() => the_gameobject;
}
