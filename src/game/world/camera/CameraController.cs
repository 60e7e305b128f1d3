/*
 * Keeps the lens on an orbit around the followed character. Fingers, resets, map changes and
 * automatic turns set a wanted heading, tilt and distance, mostly together with a damping that
 * says how fast to get there. OnUpdate decides whether the view may turn by itself; OnLateUpdate
 * then runs MoveCamera3D, which reads the fingers, lets Orbit take one step and places the lens. A
 * pulse of CameraShakeEffect takes over the distance while it lasts, and both fingers and Orbit
 * rest.
 */
using System.Numerics;

namespace Lantern;

/// <summary>Circles around the player's character: a heading, a tilt and a distance, each reached smoothly.</summary>
public sealed partial class CameraController : Component
{
    /// <summary>
    /// Seconds between two looks at the fight, and also what each look adds to currentAutoRotTime.
    /// </summary>
    private const float AutoRotationPeriod = 0.5f;

    /// <summary>So fast that the next placement stands where it should.</summary>
    private const float AtOnce = float.MaxValue;

    /// <summary>The lens stays this far above the ground.</summary>
    private const float GroundClearance = 0.4f;

    public Node? cameraTarget;
    public float cameraTargetHeight;
    public float currentCameraDistance;
    public float currentScaleDistance;
    /// <summary>
    /// Times the frame's seconds, this is the share of the remaining way covered in one step; the
    /// same holds for currentRotateDamping.
    /// </summary>
    public float currentScaleDamping;
    public float currentRotateDamping;
    public float targetAngleX = 21;

    /// <summary>Where the view looks; walking follows it.</summary>
    public float targetAngleY;
    public bool isAutoTrack;
    public float currentAutoRotTime;
    public float autoRotFrequency = AutoRotationPeriod;

    /// <summary>The flat view: fingers turn it but do not tilt it.</summary>
    public bool isLockYAxis;
    /// <summary>
    /// The distance from before the stage, given back on the map that follows it.
    /// </summary>
    public float originalScaleDistance;

    private DelayedCall? swinging;

    // Where the orbit stands. The lens itself may have been lifted by a hill.
    private float yaw;
    private float pitch;

    public enum CameraOpMode
    {
        Camera2DMode = 0,
        Camera3DMode = 1,
    }

    /// <summary>
    /// Set in OnCreate and not cleared when the camera goes, so readers have to check Destroyed.
    /// </summary>
    public static CameraController? instance { get; private set; }

    public float CurrentCameraDistance => currentCameraDistance;

    /// <summary>Whom the view follows: on a shared mount the one who rides it.</summary>
    private static Player3D? Followed
    {
        get
        {
            if (!DisplayMap.mTarget) return null;
            return DisplayMap.mTarget.mDoubleMountMain ? DisplayMap.mTarget.mDoubleMountMain : DisplayMap.mTarget;
        }
    }

    /// <summary>
    /// Null when any link from the character to its animator is missing; ResetCamera and AutoCamera
    /// then leave the view as it is.
    /// </summary>
    public Player3DAnimator? GetPlayerAnimator() => Followed.OrNull()?.mPlayer3DRenderComponent.OrNull()?.playerAnimator;

    public void LockCameraYAxis(bool isLockYAxis)
    {
        this.isLockYAxis = isLockYAxis;
        ResetCamera(isLockYAxis ? CameraOpMode.Camera2DMode : CameraOpMode.Camera3DMode);
    }

    /// <summary>Behind the character, as the mode wants it.</summary>
    public void ResetCamera(CameraOpMode mode)
    {
        if (!GetPlayerAnimator()) return;
        targetAngleY = FollowedHeading();
        (targetAngleX, currentScaleDistance) = mode == CameraOpMode.Camera3DMode
            ? (angleX3D, scaleDistance3D)
            : (angleX2D, scaleDistance2D);
        currentScaleDamping = scalePingPongDamping;
        currentRotateDamping = rotatePingPongDamping;
    }

