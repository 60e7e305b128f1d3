using RechargePanelNamespace;

namespace Lantern;

/// <summary>A row of things for money, the cheapest first. Cells are kept by their place.</summary>
public abstract class PayList : Component
{
    protected const int Step = 200;

    public ScrollView payItemSV_sv = null!;
    public Grid items_grid = null!;
    public List<MoneyInfo> moneyInfos_list = [];
    public List<PayItemView> payItem_list = [];

    public int Compared(MoneyInfo left, MoneyInfo right) => left.nMoney.CompareTo(right.nMoney);

    public void PlaySound() => Global.OpenCloseSound();

    /// <summary>The cell at a place, made when there is none yet.</summary>
    protected PayItemView Cell(int place, Node template)
    {
        if (place < payItem_list.Count) return payItem_list[place];
        var cell = Global.AddWidget<PayItemView>(items_grid.Node, template)!;
        cell.Node.SetActive(true);
        payItem_list.Add(cell);
        items_grid.Reposition();
        return cell;
    }

    protected void Keep(List<MoneyInfo> grades)
    {
        moneyInfos_list = grades;
        moneyInfos_list.Sort(Compared);
    }
}
