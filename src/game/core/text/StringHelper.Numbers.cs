namespace Lantern;

public static partial class StringHelper
{
    private const long TenThousand = 10_000;
    private const long HundredMillion = 100_000_000;

    private static string TenThousandUnit => Global.GetTip("S_H_10529");

    private static string HundredMillionUnit => Global.GetTip("S_H_10528");

    public static string IntToCommaString(int num) => num.ToString("#,##0");

    /// <summary>With one or two decimals, cut and not rounded: nobody has more than he has.</summary>
    public static string GetShortNum(long num)
    {
        if (num < TenThousand) return num.ToString();
        if (InThousands(num) is { } text) return text;
        if (num >= HundredMillion) return InHundredMillions(num);
        var tenth = num % TenThousand / 1000;
        return num / TenThousand + (tenth == 0 ? "" : "." + tenth) + TenThousandUnit;
    }

    /// <summary>Amounts below the second number are written out.</summary>
    public static string GetMoneyShortNum(long num, long numTemp)
    {
        if (numTemp >= 1 && num < numTemp || num < 10 * TenThousand) return num.ToString();
        return InThousands(num) ?? (num >= HundredMillion ? InHundredMillions(num) : num / TenThousand + TenThousandUnit);
    }

    public static string GetExpShortNum(long num) =>
        num < 1000 * TenThousand ? num.ToString() : InThousands(num) ?? num / TenThousand + TenThousandUnit;

    public static string ParseNumber(double number) => number switch
    {
        >= TenThousand when InThousands((long)number) is { } text => text,
        >= HundredMillion => ((float)number / HundredMillion).ToString("0.0") + HundredMillionUnit,
        >= TenThousand => ((float)number / TenThousand).ToString("0.0") + TenThousandUnit,
        _ => number.ToString(),
    };

    /// <summary>Bits 0 to 31; the last one reads the sign, so it counts together with all above it.</summary>
    public static bool GetBit(long data, int index) => (data & (1 << index)) > 0;

    public static bool GetBit(int data, int index) => (data & (1 << index)) > 0;

    /// <summary>The written form of 0 to 20.</summary>
    public static string NumberToCharacter(int numId) =>
        numId >= 0 && numId < Global.NumberToCharacter.Length ? Global.NumberToCharacter[numId] ?? "" : "";

    /// <summary>Three digits and a unit, in a language that counts in thousands; none where it counts in ten thousands.</summary>
    internal static string? InThousands(long num)
    {
        if (JsonDB.words_configDBDict.GetValueOrDefault("NUMBER_THOUSANDS")?._content.Split('|') is not { } units) return null;
        var (amount, unit) = (num / 1000m, 0);
        for (; amount >= 1000 && unit < units.Length - 1; unit++) amount /= 1000;
        var decimals = amount switch { < 10 => 2, < 100 => 1, _ => 0 };
        return Math.Round(amount, decimals, MidpointRounding.ToZero).ToString("0.##") + units[unit];
    }

    private static string InHundredMillions(long num) =>
        $"{num / HundredMillion}.{num % HundredMillion / 1_000_000:00}{HundredMillionUnit}";
}
