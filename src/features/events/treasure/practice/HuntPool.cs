namespace Lantern.Practice;

/// <summary>Prizes as <c>number;thing;count;weight;luck;great</c>: what each adds to his luck, and 1 for a great one.</summary>
internal sealed class HuntPool
{
    private const int Weight = 3, Luck = 4, Great = 5;

    private readonly int[][] rows;

    public HuntPool(bool isGear, int key)
    {
        Key = key;
        rows = [.. Parse.Groups(isGear ? JsonDB.Get_EquipTreasureHuntDB(key)!._pond : JsonDB.Get_DiamondTreasureHuntDB(key)!._pond)];
        Prizes = new Pond(rows.Select(row => (new Pile(row[1], row[2]) { Bound = true }, row[Weight])));
    }

    public int Key { get; }

    public Pond Prizes { get; }

    public int NumberOf(int place) => rows[place][0];

    /// <summary>The place that is drawn, and his luck after it. Full luck brings a great prize and begins anew.</summary>
    /// <param name="from">With less luck than this none of the great ones comes.</param>
    public (int Place, int Luck) Draw(Random chance, int luck, int most, int from)
    {
        var full = luck >= most;
        var place = Prizes.Draw(chance, each => rows[each][Great] == 1 ? full || luck >= from : !full);
        return (place, full ? 0 : Math.Min(most, luck + rows[place][Luck]));
    }
}
