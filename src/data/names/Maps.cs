namespace Lantern;

/// <summary>
/// Maps that several features know by their key in <c>mapinfo</c>. A map with copies has keys that begin alike, so most are compared
/// by their beginning.
/// </summary>
public static class Maps
{
    public const string GuildLand = "ghcj";

    /// <summary>That of the first nation; a number behind it stands for those of the others.</summary>
    public const string RoyalCity = "zc";

    /// <summary>Of the first nation, like <see cref="RoyalCity"/>.</summary>
    public const string DawnFields = "jydy";

    /// <summary>Of the first nation, like <see cref="RoyalCity"/>.</summary>
    public const string DawnMarches = "mojie";

    public const string HotSpring = "sauna";
    public const string EmperorsTreasure = "mwmk";
    public const string CountingHouse = "jkdb";
    public const string DuellingRing = "jjc";
    public const string PeakFight = "dfdj";
    public const string FlagWar = "dqz";
    public const string GuildWar = "ghz";
    public const string NationWar = "nationwar";

    public const string FarSnows = "kfzc";
    public const string FarCourt = "kfrw";
    public const string Contending = "crosswar";
    public const string ImmortalWar = "crossfightwar";
}
