using Lantern.Engine;

namespace Lantern;

/// <summary>
/// How near the game's camera stands: three steps of the settings, and the mouse wheel between them. Sizes are what settings
/// store; the view takes its distance from them.
/// </summary>
public sealed class QXDragRota : Component
{
    public const float MaxFactor = 549.5f;
    public const float MinFactor = 157;
    private const string SizeKey = "Setting_CAMERA_SIZE";

    /// <summary>Notches of a wheel are larger than what the factor was made for.</summary>
    private const float WheelShare = 0.25f;
    private const float StepSeconds = 0.4f;

    public static readonly int[] mSize = [300, 350, 450];
    public static int mCurSizeIndex;

    public float ScrollWheelFactor = -150;

    public static int GetCurSize() => mSize[mCurSizeIndex];

    public static void SetGameCameraSize(float factor) => Apply(DisplayMap.GameCameraSize + factor);

    /// <summary>On to the next of the three steps.</summary>
    public void SetGameCameraSize()
    {
        Motion.Kill(this, complete: true);
        var from = DisplayMap.GameCameraSize;
        mCurSizeIndex = (mCurSizeIndex + 1) % mSize.Length;
        Preferences.SetFloat(SizeKey, GetCurSize());
        Motion.Value(this, from, GetCurSize(), StepSeconds, Apply);
    }

    public void SetCurSize(int param, int param1)
    {
        mCurSizeIndex = param1;
        Apply(param);
    }

    protected override void OnCreate()
    {
        var size = Preferences.HasKey(SizeKey) ? Preferences.GetFloat(SizeKey) : mSize[0];
        mCurSizeIndex = Math.Max(0, Array.IndexOf(mSize, (int)size));
        DisplayMap.GameCameraSize = size;
        if (Preferences.HasKey(SizeKey)) Apply(size);
    }

    protected override void OnUpdate()
    {
        var wheel = Ui.Input.Wheel;
        if (wheel == 0 || !DisplayMap.mTarget || Touch.Pick(Ui.Input.Pointer) is not null) return;
        SetGameCameraSize(wheel * ScrollWheelFactor * WheelShare);
    }

    private static void Apply(float size)
    {
        DisplayMap.GameCameraSize = Math.Clamp(size, MinFactor, MaxFactor);
        if (CameraController.instance is not { Destroyed: false } camera) return;
        var share = (DisplayMap.GameCameraSize - MinFactor) / (MaxFactor - MinFactor);
        camera.currentScaleDistance = camera.minScaleDistance + share * (camera.maxScaleDistance - camera.minScaleDistance);
    }
}
