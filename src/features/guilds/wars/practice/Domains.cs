using GuildDomainWar;

namespace Lantern.Practice;

/// <summary>The cities of the nations, the guilds that hold them, and those that bid for them.</summary>
public sealed class Domains : Service
{
    /// <summary>The war for a city opens at that level.</summary>
    public const int War = 35;

    private const int OpensAt = 46, LongestChronicle = 20, SecondsOfDay = 86400;

    private static readonly (string City, string Guild)[] FirstHolders = [("zc", "Last Ferry"), ("zc1", "Quiet Reeds"), ("zc2", "Iron Kettle")];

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
        var name = JsonDB.Get_GuildDomainWarCfgDB(city)!._name;
        foreach (var member in (IEnumerable<Guild?>)[guild, Guilds.HolderOf(city)]) Call(member, Starter.Say("CITY_DECLARED", guild.Name, name));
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
    private void List(Player player)
    {
        var list = new S_C_DomainPanelData { sMyBidDomainId = Guilds.Of(player) is { } own ? BidOf(own) : "" };
        foreach (var (map, row) in JsonDB.GuildDomainWarCfgDBDict)
        {
            var (city, holder) = (Book.Of(map), Guilds.HolderOf(map));
            var node = new DomainPanelNode { sDomainId = map, nDailyCapture = city.RaidsToday, nRefreshFlagTm = World.Get<CityFlags>().SecondsAway(map) };
            if (holder is not null) (node.sGuildName, node.sGuildFlag, node.sGuildLevel) = (holder.FullName, holder.Flag, $"{holder.Level}");
            if (city.Chronicle.Count > 0) node.capRcd = Describe(city.Chronicle[0]);
            node.sBidGuildName.AddRange(Bidders(map).Select(guild => guild.FullName));
            if (World.Get<CityWars>().IsFought(map)) node.nDetermineTheListTm = World.Seconds;
            list.domainList.Add(node);
        }
        player.Tell(list);
    }

    /// <summary>The map of an area asks this too, for places that are no cities.</summary>
    [Answer("GuildDomainWar", 101)]
    private void Tell(Player player, C_S_GetDomainInfo ask)
    {
        var map = ask.sDomainId ?? "";
        var answer = new S_C_DomainInfo { sDomainId = map, sCaptureDomainGuildName = Guilds.HolderOf(map)?.FullName ?? "", nCaptureDays = DaysHeld(map) };
        if (Book.Cities.TryGetValue(map, out var city)) answer.capRcd.AddRange(city.Chronicle.Select(Describe));
        player.Tell(answer);
    }

    [Answer("GuildDomainWar", 102)]
    private void ShowTerms(Player player, C_S_GetDeclareWarPanel ask)
    {
        if (JsonDB.Get_GuildDomainWarCfgDB(ask.sDomainId ?? "") is not { } row) return;
        var terms = new S_C_DeclareWarPanel
        {
            sDomainId = row._sDomainId, sCaptureDomainGuildName = Guilds.HolderOf(row._sDomainId)?.FullName ?? "",
            nMinMoney = Lowest(row, Guilds.Of(player)), sMyGuildDomainId = Guilds.Of(player)?.City ?? "",
        };
        terms.sBidGuildName.AddRange(Bidders(row._sDomainId).Select(guild => guild.FullName));
        player.Tell(terms);
    }

    [Answer("GuildDomainWar", 103)]
    private void Offer(Player player, C_S_Bid ask)
    {
        if (JsonDB.Get_GuildDomainWarCfgDB(ask.sDomainId ?? "") is not { } row || !player.Needs(War) || Guilds.With(player) is not { } guild) return;
        var (city, before) = (row._sDomainId, Book.Of(row._sDomainId).Bids.GetValueOrDefault(guild.Id));
        if (Guilds.TitleOf(player.Role) != Guilds.Leader) player.Refuse("OFFICE_E");
        else if (row._country != player.Role.Nation) player.Refuse("CITY_FOREIGN");
        else if (guild.City == city) player.Refuse("CITY_OWN");
        else if (World.Get<TimedEvents>()[CityWars.Event].Runs) player.Refuse("CITY_TOO_LATE");
        else if (BidOf(guild) is { Length: > 0 } other && other != city) player.Refuse("CITY_ONE_BID", JsonDB.Get_GuildDomainWarCfgDB(other)!._name);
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
        else if (player.Dead || player.Place is not { IsPrivate: false }) player.Refuse("INSTANCE_INSIDE");
        else if (JsonDB.Get_mapinfoDB(guild.City) is { } map) World.Get<Travel>().Arrive(player, guild.City, map._trans_x, map._trans_y);
    }

    /// <summary>More than others have offered.</summary>
    private int Lowest(GuildDomainWarCfgDB row, Guild? guild) =>
        Math.Max(row._minBid, Book.Of(row._sDomainId).Bids.Where(bid => bid.Key != guild?.Id).Select(bid => bid.Value + 1).DefaultIfEmpty().Max());

    private void Call(Guild? guild, string text)
    {
        if (guild is null) return;
        foreach (var member in Guilds.Here(guild)) member.Tell(Herald.Note(text));
    }

    private S_C_UpdateDomainBelong Holders()
    {
        var list = new S_C_UpdateDomainBelong();
        list.list.AddRange(Guilds.All.Where(guild => guild.City.Length > 0).Select(guild => new DomainBelongNode { sDomainId = guild.City, sGuildName = guild.FullName }));
        return list;
    }

    private static CaptureRecordNode Describe(Capture capture) => new() { nTime = capture.Time, nCountry = capture.Nation, sGuildName = capture.Guild };
}
