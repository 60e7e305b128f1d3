namespace Lantern;

/// <summary>
/// How somebody stands to the player, as the colour of his name says it. The answers are keys of <see cref="SceneNameColour"/>.
/// </summary>
public static class Standing
{
    private const int Member = 102;
    private const int Boss = 1;

    /// <param name="sparesNation">On this map nobody attacks his own nation.</param>
    public static string OfPlayer(InterGhost other, InterCharacter me, bool sparesNation, bool war)
    {
        if (war && other.mGuildName.Length > 0)
        {
            return other.mID == me.mID || other.mGuildName == me.mGuildName ? "AttackModeGreen" : "AttackModeRed";
        }
        if (other.mID == me.mID) return "Main";
        return me.mAttackMode switch
        {
            AttackMode.All => "AttackModeRed",
            AttackMode.Team when DisplayGround.IsSameGroup(other) => "AttackModeGreen",
            AttackMode.Team => IsOfOwnSide(other, me) ? "SameCountry" : "AttackModeRed",
            AttackMode.Guild when !IsMember(other) || !IsMember(me) => "Default",
            AttackMode.Guild when other.mGuildName == me.mGuildName => "AttackModeGreen",
            AttackMode.Guild => sparesNation && IsOfOwnSide(other, me) ? "SameCountry" : "AttackModeRed",
            AttackMode.Camp => DisplayGround.IsSameTeamID(other) ? "AttackModeGreen" : "AttackModeRed",
            _ when me.mGroupID > 0 && me.mGroupID == other.mGroupID => "SameGroup",
            _ when other.mNation == me.mNation => "SameCountry",
            _ when other.mNation == me.mAllyNation => "AllyCountry",
            _ => "Enemy",
        };
    }

    public static string OfMonster(InterGhost monster, InterCharacter me)
    {
        var isOfOwnTeam = monster.mTeamID > 0 && monster.mTeamID == me.mTeamID;
        if (monster.mIsBeHurt == 0 || isOfOwnTeam || IsOfOwnSide(monster, me)) return "AttackModeGreen";
        return IsBoss(monster) ? "BOSS" : "Monster";
    }

    /// <summary>A merchant's cart; none when it keeps the colour that it has.</summary>
    public static string? OfCart(InterGhost cart, InterCharacter me)
    {
        if (cart.escortCarOwnerId == me.roleID) return "AttackModeGreen";
        if (cart.mNation < 1) return null;
        return IsOfOwnSide(cart, me) ? "AllyCountry" : "Enemy";
    }

    public static bool IsBoss(InterGhost ghost) => (ghost.mTeXiao & Boss) != 0;

    /// <summary>Of the player's nation or its ally.</summary>
    public static bool IsOfOwnSide(InterGhost other, InterCharacter me) =>
        other.mNation > 0 && (other.mNation == me.mNation || other.mNation == me.mAllyNation);

    private static bool IsMember(InterGhost somebody) => somebody.mGuildName.Length > 0 && somebody.mGuildTitle >= Member;
}
