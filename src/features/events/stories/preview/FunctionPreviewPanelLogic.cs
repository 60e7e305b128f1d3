using Lantern;

namespace LogicLibrary;

/// <summary>Which functions still have a reward for the player who has reached them.</summary>
public sealed class FunctionPreviewPanelLogic : ModelBase
{
    public const string systemName = "misc";
    public const int msgId_1 = 105;
    public const int msgId_2 = 106;

    public enum SystemOpenAwardsGetStates
    {
        None,
        CanGet,
        HasGot,
    }

    public void SendMsg(int msgId, object? param1 = null, object? param2 = null)
    {
        if (msgId == msgId_1)
        {
            LoggerHelper.Debug("功能预告==请求功能预告奖励状态列表");
            ToServer.misc.RewardStatesOfFunctionPreview();
        }
        else if (msgId == msgId_2 && int.TryParse(param1?.ToString(), out var id))
        {
            ToServer.misc.ClaimFunctionPreviewReward(new() { id = id });
        }
    }

    public void ReceiveFunctionPreviewInfos(Misc.Msg_S_C_SystemOpen_Award_State? stream)
    {
        if (stream is null) return;
        LoggerHelper.Debug("功能预告==返回功能预告奖励记录状态");
        MsgDispatch.SendMsg(NewFunctionPreviewData.RefreshPanel, stream.stateList);
    }

    /// <summary>For scripts.</summary>
    public void ReceiveFunPreItemConState(object? stream) => MsgDispatch.SendMsg(FunctionPreviewPanelData.ReceiveFunPreItemConState);

    public void MyDebugLog(string text) => LoggerHelper.Debug("功能预告页面==" + text);

    public void MyDebugError(string text) => LoggerHelper.Error("功能预告页面==" + text);
}
