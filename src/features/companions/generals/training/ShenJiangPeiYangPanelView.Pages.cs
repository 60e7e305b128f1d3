/*
 * Fills the training panel's pages for level, stars and awakening from currentPetData, which must
 * be set first. The three methods that set a page share one plan: they switch between the boxes
 * for a general who can still grow, one at his end and one not yet won, then list his values, and
 * go on to progress or cost only for the first. A null Info means not won; a missing row, or one
 * whose next step is 0, means the end.
 */
using Slave;

namespace Lantern;

// What stands on its three pages.
public sealed partial class ShenJiangPeiYangPanelView
{
    /// <summary>The list of his stars' values ends before these.</summary>
    private const int FirstHidden = 17, LastHidden = 18;

    private bool IsAtBreak => GeneralRules.IsAtBreak(currentPetData!.State.nLevel, currentPetData.State.nExp);

    /// <summary>Those that say nothing of their order come last.</summary>
    private static int Sorted(sSlaveAttrInfo value) => JsonDB.Get_character_attributeDB(value.nAttrKey)?._sort ?? int.MaxValue;

    /// <summary>
    /// From 100 to 130 the gain is 30. A lower second number is passed on as it is, so 100 and 40
    /// give 40.
    /// </summary>
    private static long Rise(long now, long then) => then >= now ? then - now : then;

    private void SetPanelInfo()
    {
        var (isWon, state, row) = (Info is not null, currentPetData!.State, currentPetData.pet_baseDB);
        itemLevel_lbl.Text = Global.GetTip("PHU_MonsterLevel", state.nLevel);
        var step = JsonDB.Get_pet_levelDB(state.nLevel);
        isMaxLv = isWon && step is not { _next_id: not 0 };
        peiYangType1_go.SetActive(isWon && !isMaxLv);
        peiYangType2_go.SetActive(isMaxLv);
        peiYangType3_go.SetActive(!isWon);
        activate_lbl.Text = row._act_way == GeneralRules.BySeal ? row._conditionDesc : Global.GetTip("GENERALS_NOT_WON");
        ShowValues(attr_grid, arrtSv_sv, Info?.slaveNextLevelAttrAllList, isMaxLv);
        // Past this point the row exists and has a successor, so its experience and break cost can
        // be read.
        if (!isWon || isMaxLv || step is null) return;
        var breaks = IsAtBreak;
        Jdt_go.SetActive(!breaks);
        break_lbl.Node.SetActive(breaks);
        upItemLv_grid.Node.SetActive(!breaks);
        ItemBreak_grid.Node.SetActive(breaks);
        UpBtnName_lbl.Text = Global.GetTip(breaks ? "F_Z_S_P_8" : "P&S_J_I_S_P&3");
        jinDuNum_lbl.Text = $"{Reached}{state.nExp}[-]{Needed}/{step._exp}";
        // The cast keeps the fraction: 30 of 120 fills 0.25, where whole numbers would give 0.
        jinduValue_spr.FillAmount = (float)state.nExp / step._exp;
        if (breaks) ShowCost(ItemBreak_grid, [new(step._break_consume._key, step._break_consume._value)]);
        // Runs at a break too, though the grid is hidden then, so a food is chosen already when it
        // comes back.
        ShowFoods();
    }

    /// <summary>What is chosen stays so; at first it is something that the player has.</summary>
    private void ShowFoods()
    {
        upItem_list.Clear();
        Rows.Fill<UpLevelItemView, CellPair>(upItemLv_grid, UpLevelItemView_pre, GeneralRules.Foods, (cell, food) =>
        {
            cell.SetInfo(food.Id);
            upItem_list.Add(cell);
        });
        // Without foods there is nothing to choose, and the fallback to the first cell would fail.
        if (upItem_list.Count == 0) return;
        var held = upItem_list.Find(cell => InterItemDef.GetItemNumInBag(cell.itemId) > 0);
        SelectUpLevelItem(CurUpLevelItem.OrNull() ?? held.OrNull() ?? upItem_list[0]);
    }

    private void SelectUpLevelItem(UpLevelItemView cell)
    {
        // The old cell is cleared before the new one is marked; the other way round, choosing the
        // same cell again would leave it unmarked.
        CurUpLevelItem.OrNull()?.IsSelect(false);
        CurUpLevelItem = cell;
        cell.IsSelect(true);
    }

