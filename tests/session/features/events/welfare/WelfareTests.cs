using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class WelfareTests : MainScreen
{
    private const int Jasmine = 6411, Fireworks = 3605, Hay = 4601, Thread = 4611, Rose = 3602, Basket = 6652;

    private static FuLiPanelData Panel => Ui.Root.GetBelow<FuLiPanelData>(inactive: false)!;

    private static string[] Buttons => [.. Ui.Root.GetAllBelow<SignInDayView>(inactive: false).Select(StateOf)];

    [Fact]
    public void EachDayIsSignedOnceAndAMissedOneIsBoughtBack()
    {
        Open("Sign In");
        Hands.Tap("Sign in");
        Hands.Wait(0.5f);
        Assert.Equal(5, Player.Count(Jasmine));
        Tap(Day(2));
        Hands.Wait(0.5f);
        Assert.Contains("This day has not come yet.", Words);
        ToServer.WeekSignIn.SignDayOrClaimWeekPrize("2");
        ToServer.WeekSignIn.SignMissedDay("1");
        Command("/day 2");
        Hands.Wait(1);
        Assert.Equal(["Signed", "Catch up", "Sign in", "Sign in", "Sign in", "Sign in"], Buttons);
        Sight.Is("""
            Seven days of gifts
            The seventh day
            Come back for it: it is worth the walk | Day 1 | Day 2 | Day 3
            Today
            [Jasmine Sprig 5] | [Fireworks 5] | [Sweets 2] | (row-paper-on)
            •
            (stamp-signed) | Catch up | Sign in
            Day 4 | Day 5 | Day 6
            [Jade 30] | [Rose 2] | [Wheel Token 3] | [Tailor's Thread 3] | [Silver 3000]
            (grey) | Sign in | (grey) | Sign in | (grey) | Sign in
            """, Panel.qianDaoData!);

        // He has just enough.
        Player.Reward(new Pile(Money.Jade, 20));
        Player.Pay(new Pile(Money.Jade, Player.Count(Money.Jade) - 20));
        Hands.Tap("Catch up");
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal((5, 5, 0), (Player.Count(Jasmine), Player.Count(Fireworks), Player.Count(Money.Jade)));
        Assert.Contains("(stamp-signed) | (stamp-signed) | Sign in", Sight.Of(Panel.qianDaoData!));
        Assert.Equal(["Signed", "Signed"], Buttons[..2]);

        // The second week has gifts of its own, and some are doubled from a rank of VIP on.
        Player.Role.VipLevel = My.Character.mVipLevel = 1;
        Command("/day 6");
        Hands.Wait(1);
        Assert.Equal(["Catch up", "Sign in", "Sign in", "Sign in", "Sign in", "Sign in"], Buttons);
        Assert.Contains("""
            Today | VIP x2
            [Sweets 2] | [Tailor's Thread 3] | (row-paper-on) | [Jasmine Sprig 5]
            •
            Catch up | Sign in | (grey) | Sign in
            """, Sight.Of(Panel.qianDaoData!));
        var thread = Player.Count(Thread);
        Tap(Day(2));
        Hands.Wait(0.5f);
        Assert.Equal(thread + 6, Player.Count(Thread));

        // So are those that he catches up on.
        Command("/day 3");
        Player.Role.VipLevel = 2;
        Have(Money.Jade, 20);
        var roses = Player.Count(Rose);
        ToServer.WeekSignIn.SignMissedDay("4");
        Hands.Wait(0.5f);
        Assert.Equal(roses + 4, Player.Count(Rose));
    }

    [Fact]
    public void TimeOnlineIsPaidThroughTheIconAndThroughThePage()
    {
        Command("/level 12");
        var hay = Player.Count(Hay);
        Player.Today<OnlineGifts.OnlineDay>()[0] = 299;
        Hands.Wait(2);
        Tap(MainPanel.instance!.onLine_go);
        Hands.Wait(0.5f);
        Assert.Equal("5", MainPanel.instance.online.DespLabel.Text);
        // It comes and goes with the other icons.
        foreach (var shown in new[] { false, true })
        {
            MsgDispatch.SendMsg("littleMap_ShowHideAllIcon", shown, true);
            Hands.Wait(1);
            Assert.Equal(shown, CanTap(MainPanel.instance.onLine_go));
        }
        Tap(MainPanel.instance.online.ButtonBG.Node);
        Hands.Wait(0.5f);
        Assert.Equal(hay + 10, Player.Count(Hay));
        ToServer.OnLineReward.ClaimOnlinePackage(1);
        ToServer.OnLineReward.ClaimOnlinePackage(2);
        Hands.Wait(0.5f);
        Assert.Equal(hay + 10, Player.Count(Hay));

        Open("Online");
        var (stones, rows) = (Player.Count(1217), Panel.onLineRewardspanelData!.caCheItems);
        Assert.Equal([2, 3, 4, 5, 6, 1], rows.Select(row => row.id));
        Sight.Is("""
            Time well spent
            Play a while each day. A gift waits here for every stretch of it.
            15 min online
            [Strengthening Stone 5] | [Paper Crane 3] | (button-grey) | Not yet
            Next gift in __:__
            30 min online
            [Hoof Pill 5] | [Bound jade 5] | (button-grey) | Not yet
            Next gift in __:__
            60 min online
            [Strengthening Stone 5] | [Whetstone 2] | (button-grey) | Not yet
            Next gift in __:__
            90 min online
            [Purse of Silver] | [Bound jade 10] | (button-grey) | Not yet
            Next gift in _:__:__
            """, Panel.onLineRewardspanelData!);
        Player.Today<OnlineGifts.OnlineDay>()[0] = 899;
        Hands.Wait(2);
        Hands.Tap("Claim");
        Hands.Wait(0.5f);
        Assert.Equal(stones + 5, Player.Count(1217));
        Assert.Contains("""
            Play a while each day. A gift waits here for every stretch of it.
            30 min online
            """, Sight.Of(Panel.onLineRewardspanelData!));

        // The page that stands open begins the day anew.
        Command("/day");
        Hands.Wait(0.5f);
        Assert.Contains("stretch of it.\n5 min online\n", Sight.Of(Panel.onLineRewardspanelData!));
        Player.Today<OnlineGifts.OnlineDay>()[0] = 299;
        Hands.Wait(2);
        Hands.Tap("Claim");
        Hands.Wait(0.5f);
        Assert.Equal(hay + 20, Player.Count(Hay));
    }

    [Fact]
    public void TheIconCountsToTheMomentAtWhichTheServerPays()
    {
        Command("/level 12");
        var day = Player.Today<OnlineGifts.OnlineDay>();
        for (var asks = 0; asks < 4; asks++)
        {
            day[0] = 297;
            Hands.Wait(0.25f);
            ToServer.OnLineReward.OnlineRewardPackages();
            Hands.Wait(0.1f);
            Assert.True(Hands.WaitFor(() => MainPanel.instance!.online.TimeLabel.Text == "Claim", 5));
            Assert.InRange(day[0], 300, 301);
        }
    }

    [Fact]
    public void ALevelGiftComesOnceAndAHigherOneWaits()
    {
        Open("Level Gifts");
        Sight.Is("""
            Growing up
            Every few levels somebody leaves a parcel, and never a name.
            Reach Lv 5 | •
            [Purse of Silver] | [Bound jade 20] | Claim
            100% | 5 / 5
            Reach Lv 10 | •
            [Fine Gear Chest] | [Purse of Silver] | [Jade 20] | Claim
            100% | 10 / 10
            Reach Lv 15
            [Pedlar's Basket] | [Bound jade 30] | (button-grey) | Not yet
            80% | 12 / 15
            Reach Lv 20
            [Purse of Silver] | [Jade 30] | [Bound jade 30] | (button-grey) | Not yet
            60% | 12 / 20
            """, Panel.dengJiLiBaoData!);
        Sight.Is("""
            Fifteen Days | •
            Sign In | •
            (tab-side-on) | Level Gifts | •
            Online
            Missed
            Bulletin | •
            Gift Code
            """, Panel.leftItemGrid_grid.Node);
        var silver = Player.Count(6651);
        Hands.Tap("Claim");
        Hands.Wait(0.5f);
        ToServer.djlb.ClaimLevelGift("1");
        ToServer.djlb.ClaimLevelGift("9");
        ToServer.djlb.ClaimLevelGift("99");
        Hands.Wait(0.5f);
        Assert.Equal(silver + 1, Player.Count(6651));
        Sight.Is("""
            Growing up
            Every few levels somebody leaves a parcel, and never a name.
            Reach Lv 10 | •
            [Fine Gear Chest] | [Purse of Silver] | [Jade 20] | Claim
            …
            """, Panel.dengJiLiBaoData!);
        Assert.Equal(1, Panel.dengJiLiBaoData!.GetLogic<LogicLibrary.DengJiLiBaoLogic>()!.caCheItems[^1].id);

        // The next one takes its whole level.
        var baskets = Player.Count(Basket);
        foreach (var (level, gifts) in new[] { (14, 0), (15, 1) })
        {
            Command($"/level {level}");
            ToServer.djlb.ClaimLevelGift("3");
            Hands.Wait(0.5f);
            Assert.Equal(baskets + gifts, Player.Count(Basket));
        }
    }

    [Fact]
    public void TheNoticeOfTheNextDayLeadsToTheGiftsWhereItIsClaimedTomorrow()
    {
        Open("Fifteen Days");
        Sight.Is("""
            Day 1 | •
            (row-on) | [Jade Hairpin 2] | [Silver 600] | Claim | Jade Hairpin x2
            Jade Hairpin x2
            Day 2 | [Cape Parcel] | [Silver 700] | (grey) | Claim
            Cape Parcel
            Day 3 | [Kite] | [Silver 800] | (grey) | Claim
            Kite
            Day 4 | [Portrait Ink] | [Silver 900] | (grey) | Claim
            Portrait Ink
            Day 5 | [Nine Roses] | [Silver 1000] | (grey) | Claim
            Nine Roses | [Jade Hairpin 2] | [Silver 600]
            Day 6 | [Blank Nameplate] | [Silver 1100] | (grey) | Claim | Claim
            Blank Nameplate
            """, Panel.qiRiHaoLiData!);
        Hands.Tap("Claim");
        Hands.Wait(0.5f);
        Panel.closePanel();
        Hands.Wait(0.5f);
        var notices = Global.uiMsgReceive!.mainPanelIconNotify!;
        Assert.Equal((true, 2), (notices.mFifteenDayNoticeBtn!.ActiveSelf, notices.fifteenNoticeDay));
        Tap(notices.mFifteenDayNoticeBtn!);
        Hands.Wait(1);
        Assert.Contains("Cape Parcel", Words);
        Sight.Is("""
            Your next gift
            [Cape Parcel] | [Silver 700]
            See all gifts
            Cape Parcel
            """, Ui.Root.GetBelow<fifteenDayNoticeData>(inactive: false)!);
        Hands.Tap("See all gifts");
        Hands.Wait(1);
        Assert.False(notices.mFifteenDayNoticeBtn!.ActiveSelf);
        Assert.False(UIManager.GetInstance().IsPanelDisplay("fifteendaynotice"));
        var page = Ui.Root.GetBelow<QiRiHaoLiData>(inactive: false)!;
        Assert.Equal(2, page.GetLogic<LogicLibrary.QiRiHaoLiLogic>()!.selectTarget!.data.day);
        Assert.Equal(3055, page.rewardGrid.GetChildList()[0].GetBelow<PubItemView>()!.itemParam!.mTypeID);
        Sight.Is("""
            Day 1 | [Jade Hairpin 2] | [Silver 600] | (stamp-claimed) | Cape Parcel
            Jade Hairpin x2
            Day 2 | (row-on) | [Cape Parcel] | [Silver 700] | (grey) | Claim
            Cape Parcel
            …[Cape Parcel] | [Silver 700]
            Day 6 | [Blank Nameplate] | [Silver 1100] | (grey) | Claim | (grey) | Claim
            Blank Nameplate
            """, page);
        Assert.True(page.textureBig.Node.ActiveSelf);
        page.Button_Click();
        Hands.Wait(0.5f);
        Assert.Equal(0, Player.Count(3055));
        Command("/day");
        Hands.Wait(1);
        page.Button_Click();
        Hands.Wait(0.5f);
        page.Button_Click();
        Hands.Wait(0.5f);
        Assert.Equal((1, false), (Player.Count(3055), page.objButtonGet.ActiveSelf));

        // Only days on which he comes count.
        Command("/day 3");
        Hands.Wait(1);
        var days = page.GetLogic<LogicLibrary.QiRiHaoLiLogic>()!;
        Assert.Equal((1, 0), (days.GetState(3), days.GetState(4)));
        // The seventh brings a model in place of a picture.
        days.mItemLogicList[6].data.OnItemClick();
        Assert.False(page.textureBig.Node.ActiveSelf);
        Assert.Contains("""
            Day 3 | •
            Kite | [Kite] | [Silver 800] | Claim
            """, Sight.Of(page));

        // With the last one goes the icon that leads here.
        Player.Keep<DayGifts.DayGiftBook>().Days = 15;
        Assert.True(SystemOpenUtil.CheckUIDOpen("133101"));
        for (var day = 1; day <= 15; day++) ToServer.qrhl.ClaimDay($"{day}");
        Hands.Wait(0.5f);
        Assert.False(SystemOpenUtil.CheckUIDOpen("133101"));
        Assert.False(page.objButtonGet.ActiveSelf);
    }

    [Fact]
    public void TheBulletinIsPaidOnceAndACodeTellsHowItWent()
    {
        Open("Bulletin");
        Sight.Is("""
            News of the week
            A word from the watch…
            Thanks for reading
            [Silver 1000] | [Sweets]
            Claim
            """, Panel.bulletinPanelData!);
        var silver = Player.Count(Money.Silver);
        Hands.Tap("Claim");
        Hands.Wait(0.5f);
        Panel.bulletinPanelData!.Click_lq();
        Hands.Wait(0.5f);
        Assert.Equal(silver + 1000, Player.Count(Money.Silver));
        Assert.Contains("""
            [Silver 1000] | [Sweets]
            (stamp-claimed)
            """, Sight.Of(Panel.bulletinPanelData!));
        Command("/day");
        Assert.True(Panel.bulletinPanelData.ylq_spr.Node.ActiveSelf);
        Command("/day 7");
        Assert.False(Panel.bulletinPanelData.ylq_spr.Node.ActiveSelf);
        Tell(2011, 1, new Bulletin.Msg_S2C_Bulletin_SendBulletinInfo { nBulletinid = 1 });
        Assert.Contains("No news today. Good news.", Words);

        Hands.Tap("Gift Code");
        Hands.Wait(0.5f);
        Hands.Tap("Redeem");
        Hands.Wait(0.5f);
        Assert.Contains("Enter a gift code.", Words);
        Ui.Root.GetBelow<CDKeyData>(inactive: false)!.mInput.Value = "LANTERN";
        Hands.Tap("Redeem");
        Hands.Wait(0.5f);
        Assert.Equal(["LANTERN"], Player.Keep<GiftCodes.UsedCodes>().Codes);
        Sight.Is("""
            A word for a gift
            Whoever gave you a code gave you a gift. Type it in, and look into your mail.
            LANTERN
            Redeem
            """, Panel.cDKeyData!);
    }

    [Theory]
    [InlineData(103, "7;5|8;1;102|9;1", "7x5 9x1")]
    [InlineData(102, "7;5|8;1;102|9;1", "7x5 8x1 9x1")]
    [InlineData(102, "|x;1|7|9;2;0|", "9x2")]
    public void AJobLimitsItsOwnEntry(int job, string gifts, string shown)
    {
        My.Character.mJob = job;
        Assert.Equal(shown, string.Join(' ', GiftList.Awards(gifts).Select(gift => $"{gift.typeId}x{gift.num}")));
    }

    [Fact]
    public void SigningTheOnlyOpenDayPutsOutThePointOfItsTab()
    {
        Command("/level 12");
        UIManager.OpenPanel("fulitabspanel");
        Hands.Wait(1);
        var tabs = Ui.Root.GetBelow<FuliPanelView>(inactive: false)!;
        Assert.True(tabs.qiandaoRedPoint_go.ActiveSelf);
        Sight.Is("""
            Welfare
            (tab-side-on) | Sign in | • | Seven days of gifts
            Online | Day 1 | Day 2 | Day 3
            Today | The seventh day
            Levels | •
            [Jasmine Sprig 5] | [Fireworks 5] | [Sweets 2] | Day 7
            (row-paper-on)
            Code
            • | [Jade 30]
            Sign in | (grey) | Sign in | (grey) | Sign in
            Day 4 | Day 5 | Day 6 | (grey) | Sign in
            [Wheel Token 3] | [Tailor's Thread 3] | [Silver 3000]
            [Rose 2]
            (grey) | Sign in | (grey) | Sign in | (grey) | Sign in
            """, tabs);
        var lit = new List<bool>();
        tabs.Listen<bool>(LogicLibrary.QianDaoPanelViewDataLogic.FuLiPanelView_ChangeQiaoDaoRed, lit.Add);
        Tap(Day(1));
        Hands.Wait(0.5f);
        Assert.Equal((5, false), (Player.Count(Jasmine), tabs.qiandaoRedPoint_go.ActiveSelf));
        Assert.Equal([false], lit);
        Assert.Contains("(stamp-signed) | (grey) | Sign in | (grey) | Sign in | [Jade 30]", Sight.Of(tabs));
        Tap(tabs.zaixian_go);
        Hands.Wait(0.5f);
        Assert.Contains("5 min online | [Hay 10] | [Bound jade 5] | (button-grey) | Not reached", Sight.Of(tabs.zaiXianData!));
        Tap(tabs.dengji_go);
        Hands.Wait(0.5f);
        Assert.Contains("""
            Lv 10 | [Fine Gear Chest] | [Purse of Silver] | [Jade 20] | Claim
            Lv 15 | [Pedlar's Basket] | [Bound jade 30] | (button-grey) | Not reached
            """, Sight.Of(tabs.dengjiData!));
        Hands.Tap("Claim");
        Hands.Wait(0.5f);
        Assert.StartsWith("•\nLv 10 | ", Sight.Of(tabs.dengjiData!));
    }

    private static string StateOf(SignInDayView day) =>
        day.done_go.ActiveSelf ? "Signed" : day.catchUp_go.ActiveSelf ? "Catch up" : day.sign_lbl.Text;

    private static Node Day(int day) => Ui.Root.GetAllBelow<SignInDayView>(inactive: false)[day - 1].sign_spr.Node;

    private void Open(string page)
    {
        if (Player.Level < 12) Command("/level 12");
        Hands.Wait(0.5f);
        Hands.Tap("Welfare");
        Hands.Wait(1);
        Hands.Tap(page);
        Hands.Wait(0.5f);
    }
}

