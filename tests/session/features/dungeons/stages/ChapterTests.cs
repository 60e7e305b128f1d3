using System.Text.RegularExpressions;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class ChapterTests : InADungeon
{
    private const int Ticket = 1017, Ration = 6401, Roast = 6402;

    private static StorylinePanel Chapter => Ui.Root.GetBelow<StorylinePanel>(inactive: false)!;

    private Chapters.ChapterStars Kept => Player.Keep<Chapters.ChapterStars>();

    [Fact]
    public void StagesAreWonInTurnAndLeadBackToTheirChapter()
    {
        Command("/level 15");
        Hands.Wait(3);
        OpenChapters();
        TapStage(2);
        Assert.Contains("Clear the stage before it first.", Words);
        TapStage(1);
        Sight.Is("""
            Wolf Road White Paws
            White Paws
            ☆☆☆
            <31006> | Needed | Lv 14
            Difficulty | Normal
            Time | 03:00
            Three stars within 01:00, two within 02:00
            Challenges left | 5 | Stage Tickets | 2
            For your first victory
            [Field Ration 6] | [General's Seal 4] | Challenge
            Win stage 3 of chapter 1, and you may sweep what you have won.
            """, Seen<StorylinSectionDetailPanel>());
        Hands.Tap("challenge_btn");
        AwaitFight();
        Assert.Matches("Down to 2 of 3 stars in (60|5[0-9]) s", Left);
        Win();
        Assert.Equal((3, 6), (Kept.Stars[1001], Player.Count(Ration)));
        Hands.Tap("Continue");
        AwaitFight();
        Assert.Equal(1002, Run.Id);
        // Who gives it up finds the chapters again.
        Hands.Tap("Leave");
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        AwaitMap("lanternford");
        EnterStage(2);
        // A minute costs a star.
        Hands.Wait(62);
        Win();
        Assert.Equal(2, Kept.Stars[1002]);
        Assert.Equal([true, true, false], Result!.mStars.Select(star => star.SpriteName != "img_heisexx1"));
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        // The stages drop in one after the other.
        Hands.Wait(2);
        Sight.Is("""
            Chapters
            Chapter 1  Wolf Road
            Two-Knife Xi
            (flag-red) | (flag-red)
            (stage-26)(grey) | (flag-red) | From Lv 21!
            (stage-22)(grey) | (stage-9)(grey)
            (stage-20) | (31000)
            ★★☆ | Next | (flag-red)
            (stage-17)(grey) | (flag-red) | <33002>
            (flag-red)
            (stage-8) | (stage-19) | (stage-16)(grey)
            (31000)
            ★★★☆☆☆
            Challenges left | 2
            ★ | 5/27 | 9 | 19% | 18 | 27 | Stage Tickets | 2 | (31178)
            """, Chapter);
        EnterStage(3);
        Run.Lose();
        Assert.True(Hands.WaitFor(() => Ui.Root.GetBelow<FuBenFailData>(inactive: false)));
        Hands.Wait(2);
        Sight.Is("""
            (grey) | (grey)
            (word-defeat)
            Better gear and higher skills will turn the next fight.
            (button-grey) | Leave (…) | Become stronger
            """, Seen<FuBenFailData>());
        Assert.False(Kept.Stars.ContainsKey(1003));
        Hands.Tap("Become stronger");
        AwaitMap("lanternford");
        // Nothing stands before the advice.
        Assert.True(Ui.Root.GetBelow<ChangeStrongerPanelData>(inactive: false));
        Assert.False(Chapter);
        Assert.Equal("", DataLibrary.InstanceDungeonViewData.InstanceDungeonName);
    }

    [Fact]
    public void AStageAboveHisLevelSaysFromWhichOnItIsOpen()
    {
        Command("/level 15");
        Hands.Wait(3);
        foreach (var stage in new[] { 1001, 1002, 1003 }) Kept.Stars[stage] = 3;
        OpenChapters();
        Hands.Wait(2);
        Assert.Contains("From Lv 16!", Sight.Of(Chapter));
        Assert.DoesNotContain("Next", Sight.Of(Chapter));
    }

    [Fact]
    public void TheLastStageIsEnteredByItsFigure()
    {
        Command("/veteran");
        (Kept.Stars[1007], Kept.Stars[1008]) = (3, 3);
        OpenChapters();
        Assert.NotNull(Chapter.sectionItemsList[8].modelSprite.Node.Get<UI3DModel>()!.GetCacheUIModelData);
        Tap(Chapter.sectionItemsList[8].finalSection_tex.Node);
        Hands.Wait(1);
        Hands.Tap("challenge_btn");
        AwaitFight();
        // Whoever loses his line comes back to it, and has lost only time.
        LogInAgain();
        AwaitMap("stagewood");
        Assert.Equal(1009, Run.Id);
        Hands.Wait(5);
        Assert.InRange(int.Parse(Regex.Match(Left, @"in (\d+) s").Groups[1].Value) - (60 - Run.Elapsed), -1, 1);
        Win();
        // The next chapter begins on its own map.
        Assert.False(Result!.continue_go.Active);
    }

    [Fact]
    public void TheLastChestOfAChapterLeadsToTheNextThatHasOneAndTheArrowsLeadBack()
    {
        Command("/veteran");
        foreach (var stage in new[] { 2001, 2002, 2003 }) Kept.Stars[stage] = 3;
        StorylineProxy.RequestChapterInfo(0);
        Hands.Wait(0.5f);
        OpenChapters();
        Assert.Contains("Chapter 1", Words);
        Tap(Chapter.chapterRewardItemList[0].Node);
        Hands.Wait(1);
        Hands.Tap("btnGet");
        Hands.Wait(3);
        Assert.Contains("Chapter 2", Words);
        Sight.Is("""
            Chapters
            Chapter 2  Silver Road
            (flag-red) | Mintmaster Kuang
            (stage-8) | (stage-7)(grey) | (flag-red) | From Lv 31
            (31000) | (stage-15)(grey)
            (stage-20) | (31000)
            ★★★
            ★★★
            Next | (flag-red) | <31112>
            (flag-red) | (stage-23)(grey) | (flag-red)
            (stage-1) | (31000) | (stage-22) | (stage-29)(grey)
            ★★★☆☆☆
            Challenges left | 5
            ★ | 9/27 | 9 | 33% | 18 | 27 | Stage Tickets | 20 | (31178)
            """, Chapter);
        Tap(Chapter.leftArrow_btn);
        Hands.Wait(3);
        Assert.Contains("Chapter 1", Words);
    }

    /// <summary>The stage leads on by itself, so it takes no tickets.</summary>
    [Theory]
    [InlineData(0, "no challenges and no tickets left")]
    [InlineData(3, "go on with a ticket")]
    public void WhoCannotGoOnIsSentBack(int tickets, string reason)
    {
        Command("/veteran");
        Player.Pay(new Pile(Ticket, Player.Count(Ticket) - tickets));
        Player.Today<Chapters.StageChallenges>()[1] = 4;
        OpenChapters();
        EnterStage(1);
        // A slower victory takes no stars away.
        Hands.Wait(62);
        Win();
        Assert.Equal(3, Kept.Stars[1001]);
        Hands.Tap("Continue");
        Hands.Wait(0.5f);
        Assert.Contains(reason, Words);
        AwaitMap("lanternford");
        Assert.Null(Player.World.Get<Instances>().Of(Player));
        Assert.True(Player.Pay(new Pile(Ticket, tickets)));
        // From the stage itself he is offered another one.
        UIManager.GetInstance().CloseAll();
        OpenChapters();
        TapStage(1);
        Press("challenge_btn");
        Assert.True(Seen<ChapterBuyView>());
    }

    [Fact]
    public void AChestIsClaimedOnceAndSweepsTakeTicketsWhenNothingElseIsLeft()
    {
        Command("/veteran");
        OpenChapters();
        Assert.Equal(["9", "18", "27"], Chapter.chapterRewardItemList.Select(chest => chest.conditionStarLabel.Text));
        var roasts = Player.Count(Roast);
        Tap(Chapter.chapterRewardItemList[0].Node);
        Hands.Wait(1);
        var inside = Chapter.chapterReward_grid.Node.GetAllBelow<PubItemView>(inactive: false).Select(thing => thing.itemParam!.mTypeID);
        Assert.Contains(Roast, inside);
        Sight.Is("""
            Notice
            [Victory Roast 2] | [Tiger Tally 2] | [Call to Arms] | [Jade 30]
            Claim
            """, Chapter.chapterRewardPanel);
        Hands.Tap("btnGet");
        StorylineProxy.RequestGetChapterRewards(1, 1);
        Hands.Wait(1);
        Assert.Equal(roasts + 2, Player.Count(Roast));
        Assert.True(Chapter.chapterRewardItemList[0].finishTip_go.Active);
        Tap(Chapter.chapterRewardItemList[0].Node);
        Press("Claimed");
        Assert.Contains("You have claimed this chest.", Words);
        Tap(Chapter.chapterRewardItemList[1].Node);
        Hands.Wait(0.5f);
        Sight.Is("""
            Notice
            [Victory Roast 2] | [Tiger Tally 2] | [Call to Arms] | [Jade 30]
            (grey) | Not reached
            """, Chapter.chapterRewardPanel);
        Press("Not reached");
        Assert.Contains("Not enough stars.", Words);
        Sight.Is("""
            Chapters
            Chapter 1  Wolf Road
            Two-Knife Xi
            (stage-26) | (flag-red) | From Lv 21
            (stage-22) | (31000) | (31000) | (stage-9)(grey)
            (stage-20) | (31000)
            ★★☆★★☆
            ★★☆ | Next
            (stage-17) | (flag-red) | <33002>
            (31000) | (stage-16)
            (stage-8) | (stage-19) | (31000)
            (31000) | ★★★
            ★★★★★★☆☆☆
            (tick) | Challenges left | 5
            ★ | 15/27 | 9 | 56% | 18 | 27 | Stage Tickets | 20 | (31178)
            """, Chapter);
        var (rations, tickets) = (Player.Count(Ration), Player.Count(Ticket));
        TapStage(1);
        Hands.Tap("Sweep 5 times");
        // On a slow line the second press of two comes before the answer. It takes no tickets.
        Seen<StorylinSectionDetailPanel>().SweepFiveBtnClick();
        Hands.Wait(1);
        Assert.Equal((rations + 15, tickets), (Player.Count(Ration), Player.Count(Ticket)));
        Hands.Tap("closeSpr");
        Hands.Wait(0.5f);
        Hands.Tap("sweep_btn");
        Hands.Wait(1);
        Assert.Equal(tickets, Player.Count(Ticket));
        Hands.Tap("OK");
        Hands.Wait(1);
        Assert.Equal((rations + 18, tickets - 1), (Player.Count(Ration), Player.Count(Ticket)));
        Assert.Equal(3, Player.Role.Items.Values.Where(piece => piece.Type == Ration && piece.Bound).Sum(piece => piece.Count));
        Assert.Equal(("0", $"{tickets - 1}"), (Chapter.leftChallengeTimes_label.Text, Chapter.challengeTickets.Text));
        Command("/kick");
        Hands.Wait(4);
        Hands.Tap("OK");
        Assert.True(Hands.WaitFor(() => Hands.Buttons().Exists(button => button.Words == "Dungeons"), 30));
        Hands.Wait(3);
        OpenChapters();
        Assert.Equal("15/27", Chapter.chapterRewardTitle_label.Text);
        Assert.True(Chapter.chapterRewardItemList[0].finishTip_go.Active);
    }

    [Fact]
    public void MealsGiveChallengesAtNoonAndThingsInTheEvening()
    {
        Command("/veteran");
        Command("/time 12:00");
        Hands.Wait(2);
        Eat();
        Assert.Contains("3 more challenges today", Words);
        Assert.Equal(8, StorylineManager.Instance!.GetLeftChallengeTimes());
        Sight.Is("""
            A Warm Meal
            The next meal is served from 18:00 to 21:00.
            (grey) | Claimed
            """, Seen<StorylineStrengthPanel>());
        Hands.Tap("close");
        Hands.Wait(0.5f);
        Assert.False(DownControllerView.Instance!.mealButton.Active);
        Command("/time 18:30");
        Hands.Wait(2);
        var tickets = Player.Count(Ticket);
        Hands.Tap("mealButton");
        Hands.Wait(0.5f);
        Sight.Is("""
            A Warm Meal
            [Stage Ticket 2] | [Hunter's Incense]
            Served from 18:00 to 21:00
            Claim
            """, Seen<StorylineStrengthPanel>());
        Hands.Tap("btnGet");
        Hands.Wait(0.5f);
        Assert.Equal(tickets + 2, Player.Count(Ticket));
        Hands.Tap("btnGet");
        StorylineProxy.RequestGetMeal();
        Hands.Wait(0.5f);
        Assert.Equal(tickets + 2, Player.Count(Ticket));
        Hands.Tap("close");
        Command("/day");
        Assert.Equal(5, StorylineManager.Instance.GetLeftChallengeTimes());
        Command("/time 12:00");
        Hands.Wait(2);
        Eat();
        Assert.Equal(8, StorylineManager.Instance.GetLeftChallengeTimes());
        Hands.Tap("close");
        // Who does not come in time has missed it.
        foreach (var (time, served) in new[] { ("20:59", true), ("21:00", false) })
        {
            Command("/time " + time);
            Hands.Wait(2);
            Assert.Equal(served, DownControllerView.Instance.mealButton.Active);
            if (served) Press("mealButton");
        }
        Assert.Contains("The meal time is over.", Words);
        Assert.False(Seen<StorylineStrengthPanel>());
    }

    [Fact]
    public void OnlyATickThatStandsThereSilencesTheQuestionForTickets()
    {
        Command("/veteran");
        Command($"/give {Ticket} 5");
        Player.Today<Chapters.StageChallenges>()[1] = 5;
        var tickets = Player.Count(Ticket);
        OpenChapters();
        TapStage(1);
        Sight.Is("""
            Wolf Road White Paws
            White Paws
            ★★★
            <31006> | Needed | Lv 14
            Difficulty | Normal
            Time | 03:00
            Three stars within 01:00, two within 02:00
            Challenges left | 0 | Stage Tickets | 25
            Rewards
            [Field Ration 3] | [General's Seal 2] | Sweep | Sweep 5 times | Challenge
            Once won, a stage can be swept for one challenge.
            """, Seen<StorylinSectionDetailPanel>());
        Sweep("Do not ask again today", "Cancel");
        Assert.Equal(tickets, Player.Count(Ticket));
        Sweep("OK");
        Hands.Tap("closeSpr");
        Hands.Wait(0.5f);
        Sweep("Do not ask again today", "OK");
        Hands.Tap("closeSpr");
        Hands.Wait(0.5f);
        Assert.Equal(tickets - 2, Player.Count(Ticket));
        Sweep();
        Assert.Equal(tickets - 3, Player.Count(Ticket));
        Hands.Tap("closeSpr");
        Hands.Wait(0.5f);
        // At a few frames a second the second click of two comes before what he has won.
        var five = Hands.PlaceOf("Sweep 5 times");
        Hands.Tap(five);
        Hands.Tap(five);
        Hands.Wait(0.5f);
        Assert.Equal(tickets - 8, Player.Count(Ticket));
        Hands.Tap("closeSpr");
        Hands.Wait(0.5f);
        // It holds for him alone, and for challenges too, which cost as much.
        My.Character.mName += " II";
        Sweep("Cancel");
        Assert.Equal(tickets - 8, Player.Count(Ticket));
        My.Character.mName = Player.Name;
        // The last ticket is as good as any. The stage lies in the valley: no other land loads, and nothing stands before the fight.
        Player.Pay(new Pile(Ticket, Player.Count(Ticket) - 1));
        Command("/go mistfall 56 20");
        AwaitMap("mistfall");
        SystemOpenUtil.OpenPanel(1300);
        Hands.Wait(3);
        EnterStage(1);
        Assert.False(Chapter);
        Assert.Equal(0, Player.Count(Ticket));
        // What it brings cannot be sold for more than it cost.
        Assert.All(Run.Rewards, prize => Assert.True(prize.Bound));

        void Sweep(params string[] answers)
        {
            Hands.Tap("sweep_btn");
            Hands.Wait(1);
            foreach (var answer in answers)
            {
                Hands.Tap(answer);
                Hands.Wait(0.5f);
            }
        }
    }

    [Fact]
    public void EachChallengeCostsWhatIsAskedForItUpToTheLast()
    {
        Command("/veteran");
        Player.Role.VipLevel = JsonDB.vipfuncDBDict.Keys.Max();
        Player.Renew();
        Player.Reward([new Pile(Money.BoundJade, 2000)]);
        OpenChapters();
        var chapters = StorylineManager.Instance!;
        var (free, most) = (chapters.GetLeftChallengeTimes(), chapters.GetLeftCanBuyNum());
        Tap(Hands.Buttons().Single(button => button.Node.Get<Sprite>().OrNull()?.SpriteName == "plus").Node);
        Hands.Wait(0.5f);
        Sight.Is("""
            Notice
            Buy one more challenge for 20 jade?
            Left to buy today: 11
            (button-grey) | Cancel | Buy
            """, Seen<ChapterBuyView>());
        for (var bought = 0; bought < most; bought++)
        {
            var (asked, jade) = (Words, Player.Count(Money.BoundJade));
            var buy = Hands.PlaceOf("Buy");
            Hands.Tap(buy);
            // On a slow line the second press of two comes before the next price, on a quick one after it.
            Seen<ChapterBuyView>().Buy();
            Hands.Wait(0.2f);
            Hands.Tap(buy);
            Hands.Wait(0.5f);
            Assert.Contains($"Buy one more challenge for {jade - Player.Count(Money.BoundJade)} jade?", asked);
            Assert.Contains($"Left to buy today: {most - bought}", asked);
            Assert.True(Player.Count(Money.BoundJade) < jade);
        }
        Hands.Tap("Buy");
        Hands.Wait(0.5f);
        Assert.Contains("No more purchases today.", Words);
        Assert.Equal(free + most, chapters.GetLeftChallengeTimes());
        Press("Cancel", "plus");
        Sight.Is("""
            Notice
            No more purchases today.
            Left to buy today: 0
            (button-grey) | Cancel | Buy
            """, Seen<ChapterBuyView>());
    }

    [Fact]
    public void WhoHasBoughtAllOfHisVipLevelReadsWhatTheNextOneCosts()
    {
        Command("/veteran");
        Player.Reward(new Pile(Money.BoundJade, 2000));
        OpenChapters();
        Press("plus");
        while (StorylineManager.Instance!.GetLeftCanBuyNum() > 0) Press("Buy");
        Sight.Is("""
            Notice
            Buy one more challenge for 140 jade?
            Left to buy today: 0
            With VIP 4 it would be 1.
            (button-grey) | Cancel | Buy
            """, Seen<ChapterBuyView>());
        Press("Buy");
        Assert.Contains("A higher VIP level gives more purchases.", Words);
    }

    /// <summary>Things may depend on the level, which is 50 here; what cannot be read is left out.</summary>
    [Fact]
    public void AMealShowsItsThings()
    {
        Command("/veteran");
        foreach (var (award, shown) in new Dictionary<string, string>
        {
            ["1217;2;1|3005;1;1"] = "1217x2 3005x1", ["1217;5;1"] = "1217x5", ["1217"] = "", ["1217;2"] = "",
            ["1-49*1217;1;1|3001;1;1#50-100*3005;3;1"] = "3005x3", ["1-50#1-50*3005;4;1"] = "3005x4",
            ["60-70*1217;1;1#71-80*1217;1;1"] = "",
        })
        {
            JsonDB.meal_configDBDict[3] = new() { _id = 3, _award_type = 2, _award = award, _begin_tm = "0:00", _end_tm = "0:00" };
            StorylineManager.OnGetMeal(new Misc.Msg_S_C_Send_Meal { index = 3, state = 1 });
            if (!Ui.Root.GetBelow<StorylineStrengthPanel>(inactive: false)) Hands.Tap("mealButton");
            Hands.Wait(0.5f);
            var cells = Ui.Root.GetBelow<StorylineStrengthPanel>(inactive: false)!.itemGrid.Node.GetAllBelow<PubItemView>(inactive: false);
            Assert.Equal(shown, string.Join(' ', cells.Select(cell => $"{cell.itemParam!.mTypeID}x{cell.itemParam.mZipNum}")));
        }
    }

    /// <summary>Nothing is taken or given for what he may not do.</summary>
    [Fact]
    public void TheServerTrustsNoRequest()
    {
        Command("/level 15");
        Hands.Wait(3);
        var jade = Player.Count(Money.Jade) + Player.Count(Money.BoundJade);
        var things = Player.Count(Ration) + Player.Count(Roast);
        foreach (var ask in (Action[])[
            () => StorylineProxy.RequestChallenge(1002), () => StorylineProxy.RequestChallenge(77), () => StorylineProxy.RequestSweepChapter(1001, 5),
            () => StorylineProxy.RequestSweepChapter(1001, -1), () => StorylineProxy.RequestGetChapterRewards(1, 1),
            () => StorylineProxy.RequestGetChapterRewards(9, 1), () => StorylineProxy.RequestGetMeal(), () => StorylineProxy.RequestChapterInfo(9)])
        {
            ask();
            Hands.Wait(0.3f);
        }
        Assert.Null(Player.World.Get<Instances>().Of(Player));
        Assert.Equal((jade, things), (Player.Count(Money.Jade) + Player.Count(Money.BoundJade), Player.Count(Ration) + Player.Count(Roast)));
        Assert.Equal(5, StorylineManager.Instance!.GetLeftChallengeTimes());
    }

    private void OpenChapters()
    {
        Hands.Tap("Dungeons");
        Hands.Wait(1);
        Hands.Tap("Chapters");
        Hands.Wait(3);
    }

    private void TapStage(int number)
    {
        Tap(Chapter.sectionItemsList[number - 1].Node);
        Hands.Wait(1);
    }

    private void EnterStage(int number)
    {
        TapStage(number);
        Hands.Tap("challenge_btn");
        AwaitFight();
    }

    private void Eat()
    {
        Hands.Tap("mealButton");
        Hands.Wait(0.5f);
        Hands.Tap("btnGet");
        Hands.Wait(0.5f);
    }
}
