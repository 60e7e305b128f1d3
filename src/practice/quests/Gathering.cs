namespace Lantern.Practice;

/// <summary>Plants are gathered and crates opened. It takes its time, and a step or a wound ends it.</summary>
public sealed class Gathering : Service
{
    [Answer]
    private void Begin(Player player, cReqCollectPlant ask)
    {
        if (!player.CanMove || player.Gathers is not null || player.Place?.Find<Plant>(ask.paramID) is not { } plant) return;
        if (!Reaches(player, plant)) return;
        player.Gathers = plant;
        var begun = World.Now;
        player.Place.Tell(new cResPlayerStatusCollecting { src_id = (int)player.Id, plantID = (int)plant.Id });
        World.After(plant.Spawn.Life * 1000L, () =>
        {
            if (player.Gathers != plant) return;
            End(player);
            // What takes a single second no blow spoils; the client knows that too.
            if (Reaches(player, plant) && (plant.Spawn.Life == 1 || player.WoundedAt <= begun)) Take(player, plant);
        });
    }

    private bool Reaches(Player player, Plant plant) =>
        plant.Place is { } place && place == player.Place && player.Distance(plant) <= Rules.PickUpReach;

    [Answer]
    private void Cancel(Player player, cReqCancelCollect ask) => End(player);

    public void End(Player player)
    {
        if (player.Gathers is null) return;
        player.Gathers = null;
        player.Place?.Tell(new cResPPlayerStatusEndCollect { src_id = (int)player.Id });
    }

    private void Take(Player player, Plant plant)
    {
        var found = plant.Spawn.Drops.Where(drop => World.Happens(drop.Percent)).Select(drop => new Pile(drop.Item, drop.Count)).ToArray();
        if (!World.Get<Bags>().Give(player, found)) return;
        World.Get<Population>().Replace(plant, plant.Spawn, 0);
        World.Each(service => service.Gathered(player, plant));
    }
}
