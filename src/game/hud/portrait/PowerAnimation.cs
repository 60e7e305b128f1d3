/*
 * Counts the player's strength from the old value to the new one, pauses, and fades the panel out.
 * PlayPowerUpAnimation stores the pair that a message brings, StartPlay runs the count, and
 * AlphaDown follows it. isPlaying stays true through all three stages, 0.5 + 1 + 1/3 seconds, and
 * decides whether a change starts at once or waits.
 */
namespace Lantern;

/// <summary>Shows how much stronger the player has become, or weaker.</summary>
public sealed partial class PowerAnimation : Component
{
    private const float CountSeconds = 0.5f;
    private const float PauseSeconds = 1;
    private const float FadeSeconds = 1 / 3f;
    private const string Rising = "zhanli_tisheng_effect";

    private readonly EffectSet allEffObjs = new();
    private long mOldAllce;
    private long mNewAllce;
    private bool isPlaying;
    private DelayedCall? again;

    /// <summary>A change while the last one is still seen starts over a little later, once.</summary>
    public void PlayPowerUpAnimation(object? param)
    {
        if (param is null) return;
        (mOldAllce, mNewAllce) = (BusParam.Get<long>(param, "oldAllce"), BusParam.Get<long>(param, "newAllce"));
        // The pair is overwritten even during a run, so several changes before the delayed start
        // end in one run that shows the last of them.
        if (!isPlaying) StartPlay();
        else if (again is null or { Done: true }) again = After(CountSeconds, StartPlay);
    }

    public void StartPlay()
    {
        isPlaying = true;
        var gain = mNewAllce > mOldAllce;
        Motion.Kill(mMyPanel);
        Motion.Kill(Label1);
        mMyPanel.Alpha = 1;
        mArrow.SpriteName = gain ? "img_zjm_zltsjt" : "img_zjm_zltsjt2";
        Label2.Text = Math.Abs(mNewAllce - mOldAllce).ToString();
        Label2.Colour = ColorFormatHelper.ParseColorByInt(gain ? 0x8FDC9A : 0xFF8A70);
        Label2.EffectColour = ColorFormatHelper.ParseColorByInt(gain ? 0x4B7E4D : 0x872B2B);
        if (gain) PreLoadEffect(Rising);
        // Copies hold this count to its own pair when a later message overwrites the fields.
        var (from, to) = (mOldAllce, mNewAllce);
        Motion.Value(Label1, 0, 1, CountSeconds, Count).Then(AlphaDown);

        // From 1000 to 1500, a share of 0.5 gives 1250. The double keeps digits of large
        // differences that a float product would round away.
        void Count(float share) => Label1.Text = $"{from + (long)((to - from) * (double)share)}";
    }

    protected override void OnCreate()
    {
        UIManager.GetInstance().ChangeSpecificLayer(Node, UILayerType.ForegroundPanel);
        this.Listen<object?>(LocalMsgType.PLAY_POWER_UP_ANIMATION, PlayPowerUpAnimation);
    }

    /// <summary>
    /// Going from 1 to 1 is only a pause, bound to the panel like the fade.
    /// </summary>
    private void AlphaDown() => Motion.Value(mMyPanel, 1, 1, PauseSeconds, alpha => mMyPanel.Alpha = alpha).Then(() =>
    {
        allEffObjs.HideAll();
        Motion.Value(mMyPanel, 1, 0, FadeSeconds, alpha => mMyPanel.Alpha = alpha).Then(() => isPlaying = false);
    });

    private void PreLoadEffect(string effName) => allEffObjs.Play(effName, effectParent);
}
