using InterMsg;
using MarloEngine;
using Lantern.Engine;
using Lantern.Practice;
using Vipwindow;

namespace Lantern.Tests;

public sealed class VipTests : Shopper
{
    private const int Vip = 1108, CardPage = 1128, VipToken = 5501, RobeToken = 5502, PuppyToken = 5503, PerfectStone = 3004, Shoes = 1132;

    private static VIPPanelBaseView Window => Seen<VIPPanelBaseView>()!;

    private int Rank => Player.Role.VipLevel;

    [Fact]
    public void JadeForPlayMoneyLiftsTheRankAndBringsItsGifts()
    {
        Open(Vip);
        Assert.Equal(("0", "0/60", "VIP 1"), (Window.VIPLevel_lbl.Text, Window.progressTxt_lbl.Text, Window.nextVipLv_lbl.Text));
        Sight.Is("""
            VIP
            (tab-side-on) | Privileges | 60 more jade to the next rank
            VIP
            0 | Recharge
            0% | 0/60 | VIP 1
            Jade
            Cards | VIP 1 privileges | What it brings | Gift of the rank
            Lifetime | ★ | Fly anywhere without shoes | [Borrowed Robe] | [Blue jade 10] | [Purse of Silver]
            ★ | 5 more cells in bag and storehouse
            Soul jade | VIP | (grey) | Claim
            ★ | Life +30, attack +1
            1
            ★ | Buy 1 more chapter challenge a day | For this rank alone
            ★ | Buy 1 more run a day in Advancement
            [Strengthening Stone 20] | [Purse of Silver 2]
            ★ | 1 free draw a day in Card Dungeons
            ★ | Half as much again in Long Dream | (money-jade) | 30 | (grey) | Buy
            """, Window);
        var (jade, stones) = (Player.Count(Money.Jade), Player.Count(PerfectStone));
        Assert.NotNull(Window.Node.GetBelow<MoneyInfoView>(inactive: false));
        Press("Jade");
        Sight.Is("""
            VIP
            Privileges | Jade for play money
            Privileges
            (tab-side-on) | Jade | Nothing is ever charged. All that you buy lifts your VIP rank.
            Cards | Week card | Month card | 60 jade | 300 jade
            Jade every day | Jade every day
            Lifetime
            Soul jade | (money-jade) | (31137)
            (stage-red) | (stage-red) | (stage-red) | (stage-red)
            What it gives | What it gives
            $12 | $30 | $6 | $30
            """, Window);
        // More lies to the right.
        var jadePage = Window.vipPayPanel!;
        foreach (var (turn, prices) in new (Action, string)[]
        {
            (jadePage.RightSelClick, "$30 | $6 | $30 | $68"), (jadePage.LeftSelClick, "$12 | $30 | $6 | $30"),
        })
        {
            turn();
            Hands.Wait(1);
            Assert.EndsWith(prices, Sight.Of(Window));
        }
        Tap(jadePage.payItem_list[3].moneyValue_lbl.Node.Parent!);
        Hands.Wait(0.4f);
        Press("Pay $30", "See privileges");
        Assert.Equal((jade + 300, 2, 2), (Player.Count(Money.Jade), Rank, Session.mMainCharacter.mVipLevel));
        Assert.Equal(("2", "300/680"), (Window.VIPLevel_lbl.Text, Window.progressTxt_lbl.Text));
        Assert.True(VIPData.VIPTIME > 0);
        Assert.Equal(MoreRoom.InDepot(Player), Session.mMainCharacter.mDepotSlotAdd);

        Press("Claim");
        Assert.Equal(2, Window.TequanGiftPanel!.vipLv);
        // What is for sale has no red point.
        Assert.EndsWith("""
            ★ | 1 free draw a day in Card Dungeons
            ★ | Half as much again in Long Dream | (money-jade) | 60 | Buy
            """, Sight.Of(Window));
        Press("Buy");
        Assert.Contains("Buy this gift for 60 jade?", Words);
        Confirm.Close();
        Assert.Equal(jade + 300, Player.Count(Money.Jade));
        Press("Buy", "OK");
        Sight.Is("""
            VIP
            (tab-side-on) | Privileges | •
            VIP | 380 more jade to the next rank
            2 | Recharge
            44% | 300/680 | VIP 3
            Jade
            Cards | VIP 2 privileges | What it brings | Gift of the rank
            Lifetime | ★ | Fly anywhere without shoes | [Puppy for a Day] | [Blue jade 15] | [Soul jade]
            ★ | 10 more cells in bag and storehouse | •
            Soul jade | VIP | Claim
            ★ | Life +60, attack +1
            2
            ★ | Buy 2 more chapter challenges a day | For this rank alone
            ★ | Buy 2 more runs a day in Advancement
            [Perfect Stone] | [Pedlar's Basket]
            ★ | 1 free draw a day in Card Dungeons
            ★ | Half as much again in Long Dream | (money-jade) | 60 | (grey) | Bought
            """, Window);
        Assert.Equal((jade + 300 - 60, stones + 1), (Player.Count(Money.Jade), Player.Count(PerfectStone)));
        Press("Claim");
        Assert.Equal([2, 2, 0], Window.viplvInfo_list.Take(3).Select(state => state.freeState));
        Window.ChangeVIPLevelPanel(3);
        Press("Claim");
        Assert.Equal([(1, 1), (2, 2), (2, 1)], Sent<c_s_vip_get_level_award>("vip", 101).Select(ask => (ask.level, ask.tp)));
        Player.ShowLooks();
        Hands.Wait(0.3f);
        Assert.Equal(2, Session.mMainCharacter.mVipLevel);
    }

