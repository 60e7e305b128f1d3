namespace Lantern;

/// <summary>The one Lua world of the client: patches, panels and components written in scripts.</summary>
public sealed class NewLuaManager : Component
{
    public static readonly string[] LIFE_EVENT_ARRAY =
        ["Awake", "Start", "OnEnable", "OnDisable", "Update", "FixedUpdate", "LateUpdate", "OnDestroy", "OnApplicationQuit"];

    private static NewLuaManager? _instance;

    private readonly Dictionary<EngineObject, Dictionary<string, ScriptFunction>> _lifeEventActions = [];
    private LuaEnvironment _luaEnv = null!;
    private Patches patches = null!;
    private ScriptFunction? _entryPointAction;
    private ScriptFunction? _registerProtobufAction;
    private ScriptFunction? _patchDestroyAction;

    public static int LIFE_EVENT_SIZE => LIFE_EVENT_ARRAY.Length;

    /// <summary>From the moment the host begins to go: scripted components leave their last events to it.</summary>
    public static new bool Destroyed { get; set; }

    public static NewLuaManager Instance
    {
        get
        {
            if (_instance) return _instance;
            Destroyed = false;
            return new Node(nameof(NewLuaManager)).Add<NewLuaManager>();
        }
    }

    /// <summary>
    /// Runs a patch that came with an update, after the clean-up of the one before. One that fails on the way takes back
    /// what it has replaced so far and is reported; false then.
    /// </summary>
    public bool PatchScript(string luaCode, string chunkName)
    {
        if (_patchDestroyAction is { } end) Guard(end);
        _patchDestroyAction = null;
        var before = patches.Count;
        try
        {
            var scope = NewTable();
            _luaEnv.Run(luaCode, chunkName, scope);
            _patchDestroyAction = scope.Function("OnDestroy");
            return true;
        }
        catch (ScriptError error)
        {
            patches.Undo(before);
            LoggerHelper.Error($"The patch {chunkName} failed and is undone: {error.Message}");
            return false;
        }
    }

    public void RegisterProtobuf(byte[]? protobufAssetBytes)
    {
        if (protobufAssetBytes is not null) _registerProtobufAction?.Call(protobufAssetBytes);
    }

    /// <summary>Runs the script of a component in a table of its own. Several on one node each need to say who they are.</summary>
    public ScriptTable LoadScriptGameObject(string luaCode, string chunkName, Node obj, Component? owner = null)
    {
        var table = NewTable();
        _luaEnv.Run(luaCode, chunkName, table);
        InitializeLifeEvent(owner ? owner : obj, table);
        table["this"] = obj;
        return table;
    }

    public ScriptTable NewTable() => _luaEnv.NewTable();

    public void InitializeLifeEvent(EngineObject obj, ScriptTable table)
    {
        var functions = new Dictionary<string, ScriptFunction>();
        foreach (var name in LIFE_EVENT_ARRAY)
        {
            // What the globals hold under such a name is not the component's.
            if (table.Own(name) is ScriptFunction function) functions[name] = function;
        }
        if (functions.Count > 0) _lifeEventActions[obj] = functions;
    }

    public void CallLifeEvent(EngineObject obj, string eventName)
    {
        if (!_lifeEventActions.TryGetValue(obj, out var functions)) return;
        if (eventName == "OnDestroy") _lifeEventActions.Remove(obj);
        if (functions.TryGetValue(eventName, out var function)) function.Call();
    }

    public void CallChildDestroyEvent()
    {
        foreach (var (owner, functions) in _lifeEventActions.Where(entry => entry.Key != Node).ToArray())
        {
            var node = owner is Component component ? component.Node : (Node)owner;
            if (node.Active && functions.TryGetValue("OnDisable", out var disable)) Guard(disable);
            if (functions.TryGetValue("OnDestroy", out var destroy)) Guard(destroy);
        }
    }

    protected override void OnCreate()
    {
        _instance = this;
        _luaEnv = new LuaEnvironment(ScriptTexts.Find);
        patches = new Patches(_luaEnv);
        ScriptModules.AddTo(_luaEnv);
        HotInterface.ScriptClasses = NewScriptObject;
        _luaEnv.Run("require 'new_lua_manager_main'", "chunk");
        _entryPointAction = _luaEnv.Globals.Function("EntryPoint");
        _registerProtobufAction = _luaEnv.Globals.Function("RegisterProtobuf");
        _luaEnv.Globals["this"] = this;
        _entryPointAction?.Call();
    }

    protected override void OnUpdate() => _luaEnv.Tick();

    protected override void OnDestroy()
    {
        Destroyed = true;
        if (_patchDestroyAction is { } end) Guard(end);
        CallChildDestroyEvent();
        patches.Undo();
        HotInterface.ScriptClasses = null;
        _entryPointAction = _registerProtobufAction = _patchDestroyAction = null;
        _lifeEventActions.Clear();
        _instance = null;
        _luaEnv.Dispose();
    }

    /// <summary>Logic classes of scripts stand in the global table <c>classes</c>, each as a function that makes one.</summary>
    private object? NewScriptObject(string name) =>
        (_luaEnv.Globals["classes"] as ScriptTable)?.Function(name)?.Call().FirstOrDefault();

    private static void Guard(ScriptFunction last)
    {
        try
        {
            last.Call();
        }
        catch (ScriptError error)
        {
            LoggerHelper.Error(error.Message);
        }
    }
}
