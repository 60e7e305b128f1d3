/*
 * Draws one soul card as a list row and reports a tap on it. InitData has to run first, because
 * ItemClick sends the cell itself and the listener reads SoulId and SoulIt from it. The red dot
 * needs a held card within the player's level that also passes BeatsSigned.
 */
using DataLibrary;

namespace Lantern;

/// <summary>A soul card to choose; grey when the player does not hold it.</summary>
public sealed partial class EquipSoulItemView : Component
{
    public int SoulId { get; private set; }

    public InterItem? SoulIt { get; private set; }

    public void InitData(int soul_id, InterItem? it)
    {
        (SoulId, SoulIt) = (soul_id, it);
        var (item, soul) = (JsonDB.Get_itemdefDB(soul_id), JsonDB.Get_EquipSignatureDB(soul_id));
        ItemCell.Show(item_tf, new UtilItemParam
        {
            mTypeID = soul_id,
            mItem = it,
            mZipNum = InterItemDef.GetItemNumInBag(soul_id),
            CanClick = false,
            IsSetGrey = it is null,
        });
        name_lbl.Text = ItemName.Of(soul_id);
        soulValue_lbl.Text = soul is null ? "" : Global.GetTip("G_S_P_D_11459", soul._soulPower);
        Global.SetGreyRecursively(Node, it is null);
        // Undoes the grey for the mark alone, which the line above has just greyed with the rest
        // of the row.
        Global.SetGreyRecursively(chosen_go, false);
        redPoint_go.SetActive(it is not null && item?._need_level <= My.Character.mLevel && soul is not null && BeatsSigned(soul));
    }

    public void ShowChosen(bool chosen) => chosen_go.SetActive(chosen);

    public void ItemClick() => MsgDispatch.SendMsg(EquipUpgradeViewData.EquipSelectSoulItem, this);

    /// <summary>
    /// An unsigned place is beaten by any card, and a signed card without a row counts as power 0.
    /// Equal power does not beat it.
    /// </summary>
    private static bool BeatsSigned(EquipSignatureDB soul) => !SignatureSuit.Signed.TryGetValue(soul._eqpDressPos, out var signed)
        || (JsonDB.Get_EquipSignatureDB(signed.nSoulId)?._soulPower ?? 0) < soul._soulPower;
}
