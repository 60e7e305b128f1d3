using Lantern.Engine;

namespace Lantern;

/// <summary>What would make the player stronger now. A tap goes there.</summary>
public sealed partial class BecomeStrongData : Component
{
    private const int Margin = 16;

    public void InitData(Dictionary<int, string> entries)
    {
        ground_spr.Height = (int)(entries.Count * item_grid.CellHeight) + Margin;
        Rows.Fill(item_grid, item_pref, entries, (row, entry, _) =>
        {
            if (row.GetBelow<Label>() is { } label) label.Text = entry.Value;
            row.OnClick(() =>
            {
                Global.OpenCloseSound();
                Node.SetActive(false);
                SystemOpenUtil.OpenPanel(entry.Key);
            });
        });
    }
}
