namespace Lantern;

/// <summary>The digits of a step's id: four that say nothing, the vein, two for its level, two for the points lit in that level.</summary>
public readonly record struct VeinStep(int Id)
{
    public int Type => Digits(4, 1);

    public int Level => Digits(5, 2);

    public int Lit => Digits(7, 2);

    /// <summary>The points of a vein are called after the steps of a level that ends in 1.</summary>
    public bool NamesPoint => Digits(6, 1) == 1 && Lit >= 1;

    private int Digits(int first, int count) => Id.ToString() is var text && text.Length >= first + count
        ? text.Substring(first, count).QXToInt() : 0;
}
