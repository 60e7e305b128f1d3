namespace Lantern;

// The records behind the cells, and the marks of the quick sale on them.
public sealed partial class EquipBagView
{
    /// <summary>One for every cell that the bag can ever have.</summary>
    public static readonly List<BagItemParam> bagParamList = [];

    /// <summary>What passes the tab lies at the front without gaps; then come the empty cells, then the locked ones.</summary>
    public void SetBagInfo()
    {
        var capacity = InterItemDef.BagSize();
        for (var cell = 0; cell < capacity; cell++)
        {
            var record = BagItemParam.Fresh(bagParamList, cell);
            (record.lockType, record.unLockNeedVipLv) = CellLocks.OfBag(cell);
            record.isSelect = false;
        }
        var (next, room) = (0, InterItemDef.GetBagSlotNum());
        for (var position = 0; position < capacity && room > 0; position++)
        {
            if (!My.Session.BagItemDic.TryGetValue(position, out var item)) continue;
            room--;
            if (item.DB is not { } row || !Shows(mShowType, item.mTypeID) || isOpenDepose && !BagItemActions.CanSell(row)) continue;
            var record = bagParamList[next++];
            record.Hold(item);
            // Items shift from cell to cell, so a mark is never kept: it follows what the quick sale has listed.
            record.isSelect = isOpenDepose && QuickSellView.IsListed(position);
        }
    }

    public void SetShowList()
    {
        SetBagInfo();
        ShowCells(item_tf, InterItemDef.BagSize());
    }

    public void ChangeBagNum() => bagNum_lbl.Text = Global.GetTip("E_B_L_1", My.Session.BagItemDic.Count, InterItemDef.GetBagSlotNum());

    /// <summary>Marks what lies at a position for the quick sale, whether its cell is in sight or not.</summary>
    public void RefreshItem(int position, bool show)
    {
        if (!isOpenDepose) return;
        AllItemDataInBag.GetValueOrDefault(position).OrNull()?.select_go.SetActive(show);
        var index = bagParamList.FindIndex(record => record.it?.mPosition == position);
        if (index < 0) return;
        bagParamList[index].isSelect = show;
        item_tf.Get<RecycledList>().OrNull()?.Cells.GetValueOrDefault(index).OrNull()?.Get<roleBagItemView>()!.SetSelectGo(show);
    }

    private void Add_DecomposeItem(int position) => RefreshItem(position, true);

    private void Remove_DecomposeItem(int position) => RefreshItem(position, false);

    /// <summary>A limit has changed. Told the tab, the quick sale checks the whole bag and reports each position.</summary>
    private void NewUpdate_DecomposeEquip() => MsgDispatch.SendMsg(TabChosen, mShowType, true);

    private void Refresh()
    {
        ChangeBagNum();
        SetShowList();
    }
}
