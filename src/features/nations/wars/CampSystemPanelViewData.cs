using CampWar;
using Lantern;

namespace DataLibrary;

/// <summary>Asks about the camp wars, and hands on what the server tells of them.</summary>
public sealed class CampSystemPanelViewData : ModelBase
{
    public const string ProtoName = "CampWar";

    // On the bus
    public const string CampSystem_UpdatePanelInfo = "CampSystem_UpdatePanelInfo";
    public const string CampSystem_Histroy = "CampSystem_Histroy";
    public const string CampSystem_WarInfo = "CampSystem_WarInfo";
    public const string CampSystem_DeclareWar = "CampSystem_DeclareWar";
    public const string CampSystem_UpdateLeftPanel = "CampSystem_UpdateLeftPanel";
    public const string CampSystem_UpdateCampWarAwardPanel = "CampSystem_UpdateCampWarAwardPanel";
    public const string CampSyatem_UpdateAwardBtnRpState = "CampSyatem_UpdateAwardBtnRpState";

    private const int AboveOthers = 2000;

    public CampWarPublicCfgDB? campWarPubDB;

    public CampWarPublicCfgDB? GetPubDB() => campWarPubDB ??= JsonDB.Get_CampWarPublicCfgDB(1);

    public void Send_CampWarOpneInfo() => ToServer.CampWar.CampWarPanel();

    public void Send_HistroyInfo() => ToServer.CampWar.PastCampWars();

    public void Send_DeclareWar(int targetCountryId) => ToServer.CampWar.DeclareCampWar(new() { nTargetCountryId = targetCountryId });

    public void Send_CampWarEnterMap() => ToServer.CampWar.EnterCampWarMap();

    /// <summary>Its answer opens the window that leads to the battle.</summary>
    public void Send_CampWarFightStartPanel() => ToServer.CampWar.DataOfWarStartPopUp();

    public void CampWarUpdateOpenInfo(S_C_SendCampWarPanel? news) => MsgDispatch.SendMsg(CampSystem_UpdatePanelInfo, news);

    public void Result_HistroyInfo(S_C_CampWarHistory? news) => MsgDispatch.SendMsg(CampSystem_Histroy, news);

    public void Result_DeclareWar(S_C_CountryDeclareWar? news) => MsgDispatch.SendMsg(CampSystem_DeclareWar, news);

    public void UpdateLeftPanel(S_C_LeftPanel? news) => MsgDispatch.SendMsg(CampSystem_UpdateLeftPanel, news);

    public void EndCampWar(S_C_EndDisplay? news) => UIManager.OpenPanel("warendpanel", news);

    public void Result_CampWarFightStartPanel(S_C_FightStartPanel? news) =>
        UIManager.GetInstance().Open("warstartpanel", news, AboveOthers);

    public void GetAwardReceive_CampWarAwardPanel(S_C_ReceiveDailyAward? news) =>
        MsgDispatch.SendMsg(CampSystem_UpdateCampWarAwardPanel, news);
}
