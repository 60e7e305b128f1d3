using System.Numerics;

namespace Lantern;

/// <summary>The current map, what stands on it, and what the player's character is up to there.</summary>
public static partial class DisplayMap
{
    private static readonly StaticState Beginning;

    /// <summary>The file of the scene.</summary>
    public static string? mMapName;
    public static DisplayGround? mGround;
    public static DisplayLayer? mLayerMid;

    /// <summary>The player's character in the scene; none while no map is shown.</summary>
    public static Player3DMain? mTarget;

    /// <summary>What he is copied from.</summary>
    public static Node? Hero;
    public static bool isStart;

    /// <summary>A map was shown before, so the next one is a change.</summary>
    public static bool initflag;
    public static bool ChangeMapLoading;

    /// <summary>The new map looks like the old one, so nothing was loaded.</summary>
    public static bool mIsEnterSameVDMMap;

    /// <summary>The ground of the current map has been looked at, whether it could be used or not.</summary>
    public static bool mMapVDMLoadDone = true;
    public static InterSource.NetLoaderMapData? netLoader;
    public static InterSource.NetLoaderMaster? netloaderM;
    public static bool mPreLoaderFlag;

    /// <summary>Where the player came into the map.</summary>
    public static float mEnterMapX;
    public static float mEnterMapY;
    public static float mOstraWidth;
    public static float mOstraHeight;
    public static float mNavWidth;
    public static float mNavHeight;

    /// <summary>Places of this map from which one can leap.</summary>
    public static readonly List<int> mapLeapPointId = [];
    public static ToolsPlantLoader? mPlantLoading;

    // The chosen server

    public static string mServerName = "";

    /// <summary>The server that the session is connected to, and the one that is shared with other servers.</summary>
    public static string mServerId = "";
    public static string mServerCrossId = "";
    public static string mGameArea = "";
    public static string mLoginName = "";

    /// <summary>Log in and enter again without asking.</summary>
    public static bool mIsAutoLogin;

    /// <summary>The character was only just made.</summary>
    public static bool mIsFirstInGame;

    /// <summary>What the creation of characters shares with all panels is there.</summary>
    public static bool CrtDependency;

    // The cameras

    private static float mUICameraSize = 1;
    public static float ChangeCameraParam = 1;
    public static float GameCameraSize;

    static DisplayMap()
    {
        Beginning = new StaticState(typeof(DisplayMap));
        Scene.Ended += Beginning.Restore;
    }

    public static float UICameraSize
    {
        get => mUICameraSize;
        set
        {
            mUICameraSize = value;
            MsgDispatch.SendMsg(LocalMsgType.CHANGE_UI_SIZE);
        }
    }
}
