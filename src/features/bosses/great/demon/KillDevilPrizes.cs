namespace Lantern;

internal static class KillDevilPrizes
{
    public static (int First, int Last) Range(string text) =>
        text.Split(';') is [var first, var last, ..] ? (first.QXToInt(), last.QXToInt()) : (0, -1);

    /// <summary>What a place brings; nothing where no bracket holds it.</summary>
    public static IEnumerable<CommonAwardInfo> Of(int rank, string brackets) => brackets.Split('#').Select(bracket => bracket.Split('*'))
        .Where(bracket => bracket.Length > 1 && Range(bracket[0]) is var (first, last) && first <= rank && rank <= last).Take(1)
            .SelectMany(bracket => BossDrops.Awards(bracket[1]));
}
