using LogicLibrary;
using protectCyHero;

namespace Lantern;

/// <summary>What each place among the heroes of the nations brings, and the player's own.</summary>
public sealed partial class HGYXRewardPanelView : CustomBehavior
{
    public const string panelName = "hgyxrewardpanel", HGYX_ShowPanelInfo = "HGYX_ShowPanelInfo";

    /// <summary>Who has no answer yet is not among them.</summary>
    private const int Unknown = 50;

    private static HGYXRewardPanelLogic Logic => ModelManager.Instance.Get<HGYXRewardPanelLogic>();

    public void RefreshPanelInfoShow(S_C_PanelData? news)
    {
        var (rank, state) = news is null ? (Unknown, 0) : (news.playerRank, news.state);
        Rows.Fill(listItem_grid, awardItem, Logic.GetProtectCyHeroCfgs(), (row, awards, index) =>
            row.Get<HGYXArenaSelfRewardItemView>()!.InitInfoShow(false, index + 1, awards, 0));
        var own = myReward_tf.Children.FirstOrDefault().OrNull() ?? awardSelfItem.Copy(myReward_tf);
        own.SetActive(true);
        own.Get<HGYXArenaSelfRewardItemView>()!.InitInfoShow(true, rank, null, state);
        listItem_sv.ResetPosition();
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        this.Listen<S_C_PanelData?>(HGYX_ShowPanelInfo, RefreshPanelInfoShow);
        Logic.SendMsg(HGYXRewardPanelLogic.msgId_1);
    }

    private void MaskCloseClick() => ClosePanel();
}

/// <summary>A place with its reward; the player's own can be claimed.</summary>
public sealed partial class HGYXArenaSelfRewardItemView : Component
{
    public const string HGYX_GetWinBtnState = "HGYX_GetWinBtnState";
    private const int Claimable = 1, Claimed = 2;
    private const int Rankings = 1081, Heroes = 10020;

    public bool selfDataIs;
    public int rank;
    public protectCyHeroCfgDB? selfHeroCfgDB;
    public int winGetState;

    public void InitInfoShow(bool selfIs, int rankT, protectCyHeroCfgDB? heroCfgDB, int winIsGet)
    {
        (selfDataIs, rank, selfHeroCfgDB, winGetState) = (selfIs, rankT, heroCfgDB, winIsGet);
        rank_lbl.Text = rankTitle_lbl.Text = getWinTip1_lbl.Text = getWinTip2_lbl.Text = "";
        lookRank_go.SetActive(selfIs);
        getWin_go.SetActive(false);
        getWinState_spr.Node.SetActive(false);
        rankIcon_spr.Node.SetActive(false);
        item_grid.Node.SetActive(false);
        if (selfIs) ShowMyRankInfo();
        else ShowRankInfo();
    }

    public void ShowRankInfo()
    {
        RankPlace.Show(rankIcon_spr, rank_lbl, rank);
        if (rank_lbl.Text.Length > 0) rank_lbl.Text = Global.GetTip("HGXY_Tip_5", rank);
        CreatWinItems();
    }

    public void ShowMyRankInfo()
    {
        var last = Global.GetGlobalConfig("HGYX_GetWinRank").QXToInt();
        rankTitle_lbl.Text = Global.GetTip("HGXY_Tip_1");
        if (rank <= 0)
        {
            getWinTip2_lbl.Text = Global.GetTip("HGXY_Tip_2");
            return;
        }
        rank_lbl.Text = Global.GetTip("HGXY_Tip_3", rank);
        if (rank > last)
        {
            getWinTip1_lbl.Text = Global.GetTip("HGXY_Tip_4", last);
            return;
        }
        getWin_go.SetActive(winGetState == Claimable);
        getWinState_spr.Node.SetActive(winGetState != Claimable);
        CreatWinItems();
    }

    public void CreatWinItems()
    {
        selfHeroCfgDB ??= JsonDB.Get_protectCyHeroCfgDB(rank);
        item_grid.Node.SetActive(true);
        var awards = (selfHeroCfgDB?._rank_awards ?? "").Split('*').ElementAtOrDefault(1) ?? "";
        ItemCell.Fill(item_grid, CellPair.WholeOf(awards).Select(award => new UtilItemParam
        {
            mTypeID = award.Id, mZipNum = award.Amount,
        }));
    }

    public void SettingGetWinBtnState(object? state)
    {
        if ($"{state}" != $"{Claimed}" || !getWin_go.ActiveSelf) return;
        getWin_go.SetActive(false);
        getWinState_spr.Node.SetActive(true);
    }

    protected override void OnCreate() => this.Listen<object?>(HGYX_GetWinBtnState, SettingGetWinBtnState);

    private void GetWinClick()
    {
        Global.OpenCloseSound();
        ModelManager.Instance.Get<HGYXRewardPanelLogic>().SendMsg(HGYXRewardPanelLogic.msgId_2);
    }

    private void LookRankClick()
    {
        Global.OpenCloseSound();
        SystemOpenUtil.OpenPanel(Rankings, Heroes);
    }
}
