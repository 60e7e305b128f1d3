using InterMsg;

namespace Lantern;

public sealed partial class ViewingSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        var me = My.Character;
        worn.Init(new InterGhost
        {
            roleID = me.roleID + 1, mName = "Su Yichen", mGhostJob = UtilJobType.job103, mGhostGender = UtilSexType.man, mTalismanLevel = 1,
            mCloth = -1, mWeapon = -1, mInfoItems = new(me.mItems.Where(item => item.Key < 0)),
        });
        lines[0].InitInfo(UtilAttriType.Life, "8352");
        lines[1].InitInfo(UtilAttriType.AttackDown, "310", "402");
    }
}
