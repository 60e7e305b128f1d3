using Country;
using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class WarNoticesTests : MainScreen
{
    /// <summary>At a quarter past eight in the evening.</summary>
    private static int Tomorrow => (int)new DateTimeOffset(2026, 9, 26, 20, 15, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    [Fact]
    public void WhatLiesAheadIsToldAndOneCheersForASide()
    {
        var wars = new s_c_country_declareWar_list
        {
            canReqEscort = 1,
            campWarAnnounce = new()
            {
                attackCountryId = 1, defenseCountryId = My.Character.mNation, startTime = Tomorrow,
                likeInfo = [new() { sId = "1" }, new() { sId = "2", nSilverFlag = 1 }],
            },
            guildList =
            [
                new()
                {
                    nType = 1, sBelongName = "Quiet Reeds", warTime = Tomorrow,
                    sWarringGuild = [new() { sGuildName = "Quiet Reeds" }, new() { sGuildName = "Iron Kettle" }],
                },
            ],
        };
        My.Character.mGuildName = "Quiet Reeds";
        Tell(128, 13, wars);
        UIManager.OpenPanel(advanceWarNoticePupupView.panelName, NationSystemPanelViewData.warInfoList);
        Hands.Wait(1);
        var cards = Ui.Root.GetAllBelow<warAdvanceNoticeItemView>(inactive: false).ToArray();
        // Side by side
        Assert.Equal(3, cards.Select(card => card.Node.Position.X).Distinct().Count());
        Sight.Is("""
            Camp War
            (nation-1) | (nation-2)
            Dawn | Frost
            Begins soon
            On day 26 from 20:15
            Our nation is attacked. Defend it!
            [Nation's Beacon] | [Nation's Bugle] | [Courage 100] | [Merit 150]
            Details
            """, cards[0]);
        Sight.Is("""
            City War
            (flag-red) | (flag-blue)
            Iron Kettle | Quiet Reeds
            Begins soon
            On day 26 from 20:15
            Your guild defends.
            [Contribution 150] | [Guild funds 500] | [Fine Gear Chest]
            Details
            """, cards[1]);
        Sight.Is("""
            Escort of the princess
            At any hour from 00:00
            Today
            Guard the princess, or stop her.
            [War Whistle 2] | [Courage 80] | [Merit 80]
            Request
            """, cards[2]);
        // Each card has a help of its own.
        Assert.Matches(
            @"^\S+An officer declares the war[\s\S]+\]Guilds fight for the cities[\s\S]+\]An officer of a nation sends Princess Anhe",
            ReadHelp());
        cards[0].ItemClick();
        Hands.Wait(0.5f);
        var cheers = Ui.Root.GetBelow<warLikePanelView>(inactive: false)!;
        Tell(128, 21, new s_c_advance_like_ratio { list = [new() { sId = "1", nRatio = 6400 }, new() { sId = "2", nRatio = 3600 }] });
        Sight.Is("""
            War News
            2026/09/26  20:15
            (nation-flag-1) | (nation-flag-2)
            Dawn | Frost
            Support 64% | Support 36%
            Cheer | Cheer
            """, cheers);
        cheers.RightClick();
        Hands.Wait(0.3f);
        Sight.Is("""
            War News
            Frost
            With a drum | With fireworks
            [War Whistle] | [War Whistle]
            Yours: 1 | Yours: 0
            (money-silver) | 500 | (money-jade) | 20
            (grey) | Cheer | Cheer
            (button-grey) | Back
            """, cheers);
        // What he gave is still known when he comes again.
        Tell(128, 22, new s_c_advance_do_like_succ { nType = cheers.mType, sId = "2", nLikeType = 2, nLikeFlag = 1 });
        cheers.OnClickClose();
        cards[0].ItemClick();
        Hands.Wait(0.5f);
        cheers = Ui.Root.GetBelow<warLikePanelView>(inactive: false)!;
        cheers.RightClick();
        Hands.Wait(0.3f);
        Assert.Contains("Yours: 1 | Yours: 1", Sight.Of(cheers));
    }

    [Fact]
    public void TheGreatWarAheadNamesItsSidesAndItsGift()
    {
        Command("/level 50");
        UIManager.OpenPanel(BlockbusterPanelView.panelName);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<BlockbusterPanelView>(inactive: false)!;
        Sight.Is("""
            Great Wars
            City War | Camp War
            The next city war | For a victory
            [Contribution 150] | [Guild funds 500] | [Fine Gear Chest]
            No city war is ahead. | For everybody
            [Fine Gear Chest] | [Bound jade 30]
            To the wars | (grey) | Claim
            """, page);
        var siege = new GuildDomainWarAdvance
        {
            sWarringGuild = [new() { sGuildName = "Quiet Reeds" }, new() { sGuildName = "Iron Kettle" }],
        };
        foreach (var (time, shown) in ((int, string)[])[(Tomorrow, "2026/09/26  20:15"), (-1, "In battle")])
        {
            siege.warTime = time;
            Tell(128, 77, new s_c_guildDomainWar_heavyweight_panel { guildList = [siege] });
            Assert.Equal(shown, page.time_lbl.Text);
        }
        page.CountryMenuClick();
        Hands.Wait(0.5f);
        var war = new CampWarStu { attackCountryId = 3, defenseCountryId = 2, startTime = Tomorrow };
        Tell(128, 73, new s_c_campWar_heavyweight_panel { nCanGetTimes = 1, announce = war });
        Sight.Is("""
            Great Wars
            City War | Camp War
            The next camp war | For a victory
            2026/09/26  20:15 | [Nation's Beacon] | [Nation's Bugle] | [Courage 100] | [Merit 150]
            (nation-flag-3) | (nation-flag-2)
            For everybody
            [War Whistle 2] | [Merit 30] | [Nation's Bugle]
            Ember | Frost
            (tag-ours)
            •
            To the wars | Claim
            """, page);
        Assert.True(page.rState_go.ActiveSelf);
        Session.mRedPointDic[1365] = 1;
        page.RefreshRedPoint(null);
        Assert.Equal((true, false), (page.countryMenuBtnRp_go.ActiveSelf, page.guildMenuBtnRp_go.ActiveSelf));
        // An ally fights for both.
        (My.Character.mAllyNation, war.defenseCountryId) = (3, 1);
        Tell(128, 73, new s_c_campWar_heavyweight_panel { announce = war });
        Assert.Equal((true, false), (page.lState_go.ActiveSelf, page.rState_go.ActiveSelf));
    }

    [Fact]
    public void ACampWarAheadIsCheeredForAndHasAGiftForEverybody()
    {
        const int Whistle = 5603;
        Command("/level 50");
        Command("/office 1");
        // As long as nothing is ahead, a king can change that.
        UIManager.OpenPanel(advanceWarNoticePupupView.panelName, NationSystemPanelViewData.warInfoList);
        Hands.Wait(1);
        Sight.Is("""
            Camp War
            No Camp War declared
            Fight for your nation.
            [Nation's Beacon] | [Nation's Bugle] | [Courage 100] | [Merit 150]
            Declare
            """, Seen<warAdvanceNoticeItemView>());
        Press("Declare");
        Assert.True(Seen<CampWarPanelView>());
        Assert.Null(Seen<advanceWarNoticePupupView>());
        UIManager.GetInstance().CloseAll();
        ModelManager.Instance.Get<CampSystemPanelViewData>().Send_DeclareWar(My.Character.mNation % 3 + 1);
        Hands.Wait(1);
        Have(Money.Silver, 1000);
        Have(Money.BoundJade, 50);
        UIManager.OpenPanel(advanceWarNoticePupupView.panelName, NationSystemPanelViewData.warInfoList);
        Hands.Wait(1);
        Hands.Tap("Details");
        Hands.Wait(0.5f);
        var cheers = Seen<warLikePanelView>();
        Tap(cheers.left_go);
        Hands.Wait(0.5f);
        var whistles = Player.Count(Whistle);
        for (var i = 0; i < 2; i++)
        {
            Tap(cheers.buy1_go);
            Hands.Wait(0.5f);
        }
        Assert.Equal((500, whistles + 1), (Player.Count(Money.Silver), Player.Count(Whistle)));
        Assert.Contains("Yours: 1 | Yours: 0", Sight.Of(cheers));
        Tap(cheers.buy2_go);
        Hands.Wait(0.5f);
        Assert.Contains("Cheer with fireworks for 20 jade?", Words);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal(30, Player.Count(Money.BoundJade));
        Assert.Contains("Yours: 1 | Yours: 1", Sight.Of(cheers));
        Assert.Contains("(grey) | Cheer | (grey) | Cheer", Sight.Of(cheers));
        Hands.Tap("Back");
        Hands.Wait(0.3f);
        Assert.Contains("Support 56% | Support 43%", Sight.Of(cheers));

        UIManager.GetInstance().CloseAll();
        UIManager.GetInstance().Close(warLikePanelView.panelName);
        UIManager.GetInstance().Close(advanceWarNoticePupupView.panelName);
        UIManager.OpenPanel(BlockbusterPanelView.panelName);
        Hands.Wait(1);
        var page = Seen<BlockbusterPanelView>();
        Tap(page.countryMenu_go);
        Hands.Wait(0.5f);
        whistles = Player.Count(Whistle);
        Tap(page.go_go);
        Hands.Wait(0.5f);
        Assert.Equal(whistles + 2, Player.Count(Whistle));
        Assert.EndsWith("To the wars | (grey) | Claim", Sight.Of(page));
        Hands.Tap("To the wars");
        Hands.Wait(1);
        Assert.True(Seen<CampWarPanelView>());
    }

    /// <summary>A city that nobody holds is attacked by both.</summary>
    [Fact]
    public void BothGuildsAttackACityWithoutAnOwner()
    {
        My.Character.mGuildName = "Iron Kettle";
        UIManager.OpenPanel(advanceWarNoticePupupView.panelName, new s_c_country_declareWar_list
        {
            guildList =
            [
                new()
                {
                    nType = 1, warTime = Tomorrow,
                    sWarringGuild = [new() { sGuildName = "Quiet Reeds" }, new() { sGuildName = "Iron Kettle" }],
                },
            ],
        });
        Hands.Wait(1);
        Sight.Is("""
            City War
            Attack
            (flag-red) | (flag-red)
            Iron Kettle | Quiet Reeds
            Begins soon
            On day 26 from 20:15
            Your guild attacks.
            [Contribution 150] | [Guild funds 500] | [Fine Gear Chest]
            Details
            """, Seen<warAdvanceNoticeItemView>());
    }

    [Fact]
    public void TheWarOfAnAllyIsAnnouncedBesideOnesOwn()
    {
        My.Character.mAllyNation = 3;
        UIManager.OpenPanel(advanceWarNoticePupupView.panelName, new s_c_country_declareWar_list
        {
            campWarAnnounce = new() { attackCountryId = 1, defenseCountryId = My.Character.mNation, startTime = Tomorrow },
            allycampWarAnnounce = new() { attackCountryId = 3, defenseCountryId = 1, startTime = Tomorrow },
        });
        Hands.Wait(1);
        Sight.Is("""
            Camp War of our ally
            (nation-3) | (nation-1)
            Ember | Dawn
            Begins soon
            On day 26 from 20:15
            Our ally needs us.
            [Nation's Beacon] | [Nation's Bugle] | [Courage 100] | [Merit 150]
            Details
            """, Ui.Root.GetAllBelow<warAdvanceNoticeItemView>(inactive: false).Last());
        UIManager.GetInstance().Close(advanceWarNoticePupupView.panelName);

        // A war of nations begins within minutes: its card leads there.
        Command("/level 50");
        UIManager.OpenPanel(advanceWarNoticePupupView.panelName, new s_c_country_declareWar_list
        {
            allyAnnounce = new() { attackCountryId = 1, defenseCountryId = 3, warTime = Tomorrow },
        });
        Hands.Wait(1);
        var card = Seen<warAdvanceNoticeItemView>();
        Sight.Is("""
            Nation War of our ally
            (nation-1) | (nation-3)
            Dawn | Ember
            Begins soon
            On day 26 from 20:15
            Our ally needs us.
            [Nation's Beacon] | [Nation's Bugle] | [Courage 100] | [Merit 150]
            Go
            """, card);
        card.SetAllyNationWarInfo(new() { attackCountryId = 1, defenseCountryId = 3, warTime = Tomorrow - 2 * 86400 });
        Assert.Contains("In battle\nOur ally needs us.", Sight.Of(card));
        Tap(card.item_go);
        Hands.Wait(0.5f);
        Assert.True(Seen<NationWarPanelView>());

        // A cheer for his princess is kept, too.
        Tell(128, 13, new s_c_country_declareWar_list
        {
            allyEscortAnnounce = new() { attackCountryId = 3, defenseCountryId = 1, likeInfo = [new() { sId = "3" }] },
        });
        Tell(128, 22, new s_c_advance_do_like_succ { nType = "3", sId = "3", nLikeType = 1, nLikeFlag = 1 });
        Assert.Equal(1, NationSystemPanelViewData.warInfoList!.allyEscortAnnounce!.likeInfo[0].nSilverFlag);
    }

    [Fact]
    public void NewsOfManyWarsCanStillBeClosed()
    {
        var wars = new s_c_country_declareWar_list();
        wars.guildList.AddRange(Enumerable.Range(0, 5).Select(_ => new GuildDomainWarAdvance { nType = 1 }));
        UIManager.OpenPanel(advanceWarNoticePupupView.panelName, wars);
        Hands.Wait(1);
        Assert.Equal(5, Ui.Root.GetBelow<advanceWarNoticePupupView>()!.noticeItemCount);
        Ui.Root.GetBelow<warAdvanceNoticeItemView>(inactive: false)!.ItemClick();
        Hands.Wait(0.5f);
        var cheers = Ui.Root.GetBelow<warLikePanelView>(inactive: false)!;
        Assert.Equal("2", cheers.mType);
        cheers.OnClickLike();
        Assert.Equal(("500", "20"), (cheers.price_lbl.Text, cheers.price2_lbl.Text));
        UIManager.GetInstance().Close(warLikePanelView.panelName);
        Hands.Wait(0.5f);
        Hands.Tap("closeSpr");
        Hands.Wait(1);
        Assert.False(Ui.Root.GetBelow<advanceWarNoticePupupView>());
    }
}
