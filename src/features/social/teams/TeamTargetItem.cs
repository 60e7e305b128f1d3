namespace Lantern;

/// <summary>One of the things that a team can be for, in a list that opens.</summary>
public abstract class TeamTargetItem : Component
{
    private const string OnPart = "on", TextPart = "text";

    public bool isSelect;
    public TeamFunType teamFunType = new();

    private Action<TeamTargetItem>? chosen;

    public void Init(TeamFunType type, string text, Action<TeamTargetItem> choose)
    {
        (teamFunType, chosen) = (type, choose);
        Node.Find(TextPart)!.Get<Label>()!.Text = text;
        Node.OnClick(ClickItem);
        ShuXing(false);
    }

    public void ShuXing(bool selected)
    {
        isSelect = selected;
        Node.Find(OnPart)!.SetActive(selected);
    }

    public void ClickItem()
    {
        PlaySound();
        chosen?.Invoke(this);
    }

    public void PlaySound() => Global.OpenCloseSound();
}

/// <summary>Fills such a list and keeps one of its rows chosen.</summary>
internal sealed class TeamTargets<TItem>(Grid grid, Node template, Label caption, DropDown list, Action<TeamFunType> chosen)
    where TItem : TeamTargetItem
{
    public List<TItem> Items { get; } = [];

    public TItem? Chosen { get; private set; }

    public static IEnumerable<TeamFunType> OfTable => JsonDB.Group_configDBDict.Values.Select(TeamFunType.Of);

    /// <param name="first">The target that is chosen at once; the first of all when it is not there.</param>
    public void Fill(IEnumerable<TeamFunType> targets, int first)
    {
        Items.Clear();
        Chosen = null;
        Rows.Fill<TItem, TeamFunType>(grid, template, targets, (item, target) =>
        {
            item.Init(target, target.name, tapped => Choose((TItem)tapped));
            Items.Add(item);
        });
        if ((Items.FindLast(item => item.teamFunType.small_type == first) ?? Items.FirstOrDefault()) is { } usual) Choose(usual);
    }

    public void Choose(TItem item)
    {
        Chosen.OrNull()?.ShuXing(false);
        Chosen = item;
        item.ShuXing(true);
        caption.Text = item.teamFunType.name;
        list.IsOpen = false;
        chosen(item.teamFunType);
    }
}
