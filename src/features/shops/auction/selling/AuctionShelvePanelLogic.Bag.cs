using Lantern;

namespace LogicLibrary;

// What the player could offer, under four tabs.
public sealed partial class AuctionShelvePanelLogic
{
    private const int AllTab = 0, GearTab = 1, MaterialsTab = 2, BoxesTab = 3;

    private static readonly Colour ChosenTab = QXUtil.BuildColor(139, 100, 74), OtherTab = QXUtil.BuildColor(132, 103, 93);

    public readonly List<AuctionBagItemData> mAllItemDataInBag = [];
    public int mInitShowItemPos = int.MaxValue;
    public int ItemPageNum;

    private DelayedCall? mInitItemCor;

    /// <summary>Neither strengthened nor washed.</summary>
    public static bool IsShowEquipHasWrashed(InterItem item) =>
        item is { mSubUpgradeCount: <= 0, mUpgradeCount: <= 0, IsWashed: false };

    public void ShowItemPanel(int id)
    {
        if (id == ItemPageNum) return;
        ShowTab(ItemPageNum, false);
        ShowTab(ItemPageNum = id, true);
        CreatePageItem();
    }

    public void CreatePageItem()
    {
        FillBag();
        mData.mEquipItemSV.ResetPosition();
        var wanted = mAllItemDataInBag.Find(cell => cell.Node.ActiveSelf && cell.mLogic.mInterItem.mPosition == mInitShowItemPos);
        wanted.OrNull()?.ClickEvent();
    }

    private void BindBag()
    {
        mData.Listen<ItemChange>((int)InterProtocol.cNotifyItemChange, change =>
        {
            // Sorting changes every place at once.
            if (change.clientmsg != 1 && mInitItemCor is null or { Done: true }) mInitItemCor = mData.After(0, FillBag);
        });
    }

    private void ShowTab(int id, bool chosen)
    {
        var tab = mData.pageObj[id];
        tab.GetBelow<Label>()!.Colour = chosen ? ChosenTab : OtherTab;
        tab.Children[0].Get<Sprite>()!.SpriteName = chosen ? "img_bb_yqxz1" : "img_bb_yqxz";
    }

    private bool IsCanSheleve(InterItem item)
    {
        var type = item.mTypeID;
        if (InterItemDef.CheckItemFlag(item.mItemFlags, InterItemDef.ItemFlag.Bind) || !InterItemDef.CanPutaway(type)) return false;
        if (InterItemDef.IsEquip(type)) return ItemPageNum is AllTab or GearTab && IsShowEquipHasWrashed(item);
        // Boxes first: their numbers lie among those of the materials.
        if (InterItemDef.IsBaoXiang(type)) return ItemPageNum is AllTab or BoxesTab;
        return !InterItemDef.IsMaterial(type) || ItemPageNum is AllTab or MaterialsTab;
    }

    private void FillBag()
    {
        if (!My.HasSession || !mData.Node.Active) return;
        var session = My.Session;
        var items = session.BagItemDic.Values.Where(item => InterItemDef.IsInBag(item.mPosition))
            .Concat(session.PetItemDic.Values.Where(item => InterItemDef.IsPetEquip(item.mTypeID)))
            .Concat(session.FourSysEquipInBag.Values)
            .Concat(session.LingFuBagItemDic.Values)
            .Where(IsCanSheleve).ToList();
        while (mAllItemDataInBag.Count < items.Count)
        {
            mAllItemDataInBag.Add(Auction.Make<AuctionBagItemData>(mData.mEquipItem, mData.mEquipItemGrid.Node));
        }
        foreach (var (i, cell) in mAllItemDataInBag.Index())
        {
            cell.Node.SetActive(i < items.Count);
            if (i < items.Count) cell.InitData(AuctionBagItemLogic.Content(AuctionBagItemLogic.ToOffer, items[i]));
        }
        mData.mEquipItemGrid.Reposition();
        Auction.ShowSlots(mData.mSlotItemGrid, ref mData.mSlotItem, items.Count);
    }
}
