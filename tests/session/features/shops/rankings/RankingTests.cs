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
    private const int Rankings = 1059, Hall = 105903, Flowers = 105901, Personal = 1080;
    private const long Ou = 9_000_003, Pei = 9_000_004;

    private static readonly Vector2 OverTheList = new(900, 400);

    private readonly List<BinaryMessage> asked = [];

    public RankingTests() => World.Server.Heard += asked.Add;

    private static RankingPanelView List => Seen<RankingPanelView>()!;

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
        Assert.Single(Cells, cell => cell.selectspr_spr.Node.Active);
        Hands.Turn(OverTheList, -16);
        Hands.Wait(1);
        Assert.True(Cells[^1].rank > 20);
        Assert.DoesNotContain(Cells, cell => cell.selectspr_spr.Node.Active);

        Press("chaKan_go");
        Hands.Wait(1);
        Press("addFriendBtn");
        Hands.Wait(6);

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
        Assert.Equal(["Personal"], Unfolded());
        // Folded in, its charts leave room for the group below.
        Press("Personal");
        Assert.Empty(Unfolded());
        Press("Contest");
        Hands.Wait(1);
        Assert.Equal(["Contest"], Unfolded());

        Assert.Empty(Cells);
        Assert.False(List.myRankItem!.Node.Active || List.RenWuModel.Active);
        Assert.Contains("Nobody is ranked here yet.", Words);
        Press("chaKan_go");
        Assert.Contains("Choose somebody first.", Words);
        Press("Personal", "Level");
        Hands.Wait(1);
        Assert.True(List.RenWuModel.Active);
        // The chart that was left is the one that he comes back to.
        foreach (var isOpen in (bool[])[true, false, true])
        {
            Assert.Equal(isOpen ? ["Level"] : [], Lit());
            Press("Personal");
        }

        static IEnumerable<string> Lit() => List.uid_rankType_pairs.Values.SelectMany(group => group.ranking3DTypeItemDataList.Values)
            .Where(chart => chart.Node.Active && chart.sprite_icon_spr.SpriteName == chart.subRankSelectSprName)
            .Select(chart => chart.label_name_lbl.Text);

        // Their arrows point up.
        static IEnumerable<string> Unfolded() => List.uid_rankType_pairs.Values
            .Where(group => group.rankItemArrow_spr.SpriteName == "img_phb_bdjt1").Select(group => group.btnName_lbl.Text);
    }

    [Fact]
    public void ANationIsShownByItsKingAndAGroupWithoutChartsIsNotOffered()
    {
        using var foreign = new Lent<chart_infoDB>(JsonDB.chart_infoDBDict, CHART_TYPE_PET, new()
        {
            _id = CHART_TYPE_PET, _country = My.Character.mNation % 3 + 1, _isPlayerRank = 1, _name = "Lent", _desp = "",
        });
        Open(1081);
        Assert.DoesNotContain(CHART_TYPE_PET, List.uid_rankType_pairs[Personal].subRankIdList);
        Press("Frost");

        Assert.Equal("Ning Hanxue", List.roleName_lbl.Text);
        Assert.Contains("Place | Nation  | King | Strength", Sight.Of(List));
        Assert.False(List.mitems_grid.Node.Active);
        foreach (var (id, tab) in List.uid_rankType_pairs)
        {
            Assert.Equal(tab.subRankIdList.Count > 0 || RankingItemView.LeadsAway(id), tab.Node.Active);
        }
    }

    [Fact]
    public void AGuildIsShownByItsLeader()
    {
        var guilds = Player.World.Get<Guilds>();
        guilds.Join(Player, guilds.Find("Lamplighters")!);
        Open(1082);
        Hands.Wait(1);
        Assert.Contains("| Lamplighters | Kong Songbai |", Sight.Of(List.myRankItem!));
        Assert.Equal(Ou, asked.OfType<cReqGetChartPlayerFacade>().Last().roldID);
        Assert.Contains("Place | Guild | Leader | Guild power", Sight.Of(List));
        Press("chaKan_go");
        Hands.Wait(1);
        Assert.Equal(Ou, asked.OfType<cReqInfoPlayer>().Single().roleid);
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
    public void RowAndDetailsAgreeOnSealGuildAndWings()
    {
        const int LanternFrame = 20001;
        Player.Keep<Fashions.Closet>().Worn[Fashions.Frame] = LanternFrame;
        Player.ShowLooks();
        Open(Rankings);
        Assert.Equal("face-lantern", List.myRankItem!.headKuang_spr.SpriteName);
        Assert.All(Cells, cell => Assert.Equal(Global.GetCountryIconName(cell.dic.country), cell.nationnaliyGeRen_spr.SpriteName));
        Assert.Contains(Cells, cell => cell.dic.country is 2 or 3);
        var (guild, wings) = (Cells[0].dic.DDNewGuildName, List.Node.GetBelow<UI3DModel>(inactive: false)!.GetCacheUIModelData!.wingID);

        Press("chaKan_go");
        Hands.Wait(1);
        var details = Seen<Ranking3DDetailData>()!;
        Assert.Equal(("Guild: " + guild, wings), (details.guildLabel!.Text, details.mIg!.mWing));
        Assert.NotEmpty(details.atkLabel!.Text);
    }

    [Fact]
    public void APetIsShownInPlaceOfItsOwner()
    {
        using var pet = new Lent<pet_baseDB>(JsonDB.pet_baseDBDict, 77, new() { _name = "Ember", _modelID = 32004 });
        using var chart = Offer(CHART_TYPE_PET, Row(Player.Role.Id, "Ember", 77));
        Open(Rankings, CHART_TYPE_PET);

        Assert.Equal(("Ember", "Ember", "Ember"), (Cells[0].geRenNum_lbl.Text, List.myRankItem!.geRenNum_lbl.Text, List.roleName_lbl.Text));
        Assert.Contains("Place | Name | General | Power", Sight.Of(List));
        Assert.Contains("| Su | (row-on) | Ember | 9\n30 | No guild", Sight.Of(Cells[0]));
        Assert.Equal(32004, List.Node.GetBelow<UI3DModel>(inactive: false)!.GetCacheUIModelData!.instanceID);
        Assert.Empty(asked.OfType<cReqGetChartPlayerFacade>());
    }

    [Fact]
    public void PeopleOfOtherServersAreListedButNotShown()
    {
        using var chart = Offer(CHART_TYPE_ChiBi, Row(Ou, "", 5), Row(Pei, ""));
        Open(1083, CHART_TYPE_ChiBi);
        Press("chaKan_go");

        Assert.Equal(("Server 5", "Nothing to show."), (Cells[0].bangPaiNameGeRen_lbl.Text, Cells[1].noRankTip_lbl.Text));
        Assert.False(List.RenWuModel.Active || Cells[1].otherInfo_go.Active);
        Assert.Contains("There is nobody to look at.", Words);
    }

    [Fact]
    public void AnOfficeGoesWithARangeOfPlaces()
    {
        var offices = Enumerable.Range(1, 5).Select(n => new Lent<titleDB>(JsonDB.titleDBDict, 11300 + n, new()
        {
            _t_title = "Office " + n, _t_param1 = 2 * n - 1, _t_param2 = 2 * n,
        })).ToList();
        Open(Hall);
        var cell = Seen<Ranking3DPanelData>()!.cacheDetailItems[0];
        var shown = new[] { 2, 3, 4 }.Select(place =>
        {
            cell.SetInfo(CHART_TYPE_OFFICIAL, place, cell.dic);
            return cell.label_param3_lbl.Text;
        }).ToList();
        offices.ForEach(office => office.Dispose());

        Assert.Equal(["Office 1", "Office 2", "Office 2"], shown);
    }

    [Fact]
    public void FlowersAndGuardiansComeFirstAndLeadAwayWithoutUnfolding()
    {
        Open(Rankings);
        var tabs = List.rankTale_tb.Node.Children.Select(tab => tab.Get<RankingItemView>()!).Take(2).ToArray();
        Assert.Equal([(Flowers, "btn_xyq_xhb"), (Functions.Guardians, "btn_xyq_zbshb")], tabs.Select(tab => (tab.rankId, tab.btnBg_spr.SpriteName)));

        foreach (var (tab, panel) in tabs.Zip((string[])["flowerpanel", "guardianpanel"]))
        {
            Press(tab.btnName_lbl.Text);
            Assert.True(UIManager.GetInstance().IsPanelDisplay(panel));
            Assert.False(tab.subRankItem_grid.Node.Active);
            UIManager.GetInstance().Close(panel);
            Hands.Wait(0.5f);
        }
        Assert.Equal(CHART_TYPE_ComatEffectiveness, List.curTypeItemData!.mID);
    }

    [Fact]
    public void TheRankingOfScriptsTellsWhatHappens()
    {
        List<string> heard = [];
        string[] events = ["Awake", "Start", "ZL_Click", "Select", "RankingName_Click", "PrivateChat"];
        foreach (var name in events) UIMsgReceive.instance!.Listen("Ranking_" + name, () => heard.Add(name));
        Node? template = null;
        var block = UIMsgReceive.BuiltIn(ref template, "Ranking/Ranking")!;
        var ranking = Global.AddWidget<RankingData>(UIMsgReceive.instance!.Windows!, block)!;
        ranking.Node.SetActive(true);
        UIManager.GetInstance().AddOtherPanelLayer(ranking.Node, false, 0);
        Hands.Wait(1);
        var row = Global.AddWidget<RankData>(ranking.grid.Node, ranking.rankPref)!;
        row.Node.SetActive(true);
        row.init(ranking.Node);
        Press("ZLButtonBG", "BG3", "Whisper");
        Assert.Equal(events, heard);

        ranking.rankingName = Pei.ToString();
        Press("Add friend");
        Hands.Wait(6);
        Assert.True(My.Character.mFriends.ContainsKey(Pei));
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
        var couple = Row(Ou, "Pei Wanqing", Pei);
        couple.nWifeJob = 102;
        using var chart = Offer(CHART_TYPE_MATE, couple);
        Open(Hall);
        var hall = Seen<Ranking3DPanelData>()!;
        Assert.Equal(Enumerable.Range(1, 10), hall.cacheDetailItems.Where(cell => cell.Node.Active).Select(cell => cell.rank));
        var own = World.Server.World.Get<Charts>().Ranked(hall.curTypeItemData!.mID).FindIndex(row => row.nUIID == Player.Role.Id) + 1;
        Assert.Equal($"Place {own}", hall.label_myRank_lbl.Text);

        Press("Ning Hanxue");
        Hands.Wait(1);
        Assert.Equal(201, hall.Node.GetBelow<UI3DModel>(inactive: false)!.GetCacheUIModelData!.gender);

        hall.uid_rankType_pairs[Personal].ranking3DTypeItemDataList[CHART_TYPE_MATE].ClickTypeItem();
        Hands.Wait(1);
        Assert.Single(hall.cacheDetailItems, cell => cell.Node.Active);
        Assert.Equal([200, 201], hall.Node.GetAllBelow<UI3DModel>(inactive: false).Select(model => model.GetCacheUIModelData!.gender));
        Assert.True(hall.cacheDetailItems[0].heart_spr.Node.Active);
        Assert.Contains("Place | Groom | Bride | Love", Sight.Of(hall));
        Assert.Contains("(medal-1) | Su | (row-on) | Pei Wanqing | 9", Sight.Of(hall));

        Press("btn_look2_spr");
        Hands.Wait(1);
        Assert.Equal(Pei, asked.OfType<cReqInfoPlayer>().Single().roleid);
    }

    [Fact]
    public void AnEmptyChartOfTheHallSaysSo()
    {
        using var chart = Offer(CHART_TYPE_MATE);
        Open(Hall, CHART_TYPE_MATE);
        Assert.Contains("Nobody is ranked here yet.", Words);
        Assert.Contains("Military ranks", Words);
        var group = Seen<Ranking3DPanelData>()!.uid_rankType_pairs[Personal];
        Assert.Equal(Flip.Vertical, group.rankItemArrow_spr.Flip);
        Press("Personal");
        Hands.Wait(0.5f);
        Assert.DoesNotContain("Military ranks", Words);
        Assert.Equal(Flip.None, group.rankItemArrow_spr.Flip);
        // Each opens at the first tap, also after another was open.
        Press("Contest", "Personal", "Personal", "Contest");
        var contest = Seen<Ranking3DPanelData>()!.uid_rankType_pairs.Values.Single(other => other.rankItemName_label.Text == "Contest");
        Assert.True(contest.subRankItem_grid.Node.Active);
    }

    [Fact]
    public void ANationWithoutAKingShowsNobodyInTheHall()
    {
        using var chart = Offer(CHART_TYPE_ComprehensiveStrength, Row(1, ""));
        Open(Hall, CHART_TYPE_ComprehensiveStrength);
        Press("btn_look1_spr");
        Assert.False(Seen<Ranking3DPanelData>()!.modelParent_tf.Active);
        Assert.Contains("There is nobody to look at.", Words);
    }

    [Fact]
    public void TheListNamesACoupleAndKeepsNoFigureOfTheChartBefore()
    {
        Open(Rankings);
        Assert.True(List.RenWuModel.Active);
        List.uid_rankType_pairs[Personal].ranking3DTypeItemDataList[CHART_TYPE_MATE].ClickTypeItem();
        Hands.Wait(1);
        Assert.Equal(("Ou Tianhe", "Pei Wanqing"), (Cells[0].roleName_lbl.Text, Cells[0].geRenNum_lbl.Text));
        Assert.Equal(("Bride", "Love", false), (List.rankMsg_2_lbl.Text, List.rankValue_lbl.Text, List.RenWuModel.Active));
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

    [Fact]
    public void AColumnBeginsAsItIsToldAndTurnsRoundFromItsOwnLastDirection()
    {
        var (size, name, shown) = (new Node("size"), new Node("name"), new List<string>());
        var table = new SortedTable<string>(rows => shown.Add(string.Join(' ', rows)))
            .Column(size, row => row.Length).Column(name, row => row, greatestFirst: false);
        table.Show(["b", "cc", "aaa"]);
        shown.Clear();
        foreach (var head in new[] { name, size, name, size }) table.Tap(head);
        Assert.Equal(["aaa b cc", "aaa cc b", "cc b aaa", "b cc aaa"], shown);
    }

    private static SingleChartData Row(long id, string text, params long[] more)
    {
        var row = new SingleChartData { nUIID = id, name = "Su", paramRank = 9, level = 30, job = 100, nGender = 200 };
        row.szParam.Add(Encoding.UTF8.GetBytes(text));
        row.subParamRank.AddRange(more);
        return row;
    }

    private Lent<chart_infoDB> Offer(int chart, params SingleChartData[] rows)
    {
        World.Server.World.Get<Charts>().Add(chart, () => rows);
        return new(JsonDB.chart_infoDBDict, chart, new() { _id = chart, _isPlayerRank = 1, _name = "Lent", _desp = "" });
    }

    /// <summary>A row of a feature that is not there, for the length of a test.</summary>
    private sealed class Lent<T> : IDisposable
    {
        private readonly Action undo;

        public Lent(IDictionary<int, T> table, int key, T row)
        {
            undo = table.TryGetValue(key, out var own) ? () => table[key] = own : () => table.Remove(key);
            table[key] = row;
        }

        public void Dispose() => undo();
    }
}
