using AchieveSystem;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class AchievementTests : AtTheBag
{
    private const int Points = 19021;
    private const int Ink = 3406;

    public AchievementTests() => Command("/level 12");

    private static TargetPanelData Panel => Ui.Root.GetBelow<TargetPanelData>(inactive: false)!;

    [Fact]
    public void KillsReachAnAchievementWhichTrackerAndRedPointShow()
    {
        Slay(9);
        Assert.Contains("9/10", Words);
        Assert.False(RedPointTipsData.HasRedPoint(1060));
        Slay(1);
        Assert.Contains("10/10", Words);
        Assert.Contains("Goal reached: First Blood", Words);
        Assert.True(RedPointTipsData.HasRedPoint(1060));
        Hands.Wait(5);
        var told = Words.Split("First Blood").Length;
        Slay(1);
        Assert.Equal(told, Words.Split("First Blood").Length); // once is enough

        // What can be claimed stands before what can't yet.
        Player.Did(Deed.SlewBoss, 0, 3);
        Ui.Root.GetBelow<MiniTaskControllerData>(inactive: false)!.Node.GetBelow<ScrollView>(inactive: false)!.Scroll(-1000);
        Hands.Wait(2);
        Press("Valour");
        Assert.Equal(["First Blood", "Giant Feller", "Road Sweeper"], Panel.cacheChllengItemDatas.Take(3).Select(row => row.name_lbl.Text));
    }

    [Fact]
    public void OneThenAllThenThePrizeArePaidOnceAndStay()
    {
        Slay(1000);
        Player.Did(Deed.SlewBoss, 0, 50);
        Press("Goals");
        var place = int.Parse(Panel.myRank_lbl.Text);
        Sight.Is($"""
            Goals
            Valour | • | Mastery
            (row-on) | Progress 0/7 | Progress 0/9
            0% | 0%
            First Blood | 10 points | •
            Defeat 10 monsters | [Bound jade 10] | [Achievement points 10] | Claim | Valour
            100% | 10 / 10
            Road Sweeper | 10 points | •
            Defeat 100 monsters | [Bound jade 10] | [Achievement points 10] | Claim
            100% | 100 / 100
            Giant Feller | 10 points | •
            Defeat 3 bosses | [Bound jade 10] | [Achievement points 10] | Claim | 0/7
            100% | 3 / 3
            A name is made one fight at a time. Claim every deed of arms for this prize.
            Terror of the Wilds | 10 points | •
            Defeat 500 monsters | [Bound jade 10] | [Achievement points 10] | Claim
            100% | 500 / 500 | [Portrait Ink] | [Achievement points 50]
            Lair Breaker | 10 points | •
            • | (tab-sub-on) | Claim prize
            Achieved | 0/16 | Points | 0 | Your place | {Panel.myRank_lbl.Text} | Claim all
            """, Panel);
        Panel.scroll.SpecifiedStopPosition(6);
        Hands.Wait(1.5f);
        Assert.Contains("Bane of Kings", Sight.Of(Panel));
        Panel.scroll.SpecifiedStopPosition(0);
        Hands.Wait(1.5f);
        Press("btn_challenge");
        Assert.Contains("Claim every goal of this page first.", Words);
        ToServer.achieve.ClaimRewardOfPage(new() { pageid = 1 });
        ToServer.achieve.ClaimAchievementReward(new() { AchieveID = 2009 });

        Tap(Panel.cacheChllengItemDatas[0].btn_Opterate.Node);
        ToServer.achieve.ClaimAchievementReward(new() { AchieveID = 1001 });
        Hands.Wait(0.5f);
        Assert.Equal((10, "10", "1/7"), (Player.Count(Points), Panel.aggregate_lbl.Text, Panel.curAchieve_lbl.Text));
        Assert.Equal(1001, TargetPanelData.infos[^1].typeid);

        var ink = Player.Count(Ink);
        Press("OneKey_go");
        // The prize of a page is not among what it claims.
        Assert.Equal((true, false), (Panel.cacheSectionItemDatas[1].sprite_RedPoint.Node.ActiveSelf, Panel.OneKeyRedPoint_go.ActiveSelf));
        Press("btn_challenge");
        ToServer.achieve.ClaimRewardOfPage(new() { pageid = 1 });
        Hands.Wait(0.5f);
        Assert.Equal((120, ink + 1, true), (Player.Count(Points), Player.Count(Ink), Panel.finish_go.ActiveSelf));
        Assert.True(int.Parse(Panel.myRank_lbl.Text) < place);
        Hands.Wait(1.5f);
        Assert.False(RedPointTipsData.HasRedPoint(1060));

        LogInAgain();
        Hands.Wait(2);
        Press("Goals");
        Assert.Equal(("120", "7/16"), (Panel.aggregate_lbl.Text, Panel.achieve_lbl.Text));
        Assert.True(Panel.finish_go.ActiveSelf);
        Assert.Contains("Defeat 10 monsters | (row-off) | [Bound jade 10] | [Achievement points 10] | (stamp-claimed)", Sight.Of(Panel));
        Assert.DoesNotContain("•", Sight.Of(Panel));
    }

    [Fact]
    public void OpenedOnAPageItShowsThatAndItsGoButtonLeadsOn()
    {
        // Numbers of scripts are wide.
        SystemOpenUtil.OpenPanel(1312, new Dictionary<object, object> { ["Section"] = 2L });
        Hands.Wait(1);
        Assert.Equal("Mastery", Panel.title_lbl.Text);
        Tap(Panel.cacheChllengItemDatas.First(row => row.LeadsSomewhere).btn_Opterate.Node);
        Hands.Wait(1);
        Assert.False(Panel);
        Assert.Contains("Strengthen", Words);
    }

    [Fact]
    public void APageThatIsTappedBeforeTheFirstAnswerIsFilled()
    {
        SystemOpenUtil.OpenPanel(1312);
        Assert.True(Hands.WaitFor(() => Panel));
        Panel.cacheSectionItemDatas[2].ClickSection();
        Hands.Wait(1);
        Assert.Equal("Mastery", Panel.title_lbl.Text);
        Assert.NotEmpty(Panel.cacheChllengItemDatas);
    }

    [Fact]
    public void ProgressOfAnotherPageIsNotBookedToTheChosenOne()
    {
        Press("Goals");
        ModelManager.Instance.Get<LogicLibrary.TargetPanelLogic>().UpdateCurAchieveData(new() { typeid = 2001, state = 2, ChapterExp = 5 });
        Assert.Equal(("0/7", 5), (Panel.curAchieve_lbl.Text, Panel.ChapterDic[2]));
    }

    [Fact]
    public void ALongPageWithUnknownRowsMakesFewCells()
    {
        Press("Goals");
        var page = new S_C_Achievesystem { type = 1 };
        page.info.AddRange(Enumerable.Range(1001, 1000).Select(id => new S_C_AchieveInfo { typeid = id, state = 3 }));
        Tell(20, 2, page);
        Assert.InRange(Panel.cacheChllengItemDatas.Count, 4, 10);
    }

    private void Slay(int count)
    {
        Player.Did(Deed.Slew, 0, count);
        Hands.Wait(1.5f);
    }
}
