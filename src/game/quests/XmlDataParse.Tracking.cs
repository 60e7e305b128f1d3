namespace Lantern;

/// <summary>The quests that the main screen lists.</summary>
public partial class XmlDataParse
{
    private static readonly Comparison<TaskData> Kinds = TaskOrder.ByKind(
        InterTask.IsMainTask, InterTask.IsRewardTask, InterTask.IsGuildTask,
        InterTask.IsBranchTask, InterTask.IsBorderTask, InterTask.IsDailyTask);

    /// <summary>For scripts: the first step that opens a panel.</summary>
    public static int mNowOpenUITaskID = 155;

    /// <summary>The quests of the player, by their ids.</summary>
    public Dictionary<int, TaskData> mTaskMap = [];
    public int mTaskCount;

    private int offeredAt;

    /// <summary>Keeps the step whose reward he would have had to pay for, and did not want: his quest page still offers it.</summary>
    private static string DeclinedKey => "reward_declined_" + Session.OrNull()?.mMainCharacter.roleID;

    // The quest that changed last

    public string mTaskHtml = "";
    public string mTaskName = "";

    /// <summary>Puts numbers and names into the text of a quest.</summary>
    public static string LuaHtmlPaser(string desp, int taskId, int param1, int param2, int param3, int param4, string userName) => desp
        .Replace("##task_id##", taskId.ToString())
        .Replace("(##task_param_1##/0)", "")
        .Replace("##task_param_1##", param1.ToString())
        .Replace("##task_param_2##", param2.ToString())
        .Replace("##task_param_3##", param3.ToString())
        .Replace("##task_param_4##", param4.ToString())
        .Replace("##user_name##", userName);

    /// <summary>Whom the last link of a quest's text leads to; empty for nobody.</summary>
    public static string FindTaskTargetName(string text) =>
        LastLink(text) is { } link ? Body(link).Split('_').LastOrDefault(part => !int.TryParse(part, out _)) ?? "" : "";

    public void HtmlPaser(TaskData task) => task.mDesp = LuaHtmlPaser(
        task.mDesp, task.mTaskID, task.mParam_1, task.mParam_2, task.mParam_3, task.mParam_4, Session.OrNull()?.mMainCharacter.mName ?? "");

    /// <summary>A quest has come or changed. Without a text it is over.</summary>
    public void GetTaskData(
        string desp, string name, int id, int state, int param1, int param2, int param3, int param4, int flags, int taskTime)
    {
        LoggerHelper.Info("对话==NPC==添加任务==ID==" + id);
        if (InterTask.IsMainTask(id)) NextStep.Came();
        var entered = Session is { Destroyed: false, isEnterGameOver: true };
        var done = IsDoneBounty(id);
        if (desp.Length > 0)
        {
            GetName(ref desp, ref name);
            var known = mTaskMap.TryGetValue(id, out var task);
            task ??= new TaskData();
            task.SetTaskData(desp, name, id, state, param1, param2, param3, param4, taskTime);
            HtmlPaser(task);
            if (known) (mTaskHtml, mTaskName) = (task.mDesp, task.mName);
            else
            {
                mTaskMap[id] = task;
                mTaskCount++;
                TaskPaiXu();
            }
            if (entered && !(InterTask.IsMainTask(id) && OfferReward())) GoOnWith(task);
        }
        else if (entered && mTaskMap.Remove(id))
        {
            mTaskCount--;
            if (lastClickTaskID == id) lastClickTaskID = 0;
            if (DisplayMap.mIsDoingTaskID == id) DisplayMap.mIsDoingTask = false;
        }
        if (!entered) return;
        if (done && !IsDoneBounty(id)) LeaveBounty(id);
        MiniTaskControllerData.Instance.OrNull()?.Refresh();
    }

    /// <summary>The story first, then kind after kind.</summary>
    public void TaskPaiXu() => mTaskMap = mTaskMap.Values.Order(Comparer<TaskData>.Create(Kinds)).ToDictionary(task => task.mTaskID);

