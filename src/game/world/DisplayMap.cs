namespace Lantern;

/// <summary>The current map and what the own character does on it.</summary>
public static partial class DisplayMap
{
    /// <summary>The server that the session is connected to, and the one that is shared with other servers.</summary>
    public static string? mServerId;
    public static string? mServerCrossId;
}
