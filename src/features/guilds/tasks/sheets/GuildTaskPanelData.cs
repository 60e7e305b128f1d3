/*
 * Runs one page for two kinds of ring tasks, told apart by panelType. Requestor sets the type and
 * asks the server; the answer comes as a message from GuildTaskPanelLogic to Show. That draws
 * either the current ring, through RefreshPanel and ShowTaskDetail, or the finished day, through
 * ShowAllFinish. Later task changes go straight to RefreshPanel. The buttons act on nowTask,
 * guarded by isFinish and isNoGuild.
 */
using System.Collections;
using System.Globalization;
using InterMsg;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>
/// An older page for bounties (1109) and guild quests (1110): the ring of now, what it and the last one bring, and all that the
/// remaining rings would bring together. Only scripts open it.
/// </summary>
public sealed partial class GuildTaskPanelData : CustomBehavior
{
    private const string Bounties = "1109", Guild = "1110", Window = "qxmenu";
    /// <summary>
    /// The ring kinds are the thousands in a taskringreward id: ring 5 is row 4005 for the guild
    /// and 3005 for bounties.
    /// </summary>
    private const int BountyRings = 3, GuildRings = 4, BountyHelp = 1003, GuildHelp = 1004;
    private const int FrameMargin = 87, NarrowLabel = 88;

    private bool isFinish, isNoGuild;
    /// <summary>
    /// The task last drawn. It stays set when the day is finished, so isFinish has to be asked as
    /// well.
    /// </summary>
    private InterTask? nowTask;
    /// <summary>
    /// Rings in a full day of this type, or 0 without a public row.
    /// </summary>
    private int totalDring;
    /// <summary>
    /// The pending fill of the rewards, kept so that a newer task can stop it.
    /// </summary>
    private Routine? corShowReward;

    public string panelType { get; private set; } = Guild;

    public string panelName { get; private set; } = "";

    public int mTaskFinNum { get; private set; }

    public int mTaskMaxNum { get; private set; }

    private bool IsGuild => panelType == Guild;

    private int RingType => IsGuild ? GuildRings : BountyRings;

    /// <summary>
    /// The type is set before anything is asked, because Show drops answers of another type.
    /// </summary>
    public override void Requestor(FullShieldWindowMsg menu)
    {
        (panelType, panelName) = (menu.menuUid, menu.menuUid == Guild ? Global.GetTip("U_A_I_1") : menu.menu);
        totalDring = GetTotalDring();
        isNoGuild = IsGuild && !GuildUtil.IsInGuild();
        if (isNoGuild)
        {
            Grey(true);
            // This must follow Grey, which would grey the button again. It is the one of the three
            // still of use here, as it leads to the guild window.
            Global.SetGreyRecursively(sprite_btnGoTo_go, false);
            labelCount_lbl.Text = "[FFFFFFFF]" + panelName + "[-]";
            label_btnGoTo_lbl.Text = Global.GetTip("G_T_P_D_11723");
            labelTaskContent_lbl.Text = OnPaper(Global.GetTip("TIP_GUILD_TASK_NOGUILD_TIP"));
            SetDefaultGuildTaskReward();
            objContent_go.SetActive(true);
            // Without a guild nothing is asked of the server; the page is complete as drawn.
            return;
        }
        label_btnGoTo_lbl.Text = Global.GetTip("A_go_to");
        if (panelType == Bounties) ToServer.task.BountyTask();
        else ToServer.task.GuildTask();
    }

    public int GetTotalDring() => panelType switch
    {
        Bounties => DisplayGround.taskPublicDef?._rewardring ?? 0,
        Guild => DisplayGround.taskPublicDef?._guildring ?? 0,
        _ => 0,
    };

    public void SetDefaultGuildTaskReward()
    {
        // There is no task to read a ring from, so ring 1, row 4001, supplies the extra reward.
        if (JsonDB.Get_taskringrewardDB(GuildRings * 1000 + 1) is not { } row) return;
        ItemCell.Fill(reward20ItemGrid_grid, Global.ParseAwardMsg(row._t_exreward_show));
    }

    public void OnTaskChange(InterTask? task)
    {
        // Tasks of both kinds pass here; CollectTask then keeps those of the type shown.
        if (task is not null && (InterTask.IsGuildTask(task.mTaskID) || InterTask.IsRewardTask(task.mTaskID))) RefreshPanel();
    }

