namespace Lantern;

/// <summary>Stands for a player or monster in a crowd.</summary>
public sealed partial class PlayerTargetItem : Component
{
    public uint mID;
    public int mType;

    public void SetData(InterGhost ghost)
    {
        (mID, mType) = (ghost.mID, ghost.mType);
        var special = (DisplayMap.mLayerMid?.find_object(ghost.mID)).OrNull()?.SpecialName;
        var name = string.IsNullOrEmpty(special) ? ghost.mName : special;
        var monster = ghost.mType == InterGhost.GHOST_TYPE_MONSTER;
        name_lbl.Text = monster ? StringHelper.RemoveLastNum(name) : StringHelper.GetShortName(name) ?? "";
        if (monster) name_lbl.Colour = ColorFormatHelper.GetColor("red");
        level_lbl.Text = Global.GetTotalLevelString(ghost.mLevel, true);
        hp_lbl.Text = "HP:" + ghost.mHp;
    }
}
