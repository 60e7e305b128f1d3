/*
 * Shows a window with a row for each piece handed to it and sends the piece of the clicked row out
 * as a message. Init fills it only from a List<InterItem>; any other value leaves the rows as they
 * are.
 */
using DataLibrary;

namespace Lantern;

/// <summary>Lets the player choose one of some pieces. Whoever opened it hears of the choice on the bus.</summary>
public sealed partial class gPCanUseEquipPanelView : CustomBehavior
{
    public const string PanelName = "gpcanuseequippanel";

    public override void Init(object? param)
    {
        if (param is List<InterItem> pieces) SetInfo(pieces);
    }

    public void SetInfo(List<InterItem> pieces)
    {
        // An empty list is valid: the note appears and no piece is listed.
        none_go.SetActive(pieces.Count == 0);
        Rows.Fill<gPCanUseItemView, InterItem>(item_tf, gPCanUseItem_pref, pieces, (row, piece) => row.SetInfo(piece));
        item_sv.ResetPosition();
    }

    protected override void OnCreate() => PopupFrame.Around(this, Global.GetTip("P&E_S_P&1"), 473, 614);
}

public sealed partial class gPCanUseItemView : Component
{
    private InterItem? itemIt;

    public void SetInfo(InterItem it)
    {
        // Kept for BgClick, so a row that is filled again answers for its newest piece.
        itemIt = it;
        power_lbl.Text = Global.GetTip("CE_TEXT", it.mComat_effectiveness);
        ItemCell.Show(item_tf, new UtilItemParam { mItem = it, mTypeID = it.mTypeID });
        GodPowerPieces.ShowName(name_lbl, it.mTypeID);
    }

    public void BgClick() => MsgDispatch.SendMsg(GodPowerEquipPanelLogic.GodPower_SelceCanUseComItem, itemIt, true);
}
