namespace Lantern;

/// <summary>The helpers that every feature calls: one file a topic.</summary>
public static partial class Global
{
    /// <summary>The text of a key with its <c>{0}</c> places filled; empty when it is missing or does not fit.</summary>
    public static string GetTip(string key, params object?[] param)
    {
        if (JsonDB.Get_words_configDB(key.Replace("\r", "")) is { } row) return Format(key, row._content, param);
        // Before the tables are there, a few texts come with the program.
        if (JsonDB.words_configDBDict.Count > 0) return "";
        return AssetsManager.instance.GetPreLoadConfigConfig(key) is { Length: > 0 } text ? Format(key, text, param) : "";
    }

    /// <summary>A setting; empty until the tables are read.</summary>
    public static string GetGlobalConfig(string key, params object?[] param) =>
        AssetsManager.FinishParseJsonDB && JsonDB.Get_global_configDB(key) is { } row ? Format(key, row._var, param) : "";

    public static bool IsDemo() => GameConfigManager.IS_QX_DEMO();

    /// <summary>From this level on killed monsters fly away.</summary>
    public static int GetHitOutLevel()
    {
        if (hitOutLevel == -1) hitOutLevel = JsonDB.Get_client_configDB(1)?._hit_out_lv ?? -1;
        return hitOutLevel;
    }

    /// <summary>What a buff does, with its values filled in: <c>"10,20"</c>.</summary>
    public static string GetBuffDesc(int buffTypeID, string desc)
    {
        if (JsonDB.Get_buffdef_descDB(buffTypeID) is not { } row) return "";
        return StringHelper.ReplaceDesc(row._desc, StringHelper.SplitString(desc, ','));
    }

    /// <summary>Most texts have no places to fill, and braces are rare: only those go through the formatter.</summary>
    private static string Format(string key, string text, object?[]? param)
    {
        if (!text.Contains('{') && !text.Contains('}')) return text;
        try
        {
            return string.Format(text, param ?? []);
        }
        catch (FormatException error)
        {
            LoggerHelper.Error($"配置表数据格式错误-->key={key}==errorMsg={error.StackTrace}");
            return "";
        }
    }
}
