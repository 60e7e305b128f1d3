namespace Lantern;

public sealed partial class ActivityRewardSheetView : CustomBehavior
{
    public override void Init(object? param) => UIManager.OpenPanel(ActivityRewardData.PanelName, new Dictionary<string, object>
    {
        ["title"] = "img_diyiming1", ["rewards"] = new List<int> { 3052, 1, 4201, 20, 19017, 5000, 3054, 2 }, ["time"] = 30,
        ["otherTip"] = "You answered 28 of 30 questions.", ["downTip"] = "The next round begins at the full hour.",
        ["clickLeaveNeedSendMsg"] = false, ["nCopyID"] = 1142,
    });

    protected override void OnDestroy() => UIManager.GetInstance().Close(ActivityRewardData.PanelName);
}
