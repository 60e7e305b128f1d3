using System.Text;
using chart;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class ChartServerTests
{
    private const int Level = 100;

    private readonly PracticeServer server = Practising.Server();
    private readonly Visitor lin;

    public ChartServerTests() => lin = new Visitor(server).Enter("Lin");

    [Fact]
    public void PagesHoldEverybodyOnceAlsoWhenSomebodyRisesBetweenThem()
    {
        var rows = Page(Level, 0).chartList.ToList();
        lin.Player.World.Get<Growth>().Raise(lin.Player, 79);
        for (var page = 1; Page(Level, page) is { num: > 0 } more; page++) rows.AddRange(more.chartList);

        Assert.Equal(lin.Player.World.Characters.All().Select(role => role.Id).Order(), rows.Select(row => row.nUIID).Order());
        var values = rows.ConvertAll(row => (row.paramRank, row.subParamRank[0]));
        Assert.Equal(values.OrderDescending(), values);
    }

    [Fact]
    public void ARiseIsCountedUntilTheDayTurns()
    {
        var before = Page(Level, 0).myrank;
        lin.Player.World.Get<Growth>().Raise(lin.Player, 79);

        var page = Page(Level, 0);
        Assert.Equal((2, 79, before - 2), (page.myrank, page.paramRank, page.nCmpLastRank));
        Assert.Equal([0, before - 2, -1], page.chartList.Take(3).Select(row => row.nCmpLastRank));

        lin.Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        lin.Wait(1500);
        Assert.Equal(0, Page(Level, 0).nCmpLastRank);
    }

    [Theory]
    [InlineData(102, typeof(Mounts))]
    [InlineData(107, typeof(Flowers))]
    [InlineData(123, typeof(Generals))]
    [InlineData(153, typeof(GodPower))]
    [InlineData(154, typeof(HousePets))]
    public void WhatOneHasGrownIsRankedAmongOthers(int chart, Type feature)
    {
        Assert.Equal(0, Page(chart, 0).myrank);
        lin.Player.World.Get<Veterans>().Make(lin.Player);
        if (feature == typeof(Flowers)) lin.Player.Keep<FlowerBook>().Charm = 1;

        var page = Page(chart, 0);
        Assert.True(page is { myrank: > 0, paramRank: > 0, num: > 1 });
        Assert.NotNull(JsonDB.Get_chart_infoDB(chart));
    }

    [Fact]
    public void AMountIsRankedWithItsGradeAndGeneralsByTheirBest()
    {
        const int MountChart = 102, GeneralChart = 123, Best = 3;
        lin.Player.World.Get<Veterans>().Make(lin.Player);
        Assert.Equal([lin.Player.Keep<OwnMount>().Grade], Page(MountChart, 0).subParamRank);

        var generals = lin.Player.Keep<Generals.Retinue>().Generals;
        generals.Clear();
        foreach (var id in new[] { 1, Best, 4 }) generals[id] = new() { Level = id == Best ? 40 : 1 };
        Assert.Equal([Best], Page(GeneralChart, 0).subParamRank);
    }

    [Fact]
    public void ACoupleStandsOnceTheGroomInFrontAndBothFindTheirPlace()
    {
        const int Couples = 152;
        var world = lin.Player.World;
        var before = Page(Couples, 0).num;
        lin.Player.Role.Gender = RoleOffer.Female;
        var groom = new Visitor(server).Enter("Wei");
        groom.Player.Role.Gender = RoleOffer.Male;
        world.Get<Marriages>().Marry(lin.Player, groom.Player, RingRules.Items[0]);
        world.Get<Relations>().AddIntimacy(lin.Player, groom.Player, 520);

        var page = Page(Couples, 0);
        var row = page.chartList[page.myrank - 1];
        Assert.Equal((before + 1, "Wei", "Lin", 520), (page.num, row.name, Encoding.UTF8.GetString(row.szParam[0]), row.paramRank));
        Assert.Equal(page.myrank, Page(Couples, 0, groom).myrank);

        world.Get<Marriages>().Part(lin.Player);
        Assert.Equal((before, 0), (Page(Couples, 0).num, Page(Couples, 0).myrank));
    }

    [Theory]
    [InlineData(777, 0)]
    [InlineData(Level, -1)]
    [InlineData(Level, int.MaxValue)]
    public void WhatIsNotThereIsAnEmptyPage(int chart, int page) => Assert.Empty(Page(chart, page).chartList);

    private S_C_ChartInfo Page(int chart, int page, Visitor? who = null) =>
        (who ?? lin).Ask(new cReqGetChartInfo { chart_type = chart, page = page }).OfType<cResGetChartInfo>().Single().record;
}
