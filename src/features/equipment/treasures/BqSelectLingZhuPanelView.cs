using LogicLibrary;
using TreasureWare;

namespace Lantern;

/// <summary>The beads that a slot takes; those at hand come first.</summary>
public sealed partial class BqSelectLingZhuPanelView : CustomBehavior
{
    public const string panelName = "bqselectlingzhupanel";

    private const int AtHand = 100;

    private int slot;
    private BqItemData? treasure;

    private static BaoQiPanelLogic Logic => ModelManager.Instance.Get<BaoQiPanelLogic>();

    /// <param name="param">"PosId" is the slot, "Data" the treasure.</param>
    public override void Init(object? param)
    {
        slot = BusParam.Get<int>(param, "PosId");
        treasure = BusParam.Get<BqItemData>(param, "Data");
        ShowBeads();
        selectItem_sv.ResetPosition();
    }

    protected override void OnCreate() => this.Listen(InterProtocol.cNotifyItemChange, ShowBeads);

    private void ShowBeads()
    {
        if (treasure is null) return;
        var beads = Logic.GetPosSpilitBead(slot)
            .Select(bead => Logic.GetBqItemBeadData(treasure.nId, bead)).Where(bead => bead.bqItemId > 0).ToList();
        foreach (var bead in beads)
        {
            bead.sortIndex = (JsonDB.Get_itemdefDB(bead.beadId)?._quality ?? 0)
                + (InterItemDef.GetItemNumInBag(bead.beadId) > 0 ? AtHand : 0);
        }
        Rows.Fill<BqSelectItemView, BqBeadData>(
            selectItem_grid, selectItem, beads.OrderByDescending(bead => bead.sortIndex),
            (cell, bead) => cell.InitShow(bead, slot, treasure));
        Global.SetGreyRecursively(delete_go, Logic.PosIsHaveSpilitBead(treasure, slot) < 1);
    }

    internal void SendMsg(int type, int bead)
    {
        tspiritMosaic[] change = [new() { nPos = slot, nItemId = bead }];
        if (treasure is not null) Logic.SendMsg(BaoQiPanelLogic.msgId_2, type, treasure.nId, false, change);
        Close();
    }

    private void DeleteClick()
    {
        if (treasure is null) return;
        if (Logic.PosIsHaveSpilitBead(treasure, slot) is > 0 and var bead) SendMsg(BaoQiPanelLogic.msgId2_Type5, bead);
        else Global.Alert("BaoQiPanel_Tip_26", true);
    }

    private void Close() => UIManager.GetInstance().Close(panelName);
}

/// <summary>A bead to choose.</summary>
public sealed partial class BqSelectItemView : Component
{
    private int bead;

    public void InitShow(BqBeadData beadData, int posId, BqItemData? bqItem)
    {
        var logic = ModelManager.Instance.Get<BaoQiPanelLogic>();
        bead = beadData.beadId;
        if (JsonDB.Get_itemdefDB(bead) is { } row) nameItem_lbl.Text = $"{EquipUtil.GetEffectLabelColor(row._quality)}{row._name}[-]";
        Rows.Fill(attr_grid, attrLab, beadData.attrDataList.OrderBy(value => value.sortIndex), (line, value, _) => line.Get<Label>()!.Text =
            Global.GetTip("BaoQiPanel_Tip_17", Global.GetAttributeName(value.attrId), logic.AttrValueGetPercent((int)value.attrValue, 2)));
        var held = InterItemDef.GetItemNumInBag(bead);
        ItemCell.Show(item_tf, bead, held);
        Global.SetGreyRecursively(Node, held < 1);
        addBtn_go.SetActive(held > 0);
        redPoint_spr.Node.SetActive(logic.GetSelectBeadItemRpShowState(bqItem, posId, bead));
    }

    private void AddClick() => Node.GetAbove<BqSelectLingZhuPanelView>()!.SendMsg(BaoQiPanelLogic.msgId2_Type4, bead);
}
