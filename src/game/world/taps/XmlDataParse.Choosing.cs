using System.Numerics;

namespace Lantern;

/// <summary>What a tap on somebody or something means.</summary>
public partial class XmlDataParse
{
    private const float TapReach = 0.6f;
    private const float Near = 2;
    private const float TalkRange = 3;
    private const float GatherRange = 0.5f;
    private const float Nearly = 0.02f;

    /// <summary>True when markers were put up instead, or when somebody took the tap.</summary>
    private bool TapSomebody(Vector2 at, Vector2 screen)
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player || Global.mInterClient is not { Destroyed: false } session) return false;
        if (DisplayMap.mLayerMid is not { } layer) return false;
        var under = layer.mObjs.Where(one => one && one != player && Away(one, at) <= TapReach)
            .Select(one => (one, ghost: session.mMap.Ghost(one.mParam))).Where(pair => pair.ghost is not null).ToList();
        mTargetList.AddRange(under.Select(pair => pair.ghost!).Where(IsCandidate).Take(MostMarkers));
        if (mTargetList.Count > 1 && mTargetList.Exists(ghost => ghost.mType is InterGhost.GHOST_TYPE_NPC or InterGhost.GHOST_TYPE_PLAYER
                && ghost.mName != session.mMainCharacter.mName))
        {
            ShowTargetItem(screen);
            return true;
        }
        mTargetList.Clear();
        foreach (var (one, ghost) in under)
        {
            if (ghost!.mType != InterGhost.GHOST_TYPE_MONSTER)
            {
                DisplayMap.mStartAutoFight = false;
                DisplayMap.SetmAutoFightState(AutoFightState.AUTO_NONE);
            }
            player.StopAutoGotoLogic();
            DisplayMap.ForgetErrand();
            if (!Take(player, session, one, ghost)) continue;
            DisplayMap.mMonTarget = one.mParam;
            PointerHander(false, at, one.mParam);
            return PointerUp = true;
        }
        return false;
    }

    private static bool IsCandidate(InterGhost ghost) => ghost.mType is InterGhost.GHOST_TYPE_NPC or InterGhost.GHOST_TYPE_PLAYER
        or InterGhost.GHOST_TYPE_MONSTER or InterGhost.GHOST_TYPE_SLAVE;

    private static float Away(DisplayPixesObject one, Vector2 at) =>
        DisplayMap.CalPointDistance(one.GetTransformX(), one.GetTransformZ(), at.X, at.Y);

    /// <summary>False for whoever a tap passes over.</summary>
    private bool Take(Player3DMain player, InterClient session, DisplayPixesObject one, InterGhost ghost)
    {
        var away = Away(one, new Vector2(player.GetTransformX(), player.GetTransformZ()));
        if (away > Near)
        {
            StopGathering();
            Player3DMain.StopWork();
        }
        if (ghost.mType != InterGhost.GHOST_TYPE_NPC && mGameMsg) mGameMsg.NpcTalkOver();
        switch (ghost.mType)
        {
            case InterGhost.GHOST_TYPE_NPC:
                GreetOrApproach(player, session, one, ghost, away);
                return true;
            case InterGhost.GHOST_TYPE_PLAYER:
                if (away <= Near) MsgDispatch.SendMsg(LocalMsgType.OPEN_OTHER_PANEL, ghost.mID);
                player.AttackTarget = one;
                return true;
            case InterGhost.GHOST_TYPE_MONSTER or InterGhost.GHOST_TYPE_NEUTRAL:
                return Challenge(player, one, ghost);
            case InterGhost.GHOST_TYPE_MAP_ITEM:
                PickUp(one);
                return true;
            case InterGhost.GHOST_TYPE_SLAVE:
                if (one.mIsMainSlave) session.SwithSlaveAIMode();
                else player.AttackTarget = one;
                return true;
            case InterGhost.GHOST_TYPE_PLANT:
                Gather(player, one, away);
                return true;
            default:
                return false;
        }
    }

    private void GreetOrApproach(Player3DMain player, InterClient session, DisplayPixesObject one, InterGhost ghost, float away)
    {
        ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>().TurnAway();
        if (mGameMsg is { Destroyed: false } scene)
        {
            scene.TalkToNpc = true;
            scene.mTalkNpc = one;
            (scene.LastFindNpcName, scene.LastFindNpcID) = (ghost.mName, ghost.mID);
        }
        (DisplayMap.mLastFindTargetName, DisplayMap.mLastFindTargetID) = (ghost.mUniqueID, one.mParam);
        player.AttackTarget = one;
        if (away > Near)
        {
            player.AutoGotoNavPosHasDis(one.GetTransformX(), one.GetTransformZ(), TalkRange);
        }
        else
        {
            PlayNpcSound(ghost.mUniqueID, one.GetTransformX(), one.GetTransformY(), one.GetTransformZ());
            session.NpcTalk((int)ghost.mID, "100", 0, 0);
        }
        // The mark may be absent: then the server names whoever is spoken to.
        var isNamed = Global.GetTip("X_D_P_11445") is { Length: > 0 } mark && one.mUniqueID.Contains(mark);
        if (isNamed) (mTalkNPCName, mCurNpcID) = (one.mName, (int)one.mParam);
    }

    /// <summary>The player's blows go to it; he strikes when he likes.</summary>
    private static bool Challenge(Player3DMain player, DisplayPixesObject one, InterGhost ghost)
    {
        if (one is not Player3D monster || monster.isDie || monster.IsState(Player3DAnimator.STATE_DIE_TAG)
            || DisplayGround.IsSameGroup(ghost) || DisplayGround.IsSameTeamID(ghost)) return false;
        player.AttackTarget = one;
        return true;
    }

    private static void Gather(Player3DMain player, DisplayPixesObject plant, float away)
    {
        DisplayMap.mStartAutoFight = false;
        DisplayMap.SetmAutoFightState(AutoFightState.AUTO_NONE);
        (DisplayMap.mLastFindTargetName, DisplayMap.mLastFindTargetID) = (plant.mUniqueID, plant.mParam);
        player.AttackTarget = plant;
        if (away > GatherRange)
        {
            StopGathering();
            player.AutoGoToNavPos(plant.GetTransformXYZ(), Nearly);
        }
        else if (DisplayMap.mPlantLoading) DisplayMap.mPlantLoading.SendCollectMsgToServer();
    }

    private static void StopGathering()
    {
        if (DisplayMap.mPlantLoading is not { Destroyed: false, mShowLoading: true } gathering) return;
        gathering.StopLoading();
        DisplayMap.mIsCollecting = false;
    }

    /// <summary>Takes a thing that lies at his feet; else he goes there first.</summary>
    private static void PickUp(DisplayPixesObject thing)
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player) return;
        if (Away(thing, new Vector2(player.GetTransformX(), player.GetTransformZ())) <= Nearly)
        {
            Global.mInterClient.OrNull()?.PickUp(thing.mParam, thing.GetTransformX(), thing.GetTransformZ());
            return;
        }
        DisplayMap.mLastFindTargetID = thing.mParam;
        player.AutoGoToNavPos(thing.GetTransformXYZ(), Nearly);
    }
}
