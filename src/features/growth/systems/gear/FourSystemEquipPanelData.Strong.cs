/*
 * Runs the tab where a worn piece is fed with ticked pieces from the bag. SelectStrongItem works
 * out what the next level needs, and CheckStrongAddExp previews what the ticks would bring.
 * ClickStrongBtn remembers the old level in mLastLevel and sends the positions; ShowFed then sets
 * a target, and OnUpdate moves the bar until it is reached and selects the piece again. StopBar
 * ends that state.
 */
namespace Lantern;

// Feeding a piece with others.
public sealed partial class FourSystemEquipPanelData
{
    private const string FedEffect = "four_sys_eqp_str_effect";
    /// <summary>
    /// Added once per update and not per second, so an empty bar fills in about ten updates.
    /// </summary>
    private const float BarStep = 0.1f;

    /// <summary>Of the level, while the next one stands beside it.</summary>
    private const int LevelX = -52;

    /// <summary>In the order of the list; 0 for all.</summary>
    private static readonly (int Most, string Text)[] Qualities = [(0, "AURA_GEAR_ANY"), (3, "AURA_GEAR_PURPLE"), (2, "AURA_GEAR_BLUE")];

    public readonly List<FourStrongEquipItemData> mStrongEqpItemDataList = [];
    public FourStrongEquipItemData? mSelectStrongItemData;
    /// <summary>
    /// Experience from the current level to the next; 0 at the last level.
    /// </summary>
    public int mUpgradeNeedExp;
    public bool mIsMaxStrongLv;
    /// <summary>
    /// The fill when the piece was last selected, from which the bar starts once the feeding is
    /// answered.
    /// </summary>
    public float mLastExpValue;

    /// <summary>The level that the bar shows while an answer is awaited or played; else -1.</summary>
    public int mLastLevel = -1;
    public bool mIsDoUpgradeAnim;

    private DropDown quality = null!;
    private (float Fill, int Level) target;

    private static int ChosenQuality
    {
        get => UIMsgReceive.instance!.fourSysEquipSelectQuality;
        set => UIMsgReceive.instance!.fourSysEquipSelectQuality = value;
    }

    /// <summary>
    /// Worked out from the cells at each use, because the tick shown on a cell is the only record
    /// of the choice.
    /// </summary>
    private IEnumerable<FourSystemBagItemData> Food => mStrongEmptyDataList.Where(cell => cell.mPos > 0 && cell.select_go.ActiveSelf);

    public void ShowStrongTag(int click_pos)
    {
        StopBar();
        FillEntries(strongItem_grid, strongEquipItem, mStrongEqpItemDataList, (entry, place, worn) => entry.Init(place, worn));
        // The order matters: this fills the food cells, Select below sets mIsMaxStrongLv, and
        // TickAll depends on both.
        ShowQuality(ChosenQuality);
        // A click_pos of 0 takes the first entry that has a piece. If none fits, the first entry
        // is selected, and it shows the tip if it is empty.
        var worn = mStrongEqpItemDataList.Find(entry => entry.mIt is not null && (click_pos == 0 || entry.mPos == click_pos));
        (worn.OrNull() ?? mStrongEqpItemDataList.FirstOrDefault()).OrNull()?.Select();
        TickAll(true);
    }

    public void SelectStrongItem(FourStrongEquipItemData cell)
    {
        mSelectStrongItemData.OrNull()?.ChangeSelectBg(false);
        cell.ChangeSelectBg(true);
        mSelectStrongItemData = cell;
        var row = cell.mIt is { } worn ? JsonDB.Get_itemdefDB(worn.mTypeID) : null;
        strongRightPanel_go.SetActive(row is not null);
        strongtip_tf.SetActive(row is null);
        strongTip_lbl.Text = Global.GetTip("AURA_GEAR_NONE", Global.GetFourSystemEquipNameByPos(cell.mPos));
        if (cell.mIt is not { } piece || row is null) return;
        ItemCell.Show(strongCenterItem_tf, new UtilItemParam
        {
            mItem = piece, mTypeID = piece.mTypeID, UIType = UtilPubItemUIType.FourSysEqpStr, IsShowDressFlag = false,
        });
        mStrongPowerData.SetPower(piece.mComat_effectiveness, false);
        strLevel_lbl.Text = $"+{piece.mUpgradeCount}";
        // No next step means the last level. The need is then 0, and the bar is set to full
        // without dividing by it.
        var next = GearRules.NextStep(row, piece.mUpgradeCount);
        (mIsMaxStrongLv, mUpgradeNeedExp) = (next is null, next?._exp ?? 0);
        strongBtn_go.SetActive(!mIsMaxStrongLv);
        maxTips_go.SetActive(mIsMaxStrongLv);
        exp_spr.FillAmount = mLastExpValue = mIsMaxStrongLv ? 1 : (float)piece.mSubUpgradeCount / mUpgradeNeedExp;
        CheckStrongAddExp();
    }

