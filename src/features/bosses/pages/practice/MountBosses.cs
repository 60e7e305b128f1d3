using System.Globalization;
using MountBoss;

namespace Lantern.Practice;

/// <summary>Bosses of the Wild Isles, in eight types that have a page each.</summary>
public sealed class MountBosses : BossKind
{
    private const int FirstPage = 123800;

    public override int Function => 1237;

    protected internal override string Kind => "mount";

    protected internal override int FollowType => 4;

    protected override int Cure => Weariness.StirrupCup;

    protected internal override int Bounty(Boss boss) => IsDouble(boss) ? 2 : 1;

    /// <summary>Pages take only the type that they show.</summary>
    protected internal override void NewDay(Player player, int days)
    {
        foreach (var type in Bosses.Select(boss => Row(boss)._type).Distinct()) Show(player, new() { type = type });
    }

    protected override bool Admits(Player player, Boss boss) => player.Needs(FirstPage + Row(boss)._type - 1)
        && (GodPower.ValueOf(player) >= Row(boss)._needGodPowerValue || player.Refuse("G_P_S_P_1", Row(boss)._needGodPowerValue));

    /// <summary>Those that ask for god power take energy in place of strength.</summary>
    protected override bool IsFresh(Player player, Boss boss) =>
        Row(boss)._killConsumeEnergy is not (> 0 and var energy) ? base.IsFresh(player, boss)
        : World.Get<GodPowerEnergy>().Of(player) >= energy || player.Refuse("GODPOWER_NO_ENERGY", energy);

    protected internal override bool Tire(Player player, Boss boss) =>
        Row(boss)._killConsumeEnergy is not (> 0 and var energy) ? base.Tire(player, boss)
        : player.IsCompany || World.Get<GodPowerEnergy>().Spend(player, energy);

    protected override void Fell(Boss boss) => ThankHelpers(boss, Row(boss)._partInAwards);

    protected override ProtoRecord List(Player player, IReadOnlyList<Boss> here) =>
        new Msg_S2C_MountBoss_LeadPanleInfo { strWeary = Weary(player), leadPanleInfo = [.. here.Select(State)] };

    protected override ProtoRecord Change(Boss boss) => new Msg_S2C_MountBoss_SingleLeadPanleInfo { singleleadPanleInfo = State(boss) };

    private static MountBossDB Row(Boss boss) => JsonDB.Get_MountBossDB(boss.Key) ?? new();

    private sMountBossInfo State(Boss boss) =>
        new() { nMountBossID = boss.Key, nReliveTime = boss.SecondsAway, nIsRefresh = boss.IsUp ? 0 : 1, nDouble = IsDouble(boss) ? 1 : 0 };

    private string Weary(Player player) => World.Get<Weariness>().Tell(player, Cure, ';');

    /// <summary>Its hours are written as <c>12:00-14:00|18:00-20:00</c>.</summary>
    private bool IsDouble(Boss boss)
    {
        var now = TimeOnly.FromDateTime(World.Time.DateTime);
        return Row(boss)._double_times.Split('|').Select(hours => hours.Split('-'))
            .Any(hours => hours is [var from, var to] && now.IsBetween(Hour(from), Hour(to)));

        static TimeOnly Hour(string text) => TimeOnly.Parse(text, CultureInfo.InvariantCulture);
    }

    [Answer("MountBoss", 100)]
    private void Show(Player player, Msg_C2S_Get_Base_Info ask) => player.Tell(new Msg_S2C_MountBoss_Notify_MountBossInfo
    {
        type = ask.type, strWeary = Weary(player), nDay = World.Get<Days>().OfServer,
        MountBossInfoList = [.. Bosses.Where(boss => Row(boss)._type == ask.type).Select(State)],
    });

    [Answer("MountBoss", 101)]
    private void Go(Player player, Msg_C2S_MountBoss_Notify_EnterScene ask) => Enter(player, Find(ask.nMountBossID));

    /// <summary>From the notice of its return, which knows only the monster.</summary>
    [Answer("SelfCommonBoss", 101)]
    private void GoToMonster(Player player, SelfCommonBoss.C_S_EnterScene ask) => Enter(player, FindMonster(ask.nBossID));

    [Answer("GodPowerEquip", 105)]
    private void BuyEnergy(Player player) => World.Get<GodPowerEnergy>().Buy(player);
}
