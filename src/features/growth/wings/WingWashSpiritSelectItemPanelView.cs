using LogicLibrary;

namespace Lantern;

/// <summary>The crystals that can be added to a wash.</summary>
public sealed partial class WingWashSpiritSelectItemPanelView : CustomBehavior
{
    public const string panelName = "wingwashspiritselectitempanel";

    public int curSelectId;
    public string curSelectItemInfo = "";

    /// <param name="param">The spirit and what is chosen now: <c>1|4808;2</c>.</param>
    public override void Init(object? param)
    {
        if (param?.ToString()?.Split('|') is not [var id, .. var chosen]) return;
        (curSelectId, curSelectItemInfo) = (id.QXToInt(), chosen.FirstOrDefault() ?? "");
        PopupFrame.Around(this, Global.GetTip("SPIRIT_CRYSTALS"), 560, 320);
        CreatItemList();
    }

    private void CreatItemList()
    {
        var logic = ModelManager.Instance.Get<WingWashSpiritPanelLogic>();
        var (row, locks) = (logic.GetWashSpiritDB(curSelectId), logic.GetLockAttributeNum(curSelectId));
        string[] columns = row is null ? [] : [row._orange_clear, row._red_clear];
        var crystals =
            from column in columns
            let price = SpiritRules.Price(column, locks)
            where price is not null
            let crystal = JsonDB.Get_itemdefDB(price.Value.Item)
            where crystal is not null
            select (Price: $"{price.Value.Item};{price.Value.Count}", Quality: crystal._quality);
        Rows.Fill<WingWashSpiritSelectItemView, (string Price, int Quality)>(
            item_grid, itemPre, crystals, (cell, crystal) => cell.InitInfoShow(crystal.Price, crystal.Quality, curSelectItemInfo));
    }
}

public sealed partial class WingWashSpiritSelectItemView : Component
{
    private const int Orange = 4, Red = 5;

    public int selfItemId;
    public string selfItemInfo = "";

    /// <summary>This one is chosen, so its button takes it back.</summary>
    private bool isChosen;

    public void InitInfoShow(string itemInfo, int qualityType, string curSelectItemInfo)
    {
        var (item, count) = CellPair.Of(itemInfo);
        (selfItemInfo, selfItemId, isChosen) = (itemInfo, item, itemInfo == curSelectItemInfo);
        ItemCell.ShowCost(item_tf, item, count);
        itemName_lbl.Text = ColorFormatHelper.GetHexColorByQuality(qualityType, false, false) + ItemName.Of(item);
        select_go.Get<Sprite>()!.SpriteName = isChosen ? "btn_anniu2" : "btn_anniu1";
        selectBtn_lbl.Text = Global.GetTip(isChosen ? "WingWashSpiritPanel_Tip_8" : "WingWashSpiritPanel_Tip_9");
        if (qualityType == Orange) tip_lbl.Text = Global.GetTip("WingWashSpiritPanel_Tip_6");
        if (qualityType == Red) tip_lbl.Text = Global.GetTip("WingWashSpiritPanel_Tip_7");
    }

    private void SelectClick()
    {
        MsgDispatch.SendMsg(WingWashSpiritPanelLogic.WingWashSpiritPanel_UpdateCostItemShowR, isChosen ? null : selfItemInfo);
        UIManager.GetInstance().Close(WingWashSpiritSelectItemPanelView.panelName);
    }
}

/// <summary>How far each value of a spirit can be washed.</summary>
public sealed partial class WingWashSpiritAttributePreviewPanelView : CustomBehavior
{
    public const string panelName = "wingwashspiritattributepreviewpanel";

    public override void Init(object? param)
    {
        if (param is null) return;
        PopupFrame.Around(this, Global.GetTip("SPIRIT_LIMITS"), 600, 400);
        var limits = ModelManager.Instance.Get<WingWashSpiritPanelLogic>().Limits(param.ToString().QXToInt());
        AttributeLines.Fill(attribute_grid, limits.Select(limit => new AttributeLine(
            Global.GetTip("WingWashSpiritPanel_Tip_16", Global.GetAttributeName(limit.Type), ""),
            GetAttributeUpValueStr(Global.GetAttributeNum(limit.Type, limit.Plain))
                + Global.GetTip("WingWashSpiritPanel_Tip_17", Global.GetAttributeNum(limit.Type, limit.Most)))));
    }

    public string GetAttributeUpValueStr(string content) => Global.GetTip("WingWashSpiritPanel_Tip_26", content);
}
