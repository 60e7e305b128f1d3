using GodPowerEquip;

namespace Lantern.Practice;

/// <summary>
/// What the bosses of god power take, and how many of their rewards a day has. One point comes back at a time, all of them in a
/// day; more can be bought.
/// </summary>
public sealed class GodPowerEnergy : Service
{
    private const int Day = 24 * 60 * 60;

    /// <summary>Keys of the day's counts.</summary>
    private const int Bought = 1, Rewarded = 2;

    public override int Function => 2213;

    public static int Most => Public._energyMax;

    private static GodPowerEquipPublicDB Public => JsonDB.Get_GodPowerEquipPublicDB(1) ?? new();

    private static int Pace => Day / Math.Max(1, Public._dailyGetEnergy);

    public int Of(Player player) => Renewed(player).Points;

    /// <summary>Seconds until the next point; 0 when he has all.</summary>
    public int NextIn(Player player) =>
        Renewed(player) is { } energy && energy.Points < Most ? Math.Max(1, Pace - (World.Seconds - energy.Since)) : 0;

    /// <summary>Takes some and tells him what is left; false, and he is told why, when he has too little.</summary>
    public bool Spend(Player player, int points)
    {
        var energy = Renewed(player);
        if (energy.Points < points) return player.Refuse("GODPOWER_NO_ENERGY", points);
        if (energy.Points >= Most) energy.Since = World.Seconds;
        energy.Points -= points;
        Tell(player);
        return true;
    }

    /// <summary>One purchase, at the price that he was told.</summary>
    public bool Buy(Player player)
    {
        var (left, price) = Offer(player);
        if (left < 1) return player.Refuse("GODPOWER_NO_PURCHASES");
        if (!player.Pay(Costs.InJade(player, price))) return false;
        player.Today<GodPowerDay>()[Bought] = player.Today<GodPowerDay>().GetValueOrDefault(Bought) + 1;
        Renewed(player).Points += Public._buyGetEnergy;
        Tell(player);
        return true;
    }

    /// <summary>How often today he still gets something for taking part in a boss's fall.</summary>
    public int AwardsLeft(Player player) => Math.Max(0, Public._partInCount - player.Today<GodPowerDay>().GetValueOrDefault(Rewarded));

    /// <summary>Counts one of them; false when none is left.</summary>
    public bool TakeAward(Player player)
    {
        if (AwardsLeft(player) < 1) return false;
        player.Today<GodPowerDay>()[Rewarded] = player.Today<GodPowerDay>().GetValueOrDefault(Rewarded) + 1;
        TellAwards(player);
        return true;
    }

    public void Tell(Player player) => player.Tell(Tale(player));

    internal S_C_RefreshEnergyData Tale(Player player)
    {
        var (left, price) = Offer(player);
        return new() { nEnergy = Of(player), nRemainBuyEnergyCnt = left, nBuyEnergyPrice = price };
    }

    protected internal override void NewDay(Player player, int days)
    {
        Tell(player);
        TellAwards(player);
    }

    private void TellAwards(Player player) => player.Tell(new S_C_RefreshPartInAwardsCount { nPartInAwardsCnt = AwardsLeft(player) });

    private static (int Left, int Price) Offer(Player player)
    {
        var (prices, bought) = (Parse.Numbers(Public._buyPrice).ToArray(), player.Today<GodPowerDay>().GetValueOrDefault(Bought));
        return (Math.Max(0, Public._buyEnergyCount - bought), prices.Length == 0 ? 0 : prices[Math.Min(bought, prices.Length - 1)]);
    }

    /// <summary>Whoever begins has all. What was bought above that is kept, and nothing comes back until it is spent.</summary>
    private GodPowerPoints Renewed(Player player)
    {
        var (energy, now) = (player.Keep<GodPowerPoints>(), World.Seconds);
        if (energy.Since == 0) (energy.Points, energy.Since) = (Most, now);
        var (had, gained) = (energy.Points, Math.Max(0, now - energy.Since) / Pace);
        energy.Points = Math.Max(had, Math.Min(Most, had + gained));
        energy.Since += gained * Pace;
        // Clients count the seconds until the next point, not the points.
        if (energy.Points > had) Tell(player);
        return energy;
    }

    /// <summary>The points that are left, and when the last came back, in seconds since 1970.</summary>
    public sealed class GodPowerPoints
    {
        public int Points { get; set; }

        public int Since { get; set; }
    }

    /// <summary>What was bought and rewarded today.</summary>
    public sealed class GodPowerDay : Daily;
}
