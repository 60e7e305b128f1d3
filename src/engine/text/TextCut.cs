namespace Lantern.Engine;

public static class TextCut
{
    /// <summary>The end of a text that may be so long: never inside a sign that takes two places.</summary>
    public static int At(string text, int longest)
    {
        if (text.Length <= longest) return text.Length;
        return longest > 0 && char.IsHighSurrogate(text[longest - 1]) ? longest - 1 : longest;
    }
}
