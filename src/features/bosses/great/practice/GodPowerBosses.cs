using GodPowerEquip;

namespace Lantern.Practice;

/// <summary>Bosses of the Fallen Stars. The spoils of one cost energy; whoever has little god power is let in all the same.</summary>
public sealed class GodPowerBosses : BossKind
{
    public override int Function => 123604;

    protected internal override string Kind => "godpower";

    protected internal override int FollowType => 7;

    private GodPowerEnergy Energy => World.Get<GodPowerEnergy>();

    protected override bool Admits(Player player, Boss boss) => player.NeedsLevel(Row(boss)._needPlyLevel)
        && (player.Role.VipLevel >= Row(boss)._needVipLevel || player.Refuse("BOSS_NEEDS_VIP", Row(boss)._needVipLevel));

    protected override bool IsFresh(Player player, Boss boss) =>
        Energy.Of(player) >= Row(boss)._killCostEnergy || player.Refuse("GODPOWER_NO_ENERGY", Row(boss)._killCostEnergy);

    protected internal override bool Tire(Player player, Boss boss) => player.IsCompany || Energy.Spend(player, Row(boss)._killCostEnergy);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) => points[Function] = Bosses.Any(boss =>
        boss.IsUp && player.Level >= Row(boss)._needPlyLevel && player.Role.VipLevel >= Row(boss)._needVipLevel
            && Energy.Of(player) >= Row(boss)._killCostEnergy) ? 1 : 0;

    protected override void Fell(Boss boss) => ThankHelpers(boss, Row(boss)._partInAwards);

    protected override ProtoRecord List(Player player, IReadOnlyList<Boss> here) => new S_C_LeadPanelData
    {
        sEnergyData = $"{Energy.Of(player)};{GodPowerEnergy.Most}", nGap = Energy.NextIn(player), list = [.. here.Select(State)],
    };

    /// <summary>There is no record for a single one, and each list has its reader's own energy.</summary>
    protected override void TellChange(Boss boss)
    {
        foreach (var player in boss.Home.Players.ToArray()) Arrived(player);
    }

    private static GodPowerBossDB Row(Boss boss) => JsonDB.Get_GodPowerBossDB(boss.Key) ?? new();

    private static GodBossStu State(Boss boss) => new()
    {
        nBossId = boss.Key, nReliveTime = boss.SecondsAway, nIsRefresh = boss.IsUp ? 0 : 1, nRemainHpPer = boss.LifeLeft,
    };

    [Answer("GodPowerEquip", 200)]
    private void Show(Player player) =>
        player.Tell(new S_C_GodPowerBossPanel { nGap = Energy.NextIn(player), list = [.. Bosses.Select(State)] });

    [Answer("GodPowerEquip", 201)]
    private void Go(Player player, C_S_ChanllengeGodBoss ask) => Enter(player, Find(ask.nBossId));

    [Answer("GodPowerEquip", 202)]
    private void Wake(Player player, C_S_ReliveBoss ask)
    {
        if (Find(ask.nBossId) is not { } boss) return;
        if (boss.Home != player.Place) player.Refuse("D_C_L_10601");
        else if (boss.IsUp) player.Refuse("BOSS_IS_UP");
        else if (player.Pay(Parse.Piles(Row(boss)._reliveCost))) boss.Appear();
    }
}
