using System.Numerics;
using System.Text;

namespace Lantern.Engine;

public sealed partial class InputField
{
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
        var before = (text.Caret, text.Anchor, text.Text);
        Read(Ui.Input);
        if (before == (text.Caret, text.Anchor, text.Text)) return;
        var changed = Limit(text.Text);
        var wasCut = changed.Length < text.Text.Length;
        if (changed != text.Text) text.Set(changed);
        // The value's own setter shows it and tells everybody.
        if (changed != value) Value = changed;
        else Show();
        if (wasCut) Full?.Invoke();
    }

    private void Read(IInput input)
    {
        if (input.Typed.Length > 0) text.Type(input.Typed);
        var select = input.IsDown(Key.LeftShift) || input.IsDown(Key.RightShift);
        if (input.WentDown(Key.Backspace, true)) text.Remove(before: true);
        if (input.WentDown(Key.Delete, true)) text.Remove(before: false);
        if (input.WentDown(Key.Left, true)) text.MoveTo(text.Caret - 1, select);
        if (input.WentDown(Key.Right, true)) text.MoveTo(text.Caret + 1, select);
        if (input.WentDown(Key.Home)) text.MoveTo(0, select);
        if (input.WentDown(Key.End)) text.MoveTo(text.Count, select);
        if (input.IsDown(Key.LeftControl) || input.IsDown(Key.RightControl)) ReadCommands(input);
        if (!input.WentDown(Key.Enter) && !input.WentDown(Key.KeypadEnter)) return;
        if (SeveralLines) text.Type("\n");
        else
        {
            // In a slow frame the last letters come together with it.
            Value = text.Text;
            Submitted?.Invoke();
        }
    }

    private void ReadCommands(IInput input)
    {
        if (input.WentDown((Key)'a')) text.SelectAll();
        if (input.WentDown((Key)'v', true)) text.Type(input.Clipboard);
        // What is hidden on the screen does not leave it by the clipboard.
        if (!text.HasSelection || Hidden) return;
        if (input.WentDown((Key)'c') || input.WentDown((Key)'x')) input.Clipboard = text.Selected;
        if (input.WentDown((Key)'x')) text.Remove(before: true);
    }

    private bool PressedElsewhere() =>
        Ui.Input.Fingers.Any(finger => finger.Phase == FingerPhase.Down)
        && !(Touch.LastHit is { } hit && (hit.Node.IsBelow(Node) || Node.IsBelow(hit.Node) && hit.Node.Get<InputField>() == this));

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
