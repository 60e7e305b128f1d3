/*
 * Turns the start and end of animator states into events of the game. Entry to a blow, skill or
 * jump tells the callback and then calls UseSkill, working on the request that SetSkillEffect left
 * in usp and enterCallBack. Exit sets the character's nextHASH to 0, so that nothing counts as
 * asked for any more. The character is reached through player3DAnimator, which is looked up when
 * first needed and then kept.
 */
using static Lantern.AniStateMachineEnum;

namespace Lantern;

// What happens when states begin and end.
public partial class GameAniStateMachine
{
    public void SkillStateEnter(Animator animator, AniStateSkillIndex stateIndex)
    {
        animator.Speed = _AniSpeed;
        if (stateIndex <= AniStateSkillIndex.Attack4) ForgetOtherBlows(animator, stateIndex);
        Strike(animator, true);
        Begin(animator);
    }

    public void SkillStateExit(Animator animator, AniStateSkillIndex stateIndex)
    {
        var own = Player3DAnimator.TriggerOf(stateIndex);
        // Entry spares the blow's own trigger. Had the same blow been asked for again while it
        // played, the trigger would still be set and start it once more.
        if (stateIndex <= AniStateSkillIndex.Attack4) animator.ResetTrigger(own);
        Strike(animator, false);
        Alight(animator);
    }

    public void JumpStateEnter(Animator animator) => Begin(animator);

    public void JumpStateExit(Animator animator) => Alight(animator);

    public void LeapStateEnter(Animator animator, AniStateJumpFlyingIndex stateIndex)
    {
        animator.Speed = _AniSpeed;
        // UseSkill is not called here as it is in Begin: Player3DAnimator.Leap did so when the
        // leap was asked for, and a second call would start the effect and send the request again.
        if (usp is not null) enterCallBack?.Invoke(usp);
    }

    public void LandingStateEnter(Animator animator, AniStateJumpFlyingIndex stateIndex) => animator.Speed = _AniSpeed;

    public void LandingStateExit(Animator animator, AniStateJumpFlyingIndex stateIndex)
    {
        // Landing had put 3 or 23 here. The speed goes back to 1 as well, since it belongs to the
        // whole animator and would outlast this state.
        animator.SetInteger(Player3DAnimator.LEAP_HASH, 0);
        animator.Speed = 1;
        Alight(animator);
    }

    public void MountUpStateEnter(Animator animator)
    {
        if (ModelOf(animator) is { } model) model.mIsMounting = true;
    }

    public void MountUpStateExit(Animator animator)
    {
        if (ModelOf(animator) is not { } model) return;
        // Cleared before UpdateMountPos, so that whatever runs there finds the mounting over.
        model.mIsMounting = false;
        if (model.player) model.player.mPlayer3DRenderComponent.UpdateMountPos();
    }

    // For scripts

    public void LeapStateExit(Animator animator, AniStateJumpFlyingIndex stateIndex) { }

    public void FlyingStateEnter(Animator animator, AniStateJumpFlyingIndex stateIndex) { }

    public void FlyingStateExit(Animator animator, AniStateJumpFlyingIndex stateIndex) { }

    public void MountIdleStateEnter(Animator animator) { }

    public void MountIdleStateExit(Animator animator) { }

    public void MountRunStateEnter(Animator animator) { }

    public void MountRunStateExit(Animator animator) { }

    /// <summary>Whoever pressed the button too often does not strike twice.</summary>
    private static void ForgetOtherBlows(Animator animator, AniStateSkillIndex blow)
    {
        // Entering Attack2 clears Attack1, Attack3 and Attack4. Skills lie outside the loop, so
        // one asked for during a blow stays pending.
        for (var other = AniStateSkillIndex.Attack1; other <= AniStateSkillIndex.Attack4; other++)
        {
            if (other != blow) animator.ResetTrigger(Player3DAnimator.TriggerOf(other));
        }
    }

    private void Begin(Animator animator)
    {
        // Called only to fill player3DAnimator before the callback runs; the result is not needed.
        ModelOf(animator);
        if (usp is null) return;
        enterCallBack?.Invoke(usp);
        UseSkill();
    }

    /// <summary>
    /// Ends the wait at once; without it nextHASH would keep its value until LongestWait has
    /// passed, and Injure would show no flinch until then.
    /// </summary>
    private void Alight(Animator animator)
    {
        if (ModelOf(animator) is { } model) model.nextHASH = 0;
    }

    private Player3DAnimator? ModelOf(Animator animator)
    {
        // Searches upwards from the animator's node, and again if the model that was kept is gone.
        // Null if there is none, and callers then leave out their step.
        if (!player3DAnimator) player3DAnimator = animator.Node.GetAbove<Player3DAnimator>();
        return player3DAnimator.OrNull();
    }

    private void Strike(Animator animator, bool on)
    {
        if (ModelOf(animator) is not { player: { Destroyed: false } striker }) return;
        if (striker.mPlayer3DRenderComponent.playerWeapon is { Destroyed: false } weapon) weapon.Strike(on);
    }
}
