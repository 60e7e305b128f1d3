/*
 * Lends three charts a row in `chart_info` and opens a ranking on one of them. When the first page
 * of a lent chart arrives empty, `Answer` builds a page from `RowsOf` and passes it to the session
 * as if it had been received. `lent` ties both ends together: it decides which charts are
 * answered, and which rows `OnDestroy` takes out again.
 */
using System.Text;
using chart;
using InterMsg;
using Lantern.Engine;
using static Lantern.Ranking3DUtil;

namespace Lantern;

/// <summary>Opens a ranking on a chart whose feature is not there: its row and its first page are lent.</summary>
public sealed partial class LentChartsSheet : CustomBehavior
{
    /// <summary>
    /// Added to small numbers to make the role ids in the rows.
    /// </summary>
    private const long Company = 9_000_000;

    public string panel = "";
    public int shown;

    /// <summary>
    /// Only the ids whose rows were really added here.
    /// </summary>
    private readonly List<int> lent = [];

    public override void Init(object? param)
    {
        // Lent before the panel opens, because the menu hides groups without a chart row and makes
        // no entry for a chart that lacks one.
        Lend(CHART_TYPE_WorldFaction, "Guilds", "By the power of all members", players: false);
        Lend(CHART_TYPE_MATE, "Couples", "By their love", players: true);
        Lend(CHART_TYPE_ChiBi, "All servers", "By the layer reached", players: true);
        this.Listen<List<ChartRow>>((int)InterProtocol.cResGetChartInfo, Answer);
        UIManager.OpenPanel(panel, new Dictionary<string, int> { ["UID"] = ChartGroup.Holding(shown), ["subID"] = shown });
    }

    protected override void OnDestroy()
    {
        // A row that a feature had supplied is not in `lent` and so stays in the table.
        lent.ForEach(id => JsonDB.chart_infoDBDict.Remove(id));
        UIManager.GetInstance().Close(panel);
    }

    /// <summary>
    /// The last case serves `CHART_TYPE_ChiBi`, the only other chart lent. It ends with a row of id
    /// 0 and no name, so an entry without a player is shown as well.
    /// </summary>
    private static IEnumerable<SingleChartData> RowsOf(int chart) => chart switch
    {
        CHART_TYPE_WorldFaction =>
        [
            Row(1, "Last Ferry", 412_880, "Ou Tianhe", Company + 3, 1), Row(2, "Lamplighters", 298_150, "Kong Songbai", Company + 5, 1),
            Row(3, "Quiet Reeds", 271_020, "Yan Sufei", Company + 15, 2), Row(4, "Iron Kettle", 155_640, "Feng Moran", Company + 25, 3),
        ],
        CHART_TYPE_MATE =>
        [
            Row(Company + 3, "Ou Tianhe", 9999, "Pei Wanqing", Company + 4),
            Row(Company + 14, "Xu Beichen", 5200, "Ning Hanxue", Company + 13),
            Row(Company + 23, "Lei Guang", 1314, "Jiang Chunhua", Company + 24),
        ],
        _ => [Row(Company + 3, "Ou Tianhe", 9, "", 5), Row(Company + 4, "Pei Wanqing", 7, "", 12), Row(0, "", 0, "")],
    };

    /// <summary>
    /// `text` goes as UTF-8 bytes into `szParam`, `more` in its order into `subParamRank`. For a
    /// couple these are the partner's name and id, for a guild a person's name and then two
    /// numbers.
    /// </summary>
    private static SingleChartData Row(long id, string name, long value, string text, params long[] more)
    {
        var row = new SingleChartData
        {
            nUIID = id, name = name, paramRank = value, level = 80, job = 100, nGender = 200, country = 1, nWifeJob = 102, nWifeLevel = 71,
        };
        row.szParam.Add(Encoding.UTF8.GetBytes(text));
        row.subParamRank.AddRange(more);
        return row;
    }

    private void Lend(int id, string name, string caption, bool players)
    {
        var row = new chart_infoDB { _id = id, _name = name, _desp = caption, _isPlayerRank = players ? 1 : 0 };
        // `TryAdd` leaves an existing row untouched and reports false, which keeps it out of
        // `lent`.
        if (JsonDB.chart_infoDBDict.TryAdd(id, row)) lent.Add(id);
    }

    /// <summary>The server's empty page is followed by a full one.</summary>
    private void Answer(List<ChartRow> rows)
    {
        // A filled page ends here, so the lent one is not answered again. Later pages are left
        // empty, or the same rows would be added once more at the end of the list.
        if (rows.Count > 0 || My.Session.mChartPage != 0 || !lent.Contains(My.Session.mChartType)) return;
        // `page` keeps its default of 0, which fits the first page that was asked for.
        var page = new S_C_ChartInfo { chart_type = My.Session.mChartType };
        page.chartList.AddRange(RowsOf(page.chart_type));
        page.num = page.chartList.Count;
        My.Session.UpdateGetchartInfo(page);
    }
}
