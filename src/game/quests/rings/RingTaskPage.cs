namespace Lantern;

/// <summary>
/// A page of quests that are done in rings: the one of now with its rewards, what it costs to exchange, to double and to finish at
/// once, and how far the day has come. A derived page says which quests are its own and what they cost.
/// </summary>
public abstract partial class RingTaskPage : CustomBehavior
{
    private const int Offered = 1, Running = 2, Finished = 3;
    private const int Exchange = 1, Take = 2, Once = 1, Twice = 2;
    private const float BesideUsual = 164;

    private readonly EffectSet effects = new();

    /// <summary>The quest on show; none until there was one.</summary>
    public InterTask? nowTask { get; private set; }

    public int mTaskFinNum { get; private set; }

    public int mTaskMaxNum { get; private set; }

    protected abstract bool IsMine(int task);

    protected abstract void AskData();

    /// <summary>Asks the server to finish all rings that the day has left.</summary>
    protected abstract void FinishAll(int task);

    /// <summary>The preview of the quest's reward, and of what the last ring adds; none when the quest has no row.</summary>
    protected abstract (int Usual, int Extra)? RewardsOf(InterTask task);

    /// <summary>How many rings are left, in words.</summary>
    protected abstract string LeftInWords(int left);

    /// <summary>A quest is about to take the place of another.</summary>
    protected abstract string? EffectOf(InterTask? before, InterTask now);

    protected virtual void ShowNoTask() { }

    public override void Requestor(FullShieldWindowMsg menu) => AskData();

    public void PlaySound() => Global.OpenCloseSound();

    public void OnTaskChange(InterTask? task)
    {
        if (task is null || !IsMine(task.mTaskID)) return;
        // The first one of a new day, or of a new member, comes to a page that says there is none.
        if (task.mState is Finished or 0 || noTaskTips_go.ActiveSelf) AskData();
        else RefreshPanel();
    }

    public void RefreshPanel()
    {
        if (CollectTask() is [var first, ..])
        {
            ShowTaskDetail(first);
            return;
        }
        ShowQuest(false);
        ShowNoTask();
    }

    public List<InterTask> CollectTask() => [.. My.Character.mTasks.Values.Where(task => IsMine(task.mTaskID) && task.mState != 0)];

    public void ShowTaskDetail(InterTask task)
    {
        // The state of the day comes after the new quest and holds nobody up again.
        if (task.mTaskID != nowTask?.mTaskID) readFirst.Answered();
        var effect = EffectOf(nowTask, task);
        nowTask = task;
        if (RewardsOf(task) is not { } rewards) return;
        onekeyFinishAll_lbl.Text = Global.GetTip("P&R_T_P&9");
        getTaskBtn_go.SetActive(task.mState == Offered);
        doingBtn_go.SetActive(task.mState == Running);
        finishTaskBtn_go.SetActive(task.mState == Finished);
        taskTitle_lbl.Text = Global.GetTip("G_T_P_D_11725", task.mParam_4);
        if (XmlDataParse.mInstance.OrNull()?.mTaskMap.GetValueOrDefault(task.mTaskID) is { } tracked)
        {
            taskTarget_lbl.Text = tracked.GetDespFromSecondLine().Replace("[FFFFFF]", "[826E5C]").Replace("[ffffff]", "[826E5C]");
        }
        ShowProgress(mTaskFinNum);
        onekeyHelp_lbl.Text = LeftInWords(mTaskMaxNum - mTaskFinNum);
        ShowReward(rewards.Usual, rewards.Extra);
        if (JsonDB.Get_taskdefDB(task.mTaskID) is { } row)
        {
            star_grid.Node.SetActive(true);
            StarRow.Show(star_grid.Node, row._t_task_star);
            taskDesp_lbl.Text = "[826E5C]" + row._t_longdesp;
        }
        ShowOnekeyPrice();
        ShowTarget(task);
        if (effect is not null) LoadEffect(effect, effect_tf, true);
    }

    public void ShowReward(int rewardId, int reward20Id)
    {
        ShowNormalReward(rewardId);
        ShowExReward(reward20Id);
    }

    public void ShowNormalReward(int rewardId) => Fill(reward_grid, reward_sv, Global.ParseAwardMsg(rewardId));

    public void ShowExReward(int rewardId) => Fill(exReward_grid, exReward_sv, Global.ParseAwardMsg(rewardId));

    public void ShowAllFinish(List<TaskInfo.ItemInfo> items)
    {
        ShowQuest(false);
        Fill(exReward_grid, exReward_sv, items.Select(item => new CommonAwardInfo { typeId = item.iItemid, num = item.iNum }));
        ShowProgress(mTaskMaxNum);
        onekeyFinish_go.SetActive(false);
        onekeyHelp_lbl.Text = "";
    }

    public void LoadEffect(string effectName, Node? anchor, bool resetIs) => effects.Play(effectName, anchor, resetIs);

