using System.Numerics;

namespace Lantern;

// How fast somebody is, from what the server says.
public partial class Player3D
{
    /// <summary>Steps of monsters last at least so long, in milliseconds, and are walked a little faster than they come.</summary>
    private const float ShortestStep = 300;
    private const float Haste = 0.9f;
    private const float Near = 1;

    private Vector2? lastReported;

    /// <param name="value">How long a step takes; for monsters, metres a second.</param>
    public void SetMoveSpeed(float value)
    {
        if (value > 0) moveSpeed = mObjectType == InterGhost.GHOST_TYPE_MONSTER ? value : Player3DMoveUtil.ConvertMoveSpeed(value) / 100;
    }

    public void SetMainMoveSpeed(float value)
    {
        if (value > 0) moveSpeed = Player3DMoveUtil.ConvertMainMoveSpeed(value) / 100;
    }

    /// <summary>A monster that lags behind is put where its last step ended, before the next one.</summary>
    public void SetLastRecMoveInfo(float nPosX, float nPosY)
    {
        if (mObjectType != InterGhost.GHOST_TYPE_MONSTER) return;
        if (lastReported is { } last && GroundAt(last.X, last.Y) is { } place && Vector3.Distance(place, Node.LocalPosition) < Near)
        {
            mPlayer3DRenderComponent.CatchUp(place - Node.LocalPosition);
            Node.LocalPosition = place;
        }
        lastReported = new Vector2(nPosX, nPosY);
    }

    /// <summary>A monster arrives when its next step is due.</summary>
    public float ConvertMoveSpeedByLastRec(float nPosX, float nPosY, float nWalkSpeedGap)
    {
        if (mObjectType != InterGhost.GHOST_TYPE_MONSTER) return nWalkSpeedGap;
        if (GroundAt(nPosX, nPosY) is not { } end) return nWalkSpeedGap;
        var seconds = MathF.Max(ShortestStep, nWalkSpeedGap) / 1000;
        return Vector3.Distance(Node.LocalPosition, end) / seconds * Haste;
    }
}
