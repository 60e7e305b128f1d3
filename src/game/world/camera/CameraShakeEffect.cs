using System.Collections;
using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>
/// The movements of one camera. The game's camera is placed anew in every frame and asks for <see cref="Offset"/>; any other
/// one is moved from here.
/// </summary>
public sealed class CameraShakeEffect : Component
{
    /// <summary>The table counts in the camera's own ninetieths of a unit.</summary>
    private const float Unit = 1 / 90f;

    /// <summary>Speeds of the pulse are meant for this many steps a second.</summary>
    private const float StepsPerSecond = 30;

    public Node? cameraTrans;
    public Vector3 cameraBasePos;
    public bool horizontal;
    public bool vertical;
    public bool isScaling;
    public float curCameraDistance;

    private Shake? sideways;
    private Shake? upright;
    private Routine? horizontalCor;
    private Routine? verticalCor;
    private Routine? scaleCor;

    public Vector3 Offset => new(sideways?.Value ?? 0, upright?.Value ?? 0, 0);

    public bool CheckIsShaking() => sideways is not null || upright is not null;

    public int CheckShakingType() => CheckIsShaking() ? (horizontal ? 4 : 0) + (vertical ? 2 : 0) : 0;

    public bool CheckIsScaling() => isScaling;

    public void InitHorizontalShake(int shakeId, bool isGame)
    {
        if (horizontal || JsonDB.Get_camera_shake_eff_configDB(shakeId) is not { } row) return;
        RememberPlace();
        horizontal = true;
        var shake = new Shake(row._horizontal_speed, row._horizontal_count, row._horizontal_strength * Unit, row._horizontal_decay);
        horizontalCor = StartRoutine(Swing(shake, row._horizontal_delay, isGame, running => sideways = running, EndHorizontalShake));
    }

    public void InitVerticalShake(int shakeId, bool isGame)
    {
        if (vertical || JsonDB.Get_camera_shake_eff_configDB(shakeId) is not { } row) return;
        RememberPlace();
        vertical = true;
        var shake = new Shake(row._vertical_speed, row._vertical_count, row._vertical_strength * Unit, row._vertical_decay);
        verticalCor = StartRoutine(Swing(shake, row._vertical_delay, isGame, running => upright = running, EndVerticalShake));
    }

    /// <summary>Flies in or out and back.</summary>
    public void InitScale(int shakeId)
    {
        if (isScaling || JsonDB.Get_camera_shake_eff_configDB(shakeId) is not { } row) return;
        isScaling = true;
        scaleCor = StartRoutine(Pulse(row));
    }

    public void EndHorizontalShake()
    {
        horizontalCor?.Stop();
        sideways = null;
        horizontal = false;
        PutBack();
    }

    public void EndVerticalShake()
    {
        verticalCor?.Stop();
        upright = null;
        vertical = false;
        PutBack();
    }

    public void EndScale()
    {
        scaleCor?.Stop();
        isScaling = false;
    }

    public float GetLimitedDistanceValue(float curDistance) => CameraController.instance is { Destroyed: false } camera
        ? Math.Clamp(curDistance, camera.minScaleDistance, camera.maxScaleDistance)
        : curDistance;

    protected override void OnCreate()
    {
        cameraTrans = cameraTrans ? cameraTrans : Node;
        cameraBasePos = cameraTrans.LocalPosition;
    }

    private IEnumerator Swing(Shake shake, float delay, bool isGame, Action<Shake> start, Action end)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        start(shake);
        while (!shake.Done)
        {
            // While the view flies in or out it does not tremble.
            if (!isScaling) shake.Advance(Clock.Delta);
            if (!isGame && cameraTrans) cameraTrans.LocalPosition = cameraBasePos + Offset;
            yield return null;
        }
        end();
    }

    private IEnumerator Pulse(camera_shake_eff_configDB row)
    {
        if (row._scale_delay > 0) yield return Wait.Seconds(row._scale_delay);
        if (CameraController.instance is not { Destroyed: false } camera || row._scale_value == 1)
        {
            EndScale();
            yield break;
        }
        curCameraDistance = camera.CurrentCameraDistance;
        var far = GetLimitedDistanceValue(curCameraDistance * row._scale_value);
        var speed = row._scale_speed * Unit * StepsPerSecond;
        while (Fly(camera, far, speed)) yield return null;
        for (var held = 0f; held < row._scale_wait_time; held += Clock.Delta)
        {
            Fly(camera, far, speed);
            yield return null;
        }
        while (Fly(camera, camera.CurrentCameraDistance, speed)) yield return null;
        EndScale();
    }

    /// <summary>One step towards the distance; false when it is there or the view has nobody to follow.</summary>
    private bool Fly(CameraController camera, float distance, float speed)
    {
        if (!camera.cameraTarget) return false;
        var left = distance - curCameraDistance;
        var step = Math.Clamp(left, -speed * Clock.Delta, speed * Clock.Delta);
        curCameraDistance += step;
        camera.Node.Position = camera.cameraTarget.Position - camera.Node.Forward * curCameraDistance;
        return MathF.Abs(left) > MathF.Abs(step);
    }

    private void RememberPlace()
    {
        if (!CheckIsShaking() && cameraTrans) cameraBasePos = cameraTrans.LocalPosition;
    }

    private void PutBack()
    {
        if (!CheckIsShaking() && cameraTrans && !cameraTrans.Get<CameraController>()) cameraTrans.LocalPosition = cameraBasePos;
    }
}
