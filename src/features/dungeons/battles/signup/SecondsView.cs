namespace Lantern;

/// <summary>A panel that counts seconds down, one at a time however long a frame takes.</summary>
public abstract class SecondsView : CustomBehavior
{
    public int curCutDownTime;
    public float cutDownTimer;
    public bool startTimerIs;

    protected void Count(int seconds)
    {
        (curCutDownTime, cutDownTimer, startTimerIs) = (seconds, 0, true);
        ShowSeconds();
    }

    public virtual void UpdateCutDownTime()
    {
        if (curCutDownTime < 1) return;
        cutDownTimer += Clock.Delta;
        if (cutDownTimer < 1) return;
        (curCutDownTime, cutDownTimer) = (curCutDownTime - 1, 0);
        ShowSeconds();
        if (curCutDownTime == 0) TimeIsUp();
    }

    protected abstract void ShowSeconds();

    protected virtual void TimeIsUp()
    {
    }

    protected override void OnUpdate()
    {
        if (startTimerIs) UpdateCutDownTime();
    }
}
