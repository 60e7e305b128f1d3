using DataLibrary;
using MountBoss;
using PowerBoss;
using SecretBoss;
using SelfCommonBoss;
using ServerInfoProto;
using SupremeBoss;
using WorldBoss;

namespace Lantern;

/// <summary>A boss on the player's map, of whatever kind.</summary>
/// <param name="Kind">The number by which its kind is followed.</param>
/// <param name="Key">Its row in the table of its kind.</param>
/// <param name="Link">The way there, as links name it.</param>
public sealed record FieldBoss(int Kind, int Key, int Monster, string Name, string Link, bool IsUp, int Seconds)
{
    /// <summary>In lists of the shared server, which know no rows; for others the monster has it.</summary>
    public int? Level { get; init; }

    public static FieldBoss? Of(sSecretBossInfo boss) => JsonDB.Get_SecretBossDB(boss.nSecretBossID) is { } row
        ? new(NewBossViewData.TYPE_SecretBoss, row._id, row._bossname, row._name, Road(row._pos, row._bossname), boss.nIsRefresh == 0,
            boss.nReliveTime) : null;

    public static FieldBoss? Of(sPowerBossInfo boss) => JsonDB.Get_powerbossDB(boss.nPowerBossID) is { } row
        ? new(NewBossViewData.TYPE_PowerBoss, row._id, row._boss_id, row._name, Road(row._pos, row._boss_id), boss.nIsRefresh == 0,
            boss.nReliveTime) : null;

    public static FieldBoss? Of(sMountBossInfo boss) => JsonDB.Get_MountBossDB(boss.nMountBossID) is { } row
        ? new(NewBossViewData.TYPE_MountBoss, row._id, row._boss_id, row._boss_name, Road(row._pos, row._boss_id), boss.nIsRefresh == 0,
            boss.nReliveTime) : null;

    public static FieldBoss? Of(SupremeBossInfo boss) => JsonDB.Get_supreme_bossDB(boss.key) is { } row
        ? new(NewBossViewData.TYPE_SupremeBoss, row._id, row._boss_def_id, row._name, Road(row._boss_pos, row._boss_def_id),
            boss.isRefresh == 0, boss.reliveTime) : null;

    public static FieldBoss? Of(BossInfoStu boss) => JsonDB.Get_SelfCommonBossCfgDB(boss.nBossID) is { } row
        ? new(NewBossViewData.TYPE_SelfCommonBoss, boss.nBossID, row._bossId, row._name,
            Road(FormattableString.Invariant($"{row._mapId}_{row._postion._key}_{row._postion._value}"), row._bossId),
            boss.nIsRefresh == 0, boss.nReliveTime) : null;

    /// <summary>The server says only how long it is away.</summary>
    public static FieldBoss? Of(sWorldBossInfo boss) => JsonDB.Get_WorldBossDB(boss.nWorldBossID) is { } row
        ? new(NewBossViewData.TYPE_WorldBoss, row._id, row._boss_id, row._name, $"event:local_goto_{row._pos}_{row._name}_100",
            boss.nReliveTime <= 0, boss.nReliveTime) : null;

    /// <param name="seconds">Until it returns, by now.</param>
    public static FieldBoss Of(LeftBossInfo boss, int seconds) =>
        new(NewBossViewData.TYPE_CrossServerBoss, boss.bossDefId, boss.bossDefId, boss.sBossName ?? "",
            $"event:local_gotopos_{boss.iX}_{boss.iY}_{boss.bossDefId}", boss.iState == 1, seconds)
        { Level = boss.iLevel };

    /// <summary>103: to the nation that the map belongs to.</summary>
    private static string Road(string place, int monster) => $"event:local_goto_{place}_{monster}_103";
}
