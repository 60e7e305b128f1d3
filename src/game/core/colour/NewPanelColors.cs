namespace Lantern;

/// <summary>Colours of the newer panels.</summary>
public enum NewPanelColor
{
    white_light_1 = 1,
    blue_dark_2,
    blue_dark_3,
    red_light_4,
    orange_light_5,
    green_lihgt_6,
    yellow_light_7,
    blue_lihgt_8,
    purple_dark_9,
    purple_light_10,
    brown_dark_11,
    blue_dark_12,
    black_dark_13,
    yellow_dark_14,
    blue_dark_15,
}

public static partial class ColorFormatHelper
{
    // Text, colour and tag of one number differ in places; panels are drawn to match them as they are.
    private static readonly PaletteColour[] NewPanelColors =
    [
        new("ffffff", 0xFFFFFF),
        new("381414FF", 0xB2C6E7, "b2c6e7"),
        new("9ed7ff", 0x9DD7FF),
        new("CB0A05FF", 0xCB0A05, "CB0A05"),
        new("FF5501FF", 0xFBB113, "fbb113"),
        new("078707FF", 0x078707, "078707"),
        new("ffde6f", 0xFFDE6F),
        new("49b4ff", 0x49B4FF),
        new("ff60ee", 0xFF60EE),
        new("ba4eff", 0xBA4EFF),
        new("492400", 0x492400),
        new("0065fc", 0x0065FC),
        new("213847", 0x213847),
        new("ffe398", 0xFFE398, "ba4eff"),
        new("013052", 0x013052),
    ];

    public static string NewGetPanelColorStr(NewPanelColor color, bool hasChar) =>
        Bracket(Pick(NewPanelColors, (int)color)?.Hex ?? "", hasChar);

    public static Colour NewGetPanelColor(NewPanelColor color) => Pick(NewPanelColors, (int)color)?.Colour ?? Colour.White;

    /// <summary>The text in one of the colours 1 to 16; none for any other number.</summary>
    public static string? NewChangeSingleColor(string? font, int Sharp) =>
        Wrap(font, Sharp == 16 ? "381414" : Pick(NewPanelColors, Sharp)?.Tag);
}
