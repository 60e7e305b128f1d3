using ConsignmentAuction;
using Lantern;

namespace LogicLibrary;

// The tree of categories.
public sealed partial class AuctionBuyPanelLogic
{
    public readonly List<AuctionTagItemData> tagItemList = [];
    public readonly List<AuctionTagChildItemData> mSecondItemList = [];

    private AuctionTagItemData? mSelectTagItem;
    private SmallTagItemData? mSelectSubTagItem;

    public void TagItemClickEvent(Dictionary<string, object?> selection)
    {
        var (tag, subTag) = (selection.GetValueOrDefault("selectobj"), selection.GetValueOrDefault("selectsubobj"));
        if (tag is AuctionTagItemData chosen && chosen != mSelectTagItem)
        {
            if (mSelectTagItem) mSelectTagItem.UnSelect(mSelectTagItem.menuIndex);
            mSelectTagItem = chosen;
        }
        if (!ReferenceEquals(subTag, mSelectSubTagItem)) mSelectSubTagItem.OrNull()?.UnSelect();
        mSelectSubTagItem = subTag as SmallTagItemData;
        ResetData(true);
        HideFilters();
        mReqParamType = 0;
        var types = selection.GetValueOrDefault("typeArr") as string[] ?? [];
        if (selection.GetValueOrDefault("allItem") is true)
        {
            (CurState, isclick, isResetMatchMsgBool) = (AllGoods, true, true);
            InitData(false);
        }
        else if (selection.GetValueOrDefault("itembtnArr") is string[] entries)
        {
            FillSubCategories(selection, types, entries);
            SetState(Category);
            SetArr(types);
            AskPage(1);
        }
        else if (types.Length > 0)
        {
            foreach (var key in AuctionTagItemLogic.FilterKeys)
            {
                if (selection.GetValueOrDefault(key) is string list and not ("" or "0")) mMatchMsgDic[key] = list;
            }
            (CurState, isclick, mReqItemType) = (SubCategory, true, Auction.CategoryLists + types[0].QXToInt());
            AskPage(1);
        }
    }

    public void AuctionBuyPanel_Reset()
    {
        isResetMatchMsgBool = true;
        mData.table_go.Reposition();
        mData.mTagScrollView.RestrictWithinBounds(true);
        mData.mTagScrollView.UpdateScrollBars();
    }

    public void SetXZ_Parent(object? button)
    {
        isclick |= button is not null;
        isResetMatchMsgBool = true;
    }

    private void BuildTags()
    {
        AddTag(Global.GetTip("PetTeam_2"), new() { ["allItem"] = true, ["itembtnArr"] = null, ["typeArr"] = null });
        foreach (var row in JsonDB.auction_tag_defDBDict.Values)
        {
            var tag = new Dictionary<string, object?> { ["allItem"] = false, ["typeArr"] = row._tag_items_type.Split('#') };
            (string Key, string Cell)[] columns =
                [("itembtnArr", row._tag_items2), ("quality", row._quality), ("phase", row._phase), ("level", row._level)];
            foreach (var (key, cell) in columns)
            {
                if (cell is not ("" or "0")) tag[key] = cell.Split('#');
            }
            AddTag(row._tag_name, tag);
        }
    }

    private void AddTag(string name, Dictionary<string, object?> tag)
    {
        (tag["btntext"], tag["menuIndex"]) = (name, tagItemList.Count);
        var view = Auction.Make<AuctionTagItemData>(mData.mTagItemPrefab, mData.table_go.Node);
        view.Node.Name = name;
        tagItemList.Add(view);
        view.InitData(tag);
    }

    /// <summary>These cards are kept up to date but stay hidden: the goods of the whole category take their place.</summary>
    private void FillSubCategories(Dictionary<string, object?> category, string[] types, string[] entries)
    {
        var count = Math.Min(types.Length, entries.Length);
        mData.mTagChildItemSV.Node.SetActive(true);
        while (mSecondItemList.Count < count)
        {
            mSecondItemList.Add(Auction.Make<AuctionTagChildItemData>(mData.mTagChildItemPrefab, mData.mTagChildItemGrid.Node));
        }
        foreach (var (i, cell) in mSecondItemList.Index())
        {
            cell.Node.SetActive(i < count);
            if (i >= count) continue;
            var card = new Dictionary<string, object?> { ["strArr"] = entries[i].Split('|'), ["type"] = cell.Node.Name = types[i] };
            if (AuctionTagItemLogic.Part(category, "quality", 0) is { } quality and not "0") card["quality"] = quality;
            if (AuctionTagItemLogic.Part(category, "phase", i) is { } phase and not "0") card["phase"] = phase;
            cell.InitData(card);
        }
        mData.mTagChildItemGrid.Reposition();
        mData.mTagChildItemSV.Node.SetActive(false);
        var request = new CSMsg_Get_Goods_Putaway_Num { iGetLabelType = State == AuctionUIPanelState.BuyPanel ? 1 : 2 };
        request.iType.AddRange(types.Select(type => type.QXToInt()));
        ToServer.consign.AmountOfGoodsInEachCategory(request);
    }

    private void ShowCounts(SCMsg_Goods_Putaway_Num counts)
    {
        foreach (var count in counts.putawayInfo)
        {
            mSecondItemList.Find(cell => cell.Name == count.iType.ToString()).OrNull()?.SetNum(count.iNume);
        }
    }

    private void MarkWanted(SCMsg_RunBusinessRedPoint marks)
    {
        if (State is AuctionUIPanelState.AttentionPanel or AuctionUIPanelState.PublicPanel) return;
        foreach (var tag in tagItemList) tag.UpdateRedPoint(marks.iListLen != 0 ? marks.iType : null);
    }
}
