using Lantern;

namespace LogicLibrary;

public sealed class OfflineHookLogic : ModelBase
{
    public const string UPDATE_REMAIN_TIME = "OfflineHookLogic_UPDATE_REMAIN_TIME";

    public void UpdateRemainTime(Plugin.Msg_S2C_Hook_Send_Info info) => MsgDispatch.SendMsg(UPDATE_REMAIN_TIME, info);
}
