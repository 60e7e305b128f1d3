using System.Numerics;
using BossTarget;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>The window of the boss hunt, as a player uses it.</summary>
public sealed class BossHuntPageTests : MainScreen
{
    private const int Hunt = 123605;

    public BossHuntPageTests() => Command("/veteran");

    private static BossTargetTreasurePanelData Wheel => Ui.Root.GetBelow<BossTargetTreasurePanelData>(inactive: false)!;

    private static IEnumerable<int> Lit => Wheel.awardItemList.Index().Where(cell => cell.Item.select_go.ActiveSelf).Select(cell => cell.Index + 1);

    [Fact]
    public void TheLightStopsOnWhatWasWonAndEndsForPlacesThatTheRingLacks()
    {
        OpenWheel();
        Assert.Equal(14, Wheel.awardItemList.Count);
        Sight.Is("""
            (tab-sub-on) | Hunter's wheel | • | Tiger's wheel | • | Boss points
            (money-boss) | 20000
            [Grand Gear Chest] | [Keen Stone 5] | [Strong Tea] | [Gold 5000] | [Gear Chest] | Each draw brings 10 more.
            Spend them
            Draw once
            [Gem Pouch 2] | [Gem Pouch] | 30/1
            Draw ten times
            30/10
            [Hunter's Lot 2] | [Lair Pass] | Who Won What
            (tick-off) | Skip the light
            [Master's Stone 2] | [Fine Gear Chest] | [Keen Stone 3] | [Gold 2000] | [Sky Stone 2] | Draw once
            Draw ten times
            """, Wheel);
        // News of a task comes the same way.
        Tell(1009, 7, new S_C_UpdateBossTargetTask { list = [new() { nTaskId = 101, nSchedule = 2 }] });
        Assert.False(Wheel.isLotterying);

        var points = Player.Count(Money.BossPoints);
        Hands.Tap("Draw ten times");
        // On a slow line the second press of two comes before the answer.
        Wheel.TenClick();
        Hands.Wait(0.5f);
        Assert.True(Wheel.isLotterying);
        Assert.Equal(points + 100, Player.Count(Money.BossPoints));
        Hands.Tap("Draw once");
        Hands.Wait(0.3f);
        Assert.Contains("The light is still running.", Words);
        var won = Wheel.lotteryResult!.nPos.Distinct().Order().ToArray();
        Hands.Wait(40);
        Assert.False(Wheel.isLotterying);
        Assert.Equal(won, Lit);
        Assert.Contains($"]{Player.Count(5203)}[", Wheel.singleConsumeNum_lbl.Text);
        Assert.Contains($"{Player.Count(Money.BossPoints)}", Wheel.score_lbl.Text);

        // Every result is shown, whoever asked for it.
        MsgDispatch.SendMsg("GetItemEffect_Close", null, true);
        Hands.Wait(0.3f);
        Tell(1009, 7, Result(99));
        Assert.True(Wheel.isLotterying);
        Hands.Wait(5);
        Assert.False(Wheel.isLotterying);
        foreach (var button in (string[])["Accept", "Spend them"])
        {
            Hands.Tap(button);
            Hands.Wait(0.5f);
        }
        Hands.Wait(1);
        Assert.Contains("Exchange", Words);
    }

