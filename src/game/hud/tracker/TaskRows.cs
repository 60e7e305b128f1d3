using LogicLibrary;

namespace Lantern;

/// <summary>Whoever shows rows of quests; they tell it what was done with them.</summary>
public interface ITaskHost
{
    /// <summary>The row that is followed from now on.</summary>
    void OnItemClick(MiniTaskItemLogic row);

    void OnHelpClick(MiniTaskItemLogic row);

    /// <summary>What the guide for the flying shoes points at.</summary>
    Node? GetFlyShoesGuideTransform();
}

/// <summary>
/// A scrolled column of quests, and below them achievements that are still to be reached. Rows of quests are made when they are
/// needed and used again.
/// </summary>
public sealed partial class TaskRows
{
    private const int NewTarget = 1;
    private const int ReachedTarget = 2;
    private const int FirstBorderQuest = 4001;

    public readonly List<TaskData> needShowList = [];
    public readonly List<MiniTaskItemLogic> itemLogicList = [];
    public readonly Dictionary<int, MiniTaskItemLogic> targetTaskLogicDic = [];

    public required ITaskHost Host { get; init; }

    public required Node Template { get; init; }

    public required ScrollView View { get; init; }

    public required Table Column { get; init; }

    public required Table Quests { get; init; }

    public required Table Targets { get; init; }

    public required Comparison<TaskData> Order { get; init; }

    public bool isShowFairylandBtn { get; private set; }

    public MiniTaskItemLogic? Selected { get; private set; }

    public int Count => needShowList.Count + targetTaskLogicDic.Count;

    /// <summary>Of all rows together.</summary>
    public int Height => itemLogicList.Take(needShowList.Count).Concat(targetTaskLogicDic.Values).Sum(row => row.data.Height);

    /// <summary>Business has a line that sums it up, and the border is only listed once it has begun.</summary>
    public static bool CheckShowCondition(TaskData task) => HasBegun(task) && !InterTask.IsRunBusinessTask(task.mTaskID);

    /// <summary>False while nobody keeps the quests.</summary>
    public bool Refresh()
    {
        isShowFairylandBtn = false;
        if (XmlDataParse.mInstance is not { mTaskMap: { } quests } keeper) return false;
        needShowList.Clear();
        needShowList.AddRange(quests.Values.Where(CheckShowCondition).Order(Comparer<TaskData>.Create(Order)));
        Show();
        MarkFollowed(keeper.lastClickTaskID);
        isShowFairylandBtn = needShowList.Exists(IsAtTheBorder);
        MsgDispatch.SendMsg(LocalMsgType.IF_SHOW_FAIRYLAND_BTN, isShowFairylandBtn);
        InitGuide();
        return true;
    }

    /// <summary>Draws <see cref="needShowList"/> as it stands.</summary>
    public void Show()
    {
        var shorter = itemLogicList.Skip(needShowList.Count).Any(row => row.data.Node.ActiveSelf);
        PrepareItem(needShowList.Count);
        foreach (var (row, task) in itemLogicList.Zip(needShowList)) row.Init(task);
        Arrange();
        if (shorter) View.ResetPosition();
    }

    public void Select(MiniTaskItemLogic? row)
    {
        Selected = row;
        foreach (var other in itemLogicList) other.SetSelect(other == row);
    }

    /// <summary>Does what a tap on the first quest of that kind would do.</summary>
    public void ClickFirstTask(UtilClickTaskType? type)
    {
        Predicate<int>? wanted = type switch
        {
            UtilClickTaskType.Main => InterTask.IsMainTask,
            UtilClickTaskType.Branch => InterTask.IsBranchTask,
            UtilClickTaskType.Reward => InterTask.IsRewardTask,
            UtilClickTaskType.Border => InterTask.IsBorderTask,
            UtilClickTaskType.Guild => InterTask.IsGuildTask,
            UtilClickTaskType.Yabiao => InterTask.IsYabiaoTask,
            UtilClickTaskType.Pig => InterTask.IsRaisePigTask,
            UtilClickTaskType.Daily => InterTask.IsDailyTask,
            _ => null,
        };
        if (wanted is null)
        {
            LoggerHelper.Debug("MiniTaskPanelLogic::谁传了个空的ClickTaskType参数进来");
            LoggerHelper.Debug("checkFunc未赋值");
        }
        else if (FindFirstTaskToClick(wanted) is { } row) row.data.OnItemClick();
        else
        {
            LoggerHelper.Debug("找不到想点击的任务类型:" + type);
            Global.Alert("M_T_P_L_10807", true);
        }
    }

