namespace Lantern;

/// <summary>One place of a mount with what it wears, for panels of scripts. The template <c>mounts-equip</c>.</summary>
public sealed partial class MountEquipView : Component
{
    private const int MountSystem = 200;

    /// <summary>The mount's step, whose grade limits what fits.</summary>
    public PlayerSystemDef? def;

    public void Init(int mGrade, InterItem it) =>
        ItemCell.Show(item_tf, new UtilItemParam { mItem = it, mTypeID = it.mTypeID, UIType = UtilPubItemUIType.HorseSystem });

    /// <summary>Puts on the best piece of the mounts' bag; the number of the place is the name of the mark's parent.</summary>
    public void DressEquip(Node? go)
    {
        if (!go || !go.Parent || def is null) return;
        var slot = go.Parent.Name.QXToInt();
        if (slot < 0 || slot >= EquipUtil.horseEquipPos.Length) return;
        var best = My.Character.mItems.Values
            .Where(item => EquipUtil.IsInHorseEquipBag(item.mPosition) && JsonDB.Get_itemdefDB(item.mTypeID) is { } row
                && row._sub_type == -EquipUtil.horseEquipPos[slot] && row._need_param <= def.grade)
            .MaxBy(item => (JsonDB.Get_itemdefDB(item.mTypeID)!._phase, item.mLevel));
        if (best is not null) My.Session.BagUseItem(best.mPosition, best.mTypeID, 1, MountSystem, 0);
    }

    public void UseClick()
    {
    }

    public void UpIconClick()
    {
    }
}
