namespace Lantern.Practice;

/// <summary>Looks that nobody has earned: those of the company, and whatever somebody tries on with <c>/wear</c>.</summary>
public sealed class Wardrobe : Service
{
    /// <summary>In place of a system: what carries him over water.</summary>
    public const int Boat = -1;

    /// <param name="model">0 takes it off.</param>
    public void Wear(Player player, int system, int model)
    {
        player.Keep<Borrowed>().Models[system] = model;
        player.Place?.Tell(system == Boat ? BoatOf(player, model) : Looks.Systems(player));
    }

    protected internal override void AddLooks(Player player, IDictionary<int, int> looks)
    {
        foreach (var (system, model) in player.Keep<Borrowed>().Models)
        {
            if (system != Boat) Looks.Below(looks, system, model);
        }
    }

    protected internal override IEnumerable<BinaryMessage> Present(Player player) =>
        player.Keep<Borrowed>().Models.TryGetValue(Boat, out var model) ? [BoatOf(player, model)] : [];

    private static BinaryMessage BoatOf(Player player, int model) => new S_C_UpdateShipInfo_Ntfy { id = (int)player.Id, mShipID = model };

    public sealed class Borrowed
    {
        public Dictionary<int, int> Models { get; init; } = [];
    }
}
