using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>What the common panel about a skill or a buff shall show.</summary>
public class SkillTipParam
{
    public delegate void ExecuteCallback();

    public InterSkill.ESkillType skillType;
    public string? qualityBgName;
    public int skillID;
    public int skillLevel;

    /// <summary>On the button.</summary>
    public string fontText = Global.GetTip("W_S_T_D_11571");
    public string titleText = Global.GetTip("W_S_T_D_11567");
    public string condition1Text = "";
    public string condition2Text = "";
    public string condition3Text = "";

    /// <summary>Without it there is no button.</summary>
    public ExecuteCallback? callBack;
}
