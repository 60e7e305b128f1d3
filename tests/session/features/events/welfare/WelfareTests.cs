using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class WelfareTests : MainScreen
{
    private const int Jasmine = 6411, Fireworks = 3605, Hay = 4601, Thread = 4611;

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

        // He has just enough.
        Player.Reward(new Pile(Money.Jade, 20));
        Player.Pay(new Pile(Money.Jade, Player.Count(Money.Jade) - 20));
        Hands.Tap("Catch up");
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal((5, 5, 0), (Player.Count(Jasmine), Player.Count(Fireworks), Player.Count(Money.Jade)));
        Assert.Equal(["Signed", "Signed"], Buttons[..2]);

        // The second week has gifts of its own, and some are doubled from a rank of VIP on.
        Player.Role.VipLevel = My.Character.mVipLevel = 1;
        Command("/day 6");
        Hands.Wait(1);
        Assert.Equal(["Catch up", "Sign in", "Sign in", "Sign in", "Sign in", "Sign in"], Buttons);
        var thread = Player.Count(Thread);
        Tap(Day(2));
        Hands.Wait(0.5f);
        Assert.Equal(thread + 6, Player.Count(Thread));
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
        Player.Today<OnlineGifts.OnlineDay>()[0] = 899;
        Hands.Wait(2);
        Hands.Tap("Claim");
        Hands.Wait(0.5f);
        Assert.Equal(stones + 5, Player.Count(1217));

        Command("/day");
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
        var silver = Player.Count(6651);
        Hands.Tap("Claim");
        Hands.Wait(0.5f);
        ToServer.djlb.ClaimLevelGift("1");
        ToServer.djlb.ClaimLevelGift("9");
        ToServer.djlb.ClaimLevelGift("99");
        Hands.Wait(0.5f);
        Assert.Equal(silver + 1, Player.Count(6651));
        Assert.Equal(1, Panel.dengJiLiBaoData!.GetLogic<LogicLibrary.DengJiLiBaoLogic>()!.caCheItems[^1].id);
    }

    [Fact]
    public void TheNoticeOfTheNextDayLeadsToTheGiftsWhereItIsClaimedTomorrow()
    {
        Open("Fifteen Days");
        Hands.Tap("Claim");
        Hands.Wait(0.5f);
        Panel.closePanel();
        Hands.Wait(0.5f);
        var notices = Global.uiMsgReceive!.mainPanelIconNotify!;
        Assert.Equal((true, 2), (notices.mFifteenDayNoticeBtn!.ActiveSelf, notices.fifteenNoticeDay));
        Tap(notices.mFifteenDayNoticeBtn!);
        Hands.Wait(1);
        Assert.Contains("Cape Parcel", Words);
        Hands.Tap("See all gifts");
        Hands.Wait(1);
        Assert.False(notices.mFifteenDayNoticeBtn!.ActiveSelf);
        Assert.False(UIManager.GetInstance().IsPanelDisplay("fifteendaynotice"));
        var page = Ui.Root.GetBelow<QiRiHaoLiData>(inactive: false)!;
        Assert.Equal(2, page.GetLogic<LogicLibrary.QiRiHaoLiLogic>()!.selectTarget!.data.day);
        Assert.Equal(3055, page.rewardGrid.GetChildList()[0].GetBelow<PubItemView>()!.itemParam!.mTypeID);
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
    }

    [Fact]
    public void TheBulletinIsPaidOnceAndACodeTellsHowItWent()
    {
        Open("Bulletin");
        var silver = Player.Count(Money.Silver);
        Hands.Tap("Claim");
        Hands.Wait(0.5f);
        Panel.bulletinPanelData!.Click_lq();
        Hands.Wait(0.5f);
        Assert.Equal(silver + 1000, Player.Count(Money.Silver));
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
        var lit = new List<bool>();
        tabs.Listen<bool>(LogicLibrary.QianDaoPanelViewDataLogic.FuLiPanelView_ChangeQiaoDaoRed, lit.Add);
        Tap(Day(1));
        Hands.Wait(0.5f);
        Assert.Equal((5, false), (Player.Count(Jasmine), tabs.qiandaoRedPoint_go.ActiveSelf));
        Assert.Equal([false], lit);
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
