namespace Lantern.Engine;

/// <summary>A mark that a click sets and takes away.</summary>
public sealed class TickBox : Component
{
    [Copied] public Node? Mark { get; set; }

    /// <summary>By the player's hand; setting the value from code tells nobody.</summary>
    public Action<bool>? Changed { get; set; }

    public bool IsOn
    {
        get => Mark && Mark.ActiveSelf;
        set
        {
            if (Mark) Mark.SetActive(value);
        }
    }

    public static TickBox On(Node box, Node mark, Action<bool>? changed = null)
    {
        var made = box.Need<TickBox>();
        (made.Mark, made.Changed) = (mark, changed);
        box.OnClick(() =>
        {
            made.IsOn = !made.IsOn;
            made.Changed?.Invoke(made.IsOn);
        });
        return made;
    }
}
