using guildpack;
using GuildSkill;
using GuildWineShop;
using Lantern.Practice;
using Lantern.Tests.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class GuildWelfareTests
{
    private const int Soup = 208001, Wine = 2606, Feed = 5001, Letter = 1013;

    private readonly PracticeServer server = Practising.Server();

    private Guild Guild => server.World.Get<Guilds>().Find("Lamplighters")!;

    [Fact]
    public void TheGuildResearchesAndItsMembersLearn()
    {
        var (lin, deputy) = (Guildsman.Enter(server, "Lin"), Guildsman.Enter(server, "Tao", Guilds.Deputy));
        lin.Player.Role.Money[Guilds.Contribution] = 250;
        Assert.Equal(["The guild has to research the next level first."], Learn(lin));
        Assert.NotEmpty(Study(lin));
        Assert.Equal((8000, 0, 0), (Guild.Funds, Level(lin), ToLearn(lin)));

        var life = lin.Player.Traits[Trait.Life];
        Study(deputy);
        Study(deputy);
        Assert.Equal(["Raise the martial club first."], Study(deputy));
        Assert.Equal((6500, 1), (Guild.Funds, ToLearn(lin)));
        Assert.Empty(Learn(lin));
        Assert.NotEmpty(Learn(lin));
        Assert.Equal((1, 150, life + 60), (Level(lin), lin.Player.Count(Guilds.Contribution), lin.Player.Traits[Trait.Life]));
        server.World.Get<Guilds>().Leave(lin.Player, Guild);
        Assert.Equal(life + 60, lin.Player.Traits[Trait.Life]);
    }

    [Fact]
    public void TheShopSellsWhatItHasAndAnOfficerHasMoreBrought()
    {
        var (lin, deputy) = (Guildsman.Enter(server, "Lin"), Guildsman.Enter(server, "Tao", Guilds.Deputy));
        lin.Player.Role.Money[Guilds.Contribution] = 100;
        lin.Player.Reward(new Pile(Money.Silver, 10000));
        var wine = lin.Player.Count(Wine);
        lin.Try("GuildWineShop", 100);
        var stock = Guild.Keep<GuildCellar.GuildStock>();

        // Better goods come to a better shop.
        Assert.DoesNotContain(4826, stock.Left.Keys);
        foreach (var count in (int[])[-3, 0, 7, 31]) Buy(lin, count);
        Assert.Equal((100, wine, 30), (lin.Player.Count(Guilds.Contribution), lin.Player.Count(Wine), stock.Left[Wine]));
        Assert.Empty(Buy(lin, 5));
        Assert.Equal((60, wine + 5, 25), (lin.Player.Count(Guilds.Contribution), lin.Player.Count(Wine), stock.Left[Wine]));
        Assert.Equal(["You can buy 1 more of these today."], Buy(lin, 2));

        Assert.NotEmpty(Bring(lin, 2));
        Assert.Empty(Bring(deputy, 2));
        Assert.Equal((60, 7700), (stock.Left[Wine], Guild.Funds));
        Assert.NotEmpty(Bring(deputy, 2));
        server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        lin.Try("GuildWineShop", 100);
        Assert.Equal((30, 1), (stock.Left[Wine], stock.Times));
        // What he may buy begins anew too; what finds no room is not paid.
        Buy(lin, 6);
        Assert.Equal(wine + 11, lin.Player.Count(Wine));
        foreach (var place in server.World.Get<Bags>().Bag(lin.Player).Places) lin.Player.Role.Items[place] = new Item { Type = Letter };
        lin.Player.Role.Money[Guilds.Contribution] = 100;
        Assert.NotEmpty(lin.Try("GuildWineShop", 102, new C_S_Buy { nItemID = Feed, nNum = 1 }));
        Assert.Equal((100, 60), (lin.Player.Count(Guilds.Contribution), stock.Left[Feed]));
    }

    [Fact]
    public void OpenPagesShowTheNewLevelOfABuilding()
    {
        var (lin, deputy) = (Guildsman.Enter(server, "Lin"), Guildsman.Enter(server, "Tao", Guilds.Deputy));
        deputy.Player.Reward(new Pile(Money.Gold, 10_000));
        foreach (var building in new[] { Guild.MartialClub, Guild.WineShop })
        {
            Assert.Empty(deputy.Try("guild", 135, new C_S_InteriorUpLevel { nType = building }));
        }
        lin.Wait();
        Assert.Equal(2, lin.Records<S_C_GuildSkillPanel>(35, 1)[^1].nInteriorLevel);
        Assert.Equal(2, lin.Records<S_C_WineShopPanelInfo>(1019, 1)[^1].nWineLevel);
    }

    [Fact]
    public void TheWageIsPaidOnceForTheWeekBefore()
    {
        var lin = Guildsman.Enter(server, "Lin");
        Assert.Equal(["You gave nothing last week, so there is no wage."], lin.Try("guild", 140));
        lin.Player.Reward(new Pile(Guilds.Contribution, 120));
        server.World.Get<Days>().Skip(TimeSpan.FromDays(7));
        var silver = lin.Player.Count(Money.Silver);
        Assert.Empty(lin.Try("guild", 140));
        Assert.Equal(["You have had your wage for last week."], lin.Try("guild", 140));
        Assert.Equal(silver + 1200, lin.Player.Count(Money.Silver));
        lin.Player.Reward(new Pile(Guilds.Contribution, 50));
        server.World.Get<Days>().Skip(TimeSpan.FromDays(7));
        Assert.Empty(lin.Try("guild", 140));
        Assert.Equal(silver + 1700, lin.Player.Count(Money.Silver));
        // His mates go on giving, and the guild lives on it.
        var guild = server.World.Get<Guilds>().Of(lin.Player)!;
        Assert.All(guild.Members.Where(member => member.Key != lin.Player.Role.Id), mate => Assert.True(mate.Value.ThisWeek > 0));
        Assert.InRange(guild.Funds, 7500, 8500);
    }

    /// <summary>Requests are answered many times a second, and the world looks at its clock once.</summary>
    [Fact]
    public void NoWageIsPaidTwiceWhenTheWeekTurns()
    {
        const int JustBefore = 100, FarFromTheNextSecond = 300;
        var (lin, days) = (Guildsman.Enter(server, "Lin"), server.World.Get<Days>());
        lin.Player.Reward(new Pile(Guilds.Contribution, 120));
        days.Skip(TimeSpan.FromDays(7));
        while (server.World.Now % 1000 > FarFromTheNextSecond) lin.Wait();
        var monday = days.NextTurn.AddDays(Days.MondayOf(server.World.Time) + 6 - days.Today);
        days.Skip(monday - server.World.Time - TimeSpan.FromMilliseconds(JustBefore));
        Assert.Empty(lin.Try("guild", 140));
        lin.Wait(JustBefore);
        Assert.Equal(["You gave nothing last week, so there is no wage."], lin.Try("guild", 140));
    }

    [Theory]
    [InlineData(5, 59, 59, "06:00:00")]
    [InlineData(18, 0, 0, "18:00:00")]
    [InlineData(19, 30, 0, "06:00:00")]
    public void TheShopTellsWhenNewGoodsCome(int hour, int minute, int second, string next) =>
        Assert.Equal(next, new BangPaiShopPanelLogic().GetNextRefreshTime(hour, minute, second));

    private static int Level(Visitor who) => who.Player.Keep<GuildSkills.GuildArts>().Levels.GetValueOrDefault(Soup);

    /// <summary>The red point of the skills.</summary>
    private int ToLearn(Visitor who)
    {
        var points = new Dictionary<int, int>();
        server.World.Get<GuildSkills>().AddRedPoints(who.Player, points);
        return points.Values.Single();
    }

    private static string[] Study(Visitor who) => who.Try("guild_skill", 101, new C_S_GuildStudyGuildSkill { nSkillId = Soup });

    private static string[] Learn(Visitor who) => who.Try("guild_skill", 102, new C_S_PlayerLearnGuildSkill { nSkillId = Soup });

    private static string[] Buy(Visitor who, int count) => who.Try("GuildWineShop", 102, new C_S_Buy { nItemID = Wine, nNum = count });

    private static string[] Bring(Visitor who, int times) => who.Try("GuildWineShop", 103, new C_S_SetWineShopRefreshMult { nMult = times });
}
