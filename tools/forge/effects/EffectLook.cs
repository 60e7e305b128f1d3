using Lantern.Engine;

namespace Lantern.Forge;

public enum School
{
    Sword,
    Blades,
    Staff,
    Great,
}

/// <summary>One row of <c>effects.csv</c>.</summary>
/// <param name="Size">How far it reaches, in metres.</param>
/// <param name="Sign">What flies about in it: swords, petals, snow.</param>
/// <param name="Blow">When the gesture that belongs to it strikes.</param>
public sealed record EffectLook(string Name, string Family, Colour Colour, float Size, EffectPicture Sign, School School, float Blow)
{
    /// <summary>Full and saturated: the body of the effect. The table names the tone that its light has.</summary>
    public Colour Deep => new(Colour.R * Colour.R, Colour.G * Colour.G, Colour.B * Colour.B);

    /// <summary>Nearly white, for what is hottest.</summary>
    public Colour Light => new(0.5f + Colour.R * 0.5f, 0.5f + Colour.G * 0.5f, 0.5f + Colour.B * 0.5f);
}
