namespace Lantern;

/// <summary>Selects the next one to attack, from the nearest outwards.</summary>
public partial class DisplayGround
{
    private const string Range = "sb_fanwei_qiehuan";

    public int[] mRangeType = [InterGhost.GHOST_TYPE_PLAYER, InterGhost.GHOST_TYPE_MONSTER, InterGhost.GHOST_TYPE_SLAVE];

    /// <summary>Who had his turn since the player began to choose.</summary>
    public readonly Dictionary<uint, Player3D> mRangeMapPlayerList = [];
    public int lastTabType;
    public readonly List<Player3D> playerList = [];
    public readonly List<Player3D> monsterList = [];

    /// <param name="type">501 players, 502 monsters, 0 players first.</param>
    public void ChangeRangeTarget(int type)
    {
        if (DisplayMap.mLayerMid is not { } layer || DisplayMap.mTarget is not { Destroyed: false } player) return;
        if (type != lastTabType) mRangeMapPlayerList.Clear();
        lastTabType = type;
        Gather(layer, player, type);
        player.AttackTarget = null;
        if (Choose(type) is { Destroyed: false } chosen)
        {
            // They have a card of their own on the main screen.
            var shown = chosen.mObjectType == InterGhost.GHOST_TYPE_PLAYER || IsBoss(chosen);
            if (shown) MsgDispatch.SendMsg(LocalMsgType.OPEN_OTHER_PANEL, chosen.mParam);
            SetAttackTarget(chosen);
            mRangeMapPlayerList.TryAdd(chosen.mParam, chosen);
        }
        else
        {
            Global.Alert(Global.GetTip(type switch
            {
                InterGhost.GHOST_TYPE_MONSTER => "NoSelectMonsterTips",
                InterGhost.GHOST_TYPE_PLAYER => "NoSelectPlayerTips",
                _ => "D_G_10536",
            }));
        }
        ResetmRangMapPlayerList();
        playerList.Clear();
        monsterList.Clear();
    }

    public Player3D? GetNearTarget(List<Player3D> list) =>
        DisplayMap.mTarget is { Destroyed: false } player ? list.MinBy(other => DisplayMap.CalDistance(player, other)) : null;

    public Player3D? TryGetBoss(List<Player3D> list) => list.Find(IsBoss);

    public void SetAttackTarget(Player3D player)
    {
        DisplayMap.mTarget!.AttackTarget = player;
        // Whoever is on his way to somebody still wants what he set out for.
        var hasErrand = DisplayMap.mIsCrossAuto && DisplayMap.mLastFindTargetName.Length > 0;
        if (!hasErrand) (DisplayMap.mLastFindTargetName, DisplayMap.mLastFindTargetID) = (player.mUniqueID, player.mParam);
        player.SetHP(player.mCurHp, player.mMaxHp);
    }

    /// <summary>After the last one the round begins again.</summary>
    public void ResetmRangMapPlayerList()
    {
        if (playerList.Count + monsterList.Count <= 1) mRangeMapPlayerList.Clear();
    }

    /// <summary>Within a square around the player.</summary>
    public static bool CheckPlayerMap(float Range_x, float Range_z, float Player_x, float Player_z) =>
        DisplayMap.mTarget is { Destroyed: false } player
        && MathF.Abs(Player_x - player.GetTransformX()) < Range_x && MathF.Abs(Player_z - player.GetTransformZ()) < Range_z;

    private static bool IsBoss(Player3D other) =>
        other.mObjectType == InterGhost.GHOST_TYPE_MONSTER && ((Map?.Ghost(other.mParam)?.mTeXiao ?? 0) & 1) != 0;

    private Player3D? Choose(int type)
    {
        var player = type is 0 or InterGhost.GHOST_TYPE_PLAYER ? GetNearTarget(playerList) : null;
        if (player || type is not (0 or InterGhost.GHOST_TYPE_MONSTER)) return player;
        return TryGetBoss(monsterList) is { Destroyed: false } boss ? boss : GetNearTarget(monsterList);
    }

    private void Gather(DisplayLayer layer, Player3DMain player, int type)
    {
        playerList.Clear();
        monsterList.Clear();
        var range = Global.GetGlobalConfig(Range).QXToFloat();
        var gone = mRangeMapPlayerList.Keys.ToHashSet();
        for (var i = layer.mObjs.Count - 1; i >= 0; i--)
        {
            if (layer.mObjs[i] is not Player3D { Destroyed: false } other || !IsChoice(other, type, range)) continue;
            if (gone.Remove(other.mParam) || mRangeMapPlayerList.ContainsKey(other.mParam) || other == player.AttackTarget) continue;
            if (other.mObjectType == InterGhost.GHOST_TYPE_PLAYER) playerList.Add(other);
            else if (other.mObjectType == InterGhost.GHOST_TYPE_MONSTER) monsterList.Add(other);
        }
        foreach (var id in gone) mRangeMapPlayerList.Remove(id);
    }

    private bool IsChoice(Player3D other, int type, float range)
    {
        if (!mRangeType.Contains(other.mObjectType) || other.mIsMainSlave || !CheckAttackModle(other)) return false;
        if (type >= 1 && other.mObjectType != type) return false;
        if (!CheckPlayerMap(range, range, other.GetTransformX(), other.GetTransformZ())) return false;
        if (other.IsState(Player3DAnimator.STATE_DIE_TAG)) return false;
        return other.mObjectType != InterGhost.GHOST_TYPE_MONSTER || Map?.Ghost(other.mParam) is not { } ghost
            || !ghost.mSpecialMonster && !IsSameGroup(ghost) && !IsSameTeamID(ghost);
    }
}
