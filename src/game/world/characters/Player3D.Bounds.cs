using System.Numerics;

namespace Lantern;

// The way through the air of one bound: it rises, flies and lands, each in its time.
public partial class Player3D
{
    private const int Parabola = 1, Segments = 2;
    private const int Rising = 1, Flying = 2, Landing = 3;
    private const float Milliseconds = 1000;

    public int pathType = Parabola;

    /// <summary>Which of the leaping movements goes with it.</summary>
    public int leapAniType = 1;

    /// <summary>1 rises, 2 flies, 3 lands; 0 on the ground.</summary>
    public int IsLeapStageCount;

    // Milliseconds of the three stages, and of all
    public int currentleapTime;
    public int currentflyingTime;
    public int currentlandingTime;
    public float leapMoveTime = Milliseconds;

    /// <summary>Seconds in the air.</summary>
    public float currentMoveTime;

    public Vector3 TfBegin;
    public Vector3 TfEnd;

    /// <summary>What a parabola is drawn towards, and the corners of a way in three straight pieces.</summary>
    public Vector3 MiddlePoint3;
    public Vector3[] leapPoints = [];

    /// <summary>Where the last step has brought him.</summary>
    public Vector3 LerpPoint3;

    public void QuickMoveLeapImpl()
    {
        if (IsLeapStageCount == 0) return;
        if (pathType == Segments && leapPoints.Length > 0) LeapPath();
        else ParabolaPath();
    }

    /// <summary>One step later: how much of the bound lies behind him, where all of it is <paramref name="time"/>.</summary>
    public float GetTimeProportion(float time)
    {
        currentMoveTime += Clock.FixedStep;
        return leapMoveTime > 0 ? currentMoveTime / leapMoveTime * time : time;
    }

    public void ParabolaPath()
    {
        var t = MathF.Min(1, GetTimeProportion(Milliseconds));
        FlyTo((1 - t) * (1 - t) * TfBegin + 2 * t * (1 - t) * MiddlePoint3 + t * t * TfEnd, t);
    }

    public void LeapPath()
    {
        var share = MathF.Min(1, GetTimeProportion(Milliseconds));
        var (time, flies, lands) = (share * leapMoveTime, currentleapTime, currentleapTime + currentflyingTime);
        FlyTo(time < flies ? Vector3.Lerp(leapPoints[0], leapPoints[1], time / currentleapTime)
            : time < lands ? Vector3.Lerp(leapPoints[1], leapPoints[2], (time - flies) / currentflyingTime)
            : Vector3.Lerp(leapPoints[2], leapPoints[3], (time - lands) / Math.Max(1, currentlandingTime)), share);
    }

    /// <summary>A bound of an unknown kind takes no time, and still ends on the other side.</summary>
    private void BeginBound(jumpmapdataDB row, Vector3 from, Vector3 to)
    {
        int Stage(int time, int speed) => speed == 0 || row._pathtype is not (Parabola or Segments) ? 0 : time / speed;

        (pathType, leapAniType, TfBegin, TfEnd) = (row._pathtype, row._jumpani, from, to);
        currentleapTime = Stage(row._leaptime, row._leapspeed);
        currentflyingTime = Stage(row._flyingtime, row._flyingspeed);
        currentlandingTime = Stage(row._landingtime, row._landingspeed);
        (leapMoveTime, currentMoveTime, IsLeapStageCount) = (currentleapTime + currentflyingTime + currentlandingTime, 0, Rising);
        MiddlePoint3 = (from + to) / 2 + new Vector3(0, row._jumphight, 0);
        leapPoints = [];
        if (row._jumpMiddlePointData is not [var first, var second, ..]) return;
        var risen = MathCastHelper.GetTargetBoundPoint(to, from, -first.X, first.Y);
        var sinking = MathCastHelper.GetTargetBoundPoint(from, to, -second.X, second.Y);
        leapPoints = [from, risen, sinking, to];
    }

    private void FlyTo(Vector3 place, float share)
    {
        BeginStep();
        slideTo = LerpPoint3 = place;
        var time = share * leapMoveTime;
        var stage = time < currentleapTime ? Rising : time < currentleapTime + currentflyingTime ? Flying : Landing;
        if (stage == Landing && IsLeapStageCount != Landing && Body) Body.Landing(leapAniType);
        IsLeapStageCount = stage;
        if (share < 1) return;
        // What follows begins on the ground.
        (Node.LocalPosition, slideDrawn, IsLeapStageCount) = (TfEnd, null, 0);
        CheckHasNextLeap();
    }
}
