using System.Numerics;

namespace Lantern;

/// <summary>A tap on the world: somebody to talk to or to fight, a thing to take, or ground to walk to.</summary>
public partial class XmlDataParse
{
    private const float SightRange = 10000;
    private const float BusyWarning = 2;

    private static readonly int Touchable = Layers.Mask("Game");

    /// <summary>A finger holds the stick.</summary>
    public static bool JoystickDown;

    /// <summary>The last tap met somebody, so it does not mean the ground.</summary>
    public bool PointerUp;

    /// <summary>Taps on the ground do not walk.</summary>
    public bool LockMouseClickMove;

    /// <summary>When the player was last told that his character is busy.</summary>
    public float clickGroundTime = -BusyWarning;
    public TargetPointer? mTargetPointer;

    private static GameMsgReceive? mGameMsg => Global.mGameMsgReceive;

    /// <summary>What is common to all taps; those on the ground also walk there.</summary>
    public void PointerHander(bool isMap, Vector2 Tov2, uint id)
    {
        if (!DisplayMap.mTarget || !Global.mInterClient) return;
        DisplayMap.mIsOutHookPoint = DisplayMap.mOneAttack = BeginPickUp = false;
        DisplayMap.mOneSkill = 0;
        if (isMap) WalkTo(DisplayMap.mTarget, Tov2);
    }

    protected override void OnUpdate()
    {
        AudoTask();
        if (DisplayMap.mIsCrossAuto && DisplayMap.mOneAttack) DisplayMap.mIsCrossAuto = false;
        if (JoystickDown || Released() is not { } place) return;
        if (CameraController.instance is not { Destroyed: false, canClickPoint: true } || IsStoryPlaying) return;
        // A button that closed its panel is gone by now, but the press met it.
        if (Touch.LastHit is null && Touch.Pick(place) is null) TapWorld(place);
    }

    /// <summary>Where the main finger was lifted in this frame.</summary>
    private static Vector2? Released()
    {
        foreach (var finger in Ui.Input.Fingers)
        {
            if (finger is { Id: 0, Phase: FingerPhase.Up }) return finger.Place;
        }
        return null;
    }

    private void TapWorld(Vector2 place)
    {
        if (!CameraManager.MainCamera) return;
        PointerUp = false;
        var ray = CameraManager.MainCamera.ScreenRay(place);
        var ground = GameRecastManager._instance.Seen(ray, SightRange);
        var before = ground is { } seen ? Vector3.Distance(ray.From, seen) : SightRange;
        Vector2 at;
        if (TouchedBody(ray, before) is { } body) at = new(body.X, body.Z);
        else if (ground is { } point) at = new(point.X, point.Z);
        else return;
        ClearTargetSelect(false);
        if (TapSomebody(at, place)) return;
        if (!PointerUp && !LockMouseClickMove) PointerHander(true, at, 1);
    }

    /// <summary>The character itself is no obstacle for taps on what lies behind him.</summary>
    private static Vector3? TouchedBody(Ray ray, float before)
    {
        var own = DisplayMap.mTarget.OrNull()?.mPlayer3DRenderComponent.OrNull()?.capCollider;
        var wasOn = own && own.Enabled;
        if (wasOn) own!.Enabled = false;
        var hit = CapsuleCollider.Hit(ray, Touchable, before);
        if (wasOn) own!.Enabled = true;
        return hit ? hit.Node.Position : null;
    }

    private void WalkTo(Player3DMain player, Vector2 place)
    {
        if (player.IsWeddingPartyMode(true) || player.IsWeddingPartyFollowMode(true) || player.IsDoubleMountFollow(true)) return;
        if (DisplayMap.mFollowTargetID != 0)
        {
            Global.Alert("UIJ_11420", true);
            return;
        }
        var digs = DisplayMap.mIsCrossAuto && DisplayMap.DigDic is not null;
        var fights = DisplayMap.mAutoFightState == AutoFightState.AUTO_FIGHTING;
        var busy = DisplayMap.mIsCollecting || DisplayMap.mIsDoingTask || fights || digs;
        // A second tap soon after the warning is meant.
        if (busy && Clock.RealNow - clickGroundTime > BusyWarning)
        {
            clickGroundTime = (float)Clock.RealNow;
            Global.Alert("ALERT_COMMON_TOUCH_MOVE_FAUILRE", true);
            return;
        }
        ForgetErrands(player);
        var swims = false;
        if (GameRecastManager._instance.Snap(new Vector3(place.X, 0, place.Y), ref swims) is not { } ground)
        {
            Global.Alert(Global.FindRoadTips4 ?? "");
            return;
        }
        if (!player.IsLeap) player.AutoGoToNavPos(ground, Nearly);
        Mark(ground);
    }

    private void ForgetErrands(Player3DMain player)
    {
        player.StopAutoMove();
        player.CancelFly();
        if (mGameMsg is { Destroyed: false } scene) (scene.mTalkNpc, scene.LastFindNpcName, scene.LastFindNpcID) = (null, "", 0);
        player.AttackTarget = null;
        lastClickTaskID = 0;
        DisplayMap.mMonTarget = 0;
        DisplayMap.ForgetErrand();
    }

    private void Mark(Vector3 place)
    {
        if (!mTargetPointer) mTargetPointer = TargetPointer.Make();
        if (!mTargetPointer) return;
        mTargetPointer.Node.Position = place;
        mTargetPointer.Init();
    }
}
