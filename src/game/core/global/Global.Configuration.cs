using System.Numerics;

namespace Lantern;

public static partial class Global
{
    public static bool NeedShowDBLevel(string id) => id is "3500118" or "4300002" or "4300001";

    /// <summary>Steps of the story that go on at once; the list may be absent.</summary>
    public static bool NeedNowShowPanelTask(int taskId) => SettingHas("CURRENT_WING_TASK_ID", '|', taskId.ToString());

    /// <summary>A text of awards from one of the tables that hold some; scripts may answer for others.</summary>
    public static string GetDBRewardStr(string jsonName, string id, string key)
    {
        if (Lua_GetDBRewardStr(jsonName, id, key) is { Length: > 0 } answer) return answer;
        var row = id.QXToInt();
        switch (jsonName, key)
        {
            case ("Guild_boss", "reward_show"): return JsonDB.Get_Guild_bossDB(row)?._reward_show ?? "";
            case ("grab_flag_war_rank_award", "awards"): return JsonDB.Get_grab_flag_war_rank_awardDB(row)?._awards ?? "";
            case ("peakedness_fight_rank_award", "awards"): return JsonDB.Get_peakedness_fight_rank_awardDB(row)?._awards ?? "";
            case ("jinjie_fb_config", "pass_awards1"): return JsonDB.Get_jinjie_fb_configDB(row)?._pass_awards1 ?? "";
            case ("jinjie_fb_config", "pass_awards2"): return JsonDB.Get_jinjie_fb_configDB(row)?._pass_awards2 ?? "";
            case ("jinjie_fb_config", "pass_awards3"): return JsonDB.Get_jinjie_fb_configDB(row)?._pass_awards3 ?? "";
            case ("jinjie_fb_config", "pass_awards4"): return JsonDB.Get_jinjie_fb_configDB(row)?._pass_awards4 ?? "";
            case ("jinjie_fb_config", "pass_awards5"): return JsonDB.Get_jinjie_fb_configDB(row)?._pass_awards5 ?? "";
            case ("Guild_boss" or "grab_flag_war_rank_award" or "peakedness_fight_rank_award" or "jinjie_fb_config", _):
                LoggerHelper.Warning($"jsonName: {jsonName}   id: {id}   can not find key: {key}", isShowStack: true);
                return "";
            default:
                LoggerHelper.Warning("can not find jsonName: " + jsonName, isShowStack: true);
                return "";
        }
    }

    /// <summary>For a script to replace.</summary>
    public static string Lua_GetDBRewardStr(string jsonName, string id, string key) => "";

    /// <summary>Pairs of whole numbers: <c>"1;2|3;4"</c>. Entries that are no pair are left out.</summary>
    public static List<Vector2> SplitItemConfig(string config) => SplitPairs(config, field => field.QXToInt());

    /// <summary>Pairs of numbers, as places on a map.</summary>
    public static List<Vector2> GetPosVec(string config) => SplitPairs(config, field => field.QXToFloat());

    /// <summary>Where the last link of a text leads.</summary>
    public static string GetURLEvent(string input)
    {
        var end = input.LastIndexOf("[/url]", StringComparison.Ordinal);
        var start = end < 0 ? -1 : input.LastIndexOf("[url=", end, StringComparison.Ordinal);
        if (start < 0) return input;
        var target = input[(start + 5)..end];
        var close = target.IndexOf(']');
        return close < 0 ? target : target[..close];
    }

    /// <summary>Opens the place where equipment of a growth system is to be had.</summary>
    public static void OpenSystemEquipSourceUI(int type, int model_z)
    {
        var places = GetGlobalConfig("SYSTEM_EQUIP_JUMP_UI_ID").Split('|');
        if (type < 0 || type >= places.Length) return;
        var place = places[type].Split(';');
        if (place.Length > 1) SystemOpenUtil.OpenPanel(place[0].QXToInt(), place[1].QXToInt() - 1, model_z: model_z);
    }

    /// <summary>Whether a setting that lists several texts has exactly this one.</summary>
    private static bool SettingHas(string key, char separator, string? part) =>
        part is not null && GetGlobalConfig(key) is { Length: > 0 } list && list.Split(separator).Contains(part);

    private static List<Vector2> SplitPairs(string config, Func<string, float> read)
    {
        var pairs = new List<Vector2>();
        foreach (var entry in StringHelper.SplitString(config, '|'))
        {
            var fields = StringHelper.SplitString(entry, ';');
            if (fields.Length == 2) pairs.Add(new Vector2(read(fields[0]), read(fields[1])));
        }
        return pairs;
    }
}
