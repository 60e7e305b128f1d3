using GameActivity2;

namespace Lantern;

/// <summary>Tasks among friends give points, and points give prizes.</summary>
public sealed partial class SocialExpertPanelData : Component
{
    public const string panelName = "socialexpertpanel";

    private const int Help = 195;
    private const int Window = 61;
    private const string SelectedTab = "btn_sjdr_rwaj", OtherTab = "btn_sjdr_rwaj1";

    public Colour selectBtnColor, UnselectBtnColor;

    public Countdown? co;
    public int score;
    public List<SocialTalentSingleTask>? itemList1;
    public List<SocialTalentAwardNode>? itemList2;
    public readonly List<SocialTaskItemData> taskItemList = [];
    public readonly List<SocialRewardItemData> rewardItemList = [];

    private int tab;

    public int time => co ? co.SecondsLeft : 0;

    /// <summary>0 the tasks, 1 the prizes.</summary>
    public int selectType
    {
        get => tab;
        set
        {
            tab = value;
            if (value == 0) ToServer.GameActivity.SocialExpertTasks();
            else ToServer.GameActivity.SocialExpertPointRewards();
            Mark(taskbtn_btn, value == 0);
            Mark(rewardBtn_btn, value == 1);
            task_grid.Node.SetActive(value == 0);
            reward_grid.Node.SetActive(value == 1);
            itemParent_sv.ResetPosition();
        }
    }

    public void TaskClick() => selectType = 0;

    public void RewardBtnClick() => selectType = 1;

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    public void HelpClick() => Global.ShowHelp(Help);

    protected override void OnCreate()
    {
        this.ListenRecord<S_C_SocialTalentPanelRedPoint>(Window, 61, points =>
        {
            taskbtn_btn.Part("redPoint").SetActive(points.nTaskRedPoint == 1);
            rewardBtn_btn.Part("redPoint").SetActive(points.nPointAwardsRedPoint == 1);
        });
        this.ListenRecord<S_C_SocialTalentTaskPanel>(Window, 62, page =>
        {
            Begin(page.remainTime, page.nTotalPoint);
            if (itemList1 is not null) return;
            itemList1 = page.list;
            ShowTasks();
        });
        this.ListenRecord<S_C_SocialTalentFinishTask>(Window, 63, Finish);
        this.ListenRecord<S_C_SocialTalentAwardsPanel>(Window, 64, page =>
        {
            Begin(page.remainTime, page.nTotalPoint);
            if (itemList2 is not null) return;
            itemList2 = page.list;
            ShowAwards();
        });
        this.ListenRecord<S_C_SocialTalentGetAwardsResult>(Window, 65, result =>
        {
            if (itemList2 is null) return;
            foreach (var award in itemList2.Where(award => award.nId == result.nId)) award.nState = result.nState;
            ShowAwards();
        });
        selectType = 0;
    }

    private void Mark(Node button, bool selected)
    {
        button.Part("btnSpr").Need<Sprite>().SpriteName = selected ? SelectedTab : OtherTab;
        button.Part("btnName").Need<Label>().Colour = selected ? selectBtnColor : UnselectBtnColor;
    }

    /// <summary>With the first page, whichever it is.</summary>
    private void Begin(int seconds, int points)
    {
        if (co) return;
        co = Countdown.Start(time_lbl, seconds, null, left => Global.GetTip("EXPER_TIME", TimeFormatHelper.TimeToString(left)));
        ShowScore(points);
    }

    private void ShowScore(int points) => score_lbl.Text = Global.GetTip("P&D_D_U_P&5") + (score = points);

    /// <summary>A claimed task has given its points.</summary>
    private void Finish(S_C_SocialTalentFinishTask result)
    {
        if (itemList1 is null) return;
        foreach (var task in itemList1.Where(task => task.nId == result.nId))
        {
            if (task.nState != SocialTaskItemData.Claimed && result.nState == SocialTaskItemData.Claimed) ShowScore(score + task.nGetPoint);
            task.nState = result.nState;
        }
        ShowTasks();
        // Points may have reached a prize.
        itemList2 = null;
    }

    private static (int, int) Place(int state, int id) => (GuildExpertItemData.ChangeStateNum(state), id);

    private void ShowTasks()
    {
        itemList1!.Sort((a, b) => Place(a.nState, a.nId).CompareTo(Place(b.nState, b.nId)));
        taskItemList.Clear();
        Rows.Fill<SocialTaskItemData, SocialTalentSingleTask>(task_grid, taskItem_pref, itemList1, (row, task) =>
        {
            row.SetData(task);
            taskItemList.Add(row);
        });
    }

    private void ShowAwards()
    {
        itemList2!.Sort((a, b) => Place(a.nState, a.nId).CompareTo(Place(b.nState, b.nId)));
        rewardItemList.Clear();
        Rows.Fill<SocialRewardItemData, SocialTalentAwardNode>(reward_grid, rewardItem_pref, itemList2, (row, award) =>
        {
            row.SetData(award);
            rewardItemList.Add(row);
        });
    }
}
