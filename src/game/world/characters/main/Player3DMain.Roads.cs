using System.Numerics;

namespace Lantern;

// Walking by himself: to a place, along a road from point to point.
public partial class Player3DMain
{
    private const float SamePlace = 0.01f;
    private const float Nearly = 0.02f;

    /// <summary>What is left of the road, the next point first; none when there is no way.</summary>
    public List<Vector3>? mNavPosArray = [];

    /// <summary>How near is near enough.</summary>
    public float mFindingRange = Nearly;
    public bool mAStarFinding;

    public Vector2? RoadTarget { get; private set; }

    public float mFindingTargetX => RoadTarget?.X ?? -1;

    public float mFindingTargetY => RoadTarget?.Y ?? -1;

    public void AutoGoToNavPos(Vector3 pos, float range)
    {
        if (IsWeddingPartyMode(true) || IsDoubleMountFollow(true)) return;
        CancelFly();
        StopAutoGotoLogic();
        (RoadTarget, mFindingRange, mFinding) = (new Vector2(pos.X, pos.Z), range, true);
        if (!Loading && (!Body || IsState(Player3DAnimator.STATE_IDLE_TAG) || IsState(Player3DAnimator.STATE_MOUNT_IDLE_TAG))) DoFindRoad();
    }

    /// <summary>No nearer than he has to.</summary>
    public void AutoGotoNavPosHasDis(float x, float z, float range) =>
        AutoGoToNavPos(Player3DMoveUtil.LongDistanceAttackPointHandle(x, z, range), Nearly);

    /// <summary>On in this frame. He has arrived when he is near enough, or as near as one can get.</summary>
    public void DoFindRoad()
    {
        if (RoadTarget is not { } goal) return;
        if (IsNear(goal, mFindingRange))
        {
            StopAndGotoEnd();
            return;
        }
        if (mAStarFinding && NavMeshFindRoadMove()) return;
        StartNavMeshFindRoad();
        if (mNavPosArray is null)
        {
            Global.Alert(Global.GetTip("P_DM_10541", (int)goal.X, (int)goal.Y, ""));
            StopAutoGotoLogic();
        }
        else if (!NavMeshFindRoadMove()) StopAndGotoEnd();
    }

    public void StartNavMeshFindRoad()
    {
        if (RoadTarget is not { } goal) return;
        (mAStarFinding, leapNext, afterLeap) = (true, false, null);
        mNavPosArray = GameRecastManager._instance.FindRoad(Node.LocalPosition, new Vector3(goal.X, 0, goal.Y));
        if (mNavPosArray is { Count: > 0 } road && LeapsOn(road)) afterLeap = goal;
    }

    /// <summary>Sends him on to the next point; false when the road is used up.</summary>
    public bool NavMeshFindRoadMove()
    {
        while (mNavPosArray is [var next, ..] && IsNear(new Vector2(next.X, next.Z), SamePlace)) mNavPosArray.RemoveAt(0);
        if (mNavPosArray is not [var point, ..]) return false;
        if (moveTargetPixelX != point.X || moveTargetPixelZ != point.Z) MoveLogic(point.X, point.Z);
        return true;
    }

    public void StoptNavMeshFindRoad()
    {
        mAStarFinding = false;
        mNavPosArray = [];
    }

    /// <summary>Where he was going is forgotten; he takes his last step.</summary>
    public void StopAutoGotoLogic()
    {
        StoptNavMeshFindRoad();
        (mFindingRange, RoadTarget, mFinding, FindRoadAttack, leapNext) = (0, null, false, false, false);
    }

    public void StopAndGotoEnd()
    {
        var attack = FindRoadAttack;
        var arrived = mFinding;
        StopAutoGotoLogic();
        if (arrived) MsgDispatch.SendMsg(LocalMsgType.GOTOEND, attack);
    }

    /// <summary>The road to where he is going begins at his present place.</summary>
    public void ResetAutoMeshFindRoad()
    {
        StartNavMeshFindRoad();
        if (DisplayMap.mIsCrossAuto) NavMeshFindRoadMove();
    }

    private bool IsNear(Vector2 place, float range) =>
        UtilGameHelper.CheckPosIsEqual(GetTransformX(), GetTransformZ(), place.X, place.Y, range);

    /// <summary>The road leads over a place to leap from, and past the one where he lands.</summary>
    private static bool LeapsOn(List<Vector3> road)
    {
        foreach (var (i, from) in road.Index())
        {
            if (DisplayMap.IsLeapPoint(from.X, from.Z) is not (>= 0 and var id)) continue;
            return road.Skip(i + 1).Any(to => DisplayMap.IsLeapEndPoint(to.X, to.Z, id));
        }
        return false;
    }
}
