namespace Lantern;

/// <summary>Asks how many of a thing shall be used. Whoever opens it calls one of the two <c>SetInfo</c>.</summary>
public sealed partial class BatchUseItemPanelView : Component
{
    public const string PanelName = "batchuseitempanel";

    private const int Nowhere = -1;

    public int mPostion;
    public InterItem? mItem;
    public int mTypeID;
    public Action<object>? useBtnFunc;

    private CountChooser count = null!;

    public int maxNum => count.Max;

    public int curNum => count.Value;

    /// <summary>For a pile in the bag: the panel sends the request.</summary>
    public void SetInfo(int pos, InterItem? item)
    {
        (mPostion, mItem) = (pos, item);
        if (pos != Nowhere && item is not null) Fresh(item._DB, item.mZipNum);
    }

    /// <summary>For a feature with a request of its own: it is called with the count.</summary>
    public void SetInfo(int typeID, int useMaxNum, Action<object>? usebtnFunc)
    {
        (mTypeID, useBtnFunc) = (typeID, usebtnFunc);
        Fresh(JsonDB.Get_itemdefDB(typeID), useMaxNum);
    }

    public void Fresh(itemdefDB? db, int maxnum)
    {
        if (db is null || maxnum <= 0) return;
        ItemCell.Show(itemParent_tf, new UtilItemParam { mTypeID = db._item_id, CanClick = false });
        name_lbl.Text = ItemName.Of(db._item_id);
        desp_lbl.Text = db._desp;
        hasNum_lbl.Text = Global.GetTip("P&N_I_T&1", InterItemDef.GetItemNumInBag(db._item_id));
        count.Show(maxnum, maxnum);
    }

    public void LessClick() => count.Less();

    public void AddClick() => count.More();

    public void MaxClick() => count.Most();

    public void NumInputClick() => count.OpenPad();

    public void UseClick()
    {
        if (useBtnFunc is not null) useBtnFunc(curNum);
        else if (mPostion != Nowhere && mItem is not null && curNum > 0) My.Session.BagUseItem(mPostion, mItem.mTypeID, curNum, 0, 0);
        ClickClose();
    }

    public void ClickClose()
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Close(PanelName);
    }

    protected override void OnCreate()
    {
        count = CountChooser.Of(numInput_go, num_lbl, less_go, add_go);
        count.PadTip = Global.GetTip("TIP_BATCHUSEITEMMAXNUMBER");
        this.Listen<int>(LogicLibrary.NumkeyboardLogic.CompleteEnter, _ => LoggerHelper.Debug("改变数值"));
        PopupFrame.Show(bgParent_tf, Global.GetTip("B_U_I_P_D_11548"), ClickClose, 563, 395);
    }
}
