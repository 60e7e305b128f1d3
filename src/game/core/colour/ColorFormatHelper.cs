/*
 * Turns colour names, RRGGBB numbers and yes-or-no states into a bracketed tag for texts or a
 * Colour for widgets. Numbers become colours in ParseColorByInt, which the string parser and the
 * palette entries go through too. The palette tables of this class share Pick to find an entry and
 * Bracket to write its tag, while Wrap puts a tag and its closing mark around a text.
 */
using System.Globalization;

namespace Lantern;

/// <summary>Colours by name and meaning, as mark-up for texts and as colours for widgets.</summary>
public static partial class ColorFormatHelper
{
    public static string GetAttrTypeColorHex() => "[705446]";

    public static string GetAttrTypeColorHexItemTips() => "[F1F0D6]";

    public static string GetAttrValueColorHex() => "[C28451]";

    public static string GetAttrValueColorRedHex() => "[CB0A05]";

    public static string GetAttrAddValueColorHex() => "[078707]";

    public static string GetDefaultColorHex() => "[84675D]";

    public static Colour GetDefaultColor() => ParseColorByInt(0x927A71);

    public static string GetActiveAttrLabHexColor(bool active) => active ? "[381414FF]" : "[515050FF]";

    public static Colour GetActiveAttrLabColor(bool active) => ParseColorByInt(active ? 0x381414 : 0x515050);

    public static Colour GetActiveAttrLabColor_2(bool active) => ParseColorByInt(active ? 0x078707 : 0x515050);

    /// <summary>For a cost: whether the player has enough of it.</summary>
    public static Colour GetEnoughColor(bool is_enough, bool is_dark) => ParseColorByInt(Enough(is_enough, is_dark));

    /// <summary>
    /// X6 keeps the leading zero: 0x078707 becomes [078707], where a plain X would give five
    /// digits.
    /// </summary>
    public static string GetEnoughColorHex(bool is_enough, bool is_dark) => $"[{Enough(is_enough, is_dark):X6}]";

    /// <summary>
    /// Names must match exactly, case included; null and unknown names give white. Yellow is 255,
    /// 235, 4 divided by 255.
    /// </summary>
    public static Colour GetColor(string? color) => color switch
    {
        "green" => new(0, 1, 0),
        "yellow" => new(1, 0.92156863f, 0.015686275f),
        "pink" => new(1, 0, 1),
        "red" => new(1, 0, 0),
        "cyan" => new(0, 1, 1),
        "black" => Colour.Black,
        "blue" => new(0, 0, 1),
        "grey" or "gray" => new(0.5f, 0.5f, 0.5f),
        _ => Colour.White,
    };

    public static Colour CreateColor(int r, int g, int b, int a = 255) => QXUtil.BuildColor(r, g, b, a);

    /// <summary>RRGGBB; what is no such number is white.</summary>
    public static Colour ParseColorByStr(string strColor) =>
        uint.TryParse(strColor, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits)
            ? ParseColorByInt((int)bits)
            : Colour.White;

    /// <summary>
    /// Each cast keeps the low eight bits, so 0x927A71 gives 146, 122, 113 and anything above the
    /// lowest 24 bits is dropped.
    /// </summary>
    public static Colour ParseColorByInt(int color) => Colour.FromBytes((byte)(color >> 16), (byte)(color >> 8), (byte)color);

    /// <summary>The tag that a nation's names begin with.</summary>
    public static string GetCountryNameColor(string? countryId) =>
        countryId is "1" or "2" or "3" or "4" ? Global.GetTip("Chat_CountryTitle_" + countryId) : "[FFFFFF]";

    private static int Enough(bool enough, bool dark) => !enough ? 0xCB0A05 : dark ? 0x078707 : 0x0EFF43;

    /// <summary>
    /// Numbers count from 1: in a palette of nine, 9 reads index 8, while 0 and 10 give null and
    /// leave the fallback to the caller.
    /// </summary>
    private static PaletteColour? Pick(PaletteColour[] palette, int number) =>
        number >= 1 && number <= palette.Length ? palette[number - 1] : null;

    private static string Bracket(string hex, bool wanted) => wanted ? $"[{hex}]" : hex;

    /// <summary>
    /// An empty text is only logged and still gets its tags; a missing tag gives null, so the text
    /// is not handed back.
    /// </summary>
    private static string? Wrap(string? text, string? tag)
    {
        if (string.IsNullOrEmpty(text)) LoggerHelper.Debug("font 为空");
        if (tag is not null) return $"[{tag}]{text}[-]";
        LoggerHelper.Debug("无此颜色 ，如需要请加入");
        return null;
    }

    /// <param name="Hex">As texts ask for it.</param>
    /// <param name="Rgb">As widgets are coloured.</param>
    private sealed record PaletteColour(string Hex, int Rgb, string? OtherTag = null)
    {
        /// <summary>
        /// Wrapped texts use this one, while the methods that return a bare colour string use Hex.
        /// </summary>
        public string Tag => OtherTag ?? Hex;

        public Colour Colour { get; } = ParseColorByInt(Rgb);
    }
}

/// <summary>One colour of a chat text that is shown as another.</summary>
public sealed class ColorReplace
{
    public string? oldColor;
    public string? targetColor;
}
