namespace Lantern;

/// <summary>What the panel and the server agree on.</summary>
internal static class AchieveRules
{
    /// <summary>States of an achievement; lists show the highest first.</summary>
    public const int Done = 2, Open = 3, Reached = 4;

    /// <summary>States of a page's award. There are two of being ready.</summary>
    public const int PageOpen = 0, PageReady = 1, PageReadyToo = 2, PageClaimed = 3;

    private const int IdsOfPage = 1000;

    /// <summary>A page ends at the first gap in its ids.</summary>
    public static IEnumerable<achievementDB> Of(int page)
    {
        for (var id = page * IdsOfPage + 1; JsonDB.Get_achievementDB(id) is { } row; id++) yield return row;
    }
}
