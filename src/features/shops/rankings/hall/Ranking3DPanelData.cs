using System.Collections;
using System.Reflection;
using LogicLibrary;
using static Lantern.Ranking3DUtil;

namespace Lantern;

/// <summary>The Hall of Names: the first ten of a chart, with the figure of one of them, or of a couple.</summary>
public sealed partial class Ranking3DPanelData : CustomBehavior
{
    private const string PanelName = "ranking3dpanel";
    private const int PageSize = 10, Gold = 7;
    private const float FoldDelay = 0.2f;

    private readonly EffectSet effects = new();
    private int nowPage = -1;
    private int rankType;
    private bool isReqOFFICIAL;

    public Dictionary<int, RankItem> uid_rankType_pairs { get; } = [];

    public List<NewRanking3DItemData> cacheDetailItems { get; } = [];

    public Ranking3DTypeItemData? curTypeItemData { get; private set; }

    public static string GetGameObjectPath(Node element) => (element.Parent ? GetGameObjectPath(element.Parent) : "") + "/" + element.Name;

    public override void Init(object? param)
    {
        CreateRankItems(ChartGroup.Wanted(param), BusParam.Get<int>(param, "subID"));
        SendMsg();
    }

    public void CreateRankItems(int UID, int subID)
    {
        foreach (var key in JsonDB.ranking_baseDBDict.Keys.Where(key => !uid_rankType_pairs.ContainsKey(key)))
        {
            var made = uid_rankType_pairs[key] = Global.AddWidget<RankItem>(rankTable.Node, RankItem_pref)!;
            made.Node.SetActive(true);
            made.SetData(key);
            made.Node.SetActive(made.HasCharts);
        }
        if (uid_rankType_pairs.TryGetValue(UID, out var group)) group.SetClick(subID);
        rankTable.Reposition();
    }

    public void SendMsg()
    {
        (scrollBar_sbar.Value, scrollBar_sbar.BarSize) = (0, 1);
        hide_Content_go.SetActive(false);
        if (!curTypeItemData || curTypeItemData.mID is not (not 0 and var chart)) return;
        (nowPage, isReqOFFICIAL) = (-1, chart == CHART_TYPE_OFFICIAL);
        SetInfoTitles(chart);
        if (!isReqOFFICIAL) My.Session.GetChartInfo(chart, 0);
    }

    public void SetInfoTitles(int Type)
    {
        const string Name = "A_R_role_name", Guild = "C_union";
        var columns = ChartColumns.Of(Type);
        string[] keys = Type switch
        {
            CHART_TYPE_LEVEL_ALL => [Name, "R_DP_D_11666", "R_DD_4"],
            CHART_TYPE_ComatEffectiveness => [Name, Guild, "p_10189"],
            CHART_TYPE_CHARM => [Name, "R_DD_4", "R_DP_D_11674"],
            CHART_TYPE_OFFICIAL => [Name, Guild, "R_DP_D_11671"],
            CHART_TYPE_MATE => ["R_DP_D_11676", "R_DP_D_11677", "R_DP_D_11678"],
            _ when columns == ChartColumns.Plain => [],
            _ when columns.Entries == ChartColumns.Player => [Name, Guild, columns.ValueTitle],
            _ => [columns.NameTitle, columns.SecondTitle!, columns.ValueTitle],
        };
        foreach (var (title, key) in Titles.Zip(keys)) title.Text = ColorFormatHelper.NewChangeSingleColor(Global.GetTip(key), Gold)!;
    }

    public void OnGetChartInfo(List<ChartRow> rows)
    {
        var session = My.Session;
        if (!curTypeItemData || (!isReqOFFICIAL && curTypeItemData.mID != session.mChartType)) return;
        if (rows.Count == 0)
        {
            if (nowPage != -1) return;
            label_noRankTip_lbl.Text = Global.GetTip(Ranking3DPanelLogic.RANKING_NORANK_TIP);
            None_tf.SetActive(true);
            return;
        }
        SetMateTypeObjectsPos(session.mChartType == CHART_TYPE_MATE);
        hide_Content_go.SetActive(true);
        None_tf.SetActive(false);
        (rankType, nowPage) = (isReqOFFICIAL ? CHART_TYPE_OFFICIAL : rows[0].DDType, rows[0].DDpage);
        label_myParam1.Text = JsonDB.Get_chart_infoDB(rankType)?._desp ?? "";
        label_myRank_lbl.Text = session.mChartMyRank != 0
            ? Global.GetTip("A_P_L_10563", session.mChartMyRank)
            : Global.GetTip("Rank3DPanel_selfRankTips");
        MakeDetailItems(rows);
    }

    public void MakeDetailItems(List<ChartRow> rows)
    {
        var place = nowPage * PageSize;
        foreach (var row in rows)
        {
            if (++place > cacheDetailItems.Count)
            {
                cacheDetailItems.Add(Global.AddWidget<NewRanking3DItemData>(grid_itemParent_grid.Node, NewRanking3DItem_pre)!);
            }
            var cell = cacheDetailItems[Math.Min(place, cacheDetailItems.Count) - 1];
            cell.Node.SetActive(true);
            cell.SetInfo(rankType, place, row);
        }
        foreach (var surplus in cacheDetailItems.Skip(place)) surplus.Node.SetActive(false);
        grid_itemParent_grid.Reposition();
        if (nowPage != 0 || cacheDetailItems.Count == 0)
        {
            ChanageItemSelectState();
            return;
        }
        rows_sv.ResetPosition();
        ClickDetailItem(cacheDetailItems[0]);
    }

    public void ClickTypeItem(object? entry)
    {
        var before = curTypeItemData;
        curTypeItemData = entry as Ranking3DTypeItemData;
        if (curTypeItemData && curTypeItemData != before) SendMsg();
    }

    public void ClickRankItem(int groupId)
    {
        foreach (var (id, group) in uid_rankType_pairs) group.OnChangeBtnSelectState(id == groupId);
    }

    public void OnRepos() => rankTable.RepositionNow = true;

    public IEnumerator DelayRepos()
    {
        yield return Wait.Seconds(FoldDelay);
        rankTable.Reposition();
        topScrollView.ResetPosition();
    }

    public void LoadEffect() => effects.Play("paihangbanghuaban_effect", bgEffect_spr.Node);

    public void ClickClose()
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Close(PanelName);
    }

    /// <summary>For whoever looks for a fault in the layout: where each element lies.</summary>
    public void LogElements()
    {
        foreach (var field in GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            var element = field.GetValue(this) is Component part ? part.Node : field.GetValue(this) as Node;
            if (element) LoggerHelper.Error($"{field.Name} ----->{GetGameObjectPath(element)}");
        }
    }

    protected override void OnCreate()
    {
        this.Listen<List<ChartRow>>((int)InterProtocol.cResGetChartInfo, OnGetChartInfo);
        this.Listen<cResChartPlayerFacade>((int)InterProtocol.cResChartPlayerFacade, OnResChartPlayerFacade);
        this.Listen<object?>(GeRenItemView.Clicked, ClickDetailItem);
        this.Listen<object?>(Ranking3DTypeItemData.Clicked, ClickTypeItem);
        this.Listen(RankItem.Moved, OnRepos);
        this.Listen<int>(ChartGroup.Opened, ClickRankItem);
        (ui3DModel, ui3DModel2) = (UI3DModelMgr.Pool(modelParent_tf), UI3DModelMgr.Pool(modelParent2_tf));
        ui3DModel!.SetRotateStatus(true);
        showMoney_pref.Copy(money_tf).SetActive(true);
        LoadEffect();
    }
}
