using BossMeet;
using Lantern;
using Lantern.Engine;

namespace DataLibrary;

/// <summary>What the server says of the world's bosses, and of all others whom the player may hurt now or not.</summary>
public sealed class BossSystemViewData : ModelBase
{
    public const string UpdateBeHurtData = "BossSystemViewData_UpdateBeHurtData";

    public void Update_S_C_CanbeDamage(S_C_CanbeDamage? change)
    {
        if (change is null || Global.mInterClient.OrNull()?.mMap.Ghost((uint)change.id) is not { } ghost) return;
        ghost.mIsBeHurt = change.canBeDamaged;
        MsgDispatch.SendMsg(UpdateBeHurtData, change, true);
    }
}
