using GodBeast;

namespace Lantern;

// What all beasts give, and the way to the next stage.
public sealed partial class GodBeastPanelView
{
    private int AllUpTypeID, needAllNum;

    private void ShowOverview(s_c_godBeast_summary_data told)
    {
        stage = told.stage;
        var (top, canUp) = (stage == maxStage, told.canUpgradeStage && stage != maxStage);
        canUp_go.SetActive(canUp);
        allFull_go.SetActive(top);
        des_lbl.Node.SetActive(!told.canUpgradeStage && !top);
        des_lbl.Text = Global.GetTip("N_GB_S_T", stage + 1);
        myLv_lbl.Text = Global.GetTip("B_L_T", stage);
        CreateAttri(told.attrList);
        if (JsonDB.Get_godBeast_stageDB(stage) is { } row) SetNextAllAttri(row._attr, canUp);
        // He chose a beast before the stage was known.
        if (mType > 0 && showStage == 0) Browse(stage);
    }

    private void CreateAttri(List<AttrNode> list)
    {
        var powerDic = list.GroupBy(node => node.attrId).ToDictionary(group => group.Key, group => group.Last().attrValue);
        AttributeLines.Fill(attri_tf, powerDic.OrderBy(pair => JsonDB.Get_character_attributeDB(pair.Key)?._sort ?? 0).ToDictionary());
        mPubPowerData.SetPower(Global.ComputeFightByAttri(powerDic), false);
    }

    /// <param name="text">What this stage gives.</param>
    private void SetNextAllAttri(string text, bool canUp)
    {
        if (CellPair.WholeOf(text) is not [var now, ..]) return;
        var next = canUp ? JsonDB.Get_godBeast_stageDB(stage + 1) : null;
        nextAll_go.SetActive(!allFull_go.ActiveSelf);
        arrow_go.SetActive(next is not null);
        nextType_lbl.Text = now.AttributeName;
        nextAllAttri_lbl.Text = (canUp ? "" : "+") + now.AttributeValue;
        add_lbl.Text = "";
        if (next is null) return;
        if (CellPair.WholeOf(next._attr) is not [var then, ..] || CellPair.WholeOf(next._upgrade_cost) is not [var cost, ..]) return;
        add_lbl.Text = $"+{then.Amount - now.Amount}";
        (AllUpTypeID, needAllNum) = cost;
        ItemCell.ShowCost(upItem_tf, AllUpTypeID, needAllNum);
        CountShells();
    }

    private void CountShells()
    {
        if (AllUpTypeID > 0) upRp_go.SetActive(InterItemDef.GetItemNumInBag(AllUpTypeID) >= needAllNum);
    }

    private void UpClick() => Requests.Send_Up();

    private void Type1Click() => OnClickBeastItemInfo(1);

    private void Type2Click() => OnClickBeastItemInfo(2);

    private void Type3Click() => OnClickBeastItemInfo(3);

    private void Type4Click() => OnClickBeastItemInfo(4);

    private void Type5Click() => OnClickBeastItemInfo(5);

    private void Type6Click() => OnClickBeastItemInfo(6);
}
