namespace Lantern.Practice;

/// <summary>Which guild holds a land: here no guild has won one.</summary>
public sealed class Domains : Service
{
    [Answer("GuildDomainWar", 101)]
    private void Tell(Player player, GuildDomainWar.C_S_GetDomainInfo ask) => player.Tell(1021, 2, new GuildDomainWar.S_C_DomainInfo { sDomainId = ask.sDomainId });
}
