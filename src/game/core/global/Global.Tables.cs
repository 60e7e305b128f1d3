/*
 * Reads tables as maps within maps: configName picks the table, key the row, and newJsonKeys turns
 * a column's name into the key that rows use for it. Get_newJsondb_value_byConfigName goes the
 * whole way; a table or row that is missing is handed on as null and ends as an empty text.
 */
namespace Lantern;

/// <summary>Tables without row classes, which scripts bring along.</summary>
public static partial class Global
{
    public static string Get_newJsonDB_dbName(string? configName) => configName ?? "";

    public static ItemDBDictSerializableDictionary? Get_newJsonDB_DBValue(string? configName) =>
        string.IsNullOrEmpty(configName) ? null : JsonDB.newJson.GetValueOrDefault(configName);

    public static DetailDBDictSerializableDictionary? Get_newJsonDB_itemValue(string? configName, string key) =>
        Get_newJsonDB_DBValue(configName)?.GetValueOrDefault(key);

    /// <summary>
    /// A missing row, an unknown column and an empty value all give "", so callers cannot tell them
    /// apart.
    /// </summary>
    public static string Get_newJsonDB_value_byItemValue(DetailDBDictSerializableDictionary? value, string keyName) =>
        value is not null && JsonDB.newJsonKeys.TryGetValue(keyName, out var column) ? value.GetValueOrDefault(column) ?? "" : "";

    public static string Get_newJsondb_value_byConfigName(string? configName, string key, string keyName) =>
        Get_newJsonDB_value_byItemValue(Get_newJsonDB_itemValue(configName, key), keyName);

    /// <summary>By the name of the column, so that the last row holds; nothing without the table.</summary>
    public static Dictionary<string, string> Get_newJsondb_GetAllValueTb_byConfigName(string? configName, string keyName)
    {
        // Three rows leave one entry, the third's, even if its value is empty.
        var values = new Dictionary<string, string>();
        foreach (var (_, row) in Get_newJsonDB_DBValue(configName) ?? []) values[keyName] = Get_newJsonDB_value_byItemValue(row, keyName);
        return values;
    }
}
