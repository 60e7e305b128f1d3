using Lantern;

namespace InterMsg;

public partial class InterSkill
{
    public enum ESkillType
    {
        Active = 1,
        Buff = 2,
    }

    /// <summary>A blow, not a skill.</summary>
    public static bool IsAttack(int skill_type) => SkillUtil.GetDefByIDAndLevel(skill_type, 1) is { _skill_attack_type: 0 };

    /// <summary>The server sets them off by itself.</summary>
    public static bool IsServerTrigger(int skill_type) => skill_type is 1901 or 1902 or 1903 or 1906 or 1908;
}
