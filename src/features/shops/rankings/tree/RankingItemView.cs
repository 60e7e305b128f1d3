using LogicLibrary;
using static LogicLibrary.Ranking3DPanelLogic;

namespace Lantern;

/// <summary>A tab of the ranking list: a group of charts, or the way to the flowers' or the guardians' own ranking.</summary>
public sealed partial class RankingItemView : ChartGroup
{
    public const string Folded = "RankingItemGridIsReposition", LeftClosed = "RankingPanel_DesItems";

    public string rankSelectSprName = "btn_jsjm_bq2", rankUnSelectSprName = "btn_jsjm_bq1";
    public Colour huaLabelColor, zhuBoLabelColor;
    public RankingType itemranktype = RankingType.PersonRank;
    public DragScroll bgDragSv = null!;
    public int lastSubID;

    public static bool LeadsAway(int id) => id is FlowerPanel or AnchorPanel;

    public void SetData(int rankID, ScrollView scrollView)
    {
        bgDragSv.ScrollView = scrollView;
        subRankIdList.AddRange(Bind(rankID).OfType<int>().Where(IsOffered));
        if (config is null) return;
        itemranktype = rankId switch
        {
            CountryRank => RankingType.NationalityRank,
            FactionRank => RankingType.Faction,
            AthleticsRank => RankingType.Athletics,
            FlowerPanel => RankingType.FlowerRank,
            AnchorPanel => RankingType.GuardRank,
            _ => RankingType.PersonRank,
        };
        btnName_lbl.Text = config._name;
        Init();
    }

    /// <summary>Opens on a chart; on its first where it does not hold that one.</summary>
    public void SetClick(int id)
    {
        Global.OpenCloseSound();
        isSelect = true;
        HandleBtnStateChange(LeadsAway(id) || subRankIdList.Contains(id) ? id : 0);
    }

    public void OnBtnClick(int id)
    {
        if (id != rankId) return;
        Global.OpenCloseSound();
        if (LeadsAway(id))
        {
            SystemOpenUtil.OpenPanel(id);
        }
        else
        {
            if (isSelect) onChangeBtnSelectState(false);
            else isSelect = true;
            HandleBtnStateChange(lastSubID);
        }
        if (!isSelect) MsgDispatch.SendMsg(LeftClosed, null, true);
        LoggerHelper.Debug($"isSelect{isSelect}      spr   {btnBg_spr.SpriteName}");
    }

    public void HandleBtnStateChange(int subID)
    {
        if (subRankIdList.Count == 0) return;
        if (LeadsAway(subID))
        {
            SystemOpenUtil.OpenPanel(subID);
        }
        else if (isSelect)
        {
            Unfold(subID, itemranktype);
        }
        else
        {
            subRankItem_grid.Node.SetActive(false);
            MsgDispatch.SendMsg(Folded, null, true);
        }
    }

    public void onChangeBtnSelectState(bool selected)
    {
        (btnBg_spr.SpriteName, btnName_lbl.EffectColour) = rankId switch
        {
            FlowerPanel => ("btn_xyq_xhb", huaLabelColor),
            AnchorPanel => ("btn_xyq_zbshb", zhuBoLabelColor),
            _ => selected ? (rankSelectSprName, rankSelectLabelColor) : (rankUnSelectSprName, rankUnSelectLabelColor),
        };
        isSelect = selected;
        subRankItem_grid.Node.SetActive(selected);
        rankItemArrow_spr.SpriteName = selected ? "img_phb_bdjt1" : "img_phb_bdjt2";
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        btnBg_spr.Node.OnClick(() => OnBtnClick(rankId));
        this.Listen<int>("Ranking3DTypeItemData_IsClickType", ClickItemType);
        this.Listen<int>("ClickTypeItem_click", id =>
        {
            if (id == rankId || subRankIdList.Contains(id)) SetClick(id);
        });
    }

    protected override void ClickTypeItem(Ranking3DTypeItemData entry)
    {
        base.ClickTypeItem(entry);
        if (ranking3DTypeItemDataList.ContainsKey(entry.mID)) lastSubID = entry.mID;
    }

    private static bool IsOffered(int chart) =>
        JsonDB.Get_chart_infoDB(chart) is { } row && (row._country == 0 || row._country == My.Character.mNation);

    private void Init()
    {
        onChangeBtnSelectState(false);
        rankItemArrow_spr.Node.SetActive(!LeadsAway(rankId));
        if (LeadsAway(rankId))
        {
            btnBg_spr.Node.Need<QXButtonScale>().tweenTarget = btnBg_spr.Node;
            btnName_lbl.Node.QXSetX(0);
        }
        if (itemranktype == RankingType.FlowerRank) LoggerHelper.Debug("排行榜==鲜花榜");
    }

    private void ClickItemType(int id)
    {
        if (ranking3DTypeItemDataList.TryGetValue(id, out var entry)) entry.ClickTypeItem();
    }
}
