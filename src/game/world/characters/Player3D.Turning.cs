using System.Numerics;

namespace Lantern;

// Where somebody looks. The figure stands in a node that is turned around, so its own angle is half a turn from his heading.
public partial class Player3D
{
    private int mDirection;
    private float? facing;

    /// <summary>One of eight, clockwise from north. The player's own turns only by himself.</summary>
    public int Direction
    {
        get => mDirection;
        set
        {
            mDirection = value;
            if (!mIsMain) Turn8(value);
        }
    }

    public void Turn8(int dir)
    {
        if (!IsLeap) Turn3D(dir * 45 + 180);
    }

    public void CheckTurn(int dir) => Turn8(dir);

    /// <summary>A new body looks where the old one did.</summary>
    public void AdjustAngle()
    {
        if (facing is { } angle) Turn3D(angle);
        else Turn8(Direction);
    }

    public void Turn3D(float playerAngleY)
    {
        if (float.IsNaN(playerAngleY) || !CanTurn()) return;
        var angle = ClothModleForceAngel != 0 ? ClothModleForceAngel : playerAngleY;
        facing = angle;
        var looks = mPlayer3DRenderComponent;
        Turn(looks.playerAnimator, angle);
        Turn(looks.playerMirrorAnimator, angle);
        if (!isOnMounting) Turn(looks.mountAnimator, angle);
    }

    public bool CanTurn() => Kind is not { _can_turn: 0 };

    public void TurnLook(Vector3 targetPos) => Turn3D(Player3DMoveUtil.GetAngle(targetPos, Node.LocalPosition));

    public void TurnLookPlayer(Player3D target) => TurnLook(target.GetTransformXYZ());

    /// <summary>Looks at a point, unless there is none, and stands still.</summary>
    public void SkillForceAdjustAngle(float toX, float toY)
    {
        if (toX != 0 || toY != 0) TurnLook(new Vector3(toX, 0, toY));
        StopMove();
    }

    public float GetAngleForServer() => Body ? Body.Node.LocalAngles.Y : 0;

    public Vector3 GetDirForPlayer(bool forward) => Body ? Body.Node.Forward * (forward ? 1 : -1) : Vector3.Zero;

    private static void Turn(Player3DAnimator? model, float angle)
    {
        if (model) model.Node.LocalAngles = new Vector3(0, angle, 0);
    }
}
