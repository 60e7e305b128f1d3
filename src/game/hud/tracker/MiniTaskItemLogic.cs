using Lantern;

namespace LogicLibrary;

/// <summary>One quest: its kind and name, and what to do next. Or an achievement, and how far the player is with it.</summary>
public sealed partial class MiniTaskItemLogic
{
    private const int InProgress = 2;
    private const int Finished = 3;
    private const string Going = "[4EE556]";
    private const string Achievement = "[E6974E]";
    private const string Link = "[8FDC9A]";

    public MiniTaskItemData data = null!;
    public ITaskHost? host;

    /// <summary>None while the row is not used.</summary>
    public TaskData? taskData;

    /// <summary>An achievement in place of a quest.</summary>
    public AchieveSystem.TaskDisplayAchInfo? targetInfo;

    /// <summary>What there is to know about the current step; may be empty.</summary>
    public string Introduction => taskData is { } task ? StepOf(task).t_introduction : "";

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    /// <summary>It waits for a level that the player has not reached.</summary>
    public static bool IsLocked(TaskData task) =>
        task.mTaskID != InterTask.BusinessSummary && (Me?.mLevel ?? 0) < InterTask.GetTaskLevel(task);

    public static bool IsShowFlyShoes(int id) => InterTask.IsMainTask(id) || InterTask.IsRewardTask(id) || InterTask.IsGuildTask(id);

    /// <summary>Joins the second line and the third.</summary>
    public static string ReplaceCLRF(string text) =>
        text.Split('\n', 3) is [var first, var second, var rest] ? $"{first}\n{second}{new string(' ', 10)}{rest}" : text;

    public void Awake(object view)
    {
        data = (MiniTaskItemData)view;
        data.Listen<TaskRunBusiness.S_C_FinishRing?>("RunBusinessTaskPanelLogic_UPDATE_FINISH_TASK_COUNT", UpdateFinishTaskCount);
        ListenForTaps();
    }

    public void Init(TaskData task)
    {
        taskData = task;
        canClick = true;
        RefreshShow();
    }

    public void LogicOnReset(bool active)
    {
        taskData = null;
        data.Node.SetActive(active);
    }

    public TaskData? GetTaskData() => taskData;

    public void SetSelect(bool select) => data.effect_spr.Node.SetActive(select);

    public void HideTaskEffect() => SetSelect(false);

    /// <summary>For scripts: whether the row deserves its mark. While none is followed, all do that can be gone on with.</summary>
    public bool RefreshTaskEffect()
    {
        if (Me is not null && XmlDataParse.mInstance is { lastClickTaskID: > 0 and var followed }) return followed == taskData?.mTaskID;
        var marked = Me is not null && taskData is { } task && !(InterTask.IsMainTask(task.mTaskID) && IsLocked(task));
        SetSelect(marked);
        return marked;
    }

    public bool NeedShowBorderTip() => taskData is { } task && InterTask.IsBorderTask(task.mTaskID) && Introduction.Length > 0;

    public void RefreshShow()
    {
        if (taskData is not { mDesp.Length: > 0 } task || !data.Node.ActiveSelf) return;
        var (id, locked) = (task.mTaskID, IsLocked(task));
        var title = InterTask.GetTaskColor(id) + InterTask.GetTaskTypeDesc(id) + task.mName;
        data.taskName_lbl.Text = locked ? title : title + (task.mState == InProgress ? Going : "") + StatusOf(task);
        var waits = InterTask.IsMainTask(id) ? "TIP_MINITASK_MAINUPLEVELTIP" : "TIP_MINITASK_UPLEVELTIP";
        data.content_lbl.Text = locked
            ? Global.GetTip(waits, LevelText(InterTask.GetTaskLevel(task)))
            : BodyOf(task).Replace("[url=", Link + "[url=").Replace("[/url]", "[/url][-]");
        if (InterTask.IsQDTF(id)) LoggerHelper.Debug("任务菜单栏==内容-->" + data.content_lbl.Text);
        if (locked && DisplayMap.mIsDoingTaskID == id) DisplayMap.mIsDoingTask = false;
        data.flyShoes_btn.SetActive(!locked && IsShowFlyShoes(id) && StepOf(task).t_flyShoes.Length > 0);
        data.oneKey_go.SetActive(!locked && OneKeyPage(id) is { } page && SystemOpenUtil.Exists(page));
        data.help_go.SetActive(NeedShowBorderTip());
        ShowGrade(task);
        UpDate_Time(task);
        data.Fit();
    }