    [Fact]
    public void ArrowsLeadFromRankToRankAndShineWhereAGiftWaits()
    {
        Command("/vip 3");
        Confirm.Close();
        Open(Vip);
        var shown = new List<string>();
        for (var rank = 1; rank <= 4; rank++)
        {
            var page = Window.TequanGiftPanel!;
            shown.Add($"{page.viplv_lbl.Text}: {Shines(page.lastBtn_go, page.lastRedPoint)} {Shines(page.nextBtn_go, page.nextRedPoint)}");
            if (rank < 4) Press("nextBtn_go");
        }
        Assert.Equal(
            ["VIP 1 privileges: none yes", "VIP 2 privileges: yes yes", "VIP 3 privileges: yes no", "VIP 4 privileges: yes no"], shown);
        Press("lastBtn_go", "Claim");
        // On to the next one that waits.
        Assert.Equal("VIP 1 privileges", Window.TequanGiftPanel!.viplv_lbl.Text);

        static string Shines(Node arrow, Node point) => !arrow.ActiveSelf ? "none" : point.ActiveSelf ? "yes" : "no";
    }

    /// <summary>On a slow line the answer to a claim turns the page while he is asked about the other gift.</summary>
    [Fact]
    public void TheGiftIsBoughtThatTheQuestionWasAbout()
    {
        Command("/vip 2");
        Confirm.Close();
        Open(Vip);
        Press("Buy");
        Assert.Contains("Buy this gift for 30 jade?", Words);
        Window.ChangeVIPLevelPanel(2);
        Press("OK");
        Assert.Equal([(1, 2)], Sent<c_s_vip_get_level_award>("vip", 101).Select(ask => (ask.level, ask.tp)));
    }

    [Fact]
    public void TheFirstLargePurchaseOfJadeBringsAsMuchAgain()
    {
        Open(Vip, 2);
        Assert.Contains("+ 680 jade", Words);
        var (jade, blue) = (Player.Count(Money.Jade), Player.Count(Money.BlueJade));
        Buy(3);
        Assert.Equal((jade + 1360, blue + 68), (Player.Count(Money.Jade), Player.Count(Money.BlueJade)));
        Assert.DoesNotContain("+ 680 jade", Words);
        Buy(3);
        Assert.Equal(jade + 2040, Player.Count(Money.Jade));
    }

