/*
 * Shows the ranking of an event, with the player's own standing apart from the list. Init reads
 * which activity and type are wanted and sends the request; the answer comes back as a message to
 * OnGetChartInfoNew. Scripts can instead hand rows to OnGetChartInfo, which takes the own standing
 * from the session. Both paths set rankType first, since the rows read it to decide how a value is
 * written, and then end in ShowOwn and MakeDetailItems.
 */
using GameActivity2;

namespace Lantern;

/// <summary>Who leads in an event. It is opened with a type of ranking, or with "activity_type".</summary>
public sealed partial class ActRankPanelData : CustomBehavior
{
    /// <summary>The type whose values are levels.</summary>
    public const int ByLevel = 100;

    private const int RowHeight = 60;

    public int rankType_param;
    public int nActType;
    public int rankType;
    public int nowPage;

    public override void Init(object? param)
    {
        // "7_100" gives activity 7 and type 100, while "101" gives activity 0 and type 101. A null
        // param still splits into one empty part, so parts[0] exists.
        var parts = (param?.ToString() ?? "").Split('_');
        (nActType, rankType_param) = parts.Length > 1 ? (parts[0].QXToInt(), parts[1].QXToInt()) : (0, parts[0].QXToInt());
        // A type without a title here keeps the text that the label already has.
        fightingname_lbl.Text = rankType_param switch
        {
            ByLevel => Global.GetTip("R_DD_4"),
            101 => Global.GetTip("p_10189"),
            102 => Global.GetTip("p_10192"),
            105 => Global.GetTip("ActRankTitleName_1"),
            106 => Global.GetTip("PaiHang_33"),
            149 => Global.GetTip("p_10190"),
            150 => Global.GetTip("STAR_T"),
            _ => fightingname_lbl.Text,
        };
        ToServer.GameActivity.RankingOfActivity(new() { nActType = nActType });
    }

    public void OnGetChartInfoNew(S_C_RankActivityData? answer)
    {
        // The message reaches whatever panel is listening, so an answer for another activity is
        // dropped.
        if (answer is null || answer.nActType != nActType) return;
        rankType = rankType_param;
        // The own entry is looked up in the answered list alone. A player who is not in it gets
        // rank 0 and value "0", which ShowOwn and the switch turn into fixed tips.
        var own = answer.rankList.Find(entry => entry.sRoleId == My.Character.roleID.ToString());
        ShowOwn(own?.iRank ?? 0, (own?.param ?? "0") switch
        {
            "0" => Global.GetTip("P_A_I_D_11543"),
            var level when rankType == ByLevel => Global.GetTotalLevelString(QXUtil.ParseInt64(level), true, false, false),
            var value => value,
        });
        MakeDetailItems(answer.rankList.ConvertAll(entry => new ChartRow(new(), new()
        {
            nHeadBgID = entry.nHeadBackground, name = entry.sName, level = entry.nLevel, country = entry.nCountry, job = entry.nJob,
            paramRank = QXUtil.ParseInt64(entry.param), nGender = entry.nGender, nUIID = QXUtil.ParseInt64(entry.sRoleId),
        })));
    }

    /// <summary>The same from a page of a chart, for scripts.</summary>
    public void OnGetChartInfo(List<ChartRow> rows)
    {
        // Rows of another chart type are ignored. An empty list is too, as the next line reads
        // rows[0]; what was shown before then stays.
        if (rankType_param != My.Session.mChartType || rows.Count == 0) return;
        (nowPage, rankType) = (rows[0].DDpage, rows[0].DDType);
        ShowOwn(My.Session.mChartMyRank, My.Session.mChartMyParam.ToString());
        MakeDetailItems(rows);
    }

    public void MakeDetailItems(List<ChartRow> rows)
    {
        nobody_go.SetActive(rows.Count == 0);
        var list = rows_tf.Need<RecycledList>();
        (list.Template, list.CellWidth, list.CellHeight, list.MaxPerLine) = (ActRanktiao, rows_sv.Panel.Area.Width, RowHeight, 1);
        // The place comes from the position in the list, not from a rank in the row: index 0
        // becomes place 1. The rows must therefore arrive already sorted.
        list.Fill = (cell, index) => cell.Get<ActRanktiaoData>()!.SetInfo(rankType, index + 1, rows[index]);
        list.Count = rows.Count;
        rows_sv.ResetPosition();
        list.Refill();
    }

    public void CloseRankPanel() => UIManager.GetInstance().Close("actrankpanel");

    protected override void OnCreate() => this.Listen<S_C_RankActivityData?>("ActRankPanelData_RankActivityData", OnGetChartInfoNew);

    private void ShowOwn(int rank, string value)
    {
        var me = My.Character;
        own_go.SetActive(true);
        ActRanktiaoData.ShowFace(ownHead_spr, Global.GetSelfHeadIconName(), ownFrame_spr, Global.GetSelfHeadIconBgName());
        // Rank 0 stands for having no place and gets its own tip instead of a number.
        ownRank_lbl.Text = rank != 0 ? Global.GetTip("A_P_L_10563", rank) : Global.GetTip("F_Z_S_P_3");
        ownName_lbl.Text = StringHelper.GetShortName(me.mName) ?? "";
        ownLevel_lbl.Text = Global.GetTotalLevelString(me.mLevel, true, false, false);
        ownValue_lbl.Text = value;
        Icon.Set(ownCountry_spr, Global.GetCountryIconName(me.mNation));
    }
}
