using Lantern.Engine;

namespace Lantern;

/// <summary>What shows amounts inside other panels.</summary>
public sealed partial class ValuesSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        var power = UIMsgReceive.instance.OrNull()?.AddPubPower(power_tf, 12400);
        After(1.5f, () => power.OrNull()?.SetPower(13150, true));
        ball.SetPercentageNum(65);
        SelectNumberPanel.Create(choice_pref, "Buy", "Cloud Shoes take you to your quest in one step.", 20, 7, "31172", 2, choice_tf, _ => { });
    }
}
