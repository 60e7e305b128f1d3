using System.Numerics;

namespace Lantern;

/// <summary>
/// The player's own character: he chooses his enemy, strikes when a button is pressed or by himself, finds roads, and tells the
/// server what he does.
/// </summary>
public partial class Player3DMain : Player3D
{
    private const float MemorySeconds = 30;
    private const float StuckSeconds = 2;
    private const float StuckRange = 0.5f;
    private const float Passed = 1;

    private static readonly Vector3 ShadowPlace = new(-0.83f, 8, 0.26f);
    private static readonly Vector3 ShadowAngles = new(60, 270, 180);

    // Kept by those who count kills

    public uint continuousKillTime;
    public int continuousKillCount;
    public bool hasFirstKillInThisMap;

    /// <summary>How long he has been running in a fight that he has others fight for him.</summary>
    public float attackTime;

    private double? forgetsAt;

    private static bool Loading => Global.uiMsgReceive is { Destroyed: false, GameCameraEffect: { Destroyed: false, showLoading: true } };

    public override void StartPlayer()
    {
        this.Listen<int>(InterProtocol.S_C_Group_Update_Follow_OBJ_ID, Update_Follow_OBJ_ID);
        this.Listen(LocalMsgType.FOLLOWTARGETMOVE, () => FollowTargetMove(null));
        this.Listen(LocalMsgType.END_MAP_LOADING, () => PlayTPEffect(null));
        this.Listen<bool>(LocalMsgType.FLY_BEFORE_CHECK_RESULT, OnBeforeFlyCheckResult);
        this.Listen(InterProtocol.cNotifyMapEnter, () => OnNtyMapEnter(null));
        this.Listen<WeddingParty.S_C_Wedding_Send_Cruise_Info?>("WeddingPanelLogic_UPDATE_FOLLOW_DATA", UpdateWeddingFollowData);
        Every(0, 1, CheckTargetMissing);
        CreatShadow();
    }

    public override void UpdatePlayer()
    {
        base.UpdatePlayer();
        // Maps and people around him go by where he is.
        if (mDoubleMountMain) Node.LocalPosition = mDoubleMountMain.Node.LocalPosition;
        if (mFinding && !Loading) DoFindRoad();
        CheckStuck();
        RememberTarget();
        ForgetPassedPoints();
    }

    public void OnNtyMapEnter(object? param) => hasFirstKillInThisMap = false;

    public void CreatShadow() =>
        new Node("ProjectShadow", Node) { LocalPosition = ShadowPlace }.Add<ProjectorShadow>().SetRotate(ShadowAngles);

    /// <summary>For scripts: the light in which one arrives.</summary>
    public void PlayTPEffect(object? param) { }

    /// <summary>Runs against his enemy without getting nearer: he has to look for one anew.</summary>
    private void CheckStuck()
    {
        if (DisplayMap.mAutoFightState == 0 && !DisplayMap.mOneAttack) return;
        if (!IsState(Player3DAnimator.STATE_RUN_TAG))
        {
            attackTime = 0;
            return;
        }
        attackTime += Clock.RealDelta;
        if (attackTime < StuckSeconds) return;
        if (AttackTarget is not Player3D { isDie: false, mObjectType: InterGhost.GHOST_TYPE_MONSTER } enemy) return;
        if (DistanceTo(enemy) > StuckRange) return;
        StopAutoGotoLogic();
        DisplayMap.mStartFindTarget = true;
        DisplayMap.mIsPickUpItem = false;
        attackTime = 0;
    }

    /// <summary>Whom he fought last he knows for half a minute.</summary>
    private void RememberTarget()
    {
        if (AttackTarget)
        {
            DisplayMap.mLastTarget = AttackTarget.mUniqueID;
            forgetsAt = null;
        }
        else if (DisplayMap.mLastTarget.Length > 0)
        {
            forgetsAt ??= Clock.Now + MemorySeconds;
            if (Clock.Now >= forgetsAt) ChangeLastTarget();
        }
    }

    private void ChangeLastTarget() => (DisplayMap.mLastTarget, forgetsAt) = ("", null);

    /// <summary>The road on the map ends where he is.</summary>
    private void ForgetPassedPoints()
    {
        var road = DisplayMap.mNpcMapLinePosList;
        for (var i = 0; i < road.Count; i++)
        {
            if (DisplayMap.CalPointDistance(road[i].X, road[i].Z, GetTransformX(), GetTransformZ()) > Passed) continue;
            road.RemoveAt(i);
            return;
        }
    }
}
