namespace Lantern;

/// <summary>The colour in which a difficulty is written.</summary>
public sealed class DegreeColorPairs
{
    public int degree;
    public Colour labelColor;
}
