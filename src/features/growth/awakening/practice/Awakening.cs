using AwakeSysSpace;

namespace Lantern.Practice;

/// <summary>Holds a character at the level of the next stage until he has beaten its boss. What he learns meanwhile is kept.</summary>
public sealed class Awakening : Service
{
    private const int BossRun = 351, BossSeconds = 240;
    private const int Begun = 1, Done = 2;

    /// <summary>Added to the stage in the message that others get.</summary>
    private const int OfAnother = 100000;

    /// <summary>The numbers that follow one's own stage; no panel shows them.</summary>
    private const int Points = 27;

    public override int Function => Functions.Awakening;

    /// <summary>Who was put above a stage's level, by a command or as one of the company, has that stage behind him.</summary>
    public static int Stage(Player player) => JsonDB.awakenDBDict.Values.Where(row => row._needlv < player.Level)
        .Select(row => row._level).Append(player.Keep<Wakefulness>().Stage).Max();

    /// <summary>A level as everybody reads it: stages count anew.</summary>
    public static string NameOf(int level) =>
        JsonDB.awakenDBDict.Values.LastOrDefault(row => row._needlv < level) is { _level: > 0 } row
            ? $"{row._level}{Starter.Say("I_C_10237")}{level - row._needlv}" : $"{level}";

    protected internal override int MostLevel(Player player) => Next(player)?._needlv ?? int.MaxValue;

    protected internal override void Greet(Player player) =>
        player.Tell(new cNotifyRebornAttributeChange { v = Stage(player), value = new int[Points] });

    protected internal override void Levelled(Player player)
    {
        if (Stage(player) > player.Keep<Wakefulness>().Stage) Reach(player, Stage(player));
    }

    protected internal override void AddTraits(Player player, Traits traits) =>
        traits.Add(JsonDB.Get_awakenDB(Stage(player))?._attributecolumn ?? "");

    protected internal override IEnumerable<BinaryMessage> Present(Player player) =>
        Stage(player) is > 0 and var stage ? [new cNotifyRebornAttributeChange { v = OfAnother + stage, id = player.Id }] : [];

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = player.Level >= Next(player)?._needlv && World.Get<Instances>().Of(player) is null ? 1 : 0;

    [Answer("Awake", 100)]
    private void Show(Player player) => player.Tell(Next(player) is null
        ? new AwakeData { nLv = Stage(player), nFBState = Begun, nState = Done }
        : new AwakeData { nLv = Stage(player) });

    [Answer("Awake", 102)]
    private void Challenge(Player player)
    {
        if (Next(player) is not { } next)
        {
            player.Refuse("TIP_REBORN_MAXLVLTIPS");
            return;
        }
        if (!player.NeedsLevel(next._needlv)) return;
        var instances = World.Get<Instances>();
        instances.Enter(player, new Instance
        {
            Map = "awakening", Type = BossRun, Id = next._level, Function = Function, Seconds = BossSeconds,
            Waves = instances.Waves($"awakening{next._level}", next._needlv),
            // A whole level, so that he stands in the new stage at once.
            Rewards = [new Pile(Money.Experience, Starter.Levels[next._needlv].Experience)],
            OnWin = winner => Reach(winner, next._level),
        });
    }

    private static awakenDB? Next(Player player) =>
        JsonDB.Get_awakenDB(Stage(player)) is { _nextlevel: not 0 } row ? JsonDB.Get_awakenDB(row._nextlevel) : null;

    private void Reach(Player player, int stage)
    {
        player.Keep<Wakefulness>().Stage = stage;
        Greet(player);
        player.Renew();
        player.ShowLooks();
        player.Did(Deed.Reached, Function, stage);
    }

    public sealed class Wakefulness
    {
        public int Stage { get; set; }
    }
}
