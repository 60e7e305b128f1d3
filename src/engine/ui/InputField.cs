namespace Lantern.Engine;

/// <summary>A line that the player types into. Its label shows the default text while it is empty.</summary>
public sealed class InputField : Component, ITouched
{
    [Copied] private string value = "";

    [Copied] public Label? Label { get; set; }

    [Copied] public string DefaultText { get; set; } = "";

    [Copied] public bool SelectAllTextOnFocus { get; set; }

    /// <summary>0: no limit.</summary>
    [Copied] public int CharacterLimit { get; set; }

    /// <summary>Shows dots in place of letters.</summary>
    [Copied] public bool Hidden { get; set; }

    public Action? Changed { get; set; }

    public Action? Submitted { get; set; }

    public static InputField? Focused { get; private set; }

    public string Value
    {
        get => value;
        set
        {
            var to = value ?? "";
            if (CharacterLimit > 0 && to.Length > CharacterLimit) to = to[..CharacterLimit];
            if (to == this.value) return;
            this.value = to;
            Changed?.Invoke();
        }
    }

    public bool IsSelected
    {
        get => Focused == this && Focused;
        set => Focused = value ? this : IsSelected ? null : Focused;
    }
}