    [Fact]
    public void NothingIsGivenTwiceOrTooEarly()
    {
        World.Server.World.Get<VipRanks>().Gain(Player, 600);
        Claim(1, 1);
        var before = (Player.Count(Money.BlueJade), Player.Count(Money.Jade));
        foreach (var (level, kind) in new[] { (1, 1), (2, 1), (2, 2), (0, 1), (99, 1), (1, 3), (int.MaxValue, 2), (-1, 1) }) Claim(level, kind);
        Assert.Equal(before, (Player.Count(Money.BlueJade), Player.Count(Money.Jade)));

        void Claim(int level, int kind)
        {
            ToServer.vip.ClaimOrBuyVIPLevelGift(new() { level = level, tp = kind });
            Hands.Wait(0.2f);
        }
    }

    [Theory]
    [InlineData(3001, 300, 50, 30)]
    [InlineData(3002, 120, 30, 7)]
    [InlineData(3003, 980, 80, 60)]
    public void ACardGivesAtOnceAndThenOnceADayAsLongAsItLasts(int card, int atOnce, int daily, int days)
    {
        var before = Player.Count(Money.Jade) + atOnce;
        Buy(card);
        Assert.Equal(before, Player.Count(Money.Jade));
        Claim();
        Claim();
        Assert.Equal(before + daily, Player.Count(Money.Jade));
        Command("/day 1");
        Claim();
        Assert.Equal(before + 2 * daily, Player.Count(Money.Jade));
        Command($"/day {days - 1}");
        Claim();
        Assert.Equal(before + (card == 3003 ? 3 : 2) * daily, Player.Count(Money.Jade));

        void Claim()
        {
            ToServer.MonthCard.ClaimDailyCardReward(new() { nId = card });
            Hands.Wait(0.3f);
        }
    }

    [Fact]
    public void ACardThatRunsIsLengthenedAndOneForGoodIsNotSoldTwice()
    {
        Open(Functions.LifetimeCard);
        Assert.Contains("$98 Buy", Words);
        UIManager.GetInstance().CloseAll();
        Buy(3002);
        Buy(3002);
        Buy(3003);
        var jade = Player.Count(Money.Jade);
        Buy(3003);
        Assert.Equal(jade, Player.Count(Money.Jade));
        Open(CardPage);
        Assert.Equal("14 days left", Window.monthanweekPanel!.weekPanel.tishiTxt_lbl.Text);
        Sight.Is("""
            Week card | $ | 12
            14 days left
            Every day | At once
            [Jade 30] | [Jade 120] | [Bound jade 50] | [Purse of Silver 2]
            30 jade every day, for 7 days
            120 jade at once
            It counts towards your VIP rank
            •
            $12 to extend | Claim
            """, Window.monthanweekPanel!.weekPanel);
        Press("Lifetime", "Claim", "Claim");
        Sight.Is("""
            VIP
            Privileges | •
            One card for good
            Recharge
            Jade | It never runs out, and neither does its gift.
            Cards | •
            80 jade every day, as long as you play
            980 jade at once
            (tab-side-on) | Lifetime
            It counts towards your VIP rank
            Soul jade | Nobody needs two of them
            Every day | At once
            [Jade 80] | [Jade 980] | [Perfect Stone 2] | [Moon in a Cup 1] | [Pedlar's Basket 5]
            80 | (grey) | Claim
            """, Window);
        Assert.Equal(jade + 80, Player.Count(Money.Jade));
        // One that has run out begins anew, on the day when it is bought.
        Command("/day 20");
        Buy(3002);
        Press("Cards");
        Assert.Equal("7 days left", Window.monthanweekPanel!.weekPanel.tishiTxt_lbl.Text);
        Press("Privileges");
        Assert.Contains("What it brings", Words);
    }

