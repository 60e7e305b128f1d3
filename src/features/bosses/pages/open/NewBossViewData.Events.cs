using BossAttention;
using Bosswindow;
using Lantern;
using MountBoss;
using PowerBoss;
using SecretBoss;
using ServerInfoProto;
using SupremeBoss;
using WorldBoss;

namespace DataLibrary;

// The events of bosses: whoever listens uses these fields, which scripts may read and change.
public sealed partial class NewBossViewData
{
    public static string CrossServer_List_Data = "NewBossViewData_CrossServer_List_Data";
    public static string CrossServer_Boss_Data = "NewBossViewData_CrossServer_Boss_Data";
    public static string CrossServer_Task_Boss_Data = "NewBossViewData_CrossServer_Task_Boss_Data";
    public static string World_Boss_Data = "NewBossViewData_World_Boss_Data";
    public static string World_Boss_Fatigue_Msg = "NewBossViewData_World_Boss_Fatigue_Msg";
    public static string World_Boss_LeftPanel_Data = "NewBossViewData_World_Boss_LeftPanel_Data";
    public static string World_Boss_LeftPanel_SingleBoss_Data = "NewBossViewData_World_Boss_LeftPanel_SingleBoss_Data";
    public static string Power_Boss_Data = "NewBossViewData_Power_Boss_Data";
    public static string Power_Boss_LeftPanel_Data = "NewBossViewData_Power_Boss_LeftPanel_Data";
    public static string Power_Boss_LeftPanel_SingleBoss_Data = "NewBossViewData_Power_Boss_LeftPanel_SingleBoss_Data";
    public static string VIP_Boss_Data = "NewBossViewData_VIP_Boss_Data";
    public static string Personal_Boss_Data = "NewBossViewData_Personal_Boss_Data";
    public static string Material_Boss_Data = "NewBossViewData_Material_Boss_Data";
    public static string Secret_Boss_Data = "Secret_Boss_Data";
    public static string SecretBoss_LeftPanel_Data = "NewBossViewData_SecretBoss_LeftPanel_Data";
    public static string SecretBoss_LeftPanel_SingleBoss_Data = "SecretBoss_LeftPanel_SingleBoss_Data";
    public static string Supreme_Boss_Data = "Supreme_Boss_Data";
    public static string SupremeBoss_LeftPanel_Data = "NewBossViewData_SupremeBoss_LeftPanel_Data";
    public static string SupremeBoss_LeftPanel_SingleBoss_Data = "SupremeBoss_LeftPanel_SingleBoss_Data";
    public static string Mount_Boss_Data = "NewBossViewData_Mount_Boss_Data";
    public static string Mount_Boss_LeftPanel_Data = "NewBossViewData_Mount_Boss_LeftPanel_Data";
    public static string Mount_Boss_LeftPanel_SingleBoss_Data = "NewBossViewData_Mount_Boss_LeftPanel_SingleBoss_Data";
    public static string Boss_Attention_State_Res = "NewBossViewData_Boss_Attention_State_Res";
    public static string Boss_Attention_Action_Res = "NewBossViewData_Boss_Attention_Action_Res";
    public static string Boss_Refresh_Notice = "NewBossViewData_Boss_Refresh_Notice";
    public static string SelfCommonBoss_Data = "SelfCommonBoss_Data";
    public static string SelfCommonBoss_LeadPanleInfo = "SelfCommonBoss_LeadPanleInfo";

    public void UpdateCrossServerListData(SC_ServerInfos record) => MsgDispatch.SendMsg(CrossServer_List_Data, record);

    public void UpdateCrossServerBossData(SC_BossStateWindow record) => MsgDispatch.SendMsg(CrossServer_Boss_Data, record);

    public void UpdateTaskCrossServerBossData(SC_LeftBossWindow record) => MsgDispatch.SendMsg(CrossServer_Task_Boss_Data, record);

    public void UpdateWorldBossData(Msg_S2C_WorldBoss_Notify_WorldBossInfo record) => MsgDispatch.SendMsg(World_Boss_Data, record);

