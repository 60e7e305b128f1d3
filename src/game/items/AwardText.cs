namespace Lantern;

/// <summary>Awards as rows have them: <c>item;count|item;count</c>.</summary>
public static class AwardText
{
    /// <summary>What does not parse is left out.</summary>
    public static IEnumerable<CommonAwardInfo> Read(string text)
    {
        foreach (var piece in text.Split('|'))
        {
            if (piece.Split(';') is [var item, var count, ..] && int.TryParse(item, out var id) && int.TryParse(count, out var number))
            {
                yield return new CommonAwardInfo { typeId = id, num = number };
            }
        }
    }

    /// <summary>
    /// The award of a place, in a text like <c>first;last*award#first;last*award</c>. A last place of 0 stands for all that follow.
    /// </summary>
    public static string OfRank(string text, int rank)
    {
        foreach (var entry in text.Split('#'))
        {
            if (entry.Split('*') is not [var places, var award, ..]) continue;
            if (places.Split(';') is not [var low, var high, ..]) continue;
            if (!int.TryParse(low, out var first) || !int.TryParse(high, out var last)) continue;
            if (rank >= first && (last < 1 || rank <= last)) return award;
        }
        return "";
    }
}
