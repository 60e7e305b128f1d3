/*
 * Runs the suit tab: a list of worn places, the grade on show for the selected piece, and the
 * request to forge it. Selecting an entry sends a message that comes back to SelectSuitItem, which
 * resets the shared selection and lets ShowGrade fill the right-hand side. Forging changes nothing
 * here until an answer reaches ShowMade or an item change reaches RefreshSuit. Grades count from
 * 1, while mShowSuitTag and the tab indexes count from 0, so conversions between them add or
 * subtract one.
 */
namespace Lantern;

// Suits: pieces of one phase and grade count together.
public sealed partial class FourSystemEquipPanelData
{
    private const string MadeEffect = "makesuccess_effect";

    /// <summary>
    /// The index of an entry is its slot in mCurPos. FillEntries reuses the entries, so a reference
    /// to one stays valid when the list is filled again.
    /// </summary>
    public readonly List<FourSuitEquipItemData> mSuitEqpItemDataList = [];
    public FourSuitEquipItemData? mSelectSuitEqpItem;

    /// <summary>The grade on show: 0 the first, 1 the second, -1 none.</summary>
    public int mShowSuitTag = -1;

    /// <summary>
    /// Worked out anew at each read, so it follows the selected entry when its piece changes. It is
    /// null with no selection, for an empty place and for a piece without a suit.
    /// </summary>
    private SuitPiece? Chosen => SuitPiece.Of(mSelectSuitEqpItem.OrNull()?.mIt);

    /// <summary>Opens with the piece that was asked for, else with the first that can be made now.</summary>
    public void ShowSuitTag(int click_pos)
    {
        // Filling comes first because the search below reads the pieces, positions and red points
        // that it sets.
        FillEntries(suitItem_grid, suitEquipItem, mSuitEqpItemDataList, FillSuit);
        var worn = mSuitEqpItemDataList.Where(entry => entry.mIt is not null).ToList();
        // A click_pos of 0 asks for no place in particular and finds the first lit red point. If
        // nothing matches, the first worn piece is taken, and an empty place just when nothing is
        // worn.
        var wanted = worn.Find(entry => click_pos == 0 ? entry.redPoint_go.ActiveSelf : entry.mPos == click_pos);
        (wanted.OrNull() ?? worn.Concat(mSuitEqpItemDataList).FirstOrDefault()).OrNull()?.Select();
    }

    public void SelectSuitItem(FourSuitEquipItemData cell)
    {
        // The old mark goes before the new one is set, so selecting the same entry again leaves it
        // marked.
        mSelectSuitEqpItem.OrNull()?.ChangeSelectBg(false);
        cell.ChangeSelectBg(true);
        (mSelectSuitEqpItem, mShowSuitTag) = (cell, -1);
        // False for an empty place as well as for a piece whose suit gives nothing in either
        // grade; the tip below tells the two apart.
        var has = Chosen?.Suit is { } suit && suit.Gifts(GearSuit.First).Length + suit.Gifts(GearSuit.Second).Length > 0;
        suitRightPanel_go.SetActive(has);
        suitTip_tf.SetActive(!has);
        suitHow_go.SetActive(!has);
        suitTip_lbl.Text = cell.mIt is null
            ? Global.GetTip("AURA_GEAR_NONE", Global.GetFourSystemEquipNameByPos(cell.mPos))
            : Global.GetTip("F_S_E_P_D_11557");
        if (!has) return;
        var piece = cell.mIt!;
        ItemCell.Show(centerParent_tf, new UtilItemParam
        {
            mItem = piece, mTypeID = piece.mTypeID, UIType = UtilPubItemUIType.FourSysSuit, IsShowDressFlag = false,
        });
        // Opens at the grade reached: flags 0 and 1 show the first grade, flag 2 the second.
        ShowGrade(piece.mSuitFlag == GearSuit.Second ? GearSuit.Second : GearSuit.First);
        CheckSuitTagRedPoint();
    }

    public void ClickXianpinBtn()
    {
        if (mSelectSuitEqpItem.OrNull()?.mIt is { mSuitFlag: GearSuit.Second }) Global.Alert(Global.GetTip("F_S_E_P_D_11558"));
        else ShowGrade(GearSuit.First);
    }

    public void ClickShenpinBtn()
    {
        // Comparing with false lets a missing suit through to ShowGrade, which then returns
        // without a change.
        if (Chosen?.Suit.Has(GearSuit.Second) == false) Global.Alert(Global.GetTip("F_S_E_P_D_11560"));
        else ShowGrade(GearSuit.Second);
    }

