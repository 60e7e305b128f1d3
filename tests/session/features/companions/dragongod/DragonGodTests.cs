using System.Numerics;
using DragonGodTarget;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class DragonGodTests : AtTheBag
{
    private const int Favour = 19044, Fruit = 6423, Scale = 6422, SilverNeedle = 3402;
    private const int Gods = 1351, River = 1, Boss = 1106, Grown = 1201, Points = 1203, MoreMonsters = 1206, HighPass = 13511, Pets = 131903;

    private static DragonTargetPanelView Panel => Ui.Root.GetBelow<DragonTargetPanelView>(inactive: false)!;

    private GodPath Path => Player.Keep<GodPaths>().Of[River];

    [Fact]
    public void DeedsBringTasksRewardsAndTheNextChapter()
    {
        Begin();
        Player.Reward(new Pile(SilverNeedle, 3));
        for (var point = 0; point < 3; point++) ToServer.StarPulse.OpenOrRaiseVein(new() { nAttriId = 100010000 + point, nClickType = 1 });
        Assert.Contains("Defeat 60 monsters", Words);
        // What was done before does not count.
        Player.Did(Deed.Won, 113101, 2);
        Hands.Wait(0.5f);
        Assert.Contains("Win 2 fights in dungeons", Words);
        Press("gotoDragonGodTarget_go");
        Hands.Wait(1);
        Assert.Equal(34521, Panel.modle_spr.Node.Get<UI3DModel>()!.GetCacheUIModelData!.instanceID);
        Sight.Is("""
            Win 2 fights in dungeons | •
            [Dragon Fruit 3] | [Dragon favour 10] | Claim
            100% | 2/2 | Pass +10
            Defeat 60 monsters
            [Dragon Fruit 3] | [Dragon favour 10] | Go
            0% | 0/60 | Pass +10
            Strengthen gear 5 times
            [Dragon Fruit 3] | [Dragon favour 10] | Go
            0% | 0/5 | Pass +10
            Raise your mount to tier 2
            [Dragon Fruit 3] | [Dragon favour 10] | Go
            50% | 1/2 | Pass +10
            Merge things 2 times
            [Dragon Fruit 3] | [Dragon favour 10] | Go
            0% | 0/2 | Pass +10
            Defeat a boss
            """, Panel.tagetChapter_sv);
        var first = Ui.Root.GetBelow<dragonTargetChapterItmeView>(inactive: false)!;
        var prizes = first.item_grid.Node.GetAllBelow<PubItemView>(inactive: false).Select(prize => prize.itemParam!.mTypeID);
        Assert.Equal([Fruit, Favour], prizes);
        var favour = Player.Count(Favour);
        Press("Claim");
        Assert.Equal((favour + 10, 3), (Player.Count(Favour), Player.Count(Fruit)));

        foreach (var task in JsonDB.DragonGodTaskDBDict.Values.Where(task => task._dragon_type == River && task._chapter == 1))
        {
            var goal = Goal.Read(task._extraParam);
            Player.Did(goal.Deed, goal.Of, task._maxNum);
            ToServer.DragonGodTarget.ClaimTaskReward(new() { nTaskId = task._id });
        }
        Hands.Wait(0.5f);
        Assert.Equal((2, 6, 18), (Path.Chapter, Path.Tasks.Count, Player.Count(Fruit)));
        Assert.Contains("Chapter 2", Words);
        Sight.Is("""
            ☀ | 6
            •
            2 | [Dragon favour 60] | (stamp-ready)
            •
            4 | [Dragon Scale 2] | (stamp-ready)
            •
            6 | [Dragon favour 60] | (stamp-ready)
            8 | [Dragon Scale 2]
            10 | [Dragon favour 60]
            """, Panel.chapterInfo_go);
        // It has come to the third reward of six.
        Assert.Equal(2.5f / 6, Panel.bar_spr.FillAmount, 3);
        // Nor do the deeds of the last chapter, but a level that was reached is reached, and points that were lit shine.
        Assert.Equal((0, 36, 3), (Progress(MoreMonsters), Progress(Grown), Progress(Points)));

        // One for every two tasks. A step of the track is claimed by a tap on its thing.
        Assert.Equal(3, Panel.OpenInfo!.list[0].expRewardList.Count(step => step.nState == 1));
        favour = Player.Count(Favour);
        Hands.Tap(Hands.Buttons().First(button => button.Node.GetAbove<targetAwardItemView>()).Place);
        ToServer.DragonGodTarget.ClaimExperienceReward(new() { nDragonTypeId = River, nId = 1 });
        Hands.Wait(0.5f);
        Assert.Equal((favour + 60, 1), (Player.Count(Favour), Path.Steps.Single()));
        Assert.Contains("2 | [Dragon favour 60] | (stamp-claimed)", Sight.Of(Panel.chapterInfo_go));
        LogInAgain();
        Assert.Equal((2, 1), (Path.Chapter, Path.Steps.Single()));

        static int Progress(int task) => Panel.OpenInfo!.list[0].taskList.Single(each => each.nTaskId == task).nProgress;
    }

    [Fact]
    public void AGrownPetAndAMountOfTheBestTierCountForTheGods()
    {
        Command("/level 30");
        Player.Reward(new Pile(4791, 1), new Pile(4621, 60), new Pile(4603, 300));
        ToServer.HousePet.ActivateHousePet(new() { id = 1 });
        ToServer.HousePet.RaiseLevelOfHousePet(new() { id = 1, useAll = 1 });
        for (var tier = 0; tier < 3; tier++) ToServer.mount.AdvanceMountAsFarAsPossible();
        Hands.Wait(1);
        Command("/level 46");
        Hands.Wait(3);
        // A mount that did not come so far by attempts counts as well.
        Player.Keep<Deeds.DeedBook>().Ever[Deed.Reached].Remove(123501);
        LogInAgain();
        SystemOpenUtil.OpenPanel(Gods);
        Hands.Wait(1);
        var tasks = Panel.OpenInfo!.list.SelectMany(god => god.taskList).ToDictionary(task => task.nTaskId, task => task.nState);
        Assert.Equal((1, 1), (tasks[1104], tasks[2105]));
    }

    [Fact]
    public void TheHighPassAddsItsRewardsToLevelsThatWereClaimed()
    {
        Begin();
        Path.Experience = 20;
        Press("gotoDragonGodTarget_go");
        Hands.Wait(1);
        Press("Pass");
        Press("Claim");
        Assert.Equal((2, 0), (Player.Count(Fruit), Player.Count(Scale)));
        Sight.Is("""
            Level | 1 | 33% | 5/15
            For everybody | Golden Pass
            1 | [Dragon Fruit 2] | (stamp-claimed) | [Dragon Scale] | [Bound jade 20] | Golden pass only
            2 | [Silver 2000] | [Dragon Fruit 5] | [Bound jade 20] | Not reached
            3 | [Dragon Fruit 2] | [Dragon Scale] | [Bound jade 20] | Not reached
            4 | [Silver 2000] | [Dragon Fruit 5] | [Bound jade 20] | Not reached
            """, Panel.shopInfo_go);
        Assert.Contains(Global.GetTip("DGT_Tip"), Words);
        Assert.Contains("Not reached", Words);
        Hands.Wait(1);
        Assert.False(RedPointTipsData.HasRedPoint(Gods));

        Press("active_go");
        Sight.Is("""
            Golden Pass
            Yours at once
            [Dragon Scale] | [Bound jade 20]
            All of the golden pass
            [Dragon Scale 4] | [Bound jade 160] | [Dragon Fruit 15] | [Dragon Egg]
            $30
            """, Ui.Root.GetBelow<dragonGodActivePanelView>(inactive: false)!);
        Press("buy_go");
        Press("Pay");
        Hands.Wait(1);
        Assert.True(Path.HasHighPass);
        Assert.Null(Ui.Root.GetBelow<dragonGodActivePanelView>(inactive: false));
        // His first payment has also made him a VIP.
        Press("Cancel");
        Assert.True(RedPointTipsData.HasRedPoint(Gods));
        Press("Claim");
        Assert.Equal((2, 1), (Player.Count(Fruit), Player.Count(Scale)));
        ToServer.DragonGodTarget.ClaimBattlePassReward(new() { nId = 101 });
        ToServer.DragonGodTarget.ClaimBattlePassReward(new() { nId = 103 });
        Hands.Wait(0.5f);
        Assert.Equal([1], Path.High);
        Assert.Equal(8, Panel.OpenInfo!.list[0].battlePass!.list.Count);
        GameSdkManager.instance.SDK_Pay(HighPass, "");
        Hands.Wait(0.5f);
        Press("Pay");
        Assert.Contains("You have this pass already.", Words);
    }

    [Fact]
    public void GiftsAreSoldOutAndTheSecondGodWaits()
    {
        Begin();
        // A task of the second one is done already.
        Player.Did(Deed.Reached, Pets, 8);
        Press("gotoDragonGodTarget_go");
        Hands.Wait(1);
        Press("Ember God Lv 46");
        Assert.Contains("You need Lv 46", Words);
        // Nothing of his calls for a visit yet.
        Assert.Empty(Panel.OpenInfo!.list[1].giftList);
        Assert.All(Panel.OpenInfo.list[1].taskList, task => Assert.Equal(0, task.nState));
        ToServer.DragonGodTarget.BuyGiftPack(new() { nId = 201 });
        ToServer.DragonGodTarget.ClaimTaskReward(new() { nTaskId = 2101 });
        ToServer.DragonGodTarget.ClaimTaskReward(new() { nTaskId = Boss });
        ToServer.DragonGodTarget.ClaimExperienceReward(new() { nDragonTypeId = River, nId = 1 });
        ToServer.DragonGodTarget.ClaimExperienceReward(new() { nDragonTypeId = River, nId = 99 });
        Hands.Wait(0.5f);
        Assert.Equal(50, Player.Count(Favour));

        Press("Gifts");
        for (var i = 0; i < 6; i++) ToServer.DragonGodTarget.BuyGiftPack(new() { nId = 101 });
        Hands.Wait(0.5f);
        Assert.Equal((0, 10), (Player.Count(Favour), Player.Count(Fruit)));
        var gift = Ui.Root.GetBelow<dragonTargetGiftItemView>(inactive: false)!;
        Assert.False(gift.rp_go.ActiveSelf);
        Assert.Contains("Left 5 | (grey) | Buy", Sight.Of(Panel.tagetChapter_sv));
        Player.Reward(new Pile(Favour, 500));
        Hands.Wait(0.5f);
        Assert.True(gift.rp_go.ActiveSelf);
        Sight.Is("""
            Taste of Fruit | (money-dragon-god) | 10
            [Dragon Fruit 2] | •
            Left 5 | Buy
            Basket of Fruit | (money-dragon-god) | 50
            [Dragon Fruit 10] | •
            Left 5 | Buy
            Loose Scale | (money-dragon-god) | 20
            [Dragon Scale] | •
            Left 5 | Buy
            Handful of Scales | (money-dragon-god) | 60
            [Dragon Scale 3] | •
            Left 3 | Buy
            Egg in Straw | (money-dragon-god) | 100
            [Dragon Egg] | •
            Left 1 | Buy
            """, Panel.tagetChapter_sv);
        // Beside the tip, which tells where favour comes from.
        Hands.Tap(Vector2.One);
        var buy = Hands.PlaceOn(gift.buy_go);
        for (var i = 0; i < 7; i++)
        {
            Hands.Tap(buy);
            Hands.Wait(0.2f);
        }
        Assert.Equal((450, 20), (Player.Count(Favour), Player.Count(Fruit)));
        Assert.Equal(0, Panel.OpenInfo.list[0].giftList.Single(gift => gift.nId == 101).nCanBuyNum);
        // What is sold out goes to the end.
        gift = Ui.Root.GetAllBelow<dragonTargetGiftItemView>(inactive: false)[^1];
        Assert.Equal(("Left 0", false), (gift.count_lbl.Text, gift.buy_go.ActiveSelf));

        // On a slow line he looks at the other god before the answer is there.
        Command("/level 46");
        Hands.Wait(3);
        World.HoldsBack = true;
        Press("Buy");
        Press("Ember God Lv 46");
        World.HoldsBack = false;
        Hands.Wait(0.5f);
        Press("River God");
        Assert.Contains("Left 4 | Buy", Sight.Of(Panel.tagetChapter_sv));
    }

    [Fact]
    public void AnswersThatNameNothingBreakNoPanel()
    {
        Begin();
        Press("gotoDragonGodTarget_go");
        Tell(2053, 3, new S_C_ReqGetExpReward { nDragonTypeId = 7, nId = 7 });
        Tell(2053, 4, new S_C_ReqGetTaskReward());
        Tell(2053, 5, new S_C_ReqBuyGift { singleGift = new() { nId = 77 } });
        Tell(2053, 6, new S_C_ReqGetBattlePassRwd());
        var strange = new DragonGodTargerNode { nDragonTypeId = River, taskList = { new TaskDataNode { nTaskId = 77 } } };
        Tell(2053, 2, new S_C_OpenDragonGodTargetPanel { list = { strange } });
        foreach (var page in new[] { "Gifts", "Pass", "Chapter" }) Press(page);
        Tell(2053, 2, new S_C_OpenDragonGodTargetPanel());
        Press("Pass");
        Assert.NotNull(Panel);
    }

    private void Begin()
    {
        Command("/level 36");
        Hands.Wait(3);
    }
}
