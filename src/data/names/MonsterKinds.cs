namespace Lantern;

/// <summary>The <c>boss_type</c> of monsters that are shown in a way of their own. 0 is an ordinary monster, any other a boss.</summary>
public static class MonsterKinds
{
    /// <summary>The cart of an escort: it has an owner, no level, and is gone when it falls.</summary>
    public const int Cart = 13;

    /// <summary>Nations alone are ranked by what they did to it.</summary>
    public const int NationsBoss = 14;

    /// <summary>Shown without its level and strength.</summary>
    public const int Unmeasured = 16;
}
