using System.Runtime.CompilerServices;

namespace Lantern.Practice;

// In the saddle one is faster.
public sealed partial class Mounts
{
    private const int Up = 1;

    private readonly ConditionalWeakTable<Player, object> riders = [];

    /// <summary>The client gets up and down by itself, and says so.</summary>
    [Answer]
    private void Saddle(Player player, cReqOperatorMount ask)
    {
        var rides = ask.Operator == Up;
        if (rides == riders.TryGetValue(player, out _)) return;
        if (rides) riders.Add(player, player);
        else riders.Remove(player);
        if (!rides) World.Get<SharedRides>().End(player);
        player.Renew();
    }
}
