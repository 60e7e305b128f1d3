namespace InterMsg;

/// <summary>A skill that the player's character knows.</summary>
public partial class InterSkill
{
    public const int SKILL_TYPE_LevelUp = 602;

    public int mTypeID;

    /// <summary>0 while it is not learned.</summary>
    public int mLevel;

    /// <summary>Its place on the bar.</summary>
    public int mPos;
}
