namespace InterMsg;

/// <summary>A skill of a general, or an empty place for one.</summary>
public partial class InterSlaveSkill
{
    public int nSkillID;
    public int nSkillType;
    public int nNeedGrowth;
}
