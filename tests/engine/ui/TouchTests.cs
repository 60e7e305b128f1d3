using Lantern.Engine;

namespace Lantern.Tests;

public sealed class TouchTests : Stage
{
    private readonly List<string> heard = [];

    [Fact]
    public void The_topmost_area_is_clicked_and_a_node_has_one_slot()
    {
        var below = Add<Widget>("below", 0, 0, 200, 200, depth: 1);
        var above = Add<Widget>("above", 50, 0, 100, 100, depth: 2);
        below.Node.OnClick(node => heard.Add(node.Name));
        above.Node.OnClick(_ => heard.Add("first"));
        above.Node.OnClick(node => heard.Add(node.Name));

        Click(-80, 0);
        Click(50, 0);

        Assert.Equal(["below", "above"], heard);
    }

    [Fact]
    public void A_panel_of_greater_depth_lies_above_whatever_the_widgets_say()
    {
        Add<Widget>("low", 0, 0, 100, 100, depth: 99).Node.OnClick(() => heard.Add("low"));
        var panel = new Node("high", Ui.Root).Add<Panel>();
        panel.Depth = 5;
        var high = Add<Widget>("high", 0, 0, 100, 100, panel.Node);
        high.Node.OnClick(() => heard.Add("high"));

        Click(0, 0);
        Frame(1);
        panel.Alpha = 0.001f;
        Click(0, 0);

        Assert.Equal(["high", "low"], heard);
    }

    [Fact]
    public void What_a_panel_cuts_away_is_not_clicked_but_a_ray_meets_it()
    {
        var view = new Node("view", Root).Add<Panel>();
        (view.Clips, view.BaseClipRegion) = (true, new(0, 0, 100, 100));
        Add<Widget>("row", 0, 70, 100, 60, view.Node).Node.OnClick(() => heard.Add("row"));

        Click(0, 90);
        Click(0, 49);

        Assert.Equal(["row"], heard);
        Assert.Null(Engine.Touch.Pick(new(640, 450)));
        Assert.Equal("row", Engine.Touch.Raycast(new(640, 450))?.Node.Name);
    }

    [Fact]
    public void A_drag_is_no_click_and_tells_its_way()
    {
        var way = System.Numerics.Vector2.Zero;
        var node = Add<Widget>("card", 0, 0, 100, 100).Node;
        node.OnClick(() => heard.Add("click"));
        node.OnPress((_, down) => heard.Add(down ? "down" : "up"));
        node.OnDrag((_, by) => way += by);
        TouchEvents.Of(node).DraggedOut = _ => heard.Add("out");

        Touch(0, 0);
        Move(4, 0);
        Move(30, 10);
        Move(90, 10);
        Release();

        Assert.Equal(["down", "out", "up"], heard);
        Assert.Equal(new(86, 10), way);
    }

    [Fact]
    public void A_double_click_follows_two_clicks_within_its_time()
    {
        var node = Add<Widget>("cell", 0, 0, 100, 100).Node;
        node.OnClick(() => heard.Add("click"));
        node.OnDoubleClick(_ => heard.Add("double"));

        Click(0, 0);
        Click(0, 0);
        Frame(1);
        Click(0, 0);

        Assert.Equal(["click", "click", "double", "click"], heard);

        // At a few frames a second no two clicks can be quicker.
        for (var i = 0; i < 4; i++) Frame(1);
        heard.Clear();
        for (var i = 0; i < 2; i++)
        {
            Hands.Touch(Pixel(0, 0));
            Frame(0.25f);
            Hands.Release();
            Frame(0.25f);
        }
        Assert.Equal(["click", "click", "double"], heard);
    }

    [Fact]
    public void The_second_click_of_two_is_not_for_what_has_come_to_lie_there()
    {
        var below = Add<Widget>("below", 0, 0, 100, 100).Node;
        var above = Add<Widget>("above", 0, 0, 100, 100, depth: 1).Node;
        below.OnClick(() => heard.Add("below"));
        above.OnClick(() =>
        {
            heard.Add("above");
            above.SetActive(false);
        });

        Click(0, 0);
        Click(5, 5);
        Assert.Equal(["above"], heard);

        // Nobody is held up who moves on, waits, or presses two neighbours.
        above.SetActive(true);
        Click(0, 0);
        Click(40, 0);
        Frame(1);
        Click(0, 0);
        Add<Widget>("beside", 55, 0, 10, 100).Node.OnClick(() => heard.Add("beside"));
        Click(45, 0);
        Click(55, 0);
        Assert.Equal(["above", "above", "below", "below", "below", "beside"], heard);
    }

