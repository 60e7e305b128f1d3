namespace Lantern;

/// <summary>Goods in a scroll view, on the templates <c>shop-shelf</c> and <c>shop-grid</c>. Only the cards that are seen exist.</summary>
public sealed partial class GoodsGrid : Component
{
    public RecycledList list = null!;
    public ScrollBar bar = null!;

    /// <summary>Who has goods to the left and right of the window shows arrows.</summary>
    public Node? leftClick_go;
    public Node? rightClick_go;

    private const int Leaf = 500;
    private const float End = 0.01f;

    private float Hidden => list.Sideways
        ? list.Node.Need<Widget>().Width - goods_sv.Panel.Area.Width
        : list.Node.Need<Widget>().Height - goods_sv.Panel.Area.Height;

    /// <summary>Shows other goods, from the first on.</summary>
    /// <param name="cell">The same template each time.</param>
    public void Show<TCell>(Node cell, int count, Action<TCell, int> fill) where TCell : Component
    {
        (list.Template, list.Fill) = (cell, (node, index) => fill(node.Get<TCell>()!, index));
        list.Count = count;
        goods_sv.ResetPosition();
        list.Refill();
    }

    public void Clear() => list.Count = 0;

    /// <summary>The cell of these goods, while it is seen.</summary>
    public TCell? CellOf<TCell>(int index) where TCell : Component => list.Cells.GetValueOrDefault(index).OrNull()?.Get<TCell>();

    public IEnumerable<TCell> Cells<TCell>() where TCell : Component => list.Cells.Values.Select(cell => cell.Get<TCell>()!);

    /// <summary>Something has changed in these goods; the list stays where it is.</summary>
    public void Refill(int index)
    {
        if (list.Cells.TryGetValue(index, out var cell)) list.Fill?.Invoke(cell, index);
    }

    public void ScrollTo(int index)
    {
        var way = index / list.MaxPerLine * (list.Sideways ? list.CellWidth : list.CellHeight);
        bar.Value = Hidden > 0 ? Math.Min(1, way / Hidden) : 0;
        goods_sv.UpdatePosition();
        list.Refill();
    }

    public void LeftClick() => Global.SetScroll(goods_sv, UtilScrollDic.Down, Leaf);

    public void RightClick() => Global.SetScroll(goods_sv, UtilScrollDic.Up, Leaf);

    protected override void OnLateUpdate()
    {
        if (!leftClick_go || !rightClick_go) return;
        var scrolls = Hidden > 0;
        leftClick_go.SetActive(scrolls && bar.Value > End);
        rightClick_go.SetActive(scrolls && bar.Value < 1 - End);
    }
}
