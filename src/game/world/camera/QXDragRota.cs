using System.Numerics;

namespace Lantern;

/// <summary>
/// How near the game's camera stands: three steps of the settings, and the mouse wheel between them. Sizes are what settings
/// store; the view takes its distance from them. Without <see cref="ScreenTouch"/> it turns a model that is dragged instead.
/// </summary>
public sealed class QXDragRota : Component
{
    public const float MaxFactor = 549.5f;
    public const float MinFactor = 157;

    /// <summary>At this size the lens stands where the table says.</summary>
    public const float UsualSize = 350;

    /// <summary>Notches of a wheel are larger than what the factor was made for.</summary>
    private const float WheelShare = 0.25f;
    private const float StepSeconds = 20 / 30f;
    private const float DegreesPerPixel = -2.5f;

    public static readonly int[] mSize = [300, 350, 450];
    public static int mCurSizeIndex;

    public bool ScreenTouch = true;
    public float ScrollWheelFactor = -150;

    /// <summary>On the way from one step to the next.</summary>
    public bool mIsStartChangeSize;
    public float mCurSize;
    public int mEndSize;
    public float mSpeed;

    /// <summary>What a drag turns, and where it must be held for that.</summary>
    public Node? mTran;
    public TouchArea? respondCollider;
    public bool useModeCamera;

    public static int GetCurSize() => mSize[mCurSizeIndex];

    /// <summary>From where the view stands now, whoever put it there.</summary>
    public static void SetGameCameraSize(float factor) => Apply(factor + (CameraController.instance is { Destroyed: false } camera
        ? camera.currentScaleDistance / camera.initScaleDistance * UsualSize
        : DisplayMap.GameCameraSize));

    public static TouchHit? QXRay(Vector3 pos) => Touch.Pick(new Vector2(pos.X, pos.Y));

    public static string BuildPath(Node? node) => !node ? "" : node.Parent ? $"{BuildPath(node.Parent)}/{node.Name}" : node.Name;

    /// <summary>On to the next of the three steps.</summary>
    public void SetGameCameraSize()
    {
        if (mIsStartChangeSize) return;
        mCurSize = GetCurSize();
        mCurSizeIndex = (mCurSizeIndex + 1) % mSize.Length;
        mEndSize = GetCurSize();
        Preferences.SetFloat(Setting3DStatic.KEY_CAMERA_SIZE, mEndSize);
        (mSpeed, mIsStartChangeSize) = (MathF.Abs(mEndSize - mCurSize) / StepSeconds, true);
    }

    public void SetCurSize(int param, int param1)
    {
        (mCurSize, mCurSizeIndex, mIsStartChangeSize) = (param, param1, false);
        Apply(param);
    }

    public bool HitPane(Vector3 inputpos) => QXRay(inputpos) is not null;

    public bool isRightHit(Vector3 inputpos) => ScreenTouch || respondCollider && QXRay(inputpos)?.Area == respondCollider;

    protected override void OnCreate()
    {
        if (!mTran) mTran = Node;
        if (!respondCollider) respondCollider = Node.GetAllBelow<TouchArea>(inactive: true).FirstOrDefault();
        if (!Node.Get<Camera>()) return;
        var size = Preferences.HasKey(Setting3DStatic.KEY_CAMERA_SIZE) ? Preferences.GetFloat(Setting3DStatic.KEY_CAMERA_SIZE) : UsualSize;
        if (Array.IndexOf(mSize, (int)size) is >= 0 and var step) mCurSizeIndex = step;
        Apply(size);
    }

    protected override void OnUpdate()
    {
        if (mIsStartChangeSize && !CameraShakeEffectManager.Instance.CheckIsScaling(CameraShakeEffectManager.mainCamera)) StepOn();
        var (input, pointer) = (Ui.Input, new Vector3(Ui.Input.Pointer, 0));
        if (ScreenTouch)
        {
            var turned = input.Wheel != 0 && DisplayMap.mTarget && !HitPane(pointer);
            if (turned) SetGameCameraSize(input.Wheel * ScrollWheelFactor * WheelShare);
        }
        else if (mTran && !useModeCamera && input.Fingers is [var finger] && isRightHit(pointer))
        {
            mTran.LocalAngles += new Vector3(0, finger.Moved.X * DegreesPerPixel, 0);
        }
    }

    private static void Apply(float size)
    {
        DisplayMap.GameCameraSize = Math.Clamp(size, MinFactor, MaxFactor);
        if (CameraController.instance is not { Destroyed: false } camera) return;
        (camera.currentScaleDistance, camera.currentScaleDamping) = (camera.DistanceOf(DisplayMap.GameCameraSize), camera.scaleDamping);
    }

    private void StepOn()
    {
        var (left, step) = (mEndSize - mCurSize, mSpeed * Clock.Delta);
        mIsStartChangeSize = MathF.Abs(left) > step;
        mCurSize = mIsStartChangeSize ? mCurSize + MathF.CopySign(step, left) : mEndSize;
        Apply(mCurSize);
    }
}
