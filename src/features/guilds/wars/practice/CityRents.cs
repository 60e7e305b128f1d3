using GuildDomainWar;

namespace Lantern.Practice;

/// <summary>What a city yields each day: money for the guild, which an officer fetches, and something for each member.</summary>
public sealed class CityRents : Service
{
    private const int Reward = 107802, ForGuild = 1;
    private const int CannotTake = 0, CanTake = 1, Taken = 2;

    /// <summary>Hundredths of a percent: all of it, and what each raid of yesterday takes away. Half stays in any case.</summary>
    private const int Whole = 10000, LostByRaid = 1000, Least = 5000;

    private Guilds Guilds => World.Get<Guilds>();

    private CityBook Book => World.Get<Domains>().Book;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (Guilds.Of(player) is not { City.Length: > 0 } guild) return;
        if (StateOf(player) == CanTake || StateOf(player, guild) == CanTake) points[Reward] = 1;
    }

    [Answer("GuildDomainWar", 107)]
    private void Show(Player player)
    {
        if (Guilds.Of(player) is not { City.Length: > 0 } guild)
        {
            player.Tell(new S_C_DomainAwardsPanel());
            return;
        }
        var city = Book.Of(guild.City);
        player.Tell(new S_C_DomainAwardsPanel
        {
            sDomainId = guild.City, nCaptureDays = World.Get<Domains>().DaysHeld(guild.City),
            nCapTimes = city.Chronicle.Count(capture => capture.Guild == guild.FullName),
            nYesterdayCapTimes = city.RaidsYesterday, nGuildMoneyAddMult = ShareOf(guild), nPersonAwardsAddMult = ShareOf(guild),
            nGuildMoneyState = StateOf(player, guild), nPersonState = StateOf(player), nDaily5Title = Guilds.TitleOf(player.Role),
        });
    }

    [Answer("GuildDomainWar", 108)]
    private void Claim(Player player, C_S_GetDomainAwards ask)
    {
        if (Guilds.With(player) is not { } guild || !player.Needs(Reward)) return;
        if (Pay(player, guild, ask.nType)) player.Tell(new S_C_GetDomainAwardsSucc { nType = ask.nType, nState = Taken });
        // Since his page came, the city may have fallen, or another officer has fetched the money.
        else Show(player);
    }

    private bool Pay(Player player, Guild guild, int type)
    {
        if (JsonDB.Get_GuildDomainWarCfgDB(guild.City) is not { } row) return player.Refuse("CITY_NONE");
        if (type == ForGuild)
        {
            if (Guilds.With(player, rights => rights._getGuildDomainWarAward == 1) is null) return false;
            if (StateOf(player, guild) != CanTake) return false;
            guild.Keep<CityRent>().Day = World.Get<Days>().Today;
            player.Reward(new Pile(Guilds.Funds, CityYield.Funds(row, ShareOf(guild))));
            return true;
        }
        if (StateOf(player) != CanTake) return false;
        player.Today<CityShares>()[0] = 1;
        var (share, title) = (ShareOf(guild), Guilds.TitleOf(player.Role));
        player.Reward(
            new(Money.Silver, CityYield.Silver(row, share, title)),
            new(Money.Experience, CityYield.Experience(row, share, title, player.Level)));
        return true;
    }

    private int ShareOf(Guild guild) => Math.Max(Least, Whole - LostByRaid * Book.Of(guild.City).RaidsYesterday);

    private int StateOf(Player player, Guild guild)
    {
        if (Guilds.RightsOf(player) is not { _getGuildDomainWarAward: 1 }) return CannotTake;
        return guild.Keep<CityRent>().Day == World.Get<Days>().Today ? Taken : CanTake;
    }

    private static int StateOf(Player player) => player.Today<CityShares>().ContainsKey(0) ? Taken : CanTake;

    public sealed class CityRent
    {
        /// <summary>When it was fetched last.</summary>
        public int Day { get; set; } = -1;
    }

    public sealed class CityShares : Daily;
}
