using System.Collections;
using System.Numerics;
using AchieveSystem;
using LogicLibrary;
using static LogicLibrary.TargetPanelLogic;

namespace Lantern;

/// <summary>Achievements: the pages along the top, the chosen page's list, and its prize.</summary>
public sealed partial class TargetPanelData : CustomBehavior
{
    public const string panelName = "targetpanel";

    private const int EffectDepth = 500;

    /// <summary>The achievements of the page that was shown last, in the order of its rows.</summary>
    public static List<S_C_AchieveInfo> infos = [];

    /// <summary>How many achievements of each page are done.</summary>
    public readonly Dictionary<int, int> ChapterDic = [];
    public readonly Dictionary<int, TargetSectionItemData> cacheSectionItemDatas = [];
    public readonly EffectSet cacheSpecialEffect = new();
    public TargetSectionItemData? curSectionItemData;
    public PaneInfiniteScroll scroll = null!;

    /// <summary>The first overview has not come yet; the server sends the page that it chooses unasked.</summary>
    public bool isFrist = true;
    public int selectSection;
    public int selectAchieveId;
    public int chaptersTotal;

    private TargetPanelLogic panelLogic => field ??= ModelManager.Instance.Get<TargetPanelLogic>();

    public override void Init(object? param)
    {
        // A bare number names no page.
        var wanted = param as IDictionary;
        (selectSection, selectAchieveId) = (BusParam.Get<int>(wanted, "Section"), BusParam.Get<int>(wanted, "AchieveId"));
    }

    public void SendMsg(int msgId, int index = 0) => panelLogic.SendMsg(msgId, index);

    public void Recieve_TotalPageData(S_C_Achievepreview? overview)
    {
        if (overview is null) return;
        LoggerHelper.Debug($"拥有进度{overview.achieveExp}");
        LoggerHelper.Debug($"成就积分{overview.achievePoint}");
        aggregate_lbl.Text = overview.achievePoint.ToString();
        chaptersTotal = 0;
        foreach (var page in overview.List)
        {
            if (!cacheSectionItemDatas.TryGetValue(page.pageid, out var section))
            {
                panelLogic.MyDebugError("cacheSectionItemDatas 字典没有key --->" + page.pageid);
                continue;
            }
            ChapterDic[page.pageid] = page.ChapterExp;
            chaptersTotal += section.SetCompleteness(page.ChapterExp, AchieveRules.Of(page.pageid).Count());
            section.SetTickOffState(page.activateState != 0);
        }
        achieve_lbl.Text = $"{overview.achieveExp}/{chaptersTotal}";
        if (cacheSectionItemDatas.TryGetValue(selectSection > 0 ? selectSection : overview.choosePage, out var target))
        {
            // Before the first overview a press has only marked its page: now the list is asked for.
            if (selectSection > 0 && isFrist) (isFrist, curSectionItemData) = (false, null);
            ClickSection(target);
            scrollBar_upPanel.Value = Global.GetScrollBarValue(grid_upPanel, sections_sv, target.Node);
        }
        isFrist = false;
    }

    public void ClickSection(TargetSectionItemData? section)
    {
        if (!section || section == curSectionItemData) return;
        var page = section.mDb;
        (curSectionItemData, selectSection) = (section, page._t_id);
        foreach (var cell in cacheSectionItemDatas.Values) cell.sprite_bg.Node.SetActive(cell == section);
        (title_lbl.Text, desc_lbl.Text) = (page._name, page._describe);
        ShowEffect(page);
        ItemCell.Fill(rewardParent_grid, Global.ParseAwardMsg(page._awards_front));
        if (!isFrist) SendMsg(msgId_2, page._t_id);
    }

    public void Recieve_UpRedPointData(S_C_PageLabelRedPoint? news)
    {
        var points = news?.RedPointList ?? [];
        foreach (var stray in points.Where(point => !cacheSectionItemDatas.ContainsKey(point.pageid)))
        {
            panelLogic.MyDebugError("!!!Recieve_UpRedPointData..cacheSectionItemDatas 字典没有key --->" + stray.pageid);
        }
        var waiting = points.Exists(point => point.num > 0 && cacheSectionItemDatas.ContainsKey(point.pageid));
        OneKeyRedPoint_go.SetActive(waiting);
        Global.SetGreyRecursively(OneKey_go, !waiting);
        foreach (var (page, section) in cacheSectionItemDatas) section.SetRedPoint(points.Exists(point => point.pageid == page));
    }

    public void UpdatePanelRank(object? param)
    {
        if (int.TryParse(param?.ToString(), out var rank)) myRank_lbl.Text = rank.ToString();
    }

    public void AllDrawClick() => SendMsg(msgId_6);

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    /// <summary>For scripts: makes a widget cover the screen.</summary>
    public static void ResetSizePanel(Node cover)
    {
        if (cover.Get<Widget>() is not { } widget) return;
        (widget.Width, widget.Height) = ((int)Ui.DesignWidth, (int)Ui.DesignHeight);
        cover.PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
    }

    public void LoadEffect() => new EffectSet().Play("vip_down_effect", effectParent_tf);

    protected override void OnCreate()
    {
        this.Listen<S_C_Achievepreview?>(totalPage_Data, Recieve_TotalPageData);
        this.Listen<S_C_Achievesystem?>(curPage_Data, Recieve_CurPageData);
        this.Listen<S_C_AchieveInfo?>(upCurAchieve_Data, Recieve_UpCurAchieveData);
        this.Listen<S_C_PageLabelRedPoint?>(upRedPoint_Data, Recieve_UpRedPointData);
        this.Listen<S_C_UpdatePageState?>(upCurPageBtnState, Recieve_UpdateCurPageBtnState);
        this.Listen<TargetSectionItemData?>(TargetSectionItemData.Clicked, ClickSection);
        this.Listen<TargetChallengItemData?>(TargetChallengItemData.Clicked, ClickAchieveOpterate);
        this.Listen<object?>(updatePanelRank, UpdatePanelRank);
        var pages = JsonDB.achievement_attrDBDict.Values.Where(page => page._need_level <= My.Character.mLevel);
        Rows.Fill<TargetSectionItemData, achievement_attrDB>(grid_upPanel, Go_SectionItem, pages, (section, page) =>
        {
            section.Init(page);
            cacheSectionItemDatas[page._t_id] = section;
        });
        sections_sv.ResetPosition();
        SendMsg(msgId_1);
    }

    protected override void OnFirstFrame()
    {
        effectParent_tf.LocalPosition = effectParent_tf.LocalPosition with { Z = EffectDepth };
        LoadEffect();
    }

    private void ShowEffect(achievement_attrDB page)
    {
        if (page._show_id.Split('|').Length != 2) return;
        var has = page._special_effect != "null";
        specialEffctParent_tf.SetActive(has);
        cacheSpecialEffect.HideAll();
        if (has) cacheSpecialEffect.Play(page._special_effect, specialEffctParent_tf);
    }
}
