using Lantern;

namespace LogicLibrary;

/// <summary>What the treasure depot shows: tabs, sorting, and taking everything out.</summary>
public sealed partial class TreasureDepotLogic
{
    public const string Awoke = "TreasureDepot_Awake";

    private const int All = 0, Equipment = 1, Gems = 2, Items = 3;
    private const int SortKind = 2, OtherSortKind = 3;

    /// <summary>Gear of a lower quality is listed under the first tab alone.</summary>
    private const int FineGear = 4;

    public int mShowType;
    public bool inSorting;
    public TreasureDepotData? TreasureDepot;

    public string SelectedButtonName = "anniu2_a", unSelectedButtonName = "anniu2_b";
    public Colour SelectedButtonFont = new(1, 1, 1, 1), unSelectedButtonFont = new(0.5686275f, 0.59607846f, 0.65882355f, 1);

    public TreasureDepotLogic()
    {
        MsgDispatch.AddListener(Awoke, Awake);
    }

    public static bool Lists(int tab, int type)
    {
        if (tab == All) return true;
        if (JsonDB.Get_itemdefDB(type) is not { } row) return false;
        if (tab == Equipment) return InterItemDef.IsEquip(type) && row._quality >= FineGear;
        return InterItemDef.IsMaterial(type) && row._sub_type is > 1000 and < 2000 == (tab == Gems);
    }

    public void Start()
    {
        mShowType = All;
        ChangeButton(All);
        CreatPageItem();
    }

    public void ChangeButton(int tab)
    {
        for (var i = 0; i < TreasureDepot!.mButtonBG.Count; i++)
        {
            TreasureDepot.mButtonBG[i].SpriteName = i == tab ? SelectedButtonName : unSelectedButtonName;
            TreasureDepot.mButtonFont[i].Colour = i == tab ? SelectedButtonFont : unSelectedButtonFont;
        }
        mPage = 0;
        SetPagePoint();
        // A page that still turns would go on.
        TweenPosition.Begin(TreasureDepot.mPageAnim, 0, default);
    }

    public void Click_Refresh()
    {
        Global.OpenCloseSound();
        if (!inSorting) My.Session.SortTreasureDepot(SortKind);
    }

    /// <summary>Takes out all that the bag has room for.</summary>
    public void Click_OneKey()
    {
        Global.OpenCloseSound();
        var me = My.Character;
        var places = Enumerable.Range(InterItemDef.ITEM_BAG_BEGIN, InterItemDef.GetBagSlotNum());
        var free = new Queue<int>(places.Where(place => !me.mItems.ContainsKey(place)));
        var stays = false;
        foreach (var (position, item) in My.Session.DigDepotItemDic.ToArray())
        {
            // What joins its like leaves the place to another.
            if (My.Session.BagItemDic.Values.FirstOrDefault(other => other.mTypeID == item.mTypeID) is { } like)
            {
                My.Session.ItemPositionExchange(position, like.mPosition);
            }
            else if (free.TryDequeue(out var place)) My.Session.ItemPositionExchange(position, place);
            else stays = true;
        }
        if (stays) Global.Alert("EQI_L_10609", true);
    }

    private void Awake(object? param)
    {
        if (param is not TreasureDepotData view || TreasureDepot) return;
        MsgDispatch.RemoveListener(Awoke, Awake);
        TreasureDepot = view;
        view.LogicStart = _ => Start();
        view.LogicClick_All = _ => ChooseTab(All);
        view.LogicClick_Equip = _ => ChooseTab(Equipment);
        view.LogicClick_Gem = _ => ChooseTab(Gems);
        view.LogicClick_Item = _ => ChooseTab(Items);
        view.LogicClick_Refresh = _ => Click_Refresh();
        view.LogicClick_OneKey = _ => Click_OneKey();
        view.LogicDragStart = _ => StartDragPosX = PageSwipe.X;
        view.LogicDragEnd = _ => EndDrag();
        view.Listen("TreasureDepot_PageUp", PageUp);
        view.Listen("TreasureDepot_PageDown", PageDown);
        view.Listen<object?>(InterProtocol.cNotifyItemChange, Process_Item_Change);
        view.Listen<int>(InterProtocol.S_C_Sort_Item_Begin, kind => inSorting |= kind is SortKind or OtherSortKind);
        view.Listen<int>(InterProtocol.S_C_Sort_Item_End, Sort_Item_End);
    }

    private void ChooseTab(int tab)
    {
        Global.OpenCloseSound();
        if (tab == mShowType) return;
        mShowType = tab;
        ChangeButton(tab);
        CreatPageItem();
    }

    private void Process_Item_Change(object? change)
    {
        var position = BusParam.Get<int>(change, "position");
        if (inSorting || BusParam.Get<int>(change, "clientmsg") == 1 || !InterItemDef.IsTreasureDepotPos(position)) return;
        if (My.Session.DigDepotItemDic.ContainsKey(position)) CreatPageItem();
        else if (AllItemDataInBag.Remove(position, out var cell)) cell.Node.Destroy();
        ShowCount();
    }

    private void Sort_Item_End(int kind)
    {
        if (kind is not (SortKind or OtherSortKind)) return;
        inSorting = false;
        Start();
    }
}
