/*
 * Decides which depot thing lies in which cell, and handles opening, closing, sorting and buying
 * room. The constructor waits for a view to announce itself, and Awake then hooks up its callbacks
 * and messages. Setting mShowType makes SetIndexDic map positions to cells, SetWarehouseBagInfo
 * fills the shared records from that map, and ShowCells draws them, so these steps keep that
 * order. Notices of changes come back through RefreshSoon to Refresh, while inSorting holds item
 * changes off until the sort has ended.
 */
using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>What the depot shows. Things come and go by the cells; it only arranges, and buys room.</summary>
public sealed partial class EquipDepotLogic
{
    public const string Awoke = "EquipDepot_Awake";
    public const string ShowDepot = "EquipDepot_Show_Depot";
    public const string CloseDepot = "EquipDepot_Close_Depot";

    private const int DepotSort = 1;
    private const int AwayX = 620;

    public EquipDepotView EquipDepot = null!;
    public int warehouseMaxNum;
    /// <summary>
    /// Set it through mShowType; written directly, it leaves IndexDic with the keys of the old tab.
    /// </summary>
    public int _ShowType;
    public bool inSorting;

    /// <summary>The cell of each position under the tab that is shown, by "TAB_POSITION".</summary>
    public readonly Dictionary<string, int> IndexDic = [];

    /// <summary>The position that each cell shows.</summary>
    public readonly Dictionary<int, int> posIndexDic = [];

    /// <summary>
    /// Listening has to start in the constructor, because the view sends Awoke right after it has
    /// made the logic.
    /// </summary>
    public EquipDepotLogic() => MsgDispatch.AddListener(Awoke, Awake);

    public int mShowType
    {
        get => _ShowType;
        set
        {
            // Goes first, since SetIndexDic filters by the tab and builds its keys from it.
            _ShowType = value;
            SetIndexDic();
        }
    }

    /// <summary>Under the first tab a thing lies in the cell of its position; the other tabs pack what they show.</summary>
    public void SetIndexDic()
    {
        IndexDic.Clear();
        posIndexDic.Clear();
        var cell = -1;
        foreach (var (position, item) in My.Session.DepotItemDic)
        {
            if (ItemShelf.Shows(mShowType, item.mTypeID))
            {
                // Under the first tab, position ITEM_DEPOT_BEGIN + 7 lies in cell 7 and gaps stay
                // open. Under another tab the first match gets cell 0 and the next cell 1, in the
                // order of the dictionary.
                cell = mShowType == ItemShelf.All ? position - InterItemDef.ITEM_DEPOT_BEGIN : cell + 1;
                posIndexDic[cell] = position;
            }
            // Hidden things get an entry too, with the number of the last cell given out, or -1
            // before the first. To learn whether a cell shows something, ask posIndexDic.
            IndexDic[IndexKey(position)] = cell;
        }
    }

    /// <summary>
    /// Relies on posIndexDic matching the present tab, so SetIndexDic has to run before it.
    /// </summary>
    public void SetWarehouseBagInfo()
    {
        var occupied = 0;
        warehouseMaxNum = InterItemDef.DepotSize();
        for (var cell = 0; cell < warehouseMaxNum; cell++)
        {
            var record = BagItemParam.Fresh(EquipDepotView.warehouseParamList, cell);
            (record.lockType, record.unLockNeedVipLv) = CellLocks.OfDepot(cell);
            // A locked cell is passed over before the lookup, so a thing lying there is neither
            // shown nor counted.
            if (record.lockType != UtilBagLockType.None || !posIndexDic.TryGetValue(cell, out var position)) continue;
            // The thing may have left the depot since the map was made; its cell then stays empty.
            if (!My.Session.DepotItemDic.TryGetValue(position, out var item)) continue;
            record.Hold(item);
            occupied++;
        }
        ShowCount(occupied);
    }

    public void SetShowList()
    {
        SetWarehouseBagInfo();
        EquipDepot.ShowCells(EquipDepot.itemBGGrid.Node, warehouseMaxNum, true);
    }

    public void Show_Depot()
    {
        // Hides the depot and returns it to the first tab, so showing it and raising depotIsOpen
        // have to follow.
        InitDefault();
        EquipDepot.mObj.SetActive(true);
        SetShowList();
        EquipDepot.ScrollToTop();
        EquipDepot.mObj.LocalPosition = Vector3.Zero;
        EquipDepot.depotIsOpen = true;
    }

