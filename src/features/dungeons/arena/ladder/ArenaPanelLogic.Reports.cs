using Arena;
using Lantern;

namespace LogicLibrary;

// The two windows over the page: reports of duels, and what each rank brings.
public sealed partial class ArenaPanelLogic
{
    private const int OverPage = 10;
    private const int Claimable = 0, OutOfReach = 1, Claimed = 2;
    private const string Finger = "finger_effect";

    private readonly EffectSet effects = new();

    /// <summary>The rows of the reports are there.</summary>
    public bool isWarReport;

    public bool canGetReward;

    /// <summary>The rows of the rewards are there; they are made once for a page.</summary>
    public bool isCreateReward;

    public void WarReportButtonClick()
    {
        isWarReport = false;
        ReqWarReport();
    }

    public void OpenWarReportPanel()
    {
        if (isWarReport) return;
        var panel = Page.ArenaWarReportFun;
        panel.Node.SetActive(true);
        UIManager.GetInstance().ChangeInternalLayer(panel.Node, OverPage, 0);
        var reports = Arena_Answer_History?.hisList ?? [];
        panel.empty_go.SetActive(reports.Count == 0);
        if (Arena_Answer_History is null) return;
        reports.Sort((one, other) => one.nBattleTime.CompareTo(other.nBattleTime));
        Rows.Fill(panel.Grid, panel.ItemPrefab, reports, (ReportNewItemView row, sArenaHisInfo report) =>
            row.InitShowInfo(report, Page.warReport_sv));
        Page.warReport_sv.ResetPosition();
        isWarReport = true;
    }

    public void WartPanelBgClick() => CloseZbPanel();

    public void CloseZbPanel()
    {
        Page.ArenaWarReportFun.Node.SetActive(false);
        foreach (var row in Page.ArenaWarReportFun.Grid.Node.Children.ToArray()) row.Destroy();
    }

    public string GetReportChallengeTime(int t) => ReportNewItemView.GetReportChallengeTime(t);

    /// <summary>A report in one sentence.</summary>
    public string GetReportChallengeDesc(sArenaHisInfo param)
    {
        var self = My.Character.mName;
        var (won, swapped) = (self == param.strWinerName, param.nIsExchangeRank > 0);
        var opponent = StringHelper.GetShortName(won ? param.strLoserName : param.strWinerName) ?? "";
        return (Attacked: param.strAttackName == self, won, swapped) switch
        {
            (true, true, true) => Global.GetTip("A_P_L_10552", opponent, param.nLoserRank),
            (true, true, false) => Global.GetTip("A_P_L_10553", opponent),
            (true, false, _) => Global.GetTip("A_P_L_10554", opponent),
            (false, false, true) => Global.GetTip("A_P_L_10555", opponent, param.nWinerRank),
            (false, false, false) => Global.GetTip("A_P_L_10556", opponent),
            (false, true, _) => Global.GetTip("A_P_L_10557", opponent),
        };
    }

    public void GetRewardButtonClick()
    {
        Global.OpenCloseSound();
        ReqGetRewardInfo();
    }

    public void OpenRewardPanel()
    {
        if (Arena_Update_Award_Info is not { } awards) return;
        canGetReward = awards.nAwardState switch { Claimable => true, OutOfReach or Claimed => false, _ => canGetReward };
        var panel = Page.ArenaRewardPanelFun;
        panel.Node.SetActive(true);
        panel.mEffParent.SetActive(canGetReward);
        if (canGetReward) effects.Play(Finger, Page.GetRewardEffect_Spr.Node);
        Global.SetGreyRecursively(panel.claim_go, !canGetReward);
        panel.claim_lbl.Text = Global.GetTip(awards.nAwardState switch
        {
            OutOfReach => "A_P_L_10558",
            Claimed => "A_P_L_10560",
            _ => "A_P_L_10559",
        });
        CreateRewardItems();
        UIManager.GetInstance().ChangeInternalLayer(panel.Node, OverPage, 0);
    }

    public void CreateRewardItems()
    {
        var panel = Page.ArenaRewardPanelFun;
        if (!isCreateReward)
        {
            isCreateReward = true;
            foreach (var bracket in Arena_Update_Award_Info?.awardList ?? [])
            {
                var row = panel.ItemPrefab.Copy(bracket.bSelf ? panel.MyRewardTf : panel.Grid.Node);
                row.LocalPosition = default;
                row.SetActive(true);
                row.Get<ArenaRewardItemInfo>()!.Show(bracket);
            }
            panel.Grid.Reposition();
        }
        Page.reward_sv.ResetPosition();
    }

    public void GetRewardClick()
    {
        LoggerHelper.Debug($"GetRewardClick: {canGetReward}");
        if (canGetReward) ReqGetReward();
    }

    public void RewardPanelBgClick() => ClosePanel();

    /// <summary>For scripts.</summary>
    public void RewardCloseClick() => ClosePanel();

    public void ClosePanel() => Page.ArenaRewardPanelFun.Node.SetActive(false);

    public static string GetRank(int rank) => ArenaRewardItemInfo.GetRank(rank);
}
