namespace Lantern;

/// <summary>
/// Moves one model of a character: his body, his mount, a wing. Everybody who wants it to do something says so here, and it
/// turns into values of the animator; requests for blows and skills wait there until their movement begins.
/// </summary>
public partial class Player3DAnimator : Component
{
    /// <summary>Requests of all models so far.</summary>
    public static int statecount;

    // Places of the model where things are worn

    public Node? headBone;
    public Node? weaponLPoint;
    public Node? weaponRPoint;
    public Node? wingPoint;
    public Node? waistPoint;
    public Node? capePoint;
    public Node? centerPoint;

    /// <summary>Where what he throws begins its way.</summary>
    public Node? skillPoint;

    // Seats of a mount: for one rider, or for two

    public Node? mountPoint;
    public Node? mountPoint1;
    public Node? mountPoint2;

    public Animator? animator;
    public ParticleEffectControl? particleEffectControl;

    /// <summary>Hidden and shown together with the model.</summary>
    public List<Node> needHideObjList = [];

    /// <summary>Whose model this is; none for those on panels.</summary>
    public Player3D? player;

    /// <summary>On his way up into the saddle.</summary>
    public bool mIsMounting;
    public bool InitStateMachineFinish;
    public int currentCount;

    private readonly StateMachineStandSkill?[] _StateMachineStandSkillDic = new StateMachineStandSkill?[TriggerHashes.Length];
    private StateMachineLeap1? _StateMachineLeap1;
    private StateMachineLeap2? _StateMachineLeap2;

    /// <summary>There is an animator and it is on.</summary>
    private bool Valid => animator && animator.Node.Active;

    private bool HasController => animator && animator.Controller is not null;

    public void Init(Player3D player)
    {
        this.player = player;
        if (particleEffectControl) particleEffectControl.InitSet(player.mIsMain || player.mIsMainSlave, Node.Layer, true);
        InitStateMachine();
        ResetToIdle();
    }

    /// <summary>Finds the scripts on the states of this model's own controller.</summary>
    public void InitStateMachine()
    {
        if (InitStateMachineFinish || !HasController) return;
        InitStateMachineFinish = true;
        foreach (var skill in animator!.GetBehaviours<StateMachineStandSkill>()) _StateMachineStandSkillDic[(int)skill.stateIndex] = skill;
        _StateMachineLeap1 = animator.GetBehaviours<StateMachineLeap1>().FirstOrDefault();
        _StateMachineLeap2 = animator.GetBehaviours<StateMachineLeap2>().FirstOrDefault();
    }

    public bool CheckHasParameter(int hashid) => HasController && animator!.Controller!.FindParameter(hashid) >= 0;

    /// <summary>Mounts, wings and pets are none.</summary>
    public bool IsHero() => player && player.mObjectType is InterMsg.InterGhost.GHOST_TYPE_PLAYER
        or InterMsg.InterGhost.GHOST_TYPE_MONSTER or InterMsg.InterGhost.GHOST_TYPE_THIS;

    protected override void OnCreate()
    {
        if (!animator) animator = Node.Get<Animator>();
        if (!particleEffectControl) particleEffectControl = Node.Get<ParticleEffectControl>();
        SetMainShader(false, true);
        InitStateMachine();
    }

    protected override void OnUpdate()
    {
        FlashOn();
        FitCape();
    }

    protected override void OnDestroy() => InitStateMachineFinish = false;
}
