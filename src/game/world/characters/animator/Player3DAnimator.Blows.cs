using static Lantern.AniStateMachineEnum;

namespace Lantern;

// Blows, skills and leaps. They are asked for here and happen when their movement begins.
public partial class Player3DAnimator
{
    /// <summary>A movement that never came must not hold somebody for ever.</summary>
    private const float LongestWait = 8;

    private int _nextHASH;
    private double waitsUntil;

    /// <summary>The blow, skill or leap that was asked for and has not ended; 0 for none.</summary>
    public int nextHASH
    {
        get => Clock.Now < waitsUntil ? _nextHASH : 0;
        set => (_nextHASH, waitsUntil) = (value, Clock.Now + LongestWait);
    }

    public bool IsNextSkillStateTag => nextHASH is > 0 and var next && Array.IndexOf(TriggerHashes, next) > 0;

    public void AttackOrSkill(
        UtilUseSkillParam? usp, GameAniStateMachine.StateMachineEnterCallBack? enterCallBack, AniStateSkillIndex curStateIndex)
    {
        if (curStateIndex is <= AniStateSkillIndex.Default or > AniStateSkillIndex.Skill8 || !InitStateMachineFinish)
        {
            LoggerHelper.Error("找不到对应的动画参数" + curStateIndex);
            return;
        }
        var trigger = TriggerHashes[(int)curStateIndex];
        nextHASH = trigger;
        currentCount = statecount++;
        if (!animator) return;
        Stop();
        _StateMachineStandSkillDic[(int)curStateIndex]?.SetSkillEffect(usp, enterCallBack, this);
        animator.SetTrigger(trigger);
    }

    /// <summary>A skill without a movement of its own: only its effect shows.</summary>
    public void OtherSkill(UtilUseSkillParam usp, LoadCallback callBack)
    {
        Stop();
        SkillEffect3DLoader.GetSkill(usp.skillType.ToString(), callBack, usp, false);
        CheckIfPetSkill(usp.skillType);
    }

    /// <summary>Some skills are those of the pet, which turns to its master and shows them.</summary>
    public void CheckIfPetSkill(int skillId)
    {
        if (!SkillUtil.IsPetSkill(skillId) || !player || player.Record is not { } record) return;
        if (DisplayMap.mLayerMid?.find_object(record.mPetID) is not Player3D { Destroyed: false } pet) return;
        pet.TurnLookPlayer(player);
        if (pet.Body) pet.Body.PetUseSkill();
    }

    /// <returns>Whether the model can leap.</returns>
    public bool Leap(UtilUseSkillParam? usp, GameAniStateMachine.StateMachineEnterCallBack enterCallBack, jumpmapdataDB? jumpaniData)
    {
        nextHASH = LEAP_HASH;
        if (!animator) return false;
        Stop();
        if (usp?.OtherParam is null || jumpaniData is not { _jumpani: 1 or 2 } || !animator.HasState(0, STATE_LEAP1)) return false;
        if (jumpaniData._jumpani == 2) Leap(_StateMachineLeap2, LEAPTRIGGER_HASH2);
        else Leap(_StateMachineLeap1, LEAPTRIGGER_HASH1);
        return true;

        void Leap(GameAniStateMachine? state, int trigger)
        {
            if (state is not null)
            {
                state._AniSpeed = jumpaniData._leapspeed;
                state.SetSkillEffect(usp, enterCallBack, null);
                state.UseSkill();
            }
            animator!.SetTrigger(trigger);
        }
    }

    /// <param name="leapAni">The kind of leap that comes to its end.</param>
    public void Landing(int leapAni)
    {
        if (leapAni is 1 or 2 && animator) animator.SetInteger(LEAP_HASH, leapAni == 1 ? LEAP_Landing_HASH1 : LEAP_Landing_HASH2);
    }

    /// <summary>The leap that was asked for does not happen, or does not end as it should.</summary>
    internal void ForgetLeap()
    {
        nextHASH = 0;
        if (!animator) return;
        animator.ResetTrigger(LEAPTRIGGER_HASH1);
        animator.ResetTrigger(LEAPTRIGGER_HASH2);
        animator.SetInteger(LEAP_HASH, 0);
        animator.Speed = 1;
    }

    /// <summary>Nothing that was asked for happens any more.</summary>
    public void ClearAction()
    {
        if (!IsHero() || !animator) return;
        foreach (var trigger in TriggerHashes) animator.ResetTrigger(trigger);
        nextHASH = 0;
    }
}
