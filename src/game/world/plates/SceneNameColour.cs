using System.Globalization;

namespace Lantern;

/// <summary>Colours of names over heads, as the settings have them.</summary>
public static class SceneNameColour
{
    private const int White = 0xFFFFFF;

    /// <summary>0xRRGGBB; white when nobody chose one.</summary>
    public static int Of(string who) =>
        int.TryParse(Global.GetGlobalConfig("SceneNameColor_" + who), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var colour) ? colour : White;
}