    private void SetShengXingPanel()
    {
        var (isWon, state) = (Info is not null, currentPetData!.State);
        starNum_lbl.Text = Global.GetTip("Pet_star", state.nStar).Trim();
        Global.SetStar(state.nStar, starList, true);
        var row = GeneralRules.Star(currentPetID, state.nStar);
        // Only a general who is won can be at the end; for one not won a missing row does not
        // count.
        isMaxStar = isWon && row is not { _next_star: not 0 };
        shengXing_go.SetActive(isWon && !isMaxStar);
        shengXingMax_go.SetActive(isMaxStar);
        shengXing3_go.SetActive(!isWon);
        shengxIngactivate_lbl.Text = Global.GetTip("P&S_J_I_S_P&11");
        NoActiv_go.SetActive(!isWon);
        shengXingArrtSv_sv.Node.SetActive(isWon);
        ShowValues(shengXing_grid, shengXingArrtSv_sv, Info?.slaveNextStarAttrAllList, isMaxStar, isCut: true);
        if (!isWon || isMaxStar || row is null) return;
        shengXingJinDuNun_lbl.Text = $"{Reached}{state.nStarExp}[-]{Needed}/{row._exp}";
        shengXingJinDu_spr.FillAmount = (float)state.nStarExp / row._exp;
        ItemCell.Fill(shengxingItem_tf, CellPair.WholeOf(row._condition).Select(food =>
            new UtilItemParam { mTypeID = food.Id, mAlwaysShowNum = true, ShowNumInBag = true, freshNum = true }));
    }

    private void SetJueXingPanelInfo()
    {
        var (isWon, state) = (Info is not null, currentPetData!.State);
        var row = GeneralRules.Awakening(currentPetID, state.nAwakeLevel);
        var isLast = isWon && row is not { _next_level: not 0 };
        jueXing_go.SetActive(isWon && !isLast);
        jueXingMax_go.SetActive(isLast);
        jueXing2_go.SetActive(!isWon);
        // A row holds what its own level adds, as GeneralRules.Values sums them, so the next
        // level's row is the gain itself and does not go through Rise.
        var gains = CellPair.WholeOf(GeneralRules.Awakening(currentPetID, state.nAwakeLevel + 1)?._attribute);
        // A single one is not shown.
        if (gains.Count < 2) gains.Clear();
        // For a general not won the list is empty, so unlike the other two pages this one does not
        // fall back on his first values.
        Fill(jueXingAttr_grid, [.. (Info?.slaveAttrAllList ?? []).OrderBy(Sorted)],
            value => gains.Find(gain => gain.Id == value.nAttrKey).Amount);
        jueXingArrtSv_sv.ResetPosition();
        if (!isWon || isLast || row is null) return;
        jueXingCondition2_lbl.Text = Global.GetTip(
            "Slave_Wake_Up_Need_Level", ColorFormatHelper.GetEnoughColorHex(state.nLevel >= row._slave_level, true), row._slave_level);
        ShowCost(jueXing_grid, CellPair.WholeOf(row._cost));
    }

    private static void ShowCost(Grid grid, IEnumerable<CellPair> cost) => ItemCell.Fill(grid, cost.Select(need =>
        new UtilItemParam { mTypeID = need.Id, mZipNum = need.Amount, mAlwaysShowNum = true, ShowNumInBag = true, freshNum = true }));

    /// <summary>His values, or those that he would begin with.</summary>
    /// <param name="then">What they will be after the next step.</param>
    /// <param name="isCut">The list ends before the hidden ones.</param>
    private void ShowValues(Grid grid, ScrollView view, List<sSlaveAttrInfo>? then, bool isLast, bool isCut = false)
    {
        var values = Info is { } info ? info.slaveAttrAllList.OrderBy(Sorted) : FirstValues();
        // Stops at the first hidden key instead of skipping it, so the order decides: keys 1, 5,
        // 17, 3 show only 1 and 5.
        if (isCut) values = values.TakeWhile(value => value.nAttrKey is < FirstHidden or > LastHidden);
        Fill(grid, [.. values], Gain);
        view.ResetPosition();

        long Gain(sSlaveAttrInfo now)
        {
            // No gain is shown at the last step, without a list of next values, or for a value
            // missing from that list.
            if (isLast || then?.Find(next => next.nAttrKey == now.nAttrKey) is not { } next) return 0;
            return Rise(now.nAttrValue, next.nAttrValue);
        }
    }

    private IEnumerable<sSlaveAttrInfo> FirstValues() => CellPair.WholeOf(currentPetData!.pet_baseDB._base_attr)
        .Select(pair => new sSlaveAttrInfo { nAttrKey = pair.Id, nAttrValue = pair.Amount });

    private void Fill(Grid grid, List<sSlaveAttrInfo> values, Func<sSlaveAttrInfo, long> gain) =>
        Rows.Fill<ShenJiangAttrItemView, sSlaveAttrInfo>(
            grid, ShenJiangAtt_pre, values, (line, value) => line.SetInfo(value.nAttrKey, value.nAttrValue, gain(value)));
}