    public void RefreshPanel()
    {
        // One task is shown, the first found. With none the page stays as it is.
        if (CollectTask() is [var first, ..]) ShowTaskDetail(first);
    }

    /// <summary>
    /// Tasks in state 0 are left out, and a panelType that is neither kind yields an empty list.
    /// </summary>
    public List<InterTask> CollectTask() => [.. My.Character.mTasks.Values.Where(task => task.mState != 0
        && (IsGuild ? InterTask.IsGuildTask(task.mTaskID) : panelType == Bounties && InterTask.IsRewardTask(task.mTaskID)))];

    public void ShowTaskDetail(InterTask task)
    {
        nowTask = task;
        // mParam_4 serves as the number of the ring, so ring 7 of the guild reads row 4007.
        // Without that row nothing is redrawn, though nowTask has already changed.
        if (JsonDB.Get_taskringrewardDB(RingType * 1000 + task.mParam_4) is not { } row) return;
        // From here the traces of a finished day are undone: the flag, the grey buttons and the
        // caption.
        isFinish = false;
        Grey(false);
        label_btnOneKey_lbl.Text = Global.GetTip("G_T_P_6");
        ShowRing(task.mParam_4);
        if (XmlDataParse.mInstance.OrNull()?.mTaskMap.GetValueOrDefault(task.mTaskID) is { } tracked)
        {
            labelTaskContent_lbl.Text = OnPaper(tracked.GetDespFromSecondLine());
        }
        ShowProgress();
        // When tasks change twice within a frame, only the newest fill may run.
        corShowReward?.Stop();
        corShowReward = StartRoutine(ShowReward(row._t_reward_front, row._t_exreward_show));
        FitFrame();
    }

    public void ShowAllFinish(List<TaskInfo.ItemInfo> itemList)
    {
        isFinish = true;
        Grey(true);
        labelTaskContent_lbl.Text = OnPaper(Global.GetTip("TIP_GUILD_REWARD_FINISHTIP"));
        label_btnOneKey_lbl.Text = Global.GetTip("B_X_I_1");
        ShowRing(totalDring);
        ShowProgress();
        // No ring is left to earn anything, so its own reward is cleared.
        ItemCell.Fill(rewardItemGrid_grid, Array.Empty<CommonAwardInfo>());
        // The list can hold items for other jobs, which are not shown.
        var mine = itemList.Where(item => TaskUtil.IsMyJobReward(item.iJob));
        ItemCell.Fill(reward20ItemGrid_grid, mine.Select(item => new CommonAwardInfo { typeId = item.iItemid, num = item.iNum }));
        objContent_go.SetActive(true);
        FitFrame();
    }

