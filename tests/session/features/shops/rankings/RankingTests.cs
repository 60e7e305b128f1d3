using System.Numerics;
using System.Text;
using chart;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using static Lantern.Ranking3DUtil;

namespace Lantern.Tests;

public sealed class RankingTests : Shopper
{
    private const int Rankings = 1059, Hall = 105903;
    private const long Ou = 9_000_003, Pei = 9_000_004;

    private static readonly Vector2 OverTheList = new(900, 400);

    private readonly List<BinaryMessage> asked = [];

    public RankingTests() => World.Server.Heard += asked.Add;

    private static RankingPanelView List => Shown<RankingPanelView>()!;

    private static List<GeRenItemView> Cells =>
        [.. List.itemsGrids_grid.Node.GetAllBelow<GeRenItemView>(inactive: false).OrderBy(cell => cell.rank)];

    [Fact]
    public void TheListAsksUntilAPageIsEmptyAndMakesOnlyTheCellsThatAreSeen()
    {
        Press("Rankings");
        Hands.Wait(2);

        Assert.Equal([0, 1, 2, 3, 4], asked.OfType<cReqGetChartInfo>().Select(ask => ask.page));
        Assert.Equal(Enumerable.Range(1, 34), RankingPanelView.RankItemDataList.Select(row => row.rank));
        Assert.InRange(Cells.Count, 7, 9);
        Assert.Equal(Player.Name, RankingPanelView.RankItemDataList[List.myRankItem!.rank - 1].dic.DDName);
    }

    [Fact]
    public void QuickClicksListNobodyTwice()
    {
        Open(Rankings);
        Hands.Tap("Level");
        Hands.Tap("Power");
        Hands.Wait(2);

        Assert.Equal(34, RankingPanelView.RankItemDataList.Count);
        Assert.Equal(34, RankingPanelView.RankItemDataList.DistinctBy(row => row.dic.DDRoleID).Count());
        Assert.All(Cells, cell => Assert.Equal(CHART_TYPE_ComatEffectiveness, cell.rankType));
    }

    [Fact]
    public void TheChosenPlayerStaysChosenWhenHisCellShowsAnotherAndCanBeBefriended()
    {
        Open(Rankings, CHART_TYPE_LEVEL_ALL);
        Press("Pei Wanqing");
        Hands.Turn(OverTheList, -16);
        Hands.Wait(1);
        Assert.True(Cells[^1].rank > 20);
        Assert.DoesNotContain(Cells, cell => cell.selectspr_spr.Node.Active);

        Press("chaKan_go");
        Hands.Wait(1);
        Press("addFriendBtn");

        Assert.Equal(Pei, asked.OfType<cReqInfoPlayer>().Single().roleid);
        Assert.Contains(Session.mMainCharacter.mFriends.Values, friend => friend.name == "Pei Wanqing");
    }

    [Theory]
    [InlineData(Rankings, "chaKan_go")]
    [InlineData(Hall, "btn_look1_spr")]
    public void LookingAtOneselfIsRefused(int function, string button)
    {
        Command("/level 79");
        Hands.Wait(5);
        Open(function, CHART_TYPE_LEVEL_ALL);
        Press(Player.Name);
        Press(button);

        Assert.Contains("This is you.", Words);
        Assert.Empty(asked.OfType<cReqInfoPlayer>());
    }

    [Fact]
    public void AnEmptyChartLeavesNothingOfTheOneBefore()
    {
        Open(Rankings);
        Press("Contest");
        Hands.Wait(1);

        Assert.Empty(Cells);
        Assert.False(List.myRankItem!.Node.Active || List.RenWuModel.Active);
        Assert.Contains("Nobody is ranked here yet.", Words);
        Press("chaKan_go");
        Assert.Contains("Choose somebody first.", Words);
    }

    [Fact]
    public void ANationIsShownByItsKingAndAGroupWithoutChartsIsNotOffered()
    {
        Open(1081);
        Press("Frost");

        Assert.Equal("Ning Hanxue", List.roleName_lbl.Text);
        Assert.False(List.mitems_grid.Node.Active);
        Assert.All(List.uid_rankType_pairs.Values, tab => Assert.Equal(tab.subRankIdList.Count > 0, tab.Node.Active));
    }

