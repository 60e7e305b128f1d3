namespace DataLibrary;

/// <summary>The questions of the border page.</summary>
public static class BorderFightPanelViewData
{
    public const string TIP_CORSS_SERVER_TASK_DELETE_TIP = nameof(TIP_CORSS_SERVER_TASK_DELETE_TIP);
    public const string TIP_CORSS_SERVER_TASK_REFRESH_TIP = nameof(TIP_CORSS_SERVER_TASK_REFRESH_TIP);
    public const string TIP_CORSS_SERVER_TASK_REFRESH5_TIP = nameof(TIP_CORSS_SERVER_TASK_REFRESH5_TIP);
    public const string TIP_CORSS_SERVER_TASK_QUICK_FINISH_TIP = nameof(TIP_CORSS_SERVER_TASK_QUICK_FINISH_TIP);
    public const string TIP_CORSS_SERVER_TASK_CONTINUE_TIP = nameof(TIP_CORSS_SERVER_TASK_CONTINUE_TIP);
}
