namespace Lantern;

/// <summary>Whom a player wants to attack. Each mode spares his own in another way.</summary>
public static class AttackMode
{
    public const int All = 100;
    public const int Peace = 101;
    public const int Team = 102;
    public const int Guild = 103;

    /// <summary>Only murderers.</summary>
    public const int Evil = 104;

    /// <summary>The other side of a war.</summary>
    public const int Camp = 105;
}