    public void SetAutoCameraTrack(bool isAuto)
    {
        // OnUpdate calls this in every frame. Without this return the timer would start over each
        // time and never come due.
        if (isAutoTrack == isAuto) return;
        isAutoTrack = isAuto;
        swinging?.Cancel();
        if (isAuto) swinging = Every(autoTrackTriggerTime, autoTrackTriggerTime, AutoCamera);
    }

    /// <summary>Swings behind a character that runs towards the lens.</summary>
    public void AutoCamera()
    {
        if (!GetPlayerAnimator()) return;
        var heading = FollowedHeading();
        // At a threshold of 100, a view at 10 degrees swings for a heading of 170 but stays for
        // one of 90.
        if (MathF.Abs(Angles.Difference(Node.WorldAngles.Y, heading)) <= autoTrackAngleThreshold) return;
        (targetAngleY, targetAngleX, currentScaleDistance) = (heading, angleX2D, scaleDistance2D);
        (currentRotateDamping, currentScaleDamping) = (autoTrackRotateDamping, autoTrackScaleDamping);
    }

    public void cNotifyMapEnter(object? param)
    {
        if (Global.mInterClient.OrNull()?.mMainCharacter is not { } character) return;
        // mDir counts in steps of 45 degrees, so 2 means a heading of 90.
        DefaultyMoveCamera(isLockYAxis ? angleX2D : angleX3D, Angles.Difference(0, character.mDir * 45));
    }

    /// <summary>Where the view stands on a new map; the stage of a story and two arenas have their own.</summary>
    public void DefaultyMoveCamera(float angleX, float angleY)
    {
        const string stage = "storyhuajie2";
        var distance = currentScaleDistance;
        if (Global.mInterClient.OrNull()?.mMap is { } map)
        {
            if (map.mMap_ID.Contains(stage, StringComparison.Ordinal))
            {
                // Must be kept before QuickMoveCamera overwrites it below: a view at 8 goes out to
                // maxScaleDistance on the stage and returns to 8 on the next map.
                originalScaleDistance = currentScaleDistance;
                distance = maxScaleDistance;
            }
            else if (map.mLastMap_ID == stage) distance = originalScaleDistance;
            else if (map.mMap_ID == Maps.DuellingRing) angleY -= 40;
            else if (map.mMap_ID == "wjjjc" && JsonDB.Get_PetPassBarrieMiscConfigDB(1) is { } arena)
            {
                // Replaces the character's heading, where the ring above only shifts it by 40
                // degrees.
                angleY = arena._slaveArenaFightCameraRot;
            }
        }
        QuickMoveCamera(angleX, angleY, distance);
    }

    public void QuickMoveCamera(float angleX, float angleY, float scaleDistance)
    {
        (targetAngleX, targetAngleY, currentScaleDistance) = (angleX, angleY, scaleDistance);
        // The huge share is cut to 1, so the next Orbit covers the whole way. Both dampings stay
        // this high until another call sets its own.
        currentScaleDamping = currentRotateDamping = AtOnce;
    }

