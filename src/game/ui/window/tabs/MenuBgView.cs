namespace Lantern;

/// <summary>The frame of a window with its bar of tabs.</summary>
public class MenuBgView : Component
{
    private const string OtherPlayersGodPower = "123302";

    /// <summary>Windows that begin at their first tabs again when they are opened the next time.</summary>
    private static readonly string[] ForgetTheirPlace = ["1302", "123801", "1104", "1336", "1107", "123601", "123602", "123603", "123604"];

    public Node? MoneyInfo_pref;
    public Node btnItemGo = null!;
    public readonly List<menuBtnView> BtnList = [];
    public string panelUID = "";
    public int panelType;
    public QXWindowType type;
    public Node btnBg_go = null!;
    public Node close_go = null!;
    public Sprite? title_spr;
    public Label? title_lbl;
    public Node moneyParent_tf = null!;
    public Node panel_go = null!;
    public Node itemParent_tf = null!;
    public Node? moveDirIcon_go;
    public ScrollBar scrollBar = null!;

    /// <summary>What may stand in the bar; none in a window that shows no tabs.</summary>
    private QxMenuItem?[] items = [];

    public QxMenuControllerView qxMenuControl => Node.GetAbove<QxMenuControllerView>()!;

    private static bool OtherPlayerHasGodPower =>
        ModelManager.Instance.Get<DataLibrary.GodPowerEquipPanelLogic>().otherPlayerData is { nOpenSystem.Count: > 0 };

    private Grid Tabs => itemParent_tf.Get<Grid>()!;

    public void SetInfo(QxMenuControllerView control, Menu menu, QXWindowType _type)
    {
        panelType = menu.panelType;
        type = _type;
        CreateBtn(menu.menus!);
    }

    public void CreateBtn(QxMenuItem?[] BtnArr)
    {
        btnBg_go.SetActive(true);
        foreach (var tab in BtnList) tab.Node.Destroy();
        BtnList.Clear();
        items = BtnArr;
        AddOpen();
        // They scroll as soon as there are more than the bar can hold.
        var view = panel_go.Get<ScrollView>()!;
        SetDragSize(view.Panel);
        view.ResetPosition();
        if (moveDirIcon_go) moveDirIcon_go.SetActive(view.Bounds.Height > view.Panel.Area.Height);
        SetCreateBtnEnd();
    }

    /// <summary>No function has opened or closed since the bar was made.</summary>
    public bool HasTabsOf(Menu menu) => BtnList.Select(tab => tab.Item).SequenceEqual(Open(menu.menus ?? []));

    public void ClickItem(QxMenuItem menuSelected)
    {
        SetTitle(menuSelected);
        if (BtnList.Find(tab => tab.Item!.Name == menuSelected.Name) is not { } chosen) return;
        ChangeButtonSelect(chosen.Node);
        scrollBar.Value = Global.menuBtn_barValue;
        // A jump may lead to a tab far from where the bar was left.
        var view = panel_go.Get<ScrollView>()!;
        if (!view.Panel.Area.Contains(Areas.Of(chosen.Node, view.Node).Centre)) view.CentreOn(chosen.Node);
    }

    public void ClickHandler(QxMenuItem item, Node go)
    {
        var window = qxMenuControl.qxFullShield;
        if (window.curMenuItem == item) return;
        if (item.OpenOther.Length > 0)
        {
            SystemOpenUtil.OpenPanel(item.OpenOther.QXToInt());
            return;
        }
        Global.OpenCloseSound();
        Global.menuBtn_barValue = scrollBar.Value;
        ChangeButtonSelect(go);
        window.ClickMenuItem(item.Name, item.UID);
    }

    public void ChangeButtonSelect(Node go)
    {
        foreach (var tab in BtnList)
        {
            if (tab.Node == go) tab.ButtonSelect();
            else tab.ButtonUnselect();
        }
    }

