namespace Lantern.Practice;

/// <summary>Things are drunk, opened, read or put on, as their rows say, unless a feature knows them: <see cref="Service.Use"/>.</summary>
public sealed class Using : Service
{
    private const int LifePotion = 7, ManaPotion = 12;
    private const int GearLook = 1, Consumed = 2;

    /// <summary>The <c>sf_type</c> of what is opened.</summary>
    public const int Box = 3;

    [Answer]
    private void Use(Player player, cReqBagUseItem ask)
    {
        if (player.Dead || Bags.Owns(player, ask.position, ask.type_id) is not { } item) return;
        if (JsonDB.Get_itemdefDB(ask.type_id) is not { } row) return;
        if (row._sf_type != GearLook && !player.NeedsLevel(row._need_level)) return;
        if (row._sf_type != GearLook && IsForbidden(player, row))
        {
            player.Alert(Starter.Say("TIP_USE_ITEM_MAPALERT", row._name));
            return;
        }
        var thing = new Usage(player, ask.position, item, row, Math.Clamp(ask.use_count, 1, item.Count));
        if (World.First(player, service => service.Use(player, thing))) return;
        if (row._sf_type == GearLook) World.Get<Gear>().Wear(player, ask.position, row);
        else if (row._sf_type == Box && Parse.Piles(row._use).ToArray() is [_, ..] inside) World.Get<Boxes>().Open(thing, inside);
        // Pills that are swallowed together are one gain.
        else if (Parse.Piles(row._use).ToArray() is [{ Item: Money.Experience } gain])
        {
            thing.Spend(thing.Count);
            player.Reward(gain * thing.Count);
        }
        else for (var i = thing.Count; i > 0 && Work(player, row); i--) thing.Spend();
    }

    private static bool IsForbidden(Player player, itemdefDB row) =>
        player.Place!.Row._di.Split('|').Contains(row._item_id.ToString());

    /// <summary>Does what the thing is for; false when that is not possible now.</summary>
    private bool Work(Player player, itemdefDB row)
    {
        if (row._sub_type is LifePotion or ManaPotion) return Drink(player, row);
        if (row._use == "home")
        {
            if (!player.MayBeCarriedOff()) return false;
            var home = Starter.Starts[player.Role.Job];
            World.Get<Travel>().Go(player, home.Map, home.X, home.Y, anew: true);
            return true;
        }
        var inside = Parse.Piles(row._use).ToArray();
        if (inside.Length == 0) return player.Refuse("WORLD_NO_USE", row._name);
        if (Purse.IsMoney(inside[0].Item)) return World.Get<Bags>().Give(player, inside);
        // Food and drink name a blessing and its seconds.
        if (row._sf_type != Consumed) return false;
        foreach (var gift in inside)
        {
            // What is left of the last one is not lost.
            var left = World.Get<Blessings>().Eaten(player).GetValueOrDefault(gift.Item);
            World.Get<Blessings>().Give(player, gift.Item, 0, gift.Count * 1000L + left, player);
        }
        return true;
    }

    /// <summary>
    /// The first attribute of a potion is its pause in milliseconds, the second what it gives back. By himself one drinks the first kind
    /// in his bag, which may be from his first days, so each also helps a grown character.
    /// </summary>
    private bool Drink(Player player, itemdefDB row)
    {
        const int Least = 5;
        var attributes = row._attributes.ToDictionary(pair => pair._key, pair => pair._value);
        if (World.Now < player.ReadyAt.GetValueOrDefault(-row._sub_type))
        {
            player.Alert(Starter.Say("Q_HPB_11432"));
            return false;
        }
        player.ReadyAt[-row._sub_type] = World.Now + attributes.GetValueOrDefault(1);
        long gift = attributes.GetValueOrDefault(2);
        if (row._sub_type == LifePotion) World.Get<Healing>().Give(player, Math.Max(gift, player.MostLife / Least));
        else World.Get<Healing>().Give(player, 0, Math.Max(gift, player.MostMana / Least));
        return true;
    }
}