    /// <summary>What the ticked pieces would bring.</summary>
    public void CheckStrongAddExp()
    {
        if (mSelectStrongItemData.OrNull()?.mIt is not { } piece || JsonDB.Get_itemdefDB(piece.mTypeID) is not { } row) return;
        nextStr_go.SetActive(!mIsMaxStrongLv);
        strLevel_lbl.Node.QXSetX(mIsMaxStrongLv ? 0 : LevelX);
        var now = GearRules.Step(row, piece.mUpgradeCount);
        if (mIsMaxStrongLv)
        {
            exp_lbl.Text = Global.GetTip("TIP_GODSKILL_MAXLEVEL");
            nextFg_spr.FillAmount = 0;
            ShowStrength(now, null);
            return;
        }
        // The sum starts from what the piece already has in its level. The loop below compares
        // running totals: at +3 with a total of 300 and a sum of 450, step 5 at 700 is within 750
        // and step 6 at 1000 is not, so +5 is shown. A missing step ends the loop.
        var sum = piece.mSubUpgradeCount + Food.Sum(cell => Worth(My.Character.mItems.GetValueOrDefault(cell.mPos)));
        // The bar stops at full, while the label keeps the whole sum, such as 450/200.
        nextFg_spr.FillAmount = Math.Min(1, (float)sum / mUpgradeNeedExp);
        exp_lbl.Text = $"{sum}/{mUpgradeNeedExp}";
        // The next level is shown even if the food does not lead there.
        var reached = piece.mUpgradeCount + 1;
        while (reached < row._strengthen && GearRules.Step(row, reached + 1)?._total_exp <= sum + now!._total_exp) reached++;
        nextStrLevel_lbl.Text = $"+{reached}";
        ShowStrength(now, GearRules.Step(row, reached));
    }

    public void ClickStrongBtn()
    {
        if (mIsDoUpgradeAnim || mSelectStrongItemData.OrNull()?.mIt is not { } piece) return;
        var ask = new player_sys_eqp.C_S_Strengthen
        {
            iSystemID = mSystemID, iEqpPos = piece.mPosition, iConsumeEqpPos = [.. Food.Select(cell => cell.mPos)],
        };
        if (ask.iConsumeEqpPos.Count == 0)
        {
            Global.Alert(Global.GetTip("F_S_E_P_D_11555"));
            return;
        }
        // Set before sending: while it is not negative, RefreshStrong leaves the selected piece
        // alone, so the bar does not jump ahead of its animation.
        mLastLevel = piece.mUpgradeCount;
        ToServer.PlayerSystemEqpMgr.StrengthenGrowthSystemEquipment(ask);
    }

    public void SelectAll()
    {
        if (!RefuseAtLast()) TickAll(!strongGou_go.ActiveSelf);
    }

    public void SelectBagItem(FourSystemBagItemData cell)
    {
        if (RefuseAtLast()) return;
        cell.select_go.SetActive(!cell.select_go.ActiveSelf);
        CheckStrongAddExp();
    }

    /// <summary>For scripts.</summary>
    public void ClickQualitySelect() => quality.IsOpen = !quality.IsOpen;

    public void SelectQuality(Node item)
    {
        quality.IsOpen = false;
        // The nodes in qualitySelectItemList must stand in the same order as Qualities, since the
        // index alone links them.
        ShowQuality(Qualities[qualitySelectItemList.IndexOf(item)].Most);
        // Loading the list has cleared the ticks, so the new food is ticked afresh.
        TickAll(true);
    }

    public void ShowStrongHelp() => Global.ShowHelp(174);

    /// <summary>The bar runs through each level that was gained.</summary>
    public void StartAddExp(float value, int level)
    {
        // The last level may need nothing: 0 of 0 is no number.
        target = (value < 1 ? value : 0, level);
        (mIsDoUpgradeAnim, nextFg_spr.FillAmount) = (true, 0);
        thumb_go.SetActive(true);
        effects.Play("slider_thumb_effect", thumb_go);
    }

    protected override void OnUpdate()
    {
        if (mIsDoUpgradeAnim) MoveBar();
    }

    private static int Worth(InterItem? food) => food is not null && JsonDB.Get_itemdefDB(food.mTypeID) is { } row
        ? GearRules.Worth(row, food.mUpgradeCount, food.mSubUpgradeCount) : 0;

