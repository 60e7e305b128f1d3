namespace Lantern;

/// <summary>
/// Rows that are sorted by the head that was tapped (the template <c>tablesort</c>): the greatest first, and the other way round at
/// the next tap. Equal rows, and all before the first tap, keep the order in which they came.
/// </summary>
/// <param name="fill">Shows the rows in their order, with <see cref="Rows"/> or a <see cref="RecycledList"/>.</param>
public sealed class SortedTable<T>(Action<IReadOnlyList<T>> fill)
{
    private const float IdleArrow = 0.3f;

    private readonly Dictionary<Node, Func<T, IComparable>> columns = [];
    private T[] rows = [];
    private Node? chosen;
    private bool falling;

    public SortedTable<T> Column(Node head, Func<T, IComparable> key)
    {
        columns[head] = key;
        head.OnClick(() => SortBy(head, greatestFirst: head != chosen || !falling));
        ShowArrow(head);
        return this;
    }

    /// <summary>New rows, in the order that was chosen.</summary>
    public void Show(IEnumerable<T> data)
    {
        rows = [.. data];
        Fill();
    }

    public void SortBy(Node head, bool greatestFirst = true)
    {
        (chosen, falling) = (head, greatestFirst);
        foreach (var column in columns.Keys) ShowArrow(column);
        Fill();
    }

    /// <summary>The place by the chosen column: the greatest is the first, also where it stands last.</summary>
    public int PlaceOf(int index) => chosen && !falling ? rows.Length - index : index + 1;

    private void Fill() =>
        fill(!chosen ? rows : [.. falling ? rows.OrderByDescending(columns[chosen]) : rows.OrderBy(columns[chosen])]);

    private void ShowArrow(Node head)
    {
        if (head.Find("arrow").OrNull()?.Get<Sprite>() is not { } arrow) return;
        arrow.Alpha = head == chosen ? 1 : IdleArrow;
        arrow.Flip = head == chosen && !falling ? Flip.Vertical : Flip.None;
    }
}
