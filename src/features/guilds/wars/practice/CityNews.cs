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
            if (bidders.Count == 0) continue;
            var attacker = bidders[0];
            if ((holder ?? bidders.ElementAtOrDefault(1)) is not { } defender) continue;
            if (own != attacker && own != defender) continue;
            // Clients take the last one for the attacker.
            yield return new GuildDomainWarAdvance
            {
                nType = city._country > 0 ? RoyalCity : OtherCity, sDomainId = city._sDomainId, sBelongName = holder?.FullName ?? "",
                warTime = TimeOf(city._sDomainId), sWarringGuild = [Describe(defender), Describe(attacker)],
            };
        }
    }

    public bool MayRequest(Player player)
    {
        if (World.Get<Guilds>().Of(player) is not { } guild || !player.HasOpen(Domains.War)) return false;
        return guild.Leader == player.Role.Id && Domains.BidOf(guild).Length == 0;
    }

    private int TimeOf(string city)
    {
        if (World.Get<CityWars>().IsFought(city)) return Fought;
        return (int)(World.Get<TimedEvents>().NextStart(CityWars.Event)?.ToUnixTimeSeconds() ?? 0);
    }

    private static GuildDataNode Describe(Guild guild) =>
        new() { sGuildName = guild.FullName, nGuildLevel = guild.Level, sGuildFlag = guild.Flag };
}
