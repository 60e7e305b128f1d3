namespace Lantern;

/// <summary>
/// The rings of married couples; panels show what the practice server puts on. The rows of a ring's levels have the key kind × 1000 +
/// level.
/// </summary>
public static class RingRules
{
    /// <summary>By their kind, which counts from 1.</summary>
    public static readonly int[] Items = [2080, 2081, 2082];

    private const int KeysOfKind = 1000, Kinds = 100;

    /// <summary>0 for what is no ring.</summary>
    public static int KindOf(int item) => Array.IndexOf(Items, item) + 1;

    /// <summary>0 for who has none.</summary>
    public static int KeyOf(int kind, int level) => kind == 0 ? 0 : kind * KeysOfKind + level;

    /// <summary>The ring whose row has this key, 0 for none.</summary>
    public static int ItemAt(int key) => Items.ElementAtOrDefault(key / KeysOfKind % Kinds - 1);
}
