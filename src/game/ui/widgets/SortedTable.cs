namespace Lantern;

/// <summary>
/// Rows that are sorted by the head that was tapped (the template <c>tablesort</c>). Each column turns round at its next tap, whatever
/// was tapped between. Equal rows, and all before the first tap, keep the order in which they came.
/// </summary>
/// <param name="fill">Shows the rows in their order, with <see cref="Rows"/> or a <see cref="RecycledList"/>.</param>
public sealed class SortedTable<T>(Action<IReadOnlyList<T>> fill)
{
    private const float IdleArrow = 0.3f;

    private readonly Dictionary<Node, Func<T, IComparable>> columns = [];

    /// <summary>Those that begin with the greatest at their next tap.</summary>
    private readonly HashSet<Node> falling = [];
    private T[] rows = [];
    private Node? chosen;
    private bool falls;

    /// <param name="greatestFirst">How it begins.</param>
    public SortedTable<T> Column(Node head, Func<T, IComparable> key, bool greatestFirst = true)
    {
        columns[head] = key;
        if (greatestFirst) falling.Add(head);
        head.OnClick(() => Tap(head));
        ShowArrow(head);
        return this;
    }

    /// <summary>New rows, in the order that was chosen.</summary>
    public void Show(IEnumerable<T> data)
    {
        rows = [.. data];
        Fill();
    }

    public void Tap(Node head) => SortBy(head, falling.Contains(head));

    public void SortBy(Node head, bool greatestFirst = true)
    {
        (chosen, falls) = (head, greatestFirst);
        if (greatestFirst) falling.Remove(head);
        else falling.Add(head);
        foreach (var column in columns.Keys) ShowArrow(column);
        Fill();
    }

    /// <summary>The place by the chosen column: the greatest is the first, also where it stands last.</summary>
    public int PlaceOf(int index) => chosen && !falls ? rows.Length - index : index + 1;

    private void Fill() =>
        fill(!chosen ? rows : [.. falls ? rows.OrderByDescending(columns[chosen]) : rows.OrderBy(columns[chosen])]);

    private void ShowArrow(Node head)
    {
        if (head.Find("arrow").OrNull()?.Get<Sprite>() is not { } arrow) return;
        arrow.Alpha = head == chosen ? 1 : IdleArrow;
        arrow.Flip = head == chosen && !falls ? Flip.Vertical : Flip.None;
    }
}
