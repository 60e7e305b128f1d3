namespace Lantern;

/// <summary>
/// Fights by itself around the place where it was switched on, drinks, and picks up what lies at the character's feet. Its state stands
/// in <see cref="DisplayMap"/>, since whoever makes the character walk changes it too.
/// </summary>
public partial class HookController : Component
{
    public const string KEY_PRE = Setting3DStatic.KEY_PRE_HOOK;

    private const float SkillStep = 0.2f;
    private const int SkillPause = 150;
    private const float LookDown = 1;

    public static HookController? instance;
    public static readonly FubenNavigate fubenNavigate = new();

    public readonly TimeInterval mTimeInterval = new();

    /// <summary>Milliseconds since the program started.</summary>
    public uint mNowTime;
    public float mCheckPickItemTime;
    public float checkAutoSkillTime;
    public ItemUser itemUser = null!;

    private static Player3DMain? Player => DisplayMap.mTarget.OrNull();

    private static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    protected override void OnCreate()
    {
        instance = this;
        this.Listen<object?>("hook", Hook);
        this.Listen<int>(InterProtocol.cNotifyAutoFight, state => ForceSetFightState(state));
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, OnItemChange);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, BreakDown);
        this.Listen(InterProtocol.cResChangeAttackMode, () => DropSparedTarget(monstersToo: true));
    }

    protected override void OnFirstFrame()
    {
        itemUser = new ItemUser(this);
        mTimeInterval.StartTime();
        GetSettingData();
        ReSetHookButton();
        StartRoutine(SetDefaultHPMP(0));
    }

    protected override void OnUpdate()
    {
        if (DisplayMap.mAutoFightState != AutoFightState.AUTO_HOOKING) DisplayMap.mIsOutHookPoint = false;
        mNowTime = TimerManager.getTime();
        if (DisplayMap.mAutoFightState != AutoFightState.AUTO_NONE || DisplayMap.mOneAttack) FindMonster();
        if (Player is not { } player || Own is not { } own) return;
        if (XmlDataParse.BeginPickUp) XmlDataParse.BeginPickUp = XmlDataParse.CanPickUpItem(true);
        PickUpAtFeet(player);
        checkAutoSkillTime += Clock.Delta;
        if (checkAutoSkillTime >= SkillStep)
        {
            checkAutoSkillTime = 0;
            Fight(player);
        }
        CheckLife(player, own);
        SynchroniseButton();
    }

    private void Fight(Player3DMain player)
    {
        if (!DisplayMap.mStartAutoFight || DisplayMap.mIsStopDoingSth) return;
        if (DisplayMap.mOneSkill != 0) mSkillID = DisplayMap.mOneSkill;
        if (DisplayMap.mAutoFightState == AutoFightState.AUTO_NONE) return;
        if (DisplayMap.mUseSkillNowFlag) mTimeInterval.ResetTime();
        else if (!mTimeInterval.IsUpdateTime(SkillPause)) return;
        DisplayMap.mUseSkillNowFlag = false;
        player.autoSkill();
    }

    private void PickUpAtFeet(Player3DMain player)
    {
        if (!player.IsState(Player3DAnimator.STATE_IDLE_TAG)) return;
        mCheckPickItemTime += Clock.RealDelta;
        if (mCheckPickItemTime < LookDown) return;
        mCheckPickItemTime = 0;
        XmlDataParse.TryPickupItem(player.GetTransformX(), player.GetTransformZ());
    }
}

/// <summary>Values of <see cref="DisplayMap.mAutoFightState"/>.</summary>
public static class AutoFightState
{
    public const int AUTO_NONE = 0;

    /// <summary>Around a place.</summary>
    public const int AUTO_HOOKING = 1;

    /// <summary>Against somebody, wherever he is.</summary>
    public const int AUTO_FIGHTING = 2;
}
