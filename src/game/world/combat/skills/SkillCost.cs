namespace Lantern;

/// <summary>What a level of a skill asks for, as its row lists it: <c>8;40;160;1720;2</c>. What is missing is 0.</summary>
/// <param name="Book">Only skills that are learnt from books have one.</param>
public readonly record struct SkillCost(int Level, int Points, int Silver, int Book, int Books)
{
    public static SkillCost Of(skilldefDB? row)
    {
        var parts = row?._t_upgrade_limit.Split(';') ?? [];
        return new(Part(0), Part(1), Part(2), Part(3), Part(4));

        int Part(int index) => index < parts.Length ? parts[index].QXToInt() : 0;
    }

    public bool CanPay(InterCharacter own) => own.mSkillPotential >= Points && own.mYinzi >= Silver;
}
