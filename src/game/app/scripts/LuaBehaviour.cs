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

/// <summary>
/// A component or panel whose behaviour is a Lua script. A layout names only the script:
/// <c>&lt;comp is="LuaBehaviour" chunkName="termsofuse"/&gt;</c>.
/// </summary>
public sealed class LuaBehaviour : CustomBehavior
{
    /// <summary>Without it, the module that <see cref="chunkName"/> names.</summary>
    public TextAsset? luaAsset;
    public string chunkName = "";
    public List<TextAsset>? protobufAssets;

    /// <summary>Without them, all nodes below whose names end as fields do: <c>agree_go</c>, <c>title_lbl</c>.</summary>
    public List<StringToSceneObject>? gameObjects;

    public ScriptTable? scriptTable { get; set; }

    public override void Init(object? param)
    {
        try
        {
            scriptTable?.Function("Init")?.Call(param);
        }
        catch (ScriptError error)
        {
            // Whoever opens the panel has done nothing wrong.
            LoggerHelper.Error(error.Message);
        }
    }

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
        foreach (var named in gameObjects ?? NamedBelow(Node)) scriptTable![named.name] = named.gameObject.OrNull();
    }

    protected override void OnCreate()
    {
        RegisterProtobuf();
        var script = luaAsset?.Text ?? ScriptTexts.Find(chunkName) ?? throw new ScriptError($"There is no script '{chunkName}'.");
        scriptTable = NewLuaManager.Instance.LoadScriptGameObject(script, chunkName, Node, this);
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
        if (!NewLuaManager.Destroyed)
        {
            Raise("OnDestroy");
            ForgetNodes();
        }
        scriptTable = null;
    }

    /// <summary>
    /// The script holds its nodes and their handlers hold the script: a ring through two collectors, which neither sees whole.
    /// </summary>
    private void ForgetNodes()
    {
        foreach (var (name, value) in scriptTable?.Entries.ToArray() ?? [])
        {
            if (value is null or EngineObject) scriptTable!.Remove(name);
        }
    }

    private static IEnumerable<StringToSceneObject> NamedBelow(Node node)
    {
        foreach (var child in node.Children)
        {
            if (child.Name.Contains('_')) yield return new StringToSceneObject { name = child.Name, gameObject = child };
            foreach (var inner in NamedBelow(child)) yield return inner;
        }
    }

    private void Raise(string name) => NewLuaManager.Instance.CallLifeEvent(this, name);
}
