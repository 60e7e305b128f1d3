using System.Collections;
using DataLibrary;

namespace Lantern;

/// <summary>The character follows a quest by itself: after each step it sets out for the next.</summary>
public partial class XmlDataParse
{
    private const int Begun = 1;
    private const int Running = 2;
    private const int Finished = 3;
    private const int Dungeon = 1;
    private const string BorderPage = "1111";

    /// <summary>Texts with this word open a panel, and lead nowhere.</summary>
    private const string OpensPanel = "openui";

    /// <summary>The quest that the player last started by hand: no other one takes him away from it. 0 for none.</summary>
    public int lastClickTaskID;

    /// <summary>He has ended a step of the story in a talk. What is still on its way on a slow line would lead him back to it.</summary>
    public ExpectedAnswer NextStep;

    /// <summary>The errand of the merchants that has just set out; for a moment no other one may.</summary>
    public int isDoingBusinessTaskID;
    public bool isDoingBusinessTask;

    private Routine? WaitTask;

    public static bool IsInCopyMap() => Here?._scene_type == Dungeon;

    public static bool MapVdmIsLoading() => !DisplayMap.mMapVDMLoadDone;

    /// <summary>Such quests let the player choose among places.</summary>
    public static bool IfNeedGotoDiffrentTarget(int id) => InterTask.IsFHLYL(id);

    private static mapinfoDB? Here => Global.MapRow;

    public bool IsAutoDoTask(int id) =>
        lastClickTaskID == 0 || lastClickTaskID == id || InterTask.IsRaisePigTask(id) || InterTask.IsYabiaoTask(id);

    public bool CanDoNextTask(int id) => !InterTask.IsRunBusinessTask(id) || !isDoingBusinessTask;

    public bool IsEnoughTaskLevel(int id, int state) => Session!.mMainCharacter.mLevel >= TaskSteps.Of(id, state).t_needlevel;

    /// <summary>Half-way through a step he is where he has to be: fights go on by themselves, and the next plant is gathered.</summary>
    public bool CheckTargetNum(int id, int state, int param_1)
    {
        var step = TaskSteps.Of(id, state);
        if (param_1 <= 0 || param_1 >= step.t_target_num) return true;
        if (step.t_target.Length > 0) After(1, () => CheckCaiJiTarget(step));
        return false;
    }

    /// <summary>The link stands in a bounty or in a quest of the border.</summary>
    public bool isXSBJTask(string linkText) =>
        mTaskMap.Values.Any(task => task.taskType is DailyTaskType.Reward or DailyTaskType.Border && task.mDesp.Contains(linkText));

    /// <summary>Sets out as soon as the map is ready and nothing is left to pick up. A newer start replaces an older one.</summary>
    public void StartToDoTask(int taskid)
    {
        if (!DisplayMap.IsAutoTask) return;
        if (DisplayMap.mOneAttack)
        {
            DisplayMap.mIsDoingTask = false;
            return;
        }
        if (DisplayMap.mIsCrossAuto || IsStoryPlaying || Here?._autoRoadNeedLeave == 1) return;
        SetOutWhenReady(taskid);
    }

    /// <summary>A dungeon has cut the road of the quest that he followed: he sets out again as soon as he is outside.</summary>
    public void GoOnOutside()
    {
        if (!IsInCopyMap() || DisplayMap.mIsDoingTaskID is not (> 0 and var quest)) return;
        DisplayMap.mIsDoingTask = false;
        SetOutWhenReady(quest);
    }

    /// <summary>Follows the last link of the text, at once.</summary>
    public void StartToGetTask(string desp, int taskID)
    {
        if (!desp.Contains(OpensPanel)) lastClickTaskID = taskID;
        DisplayMap.DigDic = null;
        if (LastLink(desp) is not { } link) return;
        DisplayMap.mIsDoingTask = true;
        var task = mTaskMap.Values.FirstOrDefault(task => task.mTaskID == taskID || task.mDesp == desp);
        if (task is not null) DisplayMap.mIsDoingTaskID = task.mTaskID;
        if (link.Contains("event:local_guide_"))
        {
            MsgDispatch.SendMsg("StartToGetTask", link, true);
            return;
        }
        if (LeadToCart(taskID)) return;
        if (task is { mState: Finished } && InterTask.IsRaisePigTask(taskID))
        {
            MiniTaskControllerData.Instance.OrNull()?.ClickFirstTask(UtilClickTaskType.Pig);
            return;
        }
        if (ChosenPlace(taskID) is { Length: > 0 } chosen) link = chosen;
        GotoTheTarget(link);
        if (!IsGuiding && isXSBJTask(link)) MsgDispatch.SendMsg("StartToGetTask", link, true);
    }

    public void GotoTheTarget(string link_text)
    {
        StopGathering();
        if (DisplayMap.mIsSitting) SittingData.Instance.OrNull()?.CanelSitting();
        DisplayMap.mIsSitting = false;
        ParseLinkText(link_text, "", false, 0, false);
    }

    /// <summary>Onto the cart that stands somewhere, or to whoever gives a better one. False when an escort just goes on.</summary>
    public bool LeadToCart(int taskID)
    {
        if (!InterTask.IsYabiaoTask(taskID)) return false;
        if (Session!.mMainCharacter.escortCarStatus == CartStatus.Beside)
        {
            Global.uiMsgReceive.OrNull()?.Rotary.OrNull()?.UpEscortCarClick(null);
            return true;
        }
        if (!mTaskMap.TryGetValue(taskID, out var task) || CartChanger(task) is not { } person) return false;
        var place = person._t_go_pos;
        DisplayMap.CrossAutoFindRoad(
            person._t_map, place._key, place._value, person._t_id.ToString(), 1, FindCountryType.TargetCountry, false, false);
        return true;
    }

