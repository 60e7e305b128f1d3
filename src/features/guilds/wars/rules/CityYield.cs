namespace Lantern;

/// <summary>What a city brings a member of its guild in a day. The server pays what the panel has shown.</summary>
internal static class CityYield
{
    private const int Whole = 10000;

    /// <param name="share">What raids have left of it, in hundredths of a percent.</param>
    public static int Silver(GuildDomainWarCfgDB city, int share, int title)
    {
        if (city._dailyOutput.Split(';') is not [_, var silver, ..] || !int.TryParse(silver, out var amount)) return 0;
        return Of(amount, share, BonusOf(city, title));
    }

    public static int Experience(GuildDomainWarCfgDB city, int share, int title, int level)
    {
        var levels = JsonDB.GuildDomainDailyExpDBDict.Count;
        return Of(JsonDB.Get_GuildDomainDailyExpDB(level < levels ? level : levels - 1)?._exp ?? 0, share, BonusOf(city, title));
    }

    public static int Funds(GuildDomainWarCfgDB city, int share) => Of(city._dailyGuildMoney, share, 0);

    /// <summary>What each title adds, in hundredths of a percent. The last entry of a title counts.</summary>
    public static Dictionary<int, int> Bonuses(string entries)
    {
        var bonuses = new Dictionary<int, int>();
        foreach (var entry in entries.Split('|').Select(entry => entry.Split(';')))
        {
            if (entry.Length == 2 && int.TryParse(entry[0], out var title) && int.TryParse(entry[1], out var bonus)) bonuses[title] = bonus;
        }
        return bonuses;
    }

    private static int BonusOf(GuildDomainWarCfgDB city, int title) => Bonuses(city._domainAwardsTitleAdd).GetValueOrDefault(title);

    /// <summary>In whole numbers: fractions would lose a coin now and then.</summary>
    private static int Of(int amount, int share, int bonus) => (int)((long)amount * share * (Whole + bonus) / (Whole * Whole));
}