    public void SetTitle(QxMenuItem item)
    {
        string[] names = [item.UID, item.titleDisplayName, item.title, item.DisplayName];
        var name = names.FirstOrDefault(name => name.Length > 0) ?? item.Name;
        SetTitle(title_spr.OrNull()?.Atlas?.Has(name) == true ? name : item.titleDisplayName);
        SetTitleText(item.title.Length > 0 ? item.title : item.Name);
        panelUID = item.UID;
    }

    /// <summary>A drawn title.</summary>
    public void SetTitle(string title)
    {
        if (!title_spr) return;
        title_spr.SpriteName = title;
        title_spr.MakePixelPerfect();
    }

    /// <summary>A written one, where there is no drawn one.</summary>
    public void SetTitleText(string title)
    {
        if (title_lbl) title_lbl.Text = title_spr.OrNull()?.Picture is null ? title : "";
    }

    public void ShowHuoBi(QxMenuItem qxMenuItem)
    {
        var shown = qxMenuItem.ShowCoinBar && Global.mInterClient.OrNull()?.mMainCharacter is not null;
        if (shown && moneyParent_tf.ChildCount == 0 && MoneyInfo_pref) MoneyInfo_pref.Copy(moneyParent_tf).SetActive(true);
        moneyParent_tf.SetActive(shown);
    }

    public void CloseClick(Node go)
    {
        PlaySound();
        Close();
    }

    public void Close()
    {
        if (ForgetTheirPlace.Contains(panelUID)) Global.menuBtn_barValue = 0;
        qxMenuControl.Close();
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void ListenerClosePanel(object? param)
    {
        // It is meant for the window that is seen.
        if (Node.Active) Close();
    }

    public void UpdateOtherPlayerGodPower(object? param) => RefreshOtherPlayerGodPower();

    public void RefreshOtherPlayerGodPower() => OtherPlayerGodPower();

    public void OtherPlayerGodPower()
    {
        if (BtnList.Find(tab => tab.itemUID == OtherPlayersGodPower) is not { } tab) return;
        tab.Node.SetActive(OtherPlayerHasGodPower);
        Tabs.Reposition();
    }

    public virtual void SetCreateBtnEnd() { }

    /// <summary>For bars that scroll in another part of the window.</summary>
    public virtual void SetDragSize(Panel dragpanel) { }

    protected override void OnCreate()
    {
        btnBg_go.SetActive(false);
        close_go.OnClick(CloseClick);
        this.Listen<object?>("ListenerClose", ListenerClosePanel);
        this.Listen<object?>("GodPowerEquipPanelLogic_UpdateOtherPlayerGodPowerData", UpdateOtherPlayerGodPower);
        this.Listen(InterProtocol.cNotifyLevelChange, AddOpen);
    }

    private static IEnumerable<QxMenuItem> Open(QxMenuItem?[] items) =>
        items.OfType<QxMenuItem>().Where(item => SystemOpenUtil.CheckUIDOpen(item.UID));

    /// <summary>Beside those that are there already.</summary>
    private void AddOpen()
    {
        foreach (var (place, item) in Open(items).Index())
        {
            if (!BtnList.Exists(tab => tab.Item == item)) AddTab(item, place);
        }
        Tabs.Reposition();
    }

    private void AddTab(QxMenuItem item, int place)
    {
        var tab = Global.AddWidget<menuBtnView>(itemParent_tf, btnItemGo)!;
        tab.Node.SetActive(true);
        (tab._MenuBg, tab.panelType, tab.type, tab.Item) = (this, panelType, (int)type, item);
        tab.Node.Name = item.UID;
        tab.SetHDButton(item);
        tab.ButtonUnselect();
        tab.Node.SiblingIndex = place;
        BtnList.Insert(place, tab);
        if (item.UID == OtherPlayersGodPower) tab.Node.SetActive(OtherPlayerHasGodPower);
    }
}
