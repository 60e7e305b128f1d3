using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>The bag: its cells under four tabs, and the switch that puts figure, depot or quick sale beside them.</summary>
public sealed partial class EquipBagView : ItemShelf
{
    public const string ShowShop = "EquipBag_Show_Shop";
    public const string CloseShop = "EquipBag_Close_Shop";
    public const string OpenBreak = "Open_break";
    public const string AddItem = "EQItem_Add_DecomposeItem";
    public const string RemoveItem = "EQItem_Remove_DecomposeItem";
    public const string SortAsked = "EquipBag_SortAsked";

    private const string TabChosen = "EquipShop_SetShowType";
    private const int Market = 1160;
    private const int BagSort = 0;

    /// <summary>The server sorts unasked: the player keeps his tab.</summary>
    private const int QuietSort = 1000;
    private const int ModeStep = 90;
    private const float ModeSeconds = 0.1f;

    public int _ShowType;
    public bool inSorting;

    /// <summary>The quick sale is open.</summary>
    public bool isOpenDepose;

    /// <summary>For scripts that give the page a way to become stronger.</summary>
    public DataCallLogic? LogicClick_GoStronger;

    public int mShowType
    {
        get => _ShowType;
        set => MsgDispatch.SendMsg(TabChosen, _ShowType = value);
    }

    private static bool DepotIsOpen => EquipDepotView.instance.OrNull()?.depotIsOpen == true;

    private Vector3 ModePlace => new(0, isOpenDepose ? ModeStep : DepotIsOpen ? -ModeStep : 0, 0);

    public void TagAllClick() => ChooseTab(All);

    public void TagEquipClick() => ChooseTab(Equipment);

    public void TagMaterialClick() => ChooseTab(Material);

    public void TagBoxClick() => ChooseTab(Box);

    /// <summary>Arranges the bag.</summary>
    public void ZhengliClick()
    {
        if (inSorting) return;
        My.Session.SortItem(BagSort);
        MsgDispatch.SendMsg(SortAsked, null, true);
    }

    public void ShowMarketClick() => SystemOpenUtil.OpenPanel(Market);

    public void SingleShopClick() => SystemOpenUtil.OpenPanel(Functions.PersonalShop);

    /// <summary>Depot and quick sale stand in the same place, so each sends the other away.</summary>
    public void DepotClick()
    {
        if (isOpenDepose) CloseQuickSellClick();
        Switch(EquipDepotLogic.ShowDepot, figure: false);
        ShowMode();
    }

    public void CloseDepotClick()
    {
        Switch(EquipDepotLogic.CloseDepot, figure: true);
        ShowMode();
    }

    public void QuickSellClick()
    {
        if (DepotIsOpen) CloseDepotClick();
        Switch(ShowShop, figure: false);
        Shop_Sell();
    }

    public void CloseQuickSellClick()
    {
        Switch(CloseShop, figure: true);
        Shop_Buy();
    }

    public void Open_Break() => QuickSellClick();

    public void SlotAdd() => RefreshSoon(Refresh);

    public void Shop_Sell() => Click_Decompose(true);

    public void Shop_Buy() => Click_Decompose(false);

    public void Click_Decompose(bool on)
    {
        isOpenDepose = on;
        ChangeButton();
        SetShowList();
        ScrollToTop();
        ShowMode();
    }

    public void InitDefault()
    {
        mShowType = All;
        buttonAnim_tf.LocalPosition = ModePlace;
        ShowMode();
        ChangeButton();
    }

    public void ChangeButton() => SetButtonBG(mShowType);

    /// <summary>For scripts: a button that leads to advice.</summary>
    /// <param name="button">Its name is a stage.</param>
    public void OnClickGoStronger(Node button) =>
        LogicClick_GoStronger?.Invoke(new Dictionary<string, object> { ["this"] = this, ["type"] = button.Name });

