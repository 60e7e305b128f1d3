/*
 * Keeps the experience line and the small status displays up to date. UpdateExperience works out
 * the share and its text, AutoGoTarget sets the goal, and AddExp moves nowExp towards targetInt
 * frame by frame. Tick refreshes clock and delay, while the battery has a timer of its own that
 * starts anew with each character load.
 */
using System.Collections;
using DataLibrary;

namespace Lantern;

/// <summary>The line of experience, which runs up one percent a frame, with clock, delay of the connection and battery.</summary>
public sealed partial class ExpController : Component
{
    private const int Full = 100;
    private const float SecondsOfBattery = 120;

    private bool isGrowing;
    private int nowExp;
    private int targetInt;
    private DelayedCall? updateBatteryCoroutine;

    /// <summary>After a level it runs to the end, and on from the beginning.</summary>
    public void UpdateExperience(object? param)
    {
        // A next level that needs zero experience is refused here, which also protects the
        // division below.
        if (Global.mInterClient.OrNull()?.mMainCharacter is not { mExperienceNext: > 0 } me) return;
        var share = Math.Min(1, (float)me.mExperience / me.mExperienceNext);
        exp_lbl.Text = Global.GetTip("HUD_EXPERIENCE", (share * Full).ToString("0.0"));
        AutoGoTarget(share);
    }

    public void AutoGoTarget(float target)
    {
        // The fraction is cut off: at 37.56 percent the text says 37.6, while the line goes to 37.
        targetInt = (int)(target * Full);
        if (!Node.Active) ChangeExpPer(nowExp = targetInt);
        else if (nowExp == targetInt) ChangeExpPer(nowExp);
        else if (!isGrowing) StartRoutine(AddExp());
    }

    public void ChangeExpPer(int nowExp) => expSlider.FillAmount = (float)nowExp / Full;

    public void UpdateBattery(float level) => batteryBar.FillAmount = level;

    public string getTimeString() => Clock.Wall.GetLocalNow().ToString("HH:mm");

    protected override void OnCreate()
    {
        this.Listen(InterProtocol.cNotifyExpChange, () => UpdateExperience(null));
        this.Listen(InterProtocol.cNotifyCharacterLoad, Process_CHARACTER_LOAD);
        Every(0, 1, Tick);
    }

    /// <summary>A run that is cut short is at its end when the line is seen again.</summary>
    protected override void OnDisable()
    {
        // If the flag stayed set, no later call could start a run.
        isGrowing = false;
        ChangeExpPer(nowExp = targetInt);
    }

    protected override void OnFirstFrame()
    {
        UpdateExperience(null);
        Process_CHARACTER_LOAD();
        if (InterfacePCsdk.PCSdkType == PCSdkTypeEnum.Defult) return;
        LocalTime.Node.SetActive(false);
        labelPing.Node.SetActive(false);
    }

    protected override void OnLateUpdate() => end_tf.QXSetX(Ui.Size.X / 2);

    private IEnumerator AddExp()
    {
        isGrowing = true;
        while (nowExp != targetInt)
        {
            // From 95 to a goal of 10 it passes 100, then 0, and arrives after 16 steps. A goal of
            // 100 is reached without the jump to 0.
            nowExp = nowExp >= Full ? 0 : nowExp + 1;
            ChangeExpPer(nowExp);
            yield return null;
        }
        isGrowing = false;
    }

    private void Tick()
    {
        LocalTime.Text = getTimeString();
        labelPing.Text = Global.mInterClient is { Destroyed: false, Delay: > 0 } session ? session.Delay + "ms" : "";
        AnchorSystemViewData.SetAnchorName();
    }

    private void Process_CHARACTER_LOAD()
    {
        // This runs on the first frame and on each load; without the cancel the timers would add
        // up.
        updateBatteryCoroutine?.Cancel();
        updateBatteryCoroutine = Every(0, SecondsOfBattery, () => UpdateBattery(DeviceTool.BatteryLevel));
    }
}
