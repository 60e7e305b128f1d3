namespace Lantern.Practice;

// The cart itself: driven, or standing somewhere.
public sealed partial class Escorts
{
    private const int Driving = 2, Beside = 1;
    private const float GateReach = 14, BesideIt = 2.4f;

    /// <summary>Where each driver was last, to know whether he has driven from there.</summary>
    private readonly Dictionary<Player, (string Map, float X, float Y)> road = [];
    private readonly Dictionary<Player, ParkedCart> parked = [];

    /// <summary>Who has heard that his cart waits for him: once, not on every map.</summary>
    private readonly HashSet<Player> reminded = [];

    protected internal override void EverySecond()
    {
        foreach (var player in road.Keys.ToArray()) Note(player);
    }

    protected internal override void Arrived(Player player)
    {
        var cart = CartOf(player);
        if (!cart.Exists || player.IsCompany) return;
        if (cart.IsDriven && road.TryGetValue(player, out var last) && !HasDriven(player, last)) Leave(player, last.Map, last.X, last.Y);
        if (cart.IsDriven) Note(player);
        else
        {
            Stand(player);
            if (player.Place!.Id != cart.Map && player.Place is { IsPrivate: false } && reminded.Add(player)) Remind(player, WaitingEvent);
        }
    }

    protected internal override void Left(Player player)
    {
        road.Remove(player);
        reminded.Remove(player);
        if (parked.Remove(player, out var cart)) cart.Place?.Remove(cart);
    }

    /// <summary>Whoever falls while driving is robbed. The cart stays, half empty.</summary>
    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is not Player { Dead: true } player || !CartOf(player).IsDriven) return;
        CartOf(player).IsRobbed = true;
        Leave(player, player.Place!.Id, player.X, player.Y);
        TellCart(player);
        Remind(player, RobbedEvent);
        // He reads it when he has risen. In town the other reminder would take its place.
        reminded.Add(player);
    }

    private static void Remind(Player player, int what) => player.Tell(new EscortItem.S_C_EventPopWindow { nType = what });

    private static cNtyEscortCarInfo Shown(Player player, bool anew)
    {
        var cart = CartOf(player);
        return new cNtyEscortCarInfo
        {
            uid = (int)player.Id, status = !cart.Exists ? 0 : cart.IsDriven ? Driving : Beside,
            carQua = cart.Quality, isChangeQua = anew ? 1 : 0, carState = cart.IsRobbed ? 1 : 0,
        };
    }

    private EscortItem.TaskInfo Counts(Player player)
    {
        var done = DoneToday(player);
        return new() { nGetTaskNum = done, nRemainGetTaskNum = Math.Max(0, PerDay - done) };
    }

    private static EscortItem.EscortCarPos? PlaceOf(Player player) =>
        CartOf(player) is { Exists: true, IsDriven: false } cart ? new() { sMapId = cart.Map, x = cart.X, y = cart.Y } : null;

    private static EscortItem.EscortCarInfo? StateOf(Player player)
    {
        var cart = CartOf(player);
        if (!cart.Exists) return null;
        return new()
        {
            nEscortCarQua = cart.Quality, nChangeNum = cart.Changes,
            // A robbed one cannot be changed, so nobody is led to the wheelwright with it.
            nGetChangeFlag = cart.HasChanged || cart.IsRobbed ? 1 : 0, nEscortCarState = cart.IsRobbed ? 1 : 0,
        };
    }

    private static void TellCart(Player player) => player.Tell(new EscortItem.S_C_UpdateEscortCarInfo { escortCarData = StateOf(player) });

    /// <summary>Through a gate, on his wheels.</summary>
    private static bool HasDriven(Player player, (string Map, float X, float Y) last)
    {
        var ways = JsonDB.mapconnectDBDict.Values.Where(way => way._srcmapid == last.Map && way._tomapid == player.Place!.Id);
        return ways.Any(way => WasBefore(way) && player.Distance(way._tomapx, way._tomapy) < GateReach);

        bool WasBefore(mapconnectDB way) => MathF.Abs(way._srcmapx - last.X) + MathF.Abs(way._srcmapy - last.Y) < GateReach * 2;
    }

    private void Note(Player player)
    {
        if (player.Place is { } place) road[player] = (place.Id, player.X, player.Y);
    }

    private void Drive(Player player, bool on)
    {
        CartOf(player).IsDriven = on;
        if (on) Note(player);
        else road.Remove(player);
        reminded.Remove(player);
        if (parked.Remove(player, out var standing)) standing.Place?.Remove(standing);
        player.Renew();
        player.Place?.Tell(Shown(player, anew: false));
        World.Get<Walking>().Show(player);
    }

    private void Leave(Player player, string map, float x, float y)
    {
        var cart = CartOf(player);
        (cart.Map, cart.X, cart.Y) = (map, x, y);
        // He steps down beside it, not into it.
        if (player.Place is { } place && place.Id == map)
        {
            var left = (player.Direction + 2) * MathF.PI / 4;
            (cart.X, cart.Y) = place.Footing.Stop(x, y, x + MathF.Sin(left) * BesideIt, y - MathF.Cos(left) * BesideIt);
        }
        Drive(player, false);
        player.Tell(new EscortItem.S_C_EscortCarPos { escortCarPos = PlaceOf(player) });
        Stand(player);
    }

    private void LoseCart(Player player)
    {
        CartOf(player).Exists = false;
        Drive(player, false);
        TellCart(player);
    }

    /// <summary>Puts it where he has left it; it is there as long as he is in the world.</summary>
    private void Stand(Player player)
    {
        var cart = CartOf(player);
        if (parked.ContainsKey(player) || World.Find(cart.Map) is not { } place) return;
        place.Add(parked[player] = new ParkedCart(player, cart));
    }

    public sealed class EscortCart
    {
        /// <summary>He has one.</summary>
        public bool Exists { get; set; }

        public int Quality { get; set; }

        /// <summary>What was taken along in place of a plain load.</summary>
        public int Load { get; set; }

        public int Changes { get; set; }

        /// <summary>He has been to the wheelwright, or did not want to.</summary>
        public bool HasChanged { get; set; }

        public bool IsDriven { get; set; }

        public bool IsRobbed { get; set; }

        public string Map { get; set; } = "";

        public float X { get; set; }

        public float Y { get; set; }

        internal void Begin(int load)
        {
            (Exists, Quality, Load) = (true, 0, load);
            (Changes, IsRobbed, HasChanged) = (0, false, false);
        }
    }

    /// <summary>A cart without its driver. Nobody can hurt it.</summary>
    private sealed class ParkedCart : Thing
    {
        private readonly int model;
        private readonly long owner;

        public ParkedCart(Player player, EscortCart cart)
        {
            (Name, X, Y, Direction, owner) = (player.Name, cart.X, cart.Y, player.Direction, player.Role.Id);
            model = JsonDB.Get_EscortCarCfgDB(cart.Quality)!._model;
        }

        public override ThingKind Kind => ThingKind.Monster;

        public override IEnumerable<BinaryMessage> Introduce()
        {
            var meet = Meet();
            (meet.mCloth, meet.mWeapon, meet.mNameHeight, meet.mHp, meet.mMaxHp) = (model, -1, 130, 1, 1);
            yield return meet;
            yield return new cNotifyMonsterAddInfo { id = Id, mLevel = 1, mMonsterTypeID = Parse.Number(Starter.Setting("EscortCarId")) };
            yield return new cNotifyEscortCarOwner { id = (int)Id, escortCarOwnerId = owner };
        }
    }
}
