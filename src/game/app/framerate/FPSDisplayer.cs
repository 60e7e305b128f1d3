namespace Lantern;

/// <summary>
/// Watches the frame rate twice a second. While it is poor, others' effects are left out, and after five seconds of it one
/// figure after another is replaced by a simple mark.
/// </summary>
public sealed class FPSDisplayer : Component
{
    private const float Patience = 5;
    private const float Poor = 10;
    private const float Good = 20;

    /// <summary>Hidden figures stay hidden until it is over.</summary>
    public static bool lowFPS;

    private static readonly string[] IntToFPS = [.. Enumerable.Range(0, 61).Select(rate => rate + " FPS")];

    public Label? _fpsText;
    public float updateInterval = 0.5f;

    private float accum;
    private int frames;
    private float timeleft;
    private float checkFPSLowTime;
    private float checkFPSHighTime;

    protected override void OnUpdate()
    {
        if (Clock.Delta <= 0) return;
        timeleft -= Clock.Delta;
        accum += Clock.Scale / Clock.Delta;
        frames++;
        if (timeleft > 0) return;
        var rate = accum / frames;
        if (GameConfigManager.IS_QX_DEMO() && _fpsText) Show(_fpsText, rate);
        if (DisplayMap.mTarget) Guard(rate, updateInterval - timeleft);
        accum = 0;
        frames = 0;
        timeleft = updateInterval;
    }

    private static void Show(Label label, float rate)
    {
        label.Text = IntToFPS[Math.Clamp((int)rate, 0, 60)];
        label.Colour = ColorFormatHelper.GetColor(rate < Poor ? "red" : rate < 30 ? "yellow" : "green");
    }

    private void Guard(float rate, float elapsed)
    {
        if (rate < Poor)
        {
            checkFPSHighTime = 0;
            checkFPSLowTime += elapsed;
            if (checkFPSLowTime >= Patience) CrowdThinner.HideOne();
            lowFPS = Global.limitSkillEffectPlay = true;
            Setting3DStatic.HideEffect();
        }
        else if (rate >= Good)
        {
            checkFPSLowTime = 0;
            checkFPSHighTime += elapsed;
            if (checkFPSHighTime < Patience) return;
            lowFPS = Global.limitSkillEffectPlay = false;
            CrowdThinner.ShowMonsters();
        }
    }
}
