using System.Numerics;

namespace Lantern;

public delegate void OpenCallBack(Node panel, object? param);

public delegate void FullShiledOpenImpl(object? param);

public delegate void FullShiledCloseImpl(bool all);

/// <summary>Opens, closes and looks up every panel by its name, and says which lies over which.</summary>
public sealed partial class UIManager
{
    /// <summary>The name that stands for the window with tabs instead of a panel of its own.</summary>
    public const string WindowName = "qxmenu";

    private static UIManager? instance;

    private readonly Dictionary<string, Node> displayDic = [];

    /// <summary>Panels that are on their way, each with the number of its request and the node that it shall hang on.</summary>
    private readonly Dictionary<string, (int Request, Node? Parent)> loading = [];
    private int requests;
    private FullShiledOpenImpl? fullShiledOpenImpl;
    private FullShiledCloseImpl? fullShiledCloseImpl;

    static UIManager() => Scene.Ended += () => (instance, HasUIPanel) = (null, false);

    /// <summary>At least one panel is on the stack.</summary>
    public static bool HasUIPanel { get; private set; }

    /// <summary>The player is busy with a window or a panel. Cards that only pass by cannot be touched.</summary>
    public static bool IsAnyOpen => QxWindowMgrView.IsOpen || HasUIPanel && GetInstance().Covers(MiddleOfScreen, shades: true);

    /// <summary>No panel is open and no window: what comes by itself disturbs nobody.</summary>
    public static bool IsScreenFree => !QxWindowMgrView.IsOpen && GetInstance().GetDisplayPanelCount() == 0;

    /// <summary>A panel that was to open is missing or damaged; gets its name.</summary>
    public event Action<string>? LoadFailed;

    public static UIManager GetInstance() => instance ??= new UIManager();

    /// <summary>Shorter than asking the instance; most panels need no more than their name and a parameter.</summary>
    public static void OpenPanel(string name, object? param = null, UILayerType layer = UILayerType.Default) =>
        GetInstance().Open(name, param, layerT: layer);

    private static Rectangle MiddleOfScreen
    {
        get
        {
            var middle = Ui.Camera.Node.Position;
            return Rectangle.Around(new Vector2(middle.X, middle.Y), Vector2.One);
        }
    }

    public void SetFullShiledOpenImpl(FullShiledOpenImpl? open) => fullShiledOpenImpl = open;

    public void SetFullShiledCloseImpl(FullShiledCloseImpl? close) => fullShiledCloseImpl = close;

    public void Open(
        string name,
        object? param = null,
        int modelZ = 0,
        Node? tfParent = null,
        OpenCallBack? callback = null,
        bool clearOther = false,
        UILayerType layerT = UILayerType.Default)
    {
        if (name == WindowName)
        {
            fullShiledOpenImpl?.Invoke(param);
            return;
        }
        if (clearOther) CloseAll("");
        ForgetDestroyed();
        if (displayDic.ContainsKey(name)) LoggerHelper.Warning("same key: " + name, null, true);
        else Load(name, param, modelZ, tfParent, callback, layerT);
    }

    /// <summary>Opens it anew, over all others. The old one stays until then, so nobody speaks who waits for a free screen.</summary>
    public void Replace(string name, object? param, int modelZ) => Load(name, param, modelZ, null, null, UILayerType.Default);

    /// <summary>It is heard whether the panel was open or not.</summary>
    public void Close(string name)
    {
        UIEffectNode.EndOfPage();
        // One that is closed before it is there does not come.
        loading.Remove(name);
        if (name == WindowName) fullShiledCloseImpl?.Invoke(false);
        else if (displayDic.Remove(name, out var panel))
        {
            RemoveCacheUIPanel(panel);
            if (panel) panel.Destroy();
        }
        Global.CloseButtonSound();
    }

    public void CloseAll(string ignore = "")
    {
        CloseAllCommon(ignore);
        CloseAllQxwindow();
        MsgDispatch.SendMsg("PubHelp_Close_Click", null);
    }

    /// <summary>Makes way for somebody who speaks. What only stands beside the game can still be read.</summary>
    public void CloseForTalk()
    {
        Keepers.Add(StandsAside);
        CloseAll();
        Keepers.Remove(StandsAside);
    }

    public void CloseAllCommon(string ignore = "")
    {
        foreach (var name in displayDic.Keys.ToArray())
        {
            if (name != ignore && !IsKeptOpen(name)) Close(name);
        }
    }

    /// <summary>What was asked for and is still loading does not come any more.</summary>
    public void ForgetLoading() => loading.Clear();

    public void CloseAllQxwindow() => fullShiledCloseImpl?.Invoke(true);