    public void InitTargetData(AchieveSystem.TaskDisplayAchInfo info)
    {
        targetInfo = info;
        data.flyShoes_btn.SetActive(false);
        data.oneKey_go.SetActive(false);
        if (JsonDB.Get_achievementDB(info.achieveID) is not { } row || JsonDB.Get_achievement_attrDB(row._t_page) is not { } page) return;
        var progress = $"[FFFFFFFF]{Amount(info.exp)}/{Amount(row._t_task_param1)}[-]";
        data.taskName_lbl.Text = Achievement + Global.GetTip("M_T_I_6") + page._name;
        data.content_lbl.Text = $"{Achievement}{row._t_name.Replace("{0}", progress)}[-]";
        data.Fit();

        string Amount(long value)
        {
            var isLevel = row._isLevelTarget == 1 && Global.GetRebornLevel((int)value) >= 1;
            return isLevel ? Global.GetTotalLevelString(value, true, false, false) : value.ToString();
        }
    }

    public void UpdateFinishTaskCount(TaskRunBusiness.S_C_FinishRing? ring)
    {
        if (ring is null || taskData is not { } task || BusinessSummary.Total is not { } total) return;
        if (task.mTaskID == InterTask.BusinessSummary) BusinessSummary.Write(task, ring.nFinishRing, total, "M_T_I_L_10805");
        else if (InterTask.IsRunBusinessTask(task.mTaskID)) BusinessSummary.Rename(task, ring.nFinishRing, total);
        else return;
        RefreshShow();
    }

    private static TaskXDef StepOf(TaskData task) => TaskSteps.Of(task.mTaskID, task.mState);

    private static string BodyOf(TaskData task) => task.mDesp[(task.mDesp.IndexOf('\n') + 1)..];

    private static string LevelText(int level) => Global.GetTotalLevelString(level, false, false, false);

    /// <summary>Merchants count in the name instead, and a running escort has its clock there.</summary>
    private static string StatusOf(TaskData task)
    {
        var silent = task.mTaskID == InterTask.BusinessSummary || InterTask.IsRunBusinessTask(task.mTaskID)
            || (InterTask.IsYabiaoTask(task.mTaskID) && task.mState == InProgress);
        return !silent && StepOf(task).t_status_desp is { Length: > 0 } status ? $" ({status})" : "";
    }

    /// <summary>Spies and seers carry a mark over their heads once they have what they came for.</summary>
    private static void ShowGrade(TaskData task)
    {
        var spies = InterTask.IsCTJQ(task.mTaskID);
        if (Me is not { } me || !(spies || InterTask.IsQYZZ(task.mTaskID))) return;
        var grade = task.mState == Finished ? task.mParam_2 : 0;
        // While its panel is open the grade is still being drawn.
        if (grade != 0 && UIManager.GetInstance().IsPanelDisplay(spies ? "jimaoxinchangepanel" : "yunshipanel")) return;
        if (spies) me.jimaoxin = grade;
        else me.qiyun = grade;
        MsgDispatch.SendMsg(spies ? "JiMaoXinChangePanel_Data" : "YunShiPanel_data", grade);
    }

    /// <summary>Guards and escorts have a time; a guard's may stand still.</summary>
    private void UpDate_Time(TaskData task)
    {
        var label = data.taskTimer_lbl;
        label.Node.Get<Countdown>().OrNull()?.Stop();
        label.Text = "";
        var guard = InterTask.IsShouHuBianJinTask(task.mTaskID);
        if (task.mState != InProgress || !(guard || InterTask.IsYabiaoTask(task.mTaskID))) return;
        if (guard && task.mParam_2 != 0)
        {
            label.Text = Countdown.Clockwork(task.mParam_4);
            return;
        }
        // The row is drawn anew whenever any quest changes, and must not begin again.
        var left = guard ? task.mParam_4 - (Clock.RealNow - task.toldAt) : task.mParam_4 - Clock.Wall.GetUtcNow().ToUnixTimeSeconds();
        LoggerHelper.Debug($"对话==NPC==任务倒计时=={(int)left}==是否暂停=={task.mParam_2}==自动=={task.mParam_3}");
        if (left > 0) Countdown.Start(label, left, () => label.Text = "");
    }
}
