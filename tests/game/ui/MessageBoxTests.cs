using Lantern.Engine;
using Lantern.Tests.Core;

namespace Lantern.Tests;

public sealed class MessageBoxTests : PanelStage
{
    private readonly CommTipData box;
    private readonly List<string> heard = [];

    public MessageBoxTests() => box = Place<CommTipData>("CommonTipsPanel");

    private bool IsUp => box.mObj_go.ActiveSelf;

    public override void Dispose()
    {
        (Clock.Wall, Preferences.Store) = (TimeProvider.System, new MemoryPreferences());
        base.Dispose();
    }

    [Fact]
    public void A_button_closes_first_and_may_ask_the_next_question()
    {
        Confirm.Ask("Leave the sect?", () => Confirm.Ask("Really?", () => heard.Add("left"), () => heard.Add("stays")));
        Click(box.rButtonFont_lbl.Node);
        Assert.EndsWith("Really?", box.content_lbl.Text);
        Click(box.lButtonFont_lbl.Node);
        Assert.Equal(["stays"], heard);
        Assert.False(IsUp);
    }

    [Fact]
    public void The_tick_tells_each_change_and_is_empty_the_next_time()
    {
        Confirm.Ask("Buy?", () => { }, tick: on => heard.Add(on.ToString()));
        Click(box.gouObj_go);
        Click(box.gouObj_go);
        Click(box.gouObj_go);
        Assert.Equal(["True", "False", "True"], heard);
        Confirm.Ask("Buy?", () => { }, tick: _ => { });
        Assert.False(box.gou_go.ActiveSelf);
    }

    [Fact]
    public void A_ticked_box_settles_a_question_for_this_day_alone()
    {
        Clock.Wall = new FixedTime(new(2024, 7, 1));
        DayQuestion buy = null!;
        buy = new("asked", () =>
        {
            buy.Save();
            heard.Add("bought");
        });
        AnswerTo(buy, tick: true, box.lButtonFont_lbl);
        AnswerTo(buy, tick: false, box.rButtonFont_lbl);
        Assert.False(buy.IsSettled);
        AnswerTo(buy, tick: true, box.rButtonFont_lbl);
        buy.Ask("Buy?");
        Assert.False(IsUp);
        Assert.Equal(["bought", "bought", "bought"], heard);
        Clock.Wall = new FixedTime(new(2024, 7, 2));
        buy.Ask("Buy?");
        Assert.True(IsUp);
    }

    [Theory]
    [InlineData("Left", "left")]
    [InlineData("Right", "right")]
    [InlineData("Other", "")]
    public void The_last_second_presses_the_button_that_counts(string counted, string pressed)
    {
        Confirm.Show(Question(3, counted));
        Pass(2.8f);
        Assert.Empty(heard);
        Pass(0.4f);
        Assert.Equal(pressed, string.Join(" ", heard));
    }

    [Fact]
    public void A_count_ends_with_its_question()
    {
        Confirm.Show(Question(3, "Left"));
        Confirm.Tell("Another thing");
        Pass(5);
        Assert.Empty(heard);
        Assert.True(IsUp);
    }

    [Fact]
    public void Nothing_takes_the_place_of_a_question_about_the_connection()
    {
        Confirm.Show(new TipParam { Text = "Connect again?", isSystemTip = true, RCallBack = () => heard.Add("again") });
        Confirm.Tell("A friend is online");
        Assert.EndsWith("Connect again?", box.content_lbl.Text);
        Click(box.rButtonFont_lbl.Node);
        Pass(0.2f);
        Assert.Equal(["again"], heard);
        Assert.EndsWith("A friend is online", box.content_lbl.Text);
    }

    [Fact]
    public void A_tap_that_was_meant_for_one_question_does_not_answer_the_next()
    {
        Confirm.Ask("Ride with Mei?", () => heard.Add("Mei"));
        Confirm.Ask("Ride with Bo?", () => heard.Add("Bo"));
        Click(box.rButtonFont_lbl.Node);
        Assert.Empty(heard);
        Pass(1);
        Click(box.rButtonFont_lbl.Node);
        Assert.Equal(["Bo"], heard);
    }

    [Fact]
    public void The_second_tap_of_two_does_not_answer_what_the_first_has_opened()
    {
        Confirm.Ask("Leave the sect?", () => Confirm.Ask("Really?", () => heard.Add("left")));
        Click(box.rButtonFont_lbl.Node);
        Click(box.rButtonFont_lbl.Node);
        Assert.Empty(heard);
        Pass(1);
        Click(box.rButtonFont_lbl.Node);
        Assert.Equal(["left"], heard);
    }

    [Fact]
    public void Whoever_has_moved_on_before_a_question_comes_answers_at_once()
    {
        Confirm.Tell("A friend is online");
        Click(box.mButtonFont_lbl.Node);
        Point(box.rButtonFont_lbl.Node);
        Confirm.Ask("Leave the sect?", () => heard.Add("left"));
        Click(box.rButtonFont_lbl.Node);
        Assert.Equal(["left"], heard);
    }

    [Fact]
    public void A_question_that_waits_can_be_taken_back()
    {
        Confirm.Show(new TipParam { Text = "Connect again?", isSystemTip = true });
        Confirm.Tell("A friend is online");
        Confirm.Close();
        Pass(0.2f);
        Assert.False(IsUp);
    }

    [Fact]
    public void A_box_that_stays_sends_its_answer_once()
    {
        Confirm.Show(new TipParam { Text = "Claim?", mCallBackData = "mount#202#", isAutoClose = false });
        Click(box.rButtonFont_lbl.Node);
        Assert.Equal((true, ""), (IsUp, box.buttonData));
    }

    private TipParam Question(int seconds, string counted) => new()
    {
        nCountDown = seconds,
        countDownButton = counted,
        LCallBack = () => heard.Add("left"),
        RCallBack = () => heard.Add("right"),
    };

    private void AnswerTo(DayQuestion question, bool tick, Label button)
    {
        question.Ask("Buy?");
        Pass(1);
        if (tick) Click(box.gouObj_go);
        Click(button.Node);
    }
}
