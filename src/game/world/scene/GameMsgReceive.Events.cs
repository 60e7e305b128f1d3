using System.Collections;

namespace Lantern;

/// <summary>Who hears what, and what runs all the time.</summary>
public partial class GameMsgReceive
{
    private const string TargetRing = "GameController/Player/TargetRing";

    public void RegisterGameEvent()
    {
        this.Listen(InterProtocol.cNotifyCharacterLoad, Process_CHARACTER_LOAD);
        this.Listen<InterMap>(InterProtocol.cNotifyMapEnter, Process_MAP_ENTER);
        this.Listen<InterGhost>(InterProtocol.cNotifyMapMeet, processMapMeetAddQueue);
        this.Listen(InterProtocol.cNotifyMapLeave, Process_MAP_LEAVE);
        this.Listen<uint>(InterProtocol.cNotifyMapBye, processMapDequeue);

        this.Listen<cNotifyTurn>(InterProtocol.cNotifyTurn, processTurn);
        this.Listen<cNotifyWalk>(InterProtocol.cNotifyWalk, Process_Walk);
        this.Listen<cNotifyForceMove>(InterProtocol.cNotifyForceMove, Process_FORCE_MOVE);
        this.Listen<cResWalk>(InterProtocol.cResRun, processResRun);
        this.Listen<cResMainPlayerLocalPosition>(InterProtocol.cResMainPlayerLocalPosition, processMainPlayerPosition);
        this.Listen<cNotifyFindRoadGotoNotify>(InterProtocol.cNotifyFindRoadGotoNotify, processFindRoadGoto);
        this.Listen(LocalMsgType.GOTOEND, processGotoEnd);
        this.Listen(LocalMsgType.STOP_MAIN_PLAYER_ACTION, StopMainPlayerAction);

        this.Listen<cNotifyUseSkill>(InterProtocol.cNotifyUseSkill, processUseSkill);
        this.Listen<cNotifyBossUseSkill>(InterProtocol.cNotifyBossUseSkill, BossUseSkill);
        this.Listen<S_C_TriggerJump>(InterProtocol.S_C_TriggerJump, processUseLeap);
        this.Listen<cNotifyInjury>(InterProtocol.cNotifyInjury, ProcessInjury);
        this.Listen<cNotifyDie>(InterProtocol.cNotifyDie, processDie);
        this.Listen<cNotifyBossDie>(InterProtocol.cNotifyBossDie, ProcessBossDie);
        this.Listen<cNotifyRelive>(InterProtocol.cNotifyRelive, processRelive);
        this.Listen<cNotifyHPMPChange>(InterProtocol.cNotifyHPMPChange, processHpMpChange);
        this.Listen<uint>(InterProtocol.cNotifyActiveObjAttChange, processActiveObjAttChange);
        this.Listen<StatusChange>(InterProtocol.cNotifyStatusChange, processPlayer_BuffChange);
        this.Listen<SkillBuffFlyPicture>(InterProtocol.S_C_SKILLBUFF_PICTURE_Ntfy, processSkillBuffPicture);
        this.Listen<object>(InterProtocol.cNotifyPlayEffect, processPlay_Effect);
        this.Listen<object>(LocalMsgType.PLAY_EFFECT, processPlay_Effect);
        this.Listen<cNtyPickUpEffect>(InterProtocol.cNtyPickUpEffect, processPickUpEffect);

        this.Listen<cResPlayerStatusCollecting>(InterProtocol.cResPlayerStatusCollecting, processCollecting);
        this.Listen<int>(InterProtocol.cResPPlayerStatusEndCollect, processEndCollect);
        this.Listen<uint>(InterProtocol.cNotifyPlayerChange, processPlayerChange);
        this.Listen<uint>(InterProtocol.cNotifyPlayerAddInfo, processPlayerAddInfo);
        this.Listen<uint>(InterProtocol.cNotifyMonsterAddInfo, processLateInfo);
        this.Listen<uint>(InterProtocol.cNtyNpcAddInfo, processLateInfo);
        this.Listen<uint>(InterProtocol.S_C_Plant_Add_InfoNtfy, processLateInfo);
        this.Listen<cNotifyItemTalk>(InterProtocol.cNotifyItemTalk, processItemTalk);
        this.Listen<S_C_OnLineMeditationStatusChange>(InterProtocol.S_C_OnLineMeditationStatusChange, ChangeSitting);
        this.Listen<string>(InterProtocol.S_C_DoubleMount_State_Ntfy, processDoubleMountStateNtfy);
        this.Listen<string>(InterProtocol.S_C_UpdateShipInfo_Ntfy, processUpdateShipInfoNtfy);
        this.Listen<cNtyEscortCarInfo>(InterProtocol.cNtyEscortCarInfo, UpdateEscortCarInfo);
        this.Listen<MarrySystem.S_C_DisMateTitle>("MarrySystemLogic_UPDATE_SCENE_MARRIAGE_NAME", UpdateSceneObjectMarriageName);
    }

    /// <summary>The ring that is moved under whoever the player selects.</summary>
    public void LoadTargetRing()
    {
        if (!Resources.Has(TargetRing)) return;
        TargetRingObj = Resources.Load<Node>(TargetRing)!.Copy(Node);
        TargetRingObj.SetActive(false);
    }

    public void InitSingleton()
    {
        _ = ThreadLogger.Instance;
        SceneUIManager.Init(this);
        StoryManager._instance.Init();
    }

    protected override void OnCreate()
    {
        Global.mGameReceive = Node;
        Global.mGameMsgReceive = this;
        LoadTargetRing();
        RegisterGameEvent();
        LoggerHelper.Debug("GameMsgReceive Awake!");
        UtilGameShaderManager.GameClothGhost = UtilGameShaderManager.GetShader("GameShaders/GameClothGhost");
    }

    protected override void OnFirstFrame()
    {
        meeting = StartRoutine(MapMeet());
        InitSingleton();
        StartRoutine(CheckNpcTalk());
    }

    protected override void OnUpdate()
    {
        WatchMeeting();
        KeepTalkTarget();
    }

    private IEnumerator CheckNpcTalk()
    {
        while (true)
        {
            yield return DelayWaitCache.Delay_1;
            CheckNearNpc(null);
        }
    }
}
