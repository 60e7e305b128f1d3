using FuBenDisplayInfo;

namespace Lantern;

/// <summary>What the places of the rift are paid, and each new floor.</summary>
public sealed partial class PanguPreviewAwardPanelData : CustomBehavior
{
    public const string panelName = "pangupreviewawardpanel";

    private const int Entries = 5;

    public List<otherReward>? rewardList = [];

    public override void Init(object? param) => rewardList = param as List<otherReward>;

    public static bool CheckAwardIsEmpty(otherReward reward) => reward.itemList is not [_, ..];

    protected override void OnCreate()
    {
        mask_go.OnClick(Close);
        close_go.OnClick(Close);
    }

    protected override void OnFirstFrame()
    {
        if (rewardList is not { Count: >= Entries } list) return;
        if (!CheckAwardIsEmpty(list[0])) Add(upGrid_grid, list[0]);
        // What has no award stands last.
        var (second, third) = CheckAwardIsEmpty(list[1]) ? (2, 1) : (1, 2);
        Add(upGrid_grid, list[second], second);
        Add(upGrid_grid, list[third], third);
        upGrid_grid.Reposition();
        if (!CheckAwardIsEmpty(list[3])) Add(downGrid_grid, list[3]);
        Add(downGrid_grid, list[4]);
        downGrid_grid.Reposition();
    }

    private static void Close() => UIManager.GetInstance().Close(panelName);

    private void Add(Grid grid, otherReward reward, int place = 0)
    {
        if (Global.AddWidget<MatchPreviewAwardItemData>(grid.Node, matchPreviewAwardItem_pref) is not { } entry) return;
        entry.Node.SetActive(true);
        entry.Init(reward, place == 1 ? 1 : 0, true);
    }
}
