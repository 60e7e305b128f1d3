namespace Lantern;

/// <summary>The beads of the divine beasts.</summary>
internal static class BeadRules
{
    /// <summary>Sets have keys of the same form.</summary>
    public static int Key(int type, int stage, int place) => type * 10000 + stage * 100 + place;
}

/// <summary>How far a bead is.</summary>
internal static class BeadState
{
    public const int Locked = 0, Ready = 1, Lit = 2;
}
