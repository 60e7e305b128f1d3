/*
 * Opens the award panel with six bands, paired by index with six equal awards, and closes it again
 * when this view is destroyed.
 */
namespace Lantern;

public sealed partial class RankAwardsSheetView : CustomBehavior
{
    private const string Shown = "rankawardpanelnew";
    private const int Award = 38001;

    public override void Init(object? param) => UIManager.OpenPanel(Shown, new Dictionary<string, object>
    {
        ["rankNameList"] = new List<string> { "1", "2", "3", "4-10", "11-50", "All others" },
        ["rankAwardList"] = Enumerable.Repeat(Award, 6).ToList(),
    });

    protected override void OnDestroy() => UIManager.GetInstance().Close(Shown);
}
