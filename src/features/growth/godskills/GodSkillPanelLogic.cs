using GodSkill;
using Lantern;

namespace LogicLibrary;

/// <summary>
/// God skills, whose panels are scripts: it sends what they ask for, tells them of the answers, and keeps which appearance the player
/// wears.
/// </summary>
public sealed class GodSkillPanelLogic : ModelBase
{
    public const string All_GodSkill_Data = "GodSkillPanelLogic_All_GodSkill_Data";
    public const string UpGradeGodSkill_Data = "GodSkillPanelLogic_UpGradeGodSkill_Data";
    public const string NotifyAdvancePanel_Data = "GodSkillPanelLogic_NotifyAdvancePanle_Data";
    public const string SendTaskBarActiveNotice = "GodSkillPanelLogic_SendTaskBarActiveNotice";
    public const string Auto_UpGrade_State = "GodSkillPanelLogic_Auto_UpGrade_State";
    public const string Update_Appear_Type = "GodSkillPanelLogic_Update_Appear_Type";

    public const string ProtoName = "GodSkill";
    public const int GodSkillTargetRedPointID = 1294;

    public void UpdateAllGodSkillData(Msg_S2C_God_Notify_SendGodSkillAllInfo told) => MsgDispatch.SendMsg(All_GodSkill_Data, told);

    public void UpdateUpGradeGodSkillData(Msg_S2C_God_Notify_UpGodSkillSingleInfo told) => MsgDispatch.SendMsg(UpGradeGodSkill_Data, told);

    public void UpdateNotifyAdvancePanelData(Msg_S2C_God_Notify_AdvanceNotice told) => MsgDispatch.SendMsg(NotifyAdvancePanel_Data, told);

    public void UpdateSendTaskBarActiveNotice(Msg_S2C_SendTaskBarActiveNotice told) => MsgDispatch.SendMsg(SendTaskBarActiveNotice, told);

    public void UpdateAutoUpGradeState() => MsgDispatch.SendMsg(Auto_UpGrade_State, null);

    /// <summary>Skills that he uses from now on carry it.</summary>
    public void UpdateCurGodSkillAppearanceType(Msg_S_C_GodSkill_Appearance_Type told)
    {
        My.Session.godSkillAppearanceType = told.appearType;
        MsgDispatch.SendMsg(Update_Appear_Type, null, true);
    }

    public void Send_Get_All_GodSkillInfo() => ToServer.GodSkill.AllGodSkills();

    public void Send_Msg_C2S_God_Notify_practice(int id) => ToServer.GodSkill.PractiseGodSkill(new() { nGodSkillID = id });

    public void Send_Learn_Passivekill(int id) => ToServer.GodSkill.LearnPassiveGodSkill(new() { nGodSkillID = id });

    public void Send_Request_NotifyAdvancePanelData() => ToServer.GodSkill.GodSkillNotices();

    /// <param name="key">Of the notice whose dungeon he enters.</param>
    public void Send_EnterNotifyCopy(int key) => ToServer.GodSkill.EnterDungeonOfNotice(key);

    public void Send_Msg_C2S_God_Notify_Break(int id) => ToServer.GodSkill.BreakThroughGodSkill(new() { nGodSkillID = id });

    public void Send_Msg_C2S_GodSkill_Appearance_Upgrade(int type) => ToServer.GodSkill.RaiseAppearance(new() { type = type });

    public void Send_Msg_C2S_GodSkill_Appearance_Wear(int type) => ToServer.GodSkill.WearAppearance(new() { type = type });
}
