using System.Numerics;

namespace Lantern.Engine;

/// <param name="Width">Where lines wrap; 0 for never.</param>
/// <param name="Lines">The most that are kept; 0 for all.</param>
internal readonly record struct TextFrame(Font Font, float Size, float Width, Vector2 Spacing, int Lines)
{
    public float LineHeight => Font.LineHeight * Size;
}

/// <param name="Width">Without the blanks at its end.</param>
internal record struct TextLine(int First, int End, float Width);

/// <summary>Breaks letters into lines and places them, in units, from the upper left corner of the text.</summary>
internal sealed class TextLayout
{
    /// <summary>What must not begin a line.</summary>
    private const string Closing = "，。！？、；：）》」』】〕”’…·,.!?;:)]}%";

    private readonly List<float> places = [];
    private readonly List<float> advances = [];

    public List<TextLine> Lines { get; } = [];

    /// <summary>Around all lines.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Some letters found no room.</summary>
    public bool Cut { get; private set; }

    /// <summary>Left edge of a letter in its line.</summary>
    public float PlaceOf(int letter) => places[letter];

    public float AdvanceOf(int letter) => advances[letter];

    public void Arrange(List<TextLetter> letters, in TextFrame frame)
    {
        Measure(letters, frame);
        Lines.Clear();
        Cut = false;
        var start = 0;
        while (start < letters.Count || Lines.Count == 0)
        {
            if (frame.Lines > 0 && Lines.Count == frame.Lines)
            {
                Cut = true;
                break;
            }
            start = AddLine(letters, start, frame.Width);
        }
        // A break at the very end opens one more, empty line.
        if (letters.Count > 0 && letters[^1].Letter == '\n' && !Cut) Lines.Add(new TextLine(letters.Count, letters.Count, 0));
        var widest = 0f;
        foreach (var line in Lines) widest = MathF.Max(widest, line.Width);
        Size = new Vector2(widest, Lines.Count * frame.LineHeight + (Lines.Count - 1) * frame.Spacing.Y);
    }

    /// <summary>Stretches all lines but the last of each paragraph to the full width.</summary>
    public void Justify(List<TextLetter> letters, float width)
    {
        foreach (var line in Lines)
        {
            if (line.End >= letters.Count || letters[line.End - 1].Letter == '\n') continue;
            var last = line.End - 1;
            while (last > line.First && letters[last].Letter == ' ') last--;
            var gaps = 0;
            for (var i = line.First; i < last; i++) gaps += letters[i].Letter == ' ' ? 1 : 0;
            var everywhere = gaps == 0;
            if (everywhere) gaps = last - line.First;
            if (gaps == 0) continue;
            var shift = 0f;
            for (var i = line.First; i <= last; i++)
            {
                places[i] += shift;
                if (everywhere || letters[i].Letter == ' ') shift += (width - line.Width) / gaps;
            }
        }
    }

    private void Measure(List<TextLetter> letters, in TextFrame frame)
    {
        places.Clear();
        advances.Clear();
        foreach (var letter in letters)
        {
            places.Add(0);
            advances.Add(Advance(letter, frame));
        }
    }

    private static float Advance(in TextLetter letter, in TextFrame frame)
    {
        if (letter.Letter == '\n') return 0;
        var width = letter.Picture is { } picture
            ? picture.Size.X / picture.Size.Y * frame.LineHeight
            : frame.Font.Advance(letter.Letter) * frame.Size;
        return width + frame.Spacing.X;
    }

    /// <summary>Answers where the next line starts.</summary>
    private int AddLine(List<TextLetter> letters, int start, float width)
    {
        float at = 0, inked = 0;
        var (lastBreak, inkedAtBreak) = (-1, 0f);
        for (var i = start; i < letters.Count; i++)
        {
            var letter = letters[i].Letter;
            if (letter == '\n') return Add(start, i + 1, inked);
            if (i > start && CanBreak(letters, i)) (lastBreak, inkedAtBreak) = (i, inked);
            // Half a unit of grace: widths were rounded when the widget was sized.
            if (width > 0 && letter != ' ' && i > start && at + advances[i] > width + 0.5f)
            {
                return lastBreak > start ? Add(start, lastBreak, inkedAtBreak) : Add(start, i, inked);
            }
            places[i] = at;
            at += advances[i];
            if (letter != ' ') inked = at;
        }
        return Add(start, letters.Count, inked);
    }

    private int Add(int first, int end, float width)
    {
        Lines.Add(new TextLine(first, end, width));
        return end;
    }

    private static bool CanBreak(List<TextLetter> letters, int at)
    {
        var (before, after) = (letters[at - 1].Letter, letters[at].Letter);
        if (after == ' ' || (after < 0x10000 && Closing.Contains((char)after))) return false;
        // At the head of a word these belong to it: "/help", "-5".
        if (before is '-' or '/') return at > 1 && letters[at - 2].Letter is not (' ' or '\n');
        return before == ' ' || IsIdeograph(before) || IsIdeograph(after);
    }

    private static bool IsIdeograph(int letter) => letter >= 0x2E80 || letter == 0xFFFC;
}
