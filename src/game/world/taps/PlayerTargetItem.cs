using InterMsg;
using Lantern.Engine;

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
        name_lbl.Text = string.IsNullOrEmpty(special) ? ghost.mName : special;
        level_lbl.Text = ghost.mLevel.ToString();
        hp_lbl.Text = "HP:" + ghost.mHp;
    }
}