    /// <summary>Panels that refuse to go with all others, such as a renaming that the server demands.</summary>
    public HashSet<Func<string, bool>> Keepers { get; } = [];

    public IEnumerable<string> DisplayedPanels => displayDic.Keys.Where(IsPanelDisplay);

    public bool IsPanelDisplay(string name) => displayDic.TryGetValue(name, out var panel) && panel;

    /// <summary>It is there, or still on its way.</summary>
    public bool IsAskedFor(string name) => loading.ContainsKey(name) || IsPanelDisplay(name);

    public int GetDisplayPanelCount()
    {
        ForgetDestroyed();
        return displayDic.Count;
    }

    public string GetPanelName(Node? panel)
    {
        foreach (var (name, shown) in displayDic)
        {
            if (panel && shown == panel) return name;
        }
        return "";
    }

    /// <summary>The panel that lies over all others; of several equal ones the first.</summary>
    public Node? GetCurrentUIGo()
    {
        Node? front = null;
        var best = int.MinValue;
        foreach (var candidate in displayDic.Values.Append(QxWindowMgrContent?.Invoke()))
        {
            if (!candidate || candidate.Get<Panel>() is not { } panel || panel.Depth <= best) continue;
            best = panel.Depth;
            front = candidate;
        }
        return front;
    }

    /// <summary>Tells the page that the window with tabs shows now.</summary>
    public Func<Node?>? QxWindowMgrContent { get; set; }

    /// <summary>Asked in every frame, so it allocates nothing.</summary>
    public bool HasStopTaskPanel()
    {
        foreach (var (_, panel) in displayDic)
        {
            if (panel && panel.ActiveSelf && panel.Get<CustomBehavior>() is not { StandsAside: true }) return true;
        }
        return false;
    }

    public bool HasLimitFramePanel() => false;

    private void Load(string name, object? param, int modelZ, Node? tfParent, OpenCallBack? callback, UILayerType layerT)
    {
        // One request a name: the first opens the panel, a second would lose its parameter anyway.
        var request = ++requests;
        if (!loading.TryAdd(name, (request, tfParent)))
        {
            LoggerHelper.Warning("same key: " + name, null, true);
            return;
        }
        LoggerHelper.Debug($"PanelPath=={AssetsManager.ab_dir}{name}.assetbundle");
        PanelTemplates.Load(name, template =>
        {
            ForgetDestroyed();
            if (loading.GetValueOrDefault(name).Request != request) return;
            loading.Remove(name);
            if (!template)
            {
                if (PanelTemplates.Has(name)) LoggerHelper.Error($"The panel '{name}' could not be loaded.");
                else Miss(name);
                LoadFailed?.Invoke(name);
                return;
            }
            if (displayDic.Remove(name, out var old))
            {
                RemoveCacheUIPanel(old);
                // At the end of the frame it would close the parts of the new one, by their names.
                old.DestroyNow();
            }
            Show(template, name, param, modelZ, tfParent ? tfParent : UIMsgReceive.instance.OrNull()?.Windows, callback, layerT);
        });
    }

    private void Show(
        Node template, string name, object? param, int modelZ, Node? parent, OpenCallBack? callback, UILayerType layer)
    {
        var panel = template.Copy();
        panel.Name = template.Name;
        if (parent) panel.SetParent(parent);
        panel.LocalScale = Vector3.One;
        panel.LocalPosition = Vector3.Zero;
        displayDic[name] = panel;
        if (panel.Get<CustomBehavior>() is { } view)
        {
            view.PanelInstanceId = panel.InstanceId;
            view.Init(param);
        }
        callback?.Invoke(panel, param);
        // A panel may close itself while it is being opened.
        if (!IsPanelDisplay(name)) return;
        if (layer == UILayerType.Default) ChangeSortLayer(panel, modelZ, false);
        else ChangeSpecificLayer(panel, layer);
    }

    private static void Miss(string name)
    {
        LoggerHelper.Info($"There is no panel '{name}'.");
        // The line that would say so cannot tell of its own absence.
        if (name != TaskTips.PanelName) SystemOpenUtil.TellMissing();
    }

    private bool IsKeptOpen(string name) => Keepers.Any(keeps => keeps(name));

    private bool StandsAside(string name) =>
        displayDic.GetValueOrDefault(name) is { Destroyed: false } panel && panel.Get<CustomBehavior>() is { StandsAside: true };

    private void ForgetDestroyed()
    {
        foreach (var (name, panel) in displayDic)
        {
            if (panel) continue;
            displayDic.Remove(name);
            RemoveCacheUIPanel(panel);
        }
        // A part whose page was closed meanwhile would stand alone on the screen.
        foreach (var (name, request) in loading)
        {
            if (request.Parent is { Destroyed: true }) loading.Remove(name);
        }
    }
}
