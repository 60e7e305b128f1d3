using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class ListTests : Stage
{
    [Theory]
    [InlineData(GridArrangement.Horizontal, Pivot.TopLeft, "0,0 10,0 20,0 0,-20 10,-20")]
    [InlineData(GridArrangement.Vertical, Pivot.TopLeft, "0,0 0,-20 0,-40 10,0 10,-20")]
    [InlineData(GridArrangement.Horizontal, Pivot.Centre, "-10,10 0,10 10,10 -10,-10 0,-10")]
    [InlineData(GridArrangement.Horizontal, Pivot.BottomRight, "-20,20 -10,20 0,20 -20,0 -10,0")]
    public void A_grid_places_its_active_children(GridArrangement arrangement, Pivot pivot, string expected)
    {
        var grid = new Node("grid", Root).Add<Grid>();
        (grid.Arrangement, grid.Pivot, grid.MaxPerLine, grid.CellWidth, grid.CellHeight) = (arrangement, pivot, 3, 10, 20);
        for (var i = 0; i < 6; i++) new Node("cell", grid.Node).SetActive(i != 2);

        grid.Reposition();

        var places = grid.GetChildList().Select(child => $"{child.LocalPosition.X},{child.LocalPosition.Y}");
        Assert.Equal(expected, string.Join(' ', places));
    }

    [Fact]
    public void A_table_gives_every_row_the_room_it_needs()
    {
        var table = new Node("table", Root).Add<Table>();
        (table.Columns, table.Padding) = (1, new Vector2(0, 5));
        var first = Add<Widget>("first", 0, 0, 100, 40, table.Node);
        Add<Widget>("hidden", 0, 0, 100, 400, table.Node).Node.SetActive(false);
        var last = Add<Widget>("last", 0, 0, 50, 20, table.Node);

        table.Reposition();

        Assert.Equal(new Vector3(50, -25, 0), first.Node.LocalPosition);
        Assert.Equal(new Vector3(25, -65, 0), last.Node.LocalPosition);
    }

    [Fact]
    public void A_dragged_view_glides_and_springs_back_to_its_content()
    {
        var view = View(200, 20, 50);
        var top = view.Panel.Area.Top - view.Bounds.Top;
        Assert.Equal(0, top, 2);

        // Upwards the list goes on...
        Touch(0, 0);
        Move(0, 30);
        Move(0, 60);
        Release();
        var released = view.Node.LocalPosition.Y;
        for (var i = 0; i < 60; i++) Frame();
        Assert.True(view.Node.LocalPosition.Y > released + 50, "it has no momentum");
        Assert.Equal(-view.Node.LocalPosition.Y, view.Panel.ClipOffset.Y, 2);

        // ...downwards it comes back to its first row.
        view.ResetPosition();
        Touch(0, 0);
        Move(0, -80);
        Assert.Equal(40, view.Panel.Area.Top - view.Bounds.Top, 1);
        Release();
        for (var i = 0; i < 60; i++) Frame();
        Assert.Equal(0, view.Panel.Area.Top - view.Bounds.Top, 0);
    }

    [Fact]
    public void A_list_is_let_go_also_when_the_row_under_the_finger_has_gone()
    {
        var view = View(200, 20, 50);
        Touch(0, 0);
        Move(0, -40);
        Engine.Touch.LastHit!.Value.Node.Destroy();
        Move(0, -80);
        Release();
        for (var i = 0; i < 60; i++) Frame();
        Assert.Equal(0, view.Panel.Area.Top - view.Bounds.Top, 0);
    }

    [Fact]
    public void Rows_that_take_no_touch_move_too_but_not_under_a_popup()
    {
        Add<Widget>("window", 0, 0, 400, 400).Node.OnClick(() => { });
        var view = View(200, 0, 0);
        for (var i = 0; i < 20; i++) Add<Widget>("row", 0, 75 - i * 50, 200, 50, view.Node);
        Assert.Equal(40, DragUp(), 0);
        Assert.Equal(0, DragUp(150));
        var popup = new Node("popup", Ui.Root).Add<Panel>();
        popup.Depth = 5;
        Add<Widget>("ground", 0, 0, 400, 400, popup.Node).Node.OnClick(() => { });
        Assert.Equal(0, DragUp());

        float DragUp(float x = 0)
        {
            var start = view.Node.LocalPosition.Y;
            Touch(x, 0);
            Move(x, 40);
            var way = view.Node.LocalPosition.Y - start;
            Release();
            view.ResetPosition();
            return way;
        }
    }

    [Theory]
    [InlineData(2, 40, 80)]
    [InlineData(9, 0, 0)]
    public void A_row_of_rewards_leaves_drags_and_the_wheel_to_the_list_around_it_unless_it_has_more_to_show(
        int rewards, float dragged, float turned)
    {
        var view = View(200, 20, 50);
        var row = new Node("rewards", view.Node.Children[1]).Add<ScrollView>();
        (row.Movement, row.Panel.Clips, row.Panel.BaseClipRegion) = (ScrollMovement.Horizontal, true, new Vector4(0, 0, 200, 50));
        for (var i = 0; i < rewards; i++) Add<Widget>("reward", i * 50 - 75, 0, 50, 50, row.Node).Node.OnClick(() => { });
        var start = view.Node.LocalPosition.Y;
        Touch(75, 25);
        Move(75, 65);
        Assert.Equal(dragged, view.Node.LocalPosition.Y - start, 0);

        Move(75, 25);
        Release();
        for (var i = 0; i < 60; i++) Frame();
        Hands.Wheel = -1;
        for (var i = 0; i < 60; i++) Frame();
        Assert.Equal(turned, view.Node.LocalPosition.Y - start, 5f);
    }

    [Theory]
    [InlineData(20, 12, 0)]
    [InlineData(2, 12, 0)]
    [InlineData(2, -30, 0)]
    [InlineData(20, -200, -200)] // scrolled by code: that is no wrong place
    public void Untouched_content_goes_to_its_start_by_itself(int rows, float above, float expected)
    {
        var view = View(200, 0, 0);
        for (var i = 0; i < rows; i++) Add<Widget>("row", 0, 75 - above - i * 50, 200, 50, view.Node);
        Frame();
        Assert.Equal(expected, view.Panel.Area.Top - view.Bounds.Top, 1);
    }

    [Theory]
    [InlineData(20, 300)]
    [InlineData(8, 200)]
    [InlineData(2, 0)]
    public void A_list_that_grows_shorter_keeps_its_last_rows_in_sight(int left, float hidden)
    {
        var view = View(200, 0, 0);
        var grid = new Node("list", view.Node).Add<Grid>();
        (grid.MaxPerLine, grid.CellHeight) = (1, 50);
        var row = Add<Widget>("row", 0, 0, 200, 50, grid.Node).Node;
        Fill(20);
        view.ResetPosition();
        view.MoveRelative(new Vector2(0, 300));
        Frame();

        // A panel that grows out of nothing has no size yet.
        Root.LocalScale = Vector3.Zero;
        Fill(left);
        Frame();
        Root.LocalScale = Vector3.One;
        Frame();
        Assert.Equal(hidden, view.Bounds.Top - view.Panel.Area.Top, 1);

        void Fill(int rows) => Rows.Fill(grid, row, Enumerable.Range(0, rows), (_, _, _) => { });
    }

    [Fact]
    public void What_grows_in_short_content_moves_nothing_at_a_touch()
    {
        var view = View(200, 2, 50);
        (view.DisableDragIfFits, view.ContentPivot) = (true, Pivot.Centre);
        view.ResetPosition();
        Add<Widget>("mark", 0, -50, 200, 70, view.Node);
        var place = view.Node.LocalPosition;
        Touch(0, 0);
        Release();
        for (var i = 0; i < 10; i++) Frame();
        Assert.Equal(place, view.Node.LocalPosition);
    }

    [Theory]
    [InlineData(20, 0)]
    [InlineData(2, 50)]
    public void Content_is_centred_only_while_all_of_it_fits(int rows, float above)
    {
        var view = View(200, rows, 50);
        view.ContentPivot = Pivot.Centre;
        view.ResetPosition();
        Assert.Equal(above, view.Panel.Area.Top - view.Bounds.Top, 1);
    }

    [Fact]
    public void Bar_and_view_follow_each_other()
    {
        var view = View(200, 20, 50);
        var changes = 0;
        view.VerticalScrollBar = new Node("bar", Root).Add<ScrollBar>();
        view.VerticalScrollBar.Changed = () => changes++;
        view.Enabled = false;
        view.Enabled = true;

        view.VerticalScrollBar.Value = 1;
        Assert.Equal(view.Panel.Area.Bottom, view.Bounds.Bottom, 1);
        view.MoveRelative(new Vector2(0, -400));
        view.UpdateScrollBars();

        Assert.Equal(0.5f, view.VerticalScrollBar.Value, 2);
        Assert.Equal(0.2f, view.VerticalScrollBar.BarSize, 2);
        Assert.Equal(3, changes);
    }

    [Fact]
    public void A_recycled_list_keeps_only_the_cells_in_sight()
    {
        var view = View(200, 0, 0);
        var list = new Node("list", view.Node) { LocalPosition = new Vector3(-50, 100, 0) }.Add<RecycledList>();
        (list.CellWidth, list.CellHeight, list.Template) = (100, 40, Node.Template("cell"));
        list.Fill = (cell, row) => cell.Name = $"row {row}";

        list.Count = 1000;
        Assert.Equal(Enumerable.Range(0, 5), list.Cells.Keys.Order());
        view.MoveRelative(new Vector2(0, 20010));
        Frame();

        Assert.Equal(Enumerable.Range(500, 6), list.Cells.Keys.Order());
        Assert.All(list.Cells, cell => Assert.Equal($"row {cell.Key}", cell.Value.Name));
        Assert.True(list.Node.ChildCount <= 11);
    }

    private ScrollView View(float height, int rows, int rowHeight)
    {
        var view = new Node("view", Root).Add<ScrollView>();
        (view.Panel.Clips, view.Panel.BaseClipRegion) = (true, new Vector4(0, 0, 200, height));
        for (var i = 0; i < rows; i++)
        {
            Add<Widget>("row", 0, -i * rowHeight, 200, rowHeight, view.Node).Node.OnClick(() => { });
        }
        view.ResetPosition();
        return view;
    }
}
