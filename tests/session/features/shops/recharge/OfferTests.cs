using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class OfferTests : Shopper
{
    private const int FirstBuy = 10003, DailyBuy = 10000, Special = 10001, Packs = 10078, RedDays = 10011, Road = 2221, GreatGift = 222204;
    private const int Stone = 1217, Robe = 4762, PerfectStone = 3004, Pet = 4793, Moths = 4765, LittlePack = 501, AllLittlePacks = 507;

    /// <summary>What all purchases have cost him.</summary>
    private long Spent => Deeds.Total(Player, new Goal(Deed.Recharged));

    [Fact]
    public void TheFirstPurchaseBringsGiftsOnThreeDaysAndOneForTheQuick()
    {
        Open(FirstBuy);
        Sight.Is("""
            The First Gift
            Buy anything once. The gifts come for three days.
            (tab-top-on) | Day 1 | Day 2 | Day 3
            [White Crane Robe] | [Perfect Stone]
            <61102>
            White Crane Robe | Perfect Stone
            [Strengthening Stone 20] | [Purse of Silver 2] | [Pedlar's Basket]
            Recharge
            A gift for the quick
            [Perfect Stone 1] | [Strengthening Stone 30] | [Purse of Silver 3] | __:__:__ left | (grey) | Claim
            For whoever buys before the time is up
            """, Seen<schlpanelData>()!);
        Press("Recharge");
        Assert.True(Seen<VIPPanelBaseView>());
        Assert.Contains("Jade for play money", Words);
        UIManager.GetInstance().CloseAll();
        Buy(1);
        Open(FirstBuy);
        var stones = Player.Count(PerfectStone);
        Tap(Seen<schlpanelData>()!.get_go);
        Hands.Wait(0.4f);
        Assert.Equal((1, stones + 1), (Player.Count(Robe), Player.Count(PerfectStone)));
        var offer = Seen<schlpanelData>()!;
        Sight.Is("""
            The First Gift
            Buy anything once. The gifts come for three days.
            Day 1 | (tab-top-on) | Day 2 | Day 3
            [Paper Lantern, Alive] | [Moon in a Cup]
            <35003>
            Paper Lantern, Alive | Moon in a Cup
            [Strengthening Stone 20] | [Hoof Pill 5] | [Purse of Silver 2]
            (grey) | Not yet
            A gift for the quick
            [Perfect Stone 1] | [Strengthening Stone 30] | [Purse of Silver 3] | Claim
            For whoever buys before the time is up
            """, offer);
        Assert.Equal(WidgetEffect.Grey, offer.get_go.Get<Sprite>()!.Effect);
        // Each gift stands in one of the two rows.
        Assert.Equal(offer.awardDic[1].itemList.Count, offer.upRewardItemList.Count + offer.downRewardItemList.Count);
        Tap(Seen<schlpanelData>()!.awardGet_go);
        Hands.Wait(0.4f);
        Assert.Equal(stones + 2, Player.Count(PerfectStone));
        Assert.False(Seen<schlpanelData>()!.award_go.Active);

        ToServer.CareerFirstRecharge.ClaimDay(new() { id = 1 });
        ToServer.CareerFirstRecharge.ClaimDay(new() { id = 2 });
        ToServer.CareerFirstRecharge.ClaimDay(new() { id = 9 });
        ToServer.CareerFirstRecharge.ClaimLimitedReward();
        Hands.Wait(0.4f);
        Assert.Equal((1, stones + 2), (Player.Count(Robe), Player.Count(PerfectStone)));

        Command("/day 1");
        ToServer.CareerFirstRecharge.ClaimDay(new() { id = 2 });
        ToServer.CareerFirstRecharge.ClaimDay(new() { id = 3 });
        Hands.Wait(0.6f);
        Assert.Equal((1, 0), (Player.Count(Pet), Player.Count(Moths)));
        Command("/day 1");
        Press("Claim");
        Assert.Equal((1, 1), (Player.Count(Pet), Player.Count(Moths)));
        Assert.Null(Seen<schlpanelData>());
        Assert.False(SystemOpenUtil.CheckUIDOpen(FirstBuy.ToString()));
    }

    [Fact]
    public void SoulJadeIsNoFirstPurchaseAndWhoeverBuysLateMissesOnlyTheGiftForTheQuick()
    {
        Own(19046, 6);
        ToServer.misc.PayRechargeWithCashPoints(new() { nRechargeType = LittlePack });
        ToServer.CareerFirstRecharge.ClaimDay(new() { id = 1 });
        Hands.Wait(0.3f);
        Assert.Equal((0, 0), (Player.Count(19046), Player.Count(Robe)));
        Command("/day 2");
        Buy(1);
        var stones = Player.Count(PerfectStone);
        ToServer.CareerFirstRecharge.ClaimLimitedReward();
        Hands.Wait(0.3f);
        Assert.Equal(stones, Player.Count(PerfectStone));
        ToServer.CareerFirstRecharge.ClaimDay(new() { id = 1 });
        Hands.Wait(0.3f);
        Assert.Equal(stones + 1, Player.Count(PerfectStone));
    }

    /// <summary>It brings back all icons, which would cover the button.</summary>
    [Fact]
    public void TheNoteOnTheFirstPurchaseWaitsWhereAButtonLeadsOut()
    {
        const string Note = "A gift comes with your first purchase.";
        // It hung there when the offer opened.
        Hands.Wait(2);
        Command("/go secret1 57 34");
        Hands.Wait(4);
        Command("/day 2");
        Hands.Wait(2);
        Assert.DoesNotContain(Note, Words);
        Assert.DoesNotContain(Hands.Buttons(), button => button.Words == "Dungeons");
        Command("/go lanternford 60 54");
        Hands.Wait(4);
        Command("/day 3");
        Hands.Wait(2);
        Assert.Contains(Note, Words);
    }

    [Fact]
    public void ADaysPurchasesReachTierAfterTierAndBeginAnew()
    {
        Buy(1);
        Open(DailyBuy);
        var logic = Seen<MRCZData>()!.Logic!;
        Sight.Is("""
            •
            Spend $6
            Gifts of the Day
            Whatever you buy counts until five in the morning.
            (tab-top-on) | Spend $30
            20% | 6 / 30!
            Spend $68
            <36004>
            [Perfect Stone] | [Strengthening Stone 20] | [Pedlar's Basket] | [Hoof Pill 5]
            Spend $198
            Recharge
            Tiger Saddlecloth for $68
            """, Seen<MRCZData>()!);
        Assert.Equal((30, 6), (logic.mKey, logic.CurrMoney));
        Assert.Single(Seen<MRCZData>()!.Node.GetAllBelow<UI3DModel>(inactive: false)); // the prize
        var stones = Player.Count(Stone);
        Assert.True(RedPointTipsData.HasRedPoint(DailyBuy));
        Press("Spend $6", "Claim");
        Sight.Is("""
            (tab-top-on) | Spend $6
            Gifts of the Day
            Whatever you buy counts until five in the morning.
            Spend $30
            100% | 6 / 6
            Spend $68
            <36004>
            [Strengthening Stone 10] | [Purse of Silver] | [Hay 10]
            Spend $198
            (grey) | Claimed
            Tiger Saddlecloth for $68
            """, Seen<MRCZData>()!);
        Assert.Equal(stones + 10, Player.Count(Stone));
        Assert.True(Hands.WaitFor(() => !RedPointTipsData.HasRedPoint(DailyBuy)));
        Assert.Equal((6, 4), (logic.mKey, logic.TBBG.Count));
        // What he spends later in the day opens no tier again.
        Buy(1);
        foreach (var tier in new[] { "6", "30", "7", "0", "x" }) ToServer.FirstRecharge.ClaimTier(tier);
        Hands.Wait(0.4f);
        Assert.Equal(stones + 10, Player.Count(Stone));
        Command("/day 1");
        Assert.Equal((0, 0), (logic.CurrMoney, logic.InfoDic[6].nButton));
        Buy(1);
        Press("Claim");
        Assert.Equal(stones + 20, Player.Count(Stone));

        // What he leaves lying is his all the same.
        Command("/day 1");
        Buy(1);
        Command("/day 1");
        Command("/day 1");
        var letter = Assert.Single(Letters.Of(Player.Role), letter => letter.Title == "Gifts of the Day");
        Assert.Contains(letter.Things, thing => (thing.Type, thing.Count) == (Stone, 10));
        Assert.Equal((0, 0), (logic.CurrMoney, logic.InfoDic[6].nButton));
    }

    [Fact]
    public void ASpecialOfferIsBoughtClaimedAndFollowedByTheNext()
    {
        Open(Special);
        Press("close");
        Assert.Null(Seen<FanLiData>());
        Open(Special);
        Sight.Is("""
            A Pair Like No Other
            Both of them and all that comes along for a single price
            <61103> | + | <37003>
            [Sovereign Armour] | [Night Feathers] | [Perfect Stone 2] | [Moon in a Cup 2] | [Pedlar's Basket 3] | All for | $30 | Buy
            """, Seen<FanLiData>()!);
        Press("Buy", "Pay $30");
        Confirm.Close();
        Buy(401);
        Assert.Equal(30, Spent);
        Assert.Contains("| All for | $30 | Claim", Sight.Of(Seen<FanLiData>()!));
        Press("Claim");
        Assert.Equal((1, 1), (Player.Count(4763), Player.Count(4764)));
        Assert.Null(Seen<FanLiData>());
        ToServer.tehui.ClaimSpecialOffer();
        Hands.Wait(0.3f);
        Assert.Equal(1, Player.Count(4763));
        Command("/day 1");
        Open(Special);
        Assert.Equal(2, Seen<FanLiData>()!.Logic!.nID);
        Assert.Contains("<36005> | + | <37005>", Sight.Of(Seen<FanLiData>()!));
        Buy(401);
        Press("Claim");
        Assert.Equal((1, 1), (Player.Count(4763), Player.Count(4767)));
    }

    [Fact]
    public void AllPacksTogetherAreOnlyForWhoeverHasNone()
    {
        Command("/level 31");
        Open(Packs);
        Sight.Is("""
            Packs
            (tab-side-on) | Little
            Packed by hand
            _ d __:__:__ left
            Great | One of each in a week. Those you have bought wait here.
            Small Pack | Fair Pack | Fine Pack | All of them
            Take all at once, and this comes on top.
            [Pedlar's Basket] | [Perfect Stone] | [Moon in a Cup]
            (stage-red)
            [Perfect Stone] | [Strengthening Stone 40] | [Purse of Silver 5] | [Strengthening Stone 20] | [Hay 10]
            [Strengthening Stone 15] | [Purse of Silver 2] | [Hay 10] | [Strengthening Stone 20] | [Hoof Pill 5] | [Purse of Silver 3]
            [Pedlar's Basket 2] | [Wicker Basket]
            $6 | $12 | $30 | All for $40
            """, Seen<CztgPanelView>()!);
        Press("$6", "Pay $6");
        Confirm.Close();
        Hands.Wait(0.3f);
        var panel = Seen<CztgPanelView>()!;
        Assert.StartsWith("Packs\n(tab-side-on) | Little | •\n", Sight.Of(panel));
        Assert.EndsWith("•\nClaim | $12 | $30 | (grey) | All for $40", Sight.Of(panel));
        Press("Claim");
        Assert.DoesNotContain("•", Sight.Of(panel));
        var stones = Player.Count(Stone);
        Assert.Contains("(stamp-claimed) | $12 | $30 | (grey) | All for $40", Sight.Of(panel));
        panel.OnekeyBuyClick();
        Hands.Wait(0.4f);
        Assert.Contains("You have bought some of them already.", Words);
        Assert.DoesNotContain("Pay $40", Words);
        Assert.Equal([2, 0, 0], panel.panelMsg!.giftList.Select(pack => pack.nState));
        ToServer.GameActivity.ClaimSpecialPurchasePack(new() { nIconId = 10121, nId = LittlePack });
        ToServer.GameActivity.ClaimSpecialPurchasePack(new() { nIconId = 10121, nId = 502 });
        ToServer.GameActivity.ClaimSpecialPurchasePack(new() { nIconId = 10121, nId = 504 });
        Buy(LittlePack);
        Buy(AllLittlePacks);
        Assert.Equal((stones, 6), (Player.Count(Stone), Spent));
        Buy(502);
        Command("/day 7");
        panel.SendMsg(10121);
        Hands.Wait(0.4f);
        Assert.Equal([0, 1, 0], panel.panelMsg!.giftList.Select(pack => pack.nState));
        Press("Claim");
        Assert.Equal(stones + 20, Player.Count(Stone));
        Assert.All(panel.panelMsg!.giftList, pack => Assert.Equal(0, pack.nState));

        Assert.Equal(WidgetEffect.None, panel.onekeyBuy_go.Get<Sprite>()!.Effect);
        Press("All for $40", "Pay $40");
        Assert.Equal(stones + 40, Player.Count(Stone));
        Assert.All(panel.panelMsg!.giftList, pack => Assert.Equal(1, pack.nState));
    }

    [Fact]
    public void WhatWasPaidAndWhatWasClaimedOutlastALogin()
    {
        Buy(401);
        ToServer.CareerFirstRecharge.ClaimDay(new() { id = 1 });
        Hands.Wait(0.3f);
        LogInAgain();
        ToServer.CareerFirstRecharge.ClaimDay(new() { id = 1 });
        Open(Special);
        Press("Claim");
        Assert.Equal((1, 1), (Player.Count(Robe), Player.Count(4763)));
        LogInAgain();
        Assert.False(SystemOpenUtil.CheckUIDOpen(Special.ToString()));
    }

    [Fact]
    public void ATenthOfTheJadeSpentInSevenDaysComesBackOnce()
    {
        Own(Money.Jade, 1000);
        Player.Pay(new Pile(Money.Jade, 500));
        Own(Money.BoundJade, 100);
        Player.Pay(new Pile(Money.BoundJade, 100)); // of jade alone
        Command("/day 1");
        Player.Pay(new Pile(Money.Jade, 305));
        Assert.True(Player.HandOver(new Pile(Money.Jade, 100)));
        Command("/day 5");
        ToServer.SevenDayRedPacket.OpenSevenDayRedPacket();
        Hands.Wait(0.3f);
        Assert.Equal(95, Player.Count(Money.Jade));
        Command("/day 1");
        Player.Pay(new Pile(Money.Jade, 45));
        Open(RedDays);
        Assert.Equal([50, 30, -1, -1, -1, -1, -1], Seen<HongBaoData>()!.Logic!.panelInfo!.tabDiamond);
        Assert.Contains("\n50 | 30 | 0\n", Sight.Of(Seen<HongBaoData>()!));
        Assert.Contains("Put aside | (money-jade) | 80 | Claim", Sight.Of(Seen<HongBaoData>()!));
        Press("Claim");
        Assert.Equal(130, Player.Count(Money.Jade));
        Assert.Null(Seen<HongBaoData>());
        ToServer.SevenDayRedPacket.OpenSevenDayRedPacket();
        Hands.Wait(0.3f);
        Assert.Equal(130, Player.Count(Money.Jade));
    }

    [Fact]
    public void WhoPutNothingAsideIsCalledToNothing()
    {
        Assert.True(SystemOpenUtil.CheckUIDOpen(RedDays.ToString()));
        Command("/day 7");
        Hands.Wait(0.3f);
        Assert.False(SystemOpenUtil.CheckUIDOpen(RedDays.ToString()));
    }

    [Fact]
    public void TheRoadIsClaimedOnceItsTasksAreDone()
    {
        Command("/level 44");
        Hands.Wait(0.5f);
        var icon = LittleMapData.Instance!.iconsManagerData.Logic.buttonDic.Keys.Single(icon => icon.UID == Road);
        Assert.Matches(@"^\d+ d \d\d:\d\d:\d\d$", icon.TimeLabel.Text);
        Command("/day 29");
        Global.uiMsgReceive!.flyUpRodeData!.cd = 9;
        Open(Road);
        ToServer.misc.ClaimRoadOfAscensionReward();
        Sight.Is("""
            Road of Ascension | On the way
            Slay monsters: 0 / 300
            Slay bosses: 0 / 3 | Go
            Strengthen your gear: 0 / 10 | Go
            Log in on different days: 2 / 3
            At its end
            <61103 37004>
            [Plum Bubble 1] | [Moon in a Cup 3] | [Perfect Stone 3] | [Pedlar's Basket 3] | [Strengthening Stone 80]
            Life | Base attack
            250 | 5
            Buy the road, do the four tasks, claim. What it adds stays with you.
            Buy for $68 | To the bosses
            """, Seen<FlyUpRoadPanelData>()!);
        Press("Buy for $68", "Pay $68");
        Confirm.Close();
        Press("Claim");
        Assert.Equal(0, Player.Count(4771));
        // It is no longer sold, but whoever has bought it may take his time.
        Command("/day 2");
        Hands.Wait(9);
        Assert.True(icon.Node.ActiveSelf);
        Buy(3801);
        Assert.Equal(68, Spent);
        foreach (var (deed, of, count) in new[] { (Deed.Slew, 0, 300), (Deed.SlewBoss, 0, 3), (Deed.Played, 104803, 10), (Deed.Came, 0, 3) }) Player.Did(deed, of, count);
        var life = Player.MostLife;
        Press("Claim");
        Assert.Equal((1, life + 250), (Player.Count(4771), Player.MostLife));
        Assert.Null(Seen<FlyUpRoadPanelData>());
        Assert.False(icon.Node.ActiveSelf);
    }

    [Fact]
    public void LettersBringTheRebates()
    {
        Command("/level 38");
        Open(10081);
        Assert.Equal(2, Ui.Root.GetAllBelow<RechargeActivityButton>(inactive: false).Count());
        Sight.Is("""
            Rebates
            One purchase | (row-on) | More for your money | Recharge
            Spend this much in a single purchase, and a letter brings the gifts. Each once a week. | Shop
            All week
            (money-jade) | Spend 30 dollars at once | (31036) | (31137)
            20 | 3
            (money-jade) | Spend 68 dollars at once | (30745) | (31036) | (31143)
            1 | 30 | 1
            <32015> | (money-jade) | Spend 128 dollars at once | (31265) | (30745) | (31143) | (30972)
            1 | 2 | 2 | 1
            (money-jade) | Spend 328 dollars at once | (31265) | (30745) | (30972) | (31143)
            4 | 5 | 3 | 5
            """, Seen<RechargeActivityData>()!);
        Buy(2);
        Buy(2);
        Buy(1);
        Assert.Equal(2, Rebates());
        Assert.Contains("30 dollars: the letter is on its way", Words);
        Press("All week");
        Sight.Is("""
            Rebates
            One purchase | More for your money | Recharge
            All that you spend until Monday adds up. Letters bring the gifts. | Shop
            All week | (row-on)
            (money-jade) | 50 dollars: the letter is on its way | (31143) | (31036) | (30981)
            1 | 20 | 20
            (money-jade) | Spend 150 dollars. So far: 66 | (30745) | (30553) | (30835)
            2 | 3 | 10
            <32015> | (money-jade) | Spend 300 dollars. So far: 66 | (31265) | (30745) | (30553) | (30972)
            2 | 3 | 5 | 2
            (money-jade) | Spend 600 dollars. So far: 66 | (31316) | (31265) | (30745) | (31143)
            1 | 4 | 6 | 6
            """, Seen<RechargeActivityData>()!);
        Assert.Contains("50 dollars: the letter is on its way", Ui.Root.GetAllBelow<RechargeRow>(inactive: false).Select(row => row.labelText.Text));
        Command("/day 7");
        Buy(2);
        Assert.Equal(3, Rebates());
        Press("Recharge");
        Assert.True(Seen<VIPPanelBaseView>());

        int Rebates() => Letters.Of(Player.Role).Count(letter => letter.Title == "A rebate for you");
    }

    [Fact]
    public void GiftsForNothingAreGivenOnce()
    {
        Command("/level 35");
        foreach (var panel in new[] { "weiduanpanel", "dawanjiapanel" })
        {
            UIManager.OpenPanel(panel);
            Hands.Wait(0.6f);
            var prizes = panel == "weiduanpanel" ? Seen<WeiduanPanelView>()!.award_grid : Seen<DawanjiaPanelView>()!.award_grid;
            Assert.Contains(
                panel == "weiduanpanel" ? "[Perfect Stone 1] | [Strengthening Stone 20]" : "[Moon in a Cup 3] | [Perfect Stone 3]",
                Sight.Of(prizes));
            Assert.NotEmpty(prizes.Node.GetAllBelow<PubItemView>(inactive: false));
            var baskets = Player.Count(6652);
            Press("Claim");
            Assert.True(Player.Count(6652) > baskets);
            Assert.False(Seen<WeiduanPanelView>() || Seen<DawanjiaPanelView>());
        }
        var (all, level) = (Player.Count(6652), Player.Level);
        ToServer.misc.ClaimDesktopClientReward();
        ToServer.misc.ClaimGreatPlayerGift();
        ToServer.misc.RiseAtOnce();
        Hands.Wait(0.4f);
        Assert.Equal((all, level), (Player.Count(6652), Player.Level));
        Assert.False(SystemOpenUtil.CheckUIDOpen(GreatGift.ToString()));
    }

    private void Buy(int grade)
    {
        GameSdkManager.instance.SDK_Pay(grade, "");
        Hands.Wait(0.5f);
        Press("Pay $" + JsonDB.Get_RechargeGradeDB(grade)!._rechargePrice);
        Confirm.Close();
        Hands.Wait(0.3f);
    }
}