    [Fact]
    public void WhoeverSkipsTheLightSeesAtOnceWhatHeWonAndFindsItInTheList()
    {
        OpenWheel();
        Press("Tiger's wheel");
        Sight.Is("""
            Hunter's wheel | • | (tab-sub-on) | Tiger's wheel | • | Boss points
            (money-boss) | 20000
            [Tiger Saddlecloth] | [Sky Stone 2] | [Gold 20K] | [Pedlar's Basket] | [Strong Tea 3] | Each draw brings 10 more.
            Spend them
            Draw once
            [Grand Gear Chest] | [Fine Gear Chest] | 30/3
            <36004> | Draw ten times
            30/30
            [Hunter's Lot 6] | [Master's Stone 5] | Who Won What
            (tick-off) | Skip the light
            [Gold 10K] | [Elixir of Light] | [Lair Pass 2] | [Gem Pouch 3] | [Grand Gear Chest 2] | Draw once
            Draw ten times
            """, Wheel);
        Press("Skip the light", "Draw once");
        Assert.Equal(Wheel.lotteryResult!.nPos, Lit);
        Assert.Contains("You received", Words);
        // It stays until all is shown.
        Hands.Wait(1);
        Press("Accept", "Who Won What");
        Assert.Matches(@"^Who Won What\nLin Qingshan won .* x\d+\n", Sight.Of(Wheel.logPanel_go));
        // Next time nothing is lit; the light is still skipped, and who has too few lots is offered some.
        UIManager.GetInstance().CloseAll();
        Have(5203, 2);
        SystemOpenUtil.OpenPanel(Hunt);
        Press("Wheel");
        Sight.Is("""
            (tab-sub-on) | Hunter's wheel | • | Tiger's wheel | Boss points
            (money-boss) | 20010
            [Grand Gear Chest] | [Keen Stone 5] | [Strong Tea] | [Gold 5000] | [Gear Chest] | Each draw brings 10 more.
            Spend them
            Draw once
            [Gem Pouch 2] | [Gem Pouch] | 2/1
            Draw ten times
            2/10!
            [Hunter's Lot 2] | [Lair Pass] | Who Won What
            (tick-on) | Skip the light
            [Master's Stone 2] | [Fine Gear Chest] | [Keen Stone 3] | [Gold 2000] | [Sky Stone 2] | Draw once
            Draw ten times
            """, Wheel);
        Press("Draw ten times");
        Assert.Contains("Not enough Hunter's Lot.", Words);
        Assert.Contains("You have 2", Words);
    }

    [Fact]
    public void TheLicenceIsBoughtOnItsPageAndOpensItsHalf()
    {
        SystemOpenUtil.OpenPanel(Hunt);
        Hands.Wait(2);
        var track = Seen<BossPrivilegePanelData>();
        Press("lock_go", "Pay $30");
        Hands.Wait(1);
        Assert.Equal("Bought", track.price_lbl.Text);
        Tap(track.priviItemDic[3].getSpecialAward_btn);
        Hands.Wait(0.5f);
        Assert.Contains(3, Player.Keep<HuntPath>().Paid);
        // What a blessing does is explained.
        Press("0_52001");
        Assert.Equal("Steady Hand\n(31486) | Attack +10 with every level.", Sight.Of(Seen<CommonSkillDescPanelData>()));
    }

    [Fact]
    public void TheWayToMoreMarksLeadsOverTheTasksToTheGoals()
    {
        SystemOpenUtil.OpenPanel(Hunt);
        Hands.Wait(2);
        Press("Gain marks");
        Assert.True(Seen<BossTargetPanelData>());
        Press("Goals");
        Hands.Wait(1);
        Assert.True(UIManager.GetInstance().IsPanelDisplay("targetpanel"));
    }

    [Fact]
    public void WhoeverClosesThePageSeesHisPrizesAtOnce()
    {
        OpenWheel();
        Hands.Tap("Draw once");
        Hands.Wait(0.5f);
        Assert.True(Wheel.isLotterying);
        Hands.Tap("Rewards");
        Hands.Wait(1);
        Assert.Contains("You received", Words);
    }

