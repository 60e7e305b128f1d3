/*
 * Tells the handlers of GameAniStateMachine when the animator enters or leaves a state. Each
 * script picks a pair of handlers and, where one pair serves several states, adds the index that
 * tells them apart. Apart from the index on the skill scripts they hold no data.
 * Player3DAnimator.InitStateMachine looks up the standing skills and the two leaps by their type,
 * so the type on a state matters as much as what it overrides.
 */
using static Lantern.AniStateMachineEnum;
using static Lantern.AniStateMachineEnum.AniStateJumpFlyingIndex;

namespace Lantern;

// The scripts that controllers put on their states, by the names that they use.

public sealed class StateMachineStandSkill : GameAniStateMachine
{
    /// <summary>
    /// InitStateMachine uses this as the place in an array as long as TriggerHashes, so it must
    /// stay below that length. If two states of one controller have the same index, the later one
    /// found replaces the earlier.
    /// </summary>
    public AniStateSkillIndex stateIndex;

    public override void OnStateEnter(Animator animator, AnimatorState state) => SkillStateEnter(animator, stateIndex);

    public override void OnStateExit(Animator animator, AnimatorState state) => SkillStateExit(animator, stateIndex);
}

/// <summary>In the saddle; nobody asks for these by their index.</summary>
public sealed class StateMachineSitSkill : GameAniStateMachine
{
    /// <summary>
    /// Goes to the same handlers as a standing skill. Because the type is a separate one, the
    /// search for StateMachineStandSkill passes it by, and it cannot take the place of a standing
    /// skill with an equal index.
    /// </summary>
    public AniStateSkillIndex stateIndex;

    public override void OnStateEnter(Animator animator, AnimatorState state) => SkillStateEnter(animator, stateIndex);

    public override void OnStateExit(Animator animator, AnimatorState state) => SkillStateExit(animator, stateIndex);
}

public sealed class StateMachineJump : GameAniStateMachine
{
    public override void OnStateEnter(Animator animator, AnimatorState state) => JumpStateEnter(animator);

    public override void OnStateExit(Animator animator, AnimatorState state) => JumpStateExit(animator);
}

/// <summary>
/// InitStateMachine keeps the first script of this type on a controller; a second one would still
/// get its calls but would not be found there.
/// </summary>
public sealed class StateMachineLeap1 : GameAniStateMachine
{
    public override void OnStateEnter(Animator animator, AnimatorState state) => LeapStateEnter(animator, JumpFlying1);

    public override void OnStateExit(Animator animator, AnimatorState state) => LeapStateExit(animator, JumpFlying1);
}

public sealed class StateMachineLeap2 : GameAniStateMachine
{
    public override void OnStateEnter(Animator animator, AnimatorState state) => LeapStateEnter(animator, JumpFlying2);

    public override void OnStateExit(Animator animator, AnimatorState state) => LeapStateExit(animator, JumpFlying2);
}

/// <summary>
/// Shares JumpFlying1 with StateMachineLeap1 and StateMachineFlying1: the index names the jump, and
/// the handler called names its phase. A change of index has to be made in all three.
/// </summary>
public sealed class StateMachineLanding1 : GameAniStateMachine
{
    public override void OnStateEnter(Animator animator, AnimatorState state) => LandingStateEnter(animator, JumpFlying1);

    public override void OnStateExit(Animator animator, AnimatorState state) => LandingStateExit(animator, JumpFlying1);
}

/// <summary>
/// The same bond holds for JumpFlying2 between this, StateMachineLeap2 and StateMachineFlying2.
/// </summary>
public sealed class StateMachineLanding2 : GameAniStateMachine
{
    public override void OnStateEnter(Animator animator, AnimatorState state) => LandingStateEnter(animator, JumpFlying2);

    public override void OnStateExit(Animator animator, AnimatorState state) => LandingStateExit(animator, JumpFlying2);
}

public sealed class StateMachineMountUp : GameAniStateMachine
{
    public override void OnStateEnter(Animator animator, AnimatorState state) => MountUpStateEnter(animator);

    public override void OnStateExit(Animator animator, AnimatorState state) => MountUpStateExit(animator);
}

// Nothing happens with these of itself; scripts may patch them.

public sealed class StateMachineFightIdle : GameAniStateMachine;

public sealed class StateMachineFightRun : GameAniStateMachine;

public sealed class StateMachineFlying1 : GameAniStateMachine
{
    public override void OnStateEnter(Animator animator, AnimatorState state) => FlyingStateEnter(animator, JumpFlying1);

    public override void OnStateExit(Animator animator, AnimatorState state) => FlyingStateExit(animator, JumpFlying1);
}

public sealed class StateMachineFlying2 : GameAniStateMachine
{
    public override void OnStateEnter(Animator animator, AnimatorState state) => FlyingStateEnter(animator, JumpFlying2);

    public override void OnStateExit(Animator animator, AnimatorState state) => FlyingStateExit(animator, JumpFlying2);
}

public sealed class StateMachineMountIdle : GameAniStateMachine
{
    public override void OnStateEnter(Animator animator, AnimatorState state) => MountIdleStateEnter(animator);

    public override void OnStateExit(Animator animator, AnimatorState state) => MountIdleStateExit(animator);
}

public sealed class StateMachineMountRun : GameAniStateMachine
{
    public override void OnStateEnter(Animator animator, AnimatorState state) => MountRunStateEnter(animator);

    public override void OnStateExit(Animator animator, AnimatorState state) => MountRunStateExit(animator);
}
