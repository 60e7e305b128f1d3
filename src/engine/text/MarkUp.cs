/*
 * Turns a label's string into a flat list of letters, each with the colour, link and underline in
 * force where it stood. Read walks the string once; the readers for tags and emoticons answer how
 * many signs they took, and 0 sends the sign on to be kept as text. The next reading refills both
 * lists, so their contents hold only until then.
 */
using System.Text;

namespace Lantern.Engine;

/// <summary>
/// Reads <c>[RRGGBB]</c>, <c>[RRGGBBAA]</c>, <c>[-]</c>, <c>[u]</c>, <c>[url=target]shown[/url]</c> and, where a label has
/// emoticons, <c>#12$</c>. Any other bracket is text: names of players and "[Lv.3]" hold them.
/// </summary>
internal sealed class MarkUp
{
    private readonly Stack<Colour> colours = new();
    private readonly StringBuilder waiting = new();
    private short link;
    private bool underlined;

    public List<TextLetter> Letters { get; } = [];

    public List<string> Links { get; } = [];

    public void Read(string text, SpriteAtlas? emoticons)
    {
        Letters.Clear();
        Links.Clear();
        colours.Clear();
        link = -1;
        underlined = false;
        for (var at = 0; at < text.Length;)
        {
            var rest = text.AsSpan(at);
            var taken = rest[0] switch
            {
                '[' => ReadTag(rest),
                '#' when emoticons is not null => ReadEmoticon(rest, emoticons),
                // Tables write their line breaks out.
                '\\' when rest.Length > 1 && rest[1] == 'n' => AddLetter('\n', 2),
                '\r' => 1,
                _ => 0,
            };
            if (taken == 0)
            {
                // Takes at least one sign even from half a surrogate pair, which becomes the
                // replacement letter, so the loop moves on.
                Rune.DecodeFromUtf16(rest, out var letter, out taken);
                AddLetter(letter.Value, taken);
            }
            at += taken;
        }
    }

    /// <summary>Everything as it stands: what a player types is no mark-up.</summary>
    public void ReadPlain(string text)
    {
        Letters.Clear();
        Links.Clear();
        foreach (var letter in text.EnumerateRunes()) Letters.Add(new TextLetter(letter.Value));
    }

    /// <summary>The text without its mark-up.</summary>
    public static string Strip(string text)
    {
        // No emoticons are given, so a code such as #12$ stays in the result as typed.
        var markUp = new MarkUp();
        markUp.Read(text, null);
        foreach (var letter in markUp.Letters) markUp.waiting.Append(new Rune(letter.Letter).ToString());
        return markUp.waiting.ToString();
    }

    private int AddLetter(int letter, int taken)
    {
        Letters.Add(new TextLetter(letter, colours.TryPeek(out var colour) ? colour : null, link, underlined));
        return taken;
    }

    /// <summary>How many signs the tag takes; 0 when it is none.</summary>
    private int ReadTag(ReadOnlySpan<char> text)
    {
        var end = text.IndexOf(']');
        if (end < 0) return 0;
        var tag = text[1..end];
        // Six or eight signs that do not parse as a colour go on to the tests below.
        if (tag.Length is 6 or 8 && Colour.TryParse(tag, out var colour)) colours.Push(colour);
        else if (tag is "-") colours.TryPop(out _);
        else if (tag is "u") underlined = true;
        else if (tag is "/u") underlined = false;
        else if (tag is "/url") link = -1;
        else if (tag.StartsWith("url="))
        {
            // Taken before the target is added, so it is the target's index in Links. Links do not
            // nest: [/url] goes back to -1, not to an outer one.
            link = (short)Links.Count;
            Links.Add(tag[4..].ToString());
        }
        else return 0;
        return end + 1;
    }

    private int ReadEmoticon(ReadOnlySpan<char> text, SpriteAtlas emoticons)
    {
        var digits = 1;
        while (digits < text.Length && digits <= 4 && char.IsAsciiDigit(text[digits])) digits++;
        // For "#12$" digits stops at 3, on the '$', and 4 signs are taken. After four digits a
        // fifth stands where the '$' must be, and the code stays text.
        if (digits == 1 || digits >= text.Length || text[digits] != '$') return 0;
        if (emoticons.Find(text[1..digits].ToString()) is not { } picture) return 0;
        // The layout breaks lines around U+FFFC as around an ideograph and takes the width from
        // the picture.
        Letters.Add(new TextLetter('\uFFFC', null, link, false, picture));
        return digits + 1;
    }
}
