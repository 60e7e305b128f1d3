using DataLibrary;

namespace Lantern;

/// <summary>Lets the player pick one piece of his bag. Whoever opened it hears of the pick on the bus.</summary>
public sealed partial class EquipSelectPanelView : CustomBehavior
{
    public const string PanelName = "equipselectpanel";

    /// <param name="param">An <see cref="EquipSelection"/>, or its values by name with the text "noEquipTips".</param>
    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("FUSING_CHOOSE"), 642, 440);
        var pieces = param is null ? [] : EquipSelection.From(param).InBag().ToList();
        Rows.Fill<EquipSelectItemView, InterItem>(equipItem_grid, EquipSelectItem_pref, pieces, (cell, piece) => cell.InitItem(piece));
        noEquipTips_lbl.Text = BusParam.Get(param, "noEquipTips") as string ?? Global.GetTip("P&E_S_P&3");
        none_go.SetActive(pieces.Count == 0);
    }

    protected override void OnCreate() =>
        this.Listen(EquipUpgradeViewData.EquipSelectItemClick, () => UIManager.GetInstance().Close(PanelName));
}

public sealed partial class EquipSelectItemView : Component
{
    private InterItem? itemIt;

    public void InitItem(InterItem item)
    {
        itemIt = item;
        power_lbl.Text = Global.GetTip("CE_TEXT", item.mComat_effectiveness);
        ItemCell.Show(item_tf, new UtilItemParam { mItem = item, mTypeID = item.mTypeID });
        if (JsonDB.Get_itemdefDB(item.mTypeID) is not { } row) return;
        (name_lbl.Text, name_lbl.Colour) = (row._name, EquipUtil.GetLabelColor(row._quality, false));
    }

    private void ItemClick() => MsgDispatch.SendMsg(EquipUpgradeViewData.EquipSelectItemClick, itemIt, true);
}