    public void ClickMakeBtn()
    {
        if (mSelectSuitEqpItem.OrNull()?.mIt is not { } piece) return;
        // The pair is the grade the piece has and the tab on show. An untied piece sends 1 for the
        // first grade or 2 for going straight to the second; a piece of the first grade sends 3
        // for the second. -1 means that the shown grade is already made.
        var way = (piece.mSuitFlag, mShowSuitTag) switch
        {
            (1, 0) or (2, 1) => -1,
            (0, 0) => 1,
            (0, _) => 2,
            (1, _) => 3,
            _ => 0,
        };
        if (way < 0)
        {
            Global.Alert(Global.GetTip("F_S_E_P_D_11562"));
            return;
        }
        // The piece is named by its place, not its type. The answer arrives in CommonLuaMsg and
        // goes on to ShowMade.
        ToServer.PlayerSystemEqpMgr.ForgeGrowthSystemSuit(new() { iSystemID = mSystemID, iEqpPos = piece.mPosition, iForgeType = way });
    }

    public void CheckSuitTagRedPoint()
    {
        // Tab 0 stands for grade 1. With nothing chosen the comparison with true fails and the
        // points stay dark.
        foreach (var (i, point) in suitTagRPList.Index()) point.SetActive(Chosen?.CanMake(i + 1) == true);
        foreach (var entry in mSuitEqpItemDataList) entry.RefreshRedPoint();
    }

    public void ShowSuitHelp() => Global.ShowHelp(175);

    private void FillSuit(FourSuitEquipItemData entry, int place, InterItem? worn)
    {
        if (worn is null) entry.InitEmpty(place);
        else entry.Init(worn, mSystemID);
    }

    private void RefreshSuit(int slot, InterItem? worn)
    {
        // Another piece of the suit changes the count of all.
        FillEntries(suitItem_grid, suitEquipItem, mSuitEqpItemDataList, FillSuit);
        // Selecting again rereads the piece, so the right-hand side follows what is now worn in
        // that slot.
        if (mSuitEqpItemDataList[slot] == mSelectSuitEqpItem) SelectSuitItem(mSelectSuitEqpItem);
    }

    private void ShowMade(bool done)
    {
        // A refusal leaves the grade on show as it was and just refreshes the red points.
        if (done)
        {
            effects.Play(MadeEffect, centerParent_tf);
            ShowGrade(mShowSuitTag == 0 ? GearSuit.First : GearSuit.Second);
        }
        CheckSuitTagRedPoint();
    }

    private void ShowGrade(int grade)
    {
        if (Chosen is not { Suit: var suit } chosen) return;
        mShowSuitTag = grade - 1;
        foreach (var (i, tab) in suitTagSprList.Index()) tab.ShowChosen(i == mShowSuitTag);
        // Worn counts pieces of exactly this grade, so one of the second grade does not add to the
        // count of the first.
        var (count, steps) = (chosen.Worn(mSystemID, grade), suit.Steps);
        var name = grade == GearSuit.First ? "F_S_E_P_D_11559" : "F_S_E_P_D_11561";
        suitName_lbl.Text = Global.GetTip(name, suit.Phase, count, steps.LastOrDefault());
        var power = 0L;
        // Zip pairs each number of pieces with its gifts and stops at the shorter list. The sum
        // takes what Init returns for a step, whether or not the step is lit.
        Rows.Fill<FourSysSuitAttrItemData, (int Needed, string Gifts)>(
            suitAttr_grid, suitAttrItem, steps.Zip(suit.Gifts(grade)), (row, step) => power += row.Init(count, step.Needed, step.Gifts));
        mSuitPowerData.SetPower(power, false);
        // At least, not equal: a piece of the second grade shows the first as made too.
        var made = chosen.Piece.mSuitFlag >= grade;
        suitDone_go.SetActive(made);
        suitMaterial_grid.Node.SetActive(!made);
        if (!made)
        {
            ItemCell.Fill(suitMaterial_grid, chosen.Cost(grade).Select(pile => new UtilItemParam
            {
                mTypeID = pile.Id, mZipNum = pile.Amount, ShowNumInBag = true, freshNum = true, ShowNumInDown = true,
            }));
        }
        Global.SetGrey(makeBtn_spr, made);
    }
}

/// <summary>A step of a suit, lit once so many pieces are worn.</summary>
public sealed partial class FourSysSuitAttrItemData : Component
{
    /// <returns>The combat power that the step is worth.</returns>
    public long Init(int has_num, int need_num, string attr)
    {
        // Reaching the number is enough: with 4 worn, the steps for 2 and 4 are lit and the one
        // for 6 is dull.
        var colour = has_num < need_num ? "[8C7053]" : ColorFormatHelper.GetEnoughColorHex(true, true);
        num_lbl.Text = Global.GetTip("F_S_S_A_I_D_11554", colour, need_num);
        var gifts = CellPair.WholeOf(attr);
        var lines = gifts.Select(gift => $"{Global.GetAttributeName(gift.Id)} +{Global.GetAttributeNum(gift.Id, gift.Amount)}");
        desp_lbl.Text = colour + string.Join("   ", lines);
        // An attribute may stand once in a step, since ToDictionary throws on a repeated key.
        return Global.ComputeFightByAttri(gifts.ToDictionary(gift => gift.Id, gift => (long)gift.Amount));
    }
}
