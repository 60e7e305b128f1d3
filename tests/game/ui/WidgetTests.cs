/*
 * Tests the larger controls of a page: repeating routines, the pointer wheel, attribute lines,
 * count choosers, price tags, reward rows and button sounds. The constructor loads the tables
 * before each test, and Lay builds a page from a short markup text whose parts are then found by
 * name. Controls are driven by clicks, by passing time or by messages sent through MsgDispatch.
 * Several tests fill the same row or control twice, because what is left over from the first use
 * is what they look for.
 */
using System.Numerics;
using InterMsg;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class WidgetTests : PanelStage
{
    public WidgetTests() => TableFiles.Load();

    [Fact]
    public void The_routine_runs_once_however_it_is_switched_and_ends_with_its_page()
    {
        var page = Lay("""<panel name="p"/>""").Get<Panel>()!;
        var (passes, told) = (0, new List<bool>());
        var auto = AutoRoutine.On(page, 0.95f, () => passes++, told.Add);
        auto.Start();
        auto.Start();
        auto.Stop();
        // The first Start has made one pass at once and the second changed nothing. With waitFirst
        // the routine runs again but makes no pass yet, so the count is still 1.
        auto.Start(waitFirst: true);
        Assert.Equal(1, passes);
        // At 0.95 seconds apart, passes fall at 0.95 and 1.90, the next only at 2.85, which makes
        // 3 in all.
        Pass(2.5f);
        Assert.Equal(3, passes);
        // Hiding the page stops the routine and reports false; showing it again must not start it.
        page.Node.SetActive(false);
        page.Node.SetActive(true);
        Pass(2);
        Assert.Equal(3, passes);
        Assert.Equal([true, false, true, false], told);
    }

    [Fact]
    public void A_routine_that_awaits_its_answer_asks_nothing_before()
    {
        var passes = 0;
        var auto = AutoRoutine.On(Lay("""<panel name="p"/>""").Get<Panel>()!, 0.5f, () => passes++);
        auto.AwaitsAnswer = true;
        auto.Start();
        // Six intervals of 0.5 seconds go by without a pass, because the one made by Start is
        // unanswered. Each answer frees just one more.
        Pass(3);
        Assert.Equal(1, passes);
        auto.Answered();
        Pass(3);
        Assert.Equal(2, passes);
    }

    [Fact]
    public void A_wheel_turns_its_rounds_to_the_sector_and_takes_no_other_meanwhile()
    {
        var pointer = Lay("""<panel name="p"><node part="hand"/></panel>""").Find("hand")!;
        // Twelve sectors are 30 degrees apart, counted downwards from -15, so sector 11 lies at
        // -15 - 330 = -345.
        var wheel = PointerWheel.On(pointer, PointerWheel.Sectors(12, first: -15));
        var (stops, held) = (new List<int>(), new List<bool>());
        pointer.Parent!.Need<Panel>().Listen<bool>(ChatMessage.HoldTips, held.Add);
        // Sectors run from 0 to 11, so 12 is refused.
        Assert.False(wheel.Spin(12));
        Assert.True(wheel.Spin(11, () => stops.Add(11)));
        Pass(1);
        // The wheel is still turning after one second; the refused spin must not leave its
        // callback behind, which the list of stops checks later.
        Assert.False(wheel.Spin(3, () => stops.Add(3)));
        Pass(2);
        // Three full rounds, 1080 degrees, are added in the direction of the turn: below zero
        // here, above zero once Clockwise is false.
        Assert.Equal(-345 - 1080, pointer.LocalAngles.Z, 0.01);
        wheel.Clockwise = false;
        // A turn made at once calls back before Spin returns and holds no tips, so held gains no
        // entries from it.
        Assert.True(wheel.Spin(0, () => stops.Add(0), atOnce: true));
        Assert.Equal(1080 - 15, pointer.LocalAngles.Z, 0.01);
        Assert.Equal([11, 0], stops);
        // What was won is named only when the pointer stands, or nobody sees it any more.
        Assert.Equal([true, false], held);
        Assert.True(wheel.Spin(5));
        // Hiding the pointer in mid turn has to release the hold, or tips would stay held back.
        pointer.SetActive(false);
        Assert.Equal([true, false, true, false], held);
    }

    [Fact]
    public void A_prize_stands_where_the_pointer_stops_for_it()
    {
        var page = Lay("""<panel name="p"><node part="hand"/><repeat count="8"><node/></repeat></panel>""");
        // The hand is the first child, so the prizes begin after it.
        var (pointer, prizes) = (page.Find("hand")!, page.Children.Skip(1).ToArray());
        var wheel = PointerWheel.On(pointer, PointerWheel.Sectors(8));
        wheel.Arrange(prizes, 100);
        wheel.Spin(3, atOnce: true);
        // The point 100 above the pointer's middle, turned with the pointer, must fall on the
        // prize of the sector it stopped at.
        Assert.Equal(0, Vector3.Distance(pointer.ToWorld(new(0, 100, 0)), prizes[3].Position), 0.1);
    }

    [Fact]
    public void Attributes_join_the_attack_and_bring_new_ones_from_nothing()
    {
        // Ids 2 and 3 are the two ends of one range, in whatever order they come. The two entries
        // for 8 add up to 250, shown as 2.50%, and with no next value give null. Id 1 is only in
        // the next list, so it starts from "0".
        var lines = AttributeLine.Of([(2, 10), (3, 20), (8, 150), (8, 100)], [(1, 500), (3, 25), (2, 12)]);
        Assert.Equal([("10-20", "12-25"), ("2.50%", null), ("0", "500")], lines.Select(line => (line.Now, line.Next)));
        // With gains the next column holds differences: 12 - 10 and 25 - 20 give "+2-5", and an
        // unchanged 150 gives null.
        var gains = AttributeLine.Of([(2, 10), (3, 20), (8, 150)], [(1, 500), (3, 25), (2, 12), (8, 150)], gains: true);
        Assert.Equal([("10-20", "+2-5"), ("1.50%", null), ("0", "+500")], gains.Select(line => (line.Now, line.Next)));
        // When both ends grow by the same 4 a single number is enough; no growth gives null.
        Assert.Equal(["+4", null], new[] { 4, 0 }.Select(more =>
            AttributeLine.Of([(2, 10), (3, 20)], [(2, 10 + more), (3, 20 + more)], gains: true)[0].Next));
    }

    [Fact]
    public void Values_make_room_for_long_next_ones_and_end_the_line_without_them()
    {
        var grid = Lay("""<panel name="p"><grid cell="368 34" cols="1"><use t="rise"/></grid></panel>""").GetBelow<Grid>()!;
        AttributeLines.Fill(grid, [new AttributeLine("Attack", "1", "1200000-1500000"), new AttributeLine("Life", "2", "3")]);
        // This node is read again after the later fills, so the checks below also need Fill to use
        // the first row again.
        var row = grid.GetChildList()[0];
        var next = row.Find("next")!.Get<Label>()!;
        // The next value ends at its node's position and grows to the left, so its left edge is
        // the position less the width. The arrow must lie beyond that edge.
        Assert.True(row.Find("arrow")!.LocalPosition.X < next.Node.LocalPosition.X - next.Width);
        AttributeLines.Fill(grid, [new AttributeLine("Attack", "1")]);
        Assert.Single(grid.GetChildList());
        Assert.False(row.Find("arrow")!.ActiveSelf);
        // Without a next value, the present one moves to the end of the line.
        Assert.Equal(next.Node.LocalPosition.X, row.Find("now")!.LocalPosition.X);
        AttributeLines.FillGains(grid, [(1, 250)], [(1, 272)]);
        Assert.Equal(("+22", false), (next.Text, row.Find("arrow")!.ActiveSelf));
    }

    [Fact]
    public void A_count_stays_within_its_limits_and_hears_only_its_own_pad()
    {
        var page = Lay("""<panel name="p"><use t="stepper" part="a" y="50"/><use t="stepper" part="b" y="-50"/></panel>""");
        var (count, other) = (CountChooser.On(page.Find("a")!), CountChooser.On(page.Find("b")!));
        var refused = 0;
        count.BelowMin = count.AboveMax = () => refused++;
        // The wanted 9 is cut to the limit of 2. Then "more" is refused, the first "less" gives 1
        // and the second is refused at the lower limit, which makes two refusals.
        count.Show(9, 2);
        other.Show(5, 99);
        foreach (var button in new[] { "more", "less", "less" }) Click(page.Find("a/" + button)!);
        Assert.Equal((1, 2), (count.Value, refused));

        count.OpenPad();
        other.OpenPad();
        // Both choosers have asked for the pad, and the entry goes to the one that opened it last.
        // The 0 sent afterwards leaves its 12 as it was.
        foreach (var typed in new[] { 12, 0 }) MsgDispatch.SendMsg(NumkeyboardLogic.CompleteEnter, typed, true);
        Assert.Equal((1, 12), (count.Value, other.Value));
        // A limit of 0 goes before the usual lowest value of 1.
        other.Show(12, 0);
        Assert.Equal(0, other.Value);
    }

    [Fact]
    public void A_cost_is_red_until_the_money_is_there()
    {
        var session = Global.mInterClient = new Node("session").Add<InterClient>();
        var price = Lay("""<panel name="p"><use t="price"/></panel>""").Children[0];
        // The session has no entry for gold yet, and that counts as too little.
        PriceTag.ShowCost(price, UtilCurrencyItemID.Gold, 300);
        Assert.Equal("[CB0A05]300[-]", price.GetBelow<Label>()!.Text);
        session.CurrencyNumDic[UtilCurrencyItemID.Gold] = 300;
        // The tag recolours itself on this message, without another ShowCost.
        MsgDispatch.SendMsg((int)InterProtocol.cNotifyGameMoneyChange, null, true);
        Assert.Equal("300", price.GetBelow<Label>()!.Text);
    }

    [Fact]
    public void A_reward_row_that_is_used_again_keeps_nothing_of_the_goal_before()
    {
        var cell = Lay("""<panel name="p"><use t="goal"/></panel>""").Children[0];
        var heard = new List<string>();
        new RewardRow(cell).Show("a", []).Time(1, () => heard.Add("over")).State(RewardState.Waiting, () => heard.Add("a"), "Soon");
        // Takes over the cell before the first goal's one second is up. Neither that timer nor the
        // first click handler may be heard after this.
        new RewardRow(cell).Show("b", []).Remark("Twice a day").State(RewardState.Ready, () => heard.Add("b"));
        Pass(2);
        Click(cell.Find("claim")!);
        Assert.Equal(["b"], heard);
        Assert.Equal("Claim", cell.Find("claim")!.GetBelow<Label>()!.Text);
        Assert.Equal("Twice a day", cell.Find("note")!.Get<Label>()!.Text);
        new RewardRow(cell).Show("c", []).Progress(1, 2);
        Assert.False(cell.Find("note")!.ActiveSelf);
    }

    [Theory]
    [InlineData("yes", "clickbutton")]
    [InlineData("close", "closeui")]
    [InlineData("no", "")]
    public void A_button_sounds_even_when_its_handler_hides_it(string sound, string heard)
    {
        var page = Lay($"""<panel name="p"><button sound="{sound}"/></panel>""");
        var played = "";
        // Names are strung together, so a sound played twice would fail too.
        page.Get<Panel>()!.Listen<string>(LocalMsgType.PLAY_SOUND, name => played += name);
        page.Children[0].OnClick(button => button.SetActive(false));
        Click(page.Children[0]);
        Assert.Equal(heard, played);
    }
}