    public void UpdateWorldBossFatigueMsg(Msg_S2C_WorldBoss_PanelListInfo record) => MsgDispatch.SendMsg(World_Boss_Fatigue_Msg, record);

    public void UpdatePowerBossData(Msg_S2C_PowerBoss_Notify_PowerBossInfo record) => MsgDispatch.SendMsg(Power_Boss_Data, record);

    public void UpadtePowerBossLeftPanelData(Msg_S2C_PowerBoss_LeadPanleInfo record) =>
        MsgDispatch.SendMsg(Power_Boss_LeftPanel_Data, record);

    public void UpdatePowerBossLeftPanelSingleBossData(Msg_S2C_PowerBoss_SingleLeadPanleInfo record) =>
        MsgDispatch.SendMsg(Power_Boss_LeftPanel_SingleBoss_Data, record);

    public void UpdateVIPBossData(S_C_VipBoss_List record) => MsgDispatch.SendMsg(VIP_Boss_Data, record);

    public void UpdatePersonalBossData(S_C_Private_Boss_List record) => MsgDispatch.SendMsg(Personal_Boss_Data, record);

    public void UpdateMaterialBossData(Bosswindow.Bosswindow record) => MsgDispatch.SendMsg(Material_Boss_Data, record);

    public void UpdateSecretBossData(Msg_S2C_SecretBoss_Notify_SecretBossInfo record) => MsgDispatch.SendMsg(Secret_Boss_Data, record);

    public void UpdateSecretBossLeftPanelData(Msg_S2C_SecretBoss_LeadPanleInfo record) =>
        MsgDispatch.SendMsg(SecretBoss_LeftPanel_Data, record);

    public void UpdateSecretBossLeftPanelSingleBossData(Msg_S2C_SecretBoss_SingleLeadPanleInfo record) =>
        MsgDispatch.SendMsg(SecretBoss_LeftPanel_SingleBoss_Data, record);

    public void UpdateSupremeBossData(s_c_supremeBoss_bossInfo record) => MsgDispatch.SendMsg(Supreme_Boss_Data, record);

    public void UpdateSupremeBossLeftPanelData(s_c_supremeBoss_leadPanleInfo record) =>
        MsgDispatch.SendMsg(SupremeBoss_LeftPanel_Data, record);

    public void UpdateSupremeBossLeftPanelSingleBossData(s_c_supremeBoss_singleLeadPanleInfo record) =>
        MsgDispatch.SendMsg(SupremeBoss_LeftPanel_SingleBoss_Data, record);

    public void UpdateMountBossData(Msg_S2C_MountBoss_Notify_MountBossInfo record) => MsgDispatch.SendMsg(Mount_Boss_Data, record);

    public void UpdateMountBossLeftPanelData(Msg_S2C_MountBoss_LeadPanleInfo record) =>
        MsgDispatch.SendMsg(Mount_Boss_LeftPanel_Data, record);

    public void UpdateMountBossLeftPanelSingleBossData(Msg_S2C_MountBoss_SingleLeadPanleInfo record) =>
        MsgDispatch.SendMsg(Mount_Boss_LeftPanel_SingleBoss_Data, record);

    public void UpdateBossAttentionStateRes(Msg_S_C_Boss_Attention_State_Res record) =>
        MsgDispatch.SendMsg(Boss_Attention_State_Res, record);

    public void UpdateBossAttentionActionRes(Msg_S_C_Boss_Attention_Action_Res record) =>
        MsgDispatch.SendMsg(Boss_Attention_Action_Res, record);

    public void UpdateBossRefreshNotice(Msg_S_C_Boss_Refresh_Notice record) => MsgDispatch.SendMsg(Boss_Refresh_Notice, record);

    public void UpdateSelfCommonBossData(SelfCommonBoss.S_C_BossInfo record) => MsgDispatch.SendMsg(SelfCommonBoss_Data, record);

    public void UpdateSelfCommonBossPanelInfo(SelfCommonBoss.S_C_LeadPanleInfo record) =>
        MsgDispatch.SendMsg(SelfCommonBoss_LeadPanleInfo, record);
}
