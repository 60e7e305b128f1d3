namespace Lantern;

/// <summary>A hint that the server shows for a moment.</summary>
public sealed partial class InterServerTipData : Component
{
    private const int First = 10001, Last = 10004, Seconds = 3;

    public void OnWindow(object? window)
    {
        if (window?.ToString().QXToInt() is not (>= First and <= Last) || Global.mInterClient.OrNull()?.mMainCharacter is null) return;
        mContent.SetActive(true);
        After(Seconds, () => mContent.SetActive(false));
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(206, OnWindow);
        this.Listen<object?>(1073, _ => mContent.SetActive(false));
    }
}
