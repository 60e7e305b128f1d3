namespace Lantern;

/// <summary>The helpers that every feature calls: one file a topic.</summary>
public static partial class Global
{
    /// <summary>The text of a key with its <c>{0}</c> places filled; empty when it is missing or does not fit.</summary>
    public static string GetTip(string key, params object?[] param) => "";

    /// <summary>A setting; empty until the tables are read.</summary>
    public static string GetGlobalConfig(string key, params object?[] param) => "";
}
