namespace Lantern;

/// <summary>The current map and what the own character does on it.</summary>
public static partial class DisplayMap
{
    /// <summary>The server that the session is connected to, and the one that is shared with other servers.</summary>
    public static string? mServerId;
    public static string? mServerCrossId;

    /// <summary>The ground of the current map has been looked at, whether it could be used or not.</summary>
    public static bool mMapVDMLoadDone = true;

    /// <summary>A point of the map as a number.</summary>
    public static long GetMapFindMonsterKey(float x, float y) => unchecked((int)x * 100000 + (int)y);

    /// <summary>Where the player came into the map.</summary>
    public static float mEnterMapX;
    public static float mEnterMapY;

    /// <summary>The player is on his way through the air.</summary>
    public static bool mIsFlyTo;

    public static bool mIsFirstInGame;

    /// <summary>The own character joins the wedding parade or leaves it.</summary>
    public static Action<bool>? FollowWeddingParade;
}