public sealed class LatecomerTests : MainScreen
{
    [Fact]
    public void SomebodyWhoCameLateIsLiftedToTheOthers()
    {
        const int GearChest = 3052;
        Hands.Tap("Catch up");
        Hands.Wait(1);
        Sight.Is("""
            Catch Up
            Came late? One step takes you to level 20.
            <36001>
            [Strengthening Stone 30] | [Perfect Stone 1] | [Purse of Silver 5] | [Pedlar's Basket 2] | [Fine Gear Chest 1]
            (button-grey) | I'd rather walk | Lift me up
            """, Ui.Root.GetBelow<ZhiShengPanelView>(inactive: false)!);
        Hands.Tap("I'd rather walk");
        Hands.Wait(1);
        Assert.DoesNotContain("Came late?", Words);
        Hands.Tap("Catch up");
        Hands.Wait(1);
        Hands.Tap("Lift me up");
        Hands.Wait(1);
        Assert.Equal((20, 20, 1), (Player.Level, Session.mMainCharacter.mLevel, Player.Count(GearChest)));
        Assert.DoesNotContain("Came late?", Words);
        ToServer.misc.RiseAtOnce();
        Hands.Wait(0.3f);
        Assert.Equal(1, Player.Count(GearChest));
        Assert.DoesNotContain(Hands.Buttons(), button => button.Words == "Catch up");
    }
}
