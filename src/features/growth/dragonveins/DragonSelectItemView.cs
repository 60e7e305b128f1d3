using DataLibrary;

namespace Lantern;

public sealed partial class DragonSelectItemView : Component
{
    public InterItem selfInterItemInfo = null!;
    public int selectPos;

    public void InitShowInfo(InterItem itemInfo, int pos)
    {
        (selfInterItemInfo, selectPos) = (itemInfo, pos);
        lv_lbl.Text = Global.GetTip("DragonSystem_Tip_2", itemInfo.mLevel);
        attr_lbl.Text = CellPair.AllOf(Bead.Row(itemInfo)?._attributes ?? "")
            .Select(gives => Global.GetTip("DragonSystem_Tip_3", JsonDB.Get_character_attributeDB(gives.Id)?._name ?? "", gives.Amount))
            .FirstOrDefault("");
        ItemCell.Show(item_tf, itemInfo.mTypeID);
        if (JsonDB.Get_itemdefDB(itemInfo.mTypeID) is not { } item) return;
        name_lbl.Text = $"{ColorFormatHelper.GetHexColorByQuality(item._quality, false, true)}{item._name}[-]";
    }

    private void SelectClick()
    {
        DragonVienSystemViewData.Instance.Send_HandleBead(Bead.Inlaying, selfInterItemInfo.mPosition, selectPos);
        UIManager.GetInstance().Close(DragonSelectPanelView.panelName);
    }
}
