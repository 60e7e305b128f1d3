namespace Lantern;

/// <summary>The portrait of a school and sex.</summary>
public readonly record struct UtilHeadIconSpriteName(int job, int sex)
{
    /// <summary>Empty for a school or sex that does not exist.</summary>
    public string spriteName => job is >= UtilJobType.job100 and <= UtilJobType.job105 && sex is UtilSexType.man or UtilSexType.woman
        ? $"head0_{sex}_{job}"
        : "";
}
