using SecretBoss;

namespace Lantern.Practice;

/// <summary>Bosses of the hidden lairs. A VIP of some rank walks in, one of a lower rank pays with passes, others stay outside.</summary>
public sealed class SecretBosses : BossKind
{
    private const int LairPass = 5201;

    public override int Function => Functions.SecretBosses;

    protected internal override string Kind => "secret";

    protected internal override int FollowType => 3;

    protected override int Cure => Weariness.StrongTea;

    protected override bool Admits(Player player, Boss boss)
    {
        var needed = JsonDB.Get_SecretBossDB(boss.Key)?._low_vip_level ?? "";
        return Meets(player, needed) || player.Refuse("BOSS_NEEDS_VIP", Parse.Numbers(needed).LastOrDefault());
    }

    protected override IEnumerable<Pile> Price(Player player, Boss boss) =>
        player.Place != boss.Home && JsonDB.Get_SecretBossDB(boss.Key) is { _items: > 0 } row && !Meets(player, row._vip_level)
            ? [new Pile(LairPass, row._items)] : [];

    protected override ProtoRecord List(Player player, IReadOnlyList<Boss> here) =>
        new Msg_S2C_SecretBoss_LeadPanleInfo { leadPanleInfo = [.. here.Select(State)] };

    protected override ProtoRecord Change(Boss boss) => new Msg_S2C_SecretBoss_SingleLeadPanleInfo { singleleadPanleInfo = State(boss) };

    private static sSecretBossInfo State(Boss boss) =>
        new() { nSecretBossID = boss.Key, nReliveTime = boss.SecondsAway, nIsRefresh = boss.IsUp ? 0 : 1 };

    /// <summary>A condition names a tier, which nobody has any more, and a rank.</summary>
    private static bool Meets(Player player, string condition) =>
        Parse.Numbers(condition) is [<= 0, var rank] && player.Role.VipLevel >= rank;

    [Answer("SecretBoss", 100)]
    private void Show(Player player) =>
        player.Tell(new Msg_S2C_SecretBoss_Notify_SecretBossInfo { secretBossInfo = [.. Bosses.Select(State)] });

    [Answer("SecretBoss", 101)]
    private void Go(Player player, Msg_C2S_SecretBoss_Notify_EnterScene ask) => Enter(player, Find(ask.nSecretBossID));

    /// <summary>Asked on the maps of all lairs, which have told their lists already.</summary>
    [Answer("SecretBoss", 200)]
    private void ShowWeariness(Player player)
    {
        if (World.Services.OfType<BossKind>().Any(kind => kind.TakesTea(player.Place))) World.Get<Weariness>().Show(player);
    }
}
