using System.Collections;

namespace Lantern;

/// <summary>The game's camera flies in or out, holds, and comes back. It takes <see cref="curCameraDistance"/> meanwhile.</summary>
public sealed partial class CameraShakeEffect
{
    /// <summary>Speeds of the table are meant for this many steps a second.</summary>
    private const float StepsPerSecond = 30;

    public int scaleSpeed = 2;
    public float scaleValue = 1.2f;
    public float scaleWaitTime = 1;
    public float scaleDelayTime;

    /// <summary>From the request to the end.</summary>
    public bool isScaling;

    /// <summary>On its way, neither waiting nor holding.</summary>
    public bool playingScale;
    public float curCameraDistance;

    private Routine? scaleCor;

    private static CameraController? Game => CameraController.instance;

    private float Step => scaleSpeed * CameraController.Unit * StepsPerSecond * Clock.Delta;

    public bool CheckIsScaling() => isScaling;

    public void InitScale(int shakeId)
    {
        if (isScaling) return;
        isScaling = true;
        scaleCor = StartRoutine(BeginScale(shakeId));
    }

    public bool ResetScaleValue(int shakeId)
    {
        if (JsonDB.Get_camera_shake_eff_configDB(shakeId) is not { } row) return false;
        scaleSpeed = row._scale_speed;
        scaleValue = row._scale_value;
        scaleWaitTime = row._scale_wait_time;
        scaleDelayTime = row._scale_delay;
        return true;
    }

    public IEnumerator BeginScale(int shakeId)
    {
        // Without a speed it would never come back.
        if (ResetScaleValue(shakeId) && scaleValue != 1 && scaleSpeed > 0 && Game is { Destroyed: false } camera)
        {
            curCameraDistance = camera.CurrentCameraDistance;
            if (scaleDelayTime > 0) yield return Wait.Seconds(scaleDelayTime);
            var far = GetLimitedDistanceValue(curCameraDistance * scaleValue);
            while (FlyTo(far)) yield return null;
            if (scaleWaitTime > 0) yield return Wait.Seconds(scaleWaitTime);
            while (FlyTo(camera.CurrentCameraDistance)) yield return null;
        }
        EndScale();
    }

    /// <param name="isUp">Towards the character.</param>
    public void ScaleCamera(bool isUp) => curCameraDistance += isUp ? -Step : Step;

    public void EndScale()
    {
        scaleCor?.Stop();
        isScaling = playingScale = false;
    }

    public float GetLimitedDistanceValue(float curDistance) =>
        Game is { Destroyed: false } camera ? Math.Clamp(curDistance, camera.minScaleDistance, camera.maxScaleDistance) : curDistance;

    /// <summary>One step; false when it is there or the view has nobody to follow.</summary>
    private bool FlyTo(float distance)
    {
        playingScale = Game is { Destroyed: false, cameraTarget.Destroyed: false } && MathF.Abs(distance - curCameraDistance) > Step;
        if (playingScale) ScaleCamera(distance < curCameraDistance);
        else curCameraDistance = distance;
        return playingScale;
    }
}
