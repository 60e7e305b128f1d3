using GuildDomainWar;

namespace Lantern.Practice;

/// <summary>The cities of the nations, the guilds that hold them, and those that bid for them.</summary>
public sealed class Domains : Service
{
    /// <summary>The war for a city opens at that level.</summary>
    public const int War = 35;

    private const int OpensAt = 46, LongestChronicle = 20, SecondsOfDay = 86400;

    private static readonly (string City, string Guild)[] FirstHolders =
        [(Maps.RoyalCity, "Last Ferry"), (Maps.RoyalCity + "1", "Quiet Reeds"), (Maps.RoyalCity + "2", "Iron Kettle")];

    public CityBook Book => World.Keep<CityBook>();

    private Guilds Guilds => World.Get<Guilds>();

    /// <summary>The guild that offers most comes first; of equal ones the older.</summary>
    public List<Guild> Bidders(string city) =>
        [.. Book.Of(city).Bids.OrderByDescending(bid => bid.Value).Select(bid => Guilds.Find(bid.Key)).OfType<Guild>()];

    /// <summary>The city that a guild bids for; empty for none.</summary>
    public string BidOf(Guild guild) => Book.Cities.FirstOrDefault(city => city.Value.Bids.ContainsKey(guild.Id)).Key ?? "";

    public int DaysHeld(string city) => Guilds.HolderOf(city) is null ? 0 : (World.Seconds - Book.Of(city).Since) / SecondsOfDay + 1;

    /// <summary>A guild takes a city, and gives up the one that it had.</summary>
    public void Take(string city, Guild guild)
    {
        Guilds.Give(city, guild);
        var record = Book.Of(city);
        record.Since = World.Seconds;
        record.Chronicle.Insert(0, new Capture(World.Seconds, World.Characters.Find(guild.Leader)?.Nation ?? 0, guild.FullName));
        if (record.Chronicle.Count > LongestChronicle) record.Chronicle.RemoveAt(LongestChronicle);
        foreach (var player in World.Players.Where(player => !player.IsCompany)) player.Tell(Holders());
    }

    /// <summary>Puts a guild's money on a city. The first bid of all declares the war.</summary>
    public void Bid(Guild guild, string city, int money)
    {
        Book.Of(city).Bids[guild.Id] = money;
        World.Get<TimedEvents>().Declare(CityWars.Event);
        var news = Starter.Say("CITY_DECLARED", guild.Name, JsonDB.Get_GuildDomainWarCfgDB(city)!._name);
        // Whoever has bid too may want to offer more.
        foreach (var concerned in Bidders(city).Append(Guilds.HolderOf(city))) Call(concerned, news);
        World.Get<CityWars>().TellLists();
    }

    /// <summary>A guild that is no more does not bid. The war is off if nobody else does.</summary>
    internal void Withdraw(Guild guild)
    {
        var city = BidOf(guild);
        if (city.Length == 0) return;
        Book.Of(city).Bids.Remove(guild.Id);
        if (Book.Cities.Values.All(other => other.Bids.Count == 0)) World.Get<TimedEvents>().Cancel(CityWars.Event);
        World.Get<CityWars>().TellLists();
    }

    protected internal override void Start() => World.Get<Openings>().Add(War, OpensAt);

    protected internal override void CompanyArrived() => World.After(0, () =>
    {
        if (Book.IsSeeded) return;
        Book.IsSeeded = true;
        foreach (var (city, name) in FirstHolders)
        {
            if (Guilds.Find(name) is { } guild && Guilds.HolderOf(city) is null) Take(city, guild);
        }
    });

    protected internal override void Greet(Player player) => player.Tell(Holders());

    protected internal override void DayTurned(int days)
    {
        foreach (var city in Book.Cities.Values) (city.RaidsYesterday, city.RaidsToday) = (days == 1 ? city.RaidsToday : 0, 0);
    }

    [Answer("GuildDomainWar", 100)]
    private void List(Player player) => player.Tell(new S_C_DomainPanelData
    {
        sMyBidDomainId = Guilds.Of(player) is { } own ? BidOf(own) : "",
        domainList = [.. JsonDB.GuildDomainWarCfgDBDict.Keys.Select(Describe)],
    });

    /// <summary>The map of an area asks this too, for places that are no cities.</summary>
    [Answer("GuildDomainWar", 101)]
    private void Tell(Player player, C_S_GetDomainInfo ask)
    {
        var map = ask.sDomainId ?? "";
        var chronicle = Book.Cities.GetValueOrDefault(map)?.Chronicle ?? [];
        player.Tell(new S_C_DomainInfo
        {
            sDomainId = map, sCaptureDomainGuildName = Guilds.HolderOf(map)?.FullName ?? "",
            nCaptureDays = DaysHeld(map), capRcd = [.. chronicle.Select(Describe)],
        });
    }

