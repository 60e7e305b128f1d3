using System.Text;
using static Lantern.Ranking3DUtil;

namespace Lantern;

public sealed partial class RankingPanelView
{
    private const int White = 1, HeadFrameLook = 2000;

    /// <summary>Where name, second column and the line between are headed: with one value, for groups, for players.</summary>
    private static readonly (int Name, int Second, int Line)[] Heads = [(97, 0, 0), (15, 174, 97), (30, 188, 122)];

    private int rankType;
    private int nowPage = -1;

    /// <summary>The leader of the player's guild.</summary>
    private string Bangzhuname = "";

    /// <summary>The rows of the chart so far; the cells read them.</summary>
    public static List<RankItemData> RankItemDataList { get; private set; } = [];

    public GeRenItemView? myRankItem { get; private set; }

    private void ClickTypeItem_operation()
    {
        curTypeItemData!.SetViewState(true);
        SendMsg();
        typeRankAllData.Clear();
        ItemNames.Clear();
        RankItemDataList = [];
        ClearRows();
    }

    private void SendMsg()
    {
        if (!curTypeItemData || curTypeItemData.mID is not (not 0 and var chart)) return;
        nowPage = -1;
        SetInfoTitles(chart);
        if (ChartColumns.Of(chart).Entries == ChartColumns.Guild) ToServer.guild.FullDataOfOwnGuild();
        if (chart != CHART_TYPE_OFFICIAL) My.Session.GetChartInfo(chart, 0);
    }

    private void SetInfoTitles(int type)
    {
        var columns = ChartColumns.Of(type);
        LoggerHelper.Debug("type === " + type);
        rankNum_lbl.Text = Global.GetTip("P&U_I&85");
        rankMsg_lbl.Text = Title(columns.NameTitle, columns.WhiteName);
        if (columns == ChartColumns.Plain) return;
        rankValue_lbl.Text = Title(columns.ValueTitle, columns.WhiteValue);
        if (columns.SecondTitle is null) ChangeMsg_2Pos(0, "");
        else ChangeMsg_2Pos(columns.Entries == ChartColumns.Player ? 2 : 1, Global.GetTip(columns.SecondTitle));

        static string Title(string key, bool white) =>
            white ? ColorFormatHelper.NewChangeSingleColor(Global.GetTip(key), White)! : Global.GetTip(key);
    }

    private void ChangeMsg_2Pos(int layout, string text)
    {
        var (name, second, line) = Heads[layout];
        rankMsg_2_lbl.Text = text;
        Place(rankMsg_lbl.Node, name, true);
        Place(rankMsg_2_lbl.Node, second, layout > 0);
        Place(msg_2_spr.Node, line, layout > 0);

        static void Place(Node head, int x, bool shown)
        {
            head.LocalPosition = head.LocalPosition with { X = x };
            head.SetActive(shown);
        }
    }

    private void GetBangPai(guildpack.S_C_GuildInfo? guild) => Bangzhuname = guild?.nAdminName ?? Bangzhuname;

    private void OnGetChartInfo(List<ChartRow> rows)
    {
        if (curTypeItemData)
        {
            var session = My.Session;
            var (type, page) = rows is [var first, ..] ? (first.DDType, first.DDpage) : (session.mChartType, session.mChartPage);
            // Quick clicks ask for a chart twice; only the page that is due may be added.
            if (curTypeItemData.mID != session.mChartType || type != session.mChartType || page != nowPage + 1) return;
            if (rows.Count > 0)
            {
                if (modelParentBoxCollider) modelParentBoxCollider.Enabled = type != CHART_TYPE_MATE;
                ShowFigure();
                (rankType, nowPage) = (type, page);
                GetAllData(rows);
            }
            else if (nowPage == -1)
            {
                HideFigure("NoRank_tip");
                return;
            }
        }
        CrossServerSpecialShow();
    }

    private void GetAllData(List<ChartRow> rows)
    {
        foreach (var row in rows)
        {
            if (ItemNames.Add(ChartRows.Short(row.DDName))) typeRankAllData.Add(row);
            RankItemDataList.Add(new() { rank = RankItemDataList.Count + 1, rankType = rankType, dic = row, panelData = this });
        }
        My.Session.GetChartInfo(curTypeItemData!.mID, nowPage + 1);
        if (nowPage == 0) MakeDetailItemNew(RankItemDataList);
        else scroll.UpdateDataCount(RankItemDataList.Count);
    }

    private void MakeDetailItemNew(List<RankItemData> list)
    {
        curRank = 1;
        scroll.InitCellData(list.Count, GeRenObj_pre, itemsGrids_grid.Node);
        ClickDetailItem(Cells().Find(cell => cell.rank == curRank));
        ShowOwn(clickable: false);
    }

    private List<GeRenItemView> Cells() => itemsGrids_grid.Node.GetAllBelow<GeRenItemView>(inactive: false);

    private void ClearRows()
    {
        scroll.UpdateDataCount(0);
        (curDetaiItemData, chosen) = (null, null);
        mitems_grid.Node.SetActive(false);
    }

    private void ShowOwn(bool clickable)
    {
        var session = My.Session;
        if (!myRankItem) myRankItem = Global.AddWidget<GeRenItemView>(mitems_grid.Node, m_GeRenObj_pre)!;
        myRankItem.Node.SetActive(true);
        myRankItem.SetInfo(session.mChartType, session.mChartMyRank, InitMyData(), curTypeItemData!.FatherID, this, clickable);
        myRankItem.SetHeadKuang(Global.GetPlayerHeadIconBgName(My.Character.GetAppearanceID(HeadFrameLook)));
    }

    /// <summary>The player's own row, from what the last page said of him.</summary>
    private ChartRow InitMyData()
    {
        var (session, me) = (My.Session, My.Character);
        var asPlayer = mLogic.CurIsCrossServer() || curTypeItemData.OrNull()?.mDB?._isPlayerRank != 0;
        var myDic = new ChartRow(new() { chart_type = session.mChartType, page = session.mChartPage }, new())
        {
            DDName = asPlayer ? me.mName : me.mGuildName, DDLevel = me.mLevel, DDJob = me.mJob, DDVip = me.mVipLevel, DDGender = me.mGender,
            DDRoleID = me.roleID, DDNewGuildName = me.mGuildName, country = me.mNation, DDCharm = me.mSumCharm,
            DDParam = session.mChartMyParam, SubParamRank = session.mSubParamRank, DDCmpLastRank = session.mCmpLastRank,
        };
        var text = ChartColumns.Of(myDic.DDType).Entries == ChartColumns.Guild ? Bangzhuname : PetOf(myDic)?._name;
        if (text is not null) myDic.DDSzParam.Add(Encoding.UTF8.GetBytes(text));
        return myDic;
    }

    private static pet_baseDB? PetOf(ChartRow row) => row.DDType == CHART_TYPE_PET ? JsonDB.Get_pet_baseDB((int)row.FirstId()) : null;
}
