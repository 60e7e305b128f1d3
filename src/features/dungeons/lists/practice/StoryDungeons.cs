namespace Lantern.Practice;

/// <summary>The dungeons under the pagoda: one after the other, each won once.</summary>
public sealed class StoryDungeons : CopyKind
{
    private const int Type = 104;

    public override int Function => 113101;

    protected internal override bool Has(int type) => type == Type;

    /// <summary>Whatever is asked for, he enters the first that he has not won.</summary>
    protected internal override void Enter(Player player, int type, int layer)
    {
        var (row, done) = Current(player);
        if (done ? !player.Refuse("STORY_FULL") : !player.NeedsLevel(row._need_level)) return;
        var instances = World.Get<Instances>();
        instances.Enter(player, new Instance
        {
            Map = "cellar", Type = Type, Id = row._id, Function = Function,
            Waves = instances.Waves("story" + JsonDB.Get_copy_common_configDB(row._id)!._layer, row._need_level),
            Rewards = Previews.For(player, row._front_awards), OnWin = winner => winner.Keep<Cellar>().Won = row._id,
        });
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] =
            Current(player) is (var row, false) && player.Level >= row._need_level && player.Power >= row._recommend_power ? 1 : 0;

    private static (story_copy_configDB Row, bool Done) Current(Player player)
    {
        if (JsonDB.Get_story_copy_configDB(player.Keep<Cellar>().Won) is not { } won)
        {
            return (JsonDB.story_copy_configDBDict.Values.First(), false);
        }
        return JsonDB.Get_story_copy_configDB(won._next_id) is { } next ? (next, false) : (won, true);
    }

    [Answer("story_copy", 100)]
    private void Show(Player player)
    {
        var (row, done) = Current(player);
        player.Tell(new StoryCopy.Msg_S2C_OpenPanel { copyId = row._id, bComplete = done });
    }

    [Answer("story_copy", 101)]
    [Answer("story_copy", 102)]
    private void Challenge(Player player) => Enter(player, Type, 1);

    public sealed class Cellar
    {
        /// <summary>The last that he won; 0: none.</summary>
        public int Won { get; set; }
    }
}
