namespace Lantern;

/// <summary>One cell of the scrolling lists of bag and depot: locked, empty, or with its item.</summary>
public sealed partial class roleBagItemView : PaneScrollItemBase
{
    public UtilBagLockType lockType;
    public int lockParam;
    public bool IsDoubleClicked;
    public int mPosition = UtilItemParam.NoPosition;
    public int mTypeID;
    public PubItemView? itemView;
    public BagItemParam? itemParam;
    public InterItemDef? mInterItemDef;
    public bool IsWarehouse;

    /// <summary>Not the cell, which may show something else by the time a button is pressed.</summary>
    private BagItemActions Tapped => new() { mPostion = mPosition, mTypeID = mTypeID };

    public override void DataConfig(int index)
    {
        Node.Name = index.ToString();
        var list = IsWarehouse ? EquipDepotView.warehouseParamList : EquipBagView.bagParamList;
        SetInfo(itemParam = list[index]);
    }

    public override void OtherFun(object? param) => IsWarehouse = Convert.ToBoolean(param);

    public void SetInfo(BagItemParam record)
    {
        ShowLock(record.lockType, record.unLockNeedVipLv);
        if (record.it is { } item && InterClient.mItemDesp2.TryGetValue(item.mTypeID, out var description))
        {
            (mInterItemDef, mPosition, mTypeID) = (description, item.mPosition, item.mTypeID);
            CreateItem(item);
        }
        else
        {
            record.isSelect = false;
            item_tf.SetActive(false);
        }
        SetSelectGo(record.isSelect);
    }

    public BagItemParam? GetParam() => itemParam;

    public void SetSelectGo(bool show) => select_go.SetActive(show);

    public void CreateItem(InterItem item)
    {
        item_tf.SetActive(true);
        itemView = ItemCell.Show(item_tf, new UtilItemParam
        {
            mItem = item, mTypeID = item.mTypeID, IsBagItem = true, ShowTag = true, BgClick = OnClickItem, BGDoubleClick = Double_Click,
        });
    }

    public void ShowLock(UtilBagLockType type, int param)
    {
        (lockType, lockParam) = (type, param);
        CellLocks.Show(type, param, lock_go, lock_lbl, price_go);
    }

    public void OnBgClick() => CellLocks.Tap(lockType, lockParam);

    public void OnClickItem(PubItemView? cell)
    {
        IsDoubleClicked = false;
        StartRoutine(Tapped.WaitCheckIsDoubleClick(() => IsDoubleClicked));
    }

    public void Double_Click(PubItemView? cell)
    {
        if (itemParam?.it is null) return;
        IsDoubleClicked = true;
        Tapped.DoubleTap();
    }
}
