using AchieveSystem;
using LogicLibrary;
using static LogicLibrary.GuideManagerLogic.GuideIdentify;
using static LogicLibrary.TargetPanelLogic;

namespace Lantern;

// The chosen page: its rows, its prize, and the guide that leads to the first claim.
public sealed partial class TargetPanelData
{
    public bool canReward;
    public bool isReward;

    private bool guideAsked;

    /// <summary>The rows that are in use, from the top.</summary>
    public List<TargetChallengItemData> cacheChllengItemDatas =>
    [
        .. grid_leftPanle.Children.Where(row => row.ActiveSelf).Select(row => row.Get<TargetChallengItemData>()!).OrderBy(row => row.Index),
    ];

    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    public static int ComparedChllengItems(S_C_AchieveInfo a, S_C_AchieveInfo b) =>
        a.state != b.state ? b.state.CompareTo(a.state) : Order(a).CompareTo(Order(b));

    public void Recieve_CurPageData(S_C_Achievesystem? page)
    {
        if (page is null || !IsChosen(page.type)) return;
        SetChallengBtnState(page.bossState);
        FreshChallengItems(infos = page.info, page.type);
        ShowWanted();
        // A guide needs a row to point at.
        if (!guideAsked) InitGuide();
        guideAsked = true;
    }

    public void Recieve_UpCurAchieveData(S_C_AchieveInfo? info)
    {
        if (info is null) return;
        aggregate_lbl.Text = info.achievePoint.ToString();
        if (JsonDB.Get_achievementDB(info.typeid) is { } row) ChapterDic[row._t_page] = info.ChapterExp;
        if (infos.FindIndex(shown => shown.typeid == info.typeid) is >= 0 and var index) infos[index] = info;
        if (curSectionItemData) FreshChallengItems(infos, selectSection);
        SendMsg(msgId_1);
    }

    public void Recieve_UpdateCurPageBtnState(S_C_UpdatePageState? news)
    {
        if (news is not null && IsChosen(news.pageid)) SetChallengBtnState(news.bossState);
    }

    public void FreshChallengItems(List<S_C_AchieveInfo> list, int page)
    {
        list.Sort(ComparedChllengItems);
        scroll.InitCellData(list.Count, Go_ChallengItem, grid_leftPanle);
        if (!ChapterDic.TryGetValue(page, out var done)) return;
        curAchieve_lbl.Text = $"{done}/{list.Count}";
        curSectionItemData.OrNull()?.SetCompleteness(done, list.Count);
    }

    public void SetChallengBtnState(int state)
    {
        (canReward, isReward) = (state is AchieveRules.PageReady or AchieveRules.PageReadyToo, state == AchieveRules.PageClaimed);
        btn_challenge.Node.SetActive(!isReward);
        sprite_btnRedPoint.Node.SetActive(canReward);
        finish_go.SetActive(isReward);
        curSectionItemData.OrNull()?.SetTickOffState(isReward);
    }

    /// <summary>Claims the prize of the page.</summary>
    public void ClickChalleng()
    {
        if (canReward) SendMsg(msgId_5, selectSection);
        else Global.Alert(Global.GetTip(isReward ? "TIP_TARGET_CLEARANCEBOSS" : "TIP_TARGET_CANNOTCHANLLENGBOSS"));
    }

    public void ClickAchieveOpterate(TargetChallengItemData? cell)
    {
        if (!cell || cell.mDB is not { } row) return;
        if (cell.state == AchieveRules.Reached) SendMsg(msgId_3, row._t_id);
        if (cell.state != AchieveRules.Open) return;
        if (cell.LeadsSomewhere)
        {
            if (row._pos.Length > 0) XmlDataParse.mInstance.OrNull()?.ParseLinkText(row._pos, "", false, 0, false);
            else SystemOpenUtil.OpenPanel(row._panel_id);
            CloseClick();
        }
        Global.Alert("Schl_p_13", true);
    }

    public void InitGuide()
    {
        if (!Guide.CheckIsGuideInPanel(GuideTarget) && !Guide.CheckLastStepIsOpenPanel((int)GuidePanelTarget)) return;
        if (cacheChllengItemDatas is not [var first, ..])
        {
            Guide.BreakOff();
            return;
        }
        Guide.AddGuideAllBtnDic((int)GuideTargetInRightItemGet, first.btn_Opterate.Node, () =>
        {
            first.ClickOpterate();
            GuideClose();
        }, true);
        Guide.DoNextGuideStep();
    }

    public void GuideClose()
    {
        if (!Guide.CheckIsGuideInPanel(GuideTargetInRightItemGet)) return;
        Guide.AddGuideAllBtnDic((int)GuideTargetInClose, close_btn, CloseClick, false);
    }

    /// <summary>Whoever was led here finds what he came for in sight.</summary>
    private void ShowWanted()
    {
        if (infos.FindIndex(info => info.typeid == selectAchieveId) is > 0 and var index) scroll.SpecifiedStopPosition(index);
        selectAchieveId = 0;
    }

    private static int Order(S_C_AchieveInfo info) => JsonDB.Get_achievementDB(info.typeid)?._array ?? 0;

    private bool IsChosen(int page) => curSectionItemData && curSectionItemData.mDb._t_id == page;
}
