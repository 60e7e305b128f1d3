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

    /// <summary>From 0 to 1 the clouds grow heavy and dark.</summary>
    public float Storm;

    /// <summary>How many stars are out; 1 on a common night.</summary>
    public float Stars;

    /// <summary>How much lanterns and fires light up what is around them: nothing by day.</summary>
    public float Lamps;

    public Colour LampTint = new(1, 0.62f, 0.32f, 1);

    /// <summary>Colours of the water, at its shore and where it is deep.</summary>
    public Colour Shallow = new(0.36f, 0.62f, 0.62f, 1);

    public Colour Deep = new(0.17f, 0.40f, 0.47f, 1);

    /// <summary>How much the water shines by itself, in place of mirroring the sky.</summary>
    public float WaterGlow;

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
        values.Set("clouds", new Vector4(Clouds, Storm, 0, 0));
        values.Set("stars", Stars);
        values.Set("lamps", new Vector4(Lamps, LampTint.R, LampTint.G, LampTint.B));
        values.Set("shallowColour", Shallow);
        values.Set("deepColour", Deep.WithAlpha(WaterGlow));
        values.Set("disc", new Vector4(Vector3.Normalize(Disc == default ? Sun : Disc), 0));
    }
}
