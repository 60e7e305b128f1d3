/*
 * Runs on the fixed step: it fades the main panel in and keeps two separate idle clocks.
 * CountStanding measures how long the player stands with a free screen and then may show growth
 * hints; CheckAutoSitting measures plain idleness and then makes him sit. Both waiting times come
 * from the global configuration, and both actions are withheld while he is busy or his mGroupID is
 * not 0.
 */
namespace Lantern;

/// <summary>What happens by itself: the main screen fades in, and a player who stands about is reminded or sits down.</summary>
public sealed partial class UIMsgReceive
{
    private const int ReminderLevel = 60;

    /// <summary>Seconds that the player has stood with nothing open.</summary>
    public float mCountStandTime;

    /// <summary>After so many he is offered something to do; <see cref="Never"/> until the tables say.</summary>
    public int friendlyTipPnaelWaittingTime = Never;
    /// <summary>
    /// Zero until CheckAutoSitting has read it from the table.
    /// </summary>
    public int mAutoSittingTime;
    public float mCountAutoSittingTime;

    private static InterCharacter? Character => Global.mInterClient.OrNull()?.mMainCharacter;

    private static bool StandsIdle =>
        DisplayMap.mTarget is { Destroyed: false } player
        && (player.IsState(Player3DAnimator.STATE_IDLE_TAG) || player.IsState(Player3DAnimator.STATE_MOUNT_IDLE_TAG));

    /// <summary>Fighting, walking or gathering by itself: better not disturbed.</summary>
    private static bool IsBusy => DisplayMap.mAutoFightState != 0 || DisplayMap.mIsCrossAuto || DisplayMap.mIsCollecting;

    public void SetFriendlyTipPanelWaittingTime()
    {
        // Without the row the time stays at Never and no hint is shown.
        if (JsonDB.Get_global_configDB("FRIENDLYPANELTIPPANEL_WATTING_TIME") is { } row) friendlyTipPnaelWaittingTime = row._var.QXToInt();
    }

    public void ResetFriendlyTipsCountTime(object? param) => mCountStandTime = 0;

    public void CheckIfShowDaysPanel()
    {
        if (Character is not { mGroupID: 0, mLevel: >= ReminderLevel } || IsBusy) return;
        if (Global.MapRow is { _auto_push: not 0 }) ToServer.autopushfunction.GrowthHintsShownOnMainScreen();
    }

    public void CheckAutoSitting()
    {
        // Read on first need; a value below 1 is read again at every step and keeps sitting
        // switched off.
        if (mAutoSittingTime < 1)
        {
            if (JsonDB.Get_global_configDB("AUTO_MEDITATION_TIME") is not { } row) return;
            mAutoSittingTime = row._var.QXToInt();
        }
        // A single step out of idleness starts the count again from zero.
        mCountAutoSittingTime = StandsIdle ? mCountAutoSittingTime + Clock.FixedStep : 0;
        if (mCountAutoSittingTime < mAutoSittingTime || mAutoSittingTime < 1) return;
        // Reset before the last checks, so a player who may not sit now is tried again only after
        // another full wait.
        mCountAutoSittingTime = 0;
        if (DisplayMap.mTarget is { Destroyed: false } player && !player.IsDoubleMountMode() && !player.isSwim) DoAutoSitting();
    }

    public void DoAutoSitting()
    {
        if (SystemOpenUtil.CheckUIDOpen("1199") && Character is { mGroupID: 0 } && !IsBusy) SittingData.Instance.OrNull()?.GoSitting(false);
    }

    protected override void OnUpdate() => UpdateVIPTime();

    protected override void OnFixed()
    {
        if (AddMainPanelAlpha && mMainPanel)
        {
            // Alpha grows by three per second, so a full fade takes about a third of a second; Min
            // keeps it from passing 1.
            mMainPanel.Alpha = Math.Min(1, mMainPanel.Alpha + Clock.FixedStep * 3);
            AddMainPanelAlpha = mMainPanel.Alpha < 1;
        }
        CountStanding();
        if (DisplayMap.mTarget) CheckAutoSitting();
    }

    private void CountStanding()
    {
        // A touch, an open window or a missing player starts the count again.
        if (Ui.Input.Fingers.Count > 0 || !UIManager.IsScreenFree || !DisplayMap.mTarget)
        {
            mCountStandTime = 0;
            return;
        }
        // Unlike the clock for sitting, this one only pauses while he moves: 20 seconds idle, a
        // walk and 10 more idle make 30.
        if (!StandsIdle) return;
        mCountStandTime += Clock.FixedStep;
        if (friendlyTipPnaelWaittingTime == Never || mCountStandTime < friendlyTipPnaelWaittingTime) return;
        mCountStandTime = 0;
        CheckIfShowDaysPanel();
    }
}
