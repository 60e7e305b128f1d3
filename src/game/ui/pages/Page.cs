/*
 * AddChild fills the grid of the newest page, and NewPage copies a further page and its dot when
 * that one is full. A click on a dot goes through OnPageClick, the end of a drag through Nearest,
 * and both end in CentreOn, which marks the dot and moves the view. Adding marks no dot;
 * ShowScrollIcon does that. Dots are numbered from 1, page indexes from 0.
 */
namespace Lantern;

public interface PageClick
{
    void OnPageClick(Label label);
}

/// <summary>Things on pages of five that are turned sideways; a dot below for each page.</summary>
public sealed partial class Page : Component, PageClick
{
    public const int GROUP_COUNT = 5;

    private const string Shown = "quan_l";
    private const string Other = "quan_a";

    public Node pageParents = null!;
    public Node groupPref = null!;
    public Node iconPref = null!;
    public Grid scrollIconGrid = null!;

    private Grid? _currentPageGrid;
    private int _pageCount;

    private ScrollView? View => pageParents.GetAbove<ScrollView>();

    public void AddChild(Node item)
    {
        // There is no grid at first and after Clear; later the sixth thing opens page two.
        if (!_currentPageGrid || _currentPageGrid.Node.ChildCount >= GROUP_COUNT) NewPage();
        item.SetParent(_currentPageGrid!.Node);
        item.LocalScale = System.Numerics.Vector3.One;
        _currentPageGrid.Reposition();
    }

    public void OnPageClick(Label label)
    {
        // A text that is no number, or a number without a page, does nothing.
        if (int.TryParse(label.Text, out var number) && GetPageByIndex(number) is { } page) CentreOn(page);
    }

    /// <summary>From 1.</summary>
    public Node? GetPageByIndex(int number) => pageParents.Children.ElementAtOrDefault(number - 1);

    /// <summary>
    /// Gives -1 for a page that is null, destroyed or not among the children.
    /// </summary>
    public int GetIndexOfPage(Node? page) => page is { Destroyed: false } ? pageParents.Children.ToList().IndexOf(page) : -1;

    public void ShowScrollIcon(int page, int count)
    {
        var filled = _currentPageGrid && _currentPageGrid.Node.ChildCount > 0;
        for (var i = 0; i < scrollIconGrid.Node.ChildCount; i++)
        {
            // Dots are matched by position, so they must stand in the order of the pages. An index
            // of -1 marks the first; while the newest page is empty, none is marked.
            scrollIconGrid.Node.Children[i].Get<Sprite>()!.SpriteName = filled && i == Math.Max(0, page) ? Shown : Other;
        }
    }

    public void NewPage()
    {
        var page = Show(groupPref.Copy(pageParents));
        _currentPageGrid = page.Get<GroupPage>()!.GetGrid().Get<Grid>();
        pageParents.Get<Grid>()!.Reposition();
        // Raised before AddIcon, which writes it on the dot: the first reads 1.
        _pageCount++;
        AddIcon();
    }

    public void AddIcon()
    {
        var icon = Show(iconPref.Copy(scrollIconGrid.Node)).Get<PageIcon>()!;
        icon.SetPageClick(this);
        icon.index.Text = _pageCount.ToString();
        scrollIconGrid.Reposition();
    }

    public void Clear()
    {
        _pageCount = 0;
        _currentPageGrid = null;
        pageParents.DestroyChildren();
        ClearIcon();
    }

    public void ClearIcon() => scrollIconGrid.Node.DestroyChildren();

    public void SetPageLen(int length) { }

    protected override void OnFirstFrame()
    {
        if (View is { } view) view.DragFinished = () => CentreOn(Nearest(view));
    }

    private static Node Show(Node copy)
    {
        copy.SetActive(true);
        return copy.QXReset();
    }

    /// <summary>
    /// Both middles are measured in the view's node, so they can be compared. Without pages it
    /// gives null, which CentreOn ignores.
    /// </summary>
    private Node? Nearest(ScrollView view) =>
        pageParents.Children.MinBy(page => Math.Abs(Areas.Of(page, view.Node).Centre.X - view.Panel.Area.Centre.X));

    private void CentreOn(Node? page)
    {
        if (!page) return;
        ShowScrollIcon(GetIndexOfPage(page), _pageCount);
        if (View is { } view) view.CentreOn(page);
    }
}

/// <summary>A page; the things lie in its grid.</summary>
public sealed partial class GroupPage : Component
{
    public Node grid = null!;

    public Node GetGrid() => grid;
}

/// <summary>The dot of a page; its number leads there.</summary>
public sealed partial class PageIcon : Component
{
    public Label index = null!;
    public PageClick? _pClick;

    public void SetPageClick(PageClick click) => _pClick = click;

    public void PageClick() => _pClick?.OnPageClick(index);
}
