namespace Lantern;

/// <summary>The search for a flag war.</summary>
public sealed partial class ZhanJiangDuoQiMatchPanelView : SecondsView
{
    public const string panelName = "zhanjiangduoqimatchpanel";
    public const string matchEffecName = "guanduzhanchang_pipei_effect";

    private const string FlagWar = "107223";

    public int cutDownTime = 30;

    /// <summary>For whose search it was opened.</summary>
    public string curActivityId = "";

    private readonly EffectSet effects = new();

    public override void Init(object? param)
    {
        if (param is not null) curActivityId = param.ToString() ?? "";
        Count(cutDownTime);
    }

    /// <summary>At 0 it stays until the server answers or he gives up.</summary>
    public override void UpdateCutDownTime()
    {
        base.UpdateCutDownTime();
        matchProgress_spr.FillAmount = (curCutDownTime - cutDownTimer) / cutDownTime;
    }

    public void CancelClick(Node? go)
    {
        PlaySound();
        if (curActivityId != FlagWar) return;
        Confirm.Ask(Global.GetTip("TIP_STOP_MATCHING"), () =>
        {
            ToServer.grab_flag_war.StopLookingForMatch(new());
            UIManager.GetInstance().Close(panelName);
        });
    }

    public void YaoRenClick(Node? go)
    {
        PlaySound();
        if (curActivityId == FlagWar) ToServer.grab_flag_war.InviteOthers(new());
    }

    public void LoadEffect(string effectName, Node? effTran, bool resetIs) => effects.Play(effectName, effTran, resetIs);

    public void HideEffect(string effectName) => effects.Hide(effectName);

    public void HideAllEffect() => effects.HideAll();

    public void PlaySound() => Global.OpenCloseSound();

    protected override void ShowSeconds() => matchTip_lbl.Text = Global.GetTip("ZhanJiangDuoQi_Tip_2", curCutDownTime);

    protected override void OnCreate()
    {
        cancel_go.OnClick(CancelClick);
        yaoRen_go.OnClick(YaoRenClick);
    }

    protected override void OnDisable() => HideAllEffect();
}