public sealed class WelfareLoginTests
{
    /// <summary>The notice leads there.</summary>
    [Theory]
    [InlineData(6, 0)]
    [InlineData(7, 1)]
    public void TheGiftOfTomorrowIsAnnouncedOnceTheWindowOfAllDaysIsOpen(int level, int notices)
    {
        var server = Practising.Server();
        var visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(visitor.Player, level);
        visitor.Say(new InterMsg.cReqCommonLuaMsg { sysname = "qrhl", msgid = 101, payload = "1"u8.ToArray() });
        visitor.Wait();
        Assert.Equal(notices, visitor.Records<qrhl.TomorrowInfo>(50, 3).Count);
    }

    [Fact]
    public void WhatWasClaimedStaysClaimedAfterANewLogin()
    {
        var server = Practising.Server();
        var first = new Visitor(server).Enter("Lin");
        server.World.Get<Growth>().Raise(first.Player, 9);
        first.Say(new InterMsg.cReqCommonLuaMsg { sysname = "WeekSignIn", msgid = 200, payload = "1"u8.ToArray() });
        first.Say(new InterMsg.cReqCommonLuaMsg { sysname = "qrhl", msgid = 101, payload = "1"u8.ToArray() });
        first.Say(new InterMsg.cReqCommonLuaMsg { sysname = "djlb", msgid = 101, payload = "1"u8.ToArray() });
        first.Wait();
        var again = new Visitor(server).Enter("Lin");
        again.Say("WeekSignIn", 100);
        again.Say("qrhl", 100);
        again.Say("djlb", 100);
        again.Wait();
        Assert.Equal(2, again.Records<WeekSignSpace.WeekSignInfo>(49, 1)[^1].vecWeekInfo[0].nState);
        Assert.Equal(2, again.Records<qrhl.SevenStateInfo>(50, 1)[^1].vecStateInfo[0].nState);
        Assert.Equal(2, again.Records<djlb.LevelStateInfo>(51, 1)[^1].vecStateInfo[0].nState);
    }
}
