namespace Lantern.Practice;

/// <summary>Which guild holds a city.</summary>
public sealed class Domains : Service
{
    [Answer("GuildDomainWar", 101)]
    private void Tell(Player player, GuildDomainWar.C_S_GetDomainInfo ask) => player.Tell(new GuildDomainWar.S_C_DomainInfo
    {
        sDomainId = ask.sDomainId, sCaptureDomainGuildName = World.Get<Guilds>().HolderOf(ask.sDomainId ?? "")?.FullName ?? "",
    });
}
