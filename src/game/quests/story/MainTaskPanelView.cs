using LogicLibrary;

namespace Lantern;

/// <summary>The story: the step that is due, and the chapters to turn through.</summary>
public sealed partial class MainTaskPanelView : CustomBehavior
{
    private const string Heading = "[583E2C]", Body = "[826E5C]";

    /// <summary>Paintings of the chapters; later ones begin anew.</summary>
    private static readonly string[] Scenes = ["night", "autumn", "snow", "spirit"];

    /// <summary>None when the player has no part in the story.</summary>
    public InterTask? mTask;
    public bool isLevelEnough;
    public int curShowChapterId;
    public readonly List<PubItemView> rewardItemList = [];

    private Choice pages = null!;

    private static InterCharacter Me => Global.mInterClient!.mMainCharacter;

    public override void Init(object? param)
    {
        pages.Choose(0);
        mTask = Me.mTasks.GetValueOrDefault(InterTask.MainTask);
        var told = XmlDataParse.mInstance.OrNull()?.mTaskMap.ContainsKey(InterTask.MainTask) == true;
        data_go.SetActive(mTask is not null && told);
        noTask_go.SetActive(!data_go.ActiveSelf);
        stepTab_go.SetActive(data_go.ActiveSelf);
        var nothing = mTask is null ? MainTaskPanelLogic.TIP_MAIN_TASK_NOTASKTIP : MainTaskPanelLogic.TIP_MAIN_TASK_NONEWTIP;
        noTask_lbl.Text = Global.GetTip(nothing);
        select_go.SetActive(TaskSelectRewardPanel.Due(mTask) is not null);
        if (mTask is not null) Show();
        else ShowChapter(JsonDB.task150RewardDBDict.Values.Select(chapter => chapter._chapter_id).DefaultIfEmpty().Max());
    }

    /// <summary>Whom the step leads to stands out.</summary>
    public static string Marked(string text) => text.Replace("[url=", "[2F7D6B][url=").Replace("[/url]", "[/url][-]");

    public void Show()
    {
        if (mTask is not { mState: not 0 } story) return;
        var step = TaskSteps.Of(story.mTaskID, story.mState);
        name_lbl.Text = $"{Heading}{step.t_name}{(step.t_status_desp.Length > 0 ? $" ({step.t_status_desp})" : "")}[-]";
        desc_lbl.Text = Body + step.t_longdesp;
        ShowReward(step.t_award, step.dynamic_show);
        isLevelEnough = Me.mLevel >= step.t_needlevel;
        target_lbl.Text = Body + (isLevelEnough ? TargetOf(story.mTaskID) : WaitsFor(step.t_needlevel));
        ShowChapter(step.t_chapter_id);
    }

    private static string TargetOf(int quest) =>
        Marked(XmlDataParse.mInstance.OrNull()?.mTaskMap.GetValueOrDefault(quest)?.GetDespFromSecondLine() ?? "");

    private static string WaitsFor(int level) =>
        Global.GetTip(MainTaskPanelLogic.TIP_MAIN_TASK_NEEDLEVELTIP, Global.GetTotalLevelString(level, false, false, false));

    public void ShowChapter(int chapte_id)
    {
        curShowChapterId = chapte_id;
        left_go.SetActive(JsonDB.Get_task150RewardDB(chapte_id - 1) is not null);
        right_go.SetActive(JsonDB.Get_task150RewardDB(chapte_id + 1) is not null);
        if (JsonDB.Get_task150RewardDB(chapte_id) is not { } chapter) return;
        if (chapter._task_desp.Split('|') is [var title, var story, ..]) (title_lbl.Text, story_lbl.Text) = (title, Body + story);
        attr_lbl.Text = string.Concat(chapter._attribute.Select((gain, i) => Attribute(gain, endsLine: i % 2 == 1)));
        var total = chapter._total_schedule;
        var reached = Reached(chapte_id, total);
        schedule_spr.FillAmount = total > 0 ? (float)reached / total : 0;
        (reached_lbl.Text, total_lbl.Text) = (reached.ToString(), "/" + total);
        finished_go.SetActive(reached == total);
        CommonTexture.Change(scene_tex, "scene-" + Scenes[Math.Max(0, chapte_id - 1) % Scenes.Length]);
    }

    /// <summary>Cells are used again; those that are left over are hidden.</summary>
    public void ShowReward(string rewardItem, string dynamicReward)
    {
        if (rewardItem.Length == 0) return;
        var count = 0;
        foreach (var (item, number) in TaskUtil.Rewards(rewardItem, dynamicReward))
        {
            var param = UtilItemParam.BuildItemParam(reward_grid.Node, item, number);
            if (count < rewardItemList.Count)
            {
                rewardItemList[count].Node.SetActive(true);
                rewardItemList[count].Create(param);
            }
            else if (Global.uiMsgReceive!.CreatPubItem(param) is { } cell) rewardItemList.Add(cell);
            count++;
        }
        foreach (var spare in rewardItemList.Skip(count)) spare.Node.SetActive(false);
        reward_grid.Reposition();
    }

    public void GotoClick()
    {
        UIManager.GetInstance().CloseAllQxwindow();
        if (isLevelEnough && mTask is not null) XmlDataParse.mInstance.OrNull()?.StartToGetTask(target_lbl.Text, mTask.mTaskID);
    }

    public void LeftClick() => ShowChapter(curShowChapterId - 1);

    public void RightClick() => ShowChapter(curShowChapterId + 1);

    public void SelectClick() => TaskSelectRewardPanel.Offer(mTask);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        pages = new Choice([chapterTab_go, stepTab_go], page =>
        {
            chapter_go.SetActive(page == 0);
            step_go.SetActive(page == 1);
        });
        // What he chooses now is no longer offered.
        this.Listen<InterTask>(InterProtocol.cNotifyTaskChange, task =>
        {
            if (InterTask.IsMainTask(task.mTaskID)) select_go.SetActive(TaskSelectRewardPanel.Due(mTask = task) is not null);
        });
    }

    private static string Attribute(DBVectorL2 gain, bool endsLine)
    {
        const int column = 15;
        var gap = column - gain._value.ToString().Length;
        return ColorFormatHelper.GetAttrTypeColorHex() + Global.GetAttributeName(gain._key, true, show_selfName: true) + ":  [-]"
            + ColorFormatHelper.GetAttrValueColorHex() + Global.GetAttributeNum(gain._key, gain._value, true)
            + (endsLine ? "\n" : new string(' ', gap > 0 ? gap : column));
    }

    /// <summary>How far the player is in a chapter. Who has left the story has all of them behind him.</summary>
    private int Reached(int chapter, int total)
    {
        if (mTask is null) return total;
        var step = TaskSteps.Of(mTask.mTaskID, mTask.mState);
        return chapter < step.t_chapter_id ? total
            : chapter > step.t_chapter_id ? 0
            : step.t_huax.Split('|').ElementAtOrDefault(1).QXToInt();
    }
}
