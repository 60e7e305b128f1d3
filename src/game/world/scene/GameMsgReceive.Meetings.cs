namespace Lantern;

/// <summary>What happens between the player and a monster that he has walked to.</summary>
public partial class GameMsgReceive
{
    private bool Attack(InterGhost ghost)
    {
        var monster = Figure(ghost.mID);
        if (monster && monster.IsState(Player3DAnimator.STATE_DIE_TAG)) DisplayMap.mIsCrossAuto = false;
        else if (monster && Player is { } player)
        {
            player.AttackTarget = monster;
            DisplayMap.mUseSkillNowFlag |= HookController.instance;
            DisplayMap.mStartAutoFight = true;
            DisplayMap.SetmAutoFightState(2);
        }
        DisplayMap.mMonTarget = 0;
        return true;
    }

    private bool AttackForQuest(InterGhost ghost)
    {
        if (Me!.mBattleState == 1)
        {
            SkillUtil.AskToLeaveBattle();
            return false;
        }
        DisplayMap.mIsDoTask = DisplayMap.mIsCrossAuto = false;
        DisplayMap.SetmAutoFightState(2);
        DisplayMap.mStartFindTarget = true;
        if (Figure(ghost.mID) is not { } monster) return true;
        if (monster.IsState(Player3DAnimator.STATE_DIE_TAG))
        {
            DisplayMap.mMonTarget = 0;
            DisplayMap.ResetLastFindData();
        }
        Player!.AttackTarget = monster;
        return true;
    }

    /// <summary>What his own people look after is nothing to strike: he fights around it, and comes back to it.</summary>
    private static bool StandGuard()
    {
        DisplayMap.mIsDoTask = DisplayMap.mIsCrossAuto = false;
        MsgDispatch.SendMsg("hook", true);
        return true;
    }

    /// <summary>The pig of a guild is a monster that one talks to.</summary>
    private bool TalkToPig(InterGhost pig)
    {
        LoggerHelper.Debug("Npc对话==mLastFindTargetName-->" + DisplayMap.mLastFindTargetName);
        if (!IsWanted(pig)) return false;
        (TalkToNpc, LastFindNpcName, LastFindNpcID) = (true, pig.mName, pig.mID);
        DisplayMap.mIsCrossAuto = false;
        DisplayMap.mLastFindTargetName = "";
        NearNPCscrid = LastFindNpcID;
        if (LittleChatPanelData.Instance.OrNull() is not { } chat) return true;
        // The button hears of whom is near only with the next frame.
        chat.mUniqueID = pig.mID;
        chat.TalkWithPig();
        return true;
    }
}
