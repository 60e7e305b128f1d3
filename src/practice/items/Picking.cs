namespace Lantern.Practice;

/// <summary>Takes what lies on the ground.</summary>
public sealed class Picking : Service
{
    /// <summary>Clients ask each second for what lies at somebody's feet; he need not hear each time that his bag is full.</summary>
    private const int BetweenWarnings = 15_000;

    private readonly Dictionary<Player, long> quietUntil = [];

    protected internal override void Left(Player player) => quietUntil.Remove(player);

    [Answer]
    private void Take(Player player, cReqPickUp ask)
    {
        if (player.Dead || player.Place?.Find<LyingItem>(ask.itemid) is not { } item) return;
        var own = item.Owner == player;
        if (!own && !World.Get<Teams>().Together(item.Owner, player)) return;
        if (player.Distance(item) > Rules.PickUpReach && !(own && item.Place is { HandsOver: true })) return;
        var bags = World.Get<Bags>();
        if (World.Now < quietUntil.GetValueOrDefault(player) && !bags.HasRoom(player, item.Pile)) return;
        if (!bags.Give(player, item.Pile))
        {
            quietUntil[player] = World.Now + BetweenWarnings;
            return;
        }
        item.Place?.Tell(new cNtyPickUpEffect { srcID = item.Id, toSrcID = player.Id });
        item.Place?.Remove(item);
    }
}