    /// <summary>
    /// Closing is the same reset as the start of opening.
    /// </summary>
    public void Close_Depot() => InitDefault();

    public void InitDefault()
    {
        // Comes before ChangeButton, which reads the tab; the setter also renews the index when
        // the tab stays the same.
        mShowType = ItemShelf.All;
        ChangeButton();
        HideDepot();
    }

    public void HideDepot()
    {
        EquipDepot.mObj.LocalPosition = new Vector3(AwayX, 0, 0);
        EquipDepot.mObj.SetActive(false);
        EquipDepot.depotIsOpen = false;
    }

    public void ChangeButton()
    {
        EquipDepot.SetButtonBG(mShowType);
        // Jumps back without a slide. Number and position are reset together, because TurnTo
        // ignores a turn to the page that mPage already names.
        mPage = 0;
        if (EquipDepot.mPageAnim) EquipDepot.mPageAnim.LocalPosition = Vector3.Zero;
    }

    public void Click_Refresh()
    {
        // The flag is raised by the notice that sorting begins, not by this click.
        if (!inSorting) My.Session.SortItem(DepotSort);
    }

    private void Awake(object? param)
    {
        if (param is not EquipDepotView view) return;
        // One logic serves one view. Still listening, it would be bound over to the next view that
        // announces itself.
        MsgDispatch.RemoveListener(Awoke, Awake);
        EquipDepot = view;
        view.LogicClick_All = _ => ChooseTab(ItemShelf.All);
        view.LogicClick_Equip = _ => ChooseTab(ItemShelf.Equipment);
        view.LogicClick_Item = _ => ChooseTab(ItemShelf.Material);
        view.LogicClick_BaoXiang = _ => ChooseTab(ItemShelf.Box);
        view.LogicClick_Refresh = _ => Click_Refresh();
        view.Listen(ShowDepot, Show_Depot);
        view.Listen(CloseDepot, Close_Depot);
        view.Listen<object?>(InterProtocol.cNotifyItemChange, Process_Item_Change);
        // Or-ing keeps a running sort marked when a beginning of another kind is reported.
        view.Listen<int>(InterProtocol.S_C_Sort_Item_Begin, kind => inSorting |= kind == DepotSort);
        view.Listen<int>(InterProtocol.S_C_Sort_Item_End, Sort_Item_End);
        view.Listen(InterProtocol.cNotifySlotAdd, SlotAdd);
        view.ListenRecord<bagdepotsystem.s_c_buy_depotCell_price>(CellLocks.PriceWindow, CellLocks.DepotPrice, price =>
            CellLocks.Offer(price.buyNum, price.costDiamond, () => ToServer.bagdepot.BuyDepotSlots(new() { buyNum = price.buyNum })));
        BindPages(view);
    }

    private void ChooseTab(int tab)
    {
        // A tap on the present tab keeps the scroll position.
        if (tab == mShowType) return;
        mShowType = tab;
        ChangeButton();
        SetShowList();
        EquipDepot.ScrollToTop();
    }

    private void Process_Item_Change(object? change)
    {
        // Sorting moves many things, so redrawing waits for Sort_Item_End, which asks for one
        // refresh.
        if (!inSorting && BusParam.Get<int>(change, "clientmsg") != 1) EquipDepot.RefreshSoon(Refresh);
    }

    private void Sort_Item_End(int kind)
    {
        if (kind != DepotSort) return;
        inSorting = false;
        EquipDepot.RefreshSoon(Refresh);
    }

    private void SlotAdd()
    {
        EquipDepot.RefreshSoon(Refresh);
        // The cells in nullItemList are not drawn by Refresh, so their locks are renewed here,
        // even while the depot is closed.
        ItemShelf.ShowLocks(nullItemList, CellLocks.OfDepot);
    }

    /// <summary>A closed depot makes no cells; it is built anew whenever it opens.</summary>
    private void Refresh()
    {
        if (!EquipDepot.depotIsOpen) return;
        SetIndexDic();
        SetShowList();
    }

    private void ShowCount(int things) => EquipDepot.depotNumLbl.Text = Global.GetTip("E_B_L_2", things, InterItemDef.GetDepotSlotNum());

    /// <summary>
    /// Tab 2 and position 1005 give "2_1005".
    /// </summary>
    private string IndexKey(int position) => $"{mShowType}_{position}";
}
