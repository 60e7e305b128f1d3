using System.Numerics;

namespace Lantern.Engine;

/// <summary>Places its children in cells of one size. Switched off it does nothing.</summary>
public sealed class Grid : Component
{
    [Copied] public GridArrangement Arrangement { get; set; }

    /// <summary>0: all in one line.</summary>
    [Copied] public int MaxPerLine { get; set; }

    [Copied] public float CellWidth { get; set; } = 100;

    [Copied] public float CellHeight { get; set; } = 100;

    [Copied] public Pivot Pivot { get; set; }

    [Copied] public bool SortsByName { get; set; }

    /// <summary>Inactive children take no cell.</summary>
    [Copied] public bool HideInactive { get; set; } = true;

    /// <summary>Children glide to their cells.</summary>
    [Copied] public bool AnimateSmoothly { get; set; }

    /// <summary>Lays out at the next frame.</summary>
    public bool RepositionNow { get; set; }

    public Action? Repositioned { get; set; }

    public List<Node> GetChildList()
    {
        var list = Node.Children.Where(child => !HideInactive || child.ActiveSelf).ToList();
        if (SortsByName) list.Sort((a, b) => string.CompareOrdinal(a.Name, b.Name));
        return list;
    }

    /// <summary>The cell of a child, -1 when it has none.</summary>
    public int GetIndex(Node child) => GetChildList().FindIndex(other => ReferenceEquals(other, child));

    protected override void OnEnable() => RepositionNow = true;

    protected override void OnUpdate()
    {
        if (RepositionNow) Reposition();
    }

    /// <summary>Lays out at once.</summary>
    public void Reposition()
    {
        RepositionNow = false;
        if (!Enabled) return;
        var list = GetChildList();
        var lines = MaxPerLine > 0 ? MaxPerLine : Math.Max(1, list.Count);
        for (var i = 0; i < list.Count; i++)
        {
            Place(list[i], CellOf(i % lines, i / lines) - Shift(Math.Min(lines, list.Count), (list.Count + lines - 1) / lines));
        }
        Node.GetAbove<ScrollView>().OrNull()?.Refit();
        Repositioned?.Invoke();
    }

    private Vector2 CellOf(int along, int across) => Arrangement == GridArrangement.Vertical
        ? new Vector2(CellWidth * across, -CellHeight * along)
        : new Vector2(CellWidth * along, -CellHeight * across);

    private Vector2 Shift(int longest, int lines)
    {
        var last = CellOf(longest - 1, lines - 1);
        var share = Pivot.Share();
        return new Vector2(last.X * share.X, last.Y * (1 - share.Y));
    }

    private static void Place(Node child, Vector2 at) => child.LocalPosition = new Vector3(at, child.LocalPosition.Z);
}

public enum GridArrangement
{
    Horizontal,
    Vertical,
    /// <summary>Each child goes to the cell that is nearest to it.</summary>
    CellSnap,
}
