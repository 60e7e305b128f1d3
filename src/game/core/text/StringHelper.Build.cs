using System.Text;

namespace Lantern;

/// <summary>Texts: built from parts, cut to a width, cleaned of mark-up, and numbers made short.</summary>
public static partial class StringHelper
{
    public static string BuildString(params object?[] args) => string.Concat(args);

    public static string BuildString(ref StringBuilder builder, params object?[] args)
    {
        foreach (var arg in args) builder.Append(arg);
        return builder.ToString();
    }

    public static string BuildString(StringBuilder builder) => builder.ToString();

    public static void AddString(object? s, ref StringBuilder builder) => builder.Append(s);

    public static string BuildStringFormat(string baseStr, params object?[] args) => string.Format(baseStr, args);

    /// <summary>Empty parts are left out.</summary>
    public static string[] SplitString(string? src, char c) => src?.Split(c, StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>Halves of characters that lost their other half become question marks.</summary>
    public static string CorverToUTF8(string str) => Encoding.UTF8.GetString(Encoding.UTF8.GetBytes(str));

    /// <summary>Short names are spread, so that they stand below each other.</summary>
    public static string AddAttributeNameWithSpace(string str) => str.Length switch
    {
        2 => $"{str[0]}    {str[1]}",
        3 => $"{str[0]} {str[1]} {str[2]}",
        _ => str,
    };

    public static string GetAttackValueString(string min_value, string max_value) => min_value + "-" + max_value;

    public static string GetAttackValue(long min_value, long max_value, int space_num) =>
        $"{ColorFormatHelper.GetAttrTypeColorHex()}{Global.GetAttributeName(2)}[-]{new string(' ', Math.Max(0, space_num))}"
        + $"{ColorFormatHelper.GetAttrValueColorHex()}{min_value}-{max_value}[-]";
}