    public void HideAllEffect() => effects.HideAll();

    /// <summary>What several rings give together; the last one adds its own.</summary>
    public static Dictionary<int, int> CountRingReward(int ringType, int from, int to)
    {
        var sum = new Dictionary<int, int>();
        for (var ring = from; ring <= to; ring++)
        {
            if (JsonDB.Get_taskringrewardDB(ringType * 1000 + ring) is not { } row) continue;
            CountOneRewards(sum, row._t_reward_front);
            if (ring == to) CountOneRewards(sum, row._t_exreward_show);
        }
        return sum;
    }

    public static void CountOneRewards(Dictionary<int, int> map, int rewardId)
    {
        foreach (var award in Global.ParseAwardMsg(rewardId)) AutoAddDic(map, award.typeId, award.num);
    }

    public static void AutoAddDic(Dictionary<int, int> map, int key, int value) => map[key] = map.GetValueOrDefault(key) + value;

    protected override void OnCreate()
    {
        refreshTask_go.OnClick(RefreshTaskClick);
        getTask_go.OnClick(GetTaskClick);
        finishTask_go.OnClick(FinishTaskClick);
        doubleFinishTask_go.OnClick(DoubleFinishTaskClick);
        onekeyFinish_go.OnClick(OnekeyFinishClick);
        onekeyFinishAll_go.OnClick(OnekeyFinishAllClick);
        gotoNow_go.OnClick(GotoNowClick);
        this.Listen<InterTask>(InterProtocol.cNotifyTaskChange, OnTaskChange);
        this.Listen<object?>(InterProtocol.cNotifyGameMoneyChange, NotifyGameMoneyChange);
        ShowRefreshPrice();
        ShowDoubleGetPrice();
    }

    protected override void OnDisable() => HideAllEffect();

    /// <summary>The day's state has come.</summary>
    protected void ShowDay(TaskInfo.TaskInfo day)
    {
        // The day has turned: a question that stands open names the price of fewer rings.
        if (day.iTaskFinNum < mTaskFinNum) Confirm.Close();
        (mTaskFinNum, mTaskMaxNum) = (Math.Max(0, day.iTaskFinNum), day.iTaskMaxNum);
        if (day.iTaskState != 0)
        {
            ShowAllFinish(day.iItems);
            return;
        }
        ShowQuest(true);
        CheckMoney();
        RefreshPanel();
    }

    private static void Fill(Grid grid, ScrollView view, IEnumerable<CommonAwardInfo> awards)
    {
        ItemCell.Fill(grid, awards);
        view.ResetPosition();
    }

    /// <summary>Whom it is about stands on the poster.</summary>
    private void ShowTarget(InterTask task)
    {
        var target = TaskSteps.Of(task.mTaskID, Running).t_target.QXToInt();
        if (JsonDB.Get_mondefDB(target) is not { } row) return;
        wanted_lbl.Text = row._name;
        UI3DModelMgr.Pool(wanted_spr.Node).OrNull()?.LoadOtherModel(new PlayerSculptParam { instanceID = row._res_id.QXToInt() });
    }

    private void ShowQuest(bool there)
    {
        taskDataPanel_go.SetActive(there);
        finishAllPanel_go.SetActive(there);
        noTaskTips_go.SetActive(!there);
        onekeyFinish_go.SetActive(there);
        leftTaskData_go.SetActive(true);
        exReward_go.SetActive(true);
        // Alone on its paper it stands in the middle.
        exReward_go.LocalPosition = exReward_go.LocalPosition with { X = there ? BesideUsual : 0 };
        if (!there) HideAllEffect();
    }

    private void ShowProgress(int done)
    {
        taskProgress_spr.FillAmount = mTaskMaxNum > 0 ? (float)done / mTaskMaxNum : 0;
        taskProgress1_lbl.Text = done.ToString();
        taskProgress2_lbl.Text = "/" + mTaskMaxNum;
    }

    private void RefreshTaskClick()
    {
        // The second tap of two would exchange a quest that nobody has seen.
        readFirst.Begin(ReadFirst.UntilAnswered);
        Ask(Exchange);
    }

    private void GetTaskClick() => Ask(Take);

    private void FinishTaskClick() => HandIn(Once);

    private void DoubleFinishTaskClick() => HandIn(Twice);

    private void Ask(int type)
    {
        if (nowTask is { } task) ToServer.task.RefreshOrAcceptRingTask(new() { nType = type, nTaskID = task.mTaskID });
    }

    private void HandIn(int type)
    {
        if (nowTask is { mState: Finished } task) ToServer.task.FinishRingTask(new() { nType = type, nTaskID = task.mTaskID });
    }

    private void GotoNowClick()
    {
        if (nowTask is not { mState: Running } task) return;
        var text = taskTarget_lbl.Text;
        UIManager.GetInstance().CloseAllQxwindow();
        XmlDataParse.mInstance.OrNull()?.StartToGetTask(text, task.mTaskID);
    }
}