    [Fact]
    public void SoulJadeIsBoughtForMoneyAndPaysForJade()
    {
        // The tab is still there for his next character, who is too young to be told of it.
        Player.Level = 20;
        Open(Vip, 5);
        Sight.Is("""
            VIP
            Privileges | Soul jade
            Recharge
            Jade | It pays for jade, cards and packs in place of money.
            Cards | 6 soul jade | 30 soul jade | 98 soul jade | 328 soul jade
            Bonus on the first purchase | Bonus on the first purchase | Bonus on the first purchase | Bonus on the first purchase
            Lifetime
            (tab-side-on) | Soul jade | (31136) | (31134) | (31131) | (31132)
            (stage-red) | (stage-red) | (stage-red) | (stage-red)
            +1 Pedlar's Basket | +1 Moon in a Cup
            +5 Strengthening Stone | +20 Strengthening Stone | +1 Perfect Stone | +3 Perfect Stone
            $6 | $30 | $98 | $328
            """, Window);
        Press("$30", "Pay $30");
        Assert.Equal(30, Player.Count(Money.SoulJade));
        var (jade, progress) = (Player.Count(Money.Jade), Window.curExp);
        GameSdkManager.instance.SDK_Pay(1, "");
        Hands.Wait(0.5f);
        Press("Use soul jade", "OK");
        Assert.Equal((24, jade + 60, progress), (Player.Count(Money.SoulJade), Player.Count(Money.Jade), Window.curExp));
        ToServer.misc.PayRechargeWithCashPoints(new() { nRechargeType = 101 });
        Hands.Wait(0.3f);
        Assert.Equal(24, Player.Count(Money.SoulJade));

        // The first purchase brought more stones than any other.
        const int Stone = 1217;
        var stones = Player.Count(Stone);
        GameSdkManager.instance.SDK_Pay(102, "");
        Hands.Wait(0.5f);
        Press("Pay $30");
        Assert.Equal((54, stones + 5), (Player.Count(Money.SoulJade), Player.Count(Stone)));
    }

    [Fact]
    public void AVipTrialFreesFlyingUntilItEnds()
    {
        Assert.True(VIPData.VIPTIME < 1);
        Use(VipToken);
        Assert.True(Seen<PushModeData>()!.VipObj.Active);
        Assert.Contains("VIP for half an hour", Words);
        Assert.InRange(VIPData.VIPTIME, 1700, 1800);
        Assert.InRange(Player.VipSeconds, 1790, 1830);
        Hands.Wait(10);
        Assert.Null(Seen<PushModeData>());
        // Without a pair, and sooner than on foot.
        Own(Shoes, 0);
        DisplayMap.CrossAutoFindRoad("lanternford", 20, 20, "", 0, FindCountryType.TargetCountry, false, false);
        Hands.Wait(0.1f);
        Assert.Equal("VIP", Seen<AutoActTipView>()!.shoesNum_lbl.Text);
        Press("shoesFly_go");
        Assert.True(Hands.WaitFor(() => Player.Distance(20, 20) < 2, 2));
        UIManager.OpenPanel("quickflytipspanel", new Dictionary<string, object> { ["MapId"] = "mistfall", ["posX"] = 50f, ["posY"] = 40f });
        Hands.Wait(0.5f);
        Assert.Contains("VIPs fly for nothing.", Words);
        World.Server.World.Get<Days>().Skip(TimeSpan.FromMinutes(31));
        // It covers no fight.
        Player.StruckAt = World.Server.World.Now;
        Hands.Wait(3);
        Assert.Null(Seen<PushModeData>());
        Hands.Wait(15);
        Assert.True(Seen<PushModeData>()!.LostVipObj.Active);
        Assert.Contains("Your VIP time is over.", Words);
        Assert.True(VIPData.VIPTIME < 1 && Player.VipSeconds == 0);
        // Nobody has to answer it.
        Tap(Hands.Buttons().Single(button => button.Node.Get<Sprite>().OrNull()?.SpriteName == "close").Node);
        Hands.Wait(0.3f);
        Assert.Null(Seen<PushModeData>());

        // It is no end when he has VIP again by the time the fight is over.
        Own(VipToken, 2);
        Use(VipToken);
        World.Server.World.Get<Days>().Skip(TimeSpan.FromMinutes(31));
        Player.StruckAt = World.Server.World.Now;
        Hands.Wait(3);
        Use(VipToken);
        Hands.Wait(20);
        Assert.Null(Seen<PushModeData>());
        World.Server.World.Get<Days>().Skip(TimeSpan.FromMinutes(31));
        Hands.Wait(3);
        Press("Recharge");
        Assert.NotNull(Seen<VipPayPanelView>());

        // Whoever has the rank keeps his token.
        Command("/vip 1");
        Own(VipToken, 1);
        Use(VipToken);
        Assert.Equal(1, Player.Count(VipToken));
    }

