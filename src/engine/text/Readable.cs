namespace Lantern.Engine;

/// <summary>
/// Colours in texts were chosen for one ground and are read on another. Their lightness moves until they stand out as they
/// did there; the hue stays, so red is still a warning, and ink is still no colour.
/// </summary>
public static class Readable
{
    public const float Contrast = 4.5f;

    /// <summary>That of plain text on lacquer.</summary>
    private const float Strongest = 10;

    /// <summary>Brown inks that are only just readable look muddy on lacquer.</summary>
    private const float ShiftedOnDark = 6.5f;

    // The lightest spot of the dark grounds and the darkest of the paper ones.
    private static readonly float DarkGround = Luminance(Colour.Parse("1D3640"));
    private static readonly float PaperGround = Luminance(Colour.Parse("E4D6B4"));

    /// <summary>The middle of a button, where its words stand.</summary>
    private static readonly float ButtonGround = Luminance(Colour.Parse("A33F30"));

    private static readonly Colour Good = Colour.Parse("8FDC9A");

    private static readonly Dictionary<(Colour, Ground), Colour> Known = [];

    public static Colour On(Ground ground, Colour colour)
    {
        if (ground == Ground.World) return colour;
        if (Known.TryGetValue((colour, ground), out var known)) return known;
        // Player texts can name any colour; the few that the game uses come back soon.
        if (Known.Count > 4096) Known.Clear();
        return Known[(colour, ground)] = Shift(colour, ground);
    }

    public static bool IsDark(Colour colour) => Luminance(colour) < 2 * DarkGround;

    /// <summary>From 1, the same, to 21, black on white.</summary>
    public static float Between(Colour a, Colour b) => Ratio(Luminance(a), Luminance(b));

    private static Colour Shift(Colour colour, Ground ground)
    {
        // Many texts mark what is good with the purest green, which glares on lacquer.
        if (ground == Ground.Dark && colour is { R: < 0.45f, G: > 0.9f, B: < 0.45f }) return Good with { A = colour.A };
        var dark = ground != Ground.Paper;
        var (behind, wanted) = ground switch
        {
            Ground.Dark => (DarkGround, Math.Clamp(Ratio(Luminance(colour), PaperGround), ShiftedOnDark, Strongest)),
            Ground.Paper => (PaperGround, Math.Clamp(Ratio(Luminance(colour), DarkGround), Contrast, Strongest)),
            // Any more would leave nothing of the hue.
            _ => (ButtonGround, Contrast),
        };
        if (Ratio(Luminance(colour), behind) >= Contrast) return colour;
        float high = MathF.Max(colour.R, MathF.Max(colour.G, colour.B)), low = MathF.Min(colour.R, MathF.Min(colour.G, colour.B));
        var lightness = (high + low) / 2;
        var saturation = high == low ? 0 : (high - low) / (1 - MathF.Abs(2 * lightness - 1));
        var step = dark ? 0.02f : -0.02f;
        for (var to = lightness + step; to is > 0 and < 1; to += step)
        {
            // Every channel keeps its place between the lowest and the highest, which is what makes the hue.
            var spread = MathF.Min(high - low, saturation * (1 - MathF.Abs(2 * to - 1)));
            var shifted = new Colour(Place(colour.R), Place(colour.G), Place(colour.B), colour.A);
            if (Ratio(Luminance(shifted), behind) >= wanted) return shifted;

            float Place(float channel) => to + spread * (high == low ? 0 : (channel - low) / (high - low) - 0.5f);
        }
        return dark ? Colour.White with { A = colour.A } : Colour.Black with { A = colour.A };
    }

    private static float Ratio(float a, float b) => (MathF.Max(a, b) + 0.05f) / (MathF.Min(a, b) + 0.05f);

    private static float Luminance(Colour colour) => 0.2126f * Linear(colour.R) + 0.7152f * Linear(colour.G) + 0.0722f * Linear(colour.B);

    private static float Linear(float value) => value <= 0.04045f ? value / 12.92f : MathF.Pow((value + 0.055f) / 1.055f, 2.4f);
}
