/*
 * Gives the list its template and its filling method before the count, then puts the scroll view
 * at its start. Fill computes a row from its index alone, since nodes are used again for other
 * rows.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>A thousand rows in a list that keeps a dozen.</summary>
public sealed partial class RowsSheetView : CustomBehavior
{
    private const int Rows = 1000;

    private static readonly string[] Names = ["Lin Qingshan", "Su Wan", "Old Fox", "Ye Lan", "白露", "沈青崖", "Mo Yan", "叶知秋"];

    public override void Init(object? param)
    {
        rows_list.Template = row_pref;
        rows_list.Fill = Fill;
        rows_list.Count = Rows;
        rows_sv.ResetPosition();
    }

    private void Fill(Node row, int index)
    {
        row.Find("place")!.Get<Label>()!.Text = $"{index + 1}";
        row.Find("who")!.Get<Label>()!.Text = $"{Names[index % Names.Length]}  [9FB3B0]Lv {150 - index / 10}[-]";
        row.Find("power")!.Get<Label>()!.Text = $"{1284300 - index * 1187:N0}";
        // Set both ways, because a node that showed a medal may come back as row 50.
        row.Find("medal")!.SetActive(index < 3);
        if (index < 3) row.Find("medal")!.Get<Sprite>()!.SpriteName = $"medal-{index + 1}";
        row.Get<Sprite>()!.SpriteName = index == 6 ? "row-jade" : index < 3 ? "row-gold" : "row";
    }
}
