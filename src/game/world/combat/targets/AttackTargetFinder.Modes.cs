namespace Lantern;

/// <summary>What each attack mode lets the player attack.</summary>
public sealed partial class AttackTargetFinder
{
    private const int Wicked = 200;

    public Predicate<Player3D>? GetFilter() => Own?.mAttackMode switch
    {
        AttackMode.All => AllFilter,
        AttackMode.Peace => PeaceFilter,
        AttackMode.Team => TeamFilter,
        AttackMode.Guild => GuildFilter,
        AttackMode.Evil => EvilFilter,
        AttackMode.Camp => CampFilter,
        _ => null,
    };

    public bool AllFilter(Player3D one) => true;

    /// <summary>Strangers of other nations and wild monsters.</summary>
    public bool PeaceFilter(Player3D one) =>
        !DisplayGround.IsSameTeamID(one) && !DisplayGround.IsSameGroup(one)
        && one.mObjectType is InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_MONSTER
        && RecordOf(one.mID) is { IsSpared: false };

    public bool TeamFilter(Player3D one) => !DisplayGround.IsSameGroup(one) && RecordOf(one.mID) is not { mIsBeHurt: 0 };

    /// <summary>Everybody of another guild; also whoever has none, like the player himself.</summary>
    public bool GuildFilter(Player3D one)
    {
        var monster = one.mObjectType == InterGhost.GHOST_TYPE_MONSTER;
        if (monster && RecordOf(one.mID) is { mIsBeHurt: 0 }) return false;
        if ((monster || one.mObjectType == InterGhost.GHOST_TYPE_PLAYER) && IsSparedAsFriend(one)) return false;
        var (own, other) = (GetGuildName(playerMain), GetGuildName(one));
        return own.Length == 0 || other.Length == 0 || own != other;
    }

    public bool EvilFilter(Player3D one) =>
        one.mObjectType == InterGhost.GHOST_TYPE_MONSTER || RecordOf(one.mParam) is { mPKValue: >= Wicked };

    public bool CampFilter(Player3D one) =>
        !DisplayGround.IsSameTeamID(one) && (one.mObjectType != InterGhost.GHOST_TYPE_PLAYER || !IsSparedAsFriend(one));

    public string GetGuildName(Player3D one) => RecordOf(one.mParam)?.mGuildName ?? "";

    /// <summary>Of the own nation or its ally, on a map where these leave each other in peace.</summary>
    private static bool IsSparedAsFriend(Player3D one) =>
        Global.MapRow is { _canSelectSameCountry: 0 } && UtilGameHelper.IsSameCountryOrAllyCountry(one.mID.ToString());
}
