using System.Numerics;

namespace Lantern;

public enum QXWindowType
{
    None,
    Activites,
    NoList,
    Others,
}

/// <summary>One window: its bar of tabs, a row of sub tabs, and the page that is shown.</summary>
public sealed partial class QxWindow : Component
{
    private static readonly string[] EventPanels = ["MRCZ", "SCHL", "FanLi", "JiJin", "YueKa", "HongBao", "QiTianLe", "ZaiXianJiangLi"];

    /// <summary>Tabs whose page wants to know which of them it is.</summary>
    private static readonly string[] TabsThatTellTheirId = ["1093", "1095", "129501", "129502", "12952", "123302"];

    public Vector2 size;
    public Menu? curMenu;
    public QxMenuItem? curMenuItem;
    public string curMainMenu = "";
    public string curMainMenuUid = "";
    public string curSubMenu = "";
    public FullShieldWindowMsg? curShowMsg;

    /// <summary>What the page of a tab hears when that is pressed.</summary>
    public static string? WordFor(string tab) => TabsThatTellTheirId.Contains(tab) ? tab : null;

    /// <summary>
    /// Fills in what the message leaves open: definition, tab, sub tab. Answers the definition, or none when there is no such tab.
    /// </summary>
    public static Menu? CheckValid(FullShieldWindowMsg? msg)
    {
        if (msg is null)
        {
            LoggerHelper.Error("CheckValid fun ---> msg is null!");
            return null;
        }
        if (CheckMenuAndJsonFile(msg) is not { } menu) return null;
        if (menu.Get(msg.menuUid) is not { } item)
        {
            LoggerHelper.Debug("子菜单===值有误===" + msg.menuUid);
            return null;
        }
        if (!item.HasSub())
        {
            msg.submenu = null;
            LoggerHelper.Warning("CheckValid fun ---> msg.submenu is null!");
        }
        else if (!item.ContainSub(msg.submenu)) msg.submenu = item.SubMenus![0]?.Name;
        return menu;
    }

    public static Menu? CheckMenuAndJsonFile(FullShieldWindowMsg msg)
    {
        if (GameConfigManager.IS_QX_DEMO())
        {
            LoggerHelper.Debug($"CheckMenuAndJsonFile--------------------------->{msg.menuUid}     {msg.option.jsonFileName}");
        }
        if (string.IsNullOrEmpty(msg.assetKey)) msg.assetKey = "menu_nolist";
        if (cacheMenuDic.GetValueOrDefault(msg.assetKey) is not { } menu)
        {
            LoggerHelper.Error($"找不到界面数据--->{msg.assetKey}     {msg.menuUid}");
            return null;
        }
        var first = menu.menus?.FirstOrDefault();
        if (string.IsNullOrEmpty(msg.menu)) msg.menu = first?.Name ?? "";
        if (string.IsNullOrEmpty(msg.menuUid)) msg.menuUid = first?.UID ?? "";
        msg.option.jsonFileName = msg.assetKey;
        msg.option.showMainList = !menu.nolist;
        return menu;
    }

    public void Show(FullShieldWindowMsg msg) => QxWindowMgrView.Instance.OrNull()?.Show(msg);

    /// <summary>The page that is there stays until the new one has been loaded.</summary>
    public void Show(FullShieldWindowMsg msg, Menu menu)
    {
        foreach (var panel in EventPanels) MsgDispatch.SendMsg(panel + "_Close_Click", null, true);
        UIManager.GetInstance().Close("guildwarresult");
        ClosePanelsInside();
        var selected = menu.Get(msg.menuUid)!;
        var sameTabs = curShowMsg?.assetKey == msg.assetKey && qxMenuBg.menuBg.OrNull()?.HasTabsOf(menu) == true;
        // Who opened the window hears of its end, whatever was seen in between.
        if (msg.closeCallack is null && curShowMsg is { } before)
        {
            (msg.closeCallack, msg.callackParam) = (before.closeCallack, before.callackParam);
        }
        (curShowMsg, curMenu, curMenuItem) = (msg, menu, selected);
        (curMainMenu, curMainMenuUid, curSubMenu) = (msg.menu, msg.menuUid, msg.submenu ?? "");

        var type = TypeOf(msg);
        if (!msg.option.showMainList) qxMenuBg.ShowBg(msg);
        else if (sameTabs) qxMenuBg.Select(selected);
        else qxMenuBg.Show(menu, selected, type);
        qxMenuBg.ShowHuoBi(selected);
        ShowSubTabs(msg, selected, type);
        qxContent.SetWhichMenu(msg);
        whole.LocalScale = new Vector3(msg.option.scale);
        qxContent.ShowPanel(msg.submenu is { } sub ? selected.GetSubPath(sub) ?? "" : selected.Path, msg.param);
    }

