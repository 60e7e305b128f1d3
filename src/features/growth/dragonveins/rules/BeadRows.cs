namespace Lantern;

/// <summary>The rows of beads, one for each level. Their key holds both the bead's item and the level.</summary>
internal static class BeadRows
{
    private const int Levels = 1000;

    public static DragonBallCfgDB? Of(int item, int level) => JsonDB.Get_DragonBallCfgDB(item * Levels + level);

    public static int ItemIn(int key) => key / Levels;

    public static int LevelIn(int key) => key % Levels;
}
