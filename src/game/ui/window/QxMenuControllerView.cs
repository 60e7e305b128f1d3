namespace Lantern;

/// <summary>Title, close button, money and tabs of a window: whatever stands around its page.</summary>
public sealed partial class QxMenuControllerView : Component
{
    /// <summary>That of the window in front.</summary>
    public static QxMenuControllerView? Instance;

    public QXWindowType type;
    public MenuBgView? menuBg;

    public QxWindow qxFullShield => Node.GetAbove<QxWindow>()!;

    /// <summary>A window without tabs.</summary>
    public void ShowBg(FullShieldWindowMsg msg)
    {
        if (!menuBg) menuBg = AddBar(0);
        menuBg.OrNull()?.SetTitle(msg.menuUid);
        menuBg.OrNull()?.SetTitleText(qxFullShield.curMenu!.title);
    }

    public void Show(Menu menu, QxMenuItem selected, QXWindowType type)
    {
        UIEffectNode.EndOfPage();
        initMenu(menu, type);
        menuBg.OrNull()?.ClickItem(selected);
        this.type = type;
    }

    /// <summary>Another tab of those that are shown.</summary>
    public void Select(QxMenuItem selected)
    {
        UIEffectNode.EndOfPage();
        menuBg.OrNull()?.ClickItem(selected);
    }

    public void initMenu(Menu? menu, QXWindowType type)
    {
        if (menu?.menus is null)
        {
            LoggerHelper.Error("No Menu Info");
            return;
        }
        if (menu.panelType is >= 0 and <= 9)
        {
            if (menuBg) menuBg.Node.Destroy();
            menuBg = AddBar(menu.panelType);
        }
        menuBg.OrNull()?.SetInfo(this, menu, type);
    }

    public void ShowHuoBi(QxMenuItem item) => menuBg.OrNull()?.ShowHuoBi(item);

    public void SetTitle(QxMenuItem item) => menuBg.OrNull()?.SetTitle(item);

    public bool CheckTitle(string title) => title.Any(char.IsAsciiLetterOrDigit);

    public void UpdateActivityMenuCount()
    {
        foreach (var tab in menuBg.OrNull()?.BtnList ?? []) tab.RefreshCount();
    }

    public void Close()
    {
        Global.CloseButtonSound();
        var window = qxFullShield;
        Node.SetActive(false);
        window.Close(true);
        QxWindowCacheMgr.GetInstance().ClearCache();
        MsgDispatch.SendMsg(LocalMsgType.QXMENU_CLOSE, window);
        Global.mInterClient.OrNull()?.mReqAuctionDataPanelState.Clear();
        UIEffectNode.EndOfPage();
    }

    public void DestroyPanel(Node? panel)
    {
        panel.QXHide();
        panel.OrNull()?.Destroy();
    }

    public void ClickSound() => Global.OpenCloseSound();

    public void Reshape() { }

    protected override void OnEnable() => Instance = this;

    private MenuBgView? AddBar(int panelType)
    {
        // Some kinds look like the usual one.
        var template = Node.Find($"Type_{panelType}Pref").OrNull() ?? Type_1Pref;
        var bar = Global.AddWidget<MenuBgView>(BGParent, template);
        bar.OrNull()?.Node.SetActive(true);
        return bar;
    }
}
