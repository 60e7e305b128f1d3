using InterMsg;
using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

public enum BTN_TYPE { FUNCTION = 1, TASK = 2 }

/// <summary>The server says what can be chosen; the words are those of the tables, the person's own or those of the quest's step.</summary>
public sealed class NpcTalkPanelLogic
{
    public const string Accept = "local_task_accept", Doing = "local_task_doing", Done = "local_task_done";

    /// <summary>Marks an option that is not shown, and only ever chosen by the quest that led here.</summary>
    private const string Hidden = "samefunc:";
    private const int UsualWait = 15;

    private readonly NpcTalkPanelView data;
    private List<Npc.Button> options = [];

    /// <summary>Whom the player speaks with; 0 for nobody.</summary>
    public uint npcID;

    /// <summary>Chosen, and waiting for the player to have read what is said.</summary>
    public Npc.Button? selectMsg;

    public NpcTalkPanelLogic(NpcTalkPanelView view)
    {
        data = view;
        view.Listen<S_C_NPCProtoTalk>(InterProtocol.S_C_NPCProtoTalk, OnS_C_NPCProtoTalk);
        EventId[] endings = [LocalMsgType.ResetGameData, LocalMsgType.DISCONNECT, InterProtocol.cNotifyMapEnter, LocalMsgType.SHOWRELIVEPANEL];
        foreach (var ending in endings) view.Listen(ending, CloseNpcTalk);
        view.ListenRecord<TaskInfo.TaskStateEffect>(MiniTaskControllerData.HelpWindow, 10, effect =>
        {
            if (effect is { nTaskID: InterTask.MainTask, nTaskEffect: MiniTaskControllerData.StepDone }) ModelManager.Instance.Get<MainTaskPanelLogic>().EndStep();
        });
    }

    private static InterClient? Session => Global.mInterClient;

    public void OnS_C_NPCProtoTalk(S_C_NPCProtoTalk talk)
    {
        options = [.. (talk.msg?.msgBtns ?? []).OrderBy(option => option.iFunTaskId)];
        if (selectMsg is null) ShowNpcTalk(talk.npcID);
        else BuildButtons();
    }

    public void Choose(Npc.Button option)
    {
        var link = option.strEvent ?? "";
        switch ((BTN_TYPE)option.iType)
        {
            case BTN_TYPE.FUNCTION: Follow(link); break;
            case BTN_TYPE.TASK when link is Accept or Doing or Done: Resquest(option); break;
            case BTN_TYPE.TASK when link.StartsWith(Hidden): Follow(link[Hidden.Length..]); break;
        }
    }

    public void LogicOnButtonClick()
    {
        if (selectMsg is { } chosen) Session.OrNull()?.NpcTalk((int)npcID, "100", chosen.iFunTaskId, chosen.iType);
        CloseNpcTalk();
    }

    public void CloseNpcTalk()
    {
        if (npcID != 0 && DisplayMap.mTarget is { Destroyed: false } player) player.AttackTarget = null;
        (npcID, selectMsg) = (0, null);
        data.Hide();
    }

    private void Follow(string link)
    {
        CloseNpcTalk();
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
    }

    private void ShowNpcTalk(uint id)
    {
        if (Session.OrNull()?.mMap.Ghost(id) is not { } person || JsonDB.Get_npcdefDB(person.mNpcDefId) is not { } row)
        {
            LoggerHelper.Debug("NpcTalkPanelLogic::找不到npcID:" + id);
            CloseNpcTalk();
            return;
        }
        var links = XmlDataParse.mInstance!;
        links.mCurNpcID = (int)id;
        if (row._npcsound.Length > 0) MsgDispatch.SendMsg(LocalMsgType.PLAY_NPC_SOUND, row._npcsound);
        if (NPCSelectMapPanelView.Offer(id)) return;
        npcID = id;
        var figure = DisplayMap.mLayerMid?.find_object(id);
        data.Show(person, row, figure.OrNull()?.GetTransformXYZ() ?? new(person.mX, DisplayMap.mTarget.OrNull()?.GetTransformY() ?? 0, person.mY));
        data.ShowWords(row._t_word, [], null);
        BuildButtons();
        UIManager.GetInstance().CloseAll();
        MsgDispatch.SendMsg(LocalMsgType.ON_NPC_TALK_SHOW);

        // Who came for a quest is not asked what he came for.
        var wanted = links.lastClickTaskID != 0 ? links.lastClickTaskID : DisplayMap.mIsDoingTaskID;
        if (wanted == 0 || JsonDB.Get_taskdefDB(wanted)?._t_auto_accept_flag == 1) return;
        if (options.Find(option => option.iFunTaskId == wanted) is not { } errand) return;
        links.lastClickTaskID = 0;
        Choose(errand);
    }

    private void BuildButtons() =>
        data.ShowOptions(options.Where(option => option.iFunTaskId != selectMsg?.iFunTaskId && option.strEvent?.StartsWith(Hidden) != true));

    /// <summary>The story has words to be read and rewards to be seen; other quests go on at once.</summary>
    private void Resquest(Npc.Button option)
    {
        selectMsg = option;
        if (!InterTask.IsMainTask(option.iFunTaskId) || Session is not { Destroyed: false } session || !session.mMainCharacter.mTasks.TryGetValue(option.iFunTaskId, out var story))
        {
            LogicOnButtonClick();
            return;
        }
        session.TaskClick(story.mTaskID, "");
        var step = TaskSteps.Of(story.mTaskID, story.mState);
        data.ShowWords(step.t_word, [.. TaskUtil.Rewards(step.t_award, null)], Global.GetGlobalConfig("NPCTALKPANEL_WAIT_TIME").QXToInt(UsualWait));
        BuildButtons();
    }
}