    public int Compared(int left, int right) =>
        mTaskMap.TryGetValue(left, out var first) && mTaskMap.TryGetValue(right, out var second) ? Math.Sign(Kinds(first, second)) : 0;

    /// <summary>A quest without a name is called what stands between the first two marks of its text.</summary>
    /// <param name="desp">Loses the remark that it may carry, which goes into the name.</param>
    public static void GetName(ref string desp, ref string name)
    {
        const string remarked = "[attach]", end = "[-]";
        if (name.Length > 0) return;
        var remark = "";
        if (desp.Contains(remarked) && desp.Split(remarked, 2)[1].Split(end, 2) is [{ Length: > 0 } found, _])
        {
            remark = found;
            desp = desp.Replace(remarked + remark + end, "");
        }
        if (desp.IndexOf("</font", StringComparison.Ordinal) is >= 0 and var tag && desp.Contains("</font>"))
        {
            var text = desp[tag..].Replace(" ", "");
            text = text[(text.IndexOf('>') + 1)..];
            if (text.StartsWith('<')) text = text[(text.IndexOf('>') + 1)..];
            name = Plain(text.Split('<')[0]);
        }
        else if (desp.Split(end, 3) is [_, { Length: > 0 } title, _])
        {
            name = Plain(title + end) + (remark.Length > 0 ? Global.GetTip("X_D_P_11446", remark) : "");
        }

        static string Plain(string text) => text.Replace("##task_param_1##", "").Replace("/", "");
    }

    /// <summary>For scripts: kinds of quests as an older server numbered them.</summary>
    public int GetTaskType(int taskid) => !mTaskMap.ContainsKey(taskid) ? 0 : taskid switch
    {
        InterTask.MainTask => 1,
        106 => 2,
        151 => 3,
        171 => 5,
        > 120 => 4,
        >= 1 => 3,
        _ => 0,
    };

    public void Decline(int step) => Preferences.SetInt(DeclinedKey, step);

    /// <summary>The player has chosen his reward, or not now.</summary>
    public void EndOffer()
    {
        // Whoever still speaks behind it would hold up the next guide, and that the story.
        NpcTalkPanelView.Instance.OrNull()?.OnClickBg();
        if (mTaskMap.TryGetValue(InterTask.MainTask, out var story) && Session) GoOnWith(story);
    }

    /// <summary>A reward of the story that the player has still to choose is offered with every step, and when he comes back.</summary>
    private bool OfferReward()
    {
        var story = Session.OrNull()?.mMainCharacter.mTasks.GetValueOrDefault(InterTask.MainTask);
        if (story?.mState == offeredAt || Presentations.IsOn()) return false;
        if (TaskSelectRewardPanel.Due(story) == Preferences.GetInt(DeclinedKey)) return false;
        offeredAt = story?.mState ?? 0;
        return TaskSelectRewardPanel.Offer(story);
    }

    private bool IsDoneBounty(int id) => mTaskMap.GetValueOrDefault(id) is { taskType: DailyTaskType.Reward, mState: Finished };

    /// <summary>The fight that it began is over; one that the player began himself is his. From here on he is idle.</summary>
    /// <param name="id">It may be drawn again for the next round.</param>
    private void LeaveBounty(int id)
    {
        if (lastClickTaskID == id) lastClickTaskID = 0;
        DisplayMap.mIsDoingTask = false;
        if (DisplayMap.mAutoFightState == AutoFightState.AUTO_FIGHTING) HookController.instance.OrNull()?.StopHook();
    }

    private static string? LastLink(string text)
    {
        const string start = "[url=";
        var end = text.LastIndexOf("[/url]", StringComparison.Ordinal);
        var at = end < 0 ? -1 : text.LastIndexOf(start, end, StringComparison.Ordinal);
        return at >= 0 && text.IndexOf(']', at) is >= 0 and var close ? text[(at + start.Length)..close] : null;
    }
}
