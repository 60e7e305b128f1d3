namespace Lantern;

/// <summary>The player has got where he was going by himself: what did he want there?</summary>
public partial class GameMsgReceive
{
    private const string QuestTarget = "autofightstart";

    public void processGotoEnd()
    {
        if (DisplayMap.mLastFindTargetName == QuestTarget)
        {
            DisplayMap.mLastFindTargetName = XmlDataParse.FindTaskTargetName(XmlDataParse.mInstance.OrNull()?.mTaskHtml ?? "");
        }
        DisplayMap.mIsPickUpItem = false;
        if (DisplayMap.mIsOutHookPoint && DisplayMap.mAutoFightState == 1)
        {
            (DisplayMap.mIsOutHookPoint, DisplayMap.mStartFindTarget) = (false, true);
            return;
        }
        if (Player is not { } player || Map is not { } map || BeginDigging(player)) return;
        if (map.mMap_ID == DisplayMap.mLastFindMap && IsAtTheEnd(player))
        {
            DisplayMap.mIsCrossAuto = false;
            DisplayMap.mContinuFindRoud = "";
            MsgDispatch.SendMsg(LocalMsgType.FLYSHOESTATE, 0);
        }
        if (player.AttackTarget && DisplayMap.mOneAttack)
        {
            DisplayMap.mUseSkillNowFlag |= HookController.instance;
            DisplayMap.mStartAutoFight = true;
            return;
        }
        var wanted = DisplayMap.mLastFindTargetName;
        var nearest = Global.MonsterIsPig(wanted) ? NearestPig(player, wanted) : player.FindNearestTarget(wanted);
        lock (map.mGhosts) TakeFirst(map, nearest ? nearest.mParam : 0);
    }

    public bool HandleTypeNpc(InterGhost ghost)
    {
        if (!IsWanted(ghost)) return false;
        (TalkToNpc, LastFindNpcName, LastFindNpcID) = (true, ghost.mName, ghost.mID);
        DisplayMap.mIsCrossAuto = false;
        mTalkNpc = Find(ghost.mID);
        if (mTalkNpc && Player is { } player)
        {
            player.AttackTarget = mTalkNpc;
            Speak(ghost.mName, mTalkNpc);
        }
        DisplayMap.mLastFindTargetName = "";
        Session!.NpcTalk((int)ghost.mID, "100", 0, 0);
        return true;
    }

    /// <summary>The pigs of all guilds are of one kind; one speaks to one's own, whom nobody would strike.</summary>
    private static DisplayPixesObject? NearestPig(Player3DMain player, string kind) =>
        DisplayMap.mLayerMid?.mObjs.Where(one => one && one.mUniqueID == kind).MinBy(player.DistanceTo);

    public bool HandleTypePlayer(InterGhost ghost)
    {
        NpcTalkOver();
        // By now he may want something else, such as a plant.
        if (ghost.mID != DisplayMap.mMonTarget || Player is not { AttackTarget: { Destroyed: false } target }) return false;
        if (target.mParam != ghost.mID || !Find(ghost.mID)) return false;
        DisplayMap.mIsCrossAuto = false;
        DisplayMap.mUseSkillNowFlag |= HookController.instance;
        return true;
    }

    public bool HandleTypeMonster(InterGhost ghost)
    {
        NpcTalkOver();
        if (Global.MonsterIsPig(ghost.mUniqueID)) return TalkToPig(ghost);
        if (JsonDB.Get_mondefDB(ghost.mMonsterTypeID)?._boss_type == MonsterKinds.Cart)
        {
            // One that merely stands in view is somebody else's business.
            if (!IsWanted(ghost) && ghost.mID != DisplayMap.mLastFindTargetID) return false;
            Global.uiMsgReceive.OrNull()?.Rotary.OrNull()?.UpEscortCarClick(null);
            return true;
        }
        if (IsWanted(ghost) && ghost.mIsBeHurt == 0) return StandGuard();
        var onQuest = DisplayMap.mAutoFightState == 0 && (DisplayMap.mIsDoTask || DisplayMap.mIsDoingTask);
        if (onQuest && (IsWanted(ghost) || DisplayMap.mLastFindTargetName.Contains("anymonster"))) return AttackForQuest(ghost);
        return IsWanted(ghost) && Attack(ghost);
    }

    public bool HandleTypePlant(InterGhost ghost)
    {
        NpcTalkOver();
        if (DisplayMap.mIsDoTask && IsWanted(ghost))
        {
            BeginCollecting();
            DisplayMap.mPlantLoading.OrNull()?.StartToCollectPlant();
            return true;
        }
        if (!Player || ghost.mID != DisplayMap.mLastFindTargetID) return false;
        DisplayMap.mIsCrossAuto = DisplayMap.mStartAutoFight = false;
        DisplayMap.SetmAutoFightState(0);
        DisplayMap.mPlantLoading.OrNull()?.SendCollectMsgToServer();
        return true;
    }

    public bool HandleTypeMapItem(InterGhost ghost)
    {
        NpcTalkOver();
        if (ghost.mID != DisplayMap.mLastFindTargetID) return false;
        Session!.PickUp(ghost.mID, ghost.mX, ghost.mY);
        (DisplayMap.mPickUpItemID, DisplayMap.mLastFindTargetName, DisplayMap.mLastFindTargetID) = (ghost.mID, "", 0);
        if (DisplayMap.mAutoFightState == 0) return false;
        DisplayMap.mStartFindTarget = true;
        return true;
    }

    private static bool IsAtTheEnd(Player3DMain player) => !DisplayMap.IsCanShowFlyShope(
        player.GetTransformX(), player.GetTransformZ(), DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY);

    private static bool IsWanted(InterGhost ghost) => ghost.mUniqueID == DisplayMap.mLastFindTargetName;

    /// <summary>The first in view whom the player wanted anything of.</summary>
    private void TakeFirst(InterMap map, uint near)
    {
        foreach (var ghost in map.mGhosts.Values.ToArray())
        {
            var taken = ghost.mType switch
            {
                InterGhost.GHOST_TYPE_NPC => HandleTypeNpc(ghost),
                InterGhost.GHOST_TYPE_PLAYER => HandleTypePlayer(ghost),
                InterGhost.GHOST_TYPE_MONSTER => (near == 0 || near == ghost.mID) && HandleTypeMonster(ghost),
                InterGhost.GHOST_TYPE_MAP_ITEM => HandleTypeMapItem(ghost),
                InterGhost.GHOST_TYPE_PLANT => HandleTypePlant(ghost),
                _ => false,
            };
            if (taken) return;
        }
    }

    private bool BeginDigging(Player3DMain player)
    {
        if (DisplayMap.DigDic is not { } treasure || BusParam.Get<string>(treasure, "map") != Global.GetMapID()) return false;
        var (x, y) = (BusParam.Get<float>(treasure, "x"), BusParam.Get<float>(treasure, "y"));
        if (!DisplayMap.IsCanOpenTreasure(player.GetTransformX(), player.GetTransformZ(), x, y)) return false;
        DisplayMap.ResetLastFindData();
        BeginCollecting();
        UIManager.OpenPanel("treasuremappanel");
        return true;
    }

    private static void BeginCollecting()
    {
        DisplayMap.mIsDoTask = DisplayMap.mIsCrossAuto = DisplayMap.mStartAutoFight = DisplayMap.mIsSitting = false;
        DisplayMap.SetmAutoFightState(0);
        DisplayMap.mIsCollecting = true;
    }
}
