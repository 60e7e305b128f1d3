using djlb;

namespace Lantern.Practice;

/// <summary>A gift for every few levels.</summary>
public sealed class LevelGifts : Welfare
{
    private const int Window = 51, All = 1, One = 2;
    private const int Ready = 0, Ahead = 1, Claimed = 2;

    public override int Function => 1117;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = JsonDB.level_rewardDBDict.Values.Count(row => StateOf(player, row) == Ready);

    protected internal override void Furnish(Player player)
    {
        var early = JsonDB.level_rewardDBDict.Values.Where(row => row._level < player.Level / 2);
        player.Keep<LevelGiftBook>().Claimed.UnionWith(early.Select(row => row._id));
    }

    [Answer("djlb", 100)]
    private void TellAll(Player player)
    {
        var gifts = JsonDB.level_rewardDBDict.Values.Select(row => Describe(player, row));
        player.Tell(Window, All, new LevelStateInfo { vecStateInfo = [.. gifts] });
    }

    [Answer("djlb", 101)]
    private void Claim(Player player, string choice)
    {
        if (JsonDB.Get_level_rewardDB(Parse.Number(choice)) is not { } row) return;
        var state = StateOf(player, row);
        if (Allows(player, state == Ready, state == Claimed))
        {
            player.Keep<LevelGiftBook>().Claimed.Add(row._id);
            Give(player, row._reward);
            player.Did(Deed.Played, Function);
        }
        player.Tell(Window, One, Describe(player, row));
    }

    private static OneLevelStateInfo Describe(Player player, level_rewardDB row) => new() { nID = row._id, nState = StateOf(player, row) };

    private static int StateOf(Player player, level_rewardDB row) =>
        player.Keep<LevelGiftBook>().Claimed.Contains(row._id) ? Claimed : player.Level >= row._level ? Ready : Ahead;

    public sealed class LevelGiftBook
    {
        public HashSet<int> Claimed { get; set; } = [];
    }
}
