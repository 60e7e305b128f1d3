using DataLibrary;

namespace Lantern;

/// <summary>Asks whether to set out with a plain load.</summary>
public sealed partial class YabiaoTaskPanelView : CustomBehavior
{
    public override void Init(object? param)
    {
        SetBg();
        EscortPrices.ShowCart(cart_spr.Node, 0);
        if (ModelManager.Instance.Get<YabiaoTaskPanelViewData>().taskInfo is not { } today) return;
        title_lbl.Text = Global.GetTip("P&Y_T_P&1", today.nGetTaskNum, today.nGetTaskNum + today.nRemainGetTaskNum);
        timesDesp_lbl.Text = Global.GetTip("P&Y_T_P&4", today.nGetTaskNum, today.nRemainGetTaskNum);
        EscortPrices.Show(costIcon_spr, costDesp_lbl);
    }

    public void SetBg() => PopupFrame.Show(bg_tf, Global.GetTip("P&Y_T_P&14"), CloseClick);

    public void SureOpenClick()
    {
        ReqGetTask();
        CloseClick();
    }

    public void ReqGetTask() => ToServer.EscortItem.TakeEscort(new() { nUseItemID = 0 });

    public void CloseClick() => UIManager.GetInstance().Close("yabiaotaskpanel");

    public void ShowHelpClick() => Global.ShowHelp(243);
}
