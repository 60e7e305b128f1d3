namespace Lantern.Practice;

/// <summary>Takes what lies on the ground.</summary>
public sealed class Picking : Service
{
    [Answer]
    private void Take(Player player, cReqPickUp ask)
    {
        if (player.Dead || player.Place?.Find<LyingItem>(ask.itemid) is not { } item) return;
        if (player.Distance(item) > Rules.PickUpReach || !(item.Owner == player || World.Get<Teams>().Together(item.Owner, player))) return;
        if (!World.Get<Bags>().Give(player, item.Pile)) return;
        item.Place?.Tell(new cNtyPickUpEffect { srcID = item.Id, toSrcID = player.Id });
        item.Place?.Remove(item);
    }
}
