using DragonGodTarget;
using Lantern;

namespace DataLibrary;

/// <summary>Asks for the tasks of the dragon gods and hands on the answers. Their panel keeps the state.</summary>
public sealed class DragonGodTargetViewData : ModelBase
{
    public const string DGT_OnLineInfo = "DGT_OnLineInfo";
    public const string DGT_OpenInfo = "DGT_OpenInfo";
    public const string DGT_GetExpReward = "DGT_GetExpReward";
    public const string DGT_GetTaskReward = "DGT_GetTaskReward";
    public const string DGT_BuyGift = "DGT_BuyGift";
    public const string DGT_GetBattlePassRwd = "DGT_GetBattlePassRwd";

    /// <summary>A task was tapped: the player needs no finger any more.</summary>
    public const string DGT_HideFinger = "DGT_HideFinger";

    public void Send_OpenInfo() => ToServer.DragonGodTarget.DragonGodTargets();

    public void Send_GetExpReward(int nDragonTypeId, int nId) =>
        ToServer.DragonGodTarget.ClaimExperienceReward(new() { nDragonTypeId = nDragonTypeId, nId = nId });

    public void Send_GetTaskReward(int nTaskId) => ToServer.DragonGodTarget.ClaimTaskReward(new() { nTaskId = nTaskId });

    public void Send_BuyGift(int nId) => ToServer.DragonGodTarget.BuyGiftPack(new() { nId = nId });

    public void Send_GetBattlePassRwd(int nId) => ToServer.DragonGodTarget.ClaimBattlePassReward(new() { nId = nId });

    /// <summary>For the line above the quests.</summary>
    public void Result_OnLineInfo(S_C_SendLeftTaskInfo answer) => MsgDispatch.SendMsg(DGT_OnLineInfo, answer);

    public void Result_OpenInfo(S_C_OpenDragonGodTargetPanel answer) => MsgDispatch.SendMsg(DGT_OpenInfo, answer);

    public void Result_GetExpReward(S_C_ReqGetExpReward answer) => MsgDispatch.SendMsg(DGT_GetExpReward, answer);

    public void Result_GetTaskReward(S_C_ReqGetTaskReward answer) => MsgDispatch.SendMsg(DGT_GetTaskReward, answer);

    public void Result_GetBuyGift(S_C_ReqBuyGift answer) => MsgDispatch.SendMsg(DGT_BuyGift, answer);

    public void Result_GetBattlePassRwd(S_C_ReqGetBattlePassRwd answer) => MsgDispatch.SendMsg(DGT_GetBattlePassRwd, answer);
}
