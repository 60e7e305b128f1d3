namespace Lantern.Practice;

/// <summary>Draws prizes, and keeps who won what by the function of the draw: for everybody, and for each winner his own.</summary>
public sealed class Winners : Service
{
    private const int Kept = 30;

    /// <summary>Pays the prizes of a draw that is paid for, and answers their places from 0.</summary>
    /// <param name="untold">The panel names all that was won when its show has ended.</param>
    public List<int> Draw(Player player, int draw, Pond pond, int times = 1, bool untold = false)
    {
        var places = Enumerable.Range(0, times).Select(_ => pond.Draw(World.Chance)).ToList();
        player.Reward(places.Select(place => pond[place] with { Untold = untold }));
        foreach (var place in places) Note(player, draw, pond[place]);
        player.Did(Deed.Played, draw, times);
        return places;
    }

    /// <summary>For draws whose prizes go elsewhere.</summary>
    public void Note(Player player, int draw, Pile prize)
    {
        Add(World.Keep<WonPrizes>(), draw, player.Name, prize);
        Add(player.Keep<WonPrizes>(), draw, player.Name, prize);
    }

    /// <summary>The latest first.</summary>
    public IReadOnlyList<WonPrize> Latest(int draw) => World.Keep<WonPrizes>().Of(draw);

    public static IReadOnlyList<WonPrize> Own(Player player, int draw) => player.Keep<WonPrizes>().Of(draw);

    /// <summary>For <see cref="Service.CompanyArrived"/>: each of the company who is old enough has had a turn before.</summary>
    public void Begin(int draw, Pond pond)
    {
        if (Latest(draw).Count > 0) return;
        var level = World.Get<Openings>().LevelOf(draw);
        foreach (var member in World.Starter.Company.Where(member => member.Level >= level))
        {
            Add(World.Keep<WonPrizes>(), draw, member.Name, pond[pond.Draw(World.Chance)]);
        }
    }

    private void Add(WonPrizes prizes, int draw, string name, Pile prize)
    {
        if (!prizes.Draws.TryGetValue(draw, out var won)) prizes.Draws[draw] = won = [];
        won.Insert(0, new WonPrize { Name = name, Item = prize.Item, Count = prize.Count, Seconds = World.Seconds });
        if (won.Count > Kept) won.RemoveAt(Kept);
    }
}

public sealed class WonPrizes
{
    public Dictionary<int, List<WonPrize>> Draws { get; set; } = [];

    public IReadOnlyList<WonPrize> Of(int draw) => Draws.GetValueOrDefault(draw, []);
}

public sealed class WonPrize
{
    public string Name { get; set; } = "";

    public int Item { get; set; }

    public int Count { get; set; }

    public int Seconds { get; set; }
}
