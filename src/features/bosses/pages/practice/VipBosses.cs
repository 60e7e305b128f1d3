using Bosswindow;

namespace Lantern.Practice;

/// <summary>Bosses that come to the Gilded Lair when somebody calls them: a few times a day, each time for more.</summary>
public sealed class VipBosses : BossKind, IBossPage
{
    private const int HighestRank = 3, Patience = 5 * 60_000;

    public override int Function => 1107;

    public string Page => "5000";

    protected internal override string Kind => "vip";

    protected override bool AreCalled => true;

    protected override bool LeadsOn => false;

    public void Show(Player player)
    {
        var calls = player.Today<BossCalls>();
        var (made, most) = (calls.Values.Sum(), Most(player));
        player.Tell(new S_C_VipBoss_List { nCount = made, nMaxCount = most, list = [.. Bosses.Select(State)] });

        VipBossInfo State(Boss boss)
        {
            var (times, isFree) = (calls.GetValueOrDefault(boss.Key), Jade(player, boss) == 0);
            var waits = isFree && made < most && player.Level >= boss.Level;
            return new()
            {
                nBossID = boss.Key, nCount = times, bNeedCost = !isFree, nRedPoint = waits ? 1 : 0, nFirstPass = times > 0 ? 1 : 0,
            };
        }
    }

    protected internal override void NewDay(Player player, int days) => Show(player);

    /// <summary>A call that costs nothing is waiting.</summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = player.Today<BossCalls>().Values.Sum() < Most(player)
            && Bosses.Any(boss => player.Level >= boss.Level && Jade(player, boss) == 0) ? 1 : 0;

    protected override bool Admits(Player player, Boss boss) =>
        player.NeedsLevel(JsonDB.Get_bosswindowDB(boss.Key)?._level ?? 0)
        && (boss.IsUp || player.Today<BossCalls>().Values.Sum() < Most(player) || player.Refuse("TIP_BOSSWINDOW_VIPNOCALL"));

    /// <summary>The way to one that is there is free and nobody is asked, so all pages must know when it has gone.</summary>
    protected override void TellChange(Boss boss)
    {
        foreach (var player in World.Players.Where(player => !player.IsCompany && Serves(player))) Show(player);
    }

    protected override IEnumerable<Pile> Price(Player player, Boss boss) =>
        Jade(player, boss) is > 0 and var price ? [Costs.InJade(player, price)] : [];

    /// <summary>Whom somebody has called already costs nothing.</summary>
    private static int Jade(Player player, Boss boss)
    {
        if (boss.IsUp) return 0;
        var prices = Parse.Numbers(JsonDB.Get_bosswindowDB(boss.Key)?._goumai ?? "", '|');
        return prices.Length == 0 ? 0 : prices[Math.Min(player.Today<BossCalls>().GetValueOrDefault(boss.Key), prices.Length - 1)];
    }

    /// <summary>How many calls a day his rank has; the same for all of them.</summary>
    private int Most(Player player) =>
        Parse.Groups(JsonDB.Get_bosswindowDB(Bosses.FirstOrDefault()?.Key ?? 0)?._display_pos ?? "")
            .LastOrDefault(rank => rank[0] <= Math.Min(player.Role.VipLevel, HighestRank))?[1] ?? 0;

    [Answer("bosswindow", 200)]
    private void Call(Player player, string key)
    {
        if (Find(Parse.Number(key)) is not { } boss) return;
        var comes = !boss.IsUp;
        if (!Enter(player, boss) || !comes) return;
        var calls = player.Today<BossCalls>();
        calls[boss.Key] = calls.GetValueOrDefault(boss.Key) + 1;
        boss.Appear();
        World.After(Patience, () => Wait(boss, boss.Id));
    }

    /// <summary>It does not stay for ever where nobody is.</summary>
    private void Wait(Boss boss, uint id)
    {
        if (!boss.IsUp || boss.Id != id) return;
        if (boss.Home.Players.Any()) World.After(Patience, () => Wait(boss, id));
        else
        {
            boss.Vanish();
            TellChange(boss);
        }
    }

    /// <summary>By the row of the boss.</summary>
    public sealed class BossCalls : Daily;
}
