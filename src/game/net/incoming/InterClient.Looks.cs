/*
 * Applies changes of clothes, weapons, growth system looks and gems to whoever wears them: the
 * player, a ghost on the map, or somebody being viewed. The id in the message decides which, and
 * changes for the player and for ghosts on the map are followed by an event. Updates to a viewed
 * character are stored silently.
 */
namespace Lantern;

/// <summary>What everybody wears.</summary>
public sealed partial class InterClient
{
    [Incoming]
    private void netNotifyPlayerChange(cNotifyPlayerChange msg)
    {
        // The id is noted for each change, but the other beauty fields only with a flag of 1 or
        // more; otherwise they keep their earlier values.
        mBeautySrcId = msg.id;
        if (msg.beautyFlag >= 1)
        {
            (mBeautyFlag, mOldCloth) = (1, msg.oldCloth);
            (mWeapon, mTexiao, mEquipef) = (msg.weapon, msg.teXiao, msg.equipEffect);
        }
        Tell(msg.id, InterProtocol.cNotifyPlayerChange, ghost =>
        {
            (ghost.mCloth, ghost.mWeapon, ghost.mWing) = (msg.cloth, msg.weapon, msg.wing);
            (ghost.mTeXiao, ghost.mEquipEffect) = (msg.teXiao, msg.equipEffect);
            (ghost.mVipLevel, ghost.mVip) = (msg.vipLevel, 0);
            (ghost.mGemStone, ghost.mInsignia, ghost.mGodWeapon) = (msg.gemStone, msg.insignia, msg.godWeapon);
            if (msg.id == mMainCharacter.mID) ghost.mGhostJob = mMainCharacter.mGhostJob;
        });
    }

    /// <summary>Looks of one growth system after the other.</summary>
    [Incoming]
    private void netNotifyPlayerSystem(cNotifyPlayerSystemData msg)
    {
        var mine = msg.id == mMainCharacter.mID;
        foreach (var system in msg.systems)
        {
            var wearer = mine ? mMainCharacter : mMap.NeedGhost(msg.id);
            // One look is kept per mtype, so a later one replaces the earlier. Each system has its
            // own event, and a single cNotifyPlayerChange closes the message.
            wearer.mPlayerSystem[system.mtype] = system.avatarid;
            dispatchMsg(InterProtocol.cNotifyPlayerSystemData, system);
        }
        // Waits until the loop has stored all the player's looks.
        if (mine) FreshSJSPDic();
        dispatchMsg(InterProtocol.cNotifyPlayerChange, msg.id);
    }

    [Incoming]
    private void netNotifyPlayerSystemInfo(cNotifyPlayerSystemInfo msg)
    {
        // ToDictionary throws on a repeated key, so only the first entry of each systemid is let
        // through. The keys are long, and listeners must cast to that dictionary type.
        var systems = msg.systems.DistinctBy(system => system.systemid);
        dispatchMsg(InterProtocol.cNotifyPlayerSystemInfo, systems.ToDictionary(system => (long)system.systemid));
    }

    [Incoming]
    private void netNotyfyInfoAvatarChange(cNotyfyInfoAvatarChange msg)
    {
        var other = Viewed(msg.id);
        (other.mTeXiao, other.mEquipEffect) = (msg.teXiao, msg.equipEffect);
    }

    [Incoming]
    private void notifyGemStonePosChange(cNotifyGemStonePosChange msg)
    {
        // The message holds a signed id while characters use unsigned ones; the cast makes them
        // comparable, also for ids above 2147483647.
        if ((uint)msg.id == mMainCharacter.mID)
        {
            mMainCharacter.mEquipGemInfoDic[msg.gems.mPosID] = msg.gems;
            dispatchMsg(InterProtocol.cNotifyGemStonePosChange, msg.gems);
        }
        else if (mMap.mMiniGhosts.TryGetValue((uint)msg.id, out var viewed))
        {
            // The stone is replaced at its position without an event. If nobody with this id is
            // being viewed, the message is ignored.
            viewed.mEquipGemInfoDic[msg.gems.mPosID] = msg.gems;
        }
    }
}