    /// <summary>Who gives a better cart, while the player may still ask for one. Every nation has its own.</summary>
    private static npcgenDB? CartChanger(TaskData task)
    {
        var me = Session!.mMainCharacter;
        if (me.escortCarStatus != CartStatus.Driving) return null;
        if (ModelManager.Instance.Get<YabiaoTaskPanelViewData>().carInfo is not { nGetChangeFlag: 0 }) return null;
        var best = JsonDB.EscortCarCfgDBDict.Values.LastOrDefault(cart => cart._quality >= 0);
        if (best is null || me.escortCarQuality >= best._quality) return null;
        var step = JsonDB.Get_task_EscortCarDB(task.mTaskID * 100 + task.mState);
        return step is null ? null : YabiaoTaskPanelViewData.OfOwnNation(step._t_change_npc);
    }

    /// <summary>The way to the place that the player has chosen for his quest; none for all other quests.</summary>
    private static string? ChosenPlace(int taskID)
    {
        if (!IfNeedGotoDiffrentTarget(taskID) || !Session!.mMainCharacter.mTasks.TryGetValue(taskID, out var quest)) return null;
        if (quest is not { mState: Running, mParam_4: > 0 and var place }) return null;
        if (JsonDB.Get_taskfhlydefDB(taskID * 100 + Running) is not { } row) return null;
        var at = Array.FindIndex(row._t_target.Split('|'), target => target.QXToInt() == place);
        return row._t_findpoint.Split('|').ElementAtOrDefault(Math.Max(0, at));
    }

    private void GoOnWith(TaskData task)
    {
        var id = task.mTaskID;
        if (task.mDesp.Contains(OpensPanel)) DisplayMap.mIsDoingTask = false;
        if (!LeadsOn(task)) return;
        if (!IsEnoughTaskLevel(id, task.mState))
        {
            if (DisplayMap.mIsDoingTaskID == id) DisplayMap.mIsDoingTask = false;
            return;
        }
        if (ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>().CheckGuideNeedStopAutoDoTask(id, task.mState)) return;
        var standsGuard = task is { taskType: DailyTaskType.Guard, mState: Running, mParam_2: 1 };
        var isFree = CanDoNextTask(id) || id == isDoingBusinessTaskID;
        if (isFree && !standsGuard) StartToDoTask(id);
        if (!InterTask.IsRunBusinessTask(id) || task.mState == Finished || !task.mDesp.Contains("goto")) return;
        (isDoingBusinessTask, isDoingBusinessTaskID) = (true, id);
        After(0.1f, DelaySetBusinessTaskState);
    }

    private void DelaySetBusinessTaskState() => (isDoingBusinessTask, isDoingBusinessTaskID) = (false, 0);

    private bool LeadsOn(TaskData task) => task.mParam_3 == 0
        && QxWindowMgrView.Instance.OrNull()?.isOpen(BorderPage) != true
        && IsAutoDoTask(task.mTaskID)
        && GoesByItself(task)
        && CheckTargetNum(task.mTaskID, task.mState, task.mParam_1)
        && !task.mDesp.Contains(OpensPanel);

    /// <summary>Some kinds of quests wait for the player in some of their states.</summary>
    private static bool GoesByItself(TaskData task) => task.taskType switch
    {
        DailyTaskType.Border => task.mParam_4 != 0,
        DailyTaskType.Reward => task.mState == Running,
        DailyTaskType.Guild => task.mState > Begun,
        DailyTaskType.Yabiao =>
            Session!.mMainCharacter.escortCarStatus == CartStatus.Driving && !UIManager.GetInstance().IsPanelDisplay("yabiaochangepanel"),
        _ => true,
    };

    private static void CheckCaiJiTarget(TaskXDef def)
    {
        if (DisplayMap.mPlantLoading is not { Destroyed: false, mShowLoading: false } gathering) return;
        if (gathering.FindNearestTarget(def.t_target) is { mType: InterGhost.GHOST_TYPE_PLANT } plant) gathering.CollectPlant(plant);
    }

    private void SetOutWhenReady(int quest)
    {
        WaitTask?.Stop();
        WaitTask = StartRoutine(WaitToTask(quest));
    }

    private IEnumerator WaitToTask(int taskid)
    {
        while (IsInCopyMap() || MapVdmIsLoading() || CanPickUpItem(false)) yield return DelayWaitCache.Delay_05;
        // Nothing but a press of his own takes him away from a guide.
        if (IsGuiding) yield break;
        var task = mTaskMap.GetValueOrDefault(taskid);
        // Where a step leads nowhere, the fight that the player began himself goes on: he would stand idle among his foes.
        if (DisplayMap.mAutoFightState == AutoFightState.AUTO_HOOKING && task is not null && LastLink(task.mDesp) is null) yield break;
        DisplayMap.SetmAutoFightState(0);
        if (task is null) yield break;
        // He would be turned away on the road, and count as led from then on.
        if (!IsEnoughTaskLevel(taskid, task.mState)) yield break;
        LoggerHelper.Debug($"地图描述=={task.mDesp}==任务ID=={task.mTaskID}");
        if (task.taskType == DailyTaskType.Guard)
        {
            LoggerHelper.Debug($"开始做任务==地图描述=={task.mDesp}==任务ID=={task.mTaskID}==ID=={taskid}");
        }
        StartToGetTask(task.mDesp, taskid);
    }
}
