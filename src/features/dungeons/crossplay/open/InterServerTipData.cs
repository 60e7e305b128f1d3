namespace Lantern;

/// <summary>A hint that the server shows for a moment.</summary>
public sealed partial class InterServerTipData : Component
{
    private const int First = 10001, Last = 10004, Seconds = 3;

    private DelayedCall? end;

    public void OnWindow(object? window)
    {
        if (window?.ToString().QXToInt() is not (>= First and <= Last) || Global.mInterClient.OrNull()?.mMainCharacter is null) return;
        mContent.SetActive(true);
        end?.Cancel();
        end = After(Seconds, Hide);
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(InterProtocol.cNotifyEveryDayWindowid, OnWindow);
        this.Listen<object?>(InterProtocol.cNotifyMapLeave, _ => Hide());
    }

    private void Hide() => mContent.SetActive(false);
}
