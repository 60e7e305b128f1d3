using Lantern.Engine;

namespace Lantern;

/// <summary>A text that is part of a package.</summary>
public sealed record TextAsset(string Name, byte[] Bytes)
{
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes);
}

/// <summary>A node that a script knows by a name of its own.</summary>
public sealed class StringToSceneObject
{
    public string name = "";
    public Node? gameObject;
}

public delegate void LuaFuncWithObjectDelegate(object? param);

/// <summary>A component or panel whose behaviour is a Lua script.</summary>
public sealed class LuaBehaviour : CustomBehavior
{
    public TextAsset? luaAsset;
    public string chunkName = "";
    public List<TextAsset>? protobufAssets;
    public List<StringToSceneObject>? gameObjects;

    public ScriptTable? scriptTable { get; set; }

    public override void Init(object? param) => scriptTable?.Function("Init")?.Call(param);

    public Action? GetAction(string actionStr) =>
        scriptTable?.Function(actionStr) is { } function ? () => function.Call() : null;

    public void RegisterProtobuf()
    {
        foreach (var asset in protobufAssets ?? [])
        {
            try
            {
                NewLuaManager.Instance.RegisterProtobuf(asset.Bytes);
            }
            catch (ScriptError error)
            {
                LoggerHelper.Error(error.Message);
                LoggerHelper.Error("register protobuf failed: " + asset.Name);
            }
        }
    }

    public void InitGameObject()
    {
        foreach (var named in gameObjects ?? []) scriptTable![named.name] = named.gameObject.OrNull();
    }

    protected override void OnCreate()
    {
        RegisterProtobuf();
        scriptTable = NewLuaManager.Instance.LoadScriptGameObject(luaAsset!.Text, chunkName, Node, this);
        InitGameObject();
        Raise("Awake");
    }

    protected override void OnEnable() => Raise("OnEnable");

    protected override void OnFirstFrame() => Raise("Start");

    protected override void OnUpdate() => Raise("Update");

    protected override void OnFixed() => Raise("FixedUpdate");

    protected override void OnLateUpdate() => Raise("LateUpdate");

    protected override void OnDisable()
    {
        if (!NewLuaManager.Destroyed) Raise("OnDisable");
    }

    protected override void OnDestroy()
    {
        if (!NewLuaManager.Destroyed) Raise("OnDestroy");
        scriptTable = null;
    }

    private void Raise(string name) => NewLuaManager.Instance.CallLifeEvent(this, name);
}