    /// <summary>Places the lens for this frame, when everybody has moved.</summary>
    public void MoveCamera3D()
    {
        if (DisplayMap.mLayerMid is null || !Global.mInterClient || Followed is not { Destroyed: false } followed) return;
        cameraTarget = followed.CameraTarget;
        if (!cameraTarget) return;
        if (Node.Get<Camera>() is { } lens) lens.Subject = followed.Node;
        // The aim is raised above the character by the height that UpdateCheckComplete worked out:
        // 5 units at 5 degrees give about 0.44.
        cameraTarget.LocalPosition = new Vector3(0, cameraTargetHeight, 0);
        var target = cameraTarget.Position;
        var shake = CameraShakeEffectManager.Instance.GetCameraShakeEffect(CameraShakeEffectManager.mainCamera);
        var pulsing = shake && shake.isScaling;
        // Orbit rests during a pulse, so currentCameraDistance stands still and the pulse can fly
        // back to it without a jump at the end.
        if (!pulsing)
        {
            HandleInput();
            Orbit(Clock.Delta);
        }
        var look = Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(new Vector3(pitch, yaw, 0)));
        var place = target - look * (pulsing ? shake!.curCameraDistance : currentCameraDistance);
        // Without a ground to ask, the lowest float lets the other bound below decide.
        var ground = GameRecastManager.instance ? GameRecastManager.instance.getHeight(place.X, place.Z).Y : float.MinValue;
        place.Y = MathF.Max(place.Y, MathF.Max(target.Y - cameraTargetHeight, ground + GroundClearance));
        Node.Position = place;
        // The lens may have been lifted, so it is aimed afresh from where it really stands; yaw
        // and pitch keep the undisturbed orbit.
        LookAt(target);
        // Added after aiming, so a shake shifts the lens without turning it. It cannot pile up,
        // because the position is built anew each time.
        if (shake) Node.Position += Node.Right * shake.curHorizontalValue + Vector3.UnitY * shake.curVerticalValue;
    }

    protected override void OnCreate()
    {
        instance = this;
        this.Listen<object?>(LocalMsgType.UPDATE_CHECK_COMPLETE, UpdateCheckComplete);
        this.Listen<object?>((int)InterMsg.InterProtocol.cNotifyMapEnter, cNotifyMapEnter);
        // The camera of a map made later finds the tables read already.
        if (AssetsManager.FinishParseJsonDB) UpdateCheckComplete(null);
    }

    protected override void OnUpdate()
    {
        var fighting = DisplayMap.mAutoFightState is AutoFightState.AUTO_HOOKING or AutoFightState.AUTO_FIGHTING;
        // Any finger on the screen stops the timer, and it starts from zero once the last one is
        // lifted.
        SetAutoCameraTrack(Ui.Input.Fingers.Count == 0 && DisplayMap.mIsCrossAuto && !fighting
            && DisplayMap.mTarget && !DisplayMap.mTarget.IsLeap);
        autoRotFrequency -= Clock.Delta;
        if (autoRotFrequency > 0) return;
        autoRotFrequency = AutoRotationPeriod;
        if (fighting && Global.NeedRotationMap()) GoRound();
        else currentAutoRotTime = 0;
    }

    protected override void OnLateUpdate() => MoveCamera3D();

    private void GoRound()
    {
        // With autoRotTime 30 the sixtieth look in a row is the first to turn the view; at a speed
        // of 5 that makes 10 degrees a second.
        currentAutoRotTime += AutoRotationPeriod;
        if (currentAutoRotTime < autoRotTime) return;
        targetAngleY = (targetAngleY + autoRotSpeed) % 360;
        currentRotateDamping = rotateAutoDamping;
    }

    private float FollowedHeading() =>
        GetPlayerAnimator() is { Destroyed: false } animator ? Angles.Difference(0, animator.Node.WorldAngles.Y) : 0;

    /// <summary>One step towards the wanted heading, tilt and distance.</summary>
    private void Orbit(float seconds)
    {
        // A damping of 10 at 60 frames a second covers a sixth of what is left, so the step
        // shrinks as the view arrives.
        yaw = Angles.Lerp(yaw, targetAngleY, currentRotateDamping * seconds);
        pitch = Angles.Lerp(pitch, targetAngleX, currentRotateDamping * seconds);
        // With minDistanceAngle -20 and a tilt of -10 the share is one half: 9 wanted and 5 at
        // least give 7. A tilt above the horizon gives a negative share, which Mix cuts to 0.
        var wanted = currentScaleDistance;
        // Looking up from below the horizon brings the lens closer.
        if (minDistanceAngle < 0) wanted = Mix(wanted, minScaleDistance, targetAngleX / minDistanceAngle);
        currentCameraDistance = Mix(currentCameraDistance, wanted, currentScaleDamping * seconds);
    }

    private void LookAt(Vector3 target)
    {
        // A target 3 units below and 3 away on the flat gives a tilt of 45 degrees; looking down
        // is positive, as in pitch.
        var way = target - Node.Position;
        var flat = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        Node.WorldAngles = new Vector3(MathF.Atan2(-way.Y, flat), MathF.Atan2(way.X, way.Z), 0) * (180 / MathF.PI);
    }

    /// <summary>
    /// The clamp keeps a long frame or AtOnce from overshooting the goal.
    /// </summary>
    private static float Mix(float from, float to, float share) => from + (to - from) * Math.Clamp(share, 0, 1);
}