    [Fact]
    public void ClaimedPrizesAreMarkedAndTheTrackLeadsToTheNextOne()
    {
        SystemOpenUtil.OpenPanel(Hunt);
        Hands.Wait(2);
        var track = Ui.Root.GetBelow<BossPrivilegePanelData>(inactive: false)!;
        Assert.Equal(20, track.priviItemDic.Count);
        Assert.Equal("270/310", Ui.Root.GetBelow<BossPrivilegeTargetPanelData>(inactive: false)!.exp_lbl.Text);
        Assert.Equal([3, 4, 5, 6], track.priviItemList.Where(level => level.canGetFreeAward).Select(level => level.privilegeLevel));
        Tap(track.priviItemDic[3].getNormalAward_btn);
        Hands.Wait(0.5f);
        Assert.True(track.priviItemDic[3].normalGetTips_go.Active);
        Assert.Contains(3, Player.Keep<HuntPath>().Free);
        Sight.Is("""
            Level 3 | Level 4 | Level 5 | Level 6 | Level 7 | Great prize
            For everybody | For everybody | For everybody | For everybody | For everybody | Level 10
            [Jade 20] | (tick) | [Jade 20] | [Jade 20] | [Jade 20] | [Jade 20] | (lock)
            [Jade 20]
            Claim | • | Claim | • | Claim | •
            Hunter's licence | Hunter's licence | Hunter's licence | Hunter's licence | Hunter's licence | Hunter's licence
            [Waking Gong] | [Waking Gong] | (31486) | [Waking Gong] | [Waking Gong] | (31486) | [Waking Gong] | [Hunter's Lot 3]
            [Keen Stone 5] | [Hunter's Lot] | [Waking Gong] | [Lair Pass] | [Keen Stone 5]
            (lock) | Hunter's licence
            [Hunter's Lot 3] | $30
            (lock) | (lock) | (lock) | (lock) | (lock) | Buy
            """, track);

        // A finger on one of the things draws the track along, no farther than it goes itself.
        var thing = Hands.PlaceOn(track.priviItemDic[6].specialItem_grid.Node.GetBelow<PubItemView>()!.quaBg_spr.Node);
        var before = track.priviItem_sv.Node.LocalPosition.X;
        Hands.Drag(thing, thing - new Vector2(100, 0), 0.3f);
        Assert.Equal(before - 100, track.priviItem_sv.Node.LocalPosition.X, 1f);

        Player.Reward(new Pile(19031, 20000));
        Hands.Wait(1);
        Hands.Tap("Claim all");
        Hands.Wait(1);
        Assert.True(track.buyTips_go.Active);
        Hands.Tap("Next track");
        Hands.Wait(1);
        Assert.Equal((2, 2), (Player.Keep<HuntPath>().Track, track.panelData!.nPrivilegeId));
        Assert.False(track.buyTips_go.Active);
        Player.Keep<HuntPath>().Free.UnionWith(Enumerable.Range(1, 19));
        ToServer.BossTarget.PrivilegeTrack();
        Hands.Wait(1);
        Tap(track.priviItemDic[20].getNormalAward_btn);
        Hands.Wait(0.5f);
        Assert.True(track.buyTips_go.Active);

        Player.Keep<HuntPath>().HasLicence = true;
        Player.Keep<HuntPath>().Paid.Add(19);
        ToServer.BossTarget.PrivilegeTrack();
        Hands.Wait(1);
        Sight.Is("""
            Level 19
            For everybody
            [Jade 20] | (tick)
            Hunter's licence
            [Waking Gong]
            [Keen Stone 5]
            """, track.priviItemDic[19]);
        Sight.Is("""
            Level 20
            For everybody
            [Jade 20] | (tick)
            Hunter's licence
            [Grand Gear Chest]
            [Waking Gong]
            [Hunter's Lot 3]
            Claim | •
            """, track.priviItemDic[20]);
        Assert.Equal("Bought", track.price_lbl.Text);
    }

