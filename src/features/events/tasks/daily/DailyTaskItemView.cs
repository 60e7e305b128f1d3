using DataLibrary;

namespace Lantern;

/// <summary>One kind of quests in the list of the day. The list is sorted by the names of its rows.</summary>
public sealed partial class DailyTaskItemView : Component
{
    private const int Offered = 1, Running = 2, Finished = 3;
    private const int SiegeRow = 7;
    private const string TooLow = "99", NotOpen = "997", None = "998", AllDone = "999";

    private string taskName = "";
    private int finishNum, maxNum, needed;

    public Colour selectColor;

    public Colour unSelectColor;

    public DailyTaskType TaskType { get; private set; }

    /// <summary>The step that is shown while the player has no quest of this kind.</summary>
    public int DefaultTaskId { get; private set; }

    public InterTask? InterTaskData { get; private set; }

    public bool EnoughLevel => My.Character.mLevel >= needed;

    public void InitData(string task_name, int need_lv, DailyTaskType task_type, int default_id, InterTask? inter_task)
    {
        (taskName, TaskType, DefaultTaskId, InterTaskData) = (task_name, task_type, default_id, inter_task);
        needed = need_lv;
        taskName_lbl.Text = task_name;
        redPoint_go.SetActive(false);
        if (!EnoughLevel) ShowState(ColorFormatHelper.GetEnoughColorHex(false, false) + "Lv " + need_lv, TooLow);
        else if (inter_task is { mState: not 0 }) ShowTask(inter_task);
        else ShowState(Global.GetTip("P&D_T_I&7"), None);
    }

    public void SetTaskProgress(TaskInfo.TaskInfo info)
    {
        (finishNum, maxNum) = (info.iTaskFinNum, info.iTaskMaxNum);
        taskName_lbl.Text = $"{taskName} ({finishNum}/{maxNum})";
        if (!EnoughLevel) return;
        if (finishNum >= maxNum) ShowState(Global.GetTip("P&D_T_I&1"), AllDone);
        else if (InterTaskData is not { mState: not 0 }) ShowAbsence();
    }

    public void RefreshData(InterTask? inter_task)
    {
        InterTaskData = inter_task;
        redPoint_go.SetActive(false);
        if (inter_task is { mState: not 0 }) ShowTask(inter_task);
        else if (finishNum < maxNum) ShowAbsence();
        else ShowState(Global.GetTip("P&D_T_I&1"), AllDone);
    }

    public static string GetSortIndexByState(int state) => state switch
    {
        Finished => "1",
        Running => "2",
        _ => "3",
    };

    public void SettingSelectLabColor(bool select)
    {
        taskName_lbl.Colour = select ? selectColor : unSelectColor;
        on_spr.Node.SetActive(select);
    }

    public void ItemClick() => MsgDispatch.SendMsg(DailyTaskPanelViewData.ClickTaskTypeItem, this, true);

    public void PlaySound() => Global.OpenCloseSound();

    private void ShowTask(InterTask task)
    {
        Node.Name = GetSortIndexByState(task.mState);
        if (task.mState is not (Offered or Running or Finished)) return;
        taskState_lbl.Text = Global.GetTip(task.mState switch
        {
            Finished => "P&D_T_I&2",
            Running => "P&D_T_I&3",
            _ => "P&D_T_I&4",
        });
        redPoint_go.SetActive(true);
    }

    /// <summary>Some kinds have their hours.</summary>
    private void ShowAbsence()
    {
        var id = DefaultTaskId / 100;
        if (InterTask.GongChengLueDi(id)) ShowHours(HoursOfSieges());
        else if (InterTask.IsQYZZ(id)) ShowHours(HoursOfNationQuests());
        else ShowState(Global.GetTip("P&D_T_I&7"), None);
    }

    private static string? HoursOfSieges() => JsonDB.Get_GuildActCfgDB(SiegeRow) is { } row ? $"{row._openTime}-{row._closeTime}" : null;

    private static string? HoursOfNationQuests() =>
        JsonDB.Get_taskpublicdefDB(1) is { } settings ? string.Join('-', settings._taskQyzzOpenTime.Split('|').Take(2)) : null;

    private void ShowHours(string? hours)
    {
        Node.Name = NotOpen;
        if (hours is not null) taskState_lbl.Text = Global.GetTip("P&D_T_I&6", hours);
    }

    private void ShowState(string text, string place) => (taskState_lbl.Text, Node.Name) = (text, place);
}
