using System.Numerics;

namespace Lantern;

// Dashes and knocks: straight over the ground in fixed steps, drawn smoothly between them.
public partial class Player3D
{
    public float quickMoveSpeed = 600;

    /// <summary>0 over the ground, 1 through the air.</summary>
    public int quickMoveType;

    private Vector2? slideTarget;
    private Vector3 slideFrom;
    private Vector3 slideTo;

    /// <summary>Where it was drawn last; anywhere else, somebody has put it there.</summary>
    private Vector3? slideDrawn;

    public float quickMoveX => slideTarget?.X ?? 0;

    public float quickMoveZ => slideTarget?.Y ?? 0;

    public void QuickMoveToLogic(float logicX, float logicZ, float speed)
    {
        quickMoveSpeed = speed;
        slideTarget = new Vector2(logicX, logicZ);
        if (IsWalking) StopMove();
    }

    public void DelayQuickMoveToLogic(float logicX, float logicY, float speed, float delayTime) =>
        After(delayTime, () => DelayQuickMoveToLogicImpl(logicX, logicY, speed));

    /// <summary>Ends it where it was meant to end.</summary>
    public void StopQuickMove()
    {
        if (slideTarget is { } end && GroundAt(end.X, end.Y) is { } place) Node.LocalPosition = place;
        slideTarget = null;
    }

    /// <summary>Puts somebody somewhere, and there he stands.</summary>
    public void ForceIdle(int dir, float logicX, float logicY, bool doubleMountNoRotate = false)
    {
        SetPositionLogic(logicX, logicY);
        slideTarget = null;
        if (IsWalking) StopMove();
        LoggerHelper.Warning($"ForceIdle-------->{logicX}    {logicY}");
        if (!doubleMountNoRotate) CheckTurn(dir);
    }

    public void QuickMoveImpl()
    {
        if (slideTarget is not { } target) return;
        BeginStep();
        var from = new Vector2(slideTo.X, slideTo.Z);
        var distance = Vector2.Distance(from, target);
        if (distance < Arrived)
        {
            slideTarget = null;
            return;
        }
        var next = distance <= LastStep ? target : from + (target - from) * MathF.Min(1, Clock.FixedStep * quickMoveSpeed / distance);
        if (GroundAt(next.X, next.Y) is not { } place)
        {
            slideTarget = null;
            return;
        }
        slideTo = place;
        if (mIsMain) TryTriggerGhostItem();
    }

    /// <summary>Whole steps that one can go that way before the ground ends.</summary>
    internal int FreeSteps(Vector3 way, int most)
    {
        var swims = false;
        var free = 0;
        while (free < most && GameRecastManager._instance.Snap(Node.LocalPosition + way * (free + 1), ref swims) is not null) free++;
        return free;
    }

    private void BeginStep()
    {
        if (slideDrawn != Node.LocalPosition) slideTo = Node.LocalPosition;
        slideFrom = slideTo;
        slideDrawn = Node.LocalPosition;
    }

    private void DrawSlide()
    {
        if (slideDrawn is null) return;
        var goesOn = slideTarget is not null || IsLeapStageCount != 0;
        if (slideDrawn == Node.LocalPosition) Node.LocalPosition = goesOn ? Vector3.Lerp(slideFrom, slideTo, Clock.FixedShare) : slideTo;
        slideDrawn = goesOn ? Node.LocalPosition : null;
    }

    private void DelayQuickMoveToLogicImpl(float logicX, float logicY, float speed)
    {
        if (!IsLeap) QuickMoveToLogic(logicX, logicY, speed);
    }
}
