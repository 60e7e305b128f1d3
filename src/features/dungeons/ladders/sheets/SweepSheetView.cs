namespace Lantern;

/// <summary>The ways to sweep twelve floors.</summary>
public sealed partial class SweepSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        mSweepPanel.Node.SetActive(true);
        List<CommonAwardInfo> awards =
        [
            new() { typeId = 3405, num = 36 }, new() { typeId = Money.Insight, num = 720 }, new() { typeId = Money.BoundJade, num = 120 },
        ];
        mSweepPanel.CommonInit(101, 15, 3, Node, awards, new() { _can_sweep = 1, _sweep_param = "15;5|20;10" });
    }
}
