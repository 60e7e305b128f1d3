namespace Lantern;

/// <summary>What a new role may look like.</summary>
/// <param name="Ring">His soul ring; none where the settings name none.</param>
public sealed record RoleOffer(int Cloth, int Weapon, int Job, int Sex, int? Ring)
{
    public const int Male = 200, Female = 201;

    private const int UsualCloth = 61001;

    /// <summary>What this client knows, in the order of its buttons.</summary>
    public static readonly int[] jobIdList = [100, 101, 102, 103], sexIdList = [Male, Female];

    /// <summary>As the settings list them; jobs and sexes that this client doesn't know are left out.</summary>
    public static List<RoleOffer> All => Settings.Entries("CREATE_ROLE_MODEL_CONFIG", 5)
        .Select(Read)
        .Where(offer => jobIdList.Contains(offer.Job) && sexIdList.Contains(offer.Sex))
        .ToList();

    /// <summary>All that the settings name, also without a sex or unknown to this client.</summary>
    public static List<int> Jobs =>
    [
        .. Settings.Entries("CREATE_ROLE_MODEL_CONFIG", 4).Where(fields => int.TryParse(fields[3], out _))
            .Select(fields => fields[3].QXToInt()).Distinct(),
    ];

    private static RoleOffer Read(string[] fields)
    {
        int? ring = fields.Length > 5 ? fields[5].QXToInt() : null;
        return new(ClothOf(fields[0]), fields[2].QXToInt(), fields[3].QXToInt(), fields[4].QXToInt(), ring);
    }

    private static int ClothOf(string field)
    {
        if (field.QXToInt() is > 0 and var cloth) return cloth;
        LoggerHelper.Error("杂项表CREATE_ROLE_MODEL_CONFIG创角时装格式错误！将使用代码设置的时装61001翅膀37043武器51001！");
        return UsualCloth;
    }
}

/// <summary>What a nation tells and gives to those who join it.</summary>
public static class NationOffer
{
    public static bool HasGifts(int nation) => Global.NationStateDic.GetValueOrDefault(nation) == 1;

    public static List<UtilItemParam> Gifts(int nation) => Settings.Entries("CREATE_ROLE_COUNTRY_AWARD", 3)
        .Where(fields => fields[0].QXToInt() == Global.NationStateDic.GetValueOrDefault(nation))
        .Select(fields => new UtilItemParam { mTypeID = fields[1].QXToInt(), mZipNum = fields[2].QXToInt(), ShowItemName = true })
        .ToList();

    public static (string Name, string Description) About(int nation)
    {
        var about = Settings.Entries("CityIntroduce", 3).FirstOrDefault(fields => fields[0].QXToInt() == nation);
        return about is null ? ("", "") : (about[1], about[2]);
    }
}

file static class Settings
{
    /// <summary>A setting of the form "a;b|c;d", without the entries that have too few fields.</summary>
    public static IEnumerable<string[]> Entries(string key, int least)
    {
        var entries = StringHelper.SplitString(Global.GetGlobalConfig(key), '|');
        return entries.Select(entry => entry.Split(';')).Where(fields => fields.Length >= least);
    }
}
