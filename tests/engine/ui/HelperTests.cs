using Lantern.Engine;

namespace Lantern.Tests;

public sealed class HelperTests : Stage
{
    [Fact]
    public void Cells_are_used_again_and_surplus_ones_hidden()
    {
        var grid = new Node("grid", Root).Add<Grid>();
        var template = new Node("cell", grid.Node);

        Rows.Fill(grid, template, ["a", "b", "c"], (cell, item, _) => cell.Name = item);
        Rows.Fill(grid, template, ["x"], (cell, item, _) => cell.Name = item);

        Assert.Equal(["cell", "x", "b", "c"], grid.Node.Children.Select(cell => cell.Name));
        Assert.Equal("x", Assert.Single(grid.GetChildList()).Name);
    }

    [Fact]
    public void A_drop_down_closes_by_its_button_and_by_a_touch_beside_it()
    {
        var opener = Add<Widget>("opener", 0, 0, 100, 40).Node;
        var list = Add<Widget>("list", 0, -100, 100, 120).Node;
        list.Need<TouchArea>();
        var drop = DropDown.On(opener, list);

        Click(0, 0);
        Assert.True(drop.IsOpen);
        Click(0, -100);
        Assert.True(drop.IsOpen);
        Click(0, 0);
        Assert.False(drop.IsOpen);
        Click(0, 0);
        Click(400, 0);
        Assert.False(drop.IsOpen);
    }

    [Theory]
    [InlineData(false, new[] { 0, 2 })]
    [InlineData(true, new[] { 0, 2, 2 })]
    public void A_choice_is_told_once_or_at_each_tap(bool again, int[] expected)
    {
        var buttons = Enumerable.Range(0, 3).Select(i => Add<Widget>("tab", i * 100, 0, 80, 40).Node).ToList();
        foreach (var button in buttons) new Node("on", button).SetActive(false);
        var told = new List<int>();
        var choice = new Choice(buttons, told.Add, again);

        choice.Choose(0);
        Click(200, 0);
        Click(200, 0);

        Assert.Equal(expected, told);
        Assert.Equal([false, false, true], buttons.Select(button => button.Find("on")!.ActiveSelf));
    }

    [Fact]
    public void A_countdown_ends_once_and_can_start_again()
    {
        var label = Add<Label>("label", 0, 0, 100, 20);
        var ends = 0;
        Countdown.Start(label, 3665, () => ends++);
        Assert.Equal("1:01:05", label.Text);
        Countdown.Start(label, 2.5, () => ends++);
        Frame(1);
        Assert.Equal("00:02", label.Text);
        Frame(2);
        Frame(2);
        Assert.Equal(("00:00", 1), (label.Text, ends));
    }
}
