namespace Lantern.Forge;

/// <summary>Single values that the client reads without asking, and texts.</summary>
internal static class SettingRules
{
    private const string ForbiddenInNames = "mC_L_10824";

    /// <summary>Each has a colour for its name.</summary>
    private const string NamedInTheWorld = "Default Main Plant AttackModeGreen AttackModeRed SameCountry SameGroup AllyCountry Enemy "
        + "BOSS Monster SpecialRedColor Neutral Couple Guild Follower";

    private static readonly string[] Required =
    [
        "MapLoadingTips", "ACTIVITY_BTN_ID", "MainUIMedicineID", "PLAYER_BASE_CLOTH_ID", "CREATE_ROLE_MODEL_CONFIG", "Job_desc",
        .. NamedInTheWorld.Split(' ').Select(kind => "SceneNameColor_" + kind),
    ];

    /// <summary>With an empty first one of these no notice would ever be shown.</summary>
    private static readonly string[] RequiredTexts =
        ["p_10209", ForbiddenInNames, "S_H_10527", "p_10161", "T_F_H_10534", "P_S_10284", "P_S_10285"];

    public static IEnumerable<string> Faults(World world) => [.. Settings(world), .. Texts(world)];

    private static IEnumerable<string> Settings(World world)
    {
        string Value(string key) => world.Settings.GetValueOrDefault(key, "");
        foreach (var key in Required.Where(key => Value(key).Length == 0)) yield return $"global_config: {key} is empty";
        foreach (var fault in world.ItemsOf("MainUIMedicineID", Value("MainUIMedicineID").Split('|', 2)[^1])) yield return fault;
        foreach (var entry in Value("CREATE_ROLE_COUNTRY_AWARD").Split('|'))
        {
            foreach (var fault in world.ItemsOf("CREATE_ROLE_COUNTRY_AWARD", entry.Split(';')[1])) yield return fault;
        }
        foreach (var entry in Value("PLAYER_BASE_CLOTH_ID").Split('|'))
        {
            if (!IsDress(world, entry)) yield return $"global_config: PLAYER_BASE_CLOTH_ID has {entry}, an unknown school or model";
        }
        if (world.Asset.camera_configDBPairList.Count != 25) yield return "camera_config: 25 values are read";
    }

    private static bool IsDress(World world, string entry) =>
        entry.Split(';') is [var job, var model, ..] && world.Jobs.ContainsKey(int.Parse(job)) && world.Models.Contains(model);

    private static IEnumerable<string> Texts(World world)
    {
        foreach (var key in RequiredTexts.Where(key => string.IsNullOrWhiteSpace(world.Texts.GetValueOrDefault(key))))
        {
            yield return $"text {key}: must not be empty";
        }
        var names = World.ByKey(world.Asset.name_libraryDBPairList);
        var isWhole = names.Keys.Order().SequenceEqual(Enumerable.Range(1, names.Count));
        if (!isWhole) yield return "name_library: keys run from 1 on without a gap";
        if (!world.Texts.TryGetValue(ForbiddenInNames, out var forbidden)) yield break;
        foreach (var (id, row) in names)
        {
            var pieces = row._t_first + row._t_malelast + row._t_femalelast;
            if (!pieces.Contains(forbidden)) continue;
            yield return $"{world.PlaceOf("name_library", id)}: {row._t_first} holds what names must not hold";
        }
    }
}
