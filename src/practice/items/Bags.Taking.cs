namespace Lantern.Practice;

public sealed partial class Bags
{
    /// <summary>The first thing of which he has too little, and how much is missing; none when he can pay all.</summary>
    public Pile? Missing(Player player, IEnumerable<Pile> piles)
    {
        foreach (var same in piles.GroupBy(pile => pile.Item))
        {
            // A count below zero comes of a request that was made up, the greatest of a product that was cut off: neither is ever paid.
            var needed = same.Any(pile => pile.Count is < 0 or int.MaxValue) ? long.MaxValue : same.Sum(pile => (long)pile.Count);
            var lack = needed - Count(player, same.Key);
            if (lack > 0) return new Pile(same.Key, (int)Math.Min(lack, int.MaxValue));
        }
        return null;
    }

    /// <summary>Takes things or money; false, and nothing, when some of it is missing. Features go through <see cref="Costs"/>.</summary>
    public bool Take(Player player, params IEnumerable<Pile> piles)
    {
        var cost = piles.ToArray();
        if (Missing(player, cost) is { } missing) return player.Refuse("Relive_MoneyTip", JsonDB.Get_itemdefDB(missing.Item)?._name ?? "");
        foreach (var pile in cost)
        {
            if (Purse.IsMoney(pile.Item)) World.Get<Purse>().Give(player, pile.Item, -pile.Count);
            else Remove(player, pile);
        }
        foreach (var pile in cost) player.Did(Deed.Spent, pile.Item, pile.Count);
        return true;
    }

    /// <summary>Whether something bound is among the things that would be taken; it goes first.</summary>
    public bool TakesBound(Player player, IEnumerable<Pile> piles) => piles.Any(pile =>
        pile.Count > 0 && !Purse.IsMoney(pile.Item) && Lying(player, pile.Item).Any(place => place.Value.Bound));

    /// <summary>Takes some of what lies in one place and returns it; the last of a pile is the piece itself, with its state.</summary>
    public Item TakeFrom(Player player, int position, int count)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(count);
        var item = player.Role.Items[position];
        var taken = count < item.Count ? item.Plain(count) : item;
        if (taken == item) player.Role.Items.Remove(position);
        else item.Count -= count;
        Tell(player, position);
        return taken;
    }

    /// <summary>Pieces that somebody has worked on go last, and bound things first.</summary>
    private void Remove(Player player, Pile pile)
    {
        var left = pile.Count;
        var lying = Lying(player, pile.Item).OrderBy(place => (!place.Value.Kept.IsEmpty, !place.Value.Bound)).ToArray();
        foreach (var (position, item) in lying)
        {
            if (left > 0) left -= TakeFrom(player, position, Math.Min(left, item.Count)).Count;
        }
    }

    [Answer]
    private void Destroy(Player player, cReqDestoryItem ask)
    {
        if (Owns(player, ask.position, ask.type_id) is { } item) TakeFrom(player, ask.position, item.Count);
    }

    [Answer]
    private void Drop(Player player, cReqDropItem ask)
    {
        if (Owns(player, ask.pos, ask.type_id) is not { } item) return;
        if (item.Bound) player.Refuse("WORLD_BOUND_STAYS");
        else TakeFrom(player, ask.pos, item.Count);
    }
}