    [Fact]
    public void AReusedRowKeepsNothingOfAnotherChart()
    {
        Open(Rankings, CHART_TYPE_LEVEL_ALL);
        var cell = Cells[0];
        var row = new ChartRow(new(), new() { name = "Su", country = 2, paramRank = 5, nCmpLastRank = -7 });
        cell.SetInfo(CHART_TYPE_GODSTRENGTH, 3, row, 0, List, true);

        Assert.False(cell.geRenNum_lbl.Node.Active);
        Assert.True(string.IsNullOrEmpty(cell.nationnaliyGeRen_spr.SpriteName));
        Assert.Equal(("3", cell.rankdown), (cell.rankChangeNum_lbl.Text, cell.rankChange_spr.SpriteName));
    }

    [Fact]
    public void TheFixedPoolMovesItsCellsAlong()
    {
        Open(Rankings);
        List.MakeDetailItem();
        Hands.Wait(1);
        var pool = Cells.Count;

        List.items_sv.MoveRelative(new Vector2(0, 900));
        List.UpItems();
        Assert.InRange(Cells[0].rank, 2, 15);
        Assert.Equal(Enumerable.Range(Cells[0].rank, pool), Cells.Select(cell => cell.rank));

        List.items_sv.MoveRelative(new Vector2(0, -900));
        List.UpItems();
        Assert.Equal(1, Cells[0].rank);
    }

    [Fact]
    public void TheHallShowsACoupleAndHidesTheRowsThatAShorterPageLeaves()
    {
        var couple = new SingleChartData { nUIID = Ou, name = "Ou Tianhe", job = 100, nWifeJob = 102, paramRank = 99 };
        couple.subParamRank.Add(Pei);
        couple.szParam.Add(Encoding.UTF8.GetBytes("Pei Wanqing"));
        World.Server.World.Get<Charts>().Add(CHART_TYPE_MATE, () => [couple]);
        JsonDB.chart_infoDBDict[CHART_TYPE_MATE] = new() { _id = CHART_TYPE_MATE, _name = "Couples", _desp = "" };
        try
        {
            Open(Hall);
            var hall = Shown<Ranking3DPanelData>()!;
            Assert.Equal(10, hall.cacheDetailItems.Count(cell => cell.Node.Active));

            Press("Couples");
            Hands.Wait(1);
            Assert.Single(hall.cacheDetailItems, cell => cell.Node.Active);
            Assert.Equal([200, 201], hall.Node.GetAllBelow<UI3DModel>(inactive: false).Select(model => model.GetCacheUIModelData!.gender));

            Press("btn_look2_spr");
            Hands.Wait(1);
            Assert.Equal(Pei, asked.OfType<cReqInfoPlayer>().Single().roleid);
        }
        finally
        {
            JsonDB.chart_infoDBDict.Remove(CHART_TYPE_MATE);
        }
    }

    [Theory]
    [InlineData(118, 3, 136)]
    [InlineData(10020, 4, 10042)]
    [InlineData(118, 5, 0)]
    [InlineData(118, 0, 0)]
    [InlineData(132, 2, 0)]
    public void SomeChartsAreThereForEachNation(int chart, int nation, int own) => Assert.Equal(own, GetNameNum(chart, nation));

    [Fact]
    public void ASortedTableKeepsEqualRowsInOrderAndSortsNewOnes()
    {
        var (head, shown) = (new Node("head"), "");
        var table = new SortedTable<string>(rows => shown = string.Join(' ', rows)).Column(head, row => row.Length);
        table.Show(["bb", "a", "ccc", "dd"]);
        Assert.Equal("bb a ccc dd", shown);
        table.SortBy(head);
        Assert.Equal("ccc bb dd a", shown);
        table.SortBy(head, greatestFirst: false);
        table.Show(["yy", "x"]);
        Assert.Equal("x yy", shown);
    }
}
