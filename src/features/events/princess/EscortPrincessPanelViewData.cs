using EscortPrincess;
using Lantern;

namespace DataLibrary;

/// <summary>Tells the panels of the escort what goes on, and opens those that nobody has to ask for.</summary>
public sealed class EscortPrincessPanelViewData : ModelBase
{
    public const string ProtoName = "EscortPrincess";
    public const string EscortPrincess_UpdatePanelInfo = "EscortPrincess_UpdatePanelInfo";
    public const string EscortPrincess_BeginFight = "EscortPrincess_BeginFight";
    public const string EscortPrincess_UpdatePrincessMsg = "EscortPrincess_UpdatePrincessMsg";
    public const string EscortPrincess_UpdateKillRankData = "EscortPrincess_UpdateKillRankData";
    public const string EscortPrincess_ShowResult = "EscortPrincess_ShowResult";
    public const string EscortPrincess_EscortPrincessSelectCountryItem = "EscortPrincess_EscortPrincessSelectCountryItem";

    private const int OverModels = 1000;

    public void UpdatePanelInfo(S_C_EscortPrincessPanel nations) => MsgDispatch.SendMsg(EscortPrincess_UpdatePanelInfo, nations, true);

    public void SuccessResult() => MsgDispatch.SendMsg(EscortPrincess_UpdatePanelInfo, null, true);

    public void BeginFight(S_C_BeginFight sides)
    {
        UIManager.GetInstance().Open(EscortPrincessBeginPanelView.panelName, sides, OverModels);
        MsgDispatch.SendMsg(EscortPrincess_BeginFight, sides, true);
    }

    public void UpdatePrincessMsg(S_C_PrincessDataPanel princess) => MsgDispatch.SendMsg(EscortPrincess_UpdatePrincessMsg, princess, true);

    public void UpdateKillRank(S_C_KillEnemyRank ranking) => MsgDispatch.SendMsg(EscortPrincess_UpdateKillRankData, ranking, true);

    public void ShowResult(S_C_KillEnemyRank ranking)
    {
        UIManager.GetInstance().Open("warendpanel", ranking, 0);
        MsgDispatch.SendMsg(EscortPrincess_ShowResult, ranking, true);
    }
}
