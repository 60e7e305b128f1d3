namespace Lantern.Practice;

/// <summary>Tells all services of a deed, and counts it: a feature that opens late still finds what was done before.</summary>
public sealed class Deeds : Service
{
    /// <summary>In his whole life.</summary>
    public static long Total(Player player, Goal goal) => Read(player.Keep<DeedBook>().Ever, goal);

    public static long Today(Player player, Goal goal) => Read(Book(player).Today, goal);

    /// <summary>Nothing when he was away.</summary>
    public static long Yesterday(Player player, Goal goal) => Read(Book(player).Yesterday, goal);

    internal static void Report(Player player, Deed deed, int of, long count)
    {
        if (count <= 0) return;
        var book = Book(player);
        foreach (var tally in new[] { book.Ever, book.Today })
        {
            var counts = tally.TryGetValue(deed, out var known) ? known : tally[deed] = [];
            Add(counts, deed, 0, count);
            if (of != 0) Add(counts, deed, of, count);
        }
        player.World.Each(player, service => service.Did(player, deed, of, count));
    }

    protected internal override void Greet(Player player)
    {
        if (Total(player, new Goal(Deed.Levelled)) < player.Level) Levelled(player);
    }

    protected internal override void Levelled(Player player) => player.Did(Deed.Levelled, count: player.Level);

    protected internal override void Slew(Player player, Monster monster)
    {
        player.Did(Deed.Slew, monster.Spawn.Kind);
        if (monster.Row._boss_type > 0) player.Did(Deed.SlewBoss, monster.Spawn.Kind);
    }

    protected internal override void Gathered(Player player, Plant plant) => player.Did(Deed.Gathered, plant.Spawn.Kind);

    private static void Add(Dictionary<int, long> counts, Deed deed, int of, long count) =>
        counts[of] = deed is Deed.Reached or Deed.Levelled
            ? Math.Max(counts.GetValueOrDefault(of), count)
            : counts.GetValueOrDefault(of) + count;

    private static long Read(Tally tally, Goal goal) => tally.GetValueOrDefault(goal.Deed)?.GetValueOrDefault(goal.Of) ?? 0;

    private static DeedBook Book(Player player)
    {
        var (book, today) = (player.Keep<DeedBook>(), Days.Of(player.World.Time));
        book.Day = Days.Believable(book.Day, today);
        if (today > book.Day) (book.Yesterday, book.Today, book.Day) = (today == book.Day + 1 ? book.Today : [], [], today);
        return book;
    }

    /// <summary>Counts by what the deed was done to; under 0 stand all together.</summary>
    public sealed class Tally : Dictionary<Deed, Dictionary<int, long>>;

    public sealed class DeedBook
    {
        public int Day { get; set; }

        public Tally Ever { get; set; } = [];

        public Tally Today { get; set; } = [];

        public Tally Yesterday { get; set; } = [];
    }
}
