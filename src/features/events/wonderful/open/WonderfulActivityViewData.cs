using Lantern;
using QiTianLe;

namespace DataLibrary;

/// <summary>The first seven days of a character: asks the server, and tells the panel and the little map.</summary>
public partial class WonderfulActivityViewData : ModelBase
{
    public const string ProtoName = "QiTianLe";
    public const string QitianLe_OpenInfo = "QitianLe_OpenInfo";
    public const string QitianLe_DailyInfo = "QitianLe_DailyInfo";
    public const string QitianLe_AwardState = "QitianLe_AwardState";
    public const string QitianLe_TaskState = "QitianLe_TaskState";
    public const string QitianLe_PanelInfo = "QitianLe_PanelInfo";
    public const string QitianLe_UpdatePanelInfo = "QitianLe_UpdatePanelInfo";

    /// <summary>What the main screen shows of them; none until the server has told.</summary>
    public S_C_MainPanelDisPlay? sevenDayFunInfo;

    public static bool HasSevenDayTasks =>
        ModelManager.Instance.Get<WonderfulActivityViewData>().sevenDayFunInfo is { taskList.Count: > 0 };

    public void Send_OpenPanel() => ToServer.QiTianLe.SevenDayEvent();

    public void Send_GetDailyInfo(int nDay) => ToServer.QiTianLe.TasksOfDay(new() { nDay = nDay });

    public void Send_GetAward() => ToServer.QiTianLe.ClaimProgressReward();

    public void Send_GetTask(int nId) => ToServer.QiTianLe.ClaimTaskReward(new() { nId = nId });

    public void Result_OpenInfo(S_C_PublicData? news) => MsgDispatch.SendMsg(QitianLe_OpenInfo, news);

    public void Result_DailyInfo(S_C_RecDailyData? news) => MsgDispatch.SendMsg(QitianLe_DailyInfo, news);

    public void Result_AwardState(S_C_GetProgressAwardsSucc? news) => MsgDispatch.SendMsg(QitianLe_AwardState, news);

    public void Result_TaskState(S_C_GetTaskAwardsSucc? news) => MsgDispatch.SendMsg(QitianLe_TaskState, news);

    public void SetSevenDayFunInfo(S_C_MainPanelDisPlay? news)
    {
        sevenDayFunInfo = news;
        MsgDispatch.SendMsg(QitianLe_PanelInfo, news);
    }

    public void UpdateSevenDayFunInfo(S_C_UpdateMainPanelDisPlay? news)
    {
        var place = sevenDayFunInfo?.taskList.FindIndex(task => task.nId == news?.taskList?.nId) ?? -1;
        if (place >= 0) sevenDayFunInfo!.taskList[place] = news!.taskList!;
        MsgDispatch.SendMsg(QitianLe_UpdatePanelInfo, news);
    }
}
