namespace Lantern;

/// <summary>Where the player stands between two nations.</summary>
internal static class WarSides
{
    /// <summary>He fights for the first one: it is his own, or his ally's while his own is not the other.</summary>
    public static bool IsOurs(int nation, int enemy)
    {
        var (own, ally) = (My.Character.mNation, My.Character.mAllyNation);
        return nation == own || enemy != own && ally > 0 && nation == ally;
    }
}
