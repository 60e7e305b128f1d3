using Lantern;
using SlaveSoulSkill;

namespace LogicLibrary;

/// <summary>Hands on what the server says of soul skills, whose panel is a script.</summary>
public sealed class SlaveSkillLogic : ModelBase
{
    public static readonly string ResSoulSkillPanel = "SlaveSkillLogic_ResSoulSkillPanel";
    public static readonly string ResSoulSkillUpLevelResult = "SlaveSkillLogic_ResSoulSkillUpLevelResult";
    public static readonly string ClickItemEvent = "SlaveSkillLogic_ClickItem";

    public void ResSoulSkillPanelFun(S_C_SoulSkillPanel? told) => MsgDispatch.SendMsg(ResSoulSkillPanel, told);

    public void ResSoulSkillUpLevelResultFun(S_C_SoulSkillUpLevelResult? told) => MsgDispatch.SendMsg(ResSoulSkillUpLevelResult, told);
}
