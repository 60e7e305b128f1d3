using System.Numerics;

namespace Lantern;

// Walking: one target at a time, a step towards it in every frame.
public partial class Player3D
{
    private const float Arrived = 0.01f;
    private const float LastStep = 0.1f;
    private const float Report = 0.5f;

    /// <summary>After a pause of the whole program nobody walks through walls.</summary>
    private const float LongestFrame = 0.1f;

    /// <summary>The next word of where somebody else goes may come a little late; so long his legs go on, slowly.</summary>
    private const float Stride = 0.12f;
    private const float Creeping = 0.01f;

    private const float TurnRate = 20;
    private const float SmallTurnRate = 4;
    private const float SmallTurn = 40;

    /// <summary>Follows a road that was found.</summary>
    public bool mFinding;

    /// <summary>Walks at most.</summary>
    public bool mDisableRun;

    /// <summary>Metres a second.</summary>
    public float moveSpeed = 1;

    /// <summary>The place that the server was last told.</summary>
    public Vector3 lastPos;

    private Vector2? walkTarget;
    private double? standsAt;
    private object? boxedId;

    public float moveTargetPixelX => walkTarget?.X ?? 0;

    public float moveTargetPixelZ => walkTarget?.Y ?? 0;

    public bool IsWalking => walkTarget is not null;

    private Vector2 Ground => new(Node.LocalPosition.X, Node.LocalPosition.Z);

    /// <summary>The server says where it walks; the next message replaces the target.</summary>
    public virtual void Walk(int dir, float newX, float newY) => HandleActionWalk(dir, newX, newY);

    public virtual void Run(int dir, int nx, int ny) => HandleActionRun(dir, nx, ny);

    public void HandleActionWalk(int dir, float newX, float newY) => MoveLogic(newX, newY);

    public void HandleActionRun(int dir, float newX, float newY)
    {
        MoveLogic(newX, newY);
        CurrentAction = mDisableRun && !mSpecialMonster ? PLAYER_ACTION_WALK : PLAYER_ACTION_RUN;
    }

    public void MoveLogic(float x, float z)
    {
        if (!IsLeap) MovePixel(x, z);
    }

    public void MovePixel(float x, float z)
    {
        if (mIsCollect) EndCollect();
        (walkTarget, slideTarget, standsAt) = (new Vector2(x, z), null, null);
        if (!mPlayer3DRenderComponent.IsDrinking()) return;
        if (mIsMain) DisplayMap.mIsSitting = false;
        mPlayer3DRenderComponent.Drink(false);
    }

    public void StopMove()
    {
        (walkTarget, standsAt) = (null, null);
        mPlayer3DRenderComponent.SetSwimEffect(true, 0);
        Animate(static model => model.Stop());
    }

    public void MoveImpl()
    {
        if (Clock.Now >= standsAt) StopMove();
        if (walkTarget is not { } target || isDie || mIsMain && !CanMove()) return;
        var seconds = MathF.Min(Clock.RealDelta, LongestFrame);
        var from = Ground;
        var distance = Vector2.Distance(from, target);
        if (distance < Arrived)
        {
            Arrive();
            return;
        }
        TurnTo(target, seconds);
        var next = distance <= LastStep ? target : from + (target - from) * MathF.Min(1, moveSpeed * seconds / distance);
        if (GroundAt(next.X, next.Y) is not { } point) return;
        Node.LocalPosition = point;
        Animate(static model => model.Run());
        Pace(moveSpeed);
        mPlayer3DRenderComponent.SetSwimEffect(true, 1);
        MsgDispatch.SendMsg("mHeroSound_Walk", boxedId ??= mParam, true);
        if (mIsMain) Walked(from, next, point);
    }

    private void Arrive()
    {
        if (mIsMain)
        {
            StopMove();
            return;
        }
        (walkTarget, standsAt) = (null, Clock.Now + Stride);
        Pace(Creeping);
    }

    /// <summary>Legs go as fast as the ground passes under them.</summary>
    private void Pace(float speed)
    {
        if (mPlayer3DRenderComponent.mountAnimator.OrNull()?.animator.OrNull() is { } mount) mount.GroundSpeed = speed;
        if (Body.OrNull()?.animator.OrNull() is { } body) body.GroundSpeed = speed;
    }

    /// <summary>Who walks by hand stops at walls; on a road he slides along them.</summary>
    private void Walked(Vector2 from, Vector2 next, Vector3 point)
    {
        if (!mFinding && !UIJoystickView.isDrag && Vector2.Distance(new(point.X, point.Z), next) >= Arrived) StopMove();
        if (Vector2.Distance(next, new Vector2(lastPos.X, lastPos.Z)) < Report || Vector2.Distance(from, next) <= Arrived) return;
        var direction = Player3DMoveUtil.GetDirection(from.X, from.Y, next.X, next.Y);
        if (direction < 0) return;
        Global.mInterClient.OrNull()?.SlowWalk(direction, next.X, next.Y);
        lastPos = new Vector3(next.X, 0, next.Y);
        TryTriggerGhostItem();
        if (Body) CheckIsTriggerLeap();
    }

    private void TurnTo(Vector2 target, float seconds)
    {
        if (!Body) return;
        var now = Player3DMoveUtil.FormatAngle(GetAngleForServer());
        var goal = Player3DMoveUtil.FormatAngle(Player3DMoveUtil.GetAngle(new Vector3(target.X, 0, target.Y), Node.LocalPosition));
        var rate = mFinding && MathF.Abs(now - goal) < SmallTurn ? SmallTurnRate : TurnRate;
        Turn3D(Angles.Lerp(now, goal, seconds * rate));
    }

    /// <summary>Body, passenger, mount, cloak and wings move as one.</summary>
    private void Animate(Action<Player3DAnimator> act)
    {
        var looks = mPlayer3DRenderComponent;
        if (looks.playerAnimator) act(looks.playerAnimator);
        if (looks.playerMirrorAnimator) act(looks.playerMirrorAnimator);
        if (looks.mountAnimator) act(looks.mountAnimator);
        if (looks.cloakAniAnimator) act(looks.cloakAniAnimator);
        if (looks.wingAnimator) act(looks.wingAnimator);
    }

    public void TryTriggerGhostItem()
    {
        if (Global.mInterClient is not { Destroyed: false } session) return;
        foreach (var thing in session.mMap.mGhosts.Values)
        {
            if (thing.mType != InterGhost.GHOST_TYPE_GHOST_ITEM) continue;
            if (Vector2.Distance(Ground, new Vector2(thing.mX, thing.mY)) > thing.mHair) continue;
            session.TriggerGhostItem(thing.mID, thing.mX, thing.mY, GetTransformX(), GetTransformZ());
            return;
        }
    }
}
