using Lantern;

namespace LogicLibrary;

/// <summary>Hands the answers about head icons and the change of school to the panels that asked.</summary>
public sealed class AttributeLogic : ModelBase
{
    public const string IconStates = "attribute_SetAttributeIconState";
    public const string IconRedPoints = "attribute_SetAttributeIconRedPoint";
    public const string SkillCost = "SwichJobSkillCost";

    public void SetAttributeIconState(headIcon.S_C_HeadIconActivateList record) => MsgDispatch.SendMsg(IconStates, record, true);

    public void SetAttributeIconRedPoint(headIcon.S_C_HeadIconRedPoint record) => MsgDispatch.SendMsg(IconRedPoints, record, true);

    public void Result_SkillCost(Misc.s_c_changeJob_skill_cost record) => MsgDispatch.SendMsg(SkillCost, record, true);
}

public sealed class AttributeBuyTipLogic : ModelBase
{
    public const string ActiveResult = "attribute_GetAttributeActiveResult";

    public void SetAttributeIconState(headIcon.S_C_ActHeadIconResult record) => MsgDispatch.SendMsg(ActiveResult, record, true);
}
