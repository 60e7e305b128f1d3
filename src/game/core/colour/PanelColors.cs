/*
 * Keeps the older panels' palette and looks it up in two ways. Colour and string getters take the
 * enum, whose value is the position in the table counted from 1. ChangeSingleColor takes the
 * number at the end of a name and turns it into that position first.
 */
namespace Lantern;

/// <summary>Colours of the older panels. The number at the end of a name is the one that texts are coloured by.</summary>
public enum PanelColor
{
    brown_light_1 = 1,
    brown_dark_2,
    blue_light_3,
    yellow_light_4,
    green_light_5,
    red_6,
    grey_7,
    white_middle_8,
    white_dark_9,
    purple_dark_10,
    brown_dark_11,
    /// <summary>
    /// The value here is 12, not 20, since the names skip 12 to 19 but the values run on; hence the
    /// 8 that ChangeSingleColor subtracts.
    /// </summary>
    purple_light_20,
    white_21,
    white_dark_22,
    green_dark_23,
    blue_dark_24,
    orange_dark_25,
    purple_dark_26,
    grey_27,
    yellow_dark_28,
    orange_light_29,
    brown_dark_30,
    orange_dark_31,
    pink_32,
}

public static partial class ColorFormatHelper
{
    /// <summary>
    /// Order must follow the enum, as entries are found by position alone. The fourth shows all
    /// three forms: d56229 from GetPanelColorStr, 0xEEF620 from GetPanelColor and eef620 in wrapped
    /// texts.
    /// </summary>
    private static readonly PaletteColour[] PanelColors =
    [
        new("927a47", 0x927A47),
        new("954b24", 0x954B24),
        new("2073e3", 0x2073E3),
        new("d56229", 0xEEF620, "eef620"),
        new("06a611", 0x06A611),
        new("f0451e", 0xCB0A05),
        new("abaaa9", 0xABAAA9),
        new("f2edd4", 0xF2EDD4),
        new("c6b080", 0xC6B080),
        new("b241cd", 0xB241CD),
        new("613717", 0x613717),
        new("c82aed", 0xC82AED),
        new("ffffff", 0xFFFFFF),
        new("dfd1ab", 0xDFD1AB),
        new("4ae263", 0x4AE263),
        new("32a6df", 0x32A6DF),
        new("dfae29", 0xDFAE29),
        new("b241cd", 0xB241CD),
        new("abaaa9", 0xABAAA9),
        new("d8dd4b", 0xD8DD4B),
        new("d56229", 0xD56229),
        new("5c3111", 0x5C3111),
        new("f07f01", 0xF07F01),
        new("f91e73", 0xF91E73),
    ];

    public static string GetPanelColorStr(PanelColor color, bool hasChar) =>
        Bracket(Pick(PanelColors, (int)color)?.Hex ?? "ffffff", hasChar);

    public static Colour GetPanelColor(PanelColor color) => Pick(PanelColors, (int)color)?.Colour ?? Colour.White;

    /// <summary>The text in the colour whose name ends in that number, 1 to 11 or 20 to 30; none for any other.</summary>
    public static string? ChangeSingleColor(string? font, int Sharp) => Wrap(font, Sharp switch
    {
        >= 1 and <= 11 => Pick(PanelColors, Sharp)?.Tag,
        >= 20 and <= 30 => Pick(PanelColors, Sharp - 8)?.Tag,
        _ => null,
    });

    public static bool isRightFontColor(int Sharp) => true;
}
