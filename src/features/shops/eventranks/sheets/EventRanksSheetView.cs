/*
 * Shows two sample rows of the script ranking and has handlers that open the ranking panel by type
 * 101 and the award panel with six bands.
 */
using Lantern.Engine;

namespace Lantern;

public sealed partial class EventRanksSheetView : CustomBehavior
{
    private const int ByPower = 101;
    private const int Award = 38001;

    public override void Init(object? param) => Rows.Fill(rows_grid, row_pref, ["Su Wan", "Iron Meng"], (node, name, i) =>
    {
        var row = node.Get<RankData>()!;
        (row.rankOrder.Text, row.playerName.Text, row.playerClasses.Text, row.level.Text) = ($"{i + 1}", name, "Sword", $"{60 - i}");
        // ShowBG(false) turns on the extra grounds, so only the first row, i = 0, stands out.
        row.ShowBG(i > 0);
    });

    private void Ranking() => UIManager.OpenPanel("actrankpanel", ByPower);

    private void Rewards() => UIManager.OpenPanel("rankawardpanelnew", new Dictionary<string, object>
    {
        ["rankNameList"] = new List<string> { "1", "2", "3", "4-10", "11-50", "All others" },
        ["rankAwardList"] = Enumerable.Repeat(Award, 6).ToList(),
    });
}