    [Answer("GuildDomainWar", 102)]
    private void ShowTerms(Player player, C_S_GetDeclareWarPanel ask)
    {
        if (JsonDB.Get_GuildDomainWarCfgDB(ask.sDomainId ?? "") is not { } row) return;
        player.Tell(new S_C_DeclareWarPanel
        {
            sDomainId = row._sDomainId, sCaptureDomainGuildName = Guilds.HolderOf(row._sDomainId)?.FullName ?? "",
            nMinMoney = Lowest(row, Guilds.Of(player)), sMyGuildDomainId = Guilds.Of(player)?.City ?? "",
            sBidGuildName = [.. Bidders(row._sDomainId).Select(guild => guild.FullName)],
        });
    }

    [Answer("GuildDomainWar", 103)]
    private void Offer(Player player, C_S_Bid ask)
    {
        if (JsonDB.Get_GuildDomainWarCfgDB(ask.sDomainId ?? "") is not { } row) return;
        if (!player.Needs(War) || Guilds.With(player) is not { } guild) return;
        var (city, elsewhere) = (row._sDomainId, BidOf(guild));
        var before = Book.Of(city).Bids.GetValueOrDefault(guild.Id);
        if (Guilds.TitleOf(player.Role) != Guilds.Leader) player.Refuse("OFFICE_E");
        else if (row._country != player.Role.Nation) player.Refuse("CITY_FOREIGN");
        else if (guild.City == city) player.Refuse("CITY_OWN");
        else if (World.Get<TimedEvents>()[CityWars.Event].Runs) player.Refuse("CITY_TOO_LATE");
        else if (elsewhere != "" && elsewhere != city) player.Refuse("CITY_ONE_BID", JsonDB.Get_GuildDomainWarCfgDB(elsewhere)!._name);
        else if (ask.nMoney < Lowest(row, guild)) player.Refuse("LOW_P_T", row._name, Lowest(row, guild));
        else if (!Guilds.Spend(guild, ask.nMoney - before, player)) player.Refuse("GUILD_FUNDS_SHORT");
        else Bid(guild, city, ask.nMoney);
    }

    /// <summary>Members fly to their own city.</summary>
    [Answer("GuildDomainWar", 106)]
    private void Fly(Player player, C_S_EnterGuildDomain ask)
    {
        if (Guilds.With(player) is not { } guild || string.IsNullOrEmpty(ask.sDomainId)) return;
        if (guild.City != ask.sDomainId) player.Refuse("CITY_NOT_YOURS");
        else if (player.MayBeCarriedOff() && JsonDB.Get_mapinfoDB(guild.City) is { } map)
        {
            World.Get<Travel>().Arrive(player, guild.City, map._trans_x, map._trans_y);
        }
    }

    /// <summary>More than others have offered.</summary>
    private int Lowest(GuildDomainWarCfgDB row, Guild? guild)
    {
        var others = Book.Of(row._sDomainId).Bids.Where(bid => bid.Key != guild?.Id);
        return others.Select(bid => bid.Value + 1).Append(row._minBid).Max();
    }

    /// <summary>Tells all members who are here.</summary>
    internal void Call(Guild? guild, string text)
    {
        if (guild is null) return;
        foreach (var member in Guilds.Here(guild)) member.Tell(Herald.Note(text));
    }

    private S_C_UpdateDomainBelong Holders()
    {
        var holders = Guilds.All.Where(guild => guild.City.Length > 0);
        return new() { list = [.. holders.Select(guild => new DomainBelongNode { sDomainId = guild.City, sGuildName = guild.FullName })] };
    }

    private DomainPanelNode Describe(string map)
    {
        var city = Book.Of(map);
        var node = new DomainPanelNode
        {
            sDomainId = map, sBidGuildName = [.. Bidders(map).Select(guild => guild.FullName)],
            nDailyCapture = city.RaidsToday, nRefreshFlagTm = World.Get<CityFlags>().SecondsAway(map),
            capRcd = city.Chronicle.Count > 0 ? Describe(city.Chronicle[0]) : null,
        };
        if (Guilds.HolderOf(map) is { } holder)
        {
            (node.sGuildName, node.sGuildFlag, node.sGuildLevel) = (holder.FullName, holder.Flag, $"{holder.Level}");
        }
        if (World.Get<CityWars>().IsFought(map)) node.nDetermineTheListTm = World.Seconds;
        return node;
    }

    private static CaptureRecordNode Describe(Capture capture) =>
        new() { nTime = capture.Time, nCountry = capture.Nation, sGuildName = capture.Guild };
}