    public void ClickMenuItem(string name, string uid) => SwitchMenu(name, uid);

    public void SwitchMenu(string name, string uid) => Switch(name, uid, WordFor(uid), "");

    public void ClickSub(string menu, string menuUid, string submenu) => Switch(menu, menuUid, null, submenu);

    /// <summary>The end of a visit, by the player or by code.</summary>
    public void Close(bool callBackFun)
    {
        DeleteCurrentGameObject();
        ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>().CheckNeedEndGuide();
        MsgDispatch.SendMsg("PubHelp_CloseHelp", null, true);
        MsgDispatch.SendMsg(LocalMsgType.REFRESH_GAME_FRAME);
    }

    public void CloseWithoutRollback() => DeleteCurrentGameObject();

    public void DeleteCurrentGameObject()
    {
        End();
        QxWindowMgrView.Instance.OrNull()?.RemoveQxWindowLists(Node);
        TellCloser();
    }

    /// <summary>With it end the panels that stand in it.</summary>
    internal void End()
    {
        UIManager.GetInstance().RemoveCacheUIPanel(Node);
        ClosePanelsInside();
        Node.Destroy();
    }

    /// <summary>Whoever asked for the window hears that it is gone.</summary>
    internal void TellCloser() => curShowMsg?.closeCallack?.Invoke(curShowMsg.callackParam);

    /// <summary>Its first page is there: now it can be seen.</summary>
    internal void Reveal()
    {
        SetTransparent(1);
        Node.Need<HideGameCamera>();
        QxWindowMgrView.Instance.OrNull()?.SetOtherPanelHide();
    }

    public string[] GetNames(QxMenuItem?[] items) => [.. items.Select(item => item?.Name ?? "")];

    public void UpdateTipCount()
    {
        if (curShowMsg?.option.jsonFileName == "menu_activity") qxMenuBg.UpdateActivityMenuCount();
    }

    public void Reshape() => RealReshape();

    public void RealReshape()
    {
        whole.QXSetY((720 - size.Y) * -0.5f + 51);
        qxMenuBg.Reshape();
        qxSubMenu.Node.QXSetX(size.X * -0.5f);
    }

    public Node? GetCloseTransform() => qxMenuBg.menuBg.OrNull()?.close_go;

    public Node? GetSubBtnTransform(string name) => qxSubMenu.GetBtnTransform(name);

    public void SetTransparent(float value) => Node.Need<Panel>().Alpha = value;

    public void CallGCCollect() { }

    private static QXWindowType TypeOf(FullShieldWindowMsg msg) => msg switch
    {
        { option.jsonFileName: "menu_activity" or "menu_recharge" } or { menuUid: "1119" } => QXWindowType.Activites,
        { option.jsonFileName: "menu_nolist" } => QXWindowType.NoList,
        _ => QXWindowType.Others,
    };

    private void ShowSubTabs(FullShieldWindowMsg msg, QxMenuItem selected, QXWindowType type)
    {
        if (msg.submenu is null)
        {
            qxSubMenu.Close();
            return;
        }
        var names = GetNames(selected.SubMenus!);
        if (selected.Style.Contains("little")) qxSubMenu.LittleWindowShow(names, msg.submenu);
        else qxSubMenu.Show(names, msg.submenu, type);
        qxSubMenu.SetCurMenu(msg.menu, msg.menuUid);
    }

    private void Switch(string menu, string uid, object? param, string submenu) =>
        Show(new FullShieldWindowMsg(curShowMsg!.assetKey, menu, uid, param, submenu: submenu));

    private void ClosePanelsInside()
    {
        var panels = UIManager.GetInstance();
        foreach (var panel in Node.GetAllBelow<Panel>())
        {
            if (panels.GetPanelName(panel.Node) is { Length: > 0 } name) panels.Close(name);
        }
    }
}
