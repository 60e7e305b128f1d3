using Lantern;

namespace LogicLibrary;

public enum BTN_TYPE { FUNCTION = 1, TASK = 2 }

/// <summary>The server says what can be chosen; the words are those of the tables, the person's own or those of the quest's step.</summary>
public sealed partial class NpcTalkPanelLogic
{
    public const string Accept = "local_task_accept", Doing = "local_task_doing", Done = "local_task_done";

    /// <summary>Marks an option that is not shown, and only ever chosen by the quest that led here.</summary>
    private const string Hidden = "samefunc:";
    private const string Greeting = "100";
    private const int UsualWait = 15;
    private const int TaskTaken = 1;
    private const int EscortUnderWay = 2;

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
        view.Listen(LocalMsgType.SHOWRELIVEPANEL, CloseNpcTalk);
        view.Listen(LocalMsgType.ResetGameData, LeavePlace);
        view.Listen(LocalMsgType.DISCONNECT, LeavePlace);
        view.Listen(InterProtocol.cNotifyMapEnter, () =>
        {
            LoggerHelper.Debug("进入地图==关闭对话弹窗页面...");
            LeavePlace();
        });
        view.ListenRecord<TaskInfo.TaskStateEffect>(MiniTaskControllerData.HelpWindow, 10, ShowTaskEffect);
        view.ListenRecord<RaisePigs.S_C_TalkWithPigPanle>(1022, 2, OpenRaisePigDialogue);
    }

    /// <summary>The options that can be seen, in their order.</summary>
    public List<NpcTalkSelectItemLogic> itemLogicList { get; } = [];

    /// <summary>Seconds after which a step of the story goes on by itself.</summary>
    public static int mainTaskWaitTime => Global.GetGlobalConfig("NPCTALKPANEL_WAIT_TIME").QXToInt(UsualWait);

    private static InterClient? Session => Global.mInterClient;

    private static InterCharacter? Me => Session.OrNull()?.mMainCharacter;

    public void OnS_C_NPCProtoTalk(S_C_NPCProtoTalk talk)
    {
        if (talk.npcID == 0 && selectMsg is null)
        {
            // From nobody: whoever speaks already stays, and nothing lies over him.
            ClearWay();
            return;
        }
        if (selectMsg is null && XmlDataParse.mInstance is { NextStep.IsDue: true } story && story.mCurNpcID == talk.npcID) return;
        options = [.. (talk.msg?.msgBtns ?? []).OrderBy(option => option.iFunTaskId)];
        if (selectMsg is null) ShowNpcTalk(talk.npcID);
        else BuildButtons();
    }

    public void Choose(Npc.Button option)
    {
        var link = option.strEvent ?? "";
        LoggerHelper.Debug($"对话==NPC==点击选项==状态==222=={link}");
        switch ((BTN_TYPE)option.iType)
        {
            case BTN_TYPE.FUNCTION: Follow(link); break;
            case BTN_TYPE.TASK when link is Accept or Doing or Done:
                LoggerHelper.Debug($"对话==NPC==点击选项=={(link == Done ? "完成任务" : "接受任务")}=={link}");
                if (link == Done) ClearGrade(option.iFunTaskId);
                Resquest(option);
                break;
            case BTN_TYPE.TASK when link.StartsWith(Hidden): Follow(link[Hidden.Length..]); break;
        }
    }

    /// <summary>He has heard enough. The quest that led him here waits until he sets out for it again.</summary>
    public void LogicOnClickBg()
    {
        DisplayMap.mIsDoingTask = false;
        CloseNpcTalk();
    }

    public void LogicOnButtonClick()
    {
        if (selectMsg is { } chosen)
        {
            if (InterTask.IsMainTask(chosen.iFunTaskId)) XmlDataParse.mInstance!.NextStep.Expect();
            Session.OrNull()?.NpcTalk((int)npcID, Greeting, chosen.iFunTaskId, chosen.iType);
            if (InterTask.GongChengLueDi(chosen.iFunTaskId)) SystemOpenUtil.EnterActivity(27);
        }
        CloseNpcTalk();
    }

    public void CloseNpcTalk()
    {
        if (npcID != 0 && DisplayMap.mTarget is { Destroyed: false } player) player.AttackTarget = null;
        (npcID, NpcId, selectMsg) = (0, 0, null);
        autoClickButton.OrNull()?.Stop();
        data.Hide();
    }

    /// <summary>The player looks at whom he speaks with.</summary>
    public static void SetNpcSelect(uint id)
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player) return;
        if (DisplayMap.mLayerMid?.find_object(id) is Player3D { Destroyed: false } person) player.AttackTarget = person;
    }

    /// <summary>Letter and luck are handed over: nothing floats over his head any more.</summary>
    private static void ClearGrade(int quest)
    {
        if (Me is not { } me) return;
        if (InterTask.IsCTJQ(quest))
        {
            me.jimaoxin = 0;
            MsgDispatch.SendMsg("JiMaoXinChangePanel_Data", 0);
        }
        else if (InterTask.IsQYZZ(quest))
        {
            me.qiyun = 0;
            MsgDispatch.SendMsg("YunShiPanel_data", 0);
        }
    }

    private void Follow(string link)
    {
        CloseNpcTalk();
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
    }

    private void ShowNpcTalk(uint id)
    {
        LoggerHelper.Debug($"Npc对话==NpcId-->{id}");
        var person = Session.OrNull()?.mMap.Ghost(id);
        if (person is null || JsonDB.Get_npcdefDB(person.mNpcDefId) is not { } row)
        {
            LoggerHelper.Debug(person is null ? "NpcTalkPanelLogic::找不到npcID:" + id : "NpcTalkPanelLogic.ShowNpcTalk,npcid不存在");
            CloseNpcTalk();
            return;
        }
        var links = XmlDataParse.mInstance!;
        links.mCurNpcID = (int)id;
        if (GameMsgReceive.IsKingNpc(person.mNpcDefId))
        {
            SystemOpenUtil.OpenPanel(107206);
            return;
        }
        if (row._npcsound.Length > 0) MsgDispatch.SendMsg(LocalMsgType.PLAY_NPC_SOUND, row._npcsound);
        if (NPCSelectMapPanelView.Offer(id) || ComesToThePoint(row)) return;
        if (IsBiaoshi(row._t_id) && InterTask.GetYabiaoTaskData() is { mState: EscortUnderWay })
        {
            npcID = id;
            HandInEscort();
            CloseNpcTalk();
            return;
        }
        ShowContent(id, person, row, row._t_name, row._t_word);
        BuildButtons();
        ChooseWanted(links);
    }

    private void ShowContent(uint id, InterGhost person, npcdefDB row, string name, string words)
    {
        npcID = id;
        SetNpcSelect(id);
        ShowCloseUp(id, person, row, name);
        data.ShowWords(words, [], null);
        ClearWay();
    }

    private void ShowCloseUp(uint id, InterGhost person, npcdefDB row, string name)
    {
        NpcId = id;
        var place = DisplayMap.mLayerMid?.find_object(id).OrNull()?.GetTransformXYZ();
        var ground = DisplayMap.mTarget.OrNull()?.GetTransformY() ?? 0;
        data.Show(person, row, name, place ?? new(person.mX, ground, person.mY));
    }

    private static void ClearWay()
    {
        UIManager.GetInstance().CloseForTalk();
        MsgDispatch.SendMsg(LocalMsgType.ON_NPC_TALK_SHOW);
    }

    /// <summary>Who came for a quest is not asked what he came for.</summary>
    private void ChooseWanted(XmlDataParse links)
    {
        var wanted = links.lastClickTaskID != 0 ? links.lastClickTaskID : DisplayMap.mIsDoingTaskID;
        if (wanted == 0 || JsonDB.Get_taskdefDB(wanted)?._t_auto_accept_flag == 1) return;
        // Whoever has nothing to say to that may still be the one whom another quest waits for.
        if ((OptionOf(wanted) ?? OptionOf(DisplayMap.mIsDoingTaskID)) is not { } errand) return;
        links.lastClickTaskID = 0;
        Choose(errand);
    }

    private Npc.Button? OptionOf(int quest) => quest == 0 ? null : options.Find(option => option.iFunTaskId == quest);

    /// <summary>Spies and seers waste no words on strangers: without something for him they say nothing at all.</summary>
    private bool ComesToThePoint(npcdefDB row)
    {
        const int Letter = 24, Luck = 25;
        var person = row._t_id.ToString();
        var spies = Global.NpcIdIs_CiTan(person);
        if (!spies && !Global.NpcIdIs_QiYun(person)) return false;
        // The map of the first nation has no number, that of the second has 1.
        var nation = string.Concat(row._t_place.Where(char.IsAsciiDigit)).QXToInt() + 1;
        if (options.Count == 0 || Me!.mNation == nation) return false;
        foreach (var option in options.Where(option => option.iFunTaskId == (spies ? Letter : Luck)).Take(spies ? 1 : int.MaxValue))
        {
            if (spies) MsgDispatch.SendMsg(LocalMsgType.NOTIFY_NEARBY_NPC_STATUS_CLOSE, 0);
            Follow(option.strEvent ?? "");
        }
        return true;
    }

    /// <summary>Whoever takes escorts takes the player's at once; without the cart there is nothing to talk about.</summary>
    private void HandInEscort()
    {
        if (Me!.escortCarStatus == CartStatus.Beside) Global.Alert("YabiaoTaskAutoRoadTips", true);
        else if (Me.escortCarStatus == CartStatus.Driving && options.Count > 0) Choose(options[0]);
    }

    /// <summary>One of those who take escorts, in any nation.</summary>
    public static bool IsBiaoshi(int person)
    {
        const string ofFirstNation = "10205";
        return JsonDB.CountryNPCDBDict.Values.Select(row => row._sameNameDiffCountry.Split(';'))
            .Any(people => people.Contains(ofFirstNation) && people.Contains(person.ToString()));
    }

    private void BuildButtons()
    {
        var others = options.Where(option => option.iFunTaskId != selectMsg?.iFunTaskId);
        ShowOptions(others.Where(option => option.strEvent?.StartsWith(Hidden) != true), (cell, option) => cell.Init(option, this, ""));
    }

    private void ShowOptions<T>(IEnumerable<T> shown, Action<NpcTalkSelectItemLogic, T> fill)
    {
        itemLogicList.Clear();
        data.ShowOptions(shown, (cell, option) =>
        {
            fill(cell, option);
            itemLogicList.Add(cell);
        });
    }

    /// <summary>The story has words to be read and rewards to be seen; other quests go on at once.</summary>
    private void Resquest(Npc.Button option)
    {
        selectMsg = option;
        if (!InterTask.IsMainTask(option.iFunTaskId) || Me?.mTasks.GetValueOrDefault(option.iFunTaskId) is not { } story)
        {
            LogicOnButtonClick();
            return;
        }
        Session!.TaskClick(story.mTaskID, "");
        var step = TaskSteps.Of(story.mTaskID, story.mState);
        data.ShowWords(step.t_word, [.. TaskUtil.Rewards(step.t_award, null)], mainTaskWaitTime);
        BuildButtons();
    }

    private void ShowTaskEffect(TaskInfo.TaskStateEffect effect)
    {
        if (effect.nTaskEffect is not (TaskTaken or MiniTaskControllerData.StepDone)) return;
        data.ShowTaskEffect(effect.nTaskEffect == TaskTaken);
        var stepIsDone = effect is { nTaskID: InterTask.MainTask, nTaskEffect: MiniTaskControllerData.StepDone };
        if (stepIsDone) ModelManager.Instance.Get<MainTaskPanelLogic>().EndStep();
    }
}
