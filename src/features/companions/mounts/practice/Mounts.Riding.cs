using System.Runtime.CompilerServices;

namespace Lantern.Practice;

// In the saddle one is faster.
public sealed partial class Mounts
{
    private const int Up = 1;

    private readonly ConditionalWeakTable<Player, object> riders = [];

    public bool Rides(Player player) => riders.TryGetValue(player, out _);

    /// <summary>Puts him into the saddle, or on his feet.</summary>
    public void Sit(Player player, bool rides)
    {
        if (rides == Rides(player)) return;
        if (rides) riders.Add(player, player);
        else riders.Remove(player);
        player.Renew();
        player.ShowLooks();
    }

    protected internal override void Arrived(Player player)
    {
        if (player.Place is { NoRiding: true }) Sit(player, false);
    }

    /// <summary>A client asks for its mount, or has got up or down by itself.</summary>
    [Answer]
    private void Saddle(Player player, cReqOperatorMount ask)
    {
        if (ask.Operator == Up && (player.Place is { NoRiding: true } || World.Get<SharedRides>().IsGuest(player))) return;
        Sit(player, ask.Operator == Up);
        if (ask.Operator != Up) World.Get<SharedRides>().End(player);
    }
}
