using MountBoss;
using PowerBoss;
using SecretBoss;
using ServerInfoProto;
using SupremeBoss;

namespace Lantern;

/// <summary>A boss on the player's map, of whatever kind.</summary>
/// <param name="Key">Its row in the table of its kind.</param>
/// <param name="Place">Map and point, as links name them.</param>
public sealed record FieldBoss(int Key, int Monster, string Place, bool IsUp, int Seconds)
{
    public static FieldBoss? Of(sSecretBossInfo boss) => JsonDB.Get_SecretBossDB(boss.nSecretBossID) is { } row
        ? new(row._id, row._bossname, row._pos, boss.nIsRefresh == 0, boss.nReliveTime) : null;

    public static FieldBoss? Of(sPowerBossInfo boss) => JsonDB.Get_powerbossDB(boss.nPowerBossID) is { } row
        ? new(row._id, row._boss_id, row._pos, boss.nIsRefresh == 0, boss.nReliveTime) : null;

    public static FieldBoss? Of(sMountBossInfo boss) => JsonDB.Get_MountBossDB(boss.nMountBossID) is { } row
        ? new(row._id, row._boss_id, row._pos, boss.nIsRefresh == 0, boss.nReliveTime) : null;

    public static FieldBoss? Of(SupremeBossInfo boss) => JsonDB.Get_supreme_bossDB(boss.key) is { } row
        ? new(row._id, row._boss_def_id, row._boss_pos, boss.isRefresh == 0, boss.reliveTime) : null;

    public static FieldBoss Of(LeftBossInfo boss) =>
        new(boss.bossDefId, boss.bossDefId, $"{Global.GetMapID()}_{boss.iX}_{boss.iY}", boss.iState == 1, boss.iReliveSec);
}
