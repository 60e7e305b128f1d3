using genius;
using Lantern;

namespace LogicLibrary;

/// <summary>The answers about innate skills, as events.</summary>
public sealed class InnateSkillPanelLogic : ModelBase
{
    public const string Listed = "SERVER_INNATESKILLS_INFO", Raised = "SERVER_INNATESKILL_UPGRADE_RESULT";

    public void UpdateInnateSkillsInfo(S_C_Get_Genius_List skills) => MsgDispatch.SendMsg(Listed, skills);

    public void UpdateUpgradeResult(S_C_Genius_Upgrade result) => MsgDispatch.SendMsg(Raised, result);
}
