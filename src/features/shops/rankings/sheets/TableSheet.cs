/*
 * Shows five fixed members in a `SortedTable` whose heads for level and kills sort it, and starts
 * with a sort by kills.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>A table with medals that its heads sort.</summary>
public sealed partial class TableSheet : CustomBehavior
{
    public override void Init(object? param)
    {
        var table = new SortedTable<Member>(rows => Rows.Fill(rows_grid, row_pref, rows, Show))
            .Column(level_go, member => member.Level).Column(kills_go, member => member.Kills);
        // Two members tie at 14 kills and one has 0, so equals and zero both occur.
        table.Show([new("Su Wan", 61, 14), new("Iron Meng", 58, 32), new("Ye Shuang", 64, 9), new("Bai Yunfei", 40, 14), new("Hua", 7, 0)]);
        table.SortBy(kills_go);
    }

    private static void Show(Node row, Member member, int index)
    {
        // `index` counts from 0 and places from 1. The medal belongs to the position in the sorted
        // table, not to the member.
        RankPlace.Show(row.FindDeep("place")!, index + 1);
        row.FindDeep("who")!.Get<Label>()!.Text = member.Name;
        row.FindDeep("level")!.Get<Label>()!.Text = member.Level.ToString();
        row.FindDeep("kills")!.Get<Label>()!.Text = member.Kills.ToString();
    }

    private sealed record Member(string Name, int Level, int Kills);
}
