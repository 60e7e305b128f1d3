using System.Text.RegularExpressions;

namespace Lantern;

public static partial class StringHelper
{
    /// <summary>How wide a text is: ideographs and their punctuation count double.</summary>
    public static int GetCharNum(string input) => input.Sum(WidthOf);

    public static bool isCNPunc(char ch) => ch is '\u3001' or '\u3002' or '\u3003' or '\u301D' or '\u301E' or '\u301F';

    /// <summary>As much of the beginning as fits into the width.</summary>
    public static string SubCNstring(string input, int length)
    {
        var taken = 0;
        for (var width = 0; taken < input.Length; taken++)
        {
            width += WidthOf(input[taken]);
            if (width > length) break;
        }
        return input[..TextCut.At(input, taken)];
    }

    public static bool StrIsChinese(string key) => key.All(IsIdeograph);

    public static string RemoveNumber(string key) => Digit().Replace(key, "");

    public static string RemoveNotNumber(string key) => NoDigits().Replace(key, "");

    /// <summary>Without the digits at its end.</summary>
    public static string RemoveLastNum(string key)
    {
        var end = key.Length;
        while (end > 0 && char.IsDigit(key[end - 1])) end--;
        return key[..end];
    }

    /// <summary>The letters that it starts with.</summary>
    public static string EraseNumStr(string origin) => LeadingLetters().Match(origin).Value;

    private static int WidthOf(char ch) => IsIdeograph(ch) || isCNPunc(ch) ? 2 : 1;

    private static bool IsIdeograph(char ch) => ch is >= '\u4E00' and <= '\u9FA5';

    [GeneratedRegex(@"\d")]
    private static partial Regex Digit();

    [GeneratedRegex(@"[^\d]+")]
    private static partial Regex NoDigits();

    [GeneratedRegex("^[A-Za-z]+")]
    private static partial Regex LeadingLetters();
}
