using chart;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class ChartServerTests
{
    private const int Level = 100;

    private readonly Visitor lin = new Visitor(Practising.Server()).Enter("Lin");

    [Fact]
    public void PagesHoldEverybodyOnceAlsoWhenSomebodyRisesBetweenThem()
    {
        var rows = Page(Level, 0).chartList.ToList();
        lin.Player.World.Get<Growth>().Raise(lin.Player, 79);
        for (var page = 1; Page(Level, page) is { num: > 0 } more; page++) rows.AddRange(more.chartList);

        Assert.Equal(lin.Player.World.Characters.All().Select(role => role.Id).Order(), rows.Select(row => row.nUIID).Order());
        Assert.Equal(rows.Select(row => row.paramRank).OrderDescending(), rows.Select(row => row.paramRank));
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
    [InlineData(777, 0)]
    [InlineData(Level, -1)]
    [InlineData(Level, int.MaxValue)]
    public void WhatIsNotThereIsAnEmptyPage(int chart, int page) => Assert.Empty(Page(chart, page).chartList);

    private S_C_ChartInfo Page(int chart, int page) =>
        lin.Ask(new cReqGetChartInfo { chart_type = chart, page = page }).OfType<cResGetChartInfo>().Single().record;
}
