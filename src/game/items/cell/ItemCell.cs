namespace Lantern;

/// <summary>Puts item cells into panels. A place gets its cell the first time; from then on that one is filled anew.</summary>
public static class ItemCell
{
    public static PubItemView? Show(Node place, int typeId, long count = 0) =>
        Show(place, new UtilItemParam { mTypeID = typeId, mZipNum = count });

    /// <summary>What the player has against what is needed; it keeps up with his bag.</summary>
    public static PubItemView? ShowCost(Node place, int typeId, long needed) =>
        Show(place, new UtilItemParam { mTypeID = typeId, mZipNum = needed, ShowNumInBag = true, freshNum = true });

    public static PubItemView? Show(Node place, UtilItemParam item) => Fill(Cells(place).FirstOrDefault(), place, item);

    public static void Fill(Grid grid, IEnumerable<CommonAwardInfo> awards) =>
        Fill(grid, awards.Select(award => new UtilItemParam { mTypeID = award.typeId, mZipNum = award.num }));

    /// <summary>Answers the cells that are shown; those left over are hidden.</summary>
    public static List<PubItemView> Fill(Grid grid, IEnumerable<UtilItemParam> items)
    {
        var there = new Queue<PubItemView>(Cells(grid.Node));
        var shown =
            items.Select(item => Fill(there.TryDequeue(out var cell) ? cell : null, grid.Node, item)).OfType<PubItemView>().ToList();
        foreach (var surplus in there) surplus.Node.SetActive(false);
        grid.Reposition();
        return shown;
    }

    private static IEnumerable<PubItemView> Cells(Node place) =>
        place.Children.Select(child => child.Get<PubItemView>()).OfType<PubItemView>();

    private static PubItemView? Fill(PubItemView? cell, Node place, UtilItemParam item)
    {
        item.mParent = place;
        if (!cell) return Global.uiMsgReceive.OrNull()?.CreatPubItem(item);
        cell.Node.SetActive(true);
        cell.Create(item);
        return cell;
    }
}
