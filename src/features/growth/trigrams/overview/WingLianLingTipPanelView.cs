/*
 * Fills the popup with the wings' summed values: the percentages of array and soul chain, then a
 * sorted row for each attribute of the server's answer.
 */
using Wing;

namespace Lantern;

public sealed partial class WingLianLingTipPanelView : CustomBehavior
{
    public const string panelName = "winglianlingtippanel";

    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("TRIGRAM_ALL_VALUES"), 580, 440);
        // Without sums only the frame is built, and the labels stay as they were.
        if (param is S_C_RefineSpiritAllAttr sums) ShowPanelInfo(sums);
    }

    public void ShowPanelInfo(S_C_RefineSpiritAllAttr sums)
    {
        var logic = ModelManager.Instance.Get<LogicLibrary.WingLianLingPanelLogic>();
        attr1_lbl.Text = logic.AttrValueGetPercent(sums.nGossipArrayAdd, 1, 100);
        attr2_lbl.Text = logic.AttrValueGetPercent(sums.nSoulChainAdd, 1, 100);
        // Attributes without a table row sort as 0; equal ones keep the server's order.
        var lines = sums.attributeList.OrderBy(pair => JsonDB.Get_character_attributeDB(pair.key)?._sort ?? 0);
        Rows.Fill<WingLianLingTipAttrItemView, sAttribute>(
            attr3_grid, attrItem, lines, (row, pair) => row.InitShowInfo(pair.key, pair.value));
        // The note shows only when there is no row to list.
        none_lbl.Node.SetActive(sums.attributeList.Count == 0);
        attr_sv.ResetPosition();
    }
}

public sealed partial class WingLianLingTipAttrItemView : Component
{
    public void InitShowInfo(int attrId, long attrValue) =>
        attr_lbl.Text = Global.GetTip("WingLianLing_Tip_13", Global.GetAttributeName(attrId), Global.GetAttributeNum(attrId, attrValue));
}
