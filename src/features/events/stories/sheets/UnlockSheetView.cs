using Lantern.Engine;

namespace Lantern;

/// <summary>Something new, as features present it.</summary>
public sealed class UnlockSheetView : CustomBehavior
{
    [Copied] public int Presented;
    [Copied] public bool Two;

    public override void Init(object? param) => UIManager.OpenPanel("unlockpanel", Two
        ? new UnlockParam
        {
            configID = Presented, showButtonNum = 2, countdownTime = 20, countdownButtonIndex = 2, lFontText = "Leave", rFontText = "Next floor",
            tipText = "The next floor opens at level 24.",
        }
        : new UnlockParam { configID = Presented, countdownTime = 20 });

    protected override void OnDestroy() => UIManager.GetInstance().Close("unlockpanel");
}
