using PowerBoss;

namespace Lantern.Practice;

/// <summary>Bosses of the furnaces, who receive only the strong.</summary>
public sealed class PowerBosses : BossKind
{
    public override int Function => 1302;

    protected internal override string Kind => "power";

    protected internal override int FollowType => 5;

    protected override int Cure => Weariness.StrongTea;

    protected override bool Admits(Player player, Boss boss) =>
        player.Power >= (JsonDB.Get_powerbossDB(boss.Key)?._power_limit ?? 0) || player.Refuse("P_B_P_D_1");

    protected override ProtoRecord List(Player player, IReadOnlyList<Boss> here) =>
        new Msg_S2C_PowerBoss_LeadPanleInfo { leadPanleInfo = [.. here.Select(State)] };

    protected override ProtoRecord Change(Boss boss) => new Msg_S2C_PowerBoss_SingleLeadPanleInfo { singleleadPanleInfo = State(boss) };

    private static sPowerBossInfo State(Boss boss) =>
        new() { nPowerBossID = boss.Key, nReliveTime = boss.SecondsAway, nIsRefresh = boss.IsUp ? 0 : 1 };

    [Answer("PowerBoss", 100)]
    private void Show(Player player) =>
        player.Tell(new Msg_S2C_PowerBoss_Notify_PowerBossInfo { PowerBossInfo = [.. Bosses.Select(State)] });

    /// <summary>Named by its monster.</summary>
    [Answer("PowerBoss", 101)]
    private void Go(Player player, Msg_C2S_PowerBoss_Notify_EnterScene ask) => Enter(player, FindMonster(ask.nPowerBossID));
}
