using Sauna;

namespace Lantern.Practice;

// Boats are his for some days or for good, and carry him over the water of the spring.
public sealed partial class HotSpring
{
    private const int ForGood = -1, Minute = 60;

    [Answer("sauna", 101)]
    private void BoatHasExpired(Player player) => Sail(player);

    [Answer("sauna", 102)]
    private void Buy(Player player, Msg_C2S_Sauna_Buy_Boat ask)
    {
        if (JsonDB.Get_sauna_boatDB(ask.nBoatID) is not { } boat) return;
        var fleet = player.Keep<Fleet>();
        if (player.Place != Ground) player.Refuse("D_C_L_10601");
        else if (SecondsLeft(fleet, boat._id) != 0) player.Refuse("SPRING_HAS_BOAT");
        else if (player.Pay(new Pile(boat._price._key, boat._price._value)))
        {
            var minutes = JsonDB.Get_fashionsystemDB(boat._fashion_id)?._time ?? 0;
            fleet.Until[boat._id] = minutes == 0 ? ForGood : World.Seconds + minutes * Minute;
            fleet.InUse = boat._id;
            Sail(player);
        }
    }

    [Answer("sauna", 107)]
    private void Use(Player player, Msg_C2S_Change_Fashion ask)
    {
        var fleet = player.Keep<Fleet>();
        if (player.Place != Ground) player.Refuse("D_C_L_10601");
        else if (SecondsLeft(fleet, ask.id) != 0)
        {
            fleet.InUse = ask.id;
            Sail(player);
        }
    }

    private void Sail(Player player)
    {
        if (player.Place != Ground) return;
        Tell(player);
        if (pairs.TryGetValue(player, out var pair)) Show(pair);
        else Ground.Tell(Ship(player));
    }

    private IEnumerable<sauna_boatDB> Held(Player player) =>
        JsonDB.sauna_boatDBDict.Values.Where(boat => SecondsLeft(player.Keep<Fleet>(), boat._id) != 0);

    private IEnumerable<BoatInfo> Boats(Player player)
    {
        var fleet = player.Keep<Fleet>();
        return Held(player).Select(boat => new BoatInfo
        {
            id = boat._id, remainTime = SecondsLeft(fleet, boat._id), dress = boat._id == fleet.InUse ? 1 : 0,
        });
    }

    /// <summary>-1 for good, 0 when it is not his.</summary>
    private int SecondsLeft(Fleet fleet, int boat) =>
        !fleet.Until.TryGetValue(boat, out var until) ? 0 : until == ForGood ? ForGood : Math.Max(0, until - World.Seconds);

    private int ModelOf(Player player)
    {
        var fleet = player.Keep<Fleet>();
        return SecondsLeft(fleet, fleet.InUse) == 0 ? 0 : ModelOf(JsonDB.Get_sauna_boatDB(fleet.InUse));
    }

    private static int ModelOf(sauna_boatDB? boat) => boat is null ? 0 : JsonDB.Get_fashionsystemDB(boat._fashion_id)?._avata ?? 0;

    /// <summary>Elsewhere he has none. Two need one even if neither of them owns any.</summary>
    private S_C_UpdateShipInfo_Ntfy Ship(Player player)
    {
        var model = player.Place == Ground ? ModelOf(player) : 0;
        if (model == 0 && pairs.ContainsKey(player)) model = ModelOf(JsonDB.sauna_boatDBDict.Values.First());
        return new S_C_UpdateShipInfo_Ntfy { id = (int)player.Id, mShipID = model };
    }

    public sealed class Fleet
    {
        /// <summary>By boat: the second at which it is given back, or -1.</summary>
        public Dictionary<int, int> Until { get; set; } = [];

        public int InUse { get; set; }
    }
}
