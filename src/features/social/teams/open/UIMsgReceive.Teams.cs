namespace Lantern;

// Between the panels that send somebody to the teams, and those.
public sealed partial class UIMsgReceive
{
    /// <summary>The dungeon that companions are looked for: 1000, 1001, 1002; else 0.</summary>
    public int mAutoGroupTypeID;

    /// <summary>What a team that is just being founded shall be for; 0 when nothing waits.</summary>
    public int mAutoGroupChangeType;
}
