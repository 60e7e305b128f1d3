using static Lantern.AniStateMachineEnum;

namespace Lantern;

// The row of four blows, and his skills.
public partial class Player3DMain
{
    private const float ComboSeconds = 1.5f;
    private const float ComboEnd = 0.01f;
    private const int LastBlow = 4;

    /// <summary>The blow whose movement began last; 0 for none.</summary>
    public int nowAttackState;

    /// <summary>The blow after which the next one was asked for.</summary>
    public int currentAttackState = -1;

    private DelayedCall? comboEnds;
    private GameAniStateMachine.StateMachineEnterCallBack[]? blowsBegin;

    public void PlayerAttackAndSkill(UtilUseSkillParam usp)
    {
        if (Own is not { } own || own.escortCarStatus == CartStatus.Driving) return;
        if (own.mBattleState == 1)
        {
            SkillUtil.AskToLeaveBattle();
            return;
        }
        usp.onMount = onMount;
        GetOff();
        if (IndexOf(usp.skillType) is not { } index) return;
        if (index == AniStateSkillIndex.Default) PlayerSkillOther(usp);
        else if (index <= AniStateSkillIndex.Attack4) PlayerAttack(usp.skillType - ((int)index - 1), usp);
        else if (!IsState(Player3DAnimator.TriggerOf(index)))
        {
            StopMove();
            if (Body) Body.AttackOrSkill(usp, OnSkillCallback, index);
            PlayMountSkillAni(usp);
        }
    }

    /// <summary>The blow that follows the one under way; asked for twice, it happens once.</summary>
    /// <param name="baseID">The first of the row.</param>
    public void PlayerAttack(int baseID, UtilUseSkillParam usp)
    {
        if (nowAttackState == LastBlow || nowAttackState > 0 && nowAttackState == currentAttackState) return;
        currentAttackState = nowAttackState;
        StopMove();
        // Whichever blow was asked for: effect and harm must be those of the movement that comes.
        usp.skillType = baseID + nowAttackState;
        blowsBegin ??= [OnEnterMachineAttack1, OnEnterMachineAttack2, OnEnterMachineAttack3, OnEnterMachineAttack4];
        if (Body) Body.AttackOrSkill(usp, blowsBegin[nowAttackState], AniStateSkillIndex.Attack1 + nowAttackState);
        PlayMountSkillAni(usp);
    }

    public void OnEnterMachineAttack1(UtilUseSkillParam usp) => BeginBlow(1);

    public void OnEnterMachineAttack2(UtilUseSkillParam usp) => BeginBlow(2);

    public void OnEnterMachineAttack3(UtilUseSkillParam usp) => BeginBlow(3);

    public void OnEnterMachineAttack4(UtilUseSkillParam usp) => BeginBlow(4);

    /// <summary>A skill without a movement of its own.</summary>
    public void PlayerSkillOther(UtilUseSkillParam usp)
    {
        StopMove();
        if (!Body) return;
        SkillUtil.UseSkill(usp.skillType, usp.targetX, usp.targetZ, usp.targetParam, usp.angle);
        Body.OtherSkill(usp, OnOtherSkill1CallBack);
    }

    public void PlayerLeap(UtilUseSkillParam usp, jumpmapDB jumpmapdb)
    {
        GetOff();
        if (IsState(Player3DAnimator.STATE_LEAP1) || IsState(Player3DAnimator.STATE_LEAP2)) return;
        StopMove();
        StopAutoMove();
        if (jumpmapdb._jumpAniID is [var first, ..] && Body.OrNull()?.Leap(usp, OnLeapCallBack, JsonDB.Get_jumpmapdataDB(first)) == true)
        {
            CameraShakeEffectManager.Instance.DoShake(first, "MainGame");
        }
        else BreakOffLeap();
    }

    /// <summary>Nobody strikes or leaps in the saddle, not even while his mount is still coming.</summary>
    private void GetOff()
    {
        if (onMount) mPlayer3DRenderComponent.FinishMounting();
        DownMount3D();
    }

    /// <summary>After a pause the row begins anew; after the last blow at once.</summary>
    private void BeginBlow(int blow)
    {
        nowAttackState = blow;
        var seconds = blow == LastBlow ? ComboEnd : ComboSeconds;
        if (comboEnds is null) comboEnds = After(seconds, DelayResetAttackState);
        else comboEnds.Again(seconds);
    }

    private void DelayResetAttackState() => (nowAttackState, currentAttackState) = (0, -1);
}
