namespace Lantern;

/// <summary>Six wines to choose from at the bonfire.</summary>
public sealed partial class BonfireOnePanelView : Component
{
    public const string panelName = "bonfireonepanel";

    private const int Wines = 6;

    public readonly List<BonfireItemView> itemViews_list = [];
    public List<int> itemId_list = [];
    public BonfireItemView? curSelectItem;

    public void ShowSelect(BonfireItemView _item)
    {
        curSelectItem.OrNull()?.ShowSelect(false);
        curSelectItem = _item;
        _item.ShowSelect(true);
    }

    public void GuanBi() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        itemId_list = [.. (JsonDB.Get_MeditationPublicCfgDB(1)?._baseExp ?? "").Split('|').Select(entry => entry.Split(';'))
            .Where(entry => entry.Length >= 3 && int.TryParse(entry[0], out _)).Select(entry => entry[0].QXToInt()).Distinct().Order()];
        foreach (var (i, wine) in itemId_list.Take(Wines).Index())
        {
            if (Global.AddWidget<BonfireItemView>(itemgrid_grid.Node, LiquorItem_pre) is not { } cell) return;
            cell.Node.SetActive(true);
            itemViews_list.Add(cell);
            cell.Init(i + 1, wine, this);
            cell.ShowSelect(false);
        }
        itemgrid_grid.Reposition();
    }
}
