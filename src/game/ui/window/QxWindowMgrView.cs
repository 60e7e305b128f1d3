using System.Numerics;

namespace Lantern;

/// <summary>
/// The windows with tabs: they lie upon each other, only the upper one is seen, and there is one of each title. Asking for
/// another tab of the upper one changes its page.
/// </summary>
public sealed partial class QxWindowMgrView : Component
{
    private const string NoSettingsTab = "menu_3dmmo_setting";
    private static readonly string[] ServantTabs = ["1088", "1089", "1090", "1091", "1239"];

    public static QxWindowMgrView? Instance;

    public Node? fullShieldPref;
    public QxWindow? curWindow;
    public float scaleSize = 1;

    /// <summary>Off: only one window may open, that of a player who was slain.</summary>
    public bool openAbility = true;

    /// <summary>The title of the upper window.</summary>
    public string LastTitle = "";

    /// <summary>From the lowest to the upper one, and their titles.</summary>
    public readonly List<Node> QxWindowLists = [];
    public readonly List<string> QxWindowTitleLists = [];

    private Texture? fullShieldBgTex;

    /// <summary>The ground behind all of them; none until it is loaded.</summary>
    public Texture? FullShieldBgTex
    {
        get
        {
            if (fullShieldBgTex is not null) return fullShieldBgTex;
            var ground = new UITextureParam(Node)
            {
                texturePath = AssetsManager.data_CommonTexPath + "img_yjjmdi",
                loadDoneAction = (texture, _) => fullShieldBgTex = texture,
            };
            UITextureManager.Instance.LoadTexture(ground, true);
            return fullShieldBgTex;
        }
    }

    public void Show(FullShieldWindowMsg? msg)
    {
        if (msg is null || QxWindow.CheckValid(msg) is not { } definition) return;
        var menu = MenuFilter(definition, msg.option.jsonFileName);
        if (!menu.Contain(msg.menuUid))
        {
            LoggerHelper.Debug("error, 菜单未允许打开，找不到界面:" + msg.menuUid);
            return;
        }
        if (!openAbility && !IsForTheSlain(msg.menu)) return;
        if (menu is { nolist: true, title: "" }) menu = menu with { title = msg.menu };
        if (menu.title != LastTitle || !curWindow)
        {
            if (LastTitle.Length > 0) QxWindowCacheMgr.GetInstance().ClearCache();
            RemoveTitle(menu.title);
            AddWindow(menu.title);
        }
        curWindow!.Node.LocalScale = new Vector3(KeepsItsSize(msg.menu) ? 1 : scaleSize);
        if (ServantTabs.Contains(msg.menuUid)) ToServer.slave.GeneralPageOpened();
        curWindow.Show(msg, menu);
    }

    /// <summary>The definition as this player may see it.</summary>
    public Menu MenuFilter(Menu menu, string jsonFile)
    {
        var hidden = Global.GetTip("A_W_M_11255");
        return jsonFile == NoSettingsTab ? menu with { menus = menu.menus?.Where(item => item?.DisplayName != hidden).ToArray() } : menu;
    }

    public void Close()
    {
        if (curWindow) curWindow.Close(false);
        QxWindowCacheMgr.GetInstance().ClearCache();
    }

    /// <summary>Nobody who asked for one hears of it: what he would open next would lie over the world.</summary>
    public void CloseAllQxWindow()
    {
        var windows = QxWindowLists.Select(window => window.Get<QxWindow>()!).ToArray();
        curWindow = null;
        LastTitle = "";
        QxWindowLists.Clear();
        QxWindowTitleLists.Clear();
        foreach (var window in windows) window.End();
    }

    /// <summary>Takes the upper window away without the steps that end a visit.</summary>
    public void CloseWithoutRollback()
    {
        if (curWindow) curWindow.CloseWithoutRollback();
    }

    public void SetScaleSize(float size)
    {
        scaleSize = size;
        if (curWindow && !KeepsItsSize(curWindow.curMainMenu)) curWindow.Node.LocalScale = new Vector3(size);
    }

    public void SetOpenAbility(bool able) => openAbility = able;

    public bool isOpen(string menuUid) => curWindow && curWindow.curMainMenuUid == menuUid;

    public bool isOpen(string menuUid, string submenu) => isOpen(menuUid) && submenu.Length > 0 && curWindow!.curSubMenu == submenu;

    public bool FullshieldShowing() => curWindow;

    /// <summary>Asked from outside, also before there is one.</summary>
    public static bool IsOpen => Instance is { Destroyed: false } windows && windows.FullshieldShowing();

    public Node? GetSubBtnTransform(string name) => curWindow.OrNull()?.GetSubBtnTransform(name);

    public Node? GetCloseTransform() => curWindow.OrNull()?.GetCloseTransform();

    public void ChangeTransparent(float value) => curWindow.OrNull()?.SetTransparent(Math.Clamp(value, 0, 1));

    public void UpdateActivitCount() => curWindow.OrNull()?.UpdateTipCount();

    public Node? FindChild(Node parent, string name) => parent.Find(name);

    /// <summary>Only the upper one is seen.</summary>
    public void SetOtherPanelHide()
    {
        foreach (var window in QxWindowLists.SkipLast(1)) window.QXHide();
    }

    /// <summary>Takes a window from the pile; the one below comes back to light.</summary>
    public void RemoveQxWindowLists(Node window)
    {
        var place = QxWindowLists.IndexOf(window);
        if (place >= 0)
        {
            QxWindowLists.RemoveAt(place);
            QxWindowTitleLists.RemoveAt(place);
        }
        curWindow = QxWindowLists.LastOrDefault().OrNull()?.Get<QxWindow>();
        LastTitle = QxWindowTitleLists.LastOrDefault() ?? "";
        if (!curWindow) return;
        curWindow.Node.SetActive(true);
        curWindow.qxContent.ReActivePanel();
        if (JsonDB.Get_global_configDB("EVERYDAY_PANEL") is not { } everyday || !LastTitle.Contains(everyday._var)) return;
        ToServer.activitywindow.CalendarData("200");
        ToServer.activitywindow.CalendarData("300");
    }

    protected override void OnCreate()
    {
        Instance = this;
        UIManager.GetInstance().QxWindowMgrContent = () => curWindow.OrNull()?.qxContent.curContent;
        SetScaleSize(DisplayMap.UICameraSize);
    }

    private void AddWindow(string title)
    {
        if (!fullShieldPref) fullShieldPref = Resources.Load<Node>("Start/QxWindow");
        curWindow = Global.AddWidget<QxWindow>(Node, fullShieldPref!)!;
        curWindow.SetTransparent(0);
        LastTitle = title;
        QxWindowLists.Add(curWindow.Node);
        QxWindowTitleLists.Add(title);
    }

    private void RemoveTitle(string title)
    {
        var place = QxWindowTitleLists.IndexOf(title);
        if (place < 0) return;
        var window = QxWindowLists[place].Get<QxWindow>()!;
        QxWindowLists.RemoveAt(place);
        QxWindowTitleLists.RemoveAt(place);
        window.End();
        window.TellCloser();
        // At the end of the frame its page would close the panels of the new one, by their names.
        window.Node.DestroyNow();
    }

    private static bool IsForTheSlain(string menu) => menu == Global.GetTip("A_W_M_11230");

    private static bool KeepsItsSize(string menu) => IsForTheSlain(menu) || menu == Global.GetTip("K_W_2");
}
