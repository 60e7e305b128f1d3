using guildpack;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class GuildServerTests : TestsWithFolder
{
    private const int Approved = 201;

    private PracticeServer server = Practising.Server();

    private Guilds Guilds => server.World.Get<Guilds>();

    [Fact]
    public void TheOpenDoorLetsInAndTheFullOneRefuses()
    {
        var lin = Grown("Lin");
        Assert.Contains(lin.Ask(new cReqJoinGuild { guild_name = "Last Ferry" }), IsAlert("Last Ferry is full."));
        Assert.Contains(lin.Ask(new cReqJoinGuild { guild_name = "Iron Kettle" }), IsAlert("Iron Kettle takes members from level 30 on."));
        var lamplighters = Guilds.Find("Lamplighters")!;
        lamplighters.NeededPower = int.MaxValue;
        lin.Ask(new cReqJoinGuild { guild_name = "Lamplighters" });
        Assert.Null(Guilds.Of(lin.Player));
        lamplighters.NeededPower = 0;

        lin.Ask(new cReqJoinGuild { guild_name = "Quiet Reeds" });
        Assert.Equal((101, ""), (lin.Last<cNotifyGuildInfo>().mGuildTitle, lin.Last<cNotifyGuildInfo>().mGuildName));
        var told = lin.Ask(new cReqJoinGuild { guild_name = "Lamplighters" });
        Assert.Equal("【1】Lamplighters", lin.Last<cNotGuildStateChange>().name);
        // The hall asks for the title as soon as it hears that he has joined.
        Assert.True(told.FindIndex(one => one is cNotifyGuildInfo) < told.FindIndex(one => one is cNotGuildStateChange));
        Assert.Empty(Guilds.Find("Quiet Reeds")!.Applicants);
    }

    [Fact]
    public void NobodyIsInvitedWhoDeclinesIt()
    {
        var lin = Grown("Lin");
        var officer = server.World.Get<Company>().With("inviter")[0];
        Assert.True(server.World.Get<GuildDoors>().Invite(officer, lin.Player));
        lin.Say("misc", 119, new Misc.C_S_SetSystemShield { nType = Shields.Guilds });
        lin.Wait();
        Assert.False(server.World.Get<GuildDoors>().Invite(officer, lin.Player));
    }

    [Fact]
    public void OfficersOfTheCompanyDecide()
    {
        var lin = Grown("Lin");
        lin.Ask(new cReqJoinGuild { guild_name = "Quiet Reeds" }, 15000);
        Assert.Null(Guilds.Of(lin.Player));
        lin.Wait(8000);
        Assert.Equal("Quiet Reeds", Guilds.Of(lin.Player)?.Name);
    }

    [Theory]
    [InlineData("", "LIN", "Enter a guild name.")]
    [InlineData("Red#Hats", "LIN", "Some of these signs are not allowed.")]
    [InlineData("Seventeen letters", "LIN", "The name is too long.")]
    [InlineData("Red Hats", "", "Enter a flag text.")]
    [InlineData("Red Hats", "LONG", "The flag text is too long.")]
    [InlineData("lamplighters", "LIN", "Another guild has that name already.")]
    public void AGuildNeedsAFreeNameAndAFlag(string name, string flag, string refusal)
    {
        var lin = Grown("Lin");
        var gold = lin.Player.Count(Money.Gold);
        Assert.Contains(lin.Ask(new cReqCreateGuild { guild_name = $"【1】{name}", flagStr = flag }), IsAlert(refusal));
        Assert.Equal((null, gold), (Guilds.Of(lin.Player), lin.Player.Count(Money.Gold)));
    }

    [Fact]
    public void ALeaderAdmitsAppointsAndRemovesAndAMemberDoesNot()
    {
        var (lin, mei, tao) = (Grown("Lin"), Grown("Mei"), Grown("Tao"));
        var guild = Found(lin);
        lin.Ask(new cReqChangeGuildSet { guild_name = guild.FullName, opera = 0 });
        foreach (var one in (Visitor[])[mei, tao]) one.Ask(new cReqJoinGuild { guild_name = guild.FullName });
        Assert.Equal(2, guild.Applicants.Count);
        Assert.DoesNotContain(tao.Ask(new cReqJoinGuild { guild_name = guild.FullName }), told => told is cNotApplyGuildChange);

        Change(lin, mei, 1, Approved);
        mei.Wait();
        Assert.Contains(mei.Heard, IsAlert($"{guild.Name} has taken you in."));
        Change(mei, tao, 1, Approved);
        Assert.Equal((201, 101), (Guilds.TitleOf(mei.Player.Role), Guilds.TitleOf(tao.Player.Role)));
        Change(lin, tao, 0, 0);
        Assert.Equal(100, Guilds.TitleOf(tao.Player.Role));

        Change(mei, lin, 0, 0);
        Change(lin, mei, 1, 212);
        Assert.Equal((213, 212), (Guilds.TitleOf(lin.Player.Role), Guilds.TitleOf(mei.Player.Role)));
        Assert.Contains(lin.Ask(new cReqLeaveGuild()), IsAlert("A leader stays with his guild. Hand it over or dissolve it."));
        Change(lin, mei, 1, 213);
        Assert.Equal((212, 213), (Guilds.TitleOf(lin.Player.Role), Guilds.TitleOf(mei.Player.Role)));
        Change(mei, lin, 0, 0);
        Assert.Null(Guilds.Of(lin.Player));
        Assert.Equal([3, 1, 4, 17, 16], guild.Log.Select(line => line.Kind));
    }

    [Fact]
    public void WhoeverWaitsWhenTheDoorOpensIsInIfHeFits()
    {
        var (lin, mei) = (Grown("Lin"), Grown("Mei"));
        var guild = Found(lin);
        lin.Ask(new cReqChangeGuildSet { guild_name = guild.FullName, opera = 0 });
        mei.Ask(new cReqJoinGuild { guild_name = guild.FullName });
        foreach (var (level, power) in new[] { (999, 0), (0, 1_000_000), (0, 0) })
        {
            lin.Ask(new cReqChangeGuildSet { guild_name = guild.FullName, opera = 1, limitlevel = level, limitpower = power });
            Assert.Equal(level + power == 0, Guilds.Of(mei.Player) == guild);
        }
        // His list still names her as an applicant.
        Change(lin, mei, 0, 0);
        Assert.Equal(guild, Guilds.Of(mei.Player));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverLosesHisGuildWhileHeIsAwayReadsItInALetter(bool isPutOut)
    {
        var (lin, mei) = (Grown("Lin"), Grown("Mei"));
        var guild = Found(lin);
        Guilds.Join(mei.Player, guild);
        var role = mei.Player.Role;
        mei.HangUp();
        lin.Wait();
        if (isPutOut) lin.Say("guild", 138, new C_S_ChangeMemberTitle { sRoleID = $"{role.Id}" });
        else lin.Say("guild", 141);
        lin.Wait();
        Assert.Equal(isPutOut ? "Red Hats has put you out." : "Red Hats is no more.", Letters.Of(role)[^1].Text);
    }

    [Fact]
    public void WhomOneOfficerAdmitsAnotherDoesNotPutOutWithTheSamePress()
    {
        var (lin, mei, tao) = (Grown("Lin"), Grown("Mei"), Grown("Tao"));
        var guild = Found(lin);
        Guilds.Join(mei.Player, guild, Guilds.Deputy);
        guild.Applicants[tao.Player.Role.Id] = server.World.Seconds;
        Change(lin, tao, 1, Approved);
        // His list still names him as an applicant.
        Change(mei, tao, 0, 0);
        Assert.Equal((guild, "Nobody waits for that answer any more."), (Guilds.Of(tao.Player), mei.Last<cNotifyAlert>().msg));
        mei.Wait(10_000);
        Change(mei, tao, 0, 0);
        Assert.Null(Guilds.Of(tao.Player));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverClosesAGuildGetsWhatLiesInItsDepot(bool dissolves)
    {
        const int Sword = 20200, Swords = 7;
        var (lin, mei) = (Grown("Lin"), Grown("Mei"));
        var guild = Found(lin);
        Guilds.Join(mei.Player, guild);
        for (var place = 0; place < Swords; place++) guild.Keep<GuildDepot.Storehouse>().Things[place] = new Item { Type = Sword };
        if (!dissolves) mei.Ask(new cReqLeaveGuild());
        if (dissolves) lin.Say("guild", 141);
        else lin.Say(new cReqLeaveGuild());
        lin.Wait();
        Assert.Null(Guilds.Find("Red Hats"));
        Assert.Equal([Swords, 0], new[] { lin, mei }.Select(one => Letters.Of(one.Player.Role).SelectMany(letter => letter.Things).Count(IsSword)));

        static bool IsSword(Item thing) => thing.Type == Sword;
    }

    [Fact]
    public void AGuildHasRoomForTwoDeputies()
    {
        var lin = Grown("Lin");
        var guild = Found(lin);
        Visitor[] members = [.. new[] { "Mei", "Tao", "Bo" }.Select(Grown)];
        foreach (var member in members) Guilds.Join(member.Player, guild);
        foreach (var member in members) Change(lin, member, 1, Guilds.Deputy);
        Assert.Equal([Guilds.Deputy, Guilds.Deputy, Guilds.Member], members.Select(member => Guilds.TitleOf(member.Player.Role)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhenTheLeaderIsGoneTheNextInOfficeLeads(bool isDeleted)
    {
        var (lin, mei, tao) = (Grown("Lin"), Grown("Mei"), Grown("Tao"));
        var guild = Found(lin);
        foreach (var one in (Visitor[])[tao, mei]) Guilds.Join(one.Player, guild);
        Guilds.Appoint(mei.Player, guild, Guilds.Elder);
        if (isDeleted) new Visitor(server).Delete("Lin");
        else
        {
            // Somebody took him out of the file while the server was off.
            server.World.Characters.Remove(lin.Player.Role);
            server = Practising.Server(server.World.Characters);
            mei = new Visitor(server).Enter("Mei");
        }
        mei.Say("guild", 133);
        mei.Wait();
        Assert.Equal((mei.Player.Role.Id, 2), (guild.Leader, guild.Members.Count));
        Assert.Single(mei.Records<S_C_GuildInfo>(97, 133));
    }

    [Fact]
    public void AnOpenPageFollowsWhatOthersDo()
    {
        var (lin, mei, tao) = (Grown("Lin"), Grown("Mei"), Grown("Tao"));
        var guild = Found(lin);
        Guilds.Join(mei.Player, guild);
        mei.Say("guild", 133);
        mei.Ask(new cReqListGuildMember { guild_name = guild.FullName, list_type = 101 });

        Guilds.Join(tao.Player, guild);
        Change(lin, mei, 1, 203);
        lin.Ask(new cReqSetGuildInfo { notice = "At nine, by the well" });
        mei.Wait(1100);
        Assert.Equal([213, 203, 201], mei.Last<cResListGuildMember>().members.Select(member => (int)member.title));
        Assert.Equal("At nine, by the well", mei.Records<S_C_GuildInfo>(97, 133).Last().sGuildNotice);
        Assert.Contains(mei.Heard, IsAlert("Your title in Red Hats is now Elder."));
    }

    [Fact]
    public void DonationsFillTheChestThatRaisesTheBuildings()
    {
        var (lin, mei) = (Grown("Lin"), Grown("Mei"));
        var guild = Found(lin);
        Guilds.Join(mei.Player, guild);
        lin.Player.Reward(new Pile(Money.Jade, 1000), new Pile(Money.Gold, 5000));
        var jade = lin.Player.Count(Money.Jade);
        for (var i = 0; i < 6; i++) lin.Say("guild_donate", 101, new GuildDonate.Msg_C2S_GuildDonate { nType = 3, nCount = 1 });
        lin.Wait();
        mei.Wait();
        Assert.Equal((jade - 250, 12500, 12500, 12500), (lin.Player.Count(Money.Jade), guild.Funds, lin.Player.Count(Guilds.Funds), mei.Player.Count(Guilds.Funds)));

        var gold = lin.Player.Count(Money.Gold);
        // The club may not be higher than the hall.
        foreach (var building in (int[])[Guild.MartialClub, Guild.Hall, Guild.MartialClub, Guild.Hall])
        {
            lin.Say("guild", 135, new C_S_InteriorUpLevel { nType = building });
            mei.Say("guild", 135, new C_S_InteriorUpLevel { nType = building });
        }
        lin.Wait();
        mei.Wait();
        Assert.Equal((2, 2, 8000), (guild.Level, guild.Buildings[Guild.MartialClub], guild.Funds));
        Assert.Equal(2, mei.Last<cNotifyGuildLevel>().mLevel);
        // The pages of the others show it too.
        Assert.Equal(2, mei.Records<S_C_InteriorPanel>(97, 135)[^1].list.Single(node => node.nType == Guild.MartialClub).nLevel);
        Assert.Equal(5, guild.Log.Count(line => line.Kind == (int)GuildNews.Donated));
        Assert.Equal(gold - 1500, lin.Player.Count(Money.Gold));

        // The next day takes the upkeep, and lets him give again.
        server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        lin.Wait(1100);
        Assert.Equal(5, lin.Records<GuildDonate.Msg_S2C_GuildDonateInfo>(33, 0)[^1].nGoldDonationTimes);
        lin.Try("guild_donate", 101, new GuildDonate.Msg_C2S_GuildDonate { nType = 3, nCount = 1 });
        Assert.Equal((jade - 300, 8000 - 200 + 2500), (lin.Player.Count(Money.Jade), guild.Funds));
        Assert.Contains(guild.Log, line => (line.Kind, line.First) == ((int)GuildNews.PaidUpkeep, 200));
    }

    [Fact]
    public void AnInvitationHoldsForADayAndLeadsIntoOneGuild()
    {
        var (lin, mei) = (Grown("Lin"), Grown("Mei"));
        var (guild, officer) = (Found(lin), server.World.Get<Company>().With("inviter")[0]);
        var yes = new C_S_AgreeOrRejectJoinGuild { sGuildName = guild.FullName, nFlag = 1 };
        Invite();
        server.World.Get<Days>().Skip(TimeSpan.FromHours(25));
        mei.Wait(2100);
        Assert.NotEmpty(mei.Try("guild", 143, yes));
        Assert.Null(Guilds.Of(mei.Player));

        Invite();
        mei.Try("guild", 143, new C_S_AgreeOrRejectJoinGuild { sGuildName = guild.FullName });
        Assert.Empty(mei.Records<S_C_UpdateInviteJoinGuildData>(97, 142)[^1].list);
        Invite();
        Assert.True(server.World.Get<GuildDoors>().Invite(officer, mei.Player));
        mei.Try("guild", 143, yes);
        Assert.Equal(guild, Guilds.Of(mei.Player));
        var other = new C_S_AgreeOrRejectJoinGuild { sGuildName = Guilds.Of(officer)!.FullName, nFlag = 1 };
        Assert.NotEmpty(mei.Try("guild", 143, other));
        Assert.Equal(guild, Guilds.Of(mei.Player));

        void Invite()
        {
            lin.Try("guild", 142, new C_S_InviteJoinGuild { sRoleID = $"{mei.Player.Role.Id}" });
            mei.Wait();
            Assert.Equal(guild.FullName, mei.Records<S_C_UpdateInviteJoinGuildData>(97, 142)[^1].list.Single().sGuildName);
        }
    }

    [Fact]
    public void OnlyANewFlagIsPaidForAndOnlyByOfficers()
    {
        var (lin, mei) = (Grown("Lin"), Grown("Mei"));
        var guild = Found(lin);
        Guilds.Join(mei.Player, guild);
        foreach (var one in (Visitor[])[lin, mei]) one.Player.Reward(new Pile(Money.Gold, 3000));
        var (his, hers) = (lin.Player.Count(Money.Gold), mei.Player.Count(Money.Gold));

        foreach (var flag in (string[])["RED", "", "LONG", "A:B"]) Assert.NotEmpty(Change(lin, flag));
        Assert.NotEmpty(Change(mei, "SKY"));
        Assert.Equal(("RED", his, hers), (guild.Flag, lin.Player.Count(Money.Gold), mei.Player.Count(Money.Gold)));
        Assert.Empty(Change(lin, "SKY"));
        mei.Wait();
        Assert.Equal(("SKY", his - 1000), (guild.Flag, lin.Player.Count(Money.Gold)));
        Assert.Equal("SKY", mei.Records<S_C_ChangeGuildFlagResult>(97, 137).Single().sFlag);

        static string[] Change(Visitor who, string flag) => who.Try("guild", 136, new C_S_ChangeGuildFlag { sFlag = flag });
    }

    [Fact]
    public void AGuildOutlastsTheServerAndEndsWithItsLeadersWord()
    {
        var path = Path.Combine(Folder, "characters.json");
        var characters = new Characters(path);
        server = Practising.Server(characters);
        var guild = Found(Grown("Lin"));
        guild.Keep<Purchase>().Count = 4;
        characters.Save();

        server = Practising.Server(new Characters(path));
        var back = Guilds.Find("Red Hats")!;
        Assert.Equal((213, 4, 3), (back.Members.Single().Value.Title, back.Keep<Purchase>().Count, back.Log[0].Kind));
        Assert.Equal(5, Guilds.All.Count);
        var lin = new Visitor(server).Enter("Lin");
        Assert.Equal("【1】Red Hats", lin.Last<cNotifyGuildInfo>().mGuildName);
        var mei = Grown("Mei");
        back.IsOpen = false;
        mei.Ask(new cReqJoinGuild { guild_name = back.FullName });
        lin.Say("guild", 141);
        lin.Wait();
        Assert.Null(Guilds.Find("Red Hats"));
        // Who waited at its door hears that he need not.
        mei.Wait();
        Assert.Equal(0, mei.Last<cNotApplyGuildChange>().operation);
    }

    [Fact]
    public void InTheModeOfTheGuildItsMembersAreSpared()
    {
        var (lin, mei, tao) = (Grown("Lin"), Grown("Mei"), Grown("Tao"));
        Guilds.Join(mei.Player, Found(lin));
        foreach (var one in (Visitor[])[lin, mei, tao]) server.World.Get<Travel>().Go(one.Player, "highpass", 58, 58);
        var modes = server.World.Get<AttackModes>();
        foreach (var (mode, spares) in new[] { (AttackModes.All, false), (AttackModes.Guild, true) })
        {
            modes.Set(lin.Player, mode);
            Assert.Equal((!spares, true), (modes.Allows(lin.Player, mei.Player), modes.Allows(lin.Player, tao.Player)));
        }
    }

    [Fact]
    public void TheChoiceOfACharacterNamesItsGuild()
    {
        var lin = Grown("Lin");
        string Listed()
        {
            lin.Ask(new cReqListCharacter { areaid = Guilds.Server });
            return lin.Last<cResListCharacter>().characters.Single().guild;
        }
        Assert.Equal("", Listed());
        Found(lin);
        Assert.Equal("【1】Red Hats", Listed());
    }

    private static Predicate<BinaryMessage> IsAlert(string text) => told => told is cNotifyAlert alert && alert.msg == text;

    private static void Change(Visitor by, Visitor whom, int direction, int title)
    {
        by.Say("guild", 138, new C_S_ChangeMemberTitle { sRoleID = $"{whom.Player.Role.Id}", nDir = direction, nToTitle = title });
        by.Wait();
    }

    private Guild Found(Visitor leader)
    {
        leader.Player.Reward(new Pile(Money.Gold, 5000));
        leader.Ask(new cReqCreateGuild { guild_name = "【1】Red Hats", flagStr = "RED" });
        return Guilds.Of(leader.Player)!;
    }

    private Visitor Grown(string name)
    {
        var world = server.World;
        var visitor = new Visitor(server).Enter(name);
        world.Get<Growth>().Raise(visitor.Player, 20);
        return visitor;
    }

    public sealed class Purchase
    {
        public int Count { get; set; }
    }
}
