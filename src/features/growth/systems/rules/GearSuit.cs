namespace Lantern;

/// <summary>The suit into which a piece can be tied: what its two grades take and give, for the panel and for the server.</summary>
internal sealed record GearSuit(int Phase, player_sys_eqp_suitDB Row)
{
    /// <summary>The grades, as a piece bears them.</summary>
    public const int None = 0, First = 1, Second = 2;

    private const int PlacesOfASystem = 100, KeysOfASystem = 10000;

    /// <summary>So many pieces make each step.</summary>
    public int[] Steps => [.. CellPair.AllOf(Row._need_num).Select(step => step.Id)];

    public static GearSuit? Of(itemdefDB piece) =>
        JsonDB.Get_player_sys_eqp_suitDB(KeyOf(piece)) is { } row ? new(piece._phase, row) : null;

    /// <summary>Whether pieces of this phase can have that grade.</summary>
    public bool Has(int grade) => grade switch { First => Phase >= 3, Second => Phase >= 5, _ => false };

    /// <summary>The attributes of each step; empty when the grade has none.</summary>
    public string[] Gifts(int grade)
    {
        var cell = grade == First ? Row._low_attrib : Row._high_attrib;
        return cell == "0" ? [] : [.. cell.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(step => step.Replace('#', '|'))];
    }

    /// <summary>Whoever has the first grade pays only the rest of the second.</summary>
    public CellPair[] Cost(int from, int to)
    {
        var first = Piles(Row._low_consume);
        if (to == First) return first;
        var paid = from == First ? first : [];
        var left = Piles(Row._high_consume).Select(pile => pile with { Amount = pile.Amount - Amount(paid, pile.Id) });
        return [.. left.Where(pile => pile.Amount > 0)];
    }

    private static int KeyOf(itemdefDB piece) => piece._phase + piece._sub_type / PlacesOfASystem * KeysOfASystem;

    /// <summary>A cell may say "0" for nothing.</summary>
    private static CellPair[] Piles(string cell) => [.. CellPair.AllOf(cell).Where(pile => pile.Id > 0)];

    private static int Amount(CellPair[] piles, int item) => piles.Where(pile => pile.Id == item).Sum(pile => pile.Amount);
}
