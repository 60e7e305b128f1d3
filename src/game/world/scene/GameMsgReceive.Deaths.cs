using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>Somebody dies, or comes back to life.</summary>
public partial class GameMsgReceive
{
    private const int StaysAfterGathering = 0x4;
    private const int StandsFast = 0x10;
    private const int CountsForNoSeries = 0x20;
    private const float KnockBackSpeed = 30;

    public void processDie(cNotifyDie death)
    {
        if (Player is not { } player || Figure(death.srcid) is not { } dead) return;
        var killer = Figure((uint)death.attacker);
        var plant = dead.mObjectType == InterGhost.GHOST_TYPE_PLANT;
        if (death.change != 0 && !plant && Concerns(dead, killer))
        {
            dead.playerTextManager.AddInjuryTextList(death.change, death.srcid, true, 0, 0);
        }
        if (dead == player) NearNPCscrid = NearPlantScrid = 0;
        dead.SetHP(0, 0);
        var kind = dead.mObjectType == InterGhost.GHOST_TYPE_MONSTER ? JsonDB.Get_mondefDB(dead.mUniqueID.QXToInt()) : null;
        if (dead.mObjectType == InterGhost.GHOST_TYPE_MONSTER)
        {
            if (kind?._cutscene_type == 1) dead.mPlayer3DRenderComponent.playerRoot.QXHide();
            else dead.mPlayer3DRenderComponent.ShowInjureEffect();
            RemoveBossBigSkillEffect(dead, death.srcid);
            if (killer == player) KnockBack(player, dead);
        }
        if (killer == player && dead != player) CountKill(player, dead);
        dead.isRelive = false;
        dead.Die();
        if (kind?._boss_type == MonsterKinds.Cart || plant && (dead.mTeXiao & StaysAfterGathering) == 0) dead.Node.Destroy();
        if (dead == player) DieYourself(player);
        else LoseTarget(player, dead);
    }

    /// <summary>What is counted down there stands in the record.</summary>
    public void ProcessBossDie(cNotifyBossDie death)
    {
        if (Figure(death.srcID) is { } boss) boss.mPlayer3DRenderComponent.ShowBossGravestone();
    }

    public void processRelive(cNotifyRelive revival)
    {
        if (Figure(revival.srcid) is not { } revived) return;
        if (revived == DisplayMap.mTarget)
        {
            MsgDispatch.SendMsg(LocalMsgType.HOTKEYSTATE, true);
            DisplayMap.mTarget!.StopAutoMove();
            MsgDispatch.SendMsg(LocalMsgType.QUITRELIVEPANEL);
            MsgDispatch.SendMsg(LocalMsgType.WORLD_LEVEL_EFF_EXP);
        }
        if (revived.mObjectType != InterGhost.GHOST_TYPE_MONSTER || revived.IsState(Player3DAnimator.STATE_DIE_TAG)) revived.Relive();
        else revived.StartRoutine(RiseAfterFall(revived));
        if (revived != DisplayMap.mTarget) return;
        if (revival.type is 101 or 102 or 103) DownControllerView.Instance.OrNull()?.BeginHook();
        // In town he stands far from his quest, and is shown the way again.
        else DisplayMap.mIsDoingTask = false;
    }

    /// <summary>A monster may be back before its fall has begun; it must not stay on the ground for that.</summary>
    private static IEnumerator RiseAfterFall(Player3D monster)
    {
        monster.isRelive = true;
        yield return DelayWaitCache.Delay_05;
        if (monster.isRelive) monster.Relive();
        monster.isRelive = false;
    }

    private static void KnockBack(Player3DMain player, Player3D monster)
    {
        if (Me!.mLevel < Global.GetHitOutLevel() || (monster.mTeXiao & StandsFast) != 0) return;
        var angle = 90 - Player3DMoveUtil.FormatAngle(Player3DMoveUtil.GetAngle(player.GetTransformXYZ(), monster.GetTransformXYZ()));
        var distance = Global.GetGlobalConfig("HitOutDistance") is { Length: > 0 } set ? set.QXToInt() / 1000f : 5;
        var to = Player3DMoveUtil.GetHitOutPosition(new Vector2(monster.GetTransformX(), monster.GetTransformZ()), distance, angle);
        monster.QuickMoveToLogic(to.X, to.Y, KnockBackSpeed);
    }

    private static void DieYourself(Player3DMain player)
    {
        MsgDispatch.SendMsg(LocalMsgType.HOTKEYSTATE, false);
        player.StopAutoMove();
        if (DisplayMap.mIsCrossAuto)
        {
            DisplayMap.CutRoad();
            MsgDispatch.SendMsg(LocalMsgType.FLYSHOESTATE, 0);
        }
        if (Session!.mMap.mOptionAutoAlive != 0)
        {
            Global.Alert(Global.GetTip("P_S_10353"));
            UIManager.GetInstance().CloseAll();
            Global.uiMsgReceive.OrNull()?.ShowDeath(true);
        }
        else if (Me!.escortCarStatus != CartStatus.Driving) MsgDispatch.SendMsg(LocalMsgType.SHOWRELIVEPANEL);
    }

    /// <summary>Whoever fights by himself looks for the next one.</summary>
    private static void LoseTarget(Player3DMain player, Player3D dead)
    {
        if (!player.AttackTarget || player.AttackTarget == dead)
        {
            DisplayMap.mStartAutoFight = false;
            DisplayMap.mStartFindTarget |= DisplayMap.mAutoFightState != 0;
            if (player.AttackTarget)
            {
                player.AttackTarget = null;
                DisplayMap.mLastFindTargetID = 0;
                DisplayMap.ResetLastFindData();
            }
        }
        if (!DisplayMap.mOneAttack) return;
        (DisplayMap.mOneAttack, DisplayMap.mOneSkill) = (false, 0);
    }
}
