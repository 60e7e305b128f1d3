using System.Collections;
using LogicLibrary;
using PeakednessFight;

namespace Lantern;

/// <summary>The page of the peak fight.</summary>
public sealed partial class DianFengPanelData : SignUpPageView
{
    private const string MatchEffect = "guanduzhanchang_pipei_effect", ChestEffect = "guanduzhanchang_baoxiang_effect";
    private const int PrestigePage = 5, AboveThePage = 100;
    private const float SlotX = 34, SlotY = 94, SlideSeconds = 0.2f, BetweenSlots = 0.1f;

    public Panel? pipeiUIPanel, MainUIPanel;
    public List<Grid> mLeftList = [], mRightList = [];
    public List<sSignUpPlayerInfo> PlayerInfoList = [];
    public List<DianFengItemData> RoleItemList = [];

    /// <summary>Of the chest for the first victory: 0 not won yet, 1 to be claimed, 2 claimed.</summary>
    public int rewardType;

    public bool loadMatchEffect;

    /// <summary>The chest has shown once what is in it.</summary>
    public bool isHave;

    protected override int Help => 57;

    protected override int Activity => 30;

    protected override IEnumerable<(int Place, int Awards)> Prizes =>
        JsonDB.peakedness_fight_rank_awardDBDict.Values.Select(row => (row._rank, row._awards_front));

    public void ToShop() => SystemOpenUtil.OpenPanel(Functions.PersonalShop, PrestigePage);

    public void GetReaward()
    {
        switch (rewardType)
        {
            case 2: Global.Alert(Global.GetTip("TIP_VIPLEGEND_TIP2")); break;
            case 1: ToServer.peakedness_fight.ClaimFirstWinReward(); break;
            case 0:
                AwardObj_go.Node.SetActive(true);
                var awards = JsonDB.Get_peakedness_fight_configDB(1)?._first_win_awards.Split('*');
                if (!isHave && awards is [_, var things, ..]) AwardObj_go.SetData(things, null);
                isHave = true;
                break;
        }
    }

    public void UpdateSignUpStatus(Msg_S2C_SignUpStatus status) => ShowStatus(status.nStatus);

    public void UpdateSignUpPlayerInfo(Msg_S2C_GetSignUpPlayerInfo match)
    {
        ShowMatch(piPaiPanel);
        PlayerInfoList = match.lstSignUpPlayerInfo;
        foreach (var slot in mLeftList.Concat(mRightList)) slot.Node.DestroyChildren();
        foreach (var (i, player) in PlayerInfoList.Index())
        {
            var (row, isRight) = (i / 2, i % 2 == 1);
            if ((isRight ? mRightList : mLeftList).ElementAtOrDefault(row) is not { } slot) continue;
            MatchPlayerItemData.Add(slot, matchPlayerItem_pref).Init(
                Global.GetPlayerHeadIconName(player.nHeadIcon, player.gender, player.nJob),
                Global.GetPlayerHeadIconBgName(player.nHeadBackground),
                player.strName ?? "", isRight, Global.GetJobInfo(player.nJob.ToString()));
            slot.Reposition();
        }
    }

    public void OpenPanelInfo(Msg_S2C_PanelInfo info)
    {
        jifenNum_lbl.Text = $"{info.nGetPrestige}/{JsonDB.Get_peakedness_fight_configDB(1)?._get_prestige_limit}";
        victorynum_lbl.Text = info.nWinTimes.ToString();
        rewardType = info.nFirstWinState;
        RefreshBaoXiangType();
    }

    public void UpdatePanelInfo(Msg_S2C_GetFirstWinAwardResult result)
    {
        rewardType = result.nFirstWinState;
        RefreshBaoXiangType();
    }

    public void RefreshBaoXiangType()
    {
        if (rewardType is < 0 or > 2) return;
        redPoint_spr.Node.SetActive(rewardType == 1);
        yiliqu_spr.Node.SetActive(rewardType == 2);
        if (rewardType == 1) Effects.Play(ChestEffect, boxEffectTf, recentre: true);
        else Effects.Hide(ChestEffect);
    }

    public void HideAllEffect() => Effects.HideAll();

    /// <summary>For scripts: the slots of the roles slide in, two by two.</summary>
    public void Animation() => StartRoutine(SlideIn());

    // For scripts.

    public void ShopBtnClick(Node? go) { }

    public void BgClick(Node? go) { }

    public void LoadEffect() { }

    public void CreateReward(int rewardData) { }

    protected override void SignUp() => ToServer.peakedness_fight.LookForPeakFight(new());

    protected override void StopSearch() => ToServer.peakedness_fight.StopLookingForPeakFight(new());

    protected override void Invite() => ToServer.peakedness_fight.InviteOthers(new());

    /// <summary>It goes on while the page is hidden.</summary>
    protected override Routine CountSearch() => Global.uiMsgReceive!.StartRoutine(MatchingCountDown(SearchSeconds));

    protected override void ShowSearch(bool show)
    {
        base.ShowSearch(show);
        if (show) Effects.Play(MatchEffect, matchEffectTf);
        else Effects.Hide(MatchEffect);
    }

    protected override void OnCreate()
    {
        this.Listen<Msg_S2C_GetSignUpPlayerInfo>(DianFengPanelLogic.DianFengPanelData_UpdateSignUpPlayerInfo, UpdateSignUpPlayerInfo);
        this.Listen<Msg_S2C_SignUpStatus>(DianFengPanelLogic.DianFengPanelData_UpdateSignUpStatus, UpdateSignUpStatus);
        this.Listen<Msg_S2C_PanelInfo>(DianFengPanelLogic.DianFengPanelData_OpenPanel, OpenPanelInfo);
        this.Listen<Msg_S2C_GetFirstWinAwardResult>(DianFengPanelLogic.DianFengPanelData_FirstState, UpdatePanelInfo);
    }

    protected override void OnEnable()
    {
        ToServer.peakedness_fight.PeakFightPage();
        AwardObj_go.Node.SetActive(false);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (loadMatchEffect) LoadEffect();
        MainUIPanel = Node.GetAbove<Panel>();
        pipeiUIPanel = piPaiPanel.Need<Panel>();
        if (MainUIPanel) pipeiUIPanel.Depth = MainUIPanel.Depth + AboveThePage;
    }

    private IEnumerator MatchingCountDown(float time)
    {
        for (var passed = 0f; passed < time; passed += Clock.Delta)
        {
            mMacth.Text = Global.GetTip("D_D_S_J", MathF.Ceiling(time - passed));
            mMacthSpr.FillAmount = (time - passed) / time;
            yield return null;
        }
        mMacth.Text = Global.GetTip("MatchEnding");
    }

    private IEnumerator SlideIn()
    {
        foreach (var (i, slot) in RoleItemList.Index())
        {
            TweenPosition.Begin(slot.Node, SlideSeconds, new(-SlotX * (i / 2), -SlotY * (i / 2), 0));
            yield return Wait.Seconds(BetweenSlots);
        }
    }
}
