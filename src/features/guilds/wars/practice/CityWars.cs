using GuildActivity;
using GuildDomainWar;

namespace Lantern.Practice;

/// <summary>
/// Two minutes after the first bid the holder of each city fights whoever offered most, or without a holder the two best do.
/// </summary>
public sealed class CityWars : Service
{
    public const string Event = "citywar";

    private const int Mates = 3, Enemies = 4;

    /// <summary>A city without a holder finds a second bidder after so many seconds.</summary>
    private const int RivalAfter = 20;

    /// <summary>A guild of the company wants its city back when players have held it for so long.</summary>
    private const int Revenge = 1800;

    private readonly List<CityWar> wars = [];

    private Guilds Guilds => World.Get<Guilds>();

    private Domains Domains => World.Get<Domains>();

    private TimedEvents Timetable => World.Get<TimedEvents>();

    public bool IsFought(string city) => wars.Exists(war => war.City == city);

    /// <summary>The lists of activities of all guilds show how far the war is, and so do the war news.</summary>
    public void TellLists()
    {
        foreach (var guild in Guilds.All) World.Get<GuildActivities>().TellAll(guild);
        World.Get<WarNews>().Tell();
    }

    protected internal override void DescribeActivities(Player player, Guild guild, S_C_PanelInfo list)
    {
        const int Free = 0, Fights = -1, NoBids = -2, Decided = -4;
        (list.sMyDomainId, list.sDeclareWarDomainId) = (guild.City, Domains.BidOf(guild));
        var threatened = guild.City.Length > 0 && Domains.Bidders(guild.City).Count > 0;
        var wantsOne = list.sDeclareWarDomainId.Length > 0;
        list.nState = WarOf(guild) is not null ? Fights
            : Timetable[Event].Runs && guild.City.Length == 0 ? Decided
            : threatened || wantsOne ? Math.Max(1, SecondsUntil())
            : guild.City.Length > 0 ? NoBids : Free;
    }

    /// <summary>A war that a restart has broken off is fought anew: its bids are paid.</summary>
    protected internal override void CompanyArrived() => World.After(0, () =>
    {
        if (Domains.Book.Cities.Values.Any(city => city.Bids.Count > 0)) Timetable.Declare(Event);
    });

    protected internal override void Greet(Player player) => ShowIcon(player);

    protected internal override void JoinedGuild(Player player, Guild guild) => ShowIcon(player);

    protected internal override void LeftGuild(Player player, Guild guild)
    {
        if (guild.Members.Count == 0)
        {
            WarOf(guild)?.GiveUp(guild);
            Domains.Withdraw(guild);
        }
        ShowIcon(player);
    }

