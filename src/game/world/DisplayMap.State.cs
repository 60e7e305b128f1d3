using Lantern.Engine;

namespace Lantern;

/// <summary>What the own character is up to. Leaving the world puts all of it back.</summary>
public static partial class DisplayMap
{
    private static float uiCameraSize = 1;

    /// <summary>The own character in the scene; none while no map is shown.</summary>
    public static Player3DMain? mTarget;
    public static DisplayLayer? mLayerMid;

    public static string mServerName = "";
    public static string mLoginName = "";
    public static string mGameArea = "";

    /// <summary>Log in and enter again without asking.</summary>
    public static bool mIsAutoLogin;
    public static bool mPreLoaderFlag;
    public static float ChangeCameraParam = 1;
    public static RoadData lastEnermyCountryLoadData = new();

    public static object? DigDic;
    public static bool ChangeMapLoading;
    public static bool mIsCrossAuto;
    public static bool mUpdatePos;
    public static bool mIsOutHookPoint;
    public static uint mLastFindTargetID;
    public static string mLastFindTargetName = "";
    public static string mContinuFindRoud = "";
    public static bool mIsPickUpItem;
    public static bool mStartFindTarget;
    public static string mLastTarget = "";
    public static bool initflag;
    public static bool mFlyToFight;
    public static int mOneSkill;
    public static bool mIsDoTask;
    public static bool mIsDoingTask;
    public static bool CouldUseFeiXie;
    public static bool ShowJHM;
    public static uint mFollowTargetID;
    public static int HCorZYZ;
    public static int mMallState;
    public static int mAutoFightState;
    public static bool mIsCollecting;

    /// <summary>The new map looks like the old one, so nothing was loaded.</summary>
    public static bool mIsEnterSameVDMMap;

    public static float UICameraSize
    {
        get => uiCameraSize;
        set
        {
            uiCameraSize = value;
            MsgDispatch.SendMsg(LocalMsgType.CHANGE_UI_SIZE);
        }
    }

    public static void SetmAutoFightState(int state) => mAutoFightState = state;

    /// <summary>Between the amounts of the places, whatever their signs.</summary>
    public static float CalPointDistance(float ax, float az, float bx, float bz)
    {
        var (x, z) = (MathF.Abs(ax) - MathF.Abs(bx), MathF.Abs(az) - MathF.Abs(bz));
        return MathF.Sqrt(x * x + z * z);
    }

    public static void ResetLastFindData()
    {
        lastEnermyCountryLoadData = new RoadData();
        mContinuFindRoud = "";
    }

    /// <summary>Whatever the character was looking for is no longer wanted.</summary>
    public static void ForgetErrand()
    {
        DigDic = null;
        mStartFindTarget = mIsCrossAuto = mIsDoTask = mIsDoingTask = false;
        mLastFindTargetName = "";
        mLastFindTargetID = 0;
        ResetLastFindData();
    }

    public static void ResetState()
    {
        ForgetErrand();
        ChangeMapLoading = mUpdatePos = mIsOutHookPoint = mIsPickUpItem = false;
        mLastTarget = "";
        initflag = mFlyToFight = CouldUseFeiXie = ShowJHM = false;
        mOneSkill = 0;
        mFollowTargetID = 0;
    }

    /// <summary>Takes the map's data away, and with <paramref name="gc"/> the memory behind it.</summary>
    public static void CleanData(bool gc)
    {
        if (gc) Global.GC_Unload();
    }

    public static void DestroyTheEnd(bool gc)
    {
        mTarget = null;
        if (gc) Global.GC_Unload();
    }
}

/// <summary>Figures of one layer of the map, by their number.</summary>
public sealed class DisplayLayer
{
    private readonly Dictionary<uint, Component> figures = [];

    public Component? find_object(uint id) => figures.GetValueOrDefault(id).OrNull();

    public void Add(uint id, Component figure) => figures[id] = figure;

    public void Remove(uint id) => figures.Remove(id);
}
