using Arena;
using Lantern;

namespace LogicLibrary;

/// <summary>The ladder as the server tells it. Each serves the page that was made with it.</summary>
public sealed partial class ArenaPanelLogic
{
    private const int Window = 39, HonourPage = 2, RulesHelp = 47;
    private const int LockSeconds = 6;
    private const float CardScale = 0.9f;

    /// <summary>With several challenges left he is asked whether he wants to fight all of them at once.</summary>
    public static bool showChallengeAllConfirm = true;

    /// <summary>1: ask before a purchase; 0: buy at once.</summary>
    public static int callBugCountTip = 1;

    public PubPowerData? mPubPowerData;

    public Msg_S_C_Arena_Answer_Main? Arena_Answer_Main;
    public Msg_S_C_Arena_Answer_Change_Target? Arena_Answer_Change_Target;
    public Msg_S_C_Arena_Answer_Rank? Arena_Answer_Rank;
    public Msg_S_C_Arena_Answer_History? Arena_Answer_History;
    public Msg_S_C_Arena_Answer_Enter_Count? Arena_Answer_Enter_Count;
    public Msg_S_C_Arena_Update_Award_Info? Arena_Update_Award_Info;
    public Msg_S_C_Arena_Update_RedPoint_Info? Arena_Update_RedPoint_Info;

    public List<sArenaPlayerInfo> sArenaPlayerInfoCache = [];

    /// <summary>From this level on he may fight with all remaining challenges at once.</summary>
    public int challengeAllLevel = int.MaxValue;

    /// <summary>Whom he wants to fight.</summary>
    public sArenaPlayerInfo? ItemChallengeParam;

    public readonly Queue<Node> cacheTfs = [], usingTfs = [];

    public bool canChange = true;

    private double unlocksAt;

    private readonly HostMessages<ArenaPanelData> host;

