using System.Numerics;
using CampWar;
using Country;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class WarPanelTests : MainScreen
{
    private const int Whole = 10_000;

    /// <summary>At a quarter past eight in the evening.</summary>
    private static int Tomorrow => (int)new DateTimeOffset(2026, 9, 26, 20, 15, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    [Fact]
    public void TheEnemysBossesAreFreeInTheirOrderAndOnesOwnAlways()
    {
        UIManager.OpenPanel("campwarleftpanel");
        Hands.Wait(0.5f);
        var panel = Ui.Root.GetBelow<CampWarLeftPanelView>()!;
        var (own, enemy) = (My.Character.mNation, My.Character.mNation % 3 + 1);
        foreach (var (left, locks, guides) in new[]
        {
            (new[] { Whole, Whole, Whole, Whole }, "first second last", "first1 second1"),
            (new[] { 0, Whole, 50, Whole }, "second last", "first2"),
            (new[] { 0, 0, 50, Whole }, "second", "last"),
            (new[] { 0, 0, 0, Whole }, "", "second2"),
        })
        {
            panel.Init(new S_C_LeftPanel { nDeclareCountryId = enemy, info = [Side(own, left), Side(enemy, left)] });
            Assert.Equal((locks, guides), (Locks(panel.enermyLeftView), Guides(panel.enermyLeftView)));
            Assert.Equal(("", ""), (Locks(panel.myLeftView), Guides(panel.myLeftView)));
            // A cross on whoever has fallen
            Assert.Equal(left.Select(life => life == 0), Crosses(panel.enermyLeftView).Select(cross => cross.ActiveSelf));
            Hands.Wait(3.5f);
            Assert.Equal("", Guides(panel.enermyLeftView));
        }
        // Each side has guards of one kind.
        var (ours, theirs) = (Icons(panel.myLeftView), Icons(panel.enermyLeftView));
        Assert.NotEqual(Assert.Single(ours), Assert.Single(theirs));

        // The enemy has declared it, and his row is the lower one.
        Assert.True(panel.xzTag_spr.Node.Position.Y < panel.beTag_spr.Node.Position.Y);

        var hurt = Side(enemy, [0, 4200, 8150, 2550]);
        hurt.finalBoss = Boss(6050);
        panel.Init(new S_C_LeftPanel { nDeclareCountryId = enemy, info = [Side(own, [Whole, Whole, Whole, Whole]), hurt] });
        Hands.Wait(3.5f);
        Sight.Is("""
            42% | (lock)
            81.5% | 25.5% | (lock) | 61% | 60.5%
            """, panel.enermyLeftView);

        // The card slides out of the way, and back.
        foreach (var isAway in (bool[])[true, false])
        {
            panel.ArrowClick();
            Hands.Wait(0.5f);
            Assert.Equal(isAway, panel.content_tf.LocalPosition.X < -500);
        }

        // A touch leads to where the boss stands.
        var guards = panel.myLeftView;
        Action[] touches = [guards.UpBoss1Click, guards.UpBoss2Click, guards.DownBoss1Click, guards.DownBoss2Click, guards.BigBossClick];
        Assert.Equal([(72, 86), (86, 86), (72, 34), (86, 34), (94, 60)], touches.Select(touch =>
        {
            touch();
            return (DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY);
        }));
        panel.enermyLeftView.UpBoss1Click();
        Assert.True(Hands.WaitFor(() => Player.Distance(48, 86) < 2, 30));
    }

    [Theory]
    [InlineData(0, "500")]
    [InlineData(4, "2000")]
    [InlineData(7, "None left today.")]
    public void AFlightIsOfferedForItsFare(int paid, string words)
    {
        Command("/level 50");
        SystemOpenUtil.OpenPanel(131303);
        Hands.Wait(1);
        Tell(128, 17, new s_c_country_war_data_extra
        {
            remainTime = 60,
            atkCid = My.Character.mNation,
            defCid = My.Character.mNation % 3 + 1,
            usePayFlyNum = paid,
            cellList = [new() { cellId = 1, relive = true, state = 2, maxHp = 1 }],
        });
        Ui.Root.GetBelow<warCellItemView>(inactive: false)!.OnClickBg();
        Hands.Wait(0.3f);
        Assert.Contains(words, Words.Split('\n').Select(line => line[(line.LastIndexOf(']') + 1)..]));
        if (paid < 7) Assert.Equal($"{Money.Silver}", Ui.Root.GetBelow<CommTipData>(inactive: false)!.otherIcon_spr.SpriteName);
    }

    [Theory]
    [InlineData(1, "img_shengli", "2057 2059 19000 19019")]
    [InlineData(2, "img_shengli", "2059 19000 19019")]
    [InlineData(3, "img_shibai", "19000 19019")]
    [InlineData(0, "img_pingju", "19000 19019")]
    public void TheEndOfACampWarShowsWhatItPays(int winner, string title, string prizes)
    {
        (My.Character.mNation, My.Character.mAllyNation) = (1, 2);
        Tell(1028, 6, new S_C_EndDisplay { nDeclareCountryId = 1, nWinCountry = winner });
        var end = Ui.Root.GetBelow<WarEndPanelView>()!;
        var shown = end.reward_grid.Node.Children.Where(cell => cell.ActiveSelf).Select(cell => cell.GetBelow<PubItemView>()!.itemParam!.mTypeID);
        Assert.Equal((title, prizes), (end.title_tex.SpriteName, string.Join(' ', shown)));
    }

    [Fact]
    public void ThePageOfCampWarsTellsWhatEachEndPays()
    {
        UIManager.OpenPanel(CampWarAwardPanelView.panelName, new S_C_SendCampWarPanel());
        Hands.Wait(0.5f);
        var first = Ui.Root.GetAllBelow<CampWarAwardItemView>(inactive: false)
            .Select(end => end.awardItem_grid.Node.GetBelow<PubItemView>(inactive: false)!.itemParam!.mTypeID);
        Assert.Equal([2057, 19000, 19000], first);
    }

    [Fact]
    public void WhoeverFollowsTheCallAndWinsClaimsHisRewardOnThePageOfTheWars()
    {
        Command("/level 50");
        Command("/start nationwar");
        Hands.Wait(0.5f);
        Sight.Is("""
            (word-nation-war)
            (nation-flag-2) | (nation-flag-1)
            Frost | Dawn
            It has begun. Your nation counts on you!
            (button-grey) | Later | To the battlefield
            """, Ui.Root.GetBelow<WarStartPanelView>(inactive: false)!);
        // He was called to a dungeon before, and did not come along.
        DataLibrary.InstanceDungeonViewData.InstanceDungeonName = "Bandit Den";
        Hands.Tap("To the battlefield");
        Hands.Wait(8);
        Assert.DoesNotContain("Bandit Den", Words);
        var battle = World.Server.World.Get<NationWars>().Battle!;
        Assert.Contains(Player, battle.Players);
        battle.End(WarBattle.Attackers);
        Hands.Wait(4);
        Assert.Equal("img_shengli", Ui.Root.GetBelow<WarEndPanelView>()!.title_tex.SpriteName);
        UIManager.GetInstance().Close(WarEndPanelView.panelName);

        SystemOpenUtil.OpenPanel(131303);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<NationWarPanelView>(inactive: false)!;
        Assert.True(page.awardRp_go.ActiveSelf);
        var beacons = Player.Count(2057);
        for (var i = 0; i < 2; i++)
        {
            Tap(page.award_go);
            Hands.Wait(0.5f);
        }
        Assert.Equal((beacons + 1, false), (Player.Count(2057), page.awardRp_go.ActiveSelf));

        // A second tap on the chosen list asks for the wars again.
        Tap(page.history_go);
        Hands.Wait(0.5f);
        World.Server.World.Get<NationWars>().Book.Past.Clear();
        Assert.False(page.none_go.ActiveSelf);
        Tap(page.history_go);
        Hands.Wait(0.5f);
        Assert.True(page.none_go.ActiveSelf);
    }

    [Fact]
    public void ThePageOfNationWarsShowsWhoFightsWhomAndHowItEnded()
    {
        Command("/level 50");
        SystemOpenUtil.OpenPanel(131303);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<NationWarPanelView>(inactive: false)!;
        var (dawn, frost, ember) = (1, 2, 3);
        Tell(128, 9, new s_c_country_war_data
        {
            warAwardState = 1,
            countryList =
            [
                new() { countryId = dawn, state = CountryState.enStateNormal, remainBeDeclareNum = 2 },
                new() { countryId = frost, state = CountryState.enStateStrong },
                new() { countryId = ember, state = CountryState.enStateSuper, allyCountryId = frost, remainBeDeclareNum = 1 },
            ],
            announceList =
            [
                new() { attackCountryId = dawn, defenseCountryId = ember, warTime = Tomorrow - 3600 },
                new() { attackCountryId = frost, defenseCountryId = dawn, warTime = Tomorrow },
            ],
        });
        Sight.Is("""
            (tab-sub-on) | Declared | Past Wars
            (tag-steady)
            (nation-flag-1)
            (tag-ours) | (nation-2) | (nation-1)
            2026/09/26  20:15
            Dawn
            (nation-1) | (nation-3)
            2026/09/26  19:15
            (tag-ours) | (tag-strong) | (tag-supreme)
            (nation-flag-2) | (nation-flag-3)
            Frost | Ember
            •
            Touch a nation to declare war, or to make friends. | Treasury shop | Rewards
            """, page);
        Assert.Equal([(frost, dawn), (dawn, ember)], ArrowsOn(page));
        Tap(page.history_go);
        Hands.Wait(0.3f);
        Tell(128, 10, new s_c_country_war_record
        {
            recordList =
            [
                new() { attackCountryId = ember, defenseCountryId = frost, winCountryId = frost, warTime = Tomorrow, costTime = 185 },
                new() { attackCountryId = dawn, defenseCountryId = ember, warTime = Tomorrow - 86_400 },
            ],
        });
        Sight.Is("""
            Declared | (tab-sub-on) | Past Wars
            (tag-steady)
            (nation-flag-1)
            (nation-3) | (nation-2) | (stamp-won) | (tag-ours)
            2026/09/26  20:15  (Time 00:03:05)
            Dawn
            (nation-1) | (label-grey) | Draw | (nation-3)
            2026/09/25  20:15
            (tag-ours) | (tag-strong) | (tag-supreme)
            (nation-flag-2) | (nation-flag-3)
            Frost | Ember
            •
            Touch a nation to declare war, or to make friends. | Treasury shop | Rewards
            """, page);
        page.nationItemList[2].OnClickBg();
        Hands.Wait(0.3f);
        Assert.EndsWith("""
            (nation-flag-3)
            Funds 10000
            A war costs 5000
            Ember
            Attacks left today: 1
            End alliance | Declare war
            """, Sight.Of(page.diplomacyView!.Node));
        page.nationItemList[0].OnClickBg();
        Hands.Wait(0.3f);
        Assert.EndsWith("""
            (nation-flag-1)
            Funds 10000
            A war costs 5000
            Dawn
            Attacks left today: 2
            Ask for alliance | Declare war
            """, Sight.Of(page.diplomacyView.Node));

        Tell(128, 9, new s_c_country_war_data { countryList = [new() { countryId = dawn }, new() { countryId = frost }, new() { countryId = ember }] });
        Assert.Empty(ArrowsOn(page));
    }

    [Fact]
    public void AKingAsksForAnAllianceAndSoAgreesToOne()
    {
        const int Dawn = 1;
        Command("/level 50");
        Command("/office 1");
        var offices = World.Server.World.Get<Offices>();
        offices.Of(Player.Role.Nation).Suitors[Dawn] = World.Server.World.Seconds;
        SystemOpenUtil.OpenPanel(131303);
        Hands.Wait(1);
        Ui.Root.GetBelow<NationWarPanelView>(inactive: false)!.nationItemList[0].OnClickBg();
        Hands.Wait(0.3f);
        foreach (var button in (string[])["Ask for alliance", "OK"])
        {
            Hands.Tap(button);
            Hands.Wait(0.3f);
        }
        Assert.Contains("Our envoy is on his way to their king.", Words);
        Assert.Equal(Dawn, offices.AllyOf(Player.Role.Nation));

        // What was agreed can be ended.
        Hands.Wait(1);
        Ui.Root.GetBelow<NationWarPanelView>(inactive: false)!.nationItemList[0].OnClickBg();
        Press("End alliance", "OK");
        Assert.Equal(0, offices.AllyOf(Player.Role.Nation));
    }

    [Theory]
    [InlineData(131303)]
    [InlineData(222001)]
    public void AKingDeclaresWarOnTheNationThatHeTouches(int page)
    {
        const int Ember = 3;
        Command("/level 50");
        Command("/office 1");
        SystemOpenUtil.OpenPanel(page);
        Hands.Wait(1);
        Ui.Root.GetBelow<WarMapView>(inactive: false)!.nationItemList[2].OnClickBg();
        Hands.Wait(0.3f);
        foreach (var button in (string[])["Declare war", "OK"])
        {
            Hands.Tap(button);
            Hands.Wait(0.5f);
        }
        var declared = World.Server.World.Services.OfType<NationalWar>().Select(war => war.Book.Next).OfType<Declaration>().Single();
        Assert.Equal((Player.Role.Nation, Ember), (declared.Attacker, declared.Defender));
        Assert.Contains("Attacks left today: 2", Sight.Of(Seen<DiplomacyPupupView>()));
    }

    [Fact]
    public void TheFieldOfAWarShowsWhoHoldsEachPlace()
    {
        Command("/level 50");
        Command("/office 1");
        SystemOpenUtil.OpenPanel(131303);
        Hands.Wait(1);
        Tell(128, 17, new s_c_country_war_data_extra
        {
            remainTime = 95, atkCid = 1, defCid = My.Character.mNation, defAllyCid = 3, remainFreeFlyNum = 2, remainAddHpNum = 1,
            cellList =
            [
                new() { cellId = 1, state = 2, ownerType = 1, relive = true, maxHp = 400 },
                new() { cellId = 2, state = 1, ownerType = 2, curHp = 250, maxHp = 400 },
                new() { cellId = 6, ownerType = 2, curHp = 900, maxHp = 900 },
            ],
        });
        var field = Ui.Root.GetBelow<WarIngPanelView>(inactive: false)!;
        Sight.Is("""
            Attack | (nation-1) | 00:01:35 | (nation-3) | (nation-2) | Defence
            (flag-blue)
            The Banner
            ★ | 100% | 100%
            (flag-red)(grey) | (grey) | (grey) | Camp | (flag-blue)
            (grey) | (grey) | The Mound | The Gate
            ☆(grey) | (grey) | (grey) | 0%(grey) | 0% | ★ | 63% | 62.5%
            Free flights left | 2 | Restorations left | 1/3 | Restore
            """, field);
        // Swords mark what is fought over.
        Assert.True(field.fight_tf.Active);
        Assert.Equal("The Gate", field.fight_tf.Parent!.Get<warCellItemView>()!.name_lbl.Text);
        Hands.Wait(1);
        Assert.Contains("00:01:34", Sight.Of(field));
        Press("The Gate");
        Assert.Contains("Fly there with Nation's Bugle or War Whistle, or for 300 silver?", Sight.Of(Seen<CommTipData>()));
        Press("Walk");

        // Only the defenders restore their banner.
        Tell(128, 17, new s_c_country_war_data_extra { remainTime = 60, atkCid = My.Character.mNation, defCid = 1, remainFreeFlyNum = 3 });
        Sight.Is("""
            Attack | (nation-2) | 00:01:00 | (nation-1) | Defence
            Free flights left | 3
            """, field);
        // Afterwards the map is back.
        Tell(128, 9, new s_c_country_war_data
        {
            countryList = [new() { countryId = 1 }, new() { countryId = 2 }, new() { countryId = 3 }],
        });
        Sight.Is("""
            (tab-sub-on) | Declared | Past Wars
            (nation-flag-1)
            Dawn
            (tag-ours)
            (nation-flag-2) | (nation-flag-3)
            All is quiet.
            Frost | Ember
            Touch a nation to declare war, or to make friends. | Treasury shop | Rewards
            """, Seen<NationWarPanelView>());
    }

    [Fact]
    public void AnAttackerWalksToTheFirstPlaceAndFliesToItOnceItIsTaken()
    {
        Command("/level 50");
        BeginNationWar();
        OpenField();
        // His leader is out of sight.
        Player.Tell(new cNotifyFindRoadGotoNotify { map = "amberfields", x = 60, y = 60, target = "", walk = 1 });
        Hands.Wait(0.5f);
        Press("The Mound", "Walk");
        Assert.True(Hands.WaitFor(() => Player.Place!.Id == "nationwar", 10));
        Hands.Wait(6);
        var battle = World.Server.World.Get<NationWars>().Battle!;
        var mound = battle.Guards[0].Who;
        World.Server.World.Get<Wounds>().Strike(Player, mound, long.MaxValue);
        World.Server.World.Get<Walking>().Put(Player, 20, 20);
        Hands.Wait(1);
        OpenField();
        Press("The Mound");
        Assert.Contains("You can fly free of charge 3 more times.", Words);
        Press("Fly");
        Assert.InRange(Player.Distance(mound.Spawn.X, mound.Spawn.Y), 0, 6);
        Assert.Null(Seen<WarIngPanelView>());
        OpenField();
        // The mound is theirs now.
        Assert.Contains("""
            (flag-red)(grey) | (grey) | (grey) | Camp | (flag-blue) | (flag-blue)
            (grey) | (grey) | The Mound | The Gate | The Banner
            """, Sight.Of(Seen<WarIngPanelView>()));
        Assert.EndsWith("Free flights left | 2", Sight.Of(Seen<WarIngPanelView>()));
    }

    [Fact]
    public void AnOfficerRestoresTheBannerThatIsAttacked()
    {
        Command("/level 50");
        Command("/office 1");
        var (wars, nation) = (World.Server.World.Get<NationWars>(), Player.Role.Nation);
        wars.Book.Next = new(1, nation % 3 + 1, nation, World.Server.World.Seconds);
        BeginNationWar();
        OpenField();
        Press("Restore");
        Assert.Contains("Nobody attacks the banner yet.", Words);
        var banner = wars.Battle!.Guards[^1].Who;
        foreach (var guard in wars.Battle.Guards.SkipLast(1)) World.Server.World.Get<Wounds>().Strike(Player, guard.Who, long.MaxValue);
        Have(Money.BoundJade, 100);
        Hands.Wait(4);
        var funds = World.Server.World.Get<Offices>().FundsOf(nation);
        Press("Restore");
        Assert.Contains("Spend 500 from the treasury and 20 bound jade to give the guard of the banner 20% of his life?", Words);
        World.Server.World.Get<Wounds>().Strike(Player, banner, banner.MostLife / 2);
        var life = banner.Life;
        Press("OK");
        Assert.Equal((funds - 500, 80), (World.Server.World.Get<Offices>().FundsOf(nation), Player.Count(Money.BoundJade)));
        Assert.True(banner.Life > life);
        Assert.Contains("Restorations left | 2/3", Sight.Of(Seen<WarIngPanelView>()));
    }

    [Fact]
    public void ACampWarLeadsToTheSteppeAndHomeAndItsGiftsAreClaimedOnItsPage()
    {
        const int Whistle = 5603;
        Command("/level 50");
        var home = Player.Place;
        Command("/start campwar");
        ModelManager.Instance.Get<DataLibrary.CampSystemPanelViewData>().Send_CampWarFightStartPanel();
        Hands.Wait(0.5f);
        Press("To the battlefield");
        Hands.Wait(8);
        Assert.Equal("zyz", Player.Place!.Id);
        World.Server.World.Get<CampWars>().Battle!.End(WarBattle.Attackers);
        Hands.Wait(4);
        Press("Leave");
        Assert.True(Hands.WaitFor(() => Player.Place == home, 10));
        Hands.Wait(3);

        SystemOpenUtil.OpenPanel(222001);
        Hands.Wait(1);
        var page = Seen<CampWarPanelView>();
        Press("Rewards");
        var (awards, whistles) = (Seen<CampWarAwardPanelView>(), Player.Count(Whistle));
        Assert.Equal(2, Sight.Of(awards).Count(sign => sign == '•'));
        Press("Claim");
        Assert.Equal((whistles + 2, true), (Player.Count(Whistle), page.awardRp_go.ActiveSelf));
        Assert.Contains("[Merit 40] | (grey) | Claim", Sight.Of(awards));
        Tap(Ui.Root.GetAllBelow<CampWarAwardItemView>(inactive: false).ElementAt(1).tip_go);
        Hands.Wait(0.5f);
        Assert.Equal((false, 0), (page.awardRp_go.ActiveSelf, Sight.Of(awards).Count(sign => sign == '•')));
        awards.CloseClick();
        Hands.Wait(0.3f);
        Press("Past Wars");
        Assert.Contains("(stamp-won)", Sight.Of(page.campWarHistoryPanel_go));
        Tap(page.historyClose_go);
        Press("Treasury shop");
        Assert.True(UIManager.GetInstance().IsPanelDisplay("shopnewpanel"));
    }

    [Fact]
    public void ThePageOfCampWarsShowsTheNextOneItsRewardsAndThePast()
    {
        Command("/level 50");
        SystemOpenUtil.OpenPanel(222001);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<CampWarPanelView>(inactive: false)!;
        Tell(1028, 1, new S_C_SendCampWarPanel
        {
            countryList =
            [
                new() { nCountryId = 1, nState = 1 }, new() { nCountryId = 2, nState = 2 }, new() { nCountryId = 3, nState = 1 },
            ],
            announceList = [new() { nAttackCountryId = 3, nDefenseCountryId = 2, nWarTime = Tomorrow }],
            awardList = [new() { nType = 1, nState = 2 }, new() { nType = 2, nState = 1 }],
        });
        Assert.EndsWith("""
            Dawn
            (tag-ours) | (tag-strong) | (tag-steady)
            (nation-flag-2) | (nation-flag-3) | The next one
            2026/09/26  20:15
            Frost | Ember
            Past Wars
            •
            Touch a nation to declare war, or to make friends. | Treasury shop | Rewards
            """, Sight.Of(page.Node));
        page.AwardClick();
        Hands.Wait(0.3f);
        Sight.Is("""
            Rewards of the Camp Wars
            Today: being there | [War Whistle 2] | [Merit 40] | (grey) | Claim
            •
            Today: a victory | [Nation's Beacon] | [Courage 60] | Claim
            A war won | [Nation's Beacon] | [Nation's Bugle] | [Courage 100] | [Merit 150] | Paid at the end
            A war lost | [Courage 50] | [Merit 60] | Paid at the end
            """, Ui.Root.GetBelow<CampWarAwardPanelView>(inactive: false)!);
        UIManager.GetInstance().Close(CampWarAwardPanelView.panelName);
        page.ViewHistoryClick();
        Hands.Wait(0.3f);
        var lost = new CampWarHistory { nAttackCountryId = 2, nDefenseCountryId = 1, nWinCountryId = 1, nWarTime = Tomorrow };
        Tell(1028, 2, new S_C_CampWarHistory { recordList = [lost] });
        Sight.Is("""
            Past Wars
            (tag-ours) | (nation-2) | (nation-1) | (stamp-won)
            2026/09/26  20:15
            """, page.campWarHistoryPanel_go);
    }

    [Fact]
    public void TheEndOfAWarNamesWhoFoughtBest()
    {
        Tell(128, 20, new s_c_country_war_end_panel
        {
            atkCid = 1, defCid = My.Character.mNation, winCid = 1, useTime = 95,
            atkCountryRank = [new() { roleId = 7, name = "Su", killNum = 9 }, new() { roleId = 8, name = "Han", killNum = 4 }],
            defCountryRank =
            [
                new() { roleId = 9, name = "Bo", killNum = 3 },
                new() { roleId = (ulong)My.Character.roleID, name = Player.Name, killNum = 2 },
            ],
        });
        Sight.Is("""
            (word-defeat) | (grey)
            Time 00:01:35
            (nation-1) | (tag-theirs) | / 13 felled  |  5 felled / | (tag-ours) | (nation-2)
            1 | Su | 9 | 1 | Bo | 3
            2 | Han | 4 | 2 | Lin Qingshan | 2
            2 | Lin Qingshan | 2
            Whoever fought is paid for three such wars a day.
            Touch anywhere to go on
            """, Ui.Root.GetBelow<WarEndPanelView>()!);
        UIManager.GetInstance().Close(WarEndPanelView.panelName);
        Hands.Wait(0.3f);
        var (enemy, own) = (new RankPlayerNode { nRank = 1, sName = "Su", nCountryId = 1, nKillNum = 5 },
            new RankPlayerNode { nRank = 1, sName = Player.Name, nCountryId = 2, nKillNum = 11 });
        Tell(1028, 6, new S_C_EndDisplay
        {
            nDeclareCountryId = 1, nWinCountry = My.Character.mNation, nCostTime = 240, selfRank = own,
            rankList =
            [
                new() { nCountryId = 1, nTotalKillNum = 5, plyList = [enemy] }, new() { nCountryId = 2, nTotalKillNum = 11, plyList = [own] },
            ],
        });
        Sight.Is("""
            (word-victory)
            Time 00:04:00
            (nation-1) | (tag-theirs) | / 5 felled  |  11 felled / | (tag-ours) | (nation-2)
            1 | (nation-1) | Su | 5 | 1 | (nation-2) | Lin Qingshan | 11
            1 | (nation-2) | Lin Qingshan | 11
            Whoever fought is paid for three such wars a day.
            Rewards | [Nation's Beacon 1] | [Nation's Bugle 1] | [Courage 100] | [Merit 150]
            Leave | 30 s until you leave
            """, Ui.Root.GetBelow<WarEndPanelView>()!);
    }

    /// <summary>From whose flag each arrow leads to whose.</summary>
    private static IEnumerable<(int From, int To)> ArrowsOn(WarMapView map)
    {
        return map.lineList.Where(arrow => arrow.Node.Active).Select(arrow => (Nearest(arrow.Node), Nearest(arrow.Node.Part("head"))));

        int Nearest(Node end) =>
            map.nationItemList.MinBy(nation => Vector3.Distance(nation.point_tf.Position, end.Position))!.GetInfo()!.countryId;
    }

    /// <summary>Its guards have taken their places.</summary>
    private void BeginNationWar()
    {
        Command("/start nationwar");
        Hands.Wait(0.5f);
        Hands.Tap("Later");
        Hands.Wait(6);
    }

    private void OpenField()
    {
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(131303);
        Hands.Wait(1);
    }

    private static LeftPanelNode Side(int nation, int[] left) => new()
    {
        nCountryId = nation,
        ARouteBoss = [Boss(left[0]), Boss(left[1])],
        BRouteBoss = [Boss(left[2]), Boss(left[3])],
        finalBoss = Boss(Whole),
    };

    private static BossData Boss(int left) => new() { nBossDefId = 23501, nRemainHpPer = left };

    private static HashSet<string?> Icons(CampWarLeftItemView side) => [.. new[]
    {
        side.upBoss1Icon_spr, side.upBoss2Icon_spr, side.downBoss1Icon_spr, side.downBoss2Icon_spr,
    }.Select(icon => icon.SpriteName)];

    private static Node[] Crosses(CampWarLeftItemView side) =>
        [side.upBoss1Die_go, side.upBoss2Die_go, side.downBoss1Die_go, side.downBoss2Die_go];

    private static string Locks(CampWarLeftItemView side) =>
        Shown((side.upBoss2Lock_go, "first"), (side.downBoss2Lock_go, "second"), (side.bigBossLock_go, "last"));

    private static string Guides(CampWarLeftItemView side) => Shown(
        (side.upBoss1Guide_go, "first1"),
        (side.upBoss2Guide_go, "first2"),
        (side.downBoss1Guide_go, "second1"),
        (side.downBoss2Guide_go, "second2"),
        (side.bigBossGuide_go, "last"));

    private static string Shown(params (Node Mark, string Name)[] marks) =>
        string.Join(' ', marks.Where(mark => mark.Mark.ActiveSelf).Select(mark => mark.Name));
}
