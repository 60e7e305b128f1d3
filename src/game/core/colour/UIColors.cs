/*
 * Keeps the palette for panel texts and widgets, looked up by enum value through the shared
 * helpers.
 */
namespace Lantern;

/// <summary>Colours of texts and widgets on panels.</summary>
public enum UtilUIColor
{
    Green = 1,
    Red,
    Orange,
    Brown_Light,
    Brown_Dark,
    blue_Light,
    blue,
    Yellow_Light,
    Yellow_Dark,
}

public static partial class ColorFormatHelper
{
    /// <summary>
    /// Entries stand in enum order from Green at 1; inserting one shifts the colours of those after
    /// it.
    /// </summary>
    private static readonly PaletteColour[] UIColors =
    [
        new("5BA938", 0x5BA93B),
        new("B73527", 0xB73527),
        new("C28451", 0xC28451),
        new("84675D", 0x84675D),
        new("583e2c", 0x583E2C),
        new("F0F1F7", 0xF0F1F7),
        new("448CBD", 0x448CBD),
        new("FFFEEF", 0xFFFEEF),
        new("FFCE6B", 0xFFCE6B),
    ];

    public static string GetUIColorStr(UtilUIColor color, bool hasChar) => Bracket(Pick(UIColors, (int)color)?.Hex ?? "", hasChar);

    public static Colour GetUIColor(UtilUIColor color) => Pick(UIColors, (int)color)?.Colour ?? Colour.White;

    /// <summary>
    /// Closes the tag itself instead of using Wrap, so a null text gives just the two tags and
    /// nothing is logged.
    /// </summary>
    public static string ChangeSingleUIColor(string? font, UtilUIColor Sharp) => GetUIColorStr(Sharp, true) + font + "[-]";
}
