namespace Lantern;

/// <summary>For scripts: what the server's talks have offered lately, the newest first. Its logic hears of all that happens here.</summary>
public sealed partial class JYLPanelData : Component
{
    public const int Most = 10;

    /// <summary>None while it is closed.</summary>
    public static JYLPanelData? Instance;

    /// <summary>The newest last.</summary>
    public static readonly List<LoadJYLPanelParam> paramList = [];

    /// <summary>Serves this panel alone.</summary>
    public object? typeObj { get; private set; }

    /// <param name="msg">The talk as the client has heard it.</param>
    public static LoadJYLPanelParam MakeJYLPanelParam(object? msg, string data) =>
        new() { content = data, seed = BusParam.Get<int>(msg, "seed") };

    /// <summary>What comes again takes the place of what was there under its name.</summary>
    public static void AddParam(LoadJYLPanelParam entry)
    {
        if (entry.Name is { } name && paramList.Find(one => one.Name == name) is { } known) paramList.Remove(known);
        if (paramList.Count >= Most) paramList.RemoveAt(0);
        paramList.Add(entry);
    }

    public static void ClearParam() => paramList.Clear();

    public void AddMsg(LoadJYLPanelParam entry) => Post("AddMsg", new Dictionary<string, object> { ["this"] = this, ["param"] = entry });

    public void ClickItem() => Post("ClickItem", this);

    public void OnCloseClick() => Post("OnCloseClick", this);

    protected override void OnCreate()
    {
        typeObj = HotInterface.InitObject("LogicLibrary.JYLPanelLogic");
        Post("Awake", this);
    }

    protected override void OnFirstFrame() => Post("Start", this);

    protected override void OnDestroy() => Post("OnDestroy", this);

    private static void Post(string what, object param) => MsgDispatch.SendMsg("jYLPanel_" + what, param, true);

    public sealed class LoadJYLPanelParam
    {
        /// <summary>"picture#name#number#number#what it is#link"</summary>
        public string content = "";

        /// <summary>The server's mark of that talk.</summary>
        public int seed;

        internal string? Name => PartsOf(content).ElementAtOrDefault(1);

        internal static string[] PartsOf(string content) => content.Split('#', StringSplitOptions.RemoveEmptyEntries);
    }
}

public sealed partial class JYLItem : Component
{
    public JYLPanelData? panel;
    public string buttonEvent = "";
    public int seed;

    public void Init(JYLPanelData panel, string content, int seed)
    {
        (this.panel, this.seed) = (panel, seed);
        HandleContent(content);
    }

    public void HandleContent(string content)
    {
        var parts = JYLPanelData.LoadJYLPanelParam.PartsOf(content);
        string Part(int index) => parts.ElementAtOrDefault(index) ?? "";
        spriteHead.SpriteName = Part(0);
        labelName.Text = Part(1) + Global.GetTip("JYLI_11484", Part(2), Part(3));
        (labelDesc.Text, buttonEvent) = (Part(4), Part(5));
    }

    public void OnItemClick()
    {
        panel.OrNull()?.ClickItem();
        XmlDataParse.mInstance!.ParseLinkText(buttonEvent, "", false, seed, false);
        UIManager.GetInstance().Close("jylpanel");
    }
}
