/*
 * Colours items by quality: widgets get fixed numbers, while name tags come from the global
 * configuration, with fixed tags for light quality 1 and for empty settings.
 */
namespace Lantern;

public static partial class ColorFormatHelper
{
    public static Colour GetRBGColorByQuality(int quality, bool light, bool is_white_bg) => ParseColorByInt(quality switch
    {
        1 => light ? 0x0EFF43 : 0x078707,
        2 => 0x0264D2,
        3 => 0xBB11C2,
        4 => 0xFF5501,
        5 => 0xCB0A05,
        6 => 0xEC1D7E,
        _ => is_white_bg ? 0x583E2C : 0xFFFFFF,
    });

    /// <summary>The tag that names of this quality begin with.</summary>
    public static string GetHexColorByQuality(int quality, bool light, bool is_white_bg) =>
        QualityTag("ITEM_NAME_COLOR_", quality, light, is_white_bg);

    /// <summary>The same for names on items.</summary>
    public static string GetItemHexColorByQuality(int quality, bool light, bool is_white_bg) =>
        QualityTag("ITEM_NAME_COLOR1_", quality, light, is_white_bg);

    /// <summary>
    /// The brackets add before the text is joined: quality 1 asks for C_F_H_10522 and 6 for
    /// C_F_H_10527.
    /// </summary>
    public static string GetColorNameByQuality(int quality) =>
        Global.GetTip(quality is >= 1 and <= 6 ? "C_F_H_1052" + (quality + 1) : "C_F_H_10521");

    /// <summary>
    /// Light matters only for quality 1 and skips the configuration; the background matters only
    /// when the setting, such as ITEM_NAME_COLOR_3, is empty.
    /// </summary>
    private static string QualityTag(string setting, int quality, bool light, bool onWhite)
    {
        if (quality == 1 && light) return "[0EFF43]";
        var tag = Global.GetGlobalConfig(setting + quality);
        return tag.Length > 0 ? tag : onWhite ? "[583E2C]" : "[FFFFFF]";
    }
}
