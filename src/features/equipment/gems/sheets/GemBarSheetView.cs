namespace Lantern;

/// <summary>Bars with the gems that the player wears.</summary>
public sealed partial class GemBarSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        foreach (var (bar, position) in bars.Zip(EquipRules.GemPositions))
        {
            bar.position = position;
            bar.SetTargetID((int)My.Character.mID);
        }
    }
}