    private void PrepareStrong()
    {
        // Must run before the quality list is used, as the field is null until then.
        quality = DropDown.On(outBg_spr.Node, quality_go, arrow_spr);
        foreach (var item in qualitySelectItemList) item.OnClick(SelectQuality);
    }

    private bool RefuseAtLast()
    {
        if (mIsMaxStrongLv) Global.Alert(Global.GetTip("F_S_E_P_D_11556"));
        return mIsMaxStrongLv;
    }

    private void ShowQuality(int chosen)
    {
        ChosenQuality = chosen;
        // A value that is not in Qualities finds an entry without text and shows the first label.
        quality_lbl.Text = Global.GetTip(Array.Find(Qualities, entry => entry.Most == chosen).Text ?? Qualities[0].Text);
        LoadBagItem(StrongTab, chosen);
    }

    private void TickAll(bool on)
    {
        // At the last level nothing is ticked, whatever was asked.
        on &= !mIsMaxStrongLv;
        strongGou_go.SetActive(on);
        foreach (var cell in mStrongEmptyDataList) cell.select_go.SetActive(on && cell.mPos > 0);
        // Called once after all cells are set, so the preview is worked out a single time.
        CheckStrongAddExp();
    }

    private void ShowStrength(player_sys_eqp_strengthenDB? now, player_sys_eqp_strengthenDB? next)
    {
        var (before, after) = (Values(now), Values(next));
        // At the last level null is passed instead of an empty list, which tells "no next step"
        // from "a step without attributes".
        AttributeLines.FillGains(attr_grid, before, next is null ? null : after);

        static IEnumerable<(int, long)> Values(player_sys_eqp_strengthenDB? row) =>
            [.. Global.SplitItemConfig(row?._attrib ?? "").Select(pair => ((int)pair.X, (long)pair.Y))];
    }

    private void RefreshStrong(int slot, InterItem? worn)
    {
        var entry = mStrongEqpItemDataList[slot];
        entry.Init(mCurPos[slot], worn);
        // The entry itself is always updated, but selecting it again waits until no answer is
        // awaited or played.
        if (entry == mSelectStrongItemData && mLastLevel < 0) SelectStrongItem(entry);
    }

    private void ShowFed(bool done)
    {
        strongGou_go.SetActive(false);
        // A refused feeding is treated like a missing piece: no animation starts, and mLastLevel
        // is released unless an earlier one still runs.
        var piece = done ? mSelectStrongItemData.OrNull()?.mIt : null;
        var row = piece is null ? null : JsonDB.Get_itemdefDB(piece.mTypeID);
        if (piece is null || row is null || GearRules.Step(row, piece.mUpgradeCount) is not { } step)
        {
            // The answer before may still be playing.
            if (!mIsDoUpgradeAnim) mLastLevel = -1;
            return;
        }
        exp_spr.FillAmount = mLastExpValue;
        // However many levels were gained, the bar wraps once: from +3 to +6 this becomes 5, and
        // the wrap then shows +6. Without a gain the bar only moves on within its level.
        if (mLastLevel < piece.mUpgradeCount) mLastLevel = piece.mUpgradeCount - 1;
        StartAddExp((float)piece.mSubUpgradeCount / step._exp, piece.mUpgradeCount);
        exp_lbl.Text = $"{piece.mSubUpgradeCount}/{step._exp}";
        effects.Play(FedEffect, strongCenterEffect_tf);
    }

    private void MoveBar()
    {
        // From a fill of 0.75 at +3 to 0.25 at +4, the bar goes 0.85, 0.95, then wraps to 0 and
        // shows +4, then 0.1, 0.2 and 0.25. The update after that ends the run.
        var isLastLevel = mLastLevel >= target.Level;
        if (isLastLevel && exp_spr.FillAmount >= target.Fill)
        {
            StopBar();
            // Selecting again replaces the played values with those of the piece and works out the
            // need of its new level.
            if (mSelectStrongItemData) SelectStrongItem(mSelectStrongItemData);
            return;
        }
        var fill = exp_spr.FillAmount + BarStep;
        if (isLastLevel) fill = Math.Min(fill, target.Fill);
        else if (fill >= 1)
        {
            fill = 0;
            strLevel_lbl.Text = $"+{++mLastLevel}";
        }
        exp_spr.FillAmount = fill;
        thumb_go.QXSetX(fill * exp_spr.Width);
    }

    private void StopBar()
    {
        thumb_go.SetActive(false);
        (mIsDoUpgradeAnim, mLastLevel) = (false, -1);
    }
}