    protected internal override void EverySecond()
    {
        if (Timetable[Event].Runs) return;
        foreach (var city in JsonDB.GuildDomainWarCfgDBDict.Keys)
        {
            var bids = Domains.Book.Of(city).Bids;
            if (Guilds.HolderOf(city) is { } holder)
            {
                if (bids.Count == 0 && IsWantedBack(city, holder)) Challenge(city, holder);
            }
            else if (bids.Count == 1 && SecondsUntil() is > 0 and <= 120 - RivalAfter) Challenge(city, Guilds.Find(bids.Keys.First()));
        }
    }

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        if (Domains.Book.Cities.Values.All(city => city.Bids.Count == 0)) Improvise();
        foreach (var city in JsonDB.GuildDomainWarCfgDBDict.Keys)
        {
            var (holder, bidders) = (Guilds.HolderOf(city), Domains.Bidders(city));
            if (bidders.Count == 0) continue;
            var (attacker, defender) = (bidders[0], holder ?? bidders.ElementAtOrDefault(1));
            Refund(city, attacker, defender);
            if (defender is not null)
            {
                wars.Add(new CityWar(this, city, attacker, defender));
                continue;
            }
            Domains.Take(city, attacker);
            Domains.Book.Of(city).Bids.Clear();
        }
        foreach (var player in World.Players.Where(player => !player.IsCompany && player.HasOpen(Domains.War)))
        {
            ShowIcon(player);
            // The window would cover a fight in a dungeon; the icon opens it later.
            if (player.Place is { IsPrivate: false }) Announce(player);
        }
        TellLists();
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        foreach (var war in wars.ToArray()) war.Decide();
        wars.Clear();
        foreach (var city in Domains.Book.Cities.Values) city.Bids.Clear();
        World.Get<WarNews>().Over(Event);
        foreach (var player in World.Players.Where(player => !player.IsCompany)) ShowIcon(player);
        TellLists();
    }

    /// <summary>One is over before its time.</summary>
    internal void Settle(CityWar war)
    {
        wars.Remove(war);
        Domains.Book.Of(war.City).Bids.Clear();
        var (winner, loser) = war.Winner == CityWar.Attackers ? (war.Attacker, war.Defender) : (war.Defender, war.Attacker);
        var isTaken = Guilds.HolderOf(war.City) != winner;
        if (isTaken) Domains.Take(war.City, winner);
        // A guild that was dissolved has no leader any more.
        var (victor, beaten) = (World.Characters.Find(winner.Leader), World.Characters.Find(loser.Leader)?.Name ?? loser.Name);
        Guilds.Note(winner, GuildNews.Captured, victor, beaten, war.PointsOf(winner), war.PointsOf(loser));
        var city = JsonDB.Get_GuildDomainWarCfgDB(war.City)!._name;
        World.Tell(Herald.Note(Starter.Say(isTaken ? "CITY_TAKEN" : "CITY_KEPT", winner.Name, city, loser.Name)));
        foreach (var player in World.Players.Where(player => !player.IsCompany)) ShowIcon(player);
        if (wars.Count == 0) World.After(0, () => Timetable.End(Event));
        else TellLists();
    }

    [Answer("GuildDomainWar", 104)]
    private void Enter(Player player)
    {
        if (!player.Needs(Domains.War) || Guilds.With(player) is not { } guild) return;
        if (WarOf(guild) is not { } war)
        {
            if (SecondsUntil() is > 0 and var seconds && Domains.BidOf(guild).Length > 0) player.Refuse("CITY_WAR_SOON", seconds);
            else player.Refuse("CITY_NO_WAR");
        }
        else if (war.Place is not null) World.Get<Instances>().Join(player, war);
        else if (World.Get<Instances>().Enter(player, war))
        {
            var activities = World.Get<GuildActivities>();
            war.Call(activities.Gather(guild, Mates), player.Level);
            war.Call(activities.Gather(guild == war.Attacker ? war.Defender : war.Attacker, Enemies), player.Level);
        }
    }

    [Answer("GuildDomainWar", 105)]
    private void Rank(Player player)
    {
        if (World.Get<Instances>().Of(player) is CityWar war) player.Tell(war.Ranking());
    }

    [Answer("GuildDomainWar", 109)]
    private void Announce(Player player)
    {
        if (Guilds.Of(player) is not { } guild || WarOf(guild) is not { } war) return;
        var ownFirst = ((Guild[])[war.Attacker, war.Defender]).OrderByDescending(side => side == guild);
        player.Tell(new S_C_DomainWarBeginPopWindow
        {
            list = [.. ownFirst.Select(side => new DomainWarBeginPopWindowNode
            {
                nGuildName = side.FullName, nGuildLevel = side.Level, nGuildFlag = side.Flag,
            })],
        });
    }

    private void ShowIcon(Player player) => player.Tell(new S_C_DomainWarBeginIcon
    {
        nFlag = player.HasOpen(Domains.War) && Guilds.Of(player) is { } guild && WarOf(guild) is not null ? 1 : 0,
    });

    private CityWar? WarOf(Guild guild) => wars.Find(war => war.Attacker == guild || war.Defender == guild);

    private int SecondsUntil() => Timetable.NextStart(Event) is { } start ? (int)(start - World.Time).TotalSeconds : 0;

    /// <summary>Somebody of it is here whom a client leads.</summary>
    private bool IsLed(Guild guild) => Guilds.Here(guild).Any(player => !player.IsCompany && player.HasOpen(Domains.War));

    /// <summary>Players have held it for a while, and nobody has gone for it today.</summary>
    private bool IsWantedBack(string city, Guild holder)
    {
        if (!IsLed(holder) || World.Seconds - Domains.Book.Of(city).Since <= Revenge) return false;
        return holder.Keep<CityDefence>().Day != World.Get<Days>().Today;
    }

    /// <summary>The strongest other guild that has no city and no bid yet wants it too.</summary>
    private void Challenge(string city, Guild? other)
    {
        if (other is not null) other.Keep<CityDefence>().Day = World.Get<Days>().Today;
        var free = Guilds.All.Where(guild => guild != other && Domains.BidOf(guild).Length == 0);
        var rival = free.Where(guild => World.Reach(guild.Leader) is { IsCompany: true })
            .OrderBy(guild => guild.City.Length > 0).ThenByDescending(Guilds.PowerOf).FirstOrDefault();
        if (rival is not null) Domains.Bid(rival, city, JsonDB.Get_GuildDomainWarCfgDB(city)!._minBid);
    }

    /// <summary>Begun without a declaration: guilds of players defend their city, or attack that of their leader's nation.</summary>
    private void Improvise()
    {
        foreach (var guild in Guilds.All.Where(IsLed).ToArray())
        {
            if (guild.City.Length > 0)
            {
                Challenge(guild.City, guild);
                continue;
            }
            var nation = World.Characters.Find(guild.Leader)?.Nation;
            var city = JsonDB.GuildDomainWarCfgDBDict.Values.FirstOrDefault(row => row._country == nation);
            if (city is not null) Domains.Bid(guild, city._sDomainId, 0);
        }
        Timetable.Cancel(Event);
    }

    /// <summary>Whoever does not get to fight has his money back.</summary>
    private void Refund(string city, Guild attacker, Guild? defender)
    {
        var bids = Domains.Book.Of(city).Bids;
        foreach (var (id, money) in bids.Where(bid => bid.Key != attacker.Id && bid.Key != defender?.Id).ToArray())
        {
            bids.Remove(id);
            if (money == 0 || Guilds.Find(id) is not { } guild || World.Reach(guild.Leader) is not { IsCompany: false }) continue;
            Guilds.Give(guild, Guilds.Funds, money);
            Domains.Call(guild, Starter.Say("CITY_OUTBID", attacker.Name, JsonDB.Get_GuildDomainWarCfgDB(city)!._name, money));
        }
    }

    public sealed class CityDefence
    {
        /// <summary>When somebody last challenged it.</summary>
        public int Day { get; set; } = -1;
    }
}
