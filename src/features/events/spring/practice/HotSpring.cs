using Sauna;

namespace Lantern.Practice;

/// <summary>
/// The hot spring is open while its event runs. Whoever stays there learns, more in company and with his boats, and now and then a boar
/// comes to bathe as well.
/// </summary>
public sealed partial class HotSpring : Service
{
    private const string Name = "spring", Map = Maps.HotSpring;
    private const int Activity = 14, Ferryman = 10007;

    /// <summary>Seconds between two gains, the minutes of play that a whole event is worth, and how many events a day pay.</summary>
    private const int Breath = 10, WorthMinutes = 6, PaidEvents = 2;

    private const int InCompany = 20, AsVip = 10;

    public override int Function => 1198;

    private TimedEvents Timetable => World.Get<TimedEvents>();

    private Dictionary<long, Bather> Bathers => World.Keep<Bathing>().Bathers;

    private bool IsOpen => Timetable[Name].Runs;

    private Place Ground => World.Find(Map)!;

    private int TicksOfEvent => (int)Timetable[Name].Length.TotalSeconds / Breath;

    protected internal override void Start()
    {
        World.Get<Openings>().Add(Activity, JsonDB.Get_system_openDB(Function)!._t_level_active);
        // The ferryman rows there too.
        World.Get<Journeys>().Admit(Map, MayEnter);
    }

    protected internal override IEnumerable<BinaryMessage> Present(Player player)
    {
        if (player.Place is not null && player.Keep<Fleet>().Until.Count > 0) yield return Ship(player);
        if (player.Place == Ground && pairs.ContainsKey(player)) yield return Seat(player);
    }

    protected internal override void Arrived(Player player)
    {
        if (player.Place != Ground) Leave(player);
        if (player.Place != Ground || player.IsCompany) return;
        if (!IsOpen)
        {
            // He was away when it closed.
            World.After(0, () => SendHome(player));
            return;
        }
        if (!Bathers.TryGetValue(player.Role.Id, out var bather)) Bathers[player.Role.Id] = bather = new Bather();
        CallCompany();
        Tell(player);
        player.Tell(Gains(bather));
        // After the clock of a map that is always open.
        World.After(0, () => player.Tell(new cNotifyFBCountDown { limittime = Timetable.SecondsLeft(Name) }));
        AwaitInvitation(player, bather);
    }

    protected internal override void Left(Player player) => Leave(player);

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Name) return;
        AwaitBoss(FirstBoss);
        var (bathing, began) = (World.Keep<Bathing>(), timed.Ends - timed.Length);
        // One that a restart has broken off goes on.
        if (bathing.Began == began) return;
        bathing.Began = began;
        bathing.Bathers.Clear();
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name != Name) return;
        foreach (var player in pairs.Keys.ToArray()) Part(player);
        RemoveBoss();
        foreach (var player in Ground.Players.ToArray()) SendHome(player);
    }

    protected internal override void EverySecond()
    {
        if (!IsOpen || !Ground.Players.Any(player => !player.IsCompany)) return;
        WatchBoss();
        KeepTogether();
        if (World.Seconds % Breath != 0) return;
        foreach (var player in Ground.Players.Where(player => !player.IsCompany).ToArray()) Learn(player);
    }

    [Answer("sauna", 100)]
    private void Enter(Player player)
    {
        if (player.Place == Ground || !MayEnter(player)) return;
        var (x, y) = Ground.Beside(Ground.Row._trans_x, Ground.Row._trans_y);
        World.Get<Travel>().Arrive(player, Map, x, y);
    }

    private bool MayEnter(Player player) => player.Needs(Function)
        && (IsOpen || player.Refuse("SPRING_CLOSED", $"{Timetable.NextStart(Name):HH:mm}"))
        && (player is { Dead: false } && World.Get<Instances>().Of(player) is null || player.Refuse("INSTANCE_INSIDE"));

    /// <summary>One of his paid visits of the day goes to this event. False when none is left.</summary>
    private static bool TakeVisit(Player player, Bather bather)
    {
        if (bather.IsPaid) return true;
        var today = player.Today<SpringVisits>();
        if (today.GetValueOrDefault(Activity) >= PaidEvents)
        {
            if (!bather.IsWarned) player.Refuse("SPRING_ENOUGH");
            bather.IsWarned = true;
            return false;
        }
        today[Activity] = today.GetValueOrDefault(Activity) + 1;
        bather.IsPaid = true;
        player.Did(Deed.Played, Activity);
        return true;
    }

    private void Learn(Player player)
    {
        if (!Bathers.TryGetValue(player.Role.Id, out var bather) || !TakeVisit(player, bather)) return;
        var usual = Starter.ScaleAt(player.Level).Wage(Money.Experience, WorthMinutes).Count / TicksOfEvent;
        var (company, boats, vip) = (
            pairs.ContainsKey(player) ? usual * InCompany / 100 : 0, usual * Held(player).Sum(boat => boat._exp_rate) / 100,
            player.Role.VipLevel > 0 ? usual * AsVip / 100 : 0);
        var all = usual + company + boats + vip;
        (bather.Experience, bather.OfCompany, bather.OfBoats, bather.AsVip) =
            (bather.Experience + all, bather.OfCompany + company, bather.OfBoats + boats, bather.AsVip + vip);
        player.Reward(new Pile(Money.Experience, all));
        player.Tell(Gains(bather));
    }

    private static Msg_S2C_Sauna_Update_Exp_Info Gains(Bather bather) =>
        new() { nTotalExp = bather.Experience, nLoveExp = bather.OfCompany, nBoatExp = bather.OfBoats, nVipExp = bather.AsVip };

    private void Tell(Player player) => player.Tell(new Msg_S2C_Sauna_Update_Main_Info
    {
        nLoveSign = pairs.ContainsKey(player) ? 1 : 0, nLoveRate = InCompany, bossRefreshTime = SecondsToBoss,
        nBoatSign = Held(player).Any() ? 1 : 0, boatList = [.. Boats(player)],
    });

    private void Leave(Player player)
    {
        Part(player);
        if (player.IsCompany) return;
        World.After(0, () =>
        {
            if (!Ground.Players.Any(one => !one.IsCompany)) DismissCompany();
        });
    }

    private void SendHome(Player player)
    {
        if (player.Place != Ground) return;
        if (player.IsCompany)
        {
            World.Get<Company>().Dismiss(player);
            return;
        }
        var ferry = Starter.Spawns.Find(spawn => spawn.Kind == Ferryman)!;
        World.Get<Travel>().Arrive(player, ferry.Map, ferry.X + 2, ferry.Y);
    }

    /// <summary>In how many events of today he was paid.</summary>
    public sealed class SpringVisits : Daily;

    public sealed class Bathing
    {
        /// <summary>When the latest event began.</summary>
        public DateTimeOffset Began { get; set; }

        /// <summary>Everybody who has bathed in it, by role id.</summary>
        public Dictionary<long, Bather> Bathers { get; set; } = [];
    }

    public sealed class Bather
    {
        public int Experience { get; set; }

        public int OfCompany { get; set; }

        public int OfBoats { get; set; }

        public int AsVip { get; set; }

        /// <summary>This event counts as one of his day.</summary>
        public bool IsPaid { get; set; }

        public bool IsWarned { get; set; }

        /// <summary>One of the company has asked him to share a boat.</summary>
        public bool IsAsked { get; set; }

        public bool HasPrize { get; set; }
    }
}
