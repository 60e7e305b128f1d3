using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class GuildTests : MainScreen
{
    private Guilds Guilds => World.Server.World.Get<Guilds>();

    [Fact]
    public void ALonerSearchesAsksWithdrawsAndIsInWhereTheDoorIsOpen()
    {
        Grow();
        var way = Global.uiMsgReceive!.mainPanelIconNotify!.mJoinGuild;
        Hands.Wait(1);
        Assert.True(way.ActiveSelf);
        Guilds.Find("Quiet Reeds")!.NeededLevel = 12;
        SystemOpenUtil.OpenPanel(1058);
        Hands.Wait(1);
        var list = Ui.Root.GetBelow<GuildPanelView>(inactive: false)!;
        Assert.Equal(["Last Ferry: By approval", "Quiet Reeds: Level 12"], Terms(open: false));
        Assert.Equal(["Iron Kettle: At once", "Lamplighters: At once"], Terms(open: true));
        Assert.Equal(Guilds.All.OrderByDescending(Guilds.PowerOf).Select(guild => guild.FullName), list.unionInfos.Select(guild => guild.mName));

        list.mInput.Value = "2x7";
        Assert.Equal(("2", 2), (list.mInput.Value, list.guildID));
        Tap(list.find_go);
        Hands.Wait(0.3f);
        Assert.Contains("Quiet Reeds", Hands.Words(list.Node));
        Assert.DoesNotContain("Iron Kettle", Hands.Words(list.Node));
        Tap(list.join_go);
        Hands.Wait(0.3f);
        Assert.Contains("Withdraw", Words);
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
    public void TheLogCanShowTheDepotAlone()
    {
        Grow();
        var guild = Guilds.Found(Player, "Red Hats", "RED");
        Guilds.Note(guild, GuildNews.Stored, Player.Role, first: 2, second: 1217);
        Hands.Wait(1);
        UIManager.OpenPanel("unionevent", UnionEventOpener.UnionInfoLogClick);
        Hands.Wait(1);
        var log = Ui.Root.GetBelow<UnionEventData>(inactive: false)!;
        Assert.Equal(2, Lines());
        Tap(log.filter_go);
        Assert.Equal(1, Lines());
        Tap(log.filter_go);
        Assert.Equal(2, Lines());

        UIManager.GetInstance().Close("unionevent");
        UIManager.OpenPanel("unionevent", UnionEventOpener.UnionDepotPanel);
        Hands.Wait(1);
        log = Ui.Root.GetBelow<UnionEventData>(inactive: false)!;
        Assert.Equal(1, Lines());

        int Lines() => log.mGrid.Node.Children.Count(line => line.ActiveSelf);
    }

    [Fact]
    public void ABuildingCanBeRaisedOnceTheOthersAndTheMoneyAreThere()
    {
        Grow();
        var guild = Guilds.Found(Player, "Red Hats", "RED");
        Give(funds: 2999, gold: 1000);
        SystemOpenUtil.OpenPanel(105801);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<InternalAffairsPanelView>(inactive: false)!;
        Assert.Equal((0, true, "1000"), (Ready(), IsGrey(), page.price1_lbl.Text));
        Give(funds: 1, gold: 0);
        Assert.Equal((1, false), (Ready(), IsGrey()));

        Tap(page.up_go);
        Hands.Wait(0.5f);
        Assert.Equal((2, 0, true), (guild.Level, Ready(), IsGrey()));
        // Each of the four may follow the hall now, for gold of his own.
        Assert.True(Player.Pay(new Pile(Lantern.Money.Gold, Player.Count(Lantern.Money.Gold))));
        Give(funds: 1500, gold: 499);
        Assert.Equal((0, true), (Ready(), IsGrey()));
        Give(funds: 0, gold: 1);
        Assert.Equal((4, true), (Ready(), IsGrey()));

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
        var bo = Guildsman.Enter(World.Server, "Bo", Guilds.Elder);
        var membership = guild.Members[bo.Player.Role.Id];
        bo.Player.Client!.Close();
        bo.Wait();
        membership.Seen -= 60;
        Player.Reward(new Pile(Lantern.Money.Silver, 2000));
        Hands.Wait(1);
        SystemOpenUtil.OpenPanel(1076);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<GuildInfoPanelView>(inactive: false)!;
        Assert.Equal((true, false), (page.donateRp_go.ActiveSelf, page.upRp_go.ActiveSelf));
        // Its leader stands beside what it has and what it costs.
        Assert.True(UI3DModelMgr.Pool(page.model_tf.Node)!.GetCacheUIModelData is { clothID: > 0 });
        Assert.Equal(StringHelper.GetMoneyShortNum(guild.Funds, 0), page.fund_lbl.Text);
        Assert.Equal(Global.GetTip("G_P_T", guild.Upkeep), page.price_lbl.Text);
        var funds = guild.Funds;
        Tap(page.donate_go);
        Hands.Wait(0.5f);
        Assert.Equal($"{Player.Count(Guilds.Contribution)}", Ui.Root.GetBelow<donatePupupView>(inactive: false)!.featNum_lbl.Text);
        Tap(Ui.Root.GetBelow<donateItemView>(inactive: false)!.pay_go);
        Hands.Wait(0.5f);
        Assert.Equal(funds + 500, guild.Funds);
        UIManager.GetInstance().Close("donatepupup");

        SystemOpenUtil.OpenPanel(1077);
        Hands.Wait(1);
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
        SystemOpenUtil.OpenPanel(Functions.Guild);
        Hands.Wait(1);
        Assert.True(Ui.Root.GetBelow<UnionHallPanelData>(inactive: false)!.welfareRp_go.ActiveSelf);
        UIManager.OpenPanel("bangpaiwage");
        Hands.Wait(0.5f);
        var (wage, silver) = (Ui.Root.GetBelow<BangPaiWageView>(inactive: false)!, Player.Count(Lantern.Money.Silver));
        Assert.Equal("3600", wage.canGetWage_lbl.Text);
        Tap(wage.getWage_go);
        Hands.Wait(0.5f);
        Assert.Equal(("0", silver + 3600), (wage.canGetWage_lbl.Text, Player.Count(Lantern.Money.Silver)));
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
            UIManager.OpenPanel("guildjoinset");
            Hands.Wait(0.5f);
            var terms = Ui.Root.GetBelow<GuildJoinSetView>(inactive: false)!;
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
        SystemOpenUtil.OpenPanel(1077);
        Hands.Wait(1);
        Tap(Ui.Root.GetBelow<GuildMemberPanelView>(inactive: false)!.apply_go);
        Hands.Wait(1);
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

        Tap(Ui.Root.GetAllBelow<guildMemberItemView>().First(row => row.info!.mRoldId == suitor.Role.Id).bg_go);
        Hands.Wait(0.5f);
        Hands.Tap("Expel");
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        Hands.Wait(1);
        Assert.Equal([Player.Role.Id], guild.Members.Keys);
        Assert.DoesNotContain(suitor.Name, string.Join(' ', Ui.Root.GetAllBelow<guildMemberItemView>().Where(row => row.Node.Active).Select(row => row.name_lbl.Text)));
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

    private void Grow()
    {
        World.Server.World.Get<Growth>().Raise(Player, 20);
        Hands.Wait(1);
    }
}
