using System.Numerics;

namespace Lantern.Engine;

/// <summary>Places its children in rows by their real sizes.</summary>
public sealed class Table : Component
{
    /// <summary>0: all in one row.</summary>
    [Copied] public int Columns { get; set; } = 1;

    [Copied] public TableDirection Direction { get; set; }

    /// <summary>Where a child stands in its cell.</summary>
    [Copied] public Pivot CellAlignment { get; set; }

    [Copied] public Pivot Pivot { get; set; }

    [Copied] public Vector2 Padding { get; set; }

    [Copied] public bool HideInactive { get; set; } = true;

    public bool RepositionNow { get; set; }

    public Action? Repositioned { get; set; }

    public List<Node> GetChildList() => Node.Children.Where(child => !HideInactive || child.ActiveSelf).ToList();

    protected override void OnEnable() => RepositionNow = true;

    protected override void OnUpdate()
    {
        if (RepositionNow) Reposition();
    }

    public void Reposition()
    {
        RepositionNow = false;
        Repositioned?.Invoke();
    }
}

public enum TableDirection
{
    Down,
    Up,
}
