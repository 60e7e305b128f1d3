using LogicLibrary;

namespace Lantern;

// The overview of a treasure, and feeding it.
public sealed partial class BaoQiPanelView
{
    private const float autoTimeDis = 0.5f;

    private AutoRoutine auto = null!;
    private bool upLvIsAutoBuy;

    private void SettingPanelData_Base(BqItemData treasure)
    {
        var (logic, told) = (panelLogic, treasure.dataItem);
        baseTitle_lbl.Text = Global.GetTip("P&B_Q_B_P&2");
        lvValueR1_lbl.Text = Global.GetTip("BaoQiPanel_Tip_8", told.nLevel);
        ShowStars(xingR1_grid, told.nStar);
        Rows.Fill<BqAttrRView, AttrSortShow>(
            bqAttrR1_grid, bqAttrR, Sorted(told.attributeList.Select(value => logic.GetAttrSortShow(value.key, value.value))),
            (row, value) => row.InitShow(value.attrId, value.attrValue));
        baseAttr1_sv.ResetPosition();
        var (skill, level) = (logic.GetTreasureWareFusionDB(treasure.nId)?._skill_Id ?? 0, logic.StarRow(treasure)?._skill_level ?? 0);
        skillNameR1_lbl.Text = logic.GetBufftriggerDB(skill, level) is { } buff
            ? Global.GetTip("BaoQiPanel_Tip_1", buff._name, told.nSkillLv) : "";
        skillDesc1_lbl.Text = ShowSkill(skillIcon1_spr, skill, level, false);
    }

    private void SettingPanelData_UpLv(BqItemData treasure)
    {
        var logic = panelLogic;
        levelTitle_lbl.Text = Global.GetTip("P&B_Q_U_L_P&2");
        rightLevel2_lbl.Text = Global.GetTip("BaoQiPanel_Tip_8", treasure.dataItem.nLevel);
        var row = logic.LevelRow(treasure);
        var top = row is not { _next_id: > 0 } || logic.IsMaxLevel(treasure);
        var fed = treasure.dataItem.attrLvList.ToLookup(value => value.key, value => value.value);
        var values = Global.GetPosVec((top ? logic.LevelRow(treasure, 1) : row)?._attributes ?? "")
            .Select(pair => logic.GetAttrSortShow((int)pair.X, fed[(int)pair.X].LastOrDefault()));
        Rows.Fill<BqUpLvAttrItemView, AttrSortShow>(
            bqUpLvlItem2_grid, bqUpLvAttrItem, Sorted(values),
            (cell, value) => cell.InitShow(value.attrId, (long)value.attrValue, row, treasure));
        bqUpLvlItem2_sv.ResetPosition();
        upLvInfo2_go.SetActive(!top);
        maxUpLv2_spr.Node.SetActive(top);
        gou_spr.Node.SetActive(upLvIsAutoBuy);
        if (top) auto.Stop();
        else ShowFood(treasure);
        ShowAuto(auto.IsOn);
    }

    private void ShowFood(BqItemData treasure)
    {
        if (panelLogic.LevelRow(treasure) is not { } row) return;
        if (BaoQiPanelLogic.Pair(row._consume1) is var (food, count)) ItemCell.ShowCost(rightItem_tf, food, count);
        ShowPrice(row._handing_fee, costGlod_spr, costGold_lbl);
        var can = panelLogic.IsCanUpLv(treasure);
        peiYangBtnRp_spr.Node.SetActive(can);
        autoPeiYangBtnRp_spr.Node.SetActive(can);
    }

    private void ShowAuto(bool on)
    {
        quXiao_go.SetActive(on);
        autoPeiYang_go.SetActive(!on);
    }

    private void XieXiaClick() =>
        Ask(selectBqItemData?.dataItem.nWear > 0 ? BaoQiPanelLogic.msgId2_Type7 : BaoQiPanelLogic.msgId2_Type6);

    private void GouClick() => gou_spr.Node.SetActive(upLvIsAutoBuy = !upLvIsAutoBuy);

    private void PeiYangClick() => Ask(BaoQiPanelLogic.msgId2_Type2, upLvIsAutoBuy);

    private void AutoPeiYangClick()
    {
        lastLv = selectBqItemData?.dataItem.nLevel ?? 0;
        auto.Start(waitFirst: true);
    }

    private void QuXiaoClick() => auto.Stop();

    private static List<AttrSortShow> Sorted(IEnumerable<AttrSortShow> values) => [.. values.OrderBy(value => value.attrSort)];

    private static void ShowStars(Grid stars, int count)
    {
        var (lit, name) = (panelLogic.GetStarShowNum(count), panelLogic.GetStarIconLevelName(count, false));
        foreach (var (i, star) in stars.Node.Children.Index()) star.Get<Sprite>()!.SpriteName = i < lit ? name : starDefaultIconName;
    }

    /// <summary>Its picture, and what it does.</summary>
    /// <param name="gains">With what the next level adds, if there is one.</param>
    private static string ShowSkill(Sprite icon, int skill, int level, bool gains)
    {
        if (panelLogic.GetBufftriggerDB(skill, level) is not { } buff) return "";
        Icon.Set(icon, buff._icon);
        var next = panelLogic.GetBufftriggerDB(skill, level + 1)?._desc ?? "";
        return panelLogic.GetBuffDescAddAttrValue(
            skill, Global.GetBuffDesc(skill, buff._desc), buff._desc, next.Length > 0 ? next : buff._desc, !gains || next.Length == 0);
    }

    /// <summary>Red while he has less.</summary>
    private static void ShowPrice(string fee, Sprite coin, Label price)
    {
        if (BaoQiPanelLogic.Pair(fee) is not var (money, amount)) return;
        Icon.Set(coin, money.ToString());
        price.Text = Global.GetTip(panelLogic.MoneyIsEnough(money, amount) ? "BaoQiPanel_Tip_32" : "BaoQiPanel_Tip_33", amount);
    }
}
