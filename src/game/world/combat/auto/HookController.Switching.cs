namespace Lantern;

public partial class HookController
{
    private const float Beginning = 0.5f;

    /// <summary>What the button on the main screen shows.</summary>
    public bool mIsHooking;

    /// <summary>Switched on, but not at work yet.</summary>
    public bool waitForStartAutoFight;

    private DelayedCall? start;

    /// <summary>On, off, or the other way round without a value; the event "hook" does the same.</summary>
    public void Hook(object? param)
    {
        isWaitingCountDown = false;
        if (param is bool want && want == mIsHooking || Own is not { } own) return;
        if (!mIsHooking && own.escortCarStatus == CartStatus.Driving)
        {
            Global.Alert(Global.GetTip("HookInCarTips"));
        }
        else if (own.mBattleState == 1 && param is not true)
        {
            SkillUtil.AskToLeaveBattle();
        }
        else if (DisplayMap.mFollowTargetID != 0)
        {
            Global.Alert(Global.GetTip("H_C_10538"));
        }
        else if (mIsHooking)
        {
            ChangeHookButtonEffect();
            StopHook();
        }
        else
        {
            DisplayMap.mIsStopDoingSth = false;
            ChangeHookButtonEffect();
            BeginHook();
        }
    }

    /// <summary>The server decides: anything but 0 is on.</summary>
    public void ForceSetFightState(object? param)
    {
        var on = param is int state && state != 0;
        if (on != mIsHooking) Hook(on);
    }

    public void BeginHook()
    {
        DropSparedTarget();
        if (Player is { } player) player.StopAutoMove();
        DisplayMap.CutRoad();
        waitForStartAutoFight = true;
        if (fubenNavigate.isInFuben) fubenNavigate.NeedNavigate();
        start?.Cancel();
        start = After(Beginning, StartAutoFight);
    }

    /// <summary>The place where he stands now is the one he fights around.</summary>
    public void StartAutoFight()
    {
        waitForStartAutoFight = false;
        if (DisplayMap.mAutoFightState != AutoFightState.AUTO_HOOKING)
        {
            ForgetRoad();
            DisplayMap.mStartFindTarget = true;
            DisplayMap.SetmAutoFightState(AutoFightState.AUTO_HOOKING);
        }
        if (Player is not { } player) return;
        DisplayMap.mHookPoint = player.GetTransformXYZ();
        ReadRange();
    }

    /// <summary>How far he goes from his place. Another range is chosen for the place where he stands now.</summary>
    private static void ReadRange()
    {
        var range = Width() / 2;
        if (range == DisplayMap.mHookRange) return;
        DisplayMap.mHookRange = range;
        if (Player is { } player) DisplayMap.mHookPoint = player.GetTransformXYZ();

        static float Width()
        {
            if (Setting3DStatic.rangeMap) return Setting("HOOK_MAP_RANG", 1000);
            return Setting3DStatic.rangePoint ? 1 : Setting("HOOK_SCREEN_RANG", 18);
        }

        static float Setting(string key, float otherwise) =>
            Global.GetGlobalConfig(key) is { Length: > 0 } text ? text.QXToFloat() : otherwise;
    }

    public void StopHook()
    {
        start?.Cancel();
        waitForStartAutoFight = false;
        if (DisplayMap.mAutoFightState is not (AutoFightState.AUTO_HOOKING or AutoFightState.AUTO_FIGHTING)) return;
        if (Player is { } player) player.StopAutoMove();
        DisplayMap.SetmAutoFightState(AutoFightState.AUTO_NONE);
    }

    public void ReSetHookButton()
    {
        if (!waitForStartAutoFight && mIsHooking) ChangeHookButtonEffect();
    }

    public void ChangeHookButtonEffect()
    {
        mIsHooking = !mIsHooking;
        MsgDispatch.SendMsg(LocalMsgType.CHANGE_PLAYER_HOOK_STATUS, mIsHooking);
        if (Player is { } player && player.Body) player.Body.ClearAction();
    }

    /// <summary>Whoever makes the character do something else switches this off without saying so.</summary>
    private void SynchroniseButton()
    {
        var busy = DisplayMap.mIsCollecting || DisplayMap.mIsCrossAuto || DisplayMap.mIsSitting;
        var fights = DisplayMap.mAutoFightState != AutoFightState.AUTO_NONE;
        if (!DisplayMap.mIsStopDoingSth && !fights && !busy && waitForStartAutoFight) return;
        if (mIsHooking != (fights && !DisplayMap.mIsStopDoingSth)) ChangeHookButtonEffect();
    }

    /// <summary>Whom the attack mode spares is no longer the target. People to talk with and plants stay chosen in every mode.</summary>
    private static void DropSparedTarget(bool monstersToo = false)
    {
        if (Player is not { } player || player.AttackTarget is not Player3D { Destroyed: false } target) return;
        var monster = monstersToo && target.mObjectType == InterGhost.GHOST_TYPE_MONSTER;
        if (!monster && target.mObjectType != InterGhost.GHOST_TYPE_PLAYER) return;
        var finder = new AttackTargetFinder(player);
        var spared = Own?.mAttackMode switch
        {
            AttackMode.Peace => !finder.PeaceFilter(target),
            AttackMode.Team => !finder.TeamFilter(target),
            AttackMode.Guild => !finder.GuildFilter(target),
            _ => false,
        };
        if (spared) player.AttackTarget = null;
    }
}
