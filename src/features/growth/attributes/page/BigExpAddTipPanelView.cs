using System.Collections;

namespace Lantern;

/// <summary>A great gain of experience is counted up, stands for a while and fades.</summary>
public sealed partial class BigExpAddTipPanelView : CustomBehavior
{
    public const string panelName = "bigexpaddtippanel";
    public const string RefreshShow = "BigExpAddTipPanel_RefreshShow";

    private const float CountSeconds = 0.5f;
    private const float FadeSeconds = 1;

    public int continueTime = 3;

    public double mOldExp, mNewExp;
    public long mDifference;

    private Routine? UpAnimCoroutine, hideCor;

    public override bool StandsAside => true;

    private Panel Whole => Node.Need<Panel>();

    public override void Init(object? param)
    {
        if (Global.GetGlobalConfig("MainMaxExp_AnimTimeDis") is { Length: > 0 } hold) continueTime = hold.QXToInt();
        RefreshExpShow(param);
    }

    /// <summary>Begins anew, also in the middle of the fade.</summary>
    public void RefreshExpShow(object? param)
    {
        if (param is null) return;
        if (long.TryParse(param.ToString(), out var gain)) (mOldExp, mNewExp, mDifference) = (0, gain, gain);
        hideCor?.Stop();
        Motion.Kill(this);
        Whole.Alpha = 1;
        StartPlay();
    }

    public void StartPlay()
    {
        UpAnimCoroutine?.Stop();
        UpAnimCoroutine = StartRoutine(UpAnim(Math.Abs(mDifference) / (double)CountSeconds));
    }

    protected override void OnCreate() => this.Listen<object?>(RefreshShow, RefreshExpShow);

    private IEnumerator UpAnim(double changeSpeed)
    {
        do
        {
            mOldExp = Math.Min(mNewExp, mOldExp + Clock.Delta * changeSpeed);
            expNum_lbl.Text = ((long)mOldExp).ToString();
            yield return null;
        }
        while (mOldExp < mNewExp);
        hideCor = StartRoutine(DelayHide(continueTime));
    }

    private IEnumerator DelayHide(int time)
    {
        yield return Wait.Seconds(time);
        Motion.Value(this, Whole.Alpha, 0, FadeSeconds, alpha => Whole.Alpha = alpha)
            .Then(static () => UIManager.GetInstance().Close(panelName));
    }
}
