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
    /// <summary>Its colour, nearly white.</summary>
    public Colour Light => new(0.55f + Colour.R * 0.45f, 0.55f + Colour.G * 0.45f, 0.55f + Colour.B * 0.45f);

    /// <summary>Deeper, for what must show before a bright sky.</summary>
    public Colour Deep => new(Colour.R * Colour.R * 0.9f, Colour.G * Colour.G * 0.9f, Colour.B * Colour.B * 0.9f);
}
