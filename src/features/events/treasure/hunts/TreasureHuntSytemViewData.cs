using Lantern;
using TreasureHunt;

namespace DataLibrary;

/// <summary>The two hunts: asks for them, and tells the bus what the server says.</summary>
public sealed class TreasureHuntSytemViewData : ModelBase
{
    public const string ProtoName = "TreasureHunt";
    public const string TreasureHunt_OpenInfo = "TreasureHunt_OpenInfo";
    public const string TreasureHunt_LotteryResult = "TreasureHunt_LotteryResult";
    public const string TreasureHunt_ChangePondSucc = "TreasureHunt_ChangePondSucc";

    /// <summary>Once more, from the page of the prizes.</summary>
    public const string TreasureHunt_Again = "TreasureHunt_Again";

    /// <summary>Ask before keys are bought.</summary>
    public bool mTreasureHuntBuyTip = true;

    /// <summary>1 once he has agreed to buy all keys that he will lack.</summary>
    public int autoBuy;

    public void Send_OpenInfo(int nType) => ToServer.TreasureHunt.TreasureHuntPanel(new() { nType = nType });

    public void Send_Lottery(int nType, int nCount, int nAutoBuy) =>
        ToServer.TreasureHunt.DrawFromPond(new() { nType = nType, nCount = nCount, nAutoBuy = nAutoBuy });

    public void Send_ChangePond(int nType, int nKey) => ToServer.TreasureHunt.ChangePond(new() { nType = nType, nKey = nKey });

    public void Update_OpenInfo(S_C_SendPanelData state) => MsgDispatch.SendMsg(TreasureHunt_OpenInfo, state);

    public void Result_LotteryInfo(S_C_LotteryResult result) => MsgDispatch.SendMsg(TreasureHunt_LotteryResult, result);

    public void Result_ChangePondInfo(S_C_ChangePondSucc change) => MsgDispatch.SendMsg(TreasureHunt_ChangePondSucc, change);
}
