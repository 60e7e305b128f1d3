using Lantern;

namespace LogicLibrary;

// What is marked, and what it would yield.
public sealed partial class QuickSellLogic
{
    public readonly Dictionary<int, BrokenItemInfo> allCanBreakItems = [];

    /// <summary>The cells of the yield by item type, and its two sums of money.</summary>
    public readonly Dictionary<int, PubItemView> breakItemGetList = [];
    public readonly Dictionary<int, int> breakMoneyGetDic = [];

    /// <summary>The filter of the bag.</summary>
    public int mShowType;

    public static int CountNum(int pos) =>
        My.Character.mItems.TryGetValue(pos, out var item) ? item.mZipNum > 0 ? item.mZipNum : Math.Max(0, item.mNum) : 0;

    public bool CheckItemType(int type_id) => ItemShelf.Shows(mShowType, type_id);

    /// <summary>Marks all that is within limits and filter, and nothing else.</summary>
    public void CheckAllItem()
    {
        allCanBreakItems.Clear();
        foreach (var (position, item) in My.Session.BagItemDic.ToArray())
        {
            Mark(position, QuickSellView.CheckDecomposeCondition(item) && CheckItemType(item.mTypeID));
        }
        ShowYield();
    }

    public void CreatItem(int pos)
    {
        List(pos);
        ShowYield();
    }

    public void DestroyItem(int pos)
    {
        if (allCanBreakItems.Remove(pos)) ShowYield();
    }

    private void SetShowType(int type)
    {
        mShowType = type;
        CheckAllItem();
    }

    /// <summary>Soon other things lie in the marked places: what a sort lays there, or what a sale brings.</summary>
    private void UnmarkAll()
    {
        foreach (var position in allCanBreakItems.Keys.ToArray()) Mark(position, false);
        ShowYield();
    }

    private void ItemChanged(ItemChange change)
    {
        if (change.clientmsg == 1 || !EquipUtil.IsItemInBag(change.position)) return;
        // A question that stands was asked about what lay there before.
        if (change.position < positionFlag.Length) positionFlag = positionFlag.Remove(change.position, 1).Insert(change.position, "0");
        if (inSorting) return;
        var wanted = QuickSellView.CheckDecomposeCondition(My.Session.BagItemDic.GetValueOrDefault(change.position));
        if (!wanted && !allCanBreakItems.ContainsKey(change.position)) return;
        Mark(change.position, wanted);
        ShowYield();
    }

    /// <summary>Lists or unlists a place, and tells the bag.</summary>
    private void Mark(int position, bool wanted)
    {
        if (wanted) List(position);
        else allCanBreakItems.Remove(position);
        MsgDispatch.SendMsg(wanted ? "EquipShop_Add_DecomposeItem" : "EquipShop_Remove_DecomposeItem", position, true);
    }

    private void List(int position)
    {
        allCanBreakItems.Remove(position);
        if (!My.Session.BagItemDic.TryGetValue(position, out var item)) return;
        var listed = allCanBreakItems[position] = new BrokenItemInfo { pos = position, itemID = item.mTypeID };
        listed.Appraise(item, CountNum(position));
    }

    /// <summary>Added up anew each time, so that it cannot part from the list.</summary>
    private void ShowYield()
    {
        var things = new Dictionary<int, int>();
        breakMoneyGetDic.Clear();
        foreach (var (type, count) in allCanBreakItems.Values.SelectMany(listed => listed.mTypeID_num_dic).Where(part => part.Value > 0))
        {
            var sums = type is Money.Gold or Money.Silver ? breakMoneyGetDic : things;
            sums[type] = sums.GetValueOrDefault(type) + count;
        }
        View.tongqianNum_lbl.Text = breakMoneyGetDic.GetValueOrDefault(Money.Gold).ToString();
        View.yinziNum_lbl.Text = breakMoneyGetDic.GetValueOrDefault(Money.Silver).ToString();
        View.brokenItemTipsWord_go.SetActive(things.Count == 0);
        View.getItem_sv.Node.SetActive(things.Count > 0);
        var cells = ItemCell.Fill(View.getItem_grid,
            things.Select(thing => new UtilItemParam { mTypeID = thing.Key, mZipNum = thing.Value }));
        breakItemGetList.Clear();
        foreach (var (type, cell) in things.Keys.Zip(cells)) breakItemGetList[type] = cell;
        View.getItem_sv.ResetPosition();
    }
}
