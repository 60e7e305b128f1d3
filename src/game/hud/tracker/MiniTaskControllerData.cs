using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The quests of the player on the main screen, each a tap away from its next step.</summary>
public sealed partial class MiniTaskControllerData : Component
{
    private const int Normal = 2;

    public static MiniTaskControllerData? Instance;

    /// <summary>Shown in this order; rows are made when they are needed and used again.</summary>
    public readonly List<TaskData> needShowList = [];
    public readonly List<MiniTaskItemData> itemLogicList = [];

    /// <summary>Rows of achievements that are still to be reached.</summary>
    public readonly Dictionary<int, MiniTaskItemData> targetTaskLogicDic = [];

    private int curSelectTaskId;

    public void Refresh()
    {
        if (XmlDataParse.mInstance is not { mTaskMap: { } quests } followed) return;
        needShowList.Clear();
        needShowList.AddRange(quests.Values.Where(task =>
            !(InterTask.IsBorderTask(task.mTaskID) && task.mParam_4 == 0) && !InterTask.IsRunBusinessTask(task.mTaskID)));
        needShowList.Sort(SortTaskItem);
        while (itemLogicList.Count < needShowList.Count) itemLogicList.Add(MakeItemImpl(item_grid));
        for (var i = 0; i < itemLogicList.Count; i++)
        {
            itemLogicList[i].ResetTask(i < needShowList.Count);
            if (i < needShowList.Count) itemLogicList[i].Init(needShowList[i]);
        }
        Arrange();
        MarkFollowed(followed.lastClickTaskID);
        MsgDispatch.SendMsg(LocalMsgType.IF_SHOW_FAIRYLAND_BTN, needShowList.Any(task => InterTask.IsBorderTask(task.mTaskID) && task is { mParam_4: 1, mTaskID: not 4001 }));
    }

    /// <summary>The story first, then bounties; what can be handed in before what is still to do; daily ones last.</summary>
    public static int SortTaskItem(TaskData left, TaskData right)
    {
        return KeyOf(left).CompareTo(KeyOf(right));

        static (int, int, int, int) KeyOf(TaskData task)
        {
            var active = task.mState != 0;
            var group = active && InterTask.IsDailyTask(task.mTaskID) ? 3 : active && InterTask.IsMainTask(task.mTaskID) ? 0 : active && InterTask.IsRewardTask(task.mTaskID) ? 1 : Normal;
            var rank = task.mState switch
            {
                3 => 1,
                2 => 2,
                1 => 3,
                0 => 99,
                _ => 100,
            };
            return (group, rank, task.mSort, task.mTaskID);
        }
    }

    /// <summary>Does what a tap on the first quest of that kind would do.</summary>
    public void ClickFirstTask(UtilClickTaskType type)
    {
        Func<int, bool> wanted = type switch
        {
            UtilClickTaskType.Main => InterTask.IsMainTask,
            UtilClickTaskType.Branch => InterTask.IsBranchTask,
            UtilClickTaskType.Reward => InterTask.IsRewardTask,
            UtilClickTaskType.Border => InterTask.IsBorderTask,
            UtilClickTaskType.Guild => InterTask.IsGuildTask,
            UtilClickTaskType.Yabiao => InterTask.IsYabiaoTask,
            UtilClickTaskType.Pig => InterTask.IsRaisePigTask,
            _ => InterTask.IsDailyTask,
        };
        var row = itemLogicList.Find(row => row.taskData is { } task && wanted(task.mTaskID));
        if (row) row.OnItemClick();
        else Global.Alert("M_T_P_L_10807", true);
    }

    /// <summary>The row that is followed now.</summary>
    public void OnItemClick(MiniTaskItemData row)
    {
        foreach (var other in itemLogicList) other.SetSelect(ReferenceEquals(other, row));
    }

    public void UpdateTargetTask(AchieveSystem.S_C_TaskDisplayAch? news)
    {
        foreach (var target in news?.displayList ?? [])
        {
            if (!targetTaskLogicDic.TryGetValue(target.achieveID, out var row))
            {
                if (target.flag != 1) continue;
                targetTaskLogicDic[target.achieveID] = row = MakeItemImpl(target_grid);
            }
            if (target.flag == 2)
            {
                row.Node.Destroy();
                targetTaskLogicDic.Remove(target.achieveID);
            }
            else row.InitTargetData(target);
        }
        Arrange();
    }

    protected override void OnCreate()
    {
        Instance = this;
        taskTag_go.OnClick(TaskTagClick);
        teamTag_go.OnClick(TeamTagClick);
        Listen();
        Every(0, 0.1f, CheckZhiYinActive);
    }

    protected override void OnEnable() => Global.mInterClient.OrNull()?.LuaMsg("achieve", 500, "");

    protected override void OnFirstFrame() => Refresh();

    private MiniTaskItemData MakeItemImpl(Grid parent)
    {
        var row = MiniTaskItem_pref.Copy(parent.Node);
        row.SetActive(true);
        return row.Get<MiniTaskItemData>()!;
    }

    private void Arrange()
    {
        item_grid.Reposition();
        target_grid.Reposition();
        item_tb.Reposition();
    }

    /// <summary>A quest that the player cannot go on with is not followed. A newly chosen one comes into view.</summary>
    private void MarkFollowed(int quest)
    {
        var level = Global.mInterClient.OrNull()?.mMainCharacter.mLevel ?? 0;
        var row = itemLogicList.Find(row => row.taskData is { } task && task.mTaskID == quest && level >= InterTask.GetTaskLevel(task));
        if (quest != 0 && !row && needShowList.TrueForAll(task => task.mTaskID != quest)) return;
        foreach (var other in itemLogicList) other.SetSelect(row && ReferenceEquals(other, row));
        if (!row || curSelectTaskId == quest) return;
        curSelectTaskId = quest;
        emptyBar_sbar.Value = Global.GetScrollBarValue(item_grid, taskItem_panel, row.Node);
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
