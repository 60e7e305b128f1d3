using LogicLibrary;
using TreasureWare;

namespace Lantern;

// The slots for spirit beads.
public sealed partial class BaoQiPanelView
{
    public void BqSelectAddItem(object? param)
    {
        if (selectBqItemData is not { } treasure || param?.ToString().QXToInt() is not (> 0 and var slot)) return;
        var choice = new Dictionary<string, object> { ["PosId"] = slot, ["Data"] = treasure };
        if (treasure.IsOwned) UIManager.GetInstance().Open(BqSelectLingZhuPanelView.panelName, choice, 1000);
        else Global.Alert("BaoQiPanel_Tip_20", true);
    }

    private void SettingPanelData_FuLing(BqItemData treasure)
    {
        beadTitle_lbl.Text = Global.GetTip("P&B_Q_F_L_P&3");
        oneKeyXQBtn_lbl.Text = Global.GetTip("P&B_Q_F_L_P&1");
        Icon.Set(beadIcon_spr, panelLogic.GetTreasureWareFusionDB(treasure.nId)?._baoqi_icon ?? "");
        ShowSlots(treasure);
        if (!treasure.IsOwned) return;
        var filled = panelLogic.IsHaveBeadSpilit(treasure);
        SettingNoneTip(filled ? "" : Global.GetTip("BaoQiPanel_Tip_16"));
        fuLingPanel_go.SetActive(filled);
        if (!filled) return;
        var sums = panelLogic.GetIsCanDeleteMosaics(treasure)
            .SelectMany(slot => panelLogic.GetBqItemBeadData(treasure.nId, slot.nItemId).attrDataList).GroupBy(value => value.attrId)
            .Select(same => new BqBeadAttrData
            {
                attrId = same.Key, sortIndex = same.First().sortIndex, baseValue = same.First().baseValue,
                attrValue = same.Sum(value => value.attrValue),
            });
        Rows.Fill<BqFuLingAttrItemView, BqBeadAttrData>(
            attrItem_grid, bqFuLingAttrItem, sums.OrderBy(value => value.sortIndex), (row, value) => row.InitShow(value));
        attrItem4_sv.ResetPosition();
        ShowSet(treasure);
    }

    private void ShowSlots(BqItemData treasure)
    {
        foreach (var (i, slot) in slots.Index()) slot.Show(panelLogic, treasure.IsOwned ? treasure : null, i + 1);
        oneKeyXqBtnRp_spr.Node.SetActive(panelLogic.IsCanSpilitOrBestQuality(treasure));
    }

    /// <summary>The bonus of the weakest quality, pale until the set is complete, and that of the next.</summary>
    private void ShowSet(BqItemData treasure)
    {
        var (logic, most) = (panelLogic, panelLogic.GetTreasureWareFusionDB(treasure.nId)?._beadSpiritCount ?? 0);
        var quality = logic.GetCurSpilitQuality(treasure);
        var complete = logic.GetIsCanDeleteMosaics(treasure).Count >= most;
        Show(set_spr, attrInit4_1_lbl, "BaoQiPanel_Tip_21", attrInit4_2_lbl, complete ? "BaoQiPanel_Tip_22" : "BaoQiPanel_Tip_29", quality);
        var rises = complete && quality < logic.GetTreasureWareCfgDB(1)?._beadMaxQuality;
        nextSet_go.SetActive(rises);
        setTip_lbl.Node.SetActive(!complete);
        if (rises) Show(nextSet_spr, attr4_1_lbl, "BaoQiPanel_Tip_23", attr4_2_lbl, "BaoQiPanel_Tip_24", quality + 1);

        void Show(Sprite bar, Label takes, string takesKey, Label gives, string givesKey, int of)
        {
            var row = logic.GetTreasureWareSuitDB(treasure.nId * 10000 + of * 100 + most);
            var (have, need) = (logic.GetCurSpilitBeadNum(treasure, of), row?._need_num ?? most);
            bar.FillAmount = need > 0 ? (float)have / need : 0;
            takes.Text = Global.GetTip(takesKey, StringHelper.NumberToCharacter(of + 1), have, need);
            gives.Text = BaoQiPanelLogic.Pair(row?._attributes) is var (_, value)
                ? Global.GetTip(givesKey, logic.AttrValueGetPercent(value, 2)) : "";
        }
    }

    private void OneKeyXQClick()
    {
        if (selectBqItemData is not { } treasure) return;
        Send(treasure, BaoQiPanelLogic.msgId2_Type4, panelLogic.GetTspiritMosaics(treasure), "BaoQiPanel_Tip_28");
    }

    private void OneKeyDeleteClick()
    {
        if (selectBqItemData is not { } treasure) return;
        Send(treasure, BaoQiPanelLogic.msgId2_Type5, [.. treasure.dataItem.tSpiritList], "BaoQiPanel_Tip_26");
    }

    private static void Send(BqItemData treasure, int type, List<tspiritMosaic> beads, string none)
    {
        if (!treasure.IsOwned) Global.Alert("BaoQiPanel_Tip_20", true);
        else if (beads.Count == 0) Global.Alert(none, true);
        else panelLogic.SendMsg(BaoQiPanelLogic.msgId_2, type, treasure.nId, false, beads);
    }
}