    /// <summary>For scripts, which bind it to <see cref="LogicClick_GoStronger"/>.</summary>
    public void OnClickGoStronger(Dictionary<string, object> request)
    {
        Global.OpenCloseSound();
        var stage = QXUtil.ParseInt(request.GetValueOrDefault("type")?.ToString());
        if (stage != -1) Global.Alert("E_B_L_10613", true);
    }

    protected override void OnCreate()
    {
        scroll = bagItem_sv.Node.Get<PaneInfiniteScroll>();
        // The button of the bag is lit for boxes alone.
        RedDot.Follow(this, boxRp_go, Functions.Bag);
        this.Listen("EquipShop_Buy_Click", Shop_Buy);
        this.Listen("EquipShop_Decompose_Click", Shop_Sell);
        this.Listen(OpenBreak, Open_Break);
        this.Listen<int>(AddItem, Add_DecomposeItem);
        this.Listen<int>("EquipShop_Add_DecomposeItem", Add_DecomposeItem);
        this.Listen<int>(RemoveItem, Remove_DecomposeItem);
        this.Listen<int>("EquipShop_Remove_DecomposeItem", Remove_DecomposeItem);
        this.Listen("EquipBag_Update_DecomposeEquip", NewUpdate_DecomposeEquip);
        this.Listen<object?>(InterProtocol.cNotifyItemChange, Process_Item_Change);
        this.Listen<int>(InterProtocol.S_C_Sort_Item_Begin, Sort_Item_Begin);
        this.Listen<int>(InterProtocol.S_C_Sort_Item_End, Sort_Item_End);
        this.Listen(InterProtocol.cNotifySlotAdd, SlotAdd);
        this.ListenRecord<bagdepotsystem.s_c_buy_bagCell_price>(CellLocks.PriceWindow, CellLocks.BagPrice, price =>
            CellLocks.Offer(price.buyNum, price.costDiamond, () => ToServer.bagdepot.BuyBagSlots(new() { buyNum = price.buyNum })));
    }

    protected override void OnFirstFrame()
    {
        InitDefault();
        Refresh();
    }

    private static void Switch(string side, bool figure)
    {
        MsgDispatch.SendMsg(EquipBagSystemLogic.ShowFigure, figure, true);
        MsgDispatch.SendMsg(side, null, true);
    }

    /// <summary>The switch of the mode that is shown takes no taps; that of the plain bag is the way out of the other two.</summary>
    private void ShowMode()
    {
        var plain = !isOpenDepose && !DepotIsOpen;
        showMarket_go.SetActive(plain && SystemOpenUtil.CheckSystemOpen(Market) && SystemOpenUtil.CheckUIDOpen(Market.ToString()));
        singleShop_go.SetActive(plain);
        // The sale has the main button while it is open.
        zhengli_go.Get<Sprite>()!.SpriteName = isOpenDepose ? "button-jade" : "button-red";
        quickSell_go.SetActive(!isOpenDepose);
        closeQuickSell_go.SetActive(isOpenDepose);
        depot_go.SetActive(!DepotIsOpen);
        closeDepot_go.SetActive(DepotIsOpen);
        TweenPosition.Begin(buttonAnim_tf, ModeSeconds, ModePlace);
    }

    private void ChooseTab(int tab)
    {
        if (tab == mShowType) return;
        mShowType = tab;
        ChangeButton();
        SetShowList();
        ScrollToTop();
    }

    private void Process_Item_Change(object? change)
    {
        if (!inSorting && BusParam.Get<int>(change, "clientmsg") != 1) RefreshSoon(Refresh);
    }

    private void Sort_Item_Begin(int flags) => inSorting |= flags is BagSort or QuietSort;

    private void Sort_Item_End(int flags)
    {
        if (flags is not (BagSort or QuietSort)) return;
        inSorting = false;
        if (flags == BagSort) InitDefault();
        RefreshSoon(Refresh);
    }
}