    public void OnOneKeyRewardClose() => objOneKeyRewardPanel_go.SetActive(false);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        // Hidden until there is something to show: an answer, or the notice for a player without a
        // guild.
        objContent_go.SetActive(false);
        // The page hears both messages, whichever tab is open; the type passed along lets Show
        // tell them apart.
        this.Listen<TaskInfo.TaskInfo>(GuildTaskPanelLogic.UpdateRewardTask_Data, data => Show(data, Bounties));
        this.Listen<TaskInfo.TaskInfo>(GuildTaskPanelLogic.UpdateGuildTask_Data, data => Show(data, Guild));
        this.Listen<InterTask>(InterProtocol.cNotifyTaskChange, OnTaskChange);
        labelLeftTip_lbl.Text = Global.GetTip("TIP_GUILD_REWARD_LEFTTIP");
        label_downTip_lbl.Text = Global.GetTip("TIP_GUILD_REWARD_DOWNTIP");
    }

    private static string NameOf(int thing) => JsonDB.Get_itemdefDB(thing)?._name ?? "";

    /// <summary>
    /// Replace heeds case, so the white mark is looked for in both spellings.
    /// </summary>
    private static string OnPaper(string text) => text.Replace("[FFFFFF]", "[381414]").Replace("[ffffff]", "[381414]");

    private void Show(TaskInfo.TaskInfo? data, string type)
    {
        if (data is null || type != panelType) return;
        (mTaskFinNum, mTaskMaxNum) = (Math.Max(0, data.iTaskFinNum), data.iTaskMaxNum);
        if (data.iTaskState != 0)
        {
            ShowAllFinish(data.iItems);
            return;
        }
        objContent_go.SetActive(true);
        // The message gives the counts; the task itself is taken from the character's own list.
        RefreshPanel();
    }

    private void Grey(bool grey)
    {
        foreach (var button in new[] { sprite_btnGoTo_go, sprite_btnOneKey_go, sprite_btnLook_go }) Global.SetGreyRecursively(button, grey);
    }

    private void ShowRing(int ring) =>
        labelCount_lbl.Text = $"{panelName}  {Global.GetTip("G_T_P_D_11725", StringHelper.NumberToCharacter(ring))}";

    private void ShowProgress() => label_finishNum_lbl.Text = Global.GetTip("TIP_GUILD_REWARD_FINISHNUM", $"{mTaskFinNum}/{mTaskMaxNum}");

    private void FitFrame()
    {
        // A caption 120 wide gives a frame of 207. One of 88 or less leaves the frame at its last
        // width.
        if (labelCount_lbl.Width > NarrowLabel) count_spr.Width = (int)labelCount_lbl.Width + FrameMargin;
    }

    /// <summary>A frame later: what was shown before has gone by then.</summary>
    private IEnumerator ShowReward(int rewardId, int reward20Id)
    {
        yield return null;
        ItemCell.Fill(rewardItemGrid_grid, Global.ParseAwardMsg(rewardId));
        ItemCell.Fill(reward20ItemGrid_grid, Global.ParseAwardMsg(reward20Id));
    }

    private void OnLook()
    {
        if (isFinish || isNoGuild || nowTask is null) return;
        var lines = new List<string>();
        // An id without an item row is logged and left out, and the other lines still appear.
        foreach (var (id, count) in RingTaskPage.CountRingReward(RingType, nowTask.mParam_4, totalDring))
        {
            if (JsonDB.Get_itemdefDB(id) is { } thing) lines.Add($"[381414FF]{thing._name}[-][078707]  {count} [-]");
            else LoggerHelper.Error("!!! 物品表无该物品 ：" + id);
        }
        labelOneKeyRewardContent_lbl.Text = string.Join('\n', lines);
        objOneKeyRewardPanel_go.SetActive(true);
        UIManager.GetInstance().ChangeInternalLayer(objOneKeyRewardPanel_go, 10, 0);
    }

    private void OnOneKeyFinish()
    {
        if (isNoGuild)
        {
            Global.Alert("TIP_DAILYPANEL_NOGUILD", true);
            return;
        }
        if (isFinish || nowTask is not { } task || DisplayGround.taskPublicDef is not { } terms) return;
        // The current ring is paid for too, hence the 1: at ring 8 of 10 and a price of 5, three
        // rings cost 15.
        var total = (IsGuild ? terms._guildprice : terms._rewardprice) * (totalDring - task.mParam_4 + 1);
        var (bound, jade) = (NameOf(Money.BoundJade), NameOf(Money.Jade));
        // The setting decides only which money the question names; the request sent on confirming
        // does not depend on it.
        Confirm.Show(new TipParam
        {
            Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = Global.GetGlobalConfig("TASK_QUICK_FINISH_COST") switch
            {
                null or "" or "1" => Global.GetTip("TIP_GUILD_RWWARD_ONEKEYTIP_1", total, bound),
                "2" => Global.GetTip("TIP_GUILD_RWWARD_ONEKEYTIP_1", total, jade),
                "3" => Global.GetTip("TIP_GUILD_RWWARD_ONEKEYTIP_3", total, bound, jade),
                _ => "",
            },
            RCallBack = () =>
            {
                // The task is the one held when the question was asked, even if nowTask has
                // changed since; panelType is read on confirming.
                var id = task.mTaskID.ToString(CultureInfo.InvariantCulture);
                if (panelType == Bounties) ToServer.task.FinishAllBountyRings(id);
                else ToServer.task.FinishAllGuildRings(id);
            },
        });
    }

    private void OnGoClick()
    {
        if (isFinish) return;
        // The caption serves as the switch: Requestor sets this text for a player without a guild,
        // so a change of it there must be matched here.
        if (label_btnGoTo_lbl.Text == Global.GetTip("G_T_P_D_11723")) OnToGuild();
        else if (nowTask is { } task)
        {
            // Taken before the window closes, while the label is still there to read.
            var text = labelTaskContent_lbl.Text;
            UIManager.GetInstance().Close(Window);
            XmlDataParse.mInstance.OrNull()?.StartToGetTask(text, task.mTaskID);
        }
    }

    private void OnToGuild() => SystemOpenUtil.OpenPanel(Functions.Guild);

    private void OnHelp() => Global.ShowHelp(panelType == Bounties ? BountyHelp : GuildHelp);
}
