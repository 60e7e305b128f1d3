namespace Lantern;

/// <summary>The pieces at the left of every page of the forge; <see cref="EquipPageView"/> says which.</summary>
public sealed partial class EquipListView : Component
{
    public List<EquipUpgradeEQItemView> Cells { get; } = [];

    public void Fill(IEnumerable<InterItem> pieces, Action<EquipUpgradeEQItemView, InterItem> fill)
    {
        Cells.Clear();
        Rows.Fill<EquipUpgradeEQItemView, InterItem>(equipItem_grid, EquipUpgradeEQItem_pref, pieces, (cell, piece) =>
        {
            Cells.Add(cell);
            fill(cell, piece);
        });
        equipItem_sv.ResetPosition();
        noEquipItemTips_tf.SetActive(Cells.Count == 0);
    }

    public EquipUpgradeEQItemView? At(int position) => Cells.Find(cell => cell.ItemIt?.mPosition == position);

    public void Mark(EquipUpgradeEQItemView? chosen) => Cells.ForEach(cell => cell.ShowChosen(cell == chosen));

    public void ScrollTo(EquipUpgradeEQItemView cell) => equipItem_sv.CentreOn(cell.Node);
}
