namespace Lantern;

/// <summary>What the rows of the cards say, for their panels and for the server.</summary>
internal static class CardRules
{
    /// <summary>States of a fate.</summary>
    public const int Waiting = 0, Ready = 1, Active = 2;

    private const int KeysOfAChapter = 1000;

    public static int KeyOf(int chapter, int fate) => chapter * KeysOfAChapter + fate;

    public static List<int> CardsOf(card_fateDB row) => [.. row._active_need_card.Split(';').Select(Number)];

    /// <summary>Some ranks of VIP may not make cards.</summary>
    public static bool MayMake(int vip) => JsonDB.Get_vipfuncDB(vip) is not { _CardIsCanSynthesis: < 1 };

    private static int Number(string text) => int.TryParse(text, out var number) ? number : 0;
}
