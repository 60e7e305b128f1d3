using AchieveSystem;
using Lantern;

namespace LogicLibrary;

/// <summary>Asks for achievements and passes the answers on, to the panel and to the tracker.</summary>
public sealed class TargetPanelLogic : ModelBase
{
    public const string systemName = "achieve";

    /// <summary>Overview, one page, an award, a page's boss, a page's award, all awards.</summary>
    public const int msgId_1 = 100, msgId_2 = 200, msgId_3 = 300, msgId_4 = 400, msgId_5 = 600, msgId_6 = 700;

    public const string totalPage_Data = "TargetPanelLogic_TotalPage_Data";
    public const string curPage_Data = "TargetPanelLogic_CurPage_Data";
    public const string upCurAchieve_Data = "TargetPanelLogic_UpCurAchieve_Data";
    public const string upRedPoint_Data = "TargetPanelLogic_UpRedPoint_Data";
    public const string upCurPageBtnState = "TargetPanelLoigc_UpCurPageBtnState";
    public const string upTargetTask = "TargetPanelLoigc_UpTargetTask";
    public const string updatePanelRank = "TargetPanelLoigc_UpTargetPanelRank";
    public const string debugLogTitle = "成就";

    /// <param name="param1">The page or the achievement; a request that needs one is dropped without it.</param>
    public void SendMsg(int msgId, object? param1 = null, object? param2 = null)
    {
        if (msgId == msgId_1) ToServer.achieve.OpenAchievementPanel();
        if (msgId == msgId_6) ToServer.achieve.ClaimAllAchievementRewards();
        if (!int.TryParse(param1?.ToString(), out var id)) return;
        switch (msgId)
        {
            case msgId_2: ToServer.achieve.AchievementsOfOnePage(new() { pageid = id }); break;
            case msgId_3: ToServer.achieve.ClaimAchievementReward(new() { AchieveID = id }); break;
            case msgId_4: ToServer.achieve.ChallengeBossOfPage(new() { pageid = id }); break;
            case msgId_5: ToServer.achieve.ClaimRewardOfPage(new() { pageid = id }); break;
        }
    }

    public void UpdateTotalPageData(S_C_Achievepreview overview) => MsgDispatch.SendMsg(totalPage_Data, overview, true);

    public void UpdateCurPageData(S_C_Achievesystem page)
    {
        MsgDispatch.SendMsg(curPage_Data, page, true);
        MsgDispatch.SendMsg(updatePanelRank, page.rank, true);
    }

    public void UpdateCurAchieveData(S_C_AchieveInfo info) => MsgDispatch.SendMsg(upCurAchieve_Data, info, true);

    public void UpdateRedPointData(S_C_PageLabelRedPoint points) => MsgDispatch.SendMsg(upRedPoint_Data, points, true);

    public void UpdatePanelRank(S_C_UpdatePanelRank news) => MsgDispatch.SendMsg(updatePanelRank, news.rank, true);

    public void UpdataCurPageBtnState(S_C_UpdatePageState news) => MsgDispatch.SendMsg(upCurPageBtnState, news, true);

    public void UpdataTargetTask(S_C_TaskDisplayAch news) => MsgDispatch.SendMsg(upTargetTask, news, true);

    public void MyDebugError(string text) => LoggerHelper.Error($"{debugLogTitle}系统=={text}");
}
