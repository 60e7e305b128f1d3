namespace Lantern;

/// <summary>The golden eggs: the logic fills the hooks for what is pressed and what the hammer does.</summary>
public sealed partial class EggBreakPanelData : QXBaseData
{
    private const string Panel = "eggbreakpanel";
    private const int RechargePage = 2;

    public HammerStrike hammerAnim = null!;
    public int iconId = 10095;
    public DataCallLogic? LogicStart, LogicOnDestroy, LogicClickEgg, LogicClose, LogicShowHelp, LogicClickSureBtn;
    public DataCallLogic? LogicHideHammer, LogicAnimEvent_1, LogicAnimEvent_2;

    public void ClickEgg(Node egg) => LogicClickEgg?.Invoke(egg);

    public void Close() => LogicClose?.Invoke(null);

    public void ShowHelp() => LogicShowHelp?.Invoke(null);

    public void ClickSureBtn() => LogicClickSureBtn?.Invoke(null);

    public void HideHammer() => LogicHideHammer?.Invoke(null);

    public void AnimEvent_1() => LogicAnimEvent_1?.Invoke(null);

    public void AnimEvent_2() => LogicAnimEvent_2?.Invoke(null);

    public void GetClick(Node button)
    {
        GetAward();
        Global.OpenCloseSound();
    }

    public void GetAward() => ToServer.GameActivity.ClaimFreeRewardOfActivity(new() { nIconId = iconId });

    public void RechargeClick()
    {
        UIManager.GetInstance().Close(Panel);
        SystemOpenUtil.OpenPanel(Functions.Recharge, RechargePage);
    }

    protected override void OnCreate()
    {
        LoadLogic("EggBreakPanelLogic");
        MsgDispatch.SendMsg("EggBreakPanelLogic_Awake", this, true);
        hammer_ta.Finished = HideHammer;
        (hammerAnim.Struck, hammerAnim.Over) = (AnimEvent_1, AnimEvent_2);
    }

    protected override void OnFirstFrame() => LogicStart?.Invoke(null);

    protected override void OnDestroy() => LogicOnDestroy?.Invoke(null);
}

/// <summary>Swings what it lies on back, down and up again.</summary>
public sealed class HammerStrike : Component
{
    private const float Held = 60, Raised = 30, Down = 88, Raising = 0.25f, Falling = 0.12f, Rest = 0.3f;

    /// <summary>It hits.</summary>
    public Action? Struck { get; set; }

    public Action? Over { get; set; }

    public void Play()
    {
        Motion.Kill(Node);
        Node.LocalAngles = new(0, 0, Held);
        Motion.Turn(Node, new(0, 0, Raised), Raising).With(Ease.OutSine).Then(() =>
            Motion.Turn(Node, new(0, 0, Down), Falling).With(Ease.InSine).Then(() =>
            {
                Struck?.Invoke();
                After(Rest, () => Over?.Invoke());
            }));
    }
}
