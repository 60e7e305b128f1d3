using DataLibrary;

namespace Lantern;

/// <summary>A place of a system with what is worn there, or a piece of the bag.</summary>
public sealed partial class GodPowerEquipUpItemData : Component
{
    /// <summary>In place of a part: the piece lies in the bag.</summary>
    public const int InBag = 11;

    private const int EmptyNameY = 14;

    public int systemId;

    /// <summary>What could be worn in the empty place.</summary>
    private InterItem? fitting;

    public int Position { get; private set; }

    public int PartPos { get; private set; }

    public bool Select
    {
        set => on_go.SetActive(value);
    }

    public void InitData(int part_pos, int pos, int system_id)
    {
        (PartPos, Position, systemId) = (part_pos, pos, system_id);
        var names = JsonDB.Get_GodPowerEquipPublicDB(1)?._equipPosName.Split(';') ?? [];
        typeName_lbl.Text = names.ElementAtOrDefault(part_pos - 1) ?? typeName_lbl.Text;
        var piece = My.Character.mItems.GetValueOrDefault(pos);
        fitting = piece is null ? GodPowerPieces.Best(system_id, part_pos) : null;
        noTips_go.SetActive(piece is null);
        dressFlag_go.SetActive(piece is not null && part_pos < InBag);
        dressEquip_go.SetActive(fitting is not null);
        typeName_lbl.Node.SetActive(piece is null && fitting is null);
        bind_go.SetActive(piece is not null && InterItemDef.CheckItemFlag(piece.mItemFlags, InterItemDef.ItemFlag.Bind));
        itemParent_tf.SetActive(piece is not null);
        equipName_lbl.Node.QXSetY(piece is null && fitting is null ? EmptyNameY : 0);
        if (piece is null)
        {
            (equipName_lbl.Text, equipName_lbl.Colour) = (Global.GetTip("P&G_P_E_U_I&2"), typeName_lbl.Colour);
            return;
        }
        ItemCell.Show(itemParent_tf, piece.mTypeID);
        if (JsonDB.Get_itemdefDB(piece.mTypeID) is not { } row) return;
        equipName_lbl.Colour = EquipUtil.GetLabelColor(row._quality, false);
        equipName_lbl.Text = GetStrLevel() is > 0 and var level ? $"{row._name} +{level}" : row._name;
    }

    public void RefreshItem() => InitData(PartPos, Position, systemId);

    public void UpdateRedPoint(bool flag) => redPoint_go.SetActive(flag);

    public int GetStrLevel() => GodPowerPieces.LevelAt(systemId, Position);

    public void ItemClick() => MsgDispatch.SendMsg(GodPowerEquipPanelLogic.UPPANELCLICKLEFTITEM, this, true);

    public void DressEquipClick()
    {
        if (fitting is not null) GodPowerPieces.Wear(systemId, fitting);
    }
}

/// <summary>A button for a system of god power, or for one part of its gear.</summary>
public sealed partial class GPTypeBtnItemView : Component
{
    public int subSystemId;

    public void SetInfo(GodPowerSubSystemDB row, int type) => SetInfo(type == 0 ? row._btn_name : row._btn_name_1, row._subSystemId);

    public void SetInfo(string name, int posId) => (name_lbl.Text, subSystemId) = (name, posId);

    public void ShowSelected(bool selected) => on_go.SetActive(selected);

    public void SetRp(bool showRp) => rp_go.SetActive(showRp);

    public void OnClickItem() => MsgDispatch.SendMsg(GodPowerEquipPanelLogic.GodPower_SelectTypeBtn, this, true);
}
