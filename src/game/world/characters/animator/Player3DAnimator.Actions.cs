namespace Lantern;

// What a character can be told to do. A model that doesn't know how ignores it.
public partial class Player3DAnimator
{
    public void Run()
    {
        if (!Valid || !CheckHasParameter(RUN_HASH)) return;
        animator!.SetBool(RUN_HASH, true);
        PlayRunEffect(true);
    }

    public void Stop()
    {
        if (!Valid || !CheckHasParameter(RUN_HASH)) return;
        animator!.SetBool(RUN_HASH, false);
        PlayRunEffect(false);
    }

    /// <summary>Only who stands flinches; anybody else would do it when he next stands, long after the blow.</summary>
    public void Injure()
    {
        if (IsStateTag(STATE_IDLE_TAG) && nextHASH == 0 && CheckHasParameter(INJURE_HASH)) animator!.SetTrigger(INJURE_HASH);
    }

    public void Die() => Fall(DIE_HASH);

    /// <summary>Followed by <see cref="Die"/>, it lies there at once.</summary>
    public void QuickDie() => Fall(QUICK_DIE_HASH);

    public void Relive()
    {
        if (!Valid) return;
        Stop();
        ClearAction();
        animator!.SetBool(DIE_HASH, false);
        // Else the next death would show no fall.
        animator.SetBool(QUICK_DIE_HASH, false);
    }

    public void BeginSwim() => StopAnd(SWIM_HASH, true);

    public void EndSwim() => StopAnd(SWIM_HASH, false);

    public void BeginCollect()
    {
        if (!Valid) return;
        animator!.SetBool(RUN_HASH, false);
        animator.SetBool(COLLECT_HASH, true);
    }

    public void EndCollect()
    {
        if (Valid && IsHero()) animator!.SetBool(COLLECT_HASH, false);
    }

    public void SitDown() => Drink(true);

    public void Drink(bool drink)
    {
        if (Valid) animator!.SetBool(SITDOWN_HASH, drink);
    }

    public void Sitting() => BeginSitting();

    public void BeginSitting()
    {
        if (!IsDrinking()) Drink(true);
    }

    /// <summary>For scripts: whoever got up by walking is no longer seated. <see cref="Drink"/> makes him get up.</summary>
    public void EndSitting()
    {
        if (IsHero() && !IsDrinking()) Drink(false);
    }

    public void UpMount() => StopAnd(MOUNT_HASH, true);

    public void DownMount()
    {
        if (Valid) animator!.SetBool(MOUNT_HASH, false);
    }

    public void SetMountAniIndex(int mount_index, int mount_fly_index)
    {
        if (!Valid) return;
        animator!.SetInteger(MOUNT_FLY_INDEX_HASH, mount_fly_index);
        animator.SetInteger(MOUNT_INDEX_HASH, mount_index);
    }

    public void Greet()
    {
        if (animator) animator.SetTrigger(GREET_HASH);
    }

    public void PetUseSkill()
    {
        if (animator) animator.SetTrigger(SKILL_1_HASH);
    }

    // On panels

    public void UIShowAttack()
    {
        if (Valid) animator!.Play(ATTACK_HASH1);
    }

    public void UIAniShow()
    {
        if (!Valid || !animator!.HasState(0, SHOW_HASH)) return;
        animator.Play(SHOW_HASH);
        if (particleEffectControl) particleEffectControl.PlayExhibitionEffect(true);
    }

    /// <summary>For scripts.</summary>
    public void UIPlaySitting(bool loop) { }

    public void ResetToIdle()
    {
        if (!Valid || player && player.IsLeap) return;
        if (CheckHasParameter(IDLE_HASH)) animator!.Play(IDLE_HASH);
        else if (CheckHasParameter(MOUNT_IDLE_HASH)) animator!.Play(MOUNT_IDLE_HASH);
    }

    private void Fall(int how)
    {
        if (!Valid) return;
        ClearAction();
        Stop();
        DownMount();
        animator!.SetBool(how, true);
    }

    private void StopAnd(int flag, bool on)
    {
        if (!animator) return;
        Stop();
        animator.SetBool(flag, on);
    }
}
