using amulet;
using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class RankTests : AtTheBag
{
    private const int Achievement = Money.AchievementPoints, Merit = Money.Merit, Silver = Money.Silver;
    private const int Tab = 116800;
    private const int FirstTalisman = 140001, TalismanPlace = -28;
    private const int CivilChart = 108, MilitaryChart = 109;

    private static GongMingPanelData Window => Ui.Root.GetBelow<GongMingPanelData>(inactive: false)!;

    private Ranks.OfficialRanks Held => Player.Keep<Ranks.OfficialRanks>();

    [Fact]
    public void BothLinesRiseAndPayOnceADay()
    {
        Begin();
        Assert.True(RedPointTipsData.HasRedPoint(Tab));
        Player.Pay(new Pile(Achievement, Player.Count(Achievement)), new Pile(Merit, Player.Count(Merit)));
        Hands.Wait(0.5f);
        Press("Rise");
        Assert.Equal(1, Held.Civil);
        Assert.Contains("Achievement points: not enough.", Words);
        MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);
        Hands.Wait(0.5f);

        Player.Reward(new Pile(Silver, 20_000));
        Sight.Is("""
            Ranks
            (tab-sub-on) | Civil | • | Military | •
            What it gives
            Clerk
            Yours | Life: | 10
            (30660) | Clerk | (row-on)
            Where everybody begins
            (30661)(grey) | Scribe
            50 Achievement points | (30660)
            Salary each day
            (30662)(grey) | Registrar
            100 Achievement points
            (money-silver)
            (30663)(grey) | Magistrate | Power | 2 | (stage-red)
            200 Achievement points
            Achievement points | 1500
            (30664)(grey) | Prefect! | 0% | 0 / 50
            400 Achievement points | •
            Buy points | Rise | Claim salary
            """, Window);
        Press("Buy points");
        Sight.Is("""
            Buy points
            [Letter of Praise] | Letter of Praise | (money-silver) | 1000 | Buy
            20 Achievement points
            [Long Letter of Praise] | Long Letter of Praise | (money-silver) | 4500 | Buy
            100 Achievement points
            [Battle Report] | Battle Report | (money-silver) | 1000 | Buy
            20 Merit
            [Long Battle Report] | Long Battle Report | (money-silver) | 4500 | Buy
            100 Merit
            """, Window.buyPanel_go);
        var silver = Player.Count(Silver);
        Buy(2);
        Buy(3);
        Buy(3);
        Buy(3);
        Assert.Equal((100, 60, silver - 7500), (Player.Count(Achievement), Player.Count(Merit), Player.Count(Silver)));
        Hands.Tap(new System.Numerics.Vector2(60, 660));
        Hands.Wait(0.5f);

        Assert.Contains("100% | 100 / 50", Sight.Of(Window));
        var life = Player.Traits[Trait.Life];
        Press("Rise");
        Assert.Equal((2, 50, life + 40), (Held.Civil, Player.Count(Achievement), Player.Traits[Trait.Life]));
        Sight.Is("""
            Ranks
            (tab-sub-on) | Civil | • | Military | •
            What it gives
            Scribe
            Life: | 50
            (30660) | Clerk
            Where everybody begins | Armour: | 1
            Scribe | Yours
            (30661) | (row-on) | 50 Achievement points | (30661)
            Salary each day
            (30662)(grey) | Registrar
            100 Achievement points
            (money-silver)
            (30663)(grey) | Magistrate | Power | 12 | (stage-red)
            200 Achievement points
            Achievement points | 2000
            (30664)(grey) | Prefect! | 50% | 50 / 100
            400 Achievement points | •
            Buy points | Rise | Claim salary
            """, Window);
        // The salary still waits, so there is no difference to pay.
        Assert.Equal(silver - 7500, Player.Count(Silver));
        // A rank that lies behind him has nothing to offer.
        Press("Clerk");
        Assert.Equal((false, false), (Window.anniuConfirm_btn.ActiveSelf, Window.anniu1_btn.ActiveSelf));
        Assert.Equal([2, 1], ((int[])[CivilChart, MilitaryChart]).Select(chart =>
            Player.World.Get<Charts>().Ranked(chart).Single(row => row.name == Player.Name).paramRank));
        // Just enough is enough.
        Player.Pay(new Pile(Merit, 10));
        Press("Military");
        Assert.Equal(("Sentry", true), (Window.zhoutongTxt_lbl.Text, Window.GetIsCanUpLevel));
        Press("Rise");
        Assert.Equal((2, 2, 0), (Held.Civil, Held.Military, Player.Count(Merit)));

        silver = Player.Count(Silver);
        Press("Claim salary");
        Sight.Is("""
            Ranks
            Civil | • | (tab-sub-on) | Military
            What it gives
            Corporal
            Life: | 50
            (30490) | Sentry
            Where everybody begins | Base attack: | 2
            Corporal | Yours
            (30491) | (row-on) | 50 Merit
            (30491)
            Salary each day
            (30492)(grey) | Sergeant
            100 Merit
            (money-silver)
            (30493)(grey) | Captain | Power | 14 | (stage-red)
            200 Merit
            Merit | 2000
            (30494)(grey) | Commander! | 0% | 0 / 100
            400 Merit | Claimed today
            Buy points | Rise
            """, Window);
        Press("Claimed today");
        ToServer.achieveAmulet.ClaimDailySalaryOfLine(new() { type = 2 });
        Hands.Wait(0.5f);
        Assert.Equal(silver + 2000, Player.Count(Silver));
        Assert.Contains("You have claimed it today.", Words);
        // The day's salary of the next rank is 500 higher.
        Player.Reward(new Pile(Merit, 100));
        ToServer.achieveAmulet.PromoteRankLine(new() { type = 2 });
        Hands.Wait(0.5f);
        Assert.Equal((3, silver + 2500), (Held.Military, Player.Count(Silver)));
        Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Hands.Wait(0.5f);
        Assert.Contains("Claim salary", Words);
        foreach (var line in new[] { 1, 2 }) ToServer.achieveAmulet.ClaimDailySalaryOfLine(new() { type = line });
        Hands.Wait(0.5f);
        Assert.Equal(silver + 7000, Player.Count(Silver));
        Hands.Wait(1);
        Assert.False(RedPointTipsData.HasRedPoint(Tab));

        LogInAgain();
        Hands.Wait(1);
        Assert.Equal((2, 3), (My.Character.mTalismanLevel, My.Character.mForceLevel));
        SystemOpenUtil.OpenPanel(1074);
        Hands.Wait(2);
        var slot = Ui.Root.GetBelow<PubPlayerShowData>(inactive: false)!.AllEquip[TalismanPlace];
        Assert.Equal((FirstTalisman + 1, true), (My.Character.GetTalismanItemID(), slot.level_lbl.Node.ActiveSelf));
        My.Session.InfoPlayer(Player.Role.Id, Player.Name);
        Hands.Wait(0.5f);
        Assert.Equal(FirstTalisman + 1, Global.GetMiniPlayer(Player.Id)!.GetTalismanItemID());
    }

    [Fact]
    public void WhatMayNotBeTakesNothing()
    {
        Begin();
        Tap(Window.btn_jssx_xqan_btn);
        Hands.Wait(0.5f);
        Assert.Contains("There are two lines of ranks.", Words);
        var before = (Player.Count(Achievement), Player.Count(Merit), Player.Count(Silver));
        ToServer.achieveAmulet.PromoteRankLine(new() { type = 3 });
        ToServer.achieveAmulet.ClaimDailySalaryOfLine(new() { type = 0 });
        ToServer.achieveAmulet.BuyPointsForRankLine(new() { key = 99 });
        Held.Civil = 5;
        ToServer.achieveAmulet.PromoteRankLine(new() { type = 1 });
        Hands.Wait(0.5f);
        Assert.Equal((before, 5), ((Player.Count(Achievement), Player.Count(Merit), Player.Count(Silver)), Held.Civil));
        Assert.Equal((-1, false), (Window.GetNeed_ach_point(5, 1), Window.anniuConfirm_btn.ActiveSelf));
        Tell(93, 1, new S_C_Amuletpreview { cultureLevel = 77, forceLevel = 0 });
        Tell(93, 2, new S_C_SendAmuletLevel { cultureLevel = 1, forceLevel = 1 });
        Assert.Contains("Clerk", Words);
        Command("/veteran");
        Assert.Equal((5, 2), (Held.Civil, Held.Military));
    }

    private void Begin()
    {
        Command("/level 39");
        SystemOpenUtil.OpenPanel(1168);
        Hands.Wait(1.5f);
    }

    private void Buy(int offer)
    {
        var cells = Hands.Buttons().Select(button => button.Node);
        Tap(cells.Last(node => node.GetAbove<GongMingBuyItemData>().OrNull()?.mDB?._id == offer));
        Hands.Wait(0.5f);
    }
}
