using Country;

namespace Lantern.Practice;

/// <summary>The battle for a city that a player's guild is about to fight, among the war news.</summary>
public sealed class CityNews : Service, IGuildWarNews
{
    private const int RoyalCity = 1, OtherCity = 2, Fought = -1;

    private Domains Domains => World.Get<Domains>();

    public IEnumerable<GuildDomainWarAdvance> Wars(Player player)
    {
        if (World.Get<Guilds>().Of(player) is not { } own || !player.HasOpen(Domains.War)) yield break;
        foreach (var city in JsonDB.GuildDomainWarCfgDBDict.Values)
        {
            var (holder, bidders) = (World.Get<Guilds>().HolderOf(city._sDomainId), Domains.Bidders(city._sDomainId));
            if (bidders.Count == 0 || (holder ?? bidders.ElementAtOrDefault(1)) is not { } defender || own != bidders[0] && own != defender) continue;
            var runs = World.Get<CityWars>().IsFought(city._sDomainId);
            var news = new GuildDomainWarAdvance
            {
                nType = city._country > 0 ? RoyalCity : OtherCity, sDomainId = city._sDomainId, sBelongName = holder?.FullName ?? "",
                warTime = runs ? Fought : (int)(World.Get<TimedEvents>().NextStart(CityWars.Event)?.ToUnixTimeSeconds() ?? 0),
            };
            news.sWarringGuild.AddRange(new[] { bidders[0], defender }.Select(guild => new GuildDataNode { sGuildName = guild.FullName, nGuildLevel = guild.Level, sGuildFlag = guild.Flag }));
            yield return news;
        }
    }

    public bool MayRequest(Player player) => World.Get<Guilds>().Of(player) is { } guild && player.HasOpen(Domains.War) && guild.Leader == player.Role.Id && Domains.BidOf(guild).Length == 0;
}
