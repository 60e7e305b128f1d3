namespace Lantern;

/// <summary>The incenses, one of which is lit.</summary>
public sealed partial class HUP_ExpAddPanelView : Component
{
    private const int Incense = 13;

    /// <summary>-1 for none.</summary>
    public static int selectItemId = -1;

    public void ShowPanelInfo()
    {
        var incenses = JsonDB.itemdefDBDict.Values.Where(row => row._sub_type == Incense).ToList();
        Rows.Fill(expItem_grid, phuAddExpItem, incenses, (HUP_AddExpItemView cell, itemdefDB row) => cell.InitShowInfo(expItem_sv, row));
        // The best that he has.
        if (incenses.Where(row => InterItemDef.GetItemNumInBag(row._item_id) > 0).MaxBy(row => row._phase) is { } best)
        {
            MsgDispatch.SendMsg(HUP_AddExpItemView.BgClick, best._item_id);
        }
    }

    public void ConfirmClick()
    {
        Global.OpenCloseSound();
        if (selectItemId < 1) Global.Alert(Global.GetTip("AddExpUseFailTip"));
        else if (ItemUtil.GetItemInBag(selectItemId) is { } item)
        {
            LoggerHelper.Debug($"使用经验酒==ID=={selectItemId}");
            var chosen = new Dictionary<string, object?> { ["Position"] = item.mPosition, ["TypeID"] = item.mTypeID };
            MsgDispatch.SendMsg(PlaceHangUpPanelView.ConfirmUseExpBuffId, chosen);
        }
    }

    public void CancelClick()
    {
        Global.OpenCloseSound();
        ClosePanel(null);
    }

    public void MaskCloseClick() => ClosePanel(null);

    public void ClosePanel(object? param) => UIManager.GetInstance().Close(PlaceHangUpPanelView.ItemPanel);

    protected override void OnCreate() => this.Listen<object?>("ClosePanel", ClosePanel);

    protected override void OnFirstFrame()
    {
        selectItemId = -1;
        ShowPanelInfo();
    }
}
