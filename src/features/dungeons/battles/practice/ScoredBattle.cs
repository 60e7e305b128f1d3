using System.Diagnostics.CodeAnalysis;
using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>
/// Sides that gather points: for whomever they fell, and for whatever else their battle counts. The goal or the clock ends it, and
/// everybody is paid for his place.
/// </summary>
public abstract class ScoredBattle : MatchBattle
{
    private const int ForVictory = 10;

    private readonly Dictionary<int, int> scores;
    private readonly Dictionary<Role, int> points = [], falls = [];
    private readonly Dictionary<Player, List<Pile>> prizes = [];

    /// <param name="goal">Whichever side has so many points wins.</param>
    [SetsRequiredMembers]
    protected ScoredBattle(World world, string map, int function, int level, int goal, IReadOnlyDictionary<int, (float X, float Y)> camps)
        : base(world, map, function, level, camps) => (Goal, scores) = (goal, camps.ToDictionary(camp => camp.Key, _ => 0));

    public int Goal { get; }

    /// <summary>The best first, and before all others those of the side that leads.</summary>
    public List<Role> Ranking => [.. Sides.Keys.OrderByDescending(role => scores[Sides[role]]).ThenByDescending(PointsOf).ThenBy(FallsOf)];

    protected int SecondsLeft => Phase < Phase.Fighting ? 0 : TimeLeft;

    /// <summary>0 while several have the most points.</summary>
    private int Leader => scores.Values.Count(score => score == scores.Values.Max()) > 1 ? 0 : scores.MaxBy(side => side.Value).Key;

    /// <summary>Which of the two blocks of the left panel it fills.</summary>
    protected abstract int Block { get; }

    public int ScoreOf(int side) => scores.GetValueOrDefault(side);

    protected int PointsOf(Role role) => points.GetValueOrDefault(role);

    protected int FallsOf(Role role) => falls.GetValueOrDefault(role);

    protected void Score(Player player, int more)
    {
        if (IsOver || player.Side == 0) return;
        scores[player.Side] = Math.Min(Goal, scores[player.Side] + more);
        points[player.Role] = PointsOf(player.Role) + more;
        TellScores();
        Refresh();
        if (scores[player.Side] >= Goal) End(player.Side);
    }

    /// <summary>All that a client shows of the field.</summary>
    protected abstract void TellField(Player player);

    protected abstract void TellScores();

    protected abstract void TellEnd(Player player, IReadOnlyList<Pile> earned);

    /// <summary>What a place is paid.</summary>
    protected abstract List<Pile> PrizesFor(Player player, int place);

    /// <summary>Once for each player who has stayed to the end.</summary>
    protected virtual List<Pile> Pay(Player player, int place) => PrizesFor(player, place);

    protected internal override (float X, float Y) Enter(Player player)
    {
        World.After(0, () =>
        {
            if (player.Place == Place) TellField(player);
        });
        return base.Enter(player);
    }

    protected internal override void Began()
    {
        foreach (var player in Players) TellField(player);
    }

    protected internal override void Fell(Player player, Fighter by)
    {
        base.Fell(player, by);
        falls[player.Role] = FallsOf(player.Role) + 1;
        if (by.Master is { } enemy && enemy.Side != player.Side) Score(enemy, ForVictory);
    }

    /// <summary>Nobody is left whom a client leads.</summary>
    protected internal override void Left(Player player)
    {
        base.Left(player);
        if (Players.All(member => member.IsCompany)) End(Leader);
    }

    protected internal override void TimeIsUp() => End(Leader);

    protected override void Ending()
    {
        base.Ending();
        foreach (var player in Players.Where(player => !player.IsCompany)) prizes[player] = Pay(player, Ranking.IndexOf(player.Role) + 1);
    }

    protected internal override IEnumerable<Pile> Earned(Player player) => prizes.GetValueOrDefault(player) ?? [];

    /// <summary>Three lines, and the prizes of his place, of the next one, and of the last.</summary>
    protected override ProtoRecord Panel(Player player)
    {
        var ranking = Ranking;
        var place = ranking.IndexOf(player.Role) + 1;
        var before = place > 1 ? ranking[place - 2] : null;
        var next = before is null ? Starter.Say("MATCH_FIRST") : Starter.Say("MATCH_NEXT", before.Name, PointsOf(before));
        string[] lines = [Starter.Say("MATCH_OWN", PointsOf(player.Role), place), next, Starter.Say("MATCH_PRIZES")];
        var info = new RankInfos { iIndex = Block, mRankInfo = new() { stringDesp = string.Join('\n', lines) } };
        Add(Starter.Say("MATCH_NOW", place), place);
        Add(Starter.Say("MATCH_THEN", Math.Max(1, place - 1)), Math.Max(1, place - 1));
        Add("", Sides.Count);
        return info;

        void Add(string title, int of)
        {
            var prizes = PrizesFor(player, of).Select(pile =>
                new CommonSpace.AwardItemNode { nItemID = pile.Item, nItemMinNum = pile.Count });
            info.mRewardInfo.Add(new otherReward { mIndex = info.mRewardInfo.Count + 1, strAwardDes = title, itemList = [.. prizes] });
        }
    }

    protected internal override DisPlay? Result(Player player, IReadOnlyList<Pile> earned)
    {
        TellEnd(player, earned);
        return null;
    }

    protected static IEnumerable<CommonSpace.ItemNode> Items(IEnumerable<Pile> piles) =>
        piles.Select(pile => new CommonSpace.ItemNode { nItemID = pile.Item, nCount = pile.Count });
}
