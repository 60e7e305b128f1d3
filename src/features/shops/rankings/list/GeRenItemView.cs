using LogicLibrary;
using static Lantern.ChartRows;

namespace Lantern;

/// <summary>What the list keeps of a row, whether a cell shows it or not.</summary>
public sealed class RankItemData
{
    public long roleId;
    public int rank;
    public int rankType;
    public required ChartRow dic;
    public required RankingPanelView panelData;
}

/// <summary>A row of the ranking list, or the player's own below it: a player, a nation or a guild.</summary>
public sealed partial class GeRenItemView : PaneScrollItemBase
{
    public const string Clicked = "NewRanking3DItemData_ClickItem";

    /// <summary>Where a player stands: the further left, the more room a second value has.</summary>
    private static readonly int[] Places = [-115, -140, -170];

    /// <summary>The arrows of a rise and of a fall.</summary>
    public string rankup = "", rankdown = "";
    public bool canIsClick = true;
    public int rank, rankType, fatherID, Index;

    /// <summary>One of the kinds of <see cref="ChartColumns.Entries"/>.</summary>
    public int RankPanelType;

    public ChartRow dic { get; private set; } = new(new(), new());

    public RankingPanelView panelData { get; private set; } = null!;

    private static Ranking3DPanelLogic panelLogic => ModelManager.Instance.Get<Ranking3DPanelLogic>();

    /// <summary>Level and name of the step, and the name of its realm; nothing without a row.</summary>
    public static List<string> RealmName(long key) =>
        JsonDB.Get_realmDB((int)key) is { } row ? [row._small_realm_level.ToString(), row._small_realm_name, row._big_realm_name] : [];

    /// <summary>The name of a civil (1) or military (2) rank.</summary>
    public static string? GetGuanZhi(int type, long level) => JsonDB.Get_achieve_amuletDB((int)level + type * 1000)?._name;

    public override void DataConfig(int index)
    {
        Index = index;
        if (RankingPanelView.RankItemDataList.ElementAtOrDefault(index) is not { } entry) return;
        SetInfo(entry.rankType, entry.rank, entry.dic, 0, entry.panelData, true);
    }

    public void SetInfo(int type, int rank, ChartRow dic, int fatherID, RankingPanelView panelData, bool canIsClick)
    {
        (rankType, this.rank, this.dic, this.fatherID) = (type, rank, dic, fatherID);
        (this.panelData, this.canIsClick) = (panelData, canIsClick);
        IsHaveRank();
        FreshItem();
        SetSelect(rank == panelData.curRank);
    }

    public void SetSelect(bool selected) => selectspr_spr.Node.SetActive(selected);

    /// <summary>The frame of the head.</summary>
    public void SetHeadKuang(string name) => Icon.Set(headKuang_spr, headKuang_tex, Global.FrameOrPlain(name));

    public void ClickItem()
    {
        if (canIsClick) MsgDispatch.SendMsg(Clicked, this, true);
    }

    /// <summary>Across servers, a row that names no server has nothing to show.</summary>
    private void IsHaveRank()
    {
        var lacking = panelLogic.CurIsCrossServer() && dic.SubParamRank.Count == 0;
        if (panelLogic.CurIsCrossServer()) LoggerHelper.Debug("排行榜跨服==特殊显示==长度==" + dic.SubParamRank.Count);
        otherInfo_go.SetActive(!lacking);
        noRankTip_lbl.Text = lacking ? Global.GetTip("NoRankData_Tip_1") : "";
    }

    private void FreshItem()
    {
        var columns = ChartColumns.Of(rankType);
        RankPanelType = columns.Entries;
        RankPlace.Show(rankNum_spr, rankNum_lbl, rank, Global.GetTip("Rank3DPanel_selfRankTips"));
        ShowChange(dic.DDCmpLastRank);
        panelData.mitems_grid.Node.SetActive(RankPanelType != ChartColumns.Nation);
        geRenObj_go.SetActive(RankPanelType == ChartColumns.Player);
        guojia_go.SetActive(RankPanelType == ChartColumns.Nation);
        bangpai_go.SetActive(RankPanelType == ChartColumns.Guild);
        if (RankPanelType == ChartColumns.Player) ShowPlayer(columns);
        else if (RankPanelType == ChartColumns.Nation) ShowNation(columns);
        else ShowGuild(columns);
        gistNum_lbl.Text = columns.Value(dic);
        DealWithMySelfNoRank();
        CrossServerShow();
    }

    private void ShowChange(int change)
    {
        rankChange_spr.Node.SetActive(change != 0);
        rankChange_spr.SpriteName = change > 0 ? rankup : rankdown;
        rankChangeNum_lbl.Text = Math.Min(Math.Abs((long)change), rank).ToString();
    }

    private void ShowPlayer(ChartColumns columns)
    {
        roleName_lbl.Text = Short(dic.DDName);
        Icon.Set(touXiang_spr, Global.GetPlayerHeadIconName(dic.DDHeadId, dic.DDGender, dic.DDJob));
        SetHeadKuang(Global.GetPlayerHeadIconBgName(dic.DDHeadBgId));
        level_lbl.Text = Global.GetTotalLevelString(dic.DDLevel, false);
        GetCountryIcon(columns.Emblem ? dic.country : 0);
        bangPaiNameGeRen_lbl.Text = dic.DDNewGuildName.Length > 0 ? Short(dic.DDNewGuildName) : Global.GetTip("Rank_WBP");
        var hasSecond = columns.SecondTitle is not null;
        geRenNum_lbl.Text = hasSecond ? columns.Second(dic) : "";
        geRenNum_lbl.Node.SetActive(hasSecond);
        ChangePos(hasSecond ? 2 : 0);
    }

    private void ChangePos(int type) => geRenObj_go.LocalPosition = geRenObj_go.LocalPosition with { X = Places[type] };

    /// <summary>Shows the seal that the nation has everywhere else; for 0 none.</summary>
    private void GetCountryIcon(int nationId)
    {
        var seal = RankPanelType switch
        {
            ChartColumns.Nation => nationality_spr,
            ChartColumns.Guild => nationalityBangPai_spr,
            _ => nationnaliyGeRen_spr,
        };
        seal.SpriteName = Global.GetCountryIconName(nationId);
    }

    private void ShowNation(ChartColumns columns)
    {
        GetCountryIcon((int)dic.DDRoleID);
        guojiaName_lbl.Text = Short(dic.DDName);
        guojiaRoleName_lbl.Text = columns.Second(dic);
    }

    private void ShowGuild(ChartColumns columns)
    {
        GetCountryIcon((int)dic.SubParamRank.ElementAtOrDefault(1));
        bangPaiName_lbl.Text = Short(dic.DDName);
        bangPaiRoleName_lbl.Text = columns.Second(dic);
    }

    private void DealWithMySelfNoRank()
    {
        if (dic.DDRoleID == My.Character.roleID && gistNum_lbl.Text == "0") gistNum_lbl.Text = Global.GetTip("NoRankData_Tip_2");
    }

    private void CrossServerShow()
    {
        if (!panelLogic.CurIsCrossServer() || dic.SubParamRank is not [var server, ..]) return;
        var shown = string.Join("==", roleName_lbl.Text, level_lbl.Text, dic.DDHeadId, dic.DDGender, dic.DDJob);
        LoggerHelper.Debug("排行榜跨服==特殊显示==数据=" + shown);
        LoggerHelper.Debug("排行榜跨服==特殊显示==服务器Id==" + server);
        bangPaiNameGeRen_lbl.Text = Global.GetTip("RankService_Tip_1", server);
    }
}
