/*
 * Forwards the parsing of numbers to the extension methods of StringExpand, so that class alone
 * decides what counts as a number, and turns colour channels into fractions.
 */
namespace Lantern;

/// <summary>The number readers under the names that scripts use, and colours of the 0 to 255 scale.</summary>
public static class QXUtil
{
    public static int ParseInt(string? s, int defaultValue = 0) => s.QXToInt(defaultValue);

    public static long ParseInt64(string? s, long defaultValue = 0) => s.QXToInt64(defaultValue);

    public static uint ParseUInt(string? s, uint defaultValue = 0) => s.QXToUInt(defaultValue);

    public static float ParseFloat(string? s, float defaultValue = 0) => s.QXToFloat(defaultValue);

    public static string ToString(int number) => number.ToString();

    public static string ToString(float number) => number.ToString();

    public static string ToString(uint number) => number.ToString();

    /// <summary>
    /// Divides each channel by 255 without clamping: 51 becomes 0.2, and the default alpha becomes
    /// 1.
    /// </summary>
    public static Colour BuildColor(float r, float g, float b, float a = 255) => new(r / 255, g / 255, b / 255, a / 255);
}
