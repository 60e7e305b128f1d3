namespace Lantern;

/// <summary>Whom the player attacks when he chose nobody: the nearest one that his attack mode and the map allow.</summary>
public sealed partial class AttackTargetFinder(Player3DMain playerMain)
{
    private const string NoFighting = "pkprohibit";

    public readonly Player3DMain playerMain = playerMain;
    public readonly List<string> bossMaps = ["bjxc", "ljhy", "wgbc", "tly", "blpy", "jydy", "hfzz", "cyhm"];
    public readonly List<string> arenaMaps = [Maps.DuellingRing];

    private static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    private static InterMap? Map => Global.mInterClient.OrNull()?.mMap;

    /// <param name="targetId">Only this kind of people or monsters; empty for anybody.</param>
    public Player3D? FindNearestTarget(string targetId)
    {
        if (GetFilter() is not { } filter) return null;
        var open = FilterList(filter);
        if (targetId.Length > 0) open.RemoveAll(one => one.mUniqueID != targetId);
        return open.MinBy(one => DisplayMap.CalDistance(one, playerMain));
    }

    public bool IsArenaMap() => Map is { } map && arenaMaps.Contains(map.mMap_ID);

    public bool IsBossMap() => Map is { } map && bossMaps.Contains(map.mMap_ID);

    /// <summary>Everybody who may be attacked, in the order in which they came.</summary>
    public List<Player3D> FilterList(Predicate<Player3D> filter)
    {
        if (DisplayMap.mLayerMid is not { } layer) return [];
        var all = layer.mObjs.OfType<Player3D>().Where(one => one && !one.isDie);
        if (Map is not null && DisplayMap.IsInSafeArea(playerMain.GetTransformX(), playerMain.GetTransformZ()))
        {
            return [.. all.Where(one => one.mObjectType == InterGhost.GHOST_TYPE_MONSTER
                && DisplayGround.isInMap(one.GetTransformX(), one.GetTransformZ()) && filter(one))];
        }
        var peaceful = Global.MapRow?._special.Contains(NoFighting) == true;
        var (arena, lowest) = (IsArenaMap(), Global.GetGlobalConfig("NoticeProtectLevel").QXToInt());
        return [.. all.Where(one => !one.IsState(Player3DAnimator.STATE_SITDOWN_TAG) && IsOpen(one) && filter(one))];

        bool IsOpen(Player3D one) => one.mObjectType switch
        {
            InterGhost.GHOST_TYPE_PLAYER => !peaceful && one.mLevel >= lowest && RecordOf(one.mID) is not { mIsBeHurt: 0 },
            InterGhost.GHOST_TYPE_MONSTER => (!arena || one.mGhostJob != 0) && RecordOf(one.mID) is not { IsSpared: true },
            _ => false,
        };
    }

    private static InterGhost? RecordOf(uint id) => Map?.mGhosts.GetValueOrDefault(id.ToString());
}
