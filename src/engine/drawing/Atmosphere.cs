using System.Numerics;

namespace Lantern.Engine;

/// <summary>Light and air of a place. The default is a clear spring day.</summary>
public sealed record Atmosphere
{
    /// <summary>The direction to the sun.</summary>
    public Vector3 Sun { get; init; } = new(-0.5f, 0.68f, 0.5f);

    /// <summary>Colour of what is lit, and of what lies in shade.</summary>
    public Colour SunTint { get; init; } = Colour.Parse("FFF6E6");

    public Colour ShadeTint { get; init; } = Colour.Parse("8A93BE");

    public Colour SkyTop { get; init; } = Colour.Parse("4E9CC2");

    public Colour SkyLow { get; init; } = Colour.Parse("EFEBD6");

    public Colour Fog { get; init; } = Colour.Parse("CFE0DC");

    /// <summary>Fog towards the sun, and the light on the rim of things.</summary>
    public Colour FogGlow { get; init; } = Colour.Parse("FFEBC8");

    /// <summary>Where fog begins and where it is complete; height and strength of the mist on the ground.</summary>
    public Vector4 FogRange { get; init; } = new(26, 250, 10, 0.7f);

    public float Clouds { get; init; } = 0.7f;

    /// <summary>Gives it to all shaders of the world.</summary>
    public void Apply(ShaderValues values)
    {
        values.Set("sun", new Vector4(Vector3.Normalize(Sun), 0));
        values.Set("sunTint", SunTint);
        values.Set("shadeTint", ShadeTint);
        values.Set("skyTop", SkyTop);
        values.Set("skyLow", SkyLow);
        values.Set("fogColour", Fog);
        values.Set("fogGlow", FogGlow);
        values.Set("fogRange", FogRange);
        values.Set("clouds", Clouds);
    }
}
