namespace Lantern;

/// <summary>Several materials that would do, of which one is chosen by a tap or with the arrows.</summary>
public sealed partial class MaterialChoice : Component
{
    /// <summary>An arrow has led to another one.</summary>
    public Action? Turned;

    private (int Item, int Count)[] materials = [];
    private List<PubItemView> cells = [];

    /// <summary>Stays while fewer are on show, and counts again when they are back.</summary>
    private int chosen;

    public int Index => Math.Clamp(chosen, 0, Math.Max(0, materials.Length - 1));

    /// <summary>The chosen item; 0 while there is none.</summary>
    public int Item => materials.ElementAtOrDefault(Index).Item;

    public void Show(IEnumerable<(int Item, int Count)> choice)
    {
        materials = [.. choice];
        cells = ItemCell.Fill(item_grid, materials.Select((material, index) => new UtilItemParam
        {
            mTypeID = material.Item,
            mZipNum = material.Count,
            ShowNumInBag = true,
            freshNum = true,
            ShowSelect = false,
            BgClick = _ => Tap(index),
        }));
        Mark();
    }

    public void Choose(int index)
    {
        chosen = index;
        Mark();
    }

    private void Tap(int index)
    {
        Global.ShowItemTips(materials[index].Item);
        Pick(index);
    }

    /// <summary>One alone is no choice, and takes none back.</summary>
    private void Pick(int index)
    {
        if (materials.Length > 1) Choose(Math.Clamp(index, 0, materials.Length - 1));
    }

    private void Mark()
    {
        chosen_go.SetActive(cells.Count > 0);
        if (cells.Count > 0) chosen_go.Position = cells[Index].Node.Position;
    }

    private void Turn(string by)
    {
        var before = Index;
        Pick(before + by.QXToInt());
        if (Index != before) Turned?.Invoke();
    }
}
