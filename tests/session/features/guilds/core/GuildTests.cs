using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class GuildTests : InAGuild
{
    [Fact]
    public void ALonerSearchesAsksWithdrawsAndIsInWhereTheDoorIsOpen()
    {
        Grow();
        var way = Global.uiMsgReceive!.mainPanelIconNotify!.mJoinGuild;
        Hands.Wait(1);
        Assert.True(way.ActiveSelf);
        // Nothing calls him to give, whatever he has.
        Have(Lantern.Money.Silver, 2500);
        var points = new Dictionary<int, int>();
        World.Server.World.Get<GuildDonations>().AddRedPoints(Player, points);
        Assert.Empty(points);
        Guilds.Find("Quiet Reeds")!.NeededLevel = 12;
        var list = Show<GuildPanelView>(1058);
        Sight.Is("""
            Enter a guild number | Search
            Guild | Members | Takes in
            Last Ferry | LFY | 8/8 | (row-on) | By approval | Join | LFY
            (banner-2) | Iron Kettle | IKT | 6/12 | At once | Join
            (banner-2) | Lamplighters | LMP | 5/12 | At once | Join | Last Ferry
            (banner-2) | Quiet Reeds | QRD | 5/12 | Level 12 | Join | Leader | Ou Tianhe
            Deputy | Pei Wanqing
            Members | 8/8
            Takes in | By approval
            Ask ten at once | Found a guild | Join
            """, list);
        Tap(Ui.Root.GetAllBelow<guildItemView>(inactive: false)[^1].bg_go);
        Hands.Wait(0.3f);
        Assert.Contains("Leader | Yan Sufei", Sight.Of(list));
        Assert.Equal(["Last Ferry: By approval", "Quiet Reeds: Level 12"], Terms(open: false));
        Assert.Equal(["Iron Kettle: At once", "Lamplighters: At once"], Terms(open: true));
        Assert.Equal(Guilds.All.OrderByDescending(Guilds.PowerOf).Select(guild => guild.FullName), list.unionInfos.Select(guild => guild.mName));

        list.mInput.Value = "2x7";
        Assert.Equal(("2", 2), (list.mInput.Value, list.guildID));
        foreach (var _ in (int[])[1, 2])
        {
            Tap(list.find_go);
            Hands.Wait(0.3f);
        }
        Assert.Contains("Quiet Reeds", Hands.Words(list.Node));
        Assert.DoesNotContain("Iron Kettle", Hands.Words(list.Node));
        Tap(list.join_go);
        Hands.Wait(0.5f);
        Sight.Is("""
            2 | Search | (button-grey) | All guilds
            Guild | Members | Takes in
            (banner-2) | Quiet Reeds | QRD | 5/12 | (row-on) | Level 12 | (grey) | Asked | QRD | (banner-2)
            Quiet Reeds
            Leader | Yan Sufei
            Deputy | Song Muyang
            Members | 5/12
            Takes in | Level 12
            Ask ten at once | Found a guild | Withdraw
            """, list);
        Tap(list.join_go);
        Hands.Wait(0.3f);
        Assert.Empty(Guilds.Find("Quiet Reeds")!.Applicants);

        Tap(list.cancel_go);
        Tap(list.apply_go);
        Hands.Wait(1);
        Assert.Equal("Lamplighters", Guilds.Of(Player)?.Name);
        Assert.Contains("Guild Hall", Words);
        Assert.False(way.ActiveSelf);

        IEnumerable<string> Terms(bool open) =>
            from guild in list.unionInfos
            where guild.guild_set != 0 == open
            orderby guild.mName
            select $"{StringHelper.GetShortName(guild.mName)}: {guildItemView.TermsOf(guild)}";
    }

    [Fact]
    public void WhoHasAskedStillWaitsAfterANewLogin()
    {
        Grow();
        Guilds.Find("Quiet Reeds")!.IsOpen = false;
        Show<GuildPanelView>(1058);
        Press("Quiet Reeds");
        Tap(Seen<GuildPanelView>().join_go);
        LogInAgain();
        Assert.Contains("Quiet Reeds | QRD | 5/12 | By approval | (grey) | Asked", Sight.Of(Show<GuildPanelView>(1058)));
    }

    [Fact]
    public void TheLogCanShowTheDepotAlone()
    {
        Grow();
        var guild = Guilds.Found(Player, "Red Hats", "RED");
        Guilds.Note(guild, GuildNews.Stored, Player.Role, first: 2, second: 1217);
        Hands.Wait(1);
        var log = Show<UnionEventData>("unionevent", UnionEventOpener.UnionInfoLogClick);
        Assert.Equal(2, Lines());
        Tap(log.filter_go);
        Assert.Equal(1, Lines());
        Tap(log.filter_go);
        Assert.Equal(2, Lines());

        UIManager.GetInstance().Close("unionevent");
        log = Show<UnionEventData>("unionevent", UnionEventOpener.UnionDepotPanel);
        Assert.Equal(1, Lines());

        int Lines() => log.mGrid.Node.Children.Count(line => line.ActiveSelf);
    }

    [Fact]
    public void TheLogHasWordsForAllThatHappensInAGuild()
    {
        const int Stone = 1217;
        Join(20);
        var leader = World.Server.World.Characters.Find(Guild.Leader)!.Name;
        var seen = "";
        // As many as there is room for.
        foreach (var some in Enum.GetValues<GuildNews>().Chunk(6))
        {
            Guild.Log.Clear();
            foreach (var news in some)
            {
                var (first, second) = news switch
                {
                    GuildNews.Appointed => (Guilds.Elder, 0),
                    GuildNews.Stored or GuildNews.TookOut or GuildNews.Destroyed => (4, Stone),
                    _ => (2, 3),
                };
                Guilds.Note(Guild, news, Player.Role, leader, first, second);
            }
            seen += Sight.Of(Show<UnionEventData>("unionevent", UnionEventOpener.UnionInfoLogClick).mGrid.Node) + "\n";
            UIManager.GetInstance().Close("unionevent");
        }
        Assert.Equal("""
            Lin Qingshan raised the vault to level 2. | 2026-09-25
            Lin Qingshan raised the hall to level 2. | 2026-09-25
            Lin Qingshan gave Kong Songbai the title Elder. | 2026-09-25
            Lin Qingshan founded the guild. | 2026-09-25
            Lin Qingshan left the guild. | 2026-09-25
            Lin Qingshan joined the guild. | 2026-09-25
            Lin Qingshan handed the guild to Kong Songbai. | 2026-09-25
            Lin Qingshan removed Kong Songbai. | 2026-09-25
            Lin Qingshan raised the wine shop to level 2. | 2026-09-25
            Lin Qingshan raised the martial club to level 2. | 2026-09-25
            (money-guild) | Lin Qingshan gave the guild 2 funds. | 2026-09-25
            Lin Qingshan raised the wing room to level 2. | 2026-09-25
            (money-guild) | The guild paid 2 funds for its upkeep. | 2026-09-25
            Lin Qingshan led us to victory over Kong Songbai: 2 points to 3. | 2026-09-25
            Lin Qingshan destroyed [Strengthening Stone x4] | 2026-09-25
            Lin Qingshan took out [Strengthening Stone x4] | 2026-09-25
            Lin Qingshan stored [Strengthening Stone x4] | 2026-09-25
            """, seen.TrimEnd());
    }

    [Fact]
    public void ABuildingCanBeRaisedOnceTheOthersAndTheMoneyAreThere()
    {
        Grow();
        var guild = Guilds.Found(Player, "Red Hats", "RED");
        Have(Lantern.Money.Gold, 200);
        Give(funds: 2999, gold: 1000);
        var page = Show<InternalAffairsPanelView>(105801);
        Sight.Is("""
            Buildings
            (row-on) | Hall Lv 1 | Next level
            Not yet
            Levels of the other buildings: 4/4
            (money-guild) | Vault Lv 1
            Not yet | The guild pays
            100% | 2999/3000
            Wing room Lv 1
            Not yet | You pay
            (money-gold) | 1000
            Martial club Lv 1
            Not yet
            (grey) | Raise
            Wine shop Lv 1
            Not yet | Hall Lv 1
            At hand
            Room for four more members with each level
            No other building may be higher | Guild funds | 2999
            Your gold | 1200
            """, page);
        Assert.Equal((0, true, "1000"), (Ready(), IsGrey(), page.price1_lbl.Text));
        Give(funds: 1, gold: 0);
        Assert.Equal((1, false), (Ready(), IsGrey()));

        Tap(page.up_go);
        Hands.Wait(0.5f);
        Assert.Equal((2, 0, true), (guild.Level, Ready(), IsGrey()));
        string[] changed = ["Hall Lv 2 | Next", "Levels of the other buildings: 4/8", "0% | 0/9000", "(money-gold) | 3000", "gold | 200"];
        Assert.All(changed, line => Assert.Contains(line, Sight.Of(page.Node)));
        // Each of the four may follow the hall now, for gold of his own.
        Assert.True(Player.Pay(new Pile(Lantern.Money.Gold, Player.Count(Lantern.Money.Gold))));
        Give(funds: 1500, gold: 499);
        Assert.Equal((0, true), (Ready(), IsGrey()));
        Give(funds: 0, gold: 1);
        Assert.Equal((4, true), (Ready(), IsGrey()));

        guild.Buildings[Guild.Hall] = 3;
        ToServer.guild.GuildBuildings();
        Hands.Wait(0.5f);
        Assert.Contains("(row-on) | Hall Lv 3", Sight.Of(page));
        Assert.All(["Raise", "You pay"], words => Assert.DoesNotContain(words, Sight.Of(page)));

        // What the wing room gives is felt at once.
        Player.Keep<Wings.Plumage>().Row = 110;
        Player.Renew();
        var life = Player.MostLife;
        ToServer.guild.RaiseGuildBuilding(new() { nType = Guild.WingRoom });
        Hands.Wait(0.5f);
        Assert.True(Player.MostLife > life);

        int Ready() => page.btnParent_tf.Node.Children.Count(building => building.ActiveSelf && building.Part("red").ActiveSelf);

        bool IsGrey() => page.up_go.Get<Sprite>()!.Effect == WidgetEffect.Grey;

        void Give(int funds, int gold)
        {
            Guilds.Give(guild, Guilds.Funds, funds);
            Player.Reward(new Pile(Lantern.Money.Gold, gold));
            Hands.Wait(0.5f);
        }
    }

    [Fact]
    public void AMemberGivesAndLeavesFromThePagesOfHisGuild()
    {
        Grow();
        var guild = Guilds.Find("Lamplighters")!;
        Guilds.Join(Player, guild);
        foreach (var money in (int[])[Lantern.Money.Jade, Lantern.Money.BoundJade]) Have(money, 40);
        Have(Lantern.Money.Silver, 2500);
        var bo = Guildsman.Enter(World.Server, "Bo", Guilds.Elder);
        var membership = guild.Members[bo.Player.Role.Id];
        bo.Player.Client!.Close();
        bo.Wait();
        membership.Seen -= 60;
        Hands.Wait(1);
        var page = Show<GuildInfoPanelView>(1076);
        Sight.Is("""
            Lamplighters | No. 1
            Leader | Kong Songbai
            Level | 2
            LMP | (banner-2) | Members | 7/12
            Guild funds | 8000
            <61101 37002> | Upkeep a day | 200
            Given this week | 1328
            City | None yet | Go
            From the leader
            Whoever is up late is welcome. Bring oil.
            Kong Songbai
            Leader | •
            Edit notice | Buildings | Guild donation
            """, page);
        Assert.Equal((true, false), (page.donateRp_go.ActiveSelf, page.upRp_go.ActiveSelf));
        // Its leader stands beside what it has and what it costs.
        Assert.True(UI3DModelMgr.Pool(page.model_tf.Node)!.GetCacheUIModelData is { clothID: > 0 });
        Assert.Equal(StringHelper.GetMoneyShortNum(guild.Funds, 0), page.fund_lbl.Text);
        Assert.Equal(Global.GetTip("G_P_T", guild.Upkeep), page.price_lbl.Text);
        var funds = guild.Funds;
        Tap(page.donate_go);
        Hands.Wait(0.5f);
        Sight.Is("""
            Guild donation
            Donations left: 5/5 | (money-silver) | 2500 | (money-jade-bound) | 40 | (money-jade) | 40
            A bag of silver | A string of bound jade | A handful of jade
            (money-silver) | (money-jade-bound) | (money-jade)
            Contribution  | +50 | Contribution  | +100 | Contribution  | +250
            Funds  | +500 | Funds  | +1000 | Funds  | +2500
            (money-silver) | 2000 | (money-jade-bound) | 30 | (money-jade) | 50
            Contribution  | 200 | Funds  | 8000
            """, Seen<donatePupupView>());
        Tap(Ui.Root.GetBelow<donateItemView>(inactive: false)!.pay_go);
        Hands.Wait(0.5f);
        Assert.Equal(funds + 500, guild.Funds);
        Assert.Contains("Donations left: 4/5 | (money-silver) | 500 |", Sight.Of(Seen<donatePupupView>().Node));
        Assert.EndsWith("Contribution  | 250 | Funds  | 8500", Sight.Of(Seen<donatePupupView>().Node));
        UIManager.GetInstance().Close("donatepupup");

        Sight.Is("""
            Name | Level | Title | This week | To spend | In all | Seen
            (head_200_103) | (job-103) | Kong Songbai | 62 | Leader | 558 | 0 | 11160 | Online
            (head_201_100) | (job-100) | Dai Luoying | 53 | Deputy | 450 | 0 | 9010 | Online
            LMP | (banner-2) | (head_201_102) | Hua Manman | 38 | Elder | 152 | 0 | 3040 | Online
            (job-102)
            (head_200_102) | (job-102) | Shi Bowen | 31 | Veteran | 108 | 0 | 2170 | Online
            (head_201_100) | (job-100) | Lin Qingshan | 20 | (label-grey) | Member | 50 | 250 | 50 | Online
            Lamplighters
            Level 2 | (head_200_100)(grey) | (job-100) | Ma Hai | 20 | (label-grey) | Member | 60 | 0 | 1200 | Just now
            58% | 7/12 | (head_200_100)(grey) | (job-100) | Bo | 20 | Elder | 0 | 200 | 0 | 1 min ago
            (button-grey) | Leave | Requests to Join
            """, Show<GuildMemberPanelView>(1077));
        var rows = Ui.Root.GetAllBelow<guildMemberItemView>(inactive: false);
        Assert.All(rows, row => Assert.Equal($"{guild.Members[row.info!.mRoldId].ThisWeek}", row.week_lbl.Text));
        // Whatever his title: he is away.
        Assert.Equal("Bo", rows[^1].name_lbl.Text);
        Tap(Ui.Root.GetBelow<GuildMemberPanelView>(inactive: false)!.leave_go);
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Null(Guilds.Of(Player));
    }

    [Fact]
    public void AWageWaitsInTheHallAndIsPaidAsItsPageSays()
    {
        Command("/veteran");
        var hall = Show<UnionHallPanelData>(Functions.Guild);
        Sight.Is("""
            Guild Hall
            • | •
            (money-guild)
            Our guild | Buildings | Donations
            Notice and members | Raise the houses | Fill the chest
            LMP | (banner-2) | •
            Welfare | Activities | Depot
            Wage, skills, shop | Fights and feasts | Trade for points
            Lamplighters
            Level 2
            89% | Funds 8000 / 9000 | Offers | Guild land | Log
            Cheaper together | To the great fire | Who did what
            """, hall);
        Assert.All((Node[])[hall.interiorRp_go, hall.donationRp_go, hall.welfareRp_go], point => Assert.True(point.ActiveSelf));
        Assert.False(hall.activityRp_go.ActiveSelf);
        Tell(97, 137, new guildpack.S_C_ChangeGuildFlagResult { sFlag = "HAT" });
        Assert.Contains("HAT | (banner-2)", Sight.Of(hall));
        var (wage, silver) = (Show<BangPaiWageView>("bangpaiwage"), Player.Count(Lantern.Money.Silver));
        Sight.Is("""
            Guild Wage
            Wages of all members | 21300
            (money-silver) | You gave last week | 360
            You gave in all | 3360
            3600
            Silver for you
            Claim
            """, wage);
        Tap(wage.getWage_go);
        Hands.Wait(0.5f);
        Assert.Equal(silver + 3600, Player.Count(Lantern.Money.Silver));
        Assert.EndsWith("\n0\nSilver for you\n(grey) | Claim", Sight.Of(wage));

        foreach (var (door, words) in new[]
        {
            ("info_go", "From the leader"), ("interior_go", "The guild pays"), ("donation_go", "Donations left"), ("welfare_go", "Wine shop"),
            ("activity_go", "Guild Trial"), ("bag_go", "The guild's shelves"), ("offers_go", "Guild Offers"),
            ("event_go", "Depot only"), ("home_go", "Leave this map and go to your guild?"),
        })
        {
            UIManager.GetInstance().CloseAll();
            Hands.Wait(0.3f);
            Show<UnionHallPanelData>(Functions.Guild);
            Hands.Tap(door);
            Hands.Wait(1);
            Assert.Contains(words, Words);
        }
    }

    /// <summary>Whoever only wants to see them saves nothing else.</summary>
    [Fact]
    public void TheTermsOfAGuildAreFoundAsTheyWereSaved()
    {
        Grow();
        var guild = Guilds.Found(Player, "Red Hats", "RED");
        Hands.Wait(1);
        foreach (var isOpen in (bool[])[!guild.IsOpen, guild.IsOpen])
        {
            var terms = Show<GuildJoinSetView>("guildjoinset");
            Assert.Equal(guild.IsOpen, terms.gouGo_go.ActiveSelf);
            Tap(terms.gou_go);
            Tap(terms.sure_go);
            Hands.Wait(0.5f);
            Assert.Equal(isOpen, guild.IsOpen);
        }
    }

    [Fact]
    public void WhoInvitesHearsOfTheRefusal()
    {
        Grow();
        var guild = Guilds.Found(Player, "Red Hats", "RED");
        var bo = new Visitor(World.Server).Enter("Bo");
        World.Server.World.Get<Growth>().Raise(bo.Player, 20);
        ToServer.guild.InvitePlayerIntoGuild(new() { sRoleID = $"{bo.Player.Role.Id}" });
        Hands.Wait(0.5f);
        Assert.Contains("Bo was invited.", Words);
        bo.Say("guild", 143, new guildpack.C_S_AgreeOrRejectJoinGuild { sGuildName = guild.FullName, nFlag = 0 });
        Hands.Wait(0.5f);
        Assert.Contains("Bo would rather not join.", Words);
        Assert.Single(guild.Members);
    }

    [Fact]
    public void AFounderAdmitsSomebodyAndPutsHimOut()
    {
        Grow();
        var guild = Guilds.Found(Player, "Red Hats", "RED");
        guild.IsOpen = false;
        var suitor = World.Server.World.Get<Company>().With("applicant").First(one => one.Level > 20);
        guild.Applicants[suitor.Role.Id] = World.Server.World.Seconds;
        Hands.Wait(1);
        Tap(Show<GuildMemberPanelView>(1077).apply_go);
        Hands.Wait(1);
        Sight.Is("""
            Requests to Join
            Name | Level | Power
            (head_201_102) | Xia Nian | (job-102) | 27 | 2962 | (button-grey) | Refuse | Accept
            Join Settings | (button-grey) | Refuse all | Accept all
            """, Seen<ApplyJoinGuildPanelView>());
        Tap(Ui.Root.GetBelow<applyPlayerItemView>(inactive: false)!.sure_go);
        Hands.Wait(1);
        Assert.Equal(2, guild.Members.Count);
        Assert.Contains("Nobody is waiting at the door.", Words);
        UIManager.GetInstance().Close("applyjoinguildpanel");
        Hands.Wait(0.5f);
        Assert.Contains($"2/{guild.MostMembers}", Words);
        // At its first tap the column of titles begins with the ordinary members.
        Tap(Ui.Root.GetBelow<GuildMemberPanelView>(inactive: false)!.office_go);
        Assert.Equal([suitor.Role.Id, Player.Role.Id], Ui.Root.GetAllBelow<guildMemberItemView>().Where(row => row.Node.Active).Select(row => row.info!.mRoldId));

        ChooseSuitor("Give a title");
        var titles = Seen<GuildAppointPanelView>();
        Tap(titles.arrow_go);
        Sight.Is("""
            Appoint
            Xia Nian
            Member
            New title | Leader
            (tab-sub-on) | Leader
            (button-grey) | Cancel | Appoint
            Deputy
            Elder
            Veteran
            """, titles);
        Hands.Tap("Elder");
        Tap(titles.appoint_go);
        Hands.Wait(1);
        Assert.Equal(Guilds.Elder, guild.Members[suitor.Role.Id].Title);
        Sight.Is("""
            Name | Level | Title | This week | To spend | In all | Seen
            (head_201_102)(grey) | (job-102) | Xia Nian | 27 | Elder | 0 | 0 | 0 | Just now
            (head_201_100) | (job-100) | Lin Qingshan | 20 | Leader | 0 | 200 | 0 | Online
            RED
            Red Hats
            Level 1
            25% | 2/8
            (button-grey) | Leave | (button-grey) | Dissolve guild | Requests to Join
            """, Seen<GuildMemberPanelView>());

        ChooseSuitor("Expel");
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        Hands.Wait(1);
        Assert.Equal([Player.Role.Id], guild.Members.Keys);
        Assert.DoesNotContain(suitor.Name, string.Join(' ', Ui.Root.GetAllBelow<guildMemberItemView>().Where(row => row.Node.Active).Select(row => row.name_lbl.Text)));

        void ChooseSuitor(string action)
        {
            Tap(Ui.Root.GetAllBelow<guildMemberItemView>().First(row => row.info!.mRoldId == suitor.Role.Id).bg_go);
            Hands.Wait(0.5f);
            Hands.Tap(action);
            Hands.Wait(0.5f);
        }
    }

    [Fact]
    public void WhoeverAcceptsAnInvitationIsInTheGuildThatItNamed()
    {
        Grow();
        var guild = Guilds.Find("Quiet Reeds")!;
        World.Server.World.Get<GuildDoors>().Invite(World.Server.World.Reach(guild.Leader)!, Player);
        Hands.Wait(0.5f);
        Tap(Global.uiMsgReceive!.mainPanelIconNotify!.mGuildInvite);
        Hands.Wait(0.5f);
        Sight.Is("""
            Guild Invitations
            Yan Sufei invites you to join Quiet Reeds. | (button-grey) | Refuse | Accept
            """, Seen<inviteJoinGuildPanelView>());
        Hands.Tap("Accept");
        Hands.Wait(1);
        Assert.Equal(guild, Guilds.Of(Player));
    }

    [Fact]
    public void AFounderPaysWhatHeIsToldAndCanChangeHisFlag()
    {
        Grow();
        Have(Lantern.Money.Gold, 6000);
        var page = Show<guildCreateView>("guildcreate");
        (page.mInput.Value, page.mInput_flag.Value) = ("Red Hats", "RED");
        page.OnChange_Flag();
        Sight.Is("""
            Found a guild
            Name of the guild
            Red Hats
            RED | Letters on its flag
            RED | Up to three letters. They can be changed later.
            (money-gold) | 5000
            Found the guild
            """, page);
        Hands.Tap("Found the guild");
        Hands.Wait(1);
        Assert.Equal(("Red Hats", 1000), (Guild.Name, Player.Count(Lantern.Money.Gold)));
        var flag = Show<GuildFlagView>("guildflag", "2|RED");
        flag.mInput_flag.Value = "HAT";
        Sight.Is("""
            Guild Flag
            RED | (banner-2)
            Level | 2
            HAT
            (money-gold) | 1000
            (button-grey) | Cancel | Save
            """, flag);
        Tap(flag.sure_go);
        Hands.Wait(0.5f);
        Assert.Equal("HAT", Guild.Flag);
    }

    [Fact]
    public void AFounderWhoseServerStartedAnewFindsHisGuild()
    {
        Grow();
        Guilds.Found(Player, "Red Hats", "RED").Notice = "Supper at nine.";
        World.Restart();
        foreach (var button in (string[])["mButton_tf/button", "start_go", "create_go"])
        {
            Assert.True(Hands.WaitFor(() => Hands.Buttons().Exists(one => $"{one.Node}".EndsWith(button, StringComparison.Ordinal))), button);
            Hands.Wait(1);
            Hands.Tap(button);
        }
        Assert.True(Hands.WaitFor(() => DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown }));
        SystemOpenUtil.OpenPanel(1076);
        Hands.Wait(1);
        Assert.Contains("Supper at nine.", Words);
    }

    [Fact]
    public void EachPageOfTheGuildIsExplained()
    {
        Command("/veteran");
        AssertExplained(
            (1076, "The leader may do everything"),
            (1076, "What all members have given this week"),
            (1077, "Tap a member to see him"),
            (1201, "Leave here what you can spare"),
            (107803, "Contribution comes from donations"),
            (10084, "Whatever you do counts"),
            (Functions.GuildBoss, "Every hour, twenty minutes past"),
            (Functions.GuildWar, "Every hour, on the hour"));
        foreach (var (panel, words) in new[]
        {
            ("bangpaiwage", "On Monday morning at five"), ("guildhelppanel", "Ask your guild to help"), ("guildrebatepanel", "For seven days"),
        })
        {
            UIManager.OpenPanel(panel);
            Hands.Wait(1);
            Assert.Contains(words, ReadHelp());
        }
    }

    private void Grow()
    {
        World.Server.World.Get<Growth>().Raise(Player, 20);
        Hands.Wait(1);
    }
}
