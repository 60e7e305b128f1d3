/*
 * Reads numbers from texts by the invariant culture, so the result does not depend on the language
 * of the device. Null and empty texts give the fallback too, without an exception.
 */
using System.Globalization;

namespace MarloEngine;

/// <summary>Numbers inside texts. What is no number, or does not fit, reads as the fallback.</summary>
public static class StringExpand
{
    /// <summary>
    /// Lets "1,234.5" and "1e3" through for the real types; the whole-number readers take neither
    /// commas nor exponents.
    /// </summary>
    private const NumberStyles Real = NumberStyles.Float | NumberStyles.AllowThousands;

    public static int QXToInt(this string? str, int defaultValue = 0) =>
        int.TryParse(str, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static long QXToInt64(this string? s, long defaultValue = 0) =>
        long.TryParse(s, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>
    /// A negative number such as "-1" does not fit and gives the fallback.
    /// </summary>
    public static uint QXToUInt(this string? str, uint defaultValue = 0) =>
        uint.TryParse(str, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>
    /// Parsing can succeed with NaN or infinity, as "1e39" does for a float, hence the second test.
    /// </summary>
    public static float QXToFloat(this string? str, float defaultValue = 0) =>
        float.TryParse(str, Real, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value : defaultValue;

    public static double QXToDouble(this string? str, double defaultValue = 0) =>
        double.TryParse(str, Real, CultureInfo.InvariantCulture, out var value) && double.IsFinite(value) ? value : defaultValue;
}
