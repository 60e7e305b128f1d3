/*
 * Fills a grid with two sample rows of the script ranking, numbered from 1 with levels 60 and 59,
 * the first one highlighted.
 */
using Lantern.Engine;

namespace Lantern;

public sealed partial class RankRowsSheetView : CustomBehavior
{
    public override void Init(object? param) => Rows.Fill(rows_grid, row_pref, ["Su Wan", "Iron Meng"], (node, name, i) =>
    {
        var row = node.Get<RankData>()!;
        (row.rankOrder.Text, row.playerName.Text, row.playerClasses.Text, row.level.Text) = ($"{i + 1}", name, "Sword", $"{60 - i}");
        row.ShowBG(i > 0);
    });
}