    public MiniTaskItemLogic? FindFirstTaskToClick(Predicate<int> wanted)
    {
        // The finger asks ten times a second, so no closure is made.
        foreach (var row in itemLogicList)
        {
            if (row.taskData is { } task && wanted(task.mTaskID)) return row;
        }
        return null;
    }

    public void UpdateTargetTask(AchieveSystem.S_C_TaskDisplayAch? news)
    {
        foreach (var target in news?.displayList ?? [])
        {
            if (targetTaskLogicDic.TryGetValue(target.achieveID, out var row))
            {
                if (target.flag == ReachedTarget) Remove(target.achieveID);
                else row.InitTargetData(target);
            }
            else if (target.flag == NewTarget) (targetTaskLogicDic[target.achieveID] = MakeItemImpl(Targets)).InitTargetData(target);
        }
        Arrange();
    }

    /// <summary>Another character comes.</summary>
    public void Reset()
    {
        Select(null);
        foreach (var achievement in targetTaskLogicDic.Keys.ToArray()) Remove(achievement);
    }

    /// <summary>No further from the top than it must be: the story stands there.</summary>
    public void ScrollTo(MiniTaskItemLogic row)
    {
        if (!row.data) return;
        View.ResetPosition();
        View.MoveRelative(new(0, Math.Max(0, View.Panel.Area.Bottom - Areas.Of(row.data.Node, View.Node).Bottom)));
        View.UpdateScrollBars();
    }

    /// <summary>Its middle is not scrolled away.</summary>
    public bool IsInView(MiniTaskItemLogic row) =>
        Math.Abs(Areas.Of(row.data.Node, View.Node).Centre.Y - View.Panel.Area.Centre.Y) < View.Panel.Area.Height / 2;

    private static bool IsAtTheBorder(TaskData task) =>
        InterTask.IsBorderTask(task.mTaskID) && task is { mParam_4: 1, mTaskID: not FirstBorderQuest };

    private static bool HasBegun(TaskData task) => !InterTask.IsBorderTask(task.mTaskID) || task.mParam_4 != 0;

    private void PrepareItem(int needCount)
    {
        while (itemLogicList.Count < needCount) itemLogicList.Add(MakeItemImpl(Quests));
        foreach (var (i, row) in itemLogicList.Index()) row.data.ResetTask(i < needCount);
    }

    private MiniTaskItemLogic MakeItemImpl(Table parent)
    {
        // A row gets its logic when it is first switched on, and the list may be hidden just now.
        var node = Template.Copy(null);
        node.SetActive(true);
        node.SetParent(parent.Node);
        var row = node.Get<MiniTaskItemData>()!.GetLogic<MiniTaskItemLogic>()!;
        row.host = Host;
        return row;
    }

    private void Remove(int achievement)
    {
        if (!targetTaskLogicDic.Remove(achievement, out var row)) return;
        row.data.Node.SetActive(false);
        row.data.Node.Destroy();
    }

    private void Arrange()
    {
        Quests.Reposition();
        Targets.Reposition();
        Column.Reposition();
        View.UpdateScrollBars();
    }

    /// <summary>A quest that the player cannot go on with is not followed; while the followed one is not listed, the mark stays.</summary>
    private void MarkFollowed(int quest)
    {
        if (quest == 0) Select(null);
        else if (FindFirstTaskToClick(id => id == quest) is { } row) Select(MiniTaskItemLogic.IsLocked(row.taskData!) ? null : row);
        else if (Selected is { taskData: null }) Select(null);
    }
}

public enum UtilClickTaskType
{
    Main,
    Branch,
    Reward,
    Border,
    Guild,
    Yabiao,
    Pig,
    Daily,
}
