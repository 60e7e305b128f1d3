using System.Collections;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The line of experience, which runs up one percent a frame, with clock, delay of the connection and battery.</summary>
public sealed partial class ExpController : Component
{
    private const int Full = 100;
    private const float SecondsOfBattery = 120;

    private bool isGrowing;
    private int nowExp;
    private int targetInt;
    private DelayedCall? battery;

    /// <summary>After a level it runs to the end, and on from the beginning.</summary>
    public void UpdateExperience(object? param)
    {
        if (Global.mInterClient.OrNull()?.mMainCharacter is not { mExperienceNext: > 0 } me) return;
        var share = Math.Min(1, (float)me.mExperience / me.mExperienceNext);
        exp_lbl.Text = Global.GetTip("HUD_EXPERIENCE", (share * Full).ToString("0.0"));
        AutoGoTarget(share);
    }

    public void AutoGoTarget(float target)
    {
        targetInt = (int)(target * Full);
        if (!Node.Active) exp_spr.FillAmount = target;
        else if (nowExp == targetInt) ChangeExpPer(nowExp);
        else if (!isGrowing) StartRoutine(AddExp());
    }

    public void ChangeExpPer(int nowExp) => exp_spr.FillAmount = (float)nowExp / Full;

    protected override void OnCreate()
    {
        this.Listen(InterProtocol.cNotifyExpChange, () => UpdateExperience(null));
        this.Listen(InterProtocol.cNotifyCharacterLoad, WatchBattery);
        Every(0, 1, Tick);
    }

    protected override void OnEnable() => isGrowing = false;

    protected override void OnFirstFrame()
    {
        Global.ComputeAndSetUIScale(bar_go, false);
        UpdateExperience(null);
        WatchBattery();
        if (InterfacePCsdk.PCSdkType == PCSdkTypeEnum.Defult) return;
        LocalTime.Node.SetActive(false);
        labelPing.Node.SetActive(false);
    }

    private IEnumerator AddExp()
    {
        isGrowing = true;
        while (nowExp != targetInt)
        {
            nowExp = nowExp >= Full ? 0 : nowExp + 1;
            ChangeExpPer(nowExp);
            yield return null;
        }
        isGrowing = false;
    }

    private void Tick()
    {
        LocalTime.Text = Clock.Wall.GetLocalNow().ToString("HH:mm");
        labelPing.Text = Global.mInterClient is { Destroyed: false, Delay: > 0 } session ? session.Delay + "ms" : "";
        AnchorSystemViewData.SetAnchorName();
    }

    private void WatchBattery()
    {
        battery?.Cancel();
        battery = Every(0, SecondsOfBattery, () => battery_spr.FillAmount = DeviceTool.BatteryLevel);
    }
}
