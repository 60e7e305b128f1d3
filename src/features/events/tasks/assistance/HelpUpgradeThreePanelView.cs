namespace Lantern;

/// <summary>A level for nothing, and what comes with it.</summary>
public sealed partial class HelpUpgradeThreePanelView : Component
{
    public readonly List<HelpThreeItemView> threeItems_list = [];

    public int upToLevel { get; private set; }

    public string awardStr { get; private set; } = "";

    public void SetData(int level, string award)
    {
        (upToLevel, awardStr) = (level, award);
        var levels = Global.GetTotalLevelString(level, false, false, false);
        upgradeTomax_lbl.Text = Global.GetTip("Help_upgradeToMax", levels);
        string[] texts = [levels, award];
        for (var i = 0; i < texts.Length; i++)
        {
            if (i == threeItems_list.Count)
            {
                var made = Global.AddWidget<HelpThreeItemView>(item_grid.Node, ThreeItem_pre)!;
                made.Node.SetActive(true);
                threeItems_list.Add(made);
            }
            threeItems_list[i].SetData(i + 1, texts[i], this);
        }
        item_grid.Reposition();
    }

    private void FreeClick() => ToServer.HelpSystem.ClaimFreeLevelUp();
}
