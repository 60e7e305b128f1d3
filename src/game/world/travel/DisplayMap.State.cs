using System.Numerics;

namespace Lantern;

/// <summary>What the player's character is doing. Leaving the world puts all of it back.</summary>
public static partial class DisplayMap
{
    // Which qualities show their colour in the frames of things

    public static bool mBlueEffectFlag = true;
    public static bool mPurpleEffectFlag = true;
    public static bool mGoldenEffectFlag = true;
    public static bool mOrangeEffectFlag = true;
    public static bool mRedEffectFlag = true;

    // On his way

    public static bool mIsCrossAuto;
    public static string mLastFindMap = "";

    /// <summary>A kind of people or monsters, a word like "autofightstart", or nothing for a mere place.</summary>
    public static string mLastFindTargetName = "";
    public static uint mLastFindTargetID;
    public static float mLastFindMapX;
    public static float mLastFindMapY;

    /// <summary>How the road goes on behind the next way out: map, x, y, walk, target and nations, joined by "_".</summary>
    public static string mContinuFindRoud = "";

    /// <summary>The same of a flight that the server has not granted yet; none while no flight is asked for.</summary>
    private static string? askedFlight;

    /// <summary>Where a road leads that first has to cross a border.</summary>
    public static RoadData lastEnermyCountryLoadData = new();
    public static int mWalk;
    public static bool mIsFlyTo;
    public static bool mFlyToFight;
    public static uint mFollowTargetID;

    /// <summary>The treasure he is about to dig for: "id", "map", "x", "y".</summary>
    public static Dictionary<string, object>? DigDic;

    // The road as the big map shows it

    public static readonly List<Vector3> mNpcMapLinePosList = [];
    public static string mNpcMapEndName = "";
    public static Vector3 mNpcEndPoint;
    public static string mNpcPosShowText = "";

    // At work

    /// <summary>0 off, 1 around a place, 2 against somebody.</summary>
    public static int mAutoFightState;
    public static bool mIsCollecting;
    public static bool mIsSitting;
    public static bool mIsDoTask;
    public static int mIsDoingTaskID;
    public static bool mStartAutoFight;
    public static bool mStartFindTarget;
    public static bool mOneAttack;
    public static int mOneSkill;
    public static bool mUseSkillNowFlag;
    public static bool mIsStopDoingSth;
    public static Vector3 mHookPoint;
    public static float mHookRange = 18;

    /// <summary>On his way back to where he fights.</summary>
    public static bool mIsOutHookPoint;
    public static uint mMonTarget;
    public static string mLastTarget = "";

    public static bool mIsPickUpItem;
    public static uint mPickUpItemID;
    public static bool mUpdatePos;

    // What he picks up by himself, and which soul skills he uses

    public static bool mPickUpWhite;
    public static bool mPickUpGreen;
    public static bool mPickUpBlue;
    public static bool mPickUpPurple;
    public static bool mPickUpOrange;
    public static bool mPickUpRed;
    public static bool mPickUpPink = true;
    public static bool mSoulSkill1 = true;
    public static bool mSoulSkill2 = true;
    public static bool mSoulSkill3 = true;
    public static bool mSoulSkill4 = true;
    public static bool mSoulSkill5 = true;
    public static bool mSoulSkill6 = true;
    public static bool mSoulSkill7 = true;
    public static bool mSoulSkill8 = true;

    // Panels

    public static bool mShowXunzhang;
    public static bool CouldUseFeiXie;
    public static bool ShowJHM;
    public static int HCorZYZ;
    public static int mMallState;

    // The guild war

    public static int mGuildWarMainCTeam;
    public static int mGuildWarHaveDefend = -1;

    private static bool _IsDoingTask;
    private static bool isAutoTask = true;

    public static bool mIsDoingTask
    {
        get => _IsDoingTask;
        set
        {
            _IsDoingTask = value;
            if (!value) mIsDoingTaskID = 0;
        }
    }

    public static bool IsAutoTask
    {
        get => isAutoTask;
        set
        {
            isAutoTask = value;
            if (value) UIManager.GetInstance().Close("storylinedebrispanel");
        }
    }

    public static void SetmAutoFightState(int state) => mAutoFightState = state;

    /// <summary>Forgets a road over several maps, not the target.</summary>
    public static void ResetLastFindData()
    {
        lastEnermyCountryLoadData.Reset();
        mContinuFindRoud = "";
    }

    /// <summary>Something has stopped him on his way. Nothing leads him to his quest any more, so he is shown the way again.</summary>
    public static void CutRoad()
    {
        if (mIsCrossAuto) mIsCrossAuto = mIsDoingTask = false;
        ResetLastFindData();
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
}
