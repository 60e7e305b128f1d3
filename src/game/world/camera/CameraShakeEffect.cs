using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>
/// The movements of one camera. The game's camera is placed anew in every frame and asks for <see cref="Offset"/>; any other
/// one is moved from here.
/// </summary>
public sealed partial class CameraShakeEffect : Component
{
    public Node? cameraTrans;
    public Vector3 cameraBasePos;

    /// <summary>Asked for, and perhaps still waiting for its moment.</summary>
    public bool horizontal, vertical;

    private Shake? sideways;
    private Shake? upright;
    private Routine? horizontalCor;
    private Routine? verticalCor;

    public bool isShaking => sideways is { Started: true } || upright is { Started: true };

    public float curHorizontalValue => sideways?.Value ?? 0;

    public float curVerticalValue => upright?.Value ?? 0;

    /// <summary>To the right and upwards, as the lens sees it.</summary>
    public Vector3 Offset => new(curHorizontalValue, curVerticalValue, 0);

    public bool CheckIsShaking() => isShaking;

    public int CheckShakingType() => isShaking ? (horizontal ? 4 : 0) + (vertical ? 2 : 0) : 0;

    public void InitHorizontalShake(int shakeId, bool isGame)
    {
        if (horizontal) return;
        RememberPlace();
        horizontal = true;
        horizontalCor = StartRoutine(BeginHorizontalShake(shakeId, isGame));
    }

    public void InitVerticalShake(int shakeId, bool isGame)
    {
        if (vertical) return;
        RememberPlace();
        vertical = true;
        verticalCor = StartRoutine(BeginVerticalShake(shakeId, isGame));
    }

    public IEnumerator BeginHorizontalShake(int shakeId, bool isGame) =>
        Swing(ResetHorizontalValue(shakeId) ? sideways : null, isGame, EndHorizontalShake);

    public IEnumerator BeginVerticalShake(int shakeId, bool isGame) =>
        Swing(ResetVerticalValue(shakeId) ? upright : null, isGame, EndVerticalShake);

    /// <summary>False when the table has no such row.</summary>
    public bool ResetHorizontalValue(int shakeId)
    {
        if (JsonDB.Get_camera_shake_eff_configDB(shakeId) is not { } row) return false;
        var strength = row._horizontal_strength * CameraController.Unit;
        sideways = new Shake(row._horizontal_speed, row._horizontal_count, strength, row._horizontal_decay, row._horizontal_delay);
        return true;
    }

    public bool ResetVerticalValue(int shakeId)
    {
        if (JsonDB.Get_camera_shake_eff_configDB(shakeId) is not { } row) return false;
        var strength = row._vertical_strength * CameraController.Unit;
        upright = new Shake(row._vertical_speed, row._vertical_count, strength, row._vertical_decay, row._vertical_delay);
        return true;
    }

    public void EndHorizontalShake()
    {
        horizontalCor?.Stop();
        PutBack(horizontal && !vertical);
        (sideways, horizontal) = (null, false);
    }

    public void EndVerticalShake()
    {
        verticalCor?.Stop();
        PutBack(vertical && !horizontal);
        (upright, vertical) = (null, false);
    }

    protected override void OnCreate()
    {
        cameraTrans = cameraTrans ? cameraTrans : Node;
        cameraBasePos = cameraTrans.LocalPosition;
    }

    /// <summary>Routines end with their node, and a movement that never ended would keep all later ones away.</summary>
    protected override void OnDisable()
    {
        EndHorizontalShake();
        EndVerticalShake();
        EndScale();
    }

    private IEnumerator Swing(Shake? shake, bool isGame, Action end)
    {
        while (shake is { Done: false })
        {
            // While the view flies in or out it does not tremble.
            if (!playingScale) shake.Advance(Clock.Delta);
            if (!isGame && cameraTrans) cameraTrans.LocalPosition = cameraBasePos + Offset;
            yield return null;
        }
        end();
    }

    private void RememberPlace()
    {
        if (!horizontal && !vertical && cameraTrans) cameraBasePos = cameraTrans.LocalPosition;
    }

    private void PutBack(bool wasTheLast)
    {
        if (wasTheLast && cameraTrans && !cameraTrans.Get<CameraController>()) cameraTrans.LocalPosition = cameraBasePos;
    }
}
