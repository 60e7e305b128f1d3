using DreamDungeon;
using JingYanFuBen;
using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>The dream: its floors ten to a card, and a chest for every ten.</summary>
public sealed partial class JingYanPanelData : LadderPage
{
    private const int Window = 1016, State = 3, SweepOffer = 4;

    public int nowPass, todayPass, sweepNeedLevel, sweepNeedVip, scaleVip;
    public float scaleValue = 1;

    /// <summary>What each chest holds, and for how many floors it is.</summary>
    public string[] rewards = [], Checks = [];

    private BackJingYanTipData? ways;
    private Routine? building;

    protected override int Type => ExperiencePanelLogic.EXPERIENCE_SELF_DREAM;

    protected override int Help => 41;

    protected override (int Ever, int Today) Best => (nowPass, todayPass);

    protected override string SweptCaption => "J_Y_P_1";

    protected override bool AllowsSweep =>
        My.Character.mLevel >= sweepNeedLevel || (sweepNeedVip >= 1 && My.Character.mVipLevel >= sweepNeedVip);

    private static JingYanPanelLogic Choices => ModelManager.Instance.Get<JingYanPanelLogic>();

    /// <summary>Its entry was chosen.</summary>
    public void Init() => DataLibrary.InstanceDungeonViewData.Instance.Send_Open_Exp();

    // For scripts.

    public void InitItem() => LoadJson();

    public void LoadJson() { }

    public override void SweepClick()
    {
        if (!AllowsSweep)
        {
            var level = Global.GetTotalLevelString(sweepNeedLevel, true);
            Global.Alert(sweepNeedVip < 1 ? Global.GetTip("DREAM_SWEEP_FROM", level)
                : Global.GetTip("DREAM_SWEEP_FROM_VIP", level, Global.GetVipName(sweepNeedVip, true)));
        }
        else if (CanSweep(alert: true)) SaoDang();
    }

    /// <summary>The answer says what each way to sweep costs.</summary>
    public void SaoDang() => ToServer.jyfb.SweepExperiencePageDungeon();

    public void TiaoZhan() => SureEnter();

    public void SureEnter()
    {
        Announce(Type, logic.GetChallengeLayer(todayPass, Type));
        ToServer.jyfb.EnterExperiencePageDungeon();
        MsgDispatch.SendMsg("JingYanPanelTiaoZhan", null, true);
    }

    public override void SetSweep(int count)
    {
        base.SetSweep(count);
        sweepRedPoint_go.SetActive(count > 0);
    }

    public void SetChallengeTip() =>
        challengeTip_lbl.Text = Global.GetTip("TIP_EXPERIENCE_BUYSCALEENTER", Global.GetVipName(scaleVip, true), scaleValue);

    /// <summary>The line about the greater rewards was tapped.</summary>
    public void AskForMore()
    {
        if (Choices.ignoreRechargeVip) GoRecharge();
        else Confirm.Ask(challengeTip_lbl.Text + "\n" + Global.GetTip("DREAM_RECHARGE"), GoRecharge, tick: IgnoreTip);
    }

    public void IgnoreTip(bool select) => Choices.ignoreRechargeVip = select;

    public void GoRecharge() => SystemOpenUtil.OpenPanel(Functions.Recharge);

    protected override void Enter() => TiaoZhan();

    protected override void OnCreate()
    {
        SetChallengeTip();
        this.ListenRecord<Msg_S2C_Dream>(Window, State, Show);
        this.ListenRecord<Msg_S2C_SweepOffer>(Window, SweepOffer, offer =>
        {
            if (!ways)
            {
                var tip = backJingYanTip_pref.Copy(Node);
                tip.SetActive(true);
                ways = tip.Get<BackJingYanTipData>();
            }
            ways!.SetNum(offer.ways);
        });
        var running = ModelManager.Instance.Get<GuideManagerLogic>().CheckIsGuideInPanel(Step.GuideExperienceSelf);
        GuideToChallenge(Step.GuidePanelDream, Step.GuideExperienceSelfInDreamChallenge, running);
    }

    private void Show(Msg_S2C_Dream state)
    {
        // He looks elsewhere by now. The page asks anew when it is chosen again.
        if (!Node.ActiveSelf) return;
        CloseOldQuestion(state.todayPass);
        (nowPass, todayPass, sweepParam) = (state.nowPass, state.todayPass, state.sweepParam);
        (sweepNeedLevel, sweepNeedVip) = (state.sweepNeedLevel, state.sweepNeedVip);
        (scaleVip, scaleValue) = (state.scaleVip, state.scaleTenths / 10f);
        // He may have looked elsewhere before all of them were there.
        var sameChests = ItemDataList.Count == state.rewards.Count && rewards.SequenceEqual(state.rewards);
        (rewards, Checks) = ([.. state.rewards], [.. state.checks]);
        CreateItem(nowPass, state.cardStates);
        if (sameChests) SetStates(state.chestStates);
        else
        {
            building?.Stop();
            building = StartRoutine(CreateReward(state.chestStates));
        }
        ranking.Show(state.rank, fill: false);
        SetSweep(sweepParam);
        SetChallengeTip();
        // The day has turned while he thinks about it: more floors for another price.
        if (ways) SaoDang();
    }
}
