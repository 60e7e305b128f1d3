using LogicLibrary;

namespace Lantern;

/// <summary>One line for all errands of the merchants: how many are done today.</summary>
public static class BusinessSummary
{
    public const int Function = 1272;
    private const int Finished = 3;

    /// <summary>Errands of a day; none without the table.</summary>
    public static int? Total => JsonDB.Get_taskpublicdefDB(1)?._runBusinessCnt;

    /// <summary>None while the player has nothing to do with merchants.</summary>
    public static TaskData? Make()
    {
        if (!SystemOpenUtil.CheckUIDOpen(Function.ToString()) || Total is not { } total) return null;
        var summary = new TaskData { mTaskID = InterTask.BusinessSummary };
        Write(summary, RunBusinessTaskPanelLogic.finishTaskCount, total, "M_T_P_L_10806");
        return summary;
    }

    /// <param name="helped">Key of what is added to its name while an errand waits that somebody has helped with.</param>
    public static void Write(TaskData summary, int done, int total, string helped)
    {
        var waits = done < total && XmlDataParse.mInstance is { mTaskMap: { } quests }
            && quests.Values.Any(task => InterTask.IsRunBusinessTask(task.mTaskID) && task is { mState: Finished, mParam_2: 1 });
        var mark = waits ? ColorFormatHelper.NewGetPanelColorStr(NewPanelColor.green_lihgt_6, true) + Global.GetTip(helped) + "[-]" : "";
        var progress = done < total
            ? Global.GetTip("TIP_RUNBUSINESSTASKMINITASKITEM_TEXT", done, total)
            : Global.GetTip("TIP_RUNBUSINESSTASKMINITASKITEM_FINISHTEXT");
        summary.mName = Global.GetTip("D_C_L_10785");
        summary.mDesp = $"{InterTask.GetTaskColor(summary.mTaskID)}{summary.mName}{mark}[-]\n{progress}";
    }

    /// <summary>An errand is named after its place in the day.</summary>
    public static void Rename(TaskData errand, int done, int total)
    {
        var (id, step) = (errand.mTaskID, TaskSteps.Of(errand.mTaskID, errand.mState));
        var name = Global.GetTip("I_T_10281", done, total);
        var status = step.t_status_desp == Global.GetTip("B_F_I_1") ? "" : $"({step.t_status_desp})";
        // The mark may be absent: then no quest leads to a shared server.
        var text = Global.GetTip("F_M_H_L_P_2") is { Length: > 0 } mark && Global.uiMsgReceive
            ? step.t_shortdesp.Replace(mark, Global.uiMsgReceive.GetCrossServerTaskName(errand.mParam_2))
            : step.t_shortdesp;
        errand.SetTaskData($"{InterTask.GetTaskColor(id)}{InterTask.GetTaskPre(id)}{name}{status}[-]\n{text}", name, id, errand.mState,
            errand.mParam_1, errand.mParam_2, errand.mParam_3, errand.mParam_4, step.t_target_num);
        XmlDataParse.mInstance.OrNull()?.HtmlPaser(errand);
    }
}