    [Fact]
    public void ARobeAndAPuppyGoHomeAndASecondTokenLengthensTheirStay()
    {
        Own(RobeToken, 2);
        Own(PuppyToken, 1);
        Use(RobeToken);
        Use(PuppyToken);
        Assert.Equal((61101, 35002), (Session.mMainCharacter.mCloth, Look(Looks.Pet)));
        Use(RobeToken);
        World.Server.World.Get<Days>().Skip(TimeSpan.FromMinutes(31));
        Hands.Wait(3);
        Assert.Equal((61101, 0), (Session.mMainCharacter.mCloth, Look(Looks.Pet)));
        Sight.Is("""
            That was that
            The puppy has gone home. He looked back twice.
            <35002>
            Pets | Recharge
            """, Seen<PushModeData>()!);
        Press("Pets");
        Assert.True(Seen<PetSystemPanelView>());
        World.Server.World.Get<Days>().Skip(TimeSpan.FromMinutes(30));
        Hands.Wait(3);
        Assert.NotEqual(61101, Session.mMainCharacter.mCloth);

        static int Look(int system) => Session.mMainCharacter.GetAppearanceID(system);
    }

    [Fact]
    public void WhoHasBoughtMuchHearsFromHisStewardOnce()
    {
        Command("/level 47");
        Buy(6);
        Assert.Equal(0, Thanks());
        Buy(6);
        Buy(6);
        Assert.Equal(1, Thanks());

        Open(10068);
        Sight.Is("""
            Your own steward
            For whoever has spent $500 of play money
            His gift comes by letter
            <32015>
            [Perfect Stone 3] | [Moon in a Cup 2] | [Pedlar's Basket 5] | [Soul jade 10]
            Steward Qi, by mail
            See privileges
            """, Seen<ProperServicePanelData>()!);
        Tap(Seen<ProperServicePanelData>()!.goto_btn);
        Hands.Wait(1);
        Assert.Null(Seen<ProperServicePanelData>());
        Assert.NotNull(Seen<VIPPanelBaseView>());

        int Thanks() => Letters.Of(Player.Role).Count(letter => letter.Title == "From your steward");
    }

    [Fact]
    public void AScriptHearsTheFixedStepsApartFromTheFrames()
    {
        var (steps, frames) = (0, 0);
        var listeners = new ListenerSet { { "vIP_FixedUpdate", _ => steps++ }, { "vIP_Update", _ => frames++ } };
        var panel = new Node("vip", Ui.Root);
        panel.Add<VIPData>();
        Hands.Wait(1);
        panel.Destroy();
        listeners.End();
        // The logic of this panel comes from a script, and here is none.
        Thrown.Clear();
        Assert.InRange(steps, 49, 51);
        Assert.InRange(frames, 29, 31);
    }

    private void Use(int token)
    {
        var place = Session.mMainCharacter.mItems.First(item => item.Value.mTypeID == token).Key;
        Session.BagUseItem(place, token, 1, 0, 0);
        Hands.Wait(1.5f);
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
