using Lantern.Engine;

namespace Lantern;

/// <summary>Rows that come from the right, for panels that scripts bring.</summary>
public sealed partial class GlidingRowsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        Rows.Fill(rows_grid, row_pref, ["Wolf Road", "Silver Road", "Quiet Cave"], (row, name, _) => row.GetBelow<Label>()!.Text = name);
        rows_grid.Node.Get<StorylineCustomGrid>()!.CustomReposition();
    }
}
