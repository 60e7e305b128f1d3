using Mount;

namespace Lantern.Practice;

/// <summary>On a mount with two seats one drives, and another sits behind him and goes where he goes.</summary>
public sealed class SharedRides : Service
{
    private const int Drives = 1, Sits = 2;

    /// <summary>Milliseconds until one of the company answers.</summary>
    private const int Thinking = 1500;

    /// <summary>Seconds between two looks around, and between two points of a tour.</summary>
    private const int Glance = 4, Pause = 8;

    /// <summary>Seconds after which one of the company lets his guest off: his quests wait.</summary>
    private const int TourTime = 40;
    private const float Near = 12;
    private const int Tour = 12;

    private readonly Dictionary<Player, Ride> rides = [];

    /// <summary>Who has asked whom.</summary>
    private readonly HashSet<(Player By, Player To)> asked = [];

    /// <summary>Who stood beside a driver when he last looked.</summary>
    private readonly Dictionary<Player, (Player Who, float X, float Y)> beside = [];

    public override int Function => Functions.Riding;

    /// <summary>Sits behind somebody.</summary>
    public bool IsGuest(Player player) => rides.GetValueOrDefault(player)?.Guest == player;

    public static bool HasTwoSeats(int model) => model is >= 36400 and <= 36500;

    /// <summary>Puts both on their feet.</summary>
    [Answer("mount", 202)]
    public void End(Player player)
    {
        if (!rides.Remove(player, out var ride)) return;
        rides.Remove(ride.Other(player));
        foreach (var one in (Player[])[ride.Driver, ride.Guest])
        {
            (one.Place ?? ride.Place).Tell(new S_C_DoubleMount_State_Ntfy { info = new() { nSrcID = (int)one.Id, szTName = "" } });
            if (one.IsCompany)
            {
                World.Get<Mounts>().Sit(one, false);
                World.Get<Company>().Dismiss(one);
            }
            else if (one == ride.Guest && one.Place == ride.Place) World.Get<Walking>().Put(one, one.X, one.Y);
        }
    }

    protected internal override IEnumerable<BinaryMessage> Present(Player player) => rides.ContainsKey(player) ? [Seat(player)] : [];

    protected internal override void Left(Player player)
    {
        if (rides.GetValueOrDefault(player) is { } ride) ride.Other(player).Alert(Starter.Say("MOUNTS_RIDE_LEFT", player.Name));
        End(player);
        foreach (var (by, _) in asked.Where(one => one.To == player && one.By.IsCompany)) World.Get<Company>().Dismiss(by);
        asked.RemoveWhere(one => one.By == player || one.To == player);
        beside.Remove(player);
    }

    /// <summary>Another land is reached alone, and so is wherever a guest has himself taken.</summary>
    protected internal override void Arrived(Player player)
    {
        if (rides.TryGetValue(player, out var ride) && (player.Place != ride.Place || player == ride.Guest)) End(player);
    }

    /// <summary>The guest is where his driver is.</summary>
    protected internal override void Step()
    {
        foreach (var ride in rides.Values.Distinct().ToArray())
        {
            if (ride.Driver.Dead || ride.Guest.Dead || !HasTwoSeats(Mounts.ModelOf(ride.Driver))) End(ride.Driver);
            else (ride.Guest.X, ride.Guest.Y) = (ride.Driver.X, ride.Driver.Y);
        }
    }

    protected internal override void EverySecond()
    {
        if (World.Seconds % Glance != 0) return;
        foreach (var driver in World.Get<Company>().With("driver"))
        {
            // Who has come to a party or a fight offers no tours.
            if (World.Get<Instances>().Of(driver) is not null) continue;
            if (IsFree(driver)) LookAround(driver);
            else if (rides.GetValueOrDefault(driver) is not { } ride || ride.Driver != driver) continue;
            else if (World.Seconds >= ride.Began + TourTime) End(driver);
            else if (World.Seconds % Pause == 0) GoOn(driver);
        }
    }

    protected internal override void Furnish(Player player) => player.Keep<RideManners>().AskedOn = DateOnly.MaxValue;

    /// <summary>Has a driver come and ask.</summary>
    [Command("ride")]
    private void Hail(Player player)
    {
        if (player.Place is not { } place || World.Get<Company>().With("driver").FirstOrDefault(IsFree) is not { } driver) return;
        Ask(World.Get<Company>().Call(driver, place, player.X + 2, player.Y), player);
    }

    [Answer("mount", 200)]
    private void Invite(Player player, Msg_C2S_Mount_Notify_Love ask)
    {
        var other = player.Place?.Players.FirstOrDefault(one => one.Role.Id.ToString() == ask.strTargetRoleID);
        if (other is null || other == player) player.Refuse("F_A_P_L_10959");
        else if (player.Place!.NoRiding) player.Refuse("CanNotUpMountTips");
        else if (!HasTwoSeats(Mounts.ModelOf(player))) player.Refuse("MOUNTS_ONE_SEAT");
        else if (!IsFree(player) || !IsFree(other)) player.Refuse("MOUNTS_RIDE_TAKEN");
        else if (Relations.Blocks(other, player.Role)) player.Refuse("FRIEND_NO_REQUESTS", other.Name);
        else
        {
            Ask(player, other);
            if (!other.IsCompany) player.Alert(Starter.Say("MOUNTS_RIDE_ASKED", other.Name));
        }
    }

