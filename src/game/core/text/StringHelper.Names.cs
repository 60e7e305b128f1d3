using System.Text.RegularExpressions;

namespace Lantern;

public static partial class StringHelper
{
    /// <summary>Without colours; also those that only appear when others are gone.</summary>
    public static string RemoveColorStr(string key)
    {
        while (true)
        {
            var rest = ColourTag().Replace(key, "");
            if (rest.Length == key.Length) return rest;
            key = rest;
        }
    }

    /// <summary>A player's name without the marks of his server.</summary>
    public static string? GetShortName(string? name)
    {
        if (string.IsNullOrEmpty(name)) return name;
        if (name.Contains('【') && name.Contains('】') && Global.GetTip("S_H_10527") is { Length: > 0 } serverMark)
        {
            name = Regex.Replace(name, serverMark, "");
        }
        return ServerNumber().Replace(name, "");
    }

    /// <summary>The number of the server in a player's name.</summary>
    public static string GetPlayerFuWuQiId(string name) => ServerNumber().Match(name).Groups[1].Value;

    /// <summary>Fills in the number that nation-bound places end with; the first nation has none.</summary>
    public static string DearTaskDescCountryId(string taskDesc, int countryId) =>
        taskDesc.Replace("|countryID", countryId > 1 ? (countryId - 1).ToString() : "");

    public static string GetGuildTitleName(int title, bool show_normal) =>
        show_normal && title == GuildUtil.Member ? "" : JsonDB.Get_GuildTitleDB(title)?._name ?? "";

    public static string GetRoleJobName(int job) => JsonDB.Get_jobskilldefDB(job)?._job_name ?? "";

    public static string GetEnglishIconNameByQuality(int quality) => quality switch
    {
        1 => "img_1C",
        2 => "img_2A",
        3 => "img_3B",
        4 => "img_4s",
        5 => "img_5S",
        _ => "",
    };

    public static string GetJobIcon(int job) => job switch
    {
        100 => "img_xm_gun1",
        101 => "img_xm_jian1",
        102 => "img_xm_gong1",
        103 => "img_xm_qin1",
        104 => "img_zhiye1",
        105 => "img_zhiye2",
        _ => "",
    };

    [GeneratedRegex(@"\[(?:[A-Za-z0-9]{6,8}|-)\]")]
    private static partial Regex ColourTag();

    [GeneratedRegex(@"\((\d+)\)")]
    private static partial Regex ServerNumber();
}
