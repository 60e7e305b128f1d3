namespace Lantern;

public static partial class StringHelper
{
    /// <summary>What the values behind <c>#1</c>, <c>#2</c> … are divided by.</summary>
    public static float buffScale = 100;

    /// <summary>
    /// Fills <c>#1</c> with the first value in hundredths and <c>|1</c> with the value itself; a number in braces becomes a
    /// level.
    /// </summary>
    public static string ReplaceDesc(string desc, List<long> param)
    {
        desc = FillPlaces(desc, '#', param.Count, i => (param[i] / buffScale).ToString("0.#"));
        desc = FillPlaces(desc, '|', param.Count, i => param[i].ToString());
        var open = desc.IndexOf('{');
        var close = desc.IndexOf('}');
        if (open < 0 || close < open) return desc;
        var level = desc[(open + 1)..close].QXToInt64();
        return desc.Replace(desc[open..(close + 1)], Global.GetTotalLevelString(level, true, false, false));
    }

    /// <summary>Fills <c>@1</c>, <c>@2</c> … in the given colour.</summary>
    public static string ReplaceDesc(string desc, string[] param, string? value_color_hex = null)
    {
        var end = string.IsNullOrEmpty(value_color_hex) ? "" : "[-]";
        return FillPlaces(desc, '@', param.Length, i => value_color_hex + param[i] + end);
    }

    /// <summary>From the highest number down, since the place 10 begins like the place 1.</summary>
    internal static string FillPlaces(string desc, char mark, int count, Func<int, string> value)
    {
        if (!desc.Contains(mark)) return desc;
        for (var i = count; i >= 1; i--)
        {
            var place = $"{mark}{i}";
            if (desc.Contains(place)) desc = desc.Replace(place, value(i - 1));
        }
        return desc;
    }
}
