using System.Numerics;

namespace Lantern.Engine;

/// <summary>Light and air of a place. The default is a clear spring day.</summary>
[Serializable]
public sealed record Atmosphere
{
    /// <summary>The direction to the sun.</summary>
    public Vector3 Sun = new(-0.5f, 0.68f, 0.5f);

    /// <summary>Colour of what is lit, and of what lies in shade.</summary>
    public Colour SunTint = Colour.Parse("FFF6E6");

    public Colour ShadeTint = Colour.Parse("8A93BE");

    public Colour SkyTop = Colour.Parse("4E9CC2");

    public Colour SkyLow = Colour.Parse("EFEBD6");

    public Colour Fog = Colour.Parse("CFE0DC");

    /// <summary>Fog towards the sun, and the light on the rim of things.</summary>
    public Colour FogGlow = Colour.Parse("FFEBC8");

    /// <summary>Where fog begins and where it is complete; height and strength of the mist on the ground.</summary>
    public Vector4 FogRange = new(26, 250, 10, 0.7f);

    public float Clouds = 0.7f;

    /// <summary>How many stars are out.</summary>
    public float Stars;

    /// <summary>How much lanterns and fires light up what is around them: nothing by day.</summary>
    public float Lamps;

    /// <summary>Where the disc of the sun or moon is seen, if elsewhere than its light comes from.</summary>
    public Vector3 Disc;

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
        values.Set("stars", Stars);
        values.Set("lamps", Lamps);
        values.Set("disc", new Vector4(Vector3.Normalize(Disc == default ? Sun : Disc), 0));
    }
}
