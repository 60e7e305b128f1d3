using LogicLibrary;

namespace Lantern;

/// <summary>A row of <c>ranking_base</c> in a menu: it opens into its charts.</summary>
public abstract class ChartGroup : Component
{
    /// <summary>Posted with the id of the group that has opened.</summary>
    public const string Opened = "Ranking3DTypeItemData_ClickRankItem";

    public Sprite rankItemArrow_spr = null!;
    public Grid subRankItem_grid = null!;
    public Node SubRankItem_pref = null!;
    public Colour rankSelectLabelColor, rankUnSelectLabelColor;
    public int rankId;
    public bool isSelect;

    public ranking_baseDB? config { get; private set; }

    public List<int> subRankIdList { get; } = [];

    public OrderedDictionary<int, Ranking3DTypeItemData> ranking3DTypeItemDataList { get; } = [];

    /// <summary>A chart has its row once a feature supplies it; a group without any has nothing to offer.</summary>
    public bool HasCharts => subRankIdList.Exists(id => JsonDB.Get_chart_infoDB(id) is not null);

    /// <summary>The group that a panel is opened on: that of the chart, else the one that is named, else the personal one.</summary>
    public static int Wanted(object? param)
    {
        var ofChart = Holding(BusParam.Get<int>(param, "subID"));
        return ofChart > 0 ? ofChart : BusParam.Get<int?>(param, "UID") ?? Ranking3DPanelLogic.PersonalOpenKey;
    }

    /// <summary>The first group that lists a chart, or 0.</summary>
    public static int Holding(int chart) =>
        JsonDB.ranking_baseDBDict.FirstOrDefault(group => Pieces(group.Value).Contains(chart)).Key;

    protected override void OnCreate() => this.Listen<object?>(Ranking3DTypeItemData.Clicked, param =>
    {
        if (param is Ranking3DTypeItemData entry) ClickTypeItem(entry);
    });

    protected virtual void ClickTypeItem(Ranking3DTypeItemData entry)
    {
        foreach (var (id, own) in ranking3DTypeItemDataList) own.SetViewState(id == entry.mID);
    }

    /// <summary>What its row lists; none stands for a piece that is no number.</summary>
    protected IEnumerable<int?> Bind(int rankID)
    {
        (rankId, config) = (rankID, JsonDB.Get_ranking_baseDB(rankID));
        return Pieces(config);
    }

    /// <summary>Shows the charts and clicks one: for 0 the first.</summary>
    protected void Unfold(int subID, RankingType kind)
    {
        foreach (var id in subRankIdList)
        {
            if (ranking3DTypeItemDataList.ContainsKey(id) || JsonDB.Get_chart_infoDB(id) is not { } row) continue;
            var made = ranking3DTypeItemDataList[id] = Global.AddWidget<Ranking3DTypeItemData>(subRankItem_grid.Node, SubRankItem_pref)!;
            made.Node.SetActive(true);
            made.InitDefault(id, row._name, kind);
        }
        var chosen = ranking3DTypeItemDataList.Values.FirstOrDefault(entry => subID == 0 || entry.mID == subID);
        if (chosen) chosen.ClickTypeItem();
        subRankItem_grid.Node.SetActive(true);
        subRankItem_grid.Reposition();
        MsgDispatch.SendMsg(Opened, rankId, true);
    }

    /// <summary>None for a group that another panel shows.</summary>
    private static IEnumerable<int?> Pieces(ranking_baseDB? row) => row?._rank_pages is { Length: > 0 } pages
        ? pages.Split(';').Select(piece => int.TryParse(piece, out var id) ? id : (int?)null)
        : [];
}
