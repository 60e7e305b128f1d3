namespace Lantern.Practice;

/// <summary>Dungeons that may be entered a few times a day. Who has won one may sweep it in place of an entry.</summary>
public abstract class DailyDungeon : Service
{
    private const int EntriesADay = 2;

    protected abstract IEnumerable<Row> Rows { get; }

    /// <summary>The only one, for most.</summary>
    protected Row First => Rows.First();

    protected static int EntriesLeft(Player player, int id) => EntriesADay - player.Today<DungeonEntries>().GetValueOrDefault(id);

    protected static bool MaySweep(Player player, int id) => player.Keep<DungeonsWon>().Ids.Contains(id);

    /// <summary>His entries, and what else its page says.</summary>
    protected abstract void Show(Player player);

    /// <summary>A run with its waves and rules.</summary>
    protected abstract Instance Make(Player player, Row row, List<Pile> rewards, Action<Player> won);

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        foreach (var row in Rows.Where(row => player.Level >= row.Level)) points[row.Function] = EntriesLeft(player, row.Id);
    }

    protected internal override void RanErrands(Player player, int function, int times)
    {
        if (function != Function) return;
        var left = Rows.SelectMany(row => Enumerable.Repeat(row, EntriesLeft(player, row.Id)));
        foreach (var row in left.Take(times).ToArray()) Count(player, row);
    }

    protected internal override void Furnish(Player player)
    {
        foreach (var row in Rows) Won(player, row);
    }

    protected bool Enter(Player player, Row? row)
    {
        if (row is null || !MayGo(player, row)) return false;
        var run = Make(player, row, Previews.For(player, row.Awards), winner => Won(winner, row));
        run.TakesBack = true;
        if (!World.Get<Instances>().Enter(player, run)) return false;
        Count(player, row);
        return true;
    }

    protected bool Sweep(Player player, Row? row)
    {
        if (row is null) return false;
        if (!MaySweep(player, row.Id)) return player.Refuse("DUNGEON_WIN_FIRST");
        if (!MayGo(player, row) || !player.Pay(Parse.Piles(row.SweepCost))) return false;
        Count(player, row);
        player.Reward(Previews.For(player, row.Awards));
        player.Did(Deed.Played, Function);
        player.Did(Deed.Won, Function);
        return true;
    }

    private static bool MayGo(Player player, Row row) =>
        player.NeedsLevel(row.Level) && (EntriesLeft(player, row.Id) > 0 || player.Refuse("DUNGEON_NO_ENTRIES"));

    private static void Count(Player player, Row row)
    {
        var entries = player.Today<DungeonEntries>();
        entries[row.Id] = entries.GetValueOrDefault(row.Id) + 1;
    }

    private static void Won(Player player, Row row) => player.Keep<DungeonsWon>().Ids.Add(row.Id);

    /// <summary>One of its dungeons.</summary>
    /// <param name="Function">Whose red point tells of entries left.</param>
    protected sealed record Row(int Id, string Name, int Function, int Level, string SweepCost, int Awards);

    public sealed class DungeonEntries : Daily;

    public sealed class DungeonsWon
    {
        public HashSet<int> Ids { get; set; } = [];
    }
}
