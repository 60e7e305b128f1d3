/*
 * Decides by the player's attack mode whether a target may be attacked. CheckAttackModle finds the
 * target's ghost and combines its kind with the small tests for party, guild, camp and nation. The
 * tests for party, side and guild read the player's record through Me and give false without one.
 * IsForeign expects that record to be there, so CheckAttackModle checks it first.
 */
namespace Lantern;

/// <summary>Whom the player may attack.</summary>
public partial class DisplayGround
{
    private const int Murderer = 200;
    private const int Member = 102;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    /// <summary>The party that he joined.</summary>
    public static bool IsSameGroup(InterGhost? ghost) => ghost is not null && Me is { mGroupID: > 0 } me && me.mGroupID == ghost.mGroupID;

    /// <summary>The side of a match or a war.</summary>
    public static bool IsSameTeamID(InterGhost? ghost) => ghost is not null && Me is { mTeamID: > 0 } me && me.mTeamID == ghost.mTeamID;

    /// <summary>
    /// A target without a ghost passes null on and counts as no companion.
    /// </summary>
    public static bool IsSameGroup(DisplayPixesObject target) => IsSameGroup(Map?.Ghost(target.mParam));

    public static bool IsSameTeamID(DisplayPixesObject target) => IsSameTeamID(Map?.Ghost(target.mParam));

    /// <summary>Members of one guild, as soon as both are more than applicants.</summary>
    public static bool IsSameGuild(InterGhost ghost) =>
        Me is { mGuildName.Length: > 0, mGuildTitle: >= Member } me && ghost.mGuildTitle >= Member && ghost.mGuildName == me.mGuildName;

    public bool CheckAttackModle(DisplayPixesObject target)
    {
        if (Me is not { } me || Map?.Ghost(target.mParam) is not { } ghost) return false;
        var fighter = target.mObjectType is InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_MONSTER;
        // With the player in nation 2 and its ally 3, Peace allows fighters of nation 1 or 0 but
        // not of 2 or 3. Guild and Camp can open the own nation through the map's row; Team can't.
        // Evil lets through whatever is no player, and players from 200 on. A mode not listed
        // allows any target that has a ghost.
        return me.mAttackMode switch
        {
            AttackMode.All => fighter,
            AttackMode.Peace => fighter && IsForeign(ghost),
            AttackMode.Team => fighter && !IsSameGroup(ghost) && IsForeign(ghost),
            AttackMode.Guild => fighter && !IsSameGuild(ghost) && (AllowsOwnNation() || IsForeign(ghost)),
            AttackMode.Evil => target.mObjectType != InterGhost.GHOST_TYPE_PLAYER || ghost.mPKValue >= Murderer,
            AttackMode.Camp => fighter && !IsOfOwnCamp(ghost) && (AllowsOwnNation() || IsForeign(ghost)),
            _ => true,
        };
    }

    /// <summary>
    /// Equal team numbers aren't enough: with an empty team name the ghost doesn't count as of the
    /// own camp.
    /// </summary>
    private static bool IsOfOwnCamp(InterGhost ghost) => IsSameTeamID(ghost) && ghost.mTeamName.Length > 0;

    /// <summary>Neither of the player's nation nor of its ally; whoever has none is.</summary>
    private static bool IsForeign(InterGhost ghost) => ghost.mNation < 1 || ghost.mNation != Me!.mNation && ghost.mNation != Me.mAllyNation;

    /// <summary>
    /// Only a 0 in the row forbids it. A missing row gives null, which differs from 0, so the
    /// answer is then true.
    /// </summary>
    private static bool AllowsOwnNation() => Global.MapRow?._canSelectSameCountry != 0;
}