    public ArenaPanelLogic()
    {
        host = new(nameof(ArenaPanelLogic), Bind);
        host.Hear("OnEnable", GoOnLocking);
        host.Hear("Start", BindClicks);
        host.Until("ArenaChangeItemLogic_ChallengeClick", ItemChallengeClickHandle);
        host.Until(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
    }

    public ArenaPanelData? ArenaPanelDataMono => host.Host;

    private ArenaPanelData Page => ArenaPanelDataMono!;

    private int Remaining => Arena_Answer_Main is { } main ? main.nMaxCount - main.nCurCount : 0;

    public void CommonLuaMsg(object? param)
    {
        if (!ArenaPanelDataMono)
        {
            LoggerHelper.Debug("ArenaPanelLogic: no page");
            return;
        }
        if (BusParam.Get<int>(param, "windowid") != Window || BusParam.Get(param, "msg") is not Stream message) return;
        switch (BusParam.Get<int>(param, "talkid"))
        {
            case 1 when Read<Msg_S_C_Arena_Answer_Main>() is { } main:
                (Arena_Answer_Main, sArenaPlayerInfoCache) = (main, main.playerList);
                UpdateMainInfoShow();
                break;
            case 2 when Read<Msg_S_C_Arena_Answer_Change_Target>() is { } change:
                (Arena_Answer_Change_Target, sArenaPlayerInfoCache) = (change, change.playerList);
                UpdateChallengeTargetShow(sArenaPlayerInfoCache);
                break;
            case 3 when Read<Msg_S_C_Arena_Answer_Rank>() is { } ranks:
                Arena_Answer_Rank = ranks;
                UpdatePanelMainInfoShow();
                break;
            case 4:
                Arena_Answer_History = Read<Msg_S_C_Arena_Answer_History>();
                OpenWarReportPanel();
                break;
            case 5 when Read<Msg_S_C_Arena_Answer_Enter_Count>() is { } bought:
                Arena_Answer_Enter_Count = bought;
                UpdateBoughtCount(bought);
                break;
            case 6 when Read<Msg_S_C_Arena_Update_Award_Info>() is { } awards:
                Arena_Update_Award_Info = awards;
                OpenRewardPanel();
                break;
            case 7 when Read<Msg_S_C_Arena_Update_RedPoint_Info>() is { } points:
                Arena_Update_RedPoint_Info = points;
                UpdateRedPointShow();
                break;
        }

        T? Read<T>() where T : ProtoRecord, new() => Global.ProtoDeserialize<T>(message);
    }

    public void ReqArenaMainInfo() => ToServer.arena.ArenaMainPage();

    public void ReqChangeChallengeObj() => ToServer.arena.NewChallengeTargets();

    public void ReqRank() => ToServer.arena.ArenaRanking();

    public void ReqWarReport() => ToServer.arena.BattleReports();

    public void ReqGetRewardInfo() => ToServer.arena.RankRewards();

    public void ReqGetReward() => ToServer.arena.ClaimRankReward();

    public void ReqFight(Msg_C_S_Arena_Notify_Fight param) => ToServer.arena.ChallengeTarget(param);

    public void ReqBuyEnterCount() => ToServer.arena.BuyChallenges(new() { nFlag = Page.buyIsIntoFighting });

    /// <summary>His own rank, and whom he may fight.</summary>
    public void UpdateMainInfoShow()
    {
        var main = Arena_Answer_Main;
        Page.myRank_lbl.Text = $"{main?.nCurRank ?? 0}";
        Page.myFightValue_lbl.Text = $"{My.Character.mAllce}";
        mPubPowerData.OrNull()?.SetPower(My.Character.mAllce, false);
        ShowChallengeCount();
        ShowOwnButtons(true);
        UpdateRedPointShow();
        UpdateChallengeTargetShow(sArenaPlayerInfoCache);
    }

    /// <summary>The first of the ladder.</summary>
    public void UpdatePanelMainInfoShow()
    {
        ShowOwnButtons(false);
        UpdateChallengeTargetShow(Arena_Answer_Rank?.rankList ?? []);
    }

    public void UpdateChallengeTargetShow(List<sArenaPlayerInfo> listInfo)
    {
        listInfo.Sort((one, other) => one.nRank.CompareTo(other.nRank));
        RecycleAll();
        foreach (var (i, player) in listInfo.Index())
        {
            var card = GetCard();
            // Those that are used again come back in another order.
            card.SiblingIndex = i;
            (card.Name, card.LocalPosition) = (i.ToString(), default);
            var view = card.Get<ArenaChallengeItemData>()!;
            view.ModeIndex = i;
            view.UpdateInfo(player);
            view.RedPoint.SetActive(Remaining > 0 && player.ullRoleID != (ulong)My.Character.roleID);
            card.LocalScale = new(CardScale);
        }
        Page.Grid.Reposition();
        InitGuide();
    }

    public void UpdateRedPointShow()
    {
        Page.warReportRedPoint_spr.Node.SetActive(Arena_Update_RedPoint_Info?.bHisPoint == true);
        Page.rewardRedPoint_spr.Node.SetActive(Arena_Update_RedPoint_Info?.bAwardPoint == true);
    }

    public void RankButtonClick()
    {
        if (Arena_Answer_Rank is null) ReqRank();
        else UpdatePanelMainInfoShow();
    }

    public void MyRankButtonClick()
    {
        Global.OpenCloseSound();
        UpdateMainInfoShow();
    }

    public void ChangeButtonClick()
    {
        Global.OpenCloseSound();
        if (!canChange) return;
        ReqChangeChallengeObj();
        (canChange, unlocksAt) = (false, Clock.Now + LockSeconds);
        Global.SetGrey(Page.changeOne_spr, Page.changeOneTitle_lbl, true);
        Page.StartRoutine(LockChange());
    }

    public void SetChangeButtonInfo(string desc) => Page.changeOneTitle_lbl.Text = desc;

    public void ExchangeButtonClick()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg(ArenaPanelData.ArenaPanel_SettingModeShow, 0);
        SystemOpenUtil.OpenPanel(Functions.PersonalShop, HonourPage);
    }

    public void HelpButtonClick()
    {
        Global.OpenCloseSound();
        Global.ShowHelp(RulesHelp);
    }

