using System.Collections;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The character follows a quest by itself: after each step it sets out for the next.</summary>
public partial class XmlDataParse
{
    private const int Running = 2;
    private const int Dungeon = 1;

    /// <summary>Texts with this word open a panel, and lead nowhere.</summary>
    private const string OpensPanel = "openui";

    /// <summary>The quest that the player last started by hand: no other one takes him away from it. 0 for none.</summary>
    public int lastClickTaskID;

    /// <summary>Below this level a player counts as new.</summary>
    public int autoDoTaskLevel;

    private Routine? WaitTask;

    public static bool IsInCopyMap() => JsonDB.Get_mapinfoDB(Global.GetMapID())?._scene_type == Dungeon;

    public bool IsAutoDoTask(int id) => InterTask.IsRaisePigTask(id) || InterTask.IsYabiaoTask(id) || lastClickTaskID == 0 || lastClickTaskID == id;

    /// <summary>Sets out as soon as the map is ready and nothing is left to pick up. A newer start replaces an older one.</summary>
    public void StartToDoTask(int taskid)
    {
        if (!DisplayMap.IsAutoTask) return;
        if (DisplayMap.mOneAttack)
        {
            DisplayMap.mIsDoingTask = false;
            return;
        }
        if (DisplayMap.mIsCrossAuto || StoryManager.instance.OrNull()?.IsPlayStorying() == true) return;
        if (JsonDB.Get_mapinfoDB(Global.GetMapID())?._autoRoadNeedLeave == 1) return;
        WaitTask?.Stop();
        WaitTask = StartRoutine(WaitToTask(taskid));
    }

    /// <summary>Follows the last link of the text, at once.</summary>
    public void StartToGetTask(string desp, int taskID)
    {
        if (!desp.Contains(OpensPanel)) lastClickTaskID = taskID;
        DisplayMap.DigDic = null;
        if (LastLink(desp) is not { } link) return;
        DisplayMap.mIsDoingTask = true;
        if (mTaskMap.ContainsKey(taskID)) DisplayMap.mIsDoingTaskID = taskID;
        var guides = link.Contains("event:local_guide_");
        if (!guides) GotoTheTarget(link);
        if (guides || !IsGuiding && (InterTask.IsRewardTask(taskID) || InterTask.IsBorderTask(taskID))) MsgDispatch.SendMsg("StartToGetTask", link, true);
    }

    public void GotoTheTarget(string link_text)
    {
        StopGathering();
        if (DisplayMap.mIsSitting) SittingData.Instance.OrNull()?.CanelSitting();
        DisplayMap.mIsSitting = false;
        ParseLinkText(link_text, "", false, 0, false);
    }

    private void GoOnWith(TaskData task)
    {
        if (task.mDesp.Contains(OpensPanel)) DisplayMap.mIsDoingTask = false;
        else if (task.mParam_3 == 0 && IsAutoDoTask(task.mTaskID) && LeadsOn(task))
        {
            var step = TaskSteps.Of(task.mTaskID, task.mState);
            // Half-way he is where he has to be; fights go on by themselves, plants do not.
            if (task.mParam_1 > 0 && task.mParam_1 < step.t_target_num) After(1, () => CheckCaiJiTarget(step));
            else if (Session!.mMainCharacter.mLevel >= step.t_needlevel) StartToDoTask(task.mTaskID);
            else if (DisplayMap.mIsDoingTaskID == task.mTaskID) DisplayMap.mIsDoingTask = false;
        }
    }

    /// <summary>Some kinds of quests wait for the player in some of their states.</summary>
    private static bool LeadsOn(TaskData task) => task.taskType switch
    {
        DailyTaskType.Border => task.mParam_4 != 0,
        DailyTaskType.Reward => task.mState == Running,
        DailyTaskType.Guild => task.mState >= Running,
        DailyTaskType.Guard => task is not { mState: Running, mParam_2: 1 },
        DailyTaskType.Yabiao => Session!.mMainCharacter.escortCarStatus == CartStatus.Driving && !UIManager.GetInstance().IsPanelDisplay("yabiaochangepanel"),
        _ => true,
    };

    private static void CheckCaiJiTarget(TaskXDef def)
    {
        if (def.t_target.Length == 0 || DisplayMap.mPlantLoading is not { Destroyed: false, mShowLoading: false } gathering) return;
        if (gathering.FindNearestTarget(def.t_target) is { mType: InterGhost.GHOST_TYPE_PLANT } plant) gathering.CollectPlant(plant);
    }

    private IEnumerator WaitToTask(int taskid)
    {
        while (IsInCopyMap() || !DisplayMap.mMapVDMLoadDone || CanPickUpItem(false)) yield return DelayWaitCache.Delay_05;
        DisplayMap.SetmAutoFightState(0);
        if (mTaskMap.TryGetValue(taskid, out var task)) StartToGetTask(task.mDesp, taskid);
    }
}
