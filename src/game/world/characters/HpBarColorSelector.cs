/*
 * Settles a bar's color by a chain of tests where the first that answers wins, and just the last
 * one weighs the character's record, or his master's, against the player's own under the attack
 * mode in force.
 */
namespace Lantern;

/// <summary>Friend or foe, by whom the player has chosen to fight.</summary>
public sealed class HpBarColorSelector(Player3D player)
{
    private const int RedName = 200;

    public Player3D player = player;

    public HPBarColor Select()
    {
        if (player.isMainAttacker || player.mObjectType == InterGhost.GHOST_TYPE_MONSTER) return HPBarColor.Red;
        if (player.mIsMainSlave) return HPBarColor.Green;
        var record = UtilPlayer3DHelper.RecordOf(player.mParam);
        // Summons are on the side of their masters.
        var isSummon = player.mObjectType == InterGhost.GHOST_TYPE_SLAVE;
        // A master who can't be found leaves no record, so his summon ends up red in the next
        // test.
        if (isSummon && record is { mOwnerID: var master }) record = UtilPlayer3DHelper.RecordOf((uint)master);
        if (record is null || Global.mInterClient is not { Destroyed: false } session) return HPBarColor.Red;
        return IsFriend(session.mMainCharacter, record) ? HPBarColor.Green : HPBarColor.Red;
    }

    /// <summary>
    /// Team and camp need a number of at least 1, and guild a name, so two characters who both have
    /// none don't count as friends.
    /// </summary>
    private static bool IsFriend(InterCharacter own, InterGhost other) => own.mAttackMode switch
    {
        AttackMode.Peace => true,
        AttackMode.Team => own.mGroupID >= 1 && own.mGroupID == other.mGroupID,
        AttackMode.Guild => own.mGuildName is { Length: > 0 } guild && guild == other.mGuildName,
        AttackMode.Evil => other.mPKState < 1 && other.mPKValue < RedName,
        AttackMode.Camp => own.mTeamID >= 1 && own.mTeamID == other.mTeamID,
        _ => false,
    };
}
