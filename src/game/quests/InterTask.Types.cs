using Lantern;

namespace InterMsg;

public partial class InterTask
{
    /// <summary>The line that sums up all business quests; no quest itself.</summary>
    public const int BusinessSummary = -9999999;

    private static readonly (Func<int, bool> Has, DailyTaskType Type, string Tip)[] Types =
    [
        (IsMainTask, DailyTaskType.Main, "M_T_I_1"),
        (IsBranchTask, DailyTaskType.Branch, "M_T_I_2"),
        (IsDailyTask, DailyTaskType.Daily, "M_T_I_2"),
        (IsRewardTask, DailyTaskType.Reward, "M_T_I_3"),
        (IsGuildTask, DailyTaskType.Guild, "M_T_I_4"),
        (IsBorderTask, DailyTaskType.Border, "M_T_I_7"),
        (IsRunBusinessTask, DailyTaskType.Business, "M_T_I_5"),
        (id => id == BusinessSummary, DailyTaskType.None, "M_T_I_5"),
        (IsShouHuBianJinTask, DailyTaskType.Guard, "SHBJ_TaskTitle"),
        (IsWoXinChangDanTask, DailyTaskType.NormalCy, "WXCD_TaskTitle"),
        (IsDGSL, DailyTaskType.EnemyCy, "DGSL_TaskTitle"),
        (IsFHLYL, DailyTaskType.Fhly, "FHLY_TaskTile"),
        (IsQDTF, DailyTaskType.Qdtf, "QDTF_TaskTitle"),
        (IsCTJQ, DailyTaskType.Ctjq, "CTJQ_TaskTitle"),
        (IsQYZZ, DailyTaskType.Qyzz, "QYZZ_TaskTitle"),
        (GongChengLueDi, DailyTaskType.Gcld, "GCLD_TaskTitle"),
        (IsYabiaoTask, DailyTaskType.Yabiao, "M_T_I_8"),
        (IsRaisePigTask, DailyTaskType.RaisePig, "RaisePig_TaskTitle"),
    ];

    public static DailyTaskType GetTaskType(int id) => Array.Find(Types, kind => kind.Has(id)).Type;

    public static string GetTaskTypeDesc(int id) => Array.Find(Types, kind => kind.Has(id)).Tip is { } tip ? Global.GetTip(tip) : "";

    /// <summary>What its current step asks for.</summary>
    public static int GetTaskLevel(TaskData task) => TaskSteps.Of(task.mTaskID, task.mState).t_needlevel;
}
