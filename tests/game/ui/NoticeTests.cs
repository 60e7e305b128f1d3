using Lantern.Engine;

namespace Lantern.Tests;

public sealed class NoticeTests : PanelStage
{
    [Fact]
    public void Notices_follow_each_other_and_the_strip_goes_after_the_last()
    {
        var strip = Place<ActivityTips>("ActivityTips");
        foreach (var text in new[] { "one", "two" }) strip.AddAcitivityTips(text);
        Assert.Contains("one", Shown(strip));
        Pass(0.9f);
        Assert.Contains("two", Shown(strip));
        Pass(2);
        Assert.Single(strip.content.GetAllBelow<Label>(inactive: false));
        strip.AddAcitivityTips("three");
        Assert.Contains("three", Shown(strip));
        Pass(3);
        Assert.True(strip);
        Pass(2);
        Assert.False(strip);
    }

    [Fact]
    public void A_link_goes_to_the_button()
    {
        var strip = Place<ActivityTips>("ActivityTips");
        strip.AddAcitivityTips("<font color='#FFD95E'>Come</font> [url=event:local_panel_5]now[/url]");
        Assert.Equal("local_panel_5", strip.buttonEvent);
        Assert.True(strip.objButton.ActiveSelf);
        Assert.StartsWith("[ECE6A9][FFD95E]Come[-] now", Shown(strip));
    }

    [Fact]
    public void A_newer_answer_stands_as_long_as_any()
    {
        UIManager.GetInstance().Open(TaskTips.PanelName, new Dictionary<string, object> { ["msg"] = "one" }, tfParent: Ui.Root);
        var line = Ui.Root.GetBelow<TaskTips>()!;
        Pass(2);
        line.AddTaskTips("<font color='#FFD95E'>two</font>");
        Pass(2);
        Assert.True(line);
        Assert.Equal("[FFFEEF][FFD95E]two", line.TaskLabel.Text);
        Pass(1.5f);
        Assert.False(line);
    }

    /// <summary>Large pictures from the fifth second on; the fight begins a second after 0.</summary>
    [Fact]
    public void A_fight_begins_when_its_count_is_over()
    {
        var begun = 0;
        var tips = Top();
        tips.Listen<bool>("OnStorylineStartFight", _ => begun++);
        tips.InitData(new Dictionary<string, int> { ["key"] = 3, ["second"] = 90 });
        Assert.Equal(("1", "30"), (tips.m_minuteNumLab.Text, tips.m_secondNumLab.Text));
        tips.InitData(new Dictionary<string, int> { ["key"] = 3, ["second"] = 4 });
        Assert.Equal("img_ltzd_z4", tips.FBStartCountDown.SpriteName);
        Pass(4.5f);
        Assert.Equal((0, true), (begun, tips.startIcon.ActiveSelf));
        Pass(1);
        Assert.Equal((1, false), (begun, tips.Node.ActiveSelf));
    }

    [Fact]
    public void The_warning_outlasts_the_floor_and_no_count_reaches_the_next_map()
    {
        var tips = Top();
        tips.InitData(new Dictionary<string, int> { ["key"] = 0, ["floor"] = 1 });
        tips.ShowPKTip();
        Pass(3);
        Assert.Equal((true, false), (tips.PKTipGo.Active, tips.m_fracturecavePanel.Active));
        tips.InitData(new Dictionary<string, int> { ["key"] = 3, ["second"] = 4 });
        MsgDispatch.SendMsg((int)InterMsg.InterProtocol.cNotifyMapLeave, null, true);
        Assert.False(tips.Node.ActiveSelf);
        tips.Node.SetActive(true);
        Assert.False(tips.FBStartCountDown.Node.Active);
    }

    [Theory]
    [InlineData(9999, "9999", "9999")]
    [InlineData(25000, "2.5w", "25K")]
    [InlineData(99_999_999, "1.0e", "99.9M")]
    [InlineData(150_000_000, "1.5e", "150M")]
    public void Counts_are_short_as_the_language_counts(int count, string inTenThousands, string inThousands)
    {
        JsonDB.words_configDBDict.Remove("NUMBER_THOUSANDS");
        Assert.Equal(inTenThousands, RewardItem.CountText(count));
        using var english = new Core.Texts(("NUMBER_THOUSANDS", "K|M"));
        Assert.Equal(inThousands, RewardItem.CountText(count));
    }

    private static TopTips Top()
    {
        var anchor = Template("mainpanel").Get<MainPanel>()!.topAnchorPrefab.Copy(Ui.Root);
        anchor.SetActive(true);
        var tips = anchor.GetBelow<TopTips>()!;
        tips.Node.SetActive(true);
        return tips;
    }

    private static string Shown(ActivityTips strip) => strip.curShowLabGo!.Get<Label>()!.Text;
}
