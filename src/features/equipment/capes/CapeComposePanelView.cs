/*
 * Previews what a cape gives back, using the first pile that CapeRefund works out from its trained
 * levels, then sends its bag position to the server and closes.
 */
namespace Lantern;

/// <summary>Asks before a cape is taken apart, and shows what comes back.</summary>
public sealed partial class CapeComposePanelView : CustomBehavior
{
    private const int Width = 520, Height = 392;

    private InterItem? mIt;

    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("R_BTN_T"), Width, Height);
        if ((mIt = param as InterItem) is not { } cape) return;
        question_lbl.Text = Global.GetTip("CAPE_DECOMPOSE_ASK", ItemName.Of(cape.mTypeID));
        // An empty refund yields the default (0, 0), which fails the test for an item above 0, so
        // cell and number stay as they are.
        if (CapeRefund.Of(cape.mCapeDataParam.capeAttrPosLevel).FirstOrDefault() is not ( > 0 and var item, var count)) return;
        ItemCell.Show(metrialItem_tf, item);
        materialNum_lbl.Text = "x" + count;
    }

    private void SureClick()
    {
        if (mIt is null) return;
        ToServer.EquipSystem.DecomposeCape(new() { nCapePos = mIt.mPosition });
        CancelClick();
    }

    private void CancelClick() => UIManager.GetInstance().Close("capecomposepanel");
}
