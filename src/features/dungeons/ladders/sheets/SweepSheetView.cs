namespace Lantern;

/// <summary>The ways to sweep twelve floors.</summary>
public sealed partial class SweepSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        mSweepPanel.Node.SetActive(true);
        var awards = new[] { (3405, 36), (19022, 720), (19009, 120) }.Select(award => new CommonAwardInfo { typeId = award.Item1, num = award.Item2 });
        mSweepPanel.CommonInit(101, 15, 3, Node, [.. awards], new() { _can_sweep = 1, _sweep_param = "15;5|20;10" });
    }
}
