using Bosswindow;

namespace Lantern.Practice;

/// <summary>Bosses that wait for each player alone, some times a day.</summary>
public sealed class PersonalBosses : CopyKind, IBossPage
{
    private const int FirstRow = 7000, LastRow = 7999;
    private const int EntriesPerDay = 2, SweepLevel = 20, Minutes = 4;

    public override int Function => 1179;

    public string Page => "7000";

    private static IEnumerable<bosswindowDB> Rows => JsonDB.bosswindowDBDict.Values.Where(row => row._id is >= FirstRow and <= LastRow);

    public void Show(Player player)
    {
        var bosses = Rows.Select(row => new BossCopyInfo
        {
            nCopyTypeID = row._small_type, nEnterCountSum = EntriesPerDay, nEnterCount = EntriesPerDay - Left(player, row),
            nBossID = row._mondefId,
        });
        // The second text only has to have two parts.
        player.Tell(new S_C_Private_Boss_List { sweepLimit = $"{SweepLevel};0", sweepParam = "1|1", list = [.. bosses] });
    }

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override bool Has(int type) => Rows.Any(row => row._small_type == type);

    protected internal override void Enter(Player player, int type, int layer)
    {
        var row = Rows.First(row => row._small_type == type);
        if (!player.NeedsLevel(row._level)) return;
        if (Left(player, row) < 1)
        {
            player.Refuse("BOSS_NO_ENTRIES");
            return;
        }
        var instances = World.Get<Instances>();
        instances.Enter(player, new Instance
        {
            Map = row._boss_map, Type = type, Id = Key(type), Function = Function, Rewards = Spoils(player, row),
            Waves = instances.Waves($"lair{type}", row._level), OnWin = winner => Count(winner, row, 1),
        });
    }

    /// <summary>All that is left of today, of every boss for whom he has the level.</summary>
    protected internal override void Sweep(Player player, int type, int tenths)
    {
        if (!player.NeedsLevel(SweepLevel)) return;
        // The fight that he is in still counts when it is won.
        if (World.Get<Instances>().Of(player) is { IsOver: false })
        {
            player.Refuse("INSTANCE_INSIDE");
            return;
        }
        var swept = Rows.Where(row => player.Level >= row._level).Select(row => (Row: row, Times: Left(player, row)))
            .Where(boss => boss.Times > 0).ToArray();
        if (swept.Length == 0)
        {
            player.Refuse("TIP_BOSSWINDOW_PERSONE_NOT_SWEEP");
            return;
        }
        var gains = Pile.Sum(swept.SelectMany(boss => Spoils(player, boss.Row).Select(pile => pile * boss.Times))).ToArray();
        foreach (var (row, times) in swept) Count(player, row, times);
        player.Reward(gains);
        player.Did(Deed.Played, Function, swept.Sum(boss => boss.Times));
        player.Did(Deed.Won, Function, swept.Sum(boss => boss.Times));
        player.Tell(new copy.S_C_Sweep_Copy_Res
        {
            nCopyTypeID = type, itemList = [.. gains.SelectMany(pile => new[] { pile.Item, pile.Count })],
        });
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Rows.Any(row => player.Level >= row._level && Left(player, row) > 0) ? 1 : 0;

    private static int Key(int type) => type * 10000 + 1;

    private static int Left(Player player, bosswindowDB row) =>
        Math.Max(0, EntriesPerDay - player.Today<LairVisits>().GetValueOrDefault(row._id));

    private static void Count(Player player, bosswindowDB row, int times)
    {
        var visits = player.Today<LairVisits>();
        visits[row._id] = visits.GetValueOrDefault(row._id) + times;
    }

    private List<Pile> Spoils(Player player, bosswindowDB row) =>
    [
        Starter.ScaleAt(row._level).Wage(Money.Experience, Minutes), Starter.ScaleAt(row._level).Wage(Money.Silver, Minutes),
        .. Previews.For(player, JsonDB.Get_copy_common_configDB(Key(row._small_type))?._front_daily_finish_awards ?? 0),
    ];

    /// <summary>By the row of the boss.</summary>
    public sealed class LairVisits : Daily;
}
