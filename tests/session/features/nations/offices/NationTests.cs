using Country;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class NationTests : MainScreen
{
    private const int Court = 1313, Treasurer = 4;

    private Offices Offices => World.Server.World.Get<Offices>();

    [Fact]
    public void OnlyAnOfficerAppointsAndHeDoesItByNumber()
    {
        var court = Open();
        // Somebody stands at every seat, in the shade where it is free.
        Assert.All(court.roleTex_tf, seat => Assert.NotNull(UI3DModelMgr.Pool(seat)!.GetCacheUIModelData));
        var nobody = Global.GetTip("NONE_TEXT");
        Assert.Equal(court.nameArr.Count(name => name.Text == nobody), court.vacantSeats.Count(shade => shade.ActiveSelf));
        Tap(court.appoint_go);
        Hands.Wait(0.3f);
        Assert.Contains("Your office does not allow that.", Words);
        Assert.DoesNotContain("Officers", Words);

        Command("/office 1");
        Hands.Wait(0.5f);
        Assert.Equal(Player.Name, court.nameArr[0].Text);
        Tap(court.appoint_go);
        Hands.Wait(0.5f);
        var offices = Ui.Root.GetBelow<NationAppointPanelView>(inactive: false)!;
        var candidate = Offices.Here(Player.Role.Nation).First(one => one != Player && Offices.Of(one) == 0);
        offices.input_go.Value = $"{candidate.Role.Id}x7";
        Assert.Equal(($"{candidate.Role.Id}", (ulong)candidate.Role.Id), (offices.input_go.Value, offices.roleId));
        Tap(offices.officeType_go);
        Hands.Wait(0.3f);
        Hands.Tap("Treasurer");
        Hands.Wait(0.3f);
        Tap(offices.appoint_go);
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal(Treasurer, Offices.Of(candidate));
        Assert.Contains(candidate.Name, Words);

        // The same office once more
        Tap(offices.officeType_go);
        Hands.Wait(0.3f);
        Assert.Equal("Chancellor", offices.officeType_lbl.Text);
        Tap(offices.btn_tf.Node.Children[2]);
        Hands.Wait(0.3f);
        Assert.Equal((Treasurer, "Treasurer", false), (offices.SetOffice, offices.officeType_lbl.Text, offices.officeTypeBtn_go.ActiveSelf));

        // What was given is taken back.
        Tap(Ui.Root.GetAllBelow<nationOfficeItemView>(inactive: false).Single(row => row.roleId == (ulong)candidate.Role.Id).remove_go);
        Hands.Wait(0.3f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal(0, Offices.Of(candidate));

        // He goes on writing where the notice ends.
        offices.OnClickClose();
        Hands.Tap("Edit");
        Hands.Wait(0.5f);
        var notice = Seen<InputNoticeView>();
        Assert.Equal(court.notice_lbl.Text, notice.mInput.Value);
        notice.mInput.Value = "Supper at nine.";
        Hands.Tap("Save");
        Hands.Wait(0.5f);
        Assert.Equal(("Supper at nine.", "Supper at nine."), (Offices.Of(Player.Role.Nation).Notice, court.notice_lbl.Text));
    }

    [Fact]
    public void TheCourtShowsWhoServesAndWhatTheNationHas()
    {
        const ulong Su = 71, Han = 72, Bo = 73, Qi = 74;
        var court = Open();
        Tell(128, 1, new s_c_country_base_data
        {
            countryId = 2, techLevel = 3, power = 45_678, funds = 1230, notice = "Supper at nine.", guildName = "Lamplighters",
            officeList =
            [
                new() { office = 1, roleId = Su, name = "Su", gender = 201, job = 102, cloth = 61103, weapon = 4 },
                new() { office = 2, roleId = (ulong)My.Character.roleID, name = Player.Name, gender = 200, job = 101, cloth = 61101 },
                new() { office = 4, roleId = Han, name = "Han", gender = 200, job = 100, cloth = 61102 },
            ],
            soldierList =
            [
                new() { office = 9, roleId = Bo, name = "Bo", online = 1, guildName = "Iron Kettle" },
                new() { office = 9, roleId = Qi, name = "Qi" },
            ],
            commander = new() { roleId = Han, name = "Han" },
        });
        Sight.Is("""
            (nation-flag-2) | Nation Level 3 | <61101 61101> | <0> | <61102 61102> | <0>
            Lin Qingshan | Nobody | Han | Nobody
            Chancellor | Marshal | Treasurer | Herald
            <0> | <0> | <0> | <0>
            <61103 61103 4>
            Nobody | Nobody | Nobody | Nobody
            Warden | Judge | Physician | Lifeguard
            Words of the king | Edit | Power 45678
            Funds 1230
            Supper at nine.
            Ruling guild: Lamplighters
            Su
            King | Lifeguards | Offices | Donate
            """, court);
        court.OnClickLiftguardBtn();
        Hands.Wait(0.3f);
        var guards = Ui.Root.GetBelow<LiftguardPanelView>(inactive: false)!;
        Sight.Is("""
            Lifeguards
            Name | Office | Guild | Seen
            Qi | Lifeguard | None | Offline
            Bo | Lifeguard | Iron Kettle | Online
            """, guards);
        guards.OnClickClose();
        Tap(court.appoint_go);
        Hands.Wait(0.3f);
        var offices = Ui.Root.GetBelow<NationAppointPanelView>(inactive: false)!;
        Sight.Is("""
            Offices
            (tab-sub-on) | Offices | Lifeguards | Commander
            Su | King
            Lin Qingshan | Chancellor
            Han | Treasurer | Dismiss
            Chancellor | Player's number
            (button-grey) | Cancel | Appoint
            """, offices);
        Tap(offices.liftguard_go);
        Hands.Wait(0.3f);
        Sight.Is("""
            Offices
            Offices | (tab-sub-on) | Lifeguards | Commander
            Qi | Lifeguard | Dismiss
            Bo | Lifeguard | Dismiss
            Lifeguards | Player's number
            (button-grey) | Cancel | Appoint
            """, offices);
        Tap(offices.command_go);
        Hands.Wait(0.3f);
        Sight.Is("""
            Offices
            Offices | Lifeguards | (tab-sub-on) | Commander
            Han | Commander | Dismiss
            Commander | Player's number
            (button-grey) | Cancel | Appoint
            """, offices);
        Tell(128, 5, new s_c_country_appointment_office());
        Assert.Contains("(tab-sub-on) | Commander\nNo Commander yet\nCommander | Player's number", Sight.Of(offices));
        Tap(offices.officer_go);
        Hands.Wait(0.3f);
        Assert.Contains("(tab-sub-on) | Offices | Lifeguards | Commander\nNo officer yet\nChancellor | Player's number", Sight.Of(offices));
    }

    [Fact]
    public void GiftsGreyTheirButtonsWhenTheDayIsOver()
    {
        var court = Open();
        Assert.True(court.donateRp_go.ActiveSelf);
        Player.Reward(new Pile(Money.Silver, 100_000), new Pile(Money.Jade, 50), new Pile(Money.BoundJade, 70));
        Tap(court.donate_go);
        Hands.Wait(0.5f);
        var gifts = Ui.Root.GetBelow<donatePupupView>(inactive: false)!;
        Assert.Equal(
            ($"{Player.Count(Money.Jade)}", $"{Player.Count(Money.BoundJade)}"), (gifts.jade_lbl.Text, gifts.price_1_lbl.Text));
        var first = gifts.item_tf.Node.GetBelow<donateItemView>(inactive: false)!;
        Assert.Equal(("+20", "+200"), (first.gain_lbl.Text, first.funds_lbl.Text));
        var funds = Offices.FundsOf(Player.Role.Nation);
        for (var i = 0; i < 6; i++)
        {
            Tap(first.pay_go);
            Hands.Wait(0.3f);
        }
        Assert.Equal(("Donations left: 0/5", funds + 1000), (gifts.donateNum_lbl.Text, Offices.FundsOf(Player.Role.Nation)));
        Assert.Equal($"{funds + 1000}", gifts.treasutyNum_lbl.Text);
        // The court knows of it as soon as he is back.
        gifts.OnClickClose();
        Hands.Wait(0.5f);
        Assert.Equal(($"Funds {funds + 1000}", false), (court.treasury_lbl.Text, court.donateRp_go.ActiveSelf));
        // Each gift has a price of its own.
        World.Server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Tap(court.donate_go);
        Hands.Wait(1);
        var jade = Player.Count(Money.Jade);
        Tap(Ui.Root.GetAllBelow<donateItemView>(inactive: false).Last().pay_go);
        Hands.Wait(0.3f);
        Assert.Equal(jade - 50, Player.Count(Money.Jade));
    }

    [Fact]
    public void WhoeverHasMovedIsNotOfferedTheSameNationAgain()
    {
        Open();
        Player.Reward(new Pile(Money.Jade, 10_000));
        UIManager.OpenPanel("switchnationpanel");
        Hands.Wait(0.5f);
        var doors = Ui.Root.GetBelow<SwitchNationPanelData>(inactive: false)!;
        Assert.Equal(StringHelper.GetMoneyShortNum(Player.Count(Money.Jade), 0), doors.haveMoney_lbl.Text);
        var other = doors.nationList.First(card => !card.GetLock() && card.Type != Country.CountryState.enStateSuper && card.GetInfo().cid != Player.Role.Nation);
        other.OnClickBgBtn();
        Hands.Wait(0.3f);
        Assert.NotEqual("", doors.price_lbl.Text);
        Tap(doors.switch_go);
        Hands.Wait(0.3f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal((other.GetInfo().cid, ""), (Player.Role.Nation, doors.price_lbl.Text));
        Assert.Contains("today: 1/", doors.downTip_lbl.Text);

        Player.Pay(new Pile(Money.Jade, Player.Count(Money.Jade) - 450));
        Tell(128, 50, new s_c_country_change_ui_data
        {
            countryList =
            [
                new() { cid = 1, state = CountryState.enStateStrong, dailyOutNum = 4, guildName = "Last Ferry" },
                new() { cid = 2, state = CountryState.enStateNormal, dailyInNum = 7, dailyOutNum = 1 },
                new() { cid = 3, state = CountryState.enStateSuper, guildName = "Iron Kettle" },
                new() { cid = 4, state = CountryState.enStateNormal },
            ],
        });
        doors.nationList[1].OnClickBgBtn();
        Hands.Wait(0.3f);
        Sight.Is("""
            Change of Nation
            Left your nation today: 4/20 | (money-jade) | 450
            (tag-ours) | (tag-strong) | (tag-steady) | (tag-supreme) | (grey)
            (nation-flag-1) | (nation-flag-2) | (nation-flag-3) | (grey) | (nation-flag-4)(grey)
            (cell-on) | (grey)
            Dawn | Frost | Ember | Thorn
            Ruling guild | Ruling guild | Ruling guild | (grey) | Ruling guild
            Last Ferry | None | Iron Kettle | None
            Came to Frost today: 7/20 | (money-jade) | 100 | Move there
            """, doors);
        var before = Sight.Of(doors);
        doors.nationList[0].OnClickBgBtn();
        Hands.Wait(0.3f);
        // Nobody moves to where he is.
        var after = before.Replace("Came to Frost today: 7/20 | (money-jade) | 100", "Came to Dawn today: 0/20 | (grey)");
        Assert.Equal(after, Sight.Of(doors));
    }

    [Fact]
    public void WhatIsLearntShowsOnItsCardAtOnce()
    {
        Open();
        SystemOpenUtil.OpenPanel(131302);
        Hands.Wait(1);
        Assert.EndsWith($" {Player.Count(Money.Courage)}", Ui.Root.GetBelow<NationStrategryPanelView>(inactive: false)!.feat_lbl.Text);
        Player.Reward(new Pile(Money.Courage, 100));
        Hands.Wait(0.5f);
        Assert.Contains($"{Player.Count(Money.Courage)}", Ui.Root.GetBelow<NationStrategryPanelView>(inactive: false)!.feat_lbl.Text);
        var card = Ui.Root.GetBelow<strategryItemView>(inactive: false)!;
        Tap(card.add_go);
        Hands.Wait(0.3f);
        Assert.Contains("Your office does not allow that.", Words);
        Assert.EndsWith("learnt 0", card.learn_lbl.Text);
        Tap(card.learn_go);
        Hands.Wait(0.5f);
        Assert.Equal((1, false), (card.GetParam().Info.curLevel, card.learnRp_go.ActiveSelf));

        Player.Pay(new Pile(Money.Courage, Player.Count(Money.Courage) - 45));
        Tell(128, 7, new s_c_country_tech_base_data
        {
            techLevel = 2, techLevelExp = 125, funds = 4300,
            list =
            [
                new() { id = 1, levelMax = 3, curLevel = 2 }, new() { id = 2, levelMax = 2, curLevel = 2 }, new() { id = 3, levelMax = 1 },
            ],
        });
        Sight.Is("""
            Lv 2 | Courage 45
            (nation-flag-2)
            21% | 125/600 | Funds 4300
            Deep Granaries | Long Walls | Sharp Smithies
            (31495) | Lv 3 | / learnt 2 | (31447) | Lv 2 | / learnt 2 | (31189) | Lv 1 | / learnt 0
            Life +150, then +290 | Armour +2, then +3 | Attack +1 at level 1
            (label-grey) | All schools | (label-grey) | All schools | (label-grey) | All schools
            •
            130 | (grey) | Research | Learn | 140 | (grey) | Research | (grey) | Learn | 30 | (grey) | Research | Learn
            Night Watches | Marching Songs | Drill Yards
            (31216) | Lv 0 | / learnt 0 | (31235) | Lv 0 | / learnt 0 | (31402) | Lv 0 | / learnt 0
            Ward +1 at level 1 | Life +40 at level 1 | Attack +2 at level 1
            (label-grey) | All schools | (label-grey) | All schools | Your school
            40 | (grey) | Research | (grey) | Learn | 50 | (grey) | Research | (grey) | Learn | 60 | (grey) | Research | (grey) | Learn
            """, Ui.Root.GetBelow<NationStrategryPanelView>(inactive: false)!);
    }

    [Fact]
    public void ATapOnTheChosenRankingBringsItUpToDate()
    {
        Open();
        SystemOpenUtil.OpenPanel(131305);
        Hands.Wait(1);
        var honours = Ui.Root.GetBelow<NationHonorPanelView>(inactive: false)!;
        Assert.Equal("0", honours.item_tf.Node.GetBelow<nationHonorItemView>(inactive: false)!.feat_lbl.Text);
        Offices.Of(Player.Role.Nation).WarsWon = 3;
        Tap(honours.nation_go);
        Hands.Wait(0.5f);
        Assert.Equal("3", honours.item_tf.Node.GetBelow<nationHonorItemView>(inactive: false)!.feat_lbl.Text);

        Tell(128, 15, new s_c_country_rank
        {
            rankList =
            [
                new() { countryId = 3, kingRoleName = "Su", power = 9100, warWinSum = 6, warFailSum = 2, winScale = 75 },
                new() { countryId = 2, power = 8200, warWinSum = 1, warFailSum = 4, winScale = 20 },
            ],
        });
        Sight.Is("""
            (tab-sub-on) | Nations | People
            Place | Nation and king | Power | Won | Lost | Rate
            Ember
            (medal-1) | (nation-flag-3) | 9100 | 6 | 2 | 75%
            Su
            (nation-flag-2)
            Frost
            (medal-2) | (nation-flag-2) | 8200 | 1 | 4 | 20%
            None
            Frost
            Whatever earns you courage is done for your nation, and counts here.
            """, honours);
        // One's own nation stands out.
        var nations = honours.item_tf.Node.GetAllBelow<nationHonorItemView>(inactive: false);
        Assert.Equal(["row", "row-jade"], nations.Select(row => row.bg_spr.SpriteName));
        Tap(honours.person_go);
        Hands.Wait(0.5f);
        honours.Resut_RankInfo([new(new(), new() { name = "Han", country = 3, paramRank = 340, subParamRank = [12, 7] })]);
        Sight.Is("""
            Nations | (tab-sub-on) | People
            Place | Name | Nation | Courage | Beaten | Wars
            (medal-1) | Han | Ember | 340 | 12 | 7
            (nation-flag-2)
            Frost
            Whatever earns you courage is done for your nation, and counts here.
            """, honours);
        honours.Resut_RankInfo([]);
        Assert.EndsWith("Not listed\nFight for your nation to stand here.", Sight.Of(honours));
        Tap(honours.nation_go);
        Hands.Wait(0.5f);
        Assert.StartsWith("(tab-sub-on) | Nations | People\nPlace | Nation and king | Power | Won | Lost | Rate\n", Sight.Of(honours));
    }

    [Fact]
    public void TheFirstHeroSeesWhatHisPlaceBrings()
    {
        World.Server.World.Get<Growth>().Raise(Player, 45);
        Player.Reward(new Pile(Money.Courage, 100_000));
        Hands.Wait(1);
        UIManager.OpenPanel("hgyxrewardpanel");
        Hands.Wait(0.5f);
        var places = Ui.Root.GetAllBelow<HGYXArenaSelfRewardItemView>(inactive: false);
        Assert.Equal(100, places[0].item_grid.Node.GetBelow<PubItemView>(inactive: false)!.itemParam!.mZipNum);
        var (own, merit) = (places.Single(place => place.selfDataIs), Player.Count(Money.Merit));
        Tap(own.getWin_go);
        Hands.Wait(0.5f);
        Assert.Equal((merit + 100, false), (Player.Count(Money.Merit), own.getWin_go.ActiveSelf));
        Sight.Is("""
            Heroes of the Nations
            (medal-1) | [Merit 100] | [Bound jade 60] | [Silver 20K]
            (medal-2) | [Merit 80] | [Bound jade 50] | [Silver 16K]
            (medal-3) | [Merit 70] | [Bound jade 40] | [Silver 14K]
            [Merit 60] | [Bound jade 30] | [Silver 12K]
            Your place
            1 | [Merit 100] | [Bound jade 60] | [Silver 20K] | Ranking | (stamp-claimed)
            """, Ui.Root.GetBelow<HGYXRewardPanelView>(inactive: false)!);
        foreach (var (place, words) in new[] { (0, "You are not among the heroes yet."), (12, "12 | Rewards go to the first 10.") })
        {
            Tell(2035, 1, new protectCyHero.S_C_PanelData { playerRank = place });
            Assert.EndsWith($"Your place\n{words} | Ranking", Sight.Of(Ui.Root.GetBelow<HGYXRewardPanelView>(inactive: false)!));
        }
        Hands.Tap("Ranking");
        Hands.Wait(1);
        Assert.Contains("(tab-sub-on) | Heroes", Sight.Of(Seen<RankingPanelView>()));
    }

    [Fact]
    public void TheKingStandsBesideTheCountOfBowsAndEggs()
    {
        Open();
        UIManager.OpenPanel("gwdxtippanel");
        Hands.Wait(0.5f);
        var statue = Ui.Root.GetBelow<GWDXTipPanelView>(inactive: false)!;
        Assert.NotNull(UI3DModelMgr.Pool(statue.king_tf.Node)!.GetCacheUIModelData);
        Assert.All(Session.countryKingDic, king => Assert.Equal(Offices.HolderOf(king.Key, Offices.King)!.Role.Gender, king.Value.nGender));
        Assert.Contains(Session.countryKingDic.Values, king => king.nGender == 201);
        Tap(statue.lostEgg_go);
        Hands.Wait(0.5f);
        Sight.Is("""
            The King's Statue
            Words of the king
            Frost greets its travellers.
            <61103> | A visit brings
            (money-exp) | 4000 | 15 | (money-gold) | 1000
            Eggs today: 1 | Bowed today: 0
            Throw an egg | Bow
            King of Frost
            """, statue);
        Tap(statue.canBai_go);
        Hands.Wait(0.5f);
        Assert.Contains("Eggs today: 1 | Bowed today: 1", Sight.Of(statue));
    }

    [Fact]
    public void TheCitiesOfEachNationAreShownInTurn()
    {
        Command("/level 50");
        SystemOpenUtil.OpenPanel(131304);
        Hands.Wait(1);
        var cities = Ui.Root.GetBelow<NationCityPanelView>(inactive: false)!;
        Sight.Is("""
            (tag-ours)
            (nation-flag-2) | Held by Quiet Reeds | Frost | Held by Iron Kettle | (nation-flag-3)
            Pinecrown | Kilnhaven
            QRD | IKT
            (nation-2) | Quiet Reeds | (nation-3) | Iron Kettle
            Not raided today | Not raided today
            Its flag stands. | Its flag stands.
            Details | Declare | Details
            """, cities);
        cities.RightClick();
        Hands.Wait(0.3f);
        Sight.Is("""
            (nation-flag-3) | Held by Iron Kettle | Ember
            Kilnhaven
            IKT
            (nation-3) | Iron Kettle
            Not raided today
            Its flag stands.
            Details
            """, cities);
        Tap(cities.left_go);
        Hands.Wait(0.3f);
        Assert.Contains("Pinecrown", Sight.Of(cities));
        // Who attacks it stands beside its banner.
        cities.myNode!.sBidGuildName.Add("Lamplighters");
        cities.Result_OpenDomainInfo(cities.Info);
        Sight.Is("""
            (tag-ours)
            (nation-flag-2) | Held by Quiet Reeds | Frost | Held by Iron Kettle | (nation-flag-3)
            Pinecrown | Kilnhaven
            Bidding:
            Lamplighters
            QRD | IKT
            Somebody has declared war.
            …
            """, cities);
        cities.myNode.nDetermineTheListTm = (int)Clock.Wall.GetUtcNow().ToUnixTimeSeconds();
        cities.Result_OpenDomainInfo(cities.Info);
        Assert.Contains("Attackers:\nLamplighters\nQRD | IKT\nFought for today, two minutes after a bid", Sight.Of(cities));
        Hands.Tap("Details");
        Hands.Wait(0.5f);
        Assert.True(UIManager.GetInstance().IsPanelDisplay("cityinfopanel"));
    }

    [Fact]
    public void AKingResearchesWhatHisNationLearns()
    {
        Command("/level 50");
        Command("/office 1");
        SystemOpenUtil.OpenPanel(131302);
        Hands.Wait(1);
        var (page, funds) = (Seen<NationStrategryPanelView>(), Offices.FundsOf(Player.Role.Nation));
        var card = Ui.Root.GetAllBelow<strategryItemView>(inactive: false).ElementAt(3);
        Tap(card.add_go);
        Hands.Wait(0.5f);
        Assert.Equal(("Lv 1", $"Funds {funds - 1000}"), (card.lv_lbl.Text, page.treasury_lbl.Text));
    }

    [Fact]
    public void EachPageOfTheNationIsExplained()
    {
        Command("/veteran");
        AssertExplained(
            (Court, "The king and his officers write the notice"),
            (131303, "An officer declares the war"),
            (222001, "An officer declares the war"),
            (131304, "Guilds fight for the cities"));
        foreach (var (panel, words) in new[]
        {
            ("switchnationpanel", "gives up his office"), ("yabiaotaskpanel", "Three loads a day"), ("yabiaoitemtaskpanel", "Three loads a day"),
        })
        {
            UIManager.OpenPanel(panel);
            Hands.Wait(1);
            Assert.Contains(words, ReadHelp());
        }
    }

    private NationPanelView Open()
    {
        World.Server.World.Get<Growth>().Raise(Player, 45);
        Hands.Wait(1);
        SystemOpenUtil.OpenPanel(Court);
        Hands.Wait(1);
        return Ui.Root.GetBelow<NationPanelView>(inactive: false)!;
    }
}
