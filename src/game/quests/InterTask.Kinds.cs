namespace InterMsg;

/// <summary>The kind of a quest is told by its id.</summary>
public partial class InterTask
{
    public const int MainTask = 150;

    public static bool IsMainTask(int taskId) => taskId == MainTask;

    public static bool IsBranchTask(int taskId) => taskId is >= 1000 and <= 2000;

    public static bool IsRewardTask(int taskId) => taskId is >= 2001 and <= 3000;

    public static bool IsGuildTask(int taskId) => taskId is >= 3001 and <= 4000;

    public static bool IsBorderTask(int taskId) => taskId is >= 4001 and <= 5000;

    public static bool IsRunBusinessTask(int taskId) => taskId is >= 5001 and <= 6000;

    public static bool IsDailyTask(int taskId) => taskId is >= 6001 and <= 7000;

    public static bool IsShouHuBianJinTask(int taskId) => taskId is >= 7001 and <= 7100;

    public static bool IsWoXinChangDanTask(int taskId) => taskId is >= 7101 and <= 7600;

    public static bool IsDGSL(int taskId) => taskId is >= 7601 and <= 8000;

    public static bool IsFHLYL(int taskId) => taskId is >= 8001 and <= 8100;

    public static bool IsQDTF(int taskId) => taskId is >= 8101 and <= 8500;

    /// <summary>Spying out a message.</summary>
    public static bool IsCTJQ(int taskId) => taskId is >= 8501 and <= 8600;

    /// <summary>The pointer of luck.</summary>
    public static bool IsQYZZ(int taskId) => taskId is >= 8601 and <= 8700;

    public static bool GongChengLueDi(int taskId) => taskId is >= 8701 and <= 8800;

    public static bool IsRaisePigTask(int taskId) => taskId is >= 8801 and <= 8900;

    public static bool IsYabiaoTask(int taskId) => taskId is >= 8901 and <= 9100;
}
