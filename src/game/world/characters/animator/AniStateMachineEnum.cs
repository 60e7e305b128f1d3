namespace Lantern;

/// <summary>Numbers of the movements that requests ask for.</summary>
public static class AniStateMachineEnum
{
    /// <summary>The four blows of the row and the eight skills of a school.</summary>
    public enum AniStateSkillIndex
    {
        Default,
        Attack1,
        Attack2,
        Attack3,
        Attack4,
        Skill1,
        Skill2,
        Skill3,
        Skill4,
        Skill5,
        Skill6,
        Skill7,
        Skill8,
    }

    public enum AniStateJumpFlyingIndex
    {
        Default,
        JumpFlying1,
        JumpFlying2,
    }
}
