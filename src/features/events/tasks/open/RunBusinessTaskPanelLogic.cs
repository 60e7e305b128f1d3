using Lantern;
using TaskRunBusiness;

namespace LogicLibrary;

/// <summary>The errands of the merchants: hands what the server says on to the board and the tracker, and asks for both.</summary>
public sealed class RunBusinessTaskPanelLogic : ModelBase
{
    public const string UPDATE_RUNBUSINESS_DATA = "RunBusinessTaskPanelLogic_UPDATE_RUNBUSINESS_DATA";
    public const string UPDATE_WHOLE_DATA = "RunBusinessTaskPanelLogic_UPDATE_WHOLE_DATA";
    public const string UPDATE_HELP_DATA = "RunBusinessTaskPanelLogic_UPDATE_HELP_DATA";
    public const string UPDATE_FINISH_TASK_COUNT = "RunBusinessTaskPanelLogic_UPDATE_FINISH_TASK_COUNT";
    public const int MiniTaskItemSpecialID = InterMsg.InterTask.BusinessSummary;

    private const int OpensPanel = 1;

    /// <summary>Rings finished today.</summary>
    public static int finishTaskCount;

    public void FreshPanel(S_C_OpenPanel? board) => MsgDispatch.SendMsg(UPDATE_RUNBUSINESS_DATA, board);

    public void GetNoticeFreshPanel(S_C_RefreshWholePanel? notice) => MsgDispatch.SendMsg(UPDATE_WHOLE_DATA, notice);

    /// <summary>What came of an offer to help.</summary>
    public void HelpOther(S_C_AidConfirmPanel? answer)
    {
        if (answer is null) return;
        if (answer.nFlag == 0) Confirm.Show(new TipParam { Text = answer.strFailDes ?? "" });
        // The panel belongs to scripts and may be absent.
        else if (answer.nOperType == OpensPanel) UIManager.OpenPanel("runbusinesstaskhelppanel", answer);
    }

    public void FreshSeekHelpInfo(S_C_RefreshReqAidData? counts) => MsgDispatch.SendMsg(UPDATE_HELP_DATA, counts);

    public void UpdateFinishTaskCount(S_C_FinishRing? ring)
    {
        if (ring is null) return;
        finishTaskCount = ring.nFinishRing;
        MsgDispatch.SendMsg(UPDATE_FINISH_TASK_COUNT, ring);
    }

    public void Send_C_S_ReqAid(int taskId) => ToServer.TaskRunBusiness.AskForHelpWithTrade(new() { nTaskId = taskId });

    public void Send_C_S_Shipment(int taskId) => ToServer.TaskRunBusiness.HandInTradeGoods(new() { nTaskId = taskId });

    public void Send_C_S_GetExtraAward(int nRing) => ToServer.TaskRunBusiness.ClaimRingReward(new() { nRing = nRing });

    public void Send_C_S_FinishTask(int nTaskId) => ToServer.TaskRunBusiness.FinishTradeTask(new() { nTaskId = nTaskId });
}
