using Lantern.Engine;

namespace Lantern;

/// <summary>Something new, as features present it.</summary>
public sealed class UnlockSheetView : CustomBehavior
{
    private const int Horse = 36001;

    [Copied] public int Presented;
    [Copied] public bool Two;

    public override void Init(object? param)
    {
        // A model is presented by features that are loved for their looks; this one stands for them.
        if (Presented == Horse)
        {
            JsonDB.function_showDBDict[Horse] = new function_showDB
            {
                _type = 2, _modelID = Horse, _combat = 1200, _desc = "White Horse", _extra_desc = "It has heard of you and came anyway.",
            };
        }
        UIManager.OpenPanel("unlockpanel", Two
            ? new UnlockParam
            {
                configID = Presented, showButtonNum = 2, countdownTime = 20, countdownButtonIndex = 2,
                lFontText = "Leave", rFontText = "Next floor",
                tipText = "The next floor opens at level 24.",
            }
            : new UnlockParam { configID = Presented, countdownTime = 20 });
    }

    protected override void OnDestroy() => UIManager.GetInstance().Close("unlockpanel");
}
