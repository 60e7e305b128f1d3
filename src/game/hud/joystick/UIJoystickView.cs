using System.Numerics;

namespace Lantern;

/// <summary>The stick that walks the player's character; a tap on it mounts or dismounts.</summary>
public sealed partial class UIJoystickView : Component, ITouched
{
    private const float KeepMountedAfterLeap = 1.5f;

    /// <summary>The knob is pulled out: the character slides along walls instead of stopping.</summary>
    public static bool isDrag;

    public Node? mountState_go;
    public Node? Target;
    public float minDragRadius = 8;
    public float maxDragRadius = 70;
    public Sprite? JoystickRing;
    public Sprite? mountState_spr;
    public Node? tips_tf;
    public bool isTouch;
    public bool isAnchorTran;
    public bool haveMount;
    public int angle_Num;
    public int direction = -1;
    public int showMountTipsLevel;
    public string showMountTipsText = "";
    public Vector3 showMountTipsTweenPos;

    private TouchArea? mCollider;
    private Vector2 steered;
    private DelayedCall? mounting;

    public static UIJoystickView? Instance { get; private set; }

    bool ITouched.TakesDrags => true;

    private Vector3 Knob => Target ? Target.LocalPosition : Vector3.Zero;

    public void AddListeners()
    {
        this.Listen<object?>((int)InterMsg.InterProtocol.cNotifyLevelChange, cNotifyLevelChange);
        this.Listen<object?>(100219, UpdateMainPlayerMountStatus);
    }

    public void AddUIListeners()
    {
        if (mountState_go) mountState_go.OnClick(MountStateClick);
    }

    public void UpdateMainPlayerMountStatus(object? param) { }

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>Keys pull the knob like a finger does; zero lets it go.</summary>
    public void Steer(Vector2 way)
    {
        if (isTouch || (way == Vector2.Zero && steered == Vector2.Zero)) return;
        if (steered == Vector2.Zero) StopWhatRuns();
        steered = way;
        if (way == Vector2.Zero) LetGo();
        else Pull(way * maxDragRadius);
    }

    void ITouched.OnPress(bool isDown)
    {
        if (tips_tf && tips_tf.ActiveSelf)
        {
            tips_tf.SetActive(false);
            // It may have come while he held the stick: letting go still stops him.
            if (isDown || !isTouch) return;
        }
        if (isDown)
        {
            isTouch = true;
            if (Target) Motion.Kill(Target);
            StopWhatRuns();
            return;
        }
        MountStateClick();
        isTouch = false;
        LetGo();
    }

    void ITouched.OnDrag(Vector2 delta)
    {
        if (!isTouch || !Target || !Target.Parent) return;
        var place = Target.Parent.ToLocal(Touch.LastWorldPlace);
        Pull(new Vector2(place.X, place.Y));
        StopWhatRuns();
    }

    protected override void OnCreate()
    {
        Instance = this;
        mCollider = Node.Need<TouchArea>();
        if (tips_tf) tips_tf.SetActive(false);
        AddUIListeners();
        AddListeners();
    }

    protected override void OnEnable()
    {
        InitMountTips();
        haveMount = false;
        cNotifyLevelChange(null);
    }

    protected override void OnDisable()
    {
        mounting?.Cancel();
        // Nobody tells a hidden stick that the finger was lifted.
        isTouch = false;
        LetGo();
    }

    protected override void OnUpdate()
    {
        AutoUpMount3D();
        isAnchorTran = true;
        var travels = UIMsgReceive.instance.OrNull()?.GameCameraEffect is { Destroyed: false, showLoading: true };
        if (mCollider) mCollider.Enabled = !travels;
        if (isDrag) Turn();
    }

    private void Pull(Vector2 offset)
    {
        var length = offset.Length();
        if (length <= minDragRadius || !Target) return;
        if (length > maxDragRadius) offset *= maxDragRadius / length;
        Target.LocalPosition = new Vector3(offset, 0);
        isDrag = true;
    }

    private void LetGo()
    {
        isDrag = false;
        direction = -1;
        XmlDataParse.JoystickDown = false;
        if (Target) Target.LocalPosition = Vector3.Zero;
    }

    /// <summary>Whoever takes the stick does not want to be led any more.</summary>
    private static void StopWhatRuns()
    {
        if (DisplayMap.mTarget && !isDrag) DisplayMap.mTarget.StopAutoMove();
        DisplayMap.mIsOutHookPoint = false;
        DisplayMap.SetmAutoFightState(0);
        DisplayMap.mIsDoingTask = DisplayMap.mIsCrossAuto = DisplayMap.mIsPickUpItem = false;
        XmlDataParse.JoystickDown = true;
        XmlDataParse.BeginPickUp = false;
        DisplayMap.ResetLastFindData();
    }
}