    [Fact]
    public void The_second_click_of_two_is_not_for_what_the_button_says_since()
    {
        var button = Add<Widget>("button", 0, 0, 100, 100).Node;
        var label = Add<Label>("label", 0, 0, 80, 20, button);
        label.Text = "Claim 2";
        button.OnClick(() =>
        {
            heard.Add(label.Text);
            label.Text = label.Text == "Claim 2" ? "[FF0000]Claim[-] 1" : "Go";
        });
        for (var i = 0; i < 3; i++) Click(0, 0);
        Frame(1);
        Click(0, 0);
        Assert.Equal(["Claim 2", "[FF0000]Claim[-] 1", "Go"], heard);
    }

    [Fact]
    public void The_second_click_of_two_is_not_for_what_the_button_says_once_the_finger_is_down()
    {
        var button = Add<Widget>("button", 0, 0, 100, 100).Node;
        var label = Add<Label>("label", 0, 0, 80, 20, button);
        button.OnClick(() => heard.Add(label.Text));
        foreach (var (before, answer) in new[] { ("Join", "Withdraw"), ("Claim 2", "Claim 1") })
        {
            label.Text = before;
            Click(0, 0);
            Touch(0, 0);
            label.Text = answer;
            Release();
            Frame(1);
        }
        // A single press counts, whatever the button says by its end.
        Touch(0, 0);
        label.Text = "Ready";
        Release();
        Assert.Equal(["Join", "Claim 2", "Claim 1", "Ready"], heard);
    }

    [Fact]
    public void However_long_a_window_takes_to_load_the_second_click_of_two_is_not_for_it()
    {
        Add<Widget>("link", 0, 0, 100, 100).Node.OnClick(() => heard.Add("link"));
        Click(0, 0);
        Frame();
        Add<Widget>("window", 0, 0, 100, 100, depth: 1).Node.OnClick(() => heard.Add("window"));
        Hands.Touch(Pixel(0, 0));
        Frame(2);
        Release();
        Assert.Equal(["link"], heard);
    }

    [Fact]
    public void A_click_on_a_shade_does_not_hold_up_the_next_one()
    {
        Add<Widget>("button", 0, 0, 100, 100).Node.OnClick(() => heard.Add("button"));
        var shade = Add<Widget>("shade", 0, 0, 100, 100, depth: 1).Node;
        shade.Add<ScreenCover>();
        var beside = Add<Widget>("beside", 0, 0, 5200, 3000, depth: 2).Node;
        foreach (var cover in new[] { shade, beside }) cover.OnClick(() => cover.SetActive(false));
        for (var i = 0; i < 3; i++) Click(0, 0);
        Assert.Equal(["button"], heard);
    }

    [Fact]
    public void Quick_clicks_put_away_one_window_after_the_other()
    {
        Add<Widget>("map", 0, 0, 100, 100).Node.OnClick(() => heard.Add("map"));
        foreach (var (name, depth) in new[] { ("lower", 1), ("upper", 2) })
        {
            var cross = Add<Widget>(name, 0, 0, 48, 48, depth: depth).Node;
            cross.Add<ClosesInTurn>();
            cross.OnClick(() =>
            {
                heard.Add(name);
                cross.SetActive(false);
            });
        }
        for (var i = 0; i < 3; i++) Click(0, 0);
        Assert.Equal(["upper", "lower"], heard);
    }

    [Fact]
    public void The_second_click_of_two_does_not_close_the_window_that_the_first_one_opened()
    {
        var cross = Add<Widget>("cross", 0, 0, 48, 48, depth: 1).Node;
        cross.Add<ClosesInTurn>();
        cross.OnClick(() => heard.Add("closed"));
        cross.SetActive(false);
        Add<Widget>("map", 0, 0, 100, 100).Node.OnClick(() =>
        {
            heard.Add("opened");
            cross.SetActive(true);
        });
        for (var i = 0; i < 2; i++) Click(0, 0);
        Assert.Equal(["opened"], heard);
    }

    [Fact]
    public void An_error_in_a_handler_leaves_the_others_alone()
    {
        Log.Output = null;
        var node = Add<Widget>("button", 0, 0, 100, 100).Node;
        node.OnPress((_, _) => throw new InvalidOperationException("broken"));
        node.OnClick(() => heard.Add("click"));

        Click(0, 0);

        Assert.Equal(["click"], heard);
    }
}
