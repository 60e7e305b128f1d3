/*
 * Shows one place of a growth system, with its piece, a note and marks for adding, top level and
 * red point. An entry does not call the panel: it sends itself in a message, and the panel listens
 * under the name that each subclass gives in Selected. Both subclasses fill themselves through
 * InitEmpty or ShowPiece, which switch all marks off, so marks have to be set after that.
 */
namespace Lantern;

/// <summary>A place in the list beside the forge: what is worn there, or what could be.</summary>
public abstract partial class GearEntryView : Component
{
    /// <summary>None where nothing is worn.</summary>
    public InterItem? mIt;
    public int mPos;

    /// <summary>
    /// The message sent by Select. Each subclass needs its own name, or a click would reach the
    /// handler of the other tab.
    /// </summary>
    protected abstract string Selected { get; }

    public void Select() => MsgDispatch.SendMsg(Selected, this, true);

    public void ShowAdd(bool show) => add_go.SetActive(show);

    /// <summary>Puts on the best that fits.</summary>
    public void ClickAddBtn()
    {
        // Selecting first makes this the current entry, so the item change that follows can
        // refresh the details beside the list.
        Select();
        // The button itself is sent, because the panel reads the slot from the name of its parent
        // node.
        MsgDispatch.SendMsg("FourSystemEquipPanelData_ClickAddBtn", add_go, true);
    }

    public void ChangeSelectBg(bool select) => select_go.SetActive(select);

    public void InitEmpty(int pos)
    {
        (mIt, mPos) = (null, pos);
        Show(Global.GetTip("F_S_E_I_D_11551", Global.GetFourSystemEquipNameByPos(pos)), Global.GetTip("AURA_GEAR_EMPTY"));
        itemParent_tf.SetActive(false);
    }

    protected void ShowPiece(InterItem piece, itemdefDB? row, string note, UtilPubItemUIType screen)
    {
        (mIt, mPos) = (piece, piece.mPosition);
        // A piece without a table row gets an empty name but still shows its note and icon.
        Show(row is null ? "" : ColorFormatHelper.GetHexColorByQuality(row._quality, false, false) + row._name, note);
        itemParent_tf.SetActive(true);
        // A click on the icon calls Select by name on this node; nameof keeps the two together
        // when the method is renamed.
        ItemCell.Show(itemParent_tf, new UtilItemParam
        {
            mItem = piece, mTypeID = piece.mTypeID, UIType = screen, IsShowDressFlag = false,
            CallBackTarget = Node, CallBackMethod = nameof(Select),
        });
    }

    private void Show(string name, string note)
    {
        (name_lbl.Text, note_lbl.Text) = (name, note);
        // Entries are reused, so marks of the piece shown before must go. ShowAdd, Init and
        // RefreshRedPoint light them again where they apply.
        add_go.SetActive(false);
        maxLvTips_go.SetActive(false);
        redPoint_go.SetActive(false);
    }
}

/// <summary>In the tab for strengthening.</summary>
public sealed class FourStrongEquipItemData : GearEntryView
{
    protected override string Selected => "FourSystemEquipPanelData_SelectStrongItem";

    public void Init(int pos, InterItem? it)
    {
        if (it is null)
        {
            InitEmpty(pos);
            return;
        }
        var row = JsonDB.Get_itemdefDB(it.mTypeID);
        ShowPiece(it, row, $"+{it.mUpgradeCount}", UtilPubItemUIType.FourSysEqpStr);
        // With a limit of 5 the mark shows at +5 and not at +4. Without a row the comparison is
        // false and it stays off.
        maxLvTips_go.SetActive(it.mUpgradeCount >= row?._strengthen);
    }
}

/// <summary>In the tab for suits.</summary>
public sealed class FourSuitEquipItemData : GearEntryView
{
    protected override string Selected => "FourSystemEquipPanelData_SelectSuitItem";

    public void Init(InterItem it, int system_id)
    {
        ShowPiece(it, JsonDB.Get_itemdefDB(it.mTypeID), Note(it, system_id), UtilPubItemUIType.FourSysSuit);
        // Only works after ShowPiece, which sets mIt and darkens the point.
        RefreshRedPoint();
    }

    /// <summary>
    /// Looks one grade ahead of the piece: an untied one lights up for the first grade, one of the
    /// first grade for the second.
    /// </summary>
    public void RefreshRedPoint() => redPoint_go.SetActive(SuitPiece.Of(mIt) is { } piece && piece.CanMake(piece.Piece.mSuitFlag + 1));

    private static string Note(InterItem it, int system)
    {
        // A suit without a first grade is treated like no suit at all.
        if (SuitPiece.Of(it) is not { Suit: var suit } piece || !suit.Has(GearSuit.First)) return Global.GetTip("p_10197");
        if (it.mSuitFlag == GearSuit.None) return Global.GetTip("p_10198");
        // The last step is the full set, so steps of 2, 4 and 6 show the count against 6.
        var (worn, full) = (piece.Worn(system, it.mSuitFlag), suit.Steps.LastOrDefault());
        if (it.mSuitFlag == GearSuit.Second) return Global.GetTip("F_S_E_I_D_11553", worn, full);
        // The cost is asked from no grade at all, so it tells whether a second grade exists, not
        // what this piece still has to pay.
        var more = suit.Cost(GearSuit.None, GearSuit.Second).Length > 0 ? Global.GetTip("p_10195") : "";
        return Global.GetTip("F_S_E_I_D_11552", worn, full) + more;
    }
}
