namespace Lantern;

/// <summary>Name, figure and icon of a god skill's look.</summary>
public readonly struct GodSkillData(string name, int avatarId, string iconId, int godSkillId)
{
    public readonly string nName = name;
    public readonly int nAvatarId = avatarId;
    public readonly string nIconId = iconId;
    public readonly int nGodSkillId = godSkillId;
}
