namespace Lantern;

/// <summary>The skill or blessing that a tip explains.</summary>
public sealed class SkillTipParam
{
    public delegate void ExecuteCallback();

    public InterSkill.ESkillType skillType;
    public int skillID;

    /// <summary>0 as long as it was not learned.</summary>
    public int skillLevel;
    public string? qualityBgName;
    public string titleText = Global.GetTip("W_S_T_D_11567");
    public string condition1Text = "";
    public string condition2Text = "";
    public string condition3Text = "";

    /// <summary>Gives a blessing its button.</summary>
    public ExecuteCallback? callBack;
    public string fontText = Global.GetTip("W_S_T_D_11571");
}

public enum CommonSkillType
{
    Skill = 0,
    Buff = 1,
}

/// <summary>Asks a panel for the tip of a skill.</summary>
public sealed class CommonSkillTipsData
{
    public CommonSkillType skillType;
    public int skillTypeID;
    public int skillLevel;
}
