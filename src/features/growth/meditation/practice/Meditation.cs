namespace Lantern.Practice;

/// <summary>Who sits stays so until he moves, strikes or is hurt.</summary>
public sealed class Meditation : Service
{
    /// <summary>Clients report every half metre, so the rest of a way may be told after he sat down.</summary>
    private const float LastStep = 0.6f;

    private readonly Dictionary<Player, Seat> seats = [];

    protected internal override void Step()
    {
        foreach (var (player, seat) in seats)
        {
            var stayed = player.Place == seat.Place && player.Distance(seat.X, seat.Y) <= LastStep;
            if (!stayed || player.StruckAt != seat.StruckAt) Rise(player);
        }
    }

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is Player player) Rise(player);
    }

    protected internal override void Left(Player player) => seats.Remove(player);

    protected internal override IEnumerable<BinaryMessage> Present(Player player) => seats.ContainsKey(player) ? [Status(player)] : [];

    /// <summary>With a wine it is a drink at the bonfire.</summary>
    [Answer("onLineMeditation", 100)]
    private void Sit(Player player, OnLineMeditation.C_S_ReqMeditation ask)
    {
        if (ask.nWineItemId > 0)
        {
            World.Get<Bonfire>().Drink(player, ask.nWineItemId);
            return;
        }
        if (player.Place is not { } place) return;
        var maySit = !player.Dead && JsonDB.plugin_posDBDict.ContainsKey(place.Id);
        if (maySit) seats[player] = new(place, player.X, player.Y, player.StruckAt);
        place.Tell(Status(player));
    }

    [Answer("onLineMeditation", 200)]
    private void Stop(Player player)
    {
        World.Get<Bonfire>().Pause(player);
        Rise(player);
    }

    private void Rise(Player player)
    {
        if (seats.Remove(player)) player.Place?.Tell(Status(player));
    }

    private S_C_OnLineMeditationStatusChange Status(Player player) =>
        new() { nPlayerObjId = (int)player.Id, nStatus = seats.ContainsKey(player) ? 1 : 0 };

    private readonly record struct Seat(Place Place, float X, float Y, long StruckAt);
}
