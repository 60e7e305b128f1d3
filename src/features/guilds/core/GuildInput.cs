namespace Lantern;

/// <summary>What players type about their guilds.</summary>
public static class GuildInput
{
    /// <summary>Signs that names and flags may not have.</summary>
    public static bool HasForbidden(string text) => text.AsSpan().IndexOfAny("_#:?") >= 0;

    /// <summary>Cuts what is wider than the limit, and says so.</summary>
    public static void Shorten(InputField field, int limit, string tooLong)
    {
        if (StringHelper.GetCharNum(field.Value) <= limit) return;
        Global.Alert(tooLong, true);
        field.Value = StringHelper.SubCNstring(field.Value, limit);
    }

    /// <summary>Keeps the digits that the text begins with. No number when there are none, or more than it can hold.</summary>
    public static long? KeepDigits(InputField field, long most = long.MaxValue)
    {
        var digits = string.Concat(field.Value.TakeWhile(char.IsAsciiDigit));
        field.Value = digits;
        return long.TryParse(digits, out var number) && number <= most ? number : null;
    }
}
