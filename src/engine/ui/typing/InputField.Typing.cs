using System.Numerics;
using System.Text;

namespace Lantern.Engine;

public sealed partial class InputField
{
    private const float Far = 10000;

    private readonly EditedText text = new();
    private TextCursor? cursor;
    private int firstShown;

    private int LetterUnderFinger
    {
        get
        {
            var local = Label!.Node.ToLocal(Touch.LastWorldPlace);
            return firstShown + (value.Length == 0 ? 0 : Label.LetterAt(new Vector2(local.X, local.Y)));
        }
    }

    protected override void OnUpdate()
    {
        if (!IsSelected) return;
        if (PressedElsewhere())
        {
            IsSelected = false;
            return;
        }
        // Letters by themselves: a key that comes in the same slow frame may move the caret away from them.
        if (Ui.Input.Typed.Length > 0) Take(static field => field.text.Type(Ui.Input.Typed));
        if (IsSelected) Take(static field => field.ReadKeys(Ui.Input));
    }

    private void Take(Action<InputField> edit)
    {
        var before = (text.Caret, text.Anchor, text.Text);
        edit(this);
        if (before == (text.Caret, text.Anchor, text.Text)) return;
        var (typed, from) = (text.Text, Math.Min(text.Caret, Math.Min(before.Caret, before.Anchor)));
        if (Limit(typed) is var limited && limited.Length < typed.Length) FallAway(typed, from, text.Caret, limited);
        var (changed, caret) = (text.Text, text.Caret);
        // The value's own setter shows it and tells everybody.
        if (changed != value) Value = changed;
        // Whoever was told may have shortened it.
        if (value.Length > 0 && value.Length < changed.Length)
        {
            FallAway(changed, from, caret, value);
            Value = text.Text;
        }
        Show();
        if (limited.Length < typed.Length) Full?.Invoke();
    }

    /// <summary>What has no room goes where it was typed, from there to the caret, not at the end of the text.</summary>
    private void FallAway(string typed, int from, int caret, string shorter)
    {
        var place = Math.Max(from, caret - typed.EnumerateRunes().Count() + shorter.EnumerateRunes().Count());
        if (place < caret && typed.StartsWith(shorter, StringComparison.Ordinal))
        {
            text.Set(typed);
            text.MoveTo(place, select: false);
            text.MoveTo(caret, select: true);
            text.Type("");
        }
        else text.MoveTo(place, select: false);
    }

    private void ReadKeys(IInput input)
    {
        var select = input.IsDown(Key.LeftShift) || input.IsDown(Key.RightShift);
        if (input.WentDown(Key.Backspace, true)) text.Remove(before: true);
        if (input.WentDown(Key.Delete, true)) text.Remove(before: false);
        if (input.WentDown(Key.Left, true)) text.MoveTo(text.Caret - 1, select);
        if (input.WentDown(Key.Right, true)) text.MoveTo(text.Caret + 1, select);
        if (input.WentDown(Key.Home)) text.MoveTo(SeveralLines ? Beside(-Far, 0) : 0, select);
        if (input.WentDown(Key.End)) text.MoveTo(SeveralLines ? Beside(Far, 0) : text.Count, select);
        if (SeveralLines && input.WentDown(Key.Up, true)) text.MoveTo(Beside(0, 1), select);
        if (SeveralLines && input.WentDown(Key.Down, true)) text.MoveTo(Beside(0, -1), select);
        if (input.IsDown(Key.LeftControl) || input.IsDown(Key.RightControl)) ReadCommands(input);
        if (!input.WentDown(Key.Enter) && !input.WentDown(Key.KeypadEnter)) return;
        if (SeveralLines) text.Type("\n");
        else
        {
            // In a slow frame what was pasted comes together with it.
            Value = text.Text;
            Submitted?.Invoke();
        }
    }

    /// <summary>Where the caret comes to from its place, by units to the right and lines upwards.</summary>
    private int Beside(float right, int up)
    {
        var from = Label!.BoxOf(text.Caret);
        var height = from.Centre.Y + up * from.Height;
        var place = Label.LetterAt(new Vector2(from.Left + right, height));
        // Behind the last letter of a line that goes on by itself the next one begins.
        var top = Label.BoxOf(place).Top;
        return place > 0 && top < height && top < Label.BoxOf(place - 1).Top ? place - 1 : place;
    }

    private void ReadCommands(IInput input)
    {
        if (input.WentDown((Key)'a')) text.SelectAll();
        if (input.WentDown((Key)'v', true)) text.Type(SeveralLines ? input.Clipboard : input.Clipboard.ReplaceLineEndings(" "));
        // What is hidden on the screen does not leave it by the clipboard.
        if (!text.HasSelection || Hidden) return;
        if (input.WentDown((Key)'c') || input.WentDown((Key)'x')) input.Clipboard = text.Selected;
        if (input.WentDown((Key)'x')) text.Remove(before: true);
    }

    private bool PressedElsewhere() =>
        Ui.Input.Fingers.Any(finger => finger.Phase == FingerPhase.Down)
        && !(Touch.LastHit is { } hit && (hit.Node.IsBelow(Node) || Node.IsBelow(hit.Node) && hit.Node.Get<InputField>() == this
            || Array.Exists(Desk, hit.Node.IsBelow)));

    private void Show()
    {
        if (!Label || showing) return;
        showing = true;
        var waits = value.Length == 0 && !IsSelected;
        var shown = Hidden ? new string('•', text.Count) : value;
        Label.Text = waits ? defaultText : SeveralLines ? shown : Window([.. shown.EnumerateRunes()]);
        Label.Alpha = waits ? 0.55f : 1;
        if (Node.Get<Sprite>() is { } ground) ground.ShowChosen(IsSelected);
        ShowCaret();
        showing = false;
    }

    /// <summary>The part of a line that has room in the field, with the caret in sight.</summary>
    private string Window(Rune[] letters)
    {
        float Length(int first, int end) => letters[first..end].Sum(letter => Label!.AdvanceOf(letter.Value));

        var room = Label!.Width;
        var caret = IsSelected ? Math.Min(text.Caret, letters.Length) : 0;
        firstShown = Math.Min(firstShown, caret);
        while (Length(firstShown, caret) > room - 2) firstShown++;
        var end = caret;
        while (end < letters.Length && Length(firstShown, end + 1) <= room) end++;
        return string.Concat(letters[firstShown..end]);
    }

    private void ShowCaret()
    {
        if (!IsSelected)
        {
            if (cursor) cursor.Node.SetActive(false);
            return;
        }
        if (!cursor) cursor = new Node("caret", Label!.Node) { Layer = Label.Node.Layer }.Add<TextCursor>();
        cursor.Node.SetActive(true);
        cursor.Mark(Label!, text.Caret - firstShown, text.Anchor - firstShown);
    }
}
