using Lantern;
using UpLevelTurntable;

namespace DataLibrary;

/// <summary>Asks for the wheel that level-ups turn, and passes on what the server says of it.</summary>
public sealed class UpgradeLotteryViewData : ModelBase
{
    public const string ProtoName = "UpLevelTurntable";
    public const string Lottery_OpenInfo = "Lottery_OpenInfo";
    public const string Lottery_ResultLog = "Lottery_ResultLog";

    public void Send_OpenInfo() => ToServer.UpLevelTurntable.LevelWheel();

    public void Send_Lottery() => ToServer.UpLevelTurntable.SpinLevelWheel();

    public void Result_OpenInfo(S_C_PanelData state) => MsgDispatch.SendMsg(Lottery_OpenInfo, state);

    public void Result_LogInfo(S_C_LottryResult result) => MsgDispatch.SendMsg(Lottery_ResultLog, result);
}
