using System.Text;

namespace Lantern.Engine;

/// <summary>A text with a caret and a selection, as a line of letters; signs that take two places count as one.</summary>
internal sealed class EditedText
{
    private readonly List<Rune> letters = [];

    public int Caret { get; private set; }

    /// <summary>The other end of the selection; the caret itself when nothing is selected.</summary>
    public int Anchor { get; private set; }

    public int Count => letters.Count;

    public bool HasSelection => Caret != Anchor;

    public (int First, int End) Selection => (Math.Min(Caret, Anchor), Math.Max(Caret, Anchor));

    public string Text => Part(0, letters.Count);

    public string Selected => Part(Selection.First, Selection.End);

    public void Set(string text)
    {
        if (text == Text) return;
        letters.Clear();
        letters.AddRange(text.EnumerateRunes());
        Caret = Anchor = letters.Count;
    }

    public void SelectAll() => (Anchor, Caret) = (0, letters.Count);

    public void MoveTo(int place, bool select)
    {
        Caret = Math.Clamp(place, 0, letters.Count);
        if (!select) Anchor = Caret;
    }

    public void Type(string text)
    {
        RemoveSelection();
        var typed = text.EnumerateRunes().Where(letter => letter.Value >= ' ' || letter.Value == '\n').ToList();
        letters.InsertRange(Caret, typed);
        MoveTo(Caret + typed.Count, select: false);
    }

    /// <summary>Removes the selection, else the letter before the caret or after it.</summary>
    public void Remove(bool before)
    {
        if (!HasSelection) MoveTo(Caret + (before ? -1 : 1), select: true);
        RemoveSelection();
    }

    private void RemoveSelection()
    {
        var (first, end) = Selection;
        letters.RemoveRange(first, end - first);
        MoveTo(first, select: false);
    }

    private string Part(int first, int end)
    {
        var part = new StringBuilder();
        for (var i = first; i < end; i++) part.Append(letters[i]);
        return part.ToString();
    }
}