    [Fact]
    public void ACardShowsWhatItPaysAndItsPriceUntilItIsBought()
    {
        SystemOpenUtil.OpenPanel(1352);
        Hands.Wait(1);
        var cards = Ui.Root.GetBelow<BossPrivilegeView>(inactive: false)!;
        Assert.Equal((31110, 300, 20, false), Shown());
        cards.RightClick();
        Hands.Wait(0.5f);
        Assert.Equal((31101, 680, 40, true), Shown());
        Sight.Is("""
            Boss Card
            • Opens the second throne hall, for level 45
            (medal-2) | Silver Card | • Its supreme bosses leave Grand Gear Chests
            • Bound jade and Waking Gongs at once
            • More bound jade and Strong Tea every day
            • It never runs out
            At once
            • | <31101> | [Bound jade 680] | [Waking Gong 3]
            Every day
            [Bound jade 40] | [Strong Tea 2]
            $68
            Buy
            """, cards);

        Press("Buy", "Pay $68");
        Hands.Wait(1);
        Assert.Equal(2, Player.Keep<BossCard>().Active);
        cards.LeftClick();
        var jade = Player.Count(Money.BoundJade);
        Press("Claim", "Claimed");
        Assert.Equal(jade + 300 + 20, Player.Count(Money.BoundJade));
        Assert.Contains("Come back tomorrow.", Words);
        Sight.Is("""
            Boss Card
            • Opens the first throne hall, for level 30
            (medal-3) | Bronze Card | • Its supreme bosses leave Grand Gear Chests
            • Bound jade and Waking Gongs at once
            • More bound jade and Strong Tea every day
            • It never runs out
            At once
            <31110> | • | [Bound jade 300] | [Waking Gong 2]
            Every day
            [Bound jade 20] | [Strong Tea]
            (grey) | Claimed
            """, cards);

        (int Figure, long AtOnce, long EachDay, bool HasPrice) Shown() => (
            cards.ui3DModel!.GetCacheUIModelData?.instanceID ?? 0, FirstOf(cards.lGrid_grid), FirstOf(cards.rGrid_grid),
            cards.price_lbl.Node.ActiveSelf);

        static long FirstOf(Grid prizes) => prizes.Node.GetBelow<PubItemView>(inactive: false)!.itemParam!.mZipNum;
    }

    /// <summary>The window of all bosses begins with a page whose number is that of the hunt.</summary>
    [Fact]
    public void PrizesThatWaitMarkTheHuntAndNotTheWorldBosses()
    {
        SystemOpenUtil.OpenPanel(1236);
        Hands.Wait(1);
        Assert.True(RedPointTipsData.HasRedPoint(Hunt));
        var tabs = Ui.Root.GetAllBelow<menuBtnView>(inactive: false);
        Assert.False(tabs.Single(tab => tab.Item?.UID == "123601").redPoint_go.ActiveSelf);
    }

