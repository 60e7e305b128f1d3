namespace Lantern.Practice;

/// <summary>What characters wear, and what that does for them.</summary>
public sealed class Gear : Service
{
    private const int UsualQuality = 3;

    /// <summary>The character's own pieces, pendants and masks, whose place follows from the id.</summary>
    public static bool IsPlainGear(int type) => type is >= Bags.FirstGear and < 120000 or >= 190000 and < 210000 or >= 280000 and < 290000;

    /// <summary>Better than what he wears in its place, now or once his level allows it.</summary>
    public static bool IsWorthWearing(Player player, itemdefDB row) =>
        IsPlainGear(row._item_id) && (row._need_job == 0 || row._need_job == player.Role.Job) && BeatsWorn(player, row);

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var (place, item) in player.Role.Items)
        {
            if (Bags.IsWorn(place) && JsonDB.Get_itemdefDB(item.Type) is { } row) traits.Add(row._attributes);
        }
    }

    /// <summary>In each place the best piece of a usual quality, so that there is still better to find.</summary>
    protected internal override void Furnish(Player player)
    {
        var items = player.Role.Items;
        var fitting = JsonDB.itemdefDBDict.Values.Where(row => IsPlainGear(row._item_id) && row._need_level <= player.Level
            && row._quality <= UsualQuality && (row._need_job == 0 || row._need_job == player.Role.Job));
        foreach (var slot in fitting.GroupBy(row => Bags.PlaceOf(row._item_id)))
        {
            var best = slot.MaxBy(row => row._combat_effectiveness)!;
            if (items.TryGetValue(slot.Key, out var worn))
            {
                if (JsonDB.Get_itemdefDB(worn.Type)?._combat_effectiveness >= best._combat_effectiveness) continue;
                if (!World.Get<Bags>().BringBack(player, slot.Key)) continue;
            }
            items[slot.Key] = World.Get<Bags>().Pieces(new Pile(best._item_id, 1) { Bound = true }).Single();
        }
    }

    /// <summary>The youngest of the company still wear what they set out in.</summary>
    protected internal override void Outfit(Player member, Companion part)
    {
        if (part.IsGrown) Furnish(member);
    }

    /// <summary>Puts a piece from the bag on, and what was worn there into the bag.</summary>
    /// <param name="at">For gear whose place does not follow from its id.</param>
    public void Wear(Player player, int position, itemdefDB row, int? at = null)
    {
        if (row._need_job != 0 && row._need_job != player.Role.Job)
        {
            player.Alert(Starter.Say("ID_USE_ITEM_JOB").Replace("%s", row._name));
            return;
        }
        if (!player.NeedsLevel(row._need_level)) return;
        var items = player.Role.Items;
        var place = at ?? Bags.PlaceOf(row._item_id);
        items.Remove(place, out var old);
        items[place] = items[position];
        items.Remove(position);
        if (old is not null) items[position] = old;
        World.Get<Bags>().Tell(player, position, place);
        ShowWorn(player);
    }

    /// <summary>What a quest gives is put on at once, unless he wears something as good or cannot wear it yet.</summary>
    public void WearIfBetter(Player player, int type)
    {
        if (type < Bags.FirstGear || JsonDB.Get_itemdefDB(type) is not { } row || player.Level < row._need_level) return;
        if (!BeatsWorn(player, row)) return;
        // It may have gone into a side bag, or come by letter.
        var (position, piece) = World.Get<Bags>().Bag(player).Of(player).FirstOrDefault(place => place.Value.Type == type);
        if (piece is not null) Wear(player, position, row);
    }

    private static bool BeatsWorn(Player player, itemdefDB row) =>
        !(player.Role.Items.TryGetValue(Bags.PlaceOf(row._item_id), out var worn)
            && JsonDB.Get_itemdefDB(worn.Type)?._combat_effectiveness >= row._combat_effectiveness);

    [Answer]
    private void Undress(Player player, cReqUndressItem ask)
    {
        if (Bags.IsWorn(ask.position) && World.Get<Bags>().BringBack(player, ask.position)) ShowWorn(player);
    }

    private void ShowWorn(Player player)
    {
        player.Renew();
        player.ShowLooks();
        player.Place?.Tell(player.Health());
        World.Each(player, service => service.Dressed(player));
    }
}
