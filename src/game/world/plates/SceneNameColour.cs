using System.Globalization;

namespace Lantern;

/// <summary>Colours of names over heads, 0xRRGGBB, as the settings have them.</summary>
public static class SceneNameColour
{
    private const int White = 0xFFFFFF;

    public static int Of(string who) => Read(Global.GetGlobalConfig("SceneNameColor_" + who));

    /// <summary>White when nobody chose one.</summary>
    public static int Read(string text) =>
        int.TryParse(text.Trim('[', ']'), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var colour) ? colour : White;
}
