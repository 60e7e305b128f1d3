namespace Lantern;

/// <summary>What the rows of the cards say, for their panels and for the server.</summary>
internal static class CardRules
{
    /// <summary>States of a fate.</summary>
    public const int Waiting = 0, Ready = 1, Active = 2;

    /// <summary>How the cells say that there is no value.</summary>
    public const string None = "null";

    private const int KeysOfAChapter = 1000;

    public static int KeyOf(int chapter, int fate) => chapter * KeysOfAChapter + fate;

    public static List<int> CardsOf(card_fateDB row) => [.. row._active_need_card.Split(';').Select(Number)];

    /// <summary>Pairs in a cell: <c>1;40|2;3</c>. What is no pair is left out.</summary>
    public static List<(int Id, long Value)> Pairs(string? cell) =>
    [
        .. (cell ?? "").Split('|').Select(entry => entry.Split(';', StringSplitOptions.RemoveEmptyEntries))
            .Where(entry => entry.Length >= 2).Select(entry => (Number(entry[0]), (long)Number(entry[1]))),
    ];

    /// <summary>One pair: a price, or what something yields.</summary>
    public static (int Id, int Count) Price(string? cell) => Pairs(cell) is [var price, ..] ? (price.Id, (int)price.Value) : (0, 0);

    /// <summary>Some ranks of VIP may not make cards.</summary>
    public static bool MayMake(int vip) => JsonDB.Get_vipfuncDB(vip) is not { _CardIsCanSynthesis: < 1 };

    private static int Number(string text) => int.TryParse(text, out var number) ? number : 0;
}
