namespace Lantern.Practice;

/// <summary>Who dies falls, leaves something behind, and comes again.</summary>
public sealed class Deaths : Service
{
    public void Die(Fighter who, Fighter by)
    {
        if (who.Place is not { } place) return;
        World.Get<Blessings>().Clear(who);
        if (who is Player player && !place.RaisesItsDead) World.Get<Revivals>().Offer(player, by);
        place.Tell(new cNotifyDie { srcid = who.Id, attacker = (int)by.Id });
        if (who is not Monster monster) return;
        Reward(monster, by);
        monster.Fell();
    }

    /// <summary>Whoever hurt it most gets what it leaves; it counts for his whole team.</summary>
    private void Reward(Monster monster, Fighter by)
    {
        var slayer = monster.Hunter ?? by.Master;
        if (slayer is null) return;
        monster.Slayer = slayer;
        var team = World.Get<Teams>().Around(slayer);
        // Those whom the server plays leave the spoils to the player whom they help.
        var owner = slayer.Client is not null ? slayer : team.FirstOrDefault(friend => friend.Client is not null) ?? slayer;
        foreach (var drop in monster.LeaveTo(owner))
        {
            if (World.Happens(drop.Percent)) Leave(monster, owner, new Pile(drop.Item, drop.Count));
        }
        foreach (var friend in team) World.Each(service => service.Slew(friend, monster));
    }

    /// <summary>What is counted, not carried, goes straight to its owner; the rest falls to the ground.</summary>
    private void Leave(Monster monster, Player slayer, Pile pile)
    {
        if (Purse.IsMoney(pile.Item)) World.Get<Bags>().Give(slayer, pile);
        // Those whom the server plays pick nothing up, and would litter the ground.
        else if (slayer.Client is not null && JsonDB.Get_itemdefDB(pile.Item) is { } row)
        {
            var place = monster.Place!;
            if (!World.Get<Rolls>().Share(slayer, pile, row, Drop)) Drop();

            void Drop()
            {
                var item = new LyingItem(pile, row, monster, slayer);
                place.Add(item);
                World.After(Rules.DropTime, () => item.Place?.Remove(item));
            }
        }
    }
}
