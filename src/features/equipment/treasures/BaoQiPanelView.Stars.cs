using LogicLibrary;

namespace Lantern;

// One more star takes a material and copies of the same treasure.
public sealed partial class BaoQiPanelView
{
    private bool upStarIsAutoBuy;

    private void SettingPanelData_UpStar(BqItemData treasure)
    {
        var (logic, told) = (panelLogic, treasure.dataItem);
        ShowStars(rightXin3_grid, told.nStar);
        if (logic.StarRow(treasure) is not { } row) return;
        var top = row._next_id < 1 || logic.IsMaxStar(treasure);
        starTitle_lbl.Text = Global.GetTip(top ? "TREASURES_OF_STARS" : "P&B_Q_U_S_P&2");
        var totals = told.attributeList.ToLookup(value => value.key, value => value.value);
        var values = Global.GetPosVec(row._attributes).Select(pair =>
        {
            var line = logic.GetAttrSortShow((int)pair.X, totals[(int)pair.X].LastOrDefault());
            line.attrBaseValue = pair.Y;
            return line;
        });
        Rows.Fill<BqUpStarAttrItemView, AttrSortShow>(
            bqUpStarAttrItem_grid, bqUpStarAttrItem, Sorted(values),
            (cell, value) => cell.InitShow(value.attrId, value.attrBaseValue, row, value.attrValue));
        bqUpStarAttrItem3_sv.ResetPosition();

        skillCurLv3_lbl.Text = Global.GetTip("BaoQiPanel_Tip_13", told.nSkillLv);
        skillNextLv3_lbl.Text = top ? "" : Global.GetTip("BaoQiPanel_Tip_14", logic.GetTreasureWareStarDB(row._next_id)?._skill_level ?? 0);
        upStarJianTou_spr.Node.SetActive(!top);
        var skill = logic.GetTreasureWareFusionDB(treasure.nId)?._skill_Id ?? 0;
        skillDesc3_lbl.Text = ShowSkill(skillIcon3_spr, skill, row._skill_level, !top);

        upStarTitle3_lbl.Text = Global.GetTip(top ? "BaoQiPanel_Tip_11" : "BaoQiPanel_Tip_10");
        upStarCost3_go.SetActive(!top);
        maxLv3_spr.Node.SetActive(top);
        autoBuyGou3_spr.Node.SetActive(upStarIsAutoBuy);
        if (!top) RefreshUpStarNumShow();
    }

    private void RefreshUpStarNumShow()
    {
        if (selectBqItemData is not { } treasure || panelLogic.StarRow(treasure) is not { _next_id: > 0 } row) return;
        var costs = new List<UtilItemParam>();
        if (BaoQiPanelLogic.Pair(row._consume2) is var (copy, copies))
        {
            costs.Add(Cost(panelLogic.GetTreasureWareFusionDB(copy)?._item_Id ?? 0, treasure.dataItem.nNum, copies));
            costs[0].haveNum = treasure.dataItem.nNum;
        }
        if (BaoQiPanelLogic.Pair(row._consume1) is var (material, needed))
        {
            costs.Add(Cost(material, InterItemDef.GetItemNum(material), needed));
        }
        ItemCell.Fill(upStarCostItem3_grid, costs);
        upStarBtnRp_spr.Node.SetActive(panelLogic.IsCanUpStar(treasure));

        static UtilItemParam Cost(int item, int have, int needed) =>
            new() { mTypeID = item, mComparNum = have, ShowComparNum = true, mZipNum = needed, mAlwaysShowNum = true };
    }

    private void UpStar3Click() => Ask(BaoQiPanelLogic.msgId2_Type3, upStarIsAutoBuy);

    private void AutoBuy3Click() => autoBuyGou3_spr.Node.SetActive(upStarIsAutoBuy = !upStarIsAutoBuy);
}
