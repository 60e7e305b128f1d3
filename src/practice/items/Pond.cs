namespace Lantern.Practice;

/// <summary>The prizes of a draw, each with its weight.</summary>
public sealed class Pond(IEnumerable<(Pile Prize, int Weight)> prizes)
{
    private readonly (Pile Prize, int Weight)[] prizes = [.. prizes];

    public int Count => prizes.Length;

    public Pile this[int place] => prizes[place].Prize;

    public IEnumerable<Pile> All => prizes.Select(prize => prize.Prize);

    /// <summary>The lines <c>function,item,count,weight</c> of all <c>ponds.csv</c>. What is won there is bound to its winner.</summary>
    public static Pond Of(World world, int function) => new(world.Starter.Rows("ponds.csv")
        .Where(row => row.Whole("function") == function)
        .Select(row => (new Pile(row.Whole("item"), row.Whole("count")) { Bound = true }, row.Whole("weight"))));

    /// <summary>The place that is drawn, from 0.</summary>
    /// <param name="allows">Leaves places out; one at least has to remain.</param>
    public int Draw(Random chance, Func<int, bool>? allows = null)
    {
        var open = Enumerable.Range(0, Count).Where(place => allows?.Invoke(place) != false).ToList();
        var rest = chance.Next(open.Sum(place => prizes[place].Weight));
        return open.First(place => (rest -= prizes[place].Weight) < 0);
    }
}
