namespace Lantern;

/// <summary>Everybody gathers, sits, rides, changes clothes.</summary>
public partial class GameMsgReceive
{
    public void processCollecting(cResPlayerStatusCollecting start)
    {
        if (Figure((uint)start.src_id) is not { } gatherer) return;
        var plant = Figure((uint)start.plantID);
        if (plant) gatherer.TurnLookPlayer(plant);
        gatherer.BeginCollect();
        gatherer.collectingPlantId = start.plantID;
        if (plant) plant.mPlayer3DRenderComponent.ShowPlantCollectingEffect(true);
        if (gatherer.mIsMain) DisplayMap.mPlantLoading.OrNull()?.ShowLoadingProcess();
    }

    public void processEndCollect(int src_id)
    {
        if (Figure((uint)src_id) is not { } gatherer) return;
        gatherer.EndCollect();
        var plant = Figure((uint)gatherer.collectingPlantId);
        if (plant) plant.mPlayer3DRenderComponent.ShowPlantCollectingEffect(false);
        gatherer.collectingPlantId = 0;
        if (gatherer.mIsMain) DisplayMap.mPlantLoading.OrNull()?.EndedByServer();
    }

    public void processPlayerChange(uint id)
    {
        if (Record(id) is not { } ghost || Figure(id) is not { } somebody) return;
        UtilPlayer3DHelper.ForceRenderChangeByMap(somebody);
        somebody.mTeXiao = ghost.mTeXiao;
        SceneLooks.Dress(somebody, ghost, ownWing: IsKingNpc(ghost.mUniqueID.QXToInt()));
        if (somebody.mIsMain) MsgDispatch.SendMsg(LocalMsgType.EQUIP_RESET_POWER_TITLE);
    }

    public void processPlayerAddInfo(uint id)
    {
        if (Record(id) is not { } ghost || Figure(id) is not { } somebody) return;
        somebody.SetMoveSpeed(ghost.mWalkSpeed);
        if ((somebody.mGhostJob, somebody.mGender) != (ghost.mGhostJob, ghost.mGhostGender)) processLateInfo(id);
    }

    /// <summary>Of whom more becomes known only after he came: job, kind and lines are made good.</summary>
    public void processLateInfo(uint id)
    {
        if (Record(id) is not { } ghost || Figure(id) is not { } somebody) return;
        (somebody.mGhostJob, somebody.mGender) = (ghost.mGhostJob, ghost.mGhostGender);
        (somebody.mLevel, somebody.mUniqueID) = (ghost.mLevel, ghost.mUniqueID);
        SceneLooks.Dress(somebody, ghost);
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_SCENE_PLAYER_HEAD_INFO, new HeadInfo(id, somebody.Node, ghost.mType, true));
    }

    public void processItemTalk(cNotifyItemTalk talk) => XmlDataParse.mInstance.OrNull()?.ShowItemTask(talk.msg, talk.item_id, talk.seed);

    public void ChangeSitting(S_C_OnLineMeditationStatusChange change)
    {
        if (Figure((uint)change.nPlayerObjId) is not { } somebody) return;
        somebody.mSittingState = change.nStatus;
        if (change.nStatus < 1) somebody.CanelSitting();
        else somebody.BeginSitting();
        if (somebody.mIsMain) DisplayMap.mIsSitting = change.nStatus > 0;
    }

    public void processDoubleMountStateNtfy(string id)
    {
        if (Record(id.QXToUInt()) is not { } ghost || Figure(id.QXToUInt()) is not { } rider) return;
        rider.mDoubleMountFollowInfo = ghost.mDoubleMountFollowInfo;
        if (rider.mIsMain && ghost.mDoubleMountFollowInfo.nType == 0)
        {
            Global.uiMsgReceive.OrNull()?.mainPanelIconNotify.OrNull()?.DoubleMountButton(ghost.mDoubleMountFollowInfo.nState != 0);
        }
        rider.SetDoubleMount();
    }

    public void processUpdateShipInfoNtfy(string id)
    {
        if (Record(id.QXToUInt()) is not { } ghost || Figure(id.QXToUInt()) is not { } sailor) return;
        sailor.mShipId = ghost.mShipID;
        sailor.CheckDressShip();
    }

    /// <summary>Merchants on their way drive a box on wheels, which hides them.</summary>
    public void UpdateEscortCarInfo(cNtyEscortCarInfo car)
    {
        var mine = car.uid == (int?)Me?.mID;
        if ((mine ? Me : Record((uint)car.uid)) is { } ghost)
        {
            (ghost.escortCarStatus, ghost.escortCarQuality, ghost.escortCarState) = (car.status, car.carQua, car.carState);
        }
        var driving = car.status == CartStatus.Driving;
        if (mine && driving)
        {
            DisplayMap.mStartAutoFight = false;
            HookController.instance.OrNull()?.Hook(false);
        }
        SceneUIManager.PlateOf((uint)car.uid).OrNull()?.UpdateEscortCarName();
        if (!driving)
        {
            MsgDispatch.SendMsg(InterProtocol.cNotifyPlayerChange, (uint)car.uid);
            return;
        }
        if (mine && car.isChangeQua == 1 || JsonDB.Get_EscortCarCfgDB(car.carQua) is null) return;
        if (Figure((uint)car.uid) is { } driver) SceneLooks.DressAsCar(driver, car.carQua);
    }

    /// <summary>The statues of kings wear wings of their own.</summary>
    public static bool IsKingNpc(int npc_id) => npc_id is 10401 or 10421;
}
