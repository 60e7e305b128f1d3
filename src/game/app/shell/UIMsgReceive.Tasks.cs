namespace Lantern;

/// <summary>Turns a changed quest into its lines on the main screen.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>What a quest's text has in place of a shared server's name.</summary>
    private const string PlaceMark = "F_M_H_L_P_2";

    public void InsertTask(object? param)
    {
        StoryManager.instance.OrNull()?.TryPlayStory();
        if (param is not InterTask task) return;
        var name = InterTask.GetTaskName(task);
        if (InterTask.IsMainTask(task.mTaskID)) TellChannel(task, name);
        if (_DisplayGround.OrNull()?.GetTaskXDef(task.mTaskID, task.mState) is not { } step) return;
        var lines = LinesOf(task, step, name);
        if (!OpenChapter(step, Track)) Track();

        void Track()
        {
            // While a title stood there the quest may have gone on.
            if (Character?.mTasks.GetValueOrDefault(task.mTaskID) is { } now && now != task) return;
            XmlDataParse.mInstance.OrNull()?.GetTaskData(lines, name, task.mTaskID, task.mState,
                task.mParam_1, task.mParam_2, task.mParam_3, task.mParam_4, task.mFlags, task.taskTime);
        }
    }

    /// <summary>The name of a shared server by its number.</summary>
    public string GetCrossServerTaskName(int serverID) => serverID switch
    {
        1 => Global.GetTip("UIM_R_10509"),
        2 => Global.GetTip("UIM_R_10510"),
        3 => Global.GetTip("UIM_R_10511"),
        4 => "",
        _ => Global.GetTip(PlaceMark), // may be absent
    };

    private static void TellChannel(InterTask task, string name)
    {
        var state = task.mState switch
        {
            2 => 1,
            3 => 2,
            _ => 0,
        };
        GameSdkManager.instance.CommonUToS("recordGameTask", $"{task.mTaskID};{state};{name};主线");
    }

    private string LinesOf(InterTask task, TaskXDef step, string name)
    {
        if (step.t_shortdesp.Length == 0) return "";
        var kind = InterTask.GetTaskColor(task.mTaskID) + InterTask.GetTaskPre(task.mTaskID);
        var head = kind + LevelOf(task, step) + name + StateOf(task, step);
        var mark = Global.GetTip(PlaceMark); // may be absent
        var text = mark.Length == 0 ? step.t_shortdesp : step.t_shortdesp.Replace(mark, GetCrossServerTaskName(task.mParam_2));
        return $"{head}[-]\n{text}";
    }

    private static string StateOf(InterTask task, TaskXDef step)
    {
        var state = step.t_status_desp;
        if (state.Length == 0) return "";
        if (state == Global.GetTip("UIM_R_10504")) return $"({state})";
        if (state == Global.GetTip("B_F_I_1"))
        {
            return InterTask.IsBorderTask(task.mTaskID) && JsonDB.Get_taskdefDB(task.mTaskID) is { } row
                ? Global.GetTip("UIM_R_10506", row._t_task_star)
                : "";
        }
        return state == Global.GetTip("R_B_T_P_2")
            ? $"{ColorFormatHelper.NewGetPanelColorStr(NewPanelColor.green_lihgt_6, true)}({state})[-]"
            : "";
    }

    private static string LevelOf(InterTask task, TaskXDef step)
    {
        if (!InterTask.IsMainTask(task.mTaskID)) return "";
        return Global.GetRebornLevel(step.t_needlevel) <= 0
            ? $"[Lv {step.t_needlevel}]"
            : $"[{Global.GetTotalLevelString(step.t_needlevel, true, false, false)}]";
    }

    /// <summary>Each chapter shows its title once, and only then its quest.</summary>
    private static bool OpenChapter(TaskXDef step, Action afterwards)
    {
        const string panel = "chapterbegin";
        var key = panel + "_" + Character?.mName;
        if (step.t_chapter.Length == 0 || !PanelTemplates.Has(panel)) return false;
        if (Character is not { } me || me.mLevel < step.t_needlevel) return false;
        if (Preferences.HasKey(key) && Preferences.GetInt(key) >= step.t_status) return false;
        Preferences.SetInt(key, step.t_status);
        var title = new Dictionary<string, object> { ["chapter"] = step.t_chapter, ["action"] = afterwards };
        UIManager.OpenPanel(panel, title, UILayerType.Chapter);
        return true;
    }
}