    public void CloseButtonClick() => UIManager.GetInstance().Close(ArenaPanelData.panelName);

    private void Bind(ArenaPanelData page)
    {
        mPubPowerData = Global.uiMsgReceive.OrNull()?.AddPubPower(page.power_tf, 0);
        ReqArenaMainInfo();
        if (Global.GetGlobalConfig("ARENA_CHALLENGE_ALL_LEVEL") is { Length: > 0 } level) challengeAllLevel = level.QXToInt();
    }

    private void BindClicks(object? param)
    {
        Page.rank_spr.Node.OnClick(RankButtonClick);
        Page.warReport_spr.Node.OnClick(WarReportButtonClick);
        Page.exchange_spr.Node.OnClick(ExchangeButtonClick);
        Page.reward_spr.Node.OnClick(GetRewardButtonClick);
        Page.helpBtn_spr.Node.OnClick(HelpButtonClick);
        Page.backMain_spr.Node.OnClick(MyRankButtonClick);
        Page.changeOne_spr.Node.OnClick(ChangeButtonClick);
        Page.rewardMaskClose_go.OnClick(RewardPanelBgClick);
        Page.rewardClose_go.OnClick(RewardPanelBgClick);
        Page.warMaskClose_go.OnClick(WartPanelBgClick);
        Page.warReportClose_go.OnClick(WartPanelBgClick);
        Page.refreshChallengeTimes_go.OnClick(RefreshChallengeTimesClick);
        Page.ArenaRewardPanelFun.claim_go.OnClick(GetRewardClick);
    }

    private void ShowOwnButtons(bool own)
    {
        Sprite[] buttons = [Page.warReport_spr, Page.exchange_spr, Page.reward_spr, Page.changeOne_spr];
        foreach (var button in buttons) button.Node.SetActive(own);
        Page.backMain_spr.Node.SetActive(!own);
    }

    private void ShowChallengeCount()
    {
        var main = Arena_Answer_Main;
        var none = main is not null && Remaining < 1;
        Page.refreshChallengeTimes_go.SetActive(none);
        Page.challengeTimes_lbl.Text = main is null ? "0" : Global.GetTip(none ? "A_P_L_10548" : "A_P_L_10547", Remaining, main.nMaxCount);
    }

    /// <summary>While another tab hid the page, nothing ran on it.</summary>
    private void GoOnLocking(object? param)
    {
        if (!canChange) Page.StartRoutine(LockChange());
    }

    private IEnumerator<object?> LockChange()
    {
        while (Math.Round(unlocksAt - Clock.Now) is > 0 and var left)
        {
            SetChangeButtonInfo(left - 1 + Global.GetTip("P_S_10285"));
            yield return Wait.Seconds(1);
        }
        SetChangeButtonInfo(Global.GetTip("A_P_L_10549"));
        Global.SetGrey(Page.changeOne_spr, Page.changeOneTitle_lbl, false);
        canChange = true;
    }

    private Node GetCard()
    {
        var card = cacheTfs.TryDequeue(out var idle) ? idle : Page.ChallengeTargetPrefab.Copy(Page.Grid.Node);
        usingTfs.Enqueue(card);
        card.SetActive(true);
        return card;
    }

    private void RecycleAll()
    {
        while (usingTfs.TryDequeue(out var card))
        {
            card.SetActive(false);
            cacheTfs.Enqueue(card);
        }
    }

    /// <summary>A guide that led here goes on to the last card.</summary>
    private void InitGuide()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckLastStepIsOpenPanel((int)GuideManagerLogic.GuideIdentify.GuidePanelArena)) return;
        if (usingTfs.LastOrDefault().OrNull()?.Get<ArenaChallengeItemData>() is not { } last)
        {
            guide.BreakOff();
            return;
        }
        var button = last.ChallengeButton.Node;
        guide.AddGuideAllBtnDic((int)GuideManagerLogic.GuideIdentify.GuideArenaInItemChallenge, button, last.Challenge, false);
        guide.DoNextGuideStep();
    }
}
