namespace Lantern.Practice;

/// <summary>The service of the guilds' wars: what it announces stands among the war news, can be cheered for and brings a gift.</summary>
public interface IGuildWarNews
{
    /// <summary>Those that the player hears of. Their likes are filled in later.</summary>
    IEnumerable<Country.GuildDomainWarAdvance> Wars(Player player);

    /// <summary>He could have his guild take part in one.</summary>
    bool MayRequest(Player player);
}
