using System.Text.Json;
using Country;
using InterMsg;
using KingKneel;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class NationServerTests
{
    private const int Chancellor = 2, Treasurer = 4, Warden = 6, Lifeguard = 9;
    private const int Dawn = 1, Frost = 2, Thorn = 4;

    private readonly PracticeServer server = Practising.Server();

    private Offices Offices => server.World.Get<Offices>();

    [Fact]
    public void WhoMayAppointFillsAndTakesOfficesOfHisOwnNation()
    {
        var (lin, mei, tao) = (Grown("Lin"), Grown("Mei"), Grown("Tao"));
        var former = Offices.HolderOf(Dawn, Treasurer)!;
        Appoint(lin, mei, Treasurer);
        Assert.Equal(0, Offices.Of(mei.Player));

        Offices.Appoint(lin.Player, Chancellor);
        Appoint(lin, mei, Treasurer);
        Appoint(lin, tao, Lifeguard);
        Appoint(lin, mei, 0);
        Appoint(lin, tao, Offices.King);
        Appoint(lin, lin, Treasurer);
        Assert.Equal([Chancellor, Treasurer, Lifeguard, 0], new[] { lin.Player, mei.Player, tao.Player, former }.Select(Offices.Of));
        var told = lin.Records<s_c_country_appointment_office>(128, 5)[^1];
        Assert.Contains(told.officeList, holder => holder.name == "Mei" && holder.office == Treasurer);
        Assert.Contains(told.soldierList, guard => guard.name == "Tao");

        foreach (var office in new[] { 0, Treasurer }) Appoint(lin, mei, office, 2);
        Assert.Equal(0ul, lin.Records<s_c_country_appointment_office>(128, 5)[^1].commander!.roleId);
        Offices.Move(tao.Player, Frost);
        Assert.DoesNotContain(tao.Player.Role.Id, Offices.Of(Dawn).Officers.Keys);
        Appoint(lin, tao, Treasurer);
        mei.Wait();
        Assert.Equal((0, 0, 0), (Offices.Of(mei.Player), Offices.Of(tao.Player), mei.Records<s_c_office_change>(128, 25)[^1].newOffice));
        Assert.Contains("Treasurer", mei.Last<cNotifyAlert>().msg, StringComparison.Ordinal);

        // There is room for ten lifeguards.
        var others = server.World.Characters.All().Where(role => role.Nation != Dawn);
        foreach (var role in others.Take(10).ToArray()) Offices.Of(Dawn).Officers[role.Id] = new(Lifeguard, 0);
        Appoint(lin, mei, Lifeguard);
        Assert.Equal(0, Offices.Of(mei.Player));

        // Whoever is replaced hears of it too.
        Offices.Appoint(mei.Player, Chancellor);
        lin.Wait();
        Assert.Contains("Chancellor", lin.Last<cNotifyAlert>().msg, StringComparison.Ordinal);

        // Whoever is away reads it in a letter.
        var away = mei.Player.Role;
        server.World.Get<Travel>().Leave(mei.Player);
        Offices.Appoint(lin.Player, Chancellor);
        Assert.Contains("Chancellor", Letters.Of(away)[^1].Text, StringComparison.Ordinal);
    }

    [Fact]
    public void WhatTheCourtDoesIsHeardByTheWholeNation()
    {
        var (lin, mei, tao) = (Grown("Lin"), Grown("Mei"), Grown("Tao"));
        Offices.Appoint(lin.Player, Offices.King);
        Ask(lin, 102, new c_s_country_edit_notice { notice = "Supper at nine." });
        Appoint(lin, tao, Treasurer);
        Ask(lin, 107, new c_s_country_research_techSkill { id = 4 });
        mei.Wait();
        Assert.Equal("Supper at nine.", mei.Records<s_c_country_edit_notice>(128, 3)[^1].newNotice);
        Assert.Contains(mei.Heard.OfType<cNotifyAlert>(), alert => alert.msg == "Tao is Treasurer of our nation now.");
        Assert.Equal(1, mei.Records<s_c_country_tech_base_data>(128, 7)[^1].list.Single(skill => skill.id == 4).levelMax);
    }

    [Fact]
    public void GiftsFillTheTreasuryFiveTimesADayAndStrategiesEmptyIt()
    {
        var lin = Grown("Lin");
        var player = lin.Player;
        player.Reward(new Pile(Money.Jade, 1000));
        var (jade, funds, courage) = (player.Count(Money.Jade), Offices.FundsOf(Dawn), player.Count(Money.Courage));
        for (var i = 0; i < 6; i++) Ask(lin, 105, new c_s_country_donate { tp = 3 });
        Assert.Equal((jade - 250, funds + 7500), (player.Count(Money.Jade), Offices.FundsOf(Dawn)));
        Assert.Equal(courage + NationGifts.MostCourage, player.Count(Money.Courage));

        Ask(lin, 107, new c_s_country_research_techSkill { id = 4 });
        Assert.False(Researched.ContainsKey(4));
        Offices.Appoint(player, Chancellor);
        Ask(lin, 107, new c_s_country_research_techSkill { id = 4 });
        Ask(lin, 107, new c_s_country_research_techSkill { id = 4 });
        Assert.Equal((1, funds + 6500), (Researched[4], Offices.FundsOf(Dawn)));
        // The third takes the nation to its next level, and what was learnt for it is used up.
        foreach (var id in (int[])[5, 6]) Ask(lin, 107, new c_s_country_research_techSkill { id = id });
        var research = Offices.Of(Dawn).Keep<NationResearch>();
        Assert.Equal((2, 0), (research.Level, research.Experience));

        (var power, courage) = (player.Power, player.Count(Money.Courage));
        for (var i = 0; i < 2; i++) Ask(lin, 108, new c_s_country_learn_techSkill { id = 1 });
        Assert.Equal(1, lin.Records<s_c_country_learn_techSkill>(128, 8).Single().newInfo!.curLevel);
        Assert.Equal(courage - 10, player.Count(Money.Courage));
        Assert.True(player.Power > power);

        // In the morning the king of the company goes on, and no officer raises another level than he sees.
        var before = Researched.Values.Sum();
        server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        lin.Wait();
        Assert.Equal(before + 1, lin.Records<s_c_country_tech_base_data>(128, 7)[^1].list.Sum(skill => skill.levelMax));
        Ask(lin, 105, new c_s_country_donate { tp = 3 });
        Assert.Equal((4, 100), (lin.Records<s_c_country_donate>(128, 6)[^1].remainDonate, NationGifts.Earned(player)));
    }

    [Theory]
    [InlineData(Chancellor, Warden, true)]
    [InlineData(Warden, Lifeguard, true)]
    [InlineData(Warden, 0, true)]
    [InlineData(Warden, Chancellor, false)]
    [InlineData(Treasurer, 0, false)]
    public void SomeOfficersSilenceWhoeverStandsBelowThemForAWhile(int by, int office, bool isSilenced)
    {
        var (lin, mei) = (Grown("Lin"), Grown("Mei"));
        Offices.Appoint(lin.Player, by);
        Offices.Appoint(mei.Player, office);
        Ask(lin, 115, new c_s_country_deny_chat { targetRoleId = (ulong)mei.Player.Role.Id });
        Assert.Equal(!isSilenced, Speaks(mei));
        server.World.Get<Days>().Skip(TimeSpan.FromMinutes(10));
        Assert.True(Speaks(mei));
    }

    [Fact]
    public void WhoeverIsDeletedServesNoMore()
    {
        var (lin, mei) = (Grown("Lin"), Grown("Mei"));
        Offices.Appoint(lin.Player, Chancellor);
        Appoint(lin, mei, 0);
        Appoint(lin, mei, Treasurer);
        Assert.Equal("Mei", lin.Records<s_c_country_appointment_office>(128, 5)[^1].commander!.name);
        var role = mei.Player.Role.Id;
        new Visitor(server).Delete("Mei");
        Ask(lin, 100, null);
        var told = lin.Records<s_c_country_base_data>(128, 1)[^1];
        Assert.Equal(0ul, told.commander!.roleId);
        Assert.DoesNotContain(told.officeList, officer => officer.office == Treasurer);
        Assert.DoesNotContain(role, Offices.Of(Dawn).Officers.Keys);
    }

    [Theory]
    [InlineData(Dawn, "This is your nation already.")]
    [InlineData(Thorn, "This nation is not open.")]
    [InlineData(77, "This nation is not open.")]
    [InlineData(Frost, "Frost is stronger than all others and takes nobody in.")]
    public void SomeNationsTakeNobodyAndNoMoney(int nation, string refusal)
    {
        var lin = Grown("Lin");
        server.World.Characters.All().First(role => role.Nation == Frost).Power = 100_000_000;
        lin.Player.Reward(new Pile(Money.Jade, 1000));
        var jade = lin.Player.Count(Money.Jade);
        Assert.Contains(Ask(lin, 201, new c_s_country_change { targetCId = nation }), told => told is cNotifyAlert alert && alert.msg == refusal);
        Assert.Equal((Dawn, jade), (lin.Player.Role.Nation, lin.Player.Count(Money.Jade)));
    }

    [Fact]
    public void AMoveIsPaidAndLoadsTheCharacterAnew()
    {
        var lin = Grown("Lin");
        server.World.Get<Teams>().Make(lin.Player);
        Offices.Appoint(lin.Player, Lifeguard);
        lin.Player.Reward(new Pile(Money.Jade, 1000));
        var jade = lin.Player.Count(Money.Jade);
        Offices.Ally(Frost, 3);
        // A strong nation is dearer than one's own would be. Whoever read the price before it became strong does not pay that.
        Ask(lin, 200, null);
        var strongest = Offices.All.Max(nation => Offices.PowerOf(nation.Id));
        server.World.Characters.All().First(role => role.Nation == Frost).Power += strongest - Offices.PowerOf(Frost) + 1;
        Ask(lin, 201, new c_s_country_change { targetCId = Frost });
        Assert.Equal((Dawn, jade), (lin.Player.Role.Nation, lin.Player.Count(Money.Jade)));
        Ask(lin, 201, new c_s_country_change { targetCId = Frost });
        var loaded = lin.Last<cNotifyCharacterLoad>();
        Assert.Equal((Frost, 3, 0), (loaded.mNation, loaded.mAllyNation, loaded.officeId));
        Assert.Equal(jade - 200, lin.Player.Count(Money.Jade));
        Assert.Equal((0, false), (Offices.Of(lin.Player), server.World.Get<Teams>().Has(lin.Player)));
        foreach (var moves in new[] { 1, 0 })
        {
            Ask(lin, 200, null);
            var nations = lin.Records<s_c_country_change_ui_data>(128, 50)[^1].countryList.ToDictionary(nation => nation.cid);
            Assert.Equal((moves, moves), (nations[Dawn].dailyOutNum, nations[Frost].dailyInNum));
            server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        }

        // Nobody pays before a door that is closed for today.
        jade = lin.Player.Count(Money.Jade);
        foreach (var (nation, isOut) in new[] { (Frost, true), (Dawn, false) })
        {
            var doors = Offices.Of(nation).Keep<NationMoves.NationDoors>();
            (doors.Out, doors.In) = isOut ? (1000, 0) : (0, 1000);
            Ask(lin, 201, new c_s_country_change { targetCId = Dawn });
            Assert.Equal((Frost, jade), (lin.Player.Role.Nation, lin.Player.Count(Money.Jade)));
            (doors.Out, doors.In) = (0, 0);
        }
    }

    [Fact]
    public void TheStatueIsVisitedTwiceADayAndAHeroIsPaidOnce()
    {
        var lin = Grown("Lin");
        lin.Player.Reward(new Pile(Money.Courage, 100_000));
        for (var day = 1; day <= 2; day++)
        {
            var courage = lin.Player.Count(Money.Courage);
            foreach (var visit in (int[])[1, 2, 1, 7]) lin.Say("kingkneel", 200, new ClickVisit { nVisitType = visit });
            lin.Wait();
            var told = lin.Records<KingKneelInfo>(72, 1).TakeLast(2).Select(info => (info.nVisit1Num, info.nVisit2Num, info.nCanVisitNum));
            Assert.Equal([(1, 0, 1), (1, 1, 0)], told);
            Assert.Equal(courage + 30, lin.Player.Count(Money.Courage));

            Assert.Equal(1, Waiting());
            var merit = lin.Player.Count(Money.Merit);
            for (var i = 0; i < 2; i++) lin.Say("protectCyHero", 200);
            lin.Wait();
            var hero = lin.Records<protectCyHero.S_C_PanelData>(2035, 1)[^1];
            Assert.Equal((merit + 100, 1, 2), (lin.Player.Count(Money.Merit), hero.playerRank, hero.state));
            Assert.Equal(0, Waiting());
            server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        }

        // The second hero has a prize of his own.
        var mei = Grown("Mei");
        mei.Player.Reward(new Pile(Money.Courage, 50_000));
        var before = mei.Player.Count(Money.Merit);
        mei.Say("protectCyHero", 200);
        mei.Wait();
        Assert.Equal(before + 80, mei.Player.Count(Money.Merit));

        int Waiting()
        {
            Dictionary<int, int> points = [];
            server.World.Get<NationHonours>().AddRedPoints(lin.Player, points);
            return points[107210];
        }
    }

    [Fact]
    public void ANationOutlastsTheServer()
    {
        var lin = Grown("Lin");
        Offices.Appoint(lin.Player, Treasurer);
        var nation = Offices.Of(Dawn);
        (nation.Notice, nation.Keep<NationResearch>().Level) = ("Bring soup.", 2);
        var back = JsonSerializer.Deserialize<Nation>(JsonSerializer.Serialize(nation))!;
        Assert.Equal(("Bring soup.", 2, Treasurer), (back.Notice, back.Keep<NationResearch>().Level, back.Officers[lin.Player.Role.Id].Office));
    }

    private SortedDictionary<int, int> Researched => Offices.Of(Dawn).Keep<NationResearch>().Skills;

    private static bool Speaks(Visitor speaker) => speaker.Ask(new cReqCountryChat { msg = "Hear me" }).OfType<cResCountryChat>().Any();

    private static void Appoint(Visitor by, Visitor whom, int office, int type = 1) =>
        Ask(by, 104, new c_s_country_appointment_office { roleId = (ulong)whom.Player.Role.Id, office = office, tp = type });

    private static List<BinaryMessage> Ask(Visitor visitor, int id, ProtoRecord? record)
    {
        var heard = visitor.Heard.Count;
        visitor.Say("Country", id, record);
        visitor.Wait();
        return visitor.Heard[heard..];
    }

    private Visitor Grown(string name)
    {
        var visitor = new Visitor(server).Enter(name);
        server.World.Get<Growth>().Raise(visitor.Player, 45);
        return visitor;
    }
}
