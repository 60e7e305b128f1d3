using LogicLibrary;

namespace Lantern;

/// <summary>The things in a box of choice: mark one, then take it.</summary>
public sealed partial class SelectItemPanelData : CustomBehavior
{
    public const string panelName = "selectitempanel";

    public SelectItemPanelItemData? curItemData;

    public override void Init(object? param)
    {
        if (param is not DisItem.Msg_S2C_DisItem_Optional_Award offer) return;
        curItemData = null;
        LoadBg(offer.TreasureBoxId);
        Rows.Fill(itemParent_grid, Go_Item, offer.awardList,
            (cell, award, i) => cell.Get<SelectItemPanelItemData>()!.SetInfo(award, i + 1));
        scrollView_sv.ResetPosition();
    }

    public void LoadBg(int itemId)
    {
        if (JsonDB.Get_itemdefDB(itemId) is { } box) tip_lbl.Text = box._name;
    }

    public void ConfirmClick() => ClickOperate();

    public void CancelClick() => ClickClose();

    public void CloseClick() => ClickClose();

    public void MaskCloseClick() => ClickClose();

    public void ClickOperate()
    {
        if (!curItemData)
        {
            Global.Alert(Global.GetTip(SelectItemPanelLogic.TIP_SELECTITEMPANELBTNTIP));
        }
        else if (curItemData.mIndex == SelectItemPanelItemData.Unfilled)
        {
            LoggerHelper.Error("!!!! SelectItemPanelData Error: ---> selectItem index == -1 !!!");
        }
        else
        {
            ToServer.DisItem.PickOptionalReward(new() { nIndex = curItemData.mIndex });
            ClickClose();
        }
    }

    public void ClickClose() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate() => this.Listen<SelectItemPanelItemData>(SelectItemPanelItemData.Clicked, OnClickItem);

    private void OnClickItem(SelectItemPanelItemData cell)
    {
        if (cell != curItemData) MsgDispatch.SendMsg(SelectItemPanelItemData.Marked, curItemData = cell);
    }
}
