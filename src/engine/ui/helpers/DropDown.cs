namespace Lantern.Engine;

/// <summary>A list that a button opens and closes. A touch beside it closes it too; its arrow points where it would go.</summary>
public sealed class DropDown : Component
{
    /// <summary>Hidden while it is closed.</summary>
    [Copied] public Node? List { get; set; }

    [Copied] public Sprite? Arrow { get; set; }

    public Action<bool>? Changed { get; set; }

    public bool IsOpen
    {
        get => List && List.ActiveSelf;
        set
        {
            if (!List || List.ActiveSelf == value) return;
            List.SetActive(value);
            if (Arrow) Arrow.Flip = value ? Flip.Vertical : Flip.None;
            Changed?.Invoke(value);
        }
    }

    public static DropDown On(Node opener, Node list, Sprite? arrow = null)
    {
        var made = opener.Need<DropDown>();
        (made.List, made.Arrow) = (list, arrow);
        list.SetActive(false);
        opener.OnClick(() => made.IsOpen = !made.IsOpen);
        CloseOutside.On(list, opener, () => made.IsOpen = false);
        return made;
    }
}
