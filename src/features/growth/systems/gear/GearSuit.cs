namespace Lantern;

/// <summary>The suits that a piece can be part of, and what each grade of them takes.</summary>
internal sealed record GearSuit(InterItem Piece, int Phase, player_sys_eqp_suitDB Row)
{
    /// <summary>The phases from which on pieces have a suit, and a second grade of it.</summary>
    public const int FirstFrom = 3, SecondFrom = 5;

    public bool HasSecond => Listed(Row._high_consume).Length > 0;

    /// <summary>So many pieces make each step.</summary>
    public int[] Steps => [.. StringHelper.SplitString(Row._need_num, '|').Select(count => count.QXToInt())];

    public static GearSuit? Of(InterItem piece) =>
        JsonDB.Get_itemdefDB(piece.mTypeID) is { } row && JsonDB.Get_player_sys_eqp_suitDB(row._phase + row._sub_type / 100 * 10000) is { } suit
            ? new(piece, row._phase, suit) : null;

    /// <summary>Pieces that are worn, of the same phase and grade as this one.</summary>
    public static int Count(int system, InterItem piece) => Count(system, piece, piece.mSuitFlag);

    public static int Count(int system, InterItem piece, int grade) => (GearSystem.Of(system)?.Places ?? []).Count(place =>
        My.Character.mItems.TryGetValue(place, out var worn) && worn.mSuitFlag == grade
        && JsonDB.Get_itemdefDB(worn.mTypeID)?._phase == JsonDB.Get_itemdefDB(piece.mTypeID)?._phase);

    /// <summary>What each step gives; empty when there is no such grade.</summary>
    public string[] Gifts(int grade) => Listed(grade == 1 ? Row._low_attrib : Row._high_attrib).Split('|', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>A piece that has the first grade pays only the rest of the second.</summary>
    public List<(int Item, int Count)> Cost(int grade)
    {
        var low = Piles(Row._low_consume);
        if (grade == 1) return low;
        var paid = Piece.mSuitFlag == 1 ? low : [];
        return [.. Piles(Row._high_consume).Select(pile => (pile.Item, Count: pile.Count - paid.Where(other => other.Item == pile.Item).Sum(other => other.Count)))
            .Where(pile => pile.Count > 0)];
    }

    public bool CanMake(int grade) => grade > Piece.mSuitFlag && grade <= 2 && Phase >= (grade == 1 ? FirstFrom : SecondFrom)
        && Gifts(grade).Length > 0 && Cost(grade).All(pile => InterItemDef.GetItemNumInBag(pile.Item) >= pile.Count);

    private static string Listed(string cell) => cell == "0" ? "" : cell;

    private static List<(int Item, int Count)> Piles(string cell) =>
        [.. Global.SplitItemConfig(Listed(cell)).Select(pair => ((int)pair.X, (int)pair.Y))];
}