    [Answer("mount", 201)]
    private void Agree(Player player, Msg_C2S_Mount_Agree_Love answer)
    {
        if (Asker(player, answer.strInviteRoleID) is not { } by)
        {
            player.Refuse("WORLD_ANSWER_LATE");
            return;
        }
        if (by.Place == player.Place && IsFree(by) && IsFree(player) && HasTwoSeats(Mounts.ModelOf(by)))
        {
            Begin(new Ride(by, player, by.Place!, World.Seconds));
            return;
        }
        player.Refuse(by.Place == player.Place ? "MOUNTS_RIDE_TAKEN" : "F_A_P_L_10959");
        if (by.IsCompany && !rides.ContainsKey(by)) World.Get<Company>().Dismiss(by);
    }

    [Answer("mount", 203)]
    private void Decline(Player player, Msg_C2S_Mount_Forbid_Love answer)
    {
        if (Asker(player, answer.strInviteRoleID) is not { } by) return;
        if (by.IsCompany) World.Get<Company>().Dismiss(by);
        else by.Refuse("MOUNTS_RIDE_DECLINED", player.Name);
    }

    private bool IsFree(Player player) => player is { Dead: false, Place.NoRiding: false } && !rides.ContainsKey(player);

    /// <summary>Every invitation is answered once.</summary>
    private Player? Asker(Player player, string? role)
    {
        var by = asked.FirstOrDefault(one => one.To == player && one.By.Role.Id.ToString() == role).By;
        asked.Remove((by, player));
        return by;
    }

    private void Ask(Player by, Player to)
    {
        asked.Add((by, to));
        if (by.IsCompany)
        {
            // He comes over, with both hands on the reins.
            World.Get<Company>().Send(by, to.X + 1, to.Y);
            World.Get<Company>().KeepPeace(by);
        }
        var role = by.Role.Id.ToString();
        if (to.IsCompany) World.After(Thinking, () => Agree(to, new() { strInviteRoleID = role }));
        else to.Tell(2012, 1, new Msg_S2C_Mount_Be_Notify_Love { strSrcRoleID = role, strSrcRoleName = by.Name });
    }

    private void Begin(Ride ride)
    {
        (rides[ride.Driver], rides[ride.Guest]) = (ride, ride);
        if (ride.Guest.IsCompany)
        {
            World.Get<Company>().Follow(ride.Guest, ride.Driver);
            World.Get<Company>().KeepPeace(ride.Guest);
        }
        World.Get<Mounts>().Sit(ride.Driver, true);
        World.Get<Walking>().Put(ride.Guest, ride.Driver.X, ride.Driver.Y);
        ride.Place.Tell(Seat(ride.Guest));
        ride.Place.Tell(Seat(ride.Driver));
        if (ride.Driver.IsCompany) GoOn(ride.Driver);
    }

    private S_C_DoubleMount_State_Ntfy Seat(Player player)
    {
        var ride = rides[player];
        var other = ride.Other(player);
        return new()
        {
            info = new()
            {
                nSrcID = (int)player.Id, nState = ride.Driver == player ? Drives : Sits,
                nTargetID = (int)other.Id, nSrcMountID = Mounts.ModelOf(ride.Driver),
                szTName = other.Name, nTJob = other.Role.Job, nTGender = other.Role.Gender, nTCloth = Looks.Cloth(other.Role),
                nTWeapon = Looks.Weapon(other.Role), nTWing = Looks.Of(other).GetValueOrDefault(Looks.Wings),
            },
        };
    }

    /// <summary>One of the company shows his guest around.</summary>
    private void GoOn(Player driver)
    {
        var (x, y) = World.Get<Company>().PartOf(driver.Role) is { Way: [_, ..] way } part && part.Map == driver.Place!.Id
            ? way[World.Chance.Next(way.Length)] : (Aside(driver.X), Aside(driver.Y));
        World.Get<Company>().Send(driver, x, y);

        float Aside(float from) => from + World.Chance.Next(-Tour, Tour + 1);
    }

    /// <summary>Whoever stands idle beside him is asked along, once a day.</summary>
    private void LookAround(Player driver)
    {
        var today = DateOnly.FromDateTime(World.Time.DateTime);
        var who = driver.Place!.Around<Player>(driver.X, driver.Y, Near)
            .Where(one => !one.IsCompany && Serves(one) && one.Keep<RideManners>().AskedOn < today)
            .FirstOrDefault(one => IsFree(one) && !IsFighting(one));
        if (who is not null && beside.GetValueOrDefault(driver) == (who, who.X, who.Y))
        {
            who.Keep<RideManners>().AskedOn = today;
            Ask(driver, who);
        }
        if (who is null) beside.Remove(driver);
        else beside[driver] = (who, who.X, who.Y);
    }

    private static bool IsFighting(Player player) =>
        player.Place!.Around<Monster>(player.X, player.Y, Near).Any(monster => monster.Grudges.ContainsKey(player));

    private sealed record Ride(Player Driver, Player Guest, Place Place, long Began)
    {
        public Player Other(Player one) => one == Driver ? Guest : Driver;
    }

    public sealed class RideManners
    {
        /// <summary>The day on which one of the company last invited him.</summary>
        public DateOnly AskedOn { get; set; }
    }
}
