namespace Lantern;

/// <summary>The fates of the chosen beauty: those that can be activated first.</summary>
public sealed partial class JiangHuCYView : Component
{
    public MeiRenItemDataView? curselectItem;
    public List<Beauty_FateDB> fates = [];
    public readonly List<chenyuanView> chenyuanItems = [];

    public void SetMeiRenItem(MeiRenItemDataView item) => curselectItem = item;

    public void ClickClose() => Node.SetActive(false);

    public void PlaySound() => Global.OpenCloseSound();

    public void Show()
    {
        if (curselectItem.OrNull()?.mData is not { } beauty) return;
        fates = [.. BeautyRules.FatesOf(beauty.t_id).OrderByDescending(beauty.CanActivate).ThenBy(fate => fate._id)];
        chenyuanItems.Clear();
        Rows.Fill<chenyuanView, Beauty_FateDB>(grids, ChenYuanPrefab, fates, (cell, fate) =>
        {
            cell.Init(fate, beauty.firendList.Contains(fate._id), curselectItem!, this);
            chenyuanItems.Add(cell);
        });
    }

    /// <summary>A missing card can be made right here.</summary>
    protected override void OnCreate() => this.Listen<object?>(InterProtocol.cNotifyItemChange, _ =>
    {
        if (Node.Active) Show();
    });

    protected override void OnEnable()
    {
        Show();
        ItemSv.ResetPosition();
    }
}
