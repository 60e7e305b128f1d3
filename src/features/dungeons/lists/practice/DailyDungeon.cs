namespace Lantern.Practice;

/// <summary>A dungeon that may be entered a few times a day. Who has won it once may sweep it in place of an entry.</summary>
public abstract class DailyDungeon : Service
{
    private const int EntriesADay = 2;

    protected abstract (int Id, int Level, string SweepCost, int Awards) Row { get; }

    protected static int Times(Player player, int id) => player.Today<DungeonEntries>().GetValueOrDefault(id);

    protected int EntriesLeft(Player player) => EntriesADay - Times(player, Row.Id);

    protected bool MaySweep(Player player) => player.Keep<DungeonsWon>().Ids.Contains(Row.Id);

    /// <summary>A run with its waves and rules.</summary>
    protected abstract Instance Make(Player player, List<Pile> rewards, Action<Player> won);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) => points[Function] = EntriesLeft(player);

    protected internal override void Furnish(Player player) => Won(player);

    protected void Enter(Player player)
    {
        if (MayGo(player) && World.Get<Instances>().Enter(player, Make(player, Previews.For(player, Row.Awards), Won))) Count(player);
    }

    protected bool Sweep(Player player)
    {
        if (!MaySweep(player)) return player.Refuse("DUNGEON_WIN_FIRST");
        if (!MayGo(player) || !player.Pay(Parse.Piles(Row.SweepCost))) return false;
        Count(player);
        player.Reward(Previews.For(player, Row.Awards));
        player.Did(Deed.Played, Function);
        player.Did(Deed.Won, Function);
        return true;
    }

    private bool MayGo(Player player) => player.NeedsLevel(Row.Level) && (EntriesLeft(player) > 0 || player.Refuse("DUNGEON_NO_ENTRIES"));

    private void Count(Player player) => player.Today<DungeonEntries>()[Row.Id] = Times(player, Row.Id) + 1;

    private void Won(Player player) => player.Keep<DungeonsWon>().Ids.Add(Row.Id);

    public sealed class DungeonEntries : Daily;

    public sealed class DungeonsWon
    {
        public HashSet<int> Ids { get; set; } = [];
    }
}
