/*
 * Exercises small UI components by putting them on nodes, moving time on with Pass or Scene.Frame
 * and reading back what a player would see. xUnit builds the class anew for each test, so the
 * "widget" node from the constructor is fresh every time. Buttons reach their target by method
 * name, and the Listener at the end is that target: it keeps the texts it was called with, so a
 * test can check both who called and how often.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class SmallWidgetTests : PanelStage
{
    private readonly Node node;

    public SmallWidgetTests() => node = new("widget", Ui.Root);

    [Theory]
    [InlineData(false, 0, "p1 p2 p0 p1")]
    [InlineData(false, 0.15f, "p1 p2 p0 p0")]
    [InlineData(true, 0, "p1 p2 - -")]
    public void Frames_go_round_pause_or_end(bool once, float pause, string seen)
    {
        var sprite = node.Add<Sprite>();
        var frames = node.Add<QXFrameAnimation>();
        (frames.playOnceOnEnable, frames.delayTime) = (once, pause);
        // The frames are p0 to p2 at 0.1 seconds each. Four steps give p1, p2, then p0 again; a
        // pause of 0.15 holds p0 through the fourth step, and playing once switches the node off
        // instead.
        frames.ChangeAnimation("p", 0, 2, 0.1f);
        // Select is lazy, so Join drives the loop: each step advances the scene and then reads the
        // sprite, in order.
        Assert.Equal(seen, string.Join(' ', Enumerable.Range(0, 4).Select(_ =>
        {
            Scene.Frame(0.1f);
            return node.ActiveSelf ? sprite.SpriteName : "-";
        })));
    }

    [Fact]
    public void The_count_before_a_boss_tells_only_the_last_who_asked_and_once()
    {
        var told = new List<string>();
        var count = Place<CountDownData>("BossCountDown");
        count.PlayAni(_ => told.Add("first"), 3);
        Pass(1);
        count.PlayAni(_ => told.Add("second"), 3);
        Pass(2.5f);
        // 3.5 seconds have gone since the first call, past its 3, so the empty list shows that its
        // callback was dropped and is not merely late.
        Assert.Empty(told);
        Pass(1);
        count.Close();
        Assert.Equal(["second"], told);
    }

    [Fact]
    public void A_button_calls_its_target_once_for_a_hasty_double_click()
    {
        var target = new Node("target").Add<Listener>();
        node.Add<TouchArea>().Size = new(50, 50);
        var button = node.Add<ButtonMsg>();
        (button.target, button.functionName, button.Msg) = (target.Node, nameof(Listener.Hear), "7");
        Pass(1);
        Click(node);
        // No time passes between these two clicks, so they count as one; the click half a second
        // later counts again.
        Click(node);
        Pass(0.5f);
        Click(node);
        Assert.Equal(["7", "7"], target.Heard);
    }

    [Fact]
    public void Of_two_buttons_that_go_over_the_bus_only_the_pressed_one_calls()
    {
        var target = new Node("target").Add<Listener>();
        // The nodes stand 100 apart and the touch areas are 50 wide, so a click on one cannot fall
        // on the other.
        var buttons = new[] { node, new Node("other", Ui.Root) { LocalPosition = new(100, 0, 0) } };
        foreach (var one in buttons)
        {
            one.Add<TouchArea>().Size = new(50, 50);
            var button = one.Add<ButtonMsgData>();
            (button.target, button.functionName, button.Msg) = (target.Node, nameof(Listener.Hear), one.Name);
        }
        Pass(1);
        Click(buttons[1]);
        Assert.Equal(["other"], target.Heard);
    }

    [Fact]
    public void A_touch_area_takes_the_largest_widget_below_it()
    {
        // The areas are 4000, 6000 and 3600: the second child wins although the third is wider,
        // and its offset of 7 becomes the centre.
        foreach (var (width, height, x) in new[] { (100, 40, 0), (100, 60, 7), (120, 30, 0) })
        {
            var widget = new Node("child", node) { LocalPosition = new(x, 0, 0) }.Add<Widget>();
            (widget.Width, widget.Height) = (width, height);
        }
        var area = node.Add<TouchArea>();
        area.QXAdjustToMatchPaneWidget();
        Assert.Equal((new Vector2(100, 60), new Vector2(7, 0)), (area.Size, area.Centre));
    }

    [Fact]
    public void What_is_drawn_in_another_panel_follows_hides_and_ends_with_its_owner()
    {
        // Switched off until both fields are set, so that the link is enabled with its target and
        // panel in place.
        node.SetActive(false);
        var (link, target) = (node.Add<TransformConnect>(), new Node("target", node));
        (link.target, link.toPanel) = (target, new Node("above", Ui.Root).Add<Panel>());
        node.SetActive(true);
        node.LocalPosition = new(30, 40, 0);
        Pass(0.1f);
        Assert.Equal(("above", node.Position), (target.Parent!.Name, target.Position));
        node.SetActive(false);
        Assert.False(target.ActiveSelf);
        node.Destroy();
        Pass(0.2f);
        // The target now hangs below "above", so destroying the old owner does not take it along
        // as a child; the link has to end it.
        Assert.False(target);
    }

    [Fact]
    public void Power_shows_what_it_gained_for_two_seconds()
    {
        var power = Place<PubPowerData>("PubPower");
        power.SetPower(500, true);
        Assert.Equal("", power.add_lbl.Text);
        power.SetPower(620, true);
        // The same again must not leave the gain standing for good.
        power.SetPower(620, true);
        Assert.Equal("[0EFF43]+120", power.add_lbl.Text);
        Pass(2.2f);
        Assert.Equal(("620", ""), (power.powerLabel.Text, power.add_lbl.Text));
    }

    [Fact]
    public void Only_the_stars_that_were_reached_shine()
    {
        var row = Lay("""<panel name="p"><grid cell="24 24" cols="5"><use t="star"/></grid></panel>""").GetBelow<Grid>()!;
        // The second call shows fewer stars than the first, so it must also switch off those lit
        // before.
        foreach (var reached in new[] { 4, 2 }) StarRow.Show(row, reached, of: 5);
        Assert.Equal([true, true, false, false, false], row.GetChildList().Select(star => star.Find("star")!.ActiveSelf));
    }

    private sealed class Listener : Component
    {
        public List<string> Heard { get; } = [];

        public void Hear(string text) => Heard.Add(text);
    }
}