    [Fact]
    public void WhatCanBeClaimedStandsFirstAndGoesWhenItIs()
    {
        SystemOpenUtil.OpenPanel(Hunt, 2);
        Hands.Wait(1);
        var first = Ui.Root.GetBelow<BossTargetTaskItemData>(inactive: false)!;
        var done = first.TaskID;
        first.GetClick();
        Hands.Wait(0.5f);
        Assert.DoesNotContain(done, Shown());
        Sight.Is("""
            Boss Hunt
            Rewards | • | Bosses and tasks leave trail marks. They raise your hunt level.
            7 | 60/340 | 18%
            (tab-side-on) | Tasks | •
            (tab-sub-on) | Every day | Lairs | • | Far lairs | • | New tasks every morning
            Wheel | •
            Defeat 8 bosses of any kind
            (Big_head_Boss_10) | 100 | [Hunter's Lot] | Go
            50% | 4/8
            Defeat 15 bosses of any kind
            (Big_head_Boss_30) | 100 | [Hunter's Lot] | Go
            47% | 7/15
            Defeat a world boss
            (Big_head_Boss_16) | 100 | [Hunter's Lot] | Go
            0% | 0/1
            Defeat 4 world bosses
            (Big_head_Boss_17) | 100 | [Strong Tea] | Go
            50% | 2/4
            Goals
            """, Ui.Root.GetBelow<BossPrivilegeTargetPanelData>(inactive: false)!);
        ToServer.BossTarget.BossTargetTasks();
        Hands.Wait(0.5f);
        Assert.DoesNotContain(done, Shown());
        Press("Lairs", "Claim");
        Sight.Is("""
            Boss Hunt
            Rewards | • | Bosses and tasks leave trail marks. They raise your hunt level.
            7 | 160/340 | 47%
            (tab-side-on) | Tasks | •
            Every day | (tab-sub-on) | Lairs | Far lairs | • | New tasks every morning
            Wheel | •
            Defeat 2 secret bosses
            (Big_head_Boss_26) | 100 | [Lair Pass] | Go
            50% | 1/2
            Defeat a VIP boss
            (Big_head_Boss_22) | 100 | [Hunter's Lot] | Go
            0% | 0/1
            Defeat 2 power bosses
            (Big_head_Boss_24) | 100 | [Strong Tea] | Go
            50% | 1/2
            Defeat a supreme boss
            (Big_head_Boss_3) | 100 | [Lair Pass] | Go
            0% | 0/1
            Goals
            """, Seen<BossPrivilegeTargetPanelData>());
        Press("Every day");

        BossTargetNode[] tasks = [new() { nTaskId = 101 }, new() { nTaskId = 103, nState = 1 }, new() { nTaskId = 102, nState = 1 }];
        Tell(1009, 3, new S_C_BossTargetPanel { nPrivilegeId = 1, list = [.. tasks] });
        Assert.Equal([102, 103, 101], Shown());
        Tell(1009, 7, new S_C_UpdateBossTargetTask { list = [new() { nTaskId = 101, nSchedule = 2 }] });
        Assert.StartsWith("2/", Ui.Root.GetAllBelow<BossTargetTaskItemData>(inactive: false).Last().progress_lbl.Text);

        static IEnumerable<int> Shown() => Ui.Root.GetAllBelow<BossTargetTaskItemData>(inactive: false).Select(item => item.TaskID);
    }

    [Theory]
    [InlineData(1236, typeof(WorldBossPanelData))]
    [InlineData(1179, typeof(PersonalBossPanelData))]
    [InlineData(1104, typeof(SecretBossPanelData))]
    [InlineData(1107, typeof(VIPBossPanelData))]
    [InlineData(1302, typeof(PowerBossPanelData))]
    [InlineData(123602, typeof(SupremeBossPanelData))]
    [InlineData(1237, typeof(MountBossPanelData))]
    [InlineData(1105, typeof(CrossServerBossPanelData))]
    public void EveryTaskLeadsToItsBosses(int kind, Type page)
    {
        foreach (var (id, _) in JsonDB.BossTargetTaskDBDict.Where(task => task.Value._taskType == kind))
        {
            SystemOpenUtil.OpenPanel(Hunt, 2);
            Hands.Wait(1);
            var item = Ui.Root.GetBelow<BossTargetTaskItemData>(inactive: false)!;
            item.InitTaskData(new() { nTaskId = id }, 1);
            item.GetClick();
            Hands.Wait(1);
            var bosses = Ui.Root.GetBelow<BossPageView>(inactive: false)!;
            Assert.IsType(page, bosses);
            Assert.NotNull(JsonDB.Get_mondefDB(bosses.curItem!.Monster));
            // Whom he would meet there, where, and for what.
            Assert.True(bosses.ui3DModel!.GetCacheUIModelData is { instanceID: > 0 });
            Assert.NotEqual("", bosses.place_lbl.Text);
            Assert.NotNull(bosses.itemsParent_grid.Node.GetBelow<PubItemView>(inactive: false));
        }
    }

    private static S_C_LotteryResult Result(params int[] places)
    {
        var result = new S_C_LotteryResult();
        result.nPos.AddRange(places);
        return result;
    }

    private void OpenWheel()
    {
        Preferences.DeleteKey("BossTargetTreasurePanelData_JumpAnim");
        SystemOpenUtil.OpenPanel(Hunt);
        Hands.Wait(1);
        Hands.Tap("Wheel");
        Hands.Wait(1);
    }
}
