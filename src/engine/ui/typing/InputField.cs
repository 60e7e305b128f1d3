using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// A field that the player types into. Its label shows the default text while it is empty and nobody types.
/// </summary>
public sealed partial class InputField : Component, ITouched
{
    [Copied] private string value = "";
    [Copied] private string defaultText = "";
    private bool showing;

    [Copied] public Label? Label { get; set; }

    public string DefaultText
    {
        get => defaultText;
        set
        {
            defaultText = value;
            Show();
        }
    }

    [Copied] public bool SelectAllTextOnFocus { get; set; }

    /// <summary>0: no limit.</summary>
    [Copied] public int CharacterLimit { get; set; }

    /// <summary>Shows dots in place of letters.</summary>
    [Copied] public bool Hidden { get; set; }

    /// <summary>Enter begins a new line; else it submits.</summary>
    [Copied] public bool SeveralLines { get; set; }

    /// <summary>What belongs to the line, such as its button Send: whoever presses something there writes on.</summary>
    public Node[] Desk { get; set; } = [];

    public Action? Changed { get; set; }

    public Action? Submitted { get; set; }

    /// <summary>More was typed than the limit lets in.</summary>
    public Action? Full { get; set; }

    /// <summary>The one that is typed into.</summary>
    public static InputField? Focused { get; private set; }

    public string Value
    {
        get => value;
        set
        {
            var to = Limit(value ?? "");
            if (to == this.value) return;
            this.value = to;
            text.Set(to);
            Show();
            Changed?.Invoke();
        }
    }

    public bool IsSelected
    {
        get => Focused && ReferenceEquals(Focused, this);
        set
        {
            // One that is out of sight would never give the keyboard back.
            if (value == IsSelected || value && !Running) return;
            var before = Focused;
            Focused = value ? this : null;
            before.OrNull()?.Show();
            if (value) Begin();
        }
    }

    void ITouched.OnPress(bool down)
    {
        if (!down) return;
        var fresh = !IsSelected;
        IsSelected = true;
        if (Label && !(fresh && SelectAllTextOnFocus)) text.MoveTo(LetterUnderFinger, select: false);
        Show();
    }

    void ITouched.OnDrag(Vector2 delta)
    {
        if (!IsSelected || !Label) return;
        text.MoveTo(LetterUnderFinger, select: true);
        Show();
    }

    bool ITouched.TakesDrags => IsSelected;

    protected override void OnEnable()
    {
        text.Set(value);
        if (Label) Label.PlainText = true;
        Show();
    }

    protected override void OnDisable() => IsSelected = false;

    private void Begin()
    {
        text.Set(value);
        if (SelectAllTextOnFocus) text.SelectAll();
        Show();
    }

    private string Limit(string wanted)
    {
        if (!SeveralLines) wanted = wanted.ReplaceLineEndings(" ");
        return CharacterLimit <= 0 ? wanted : wanted[..TextCut.At(wanted, CharacterLimit)];
    }
}
