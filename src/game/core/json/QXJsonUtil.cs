using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Values of JSON objects and of plain maps, read through their text so that 12 and "12" are the same.</summary>
public static class QXJsonUtil
{
    /// <summary>None when the text is anything else, such as the error page of a service.</summary>
    public static JsonObject? ObjectOf(string? text)
    {
        try
        {
            return JsonNode.Parse(text ?? "") as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static string GetStringSafe(JsonNode? jd, string key, string optResult) =>
        jd is JsonObject members && members.TryGetPropertyValue(key, out var value) ? value?.ToString() ?? "" : optResult;

    public static string GetString(JsonNode? jd, string key) => GetStringSafe(jd, key, "");

    public static int GetInt(JsonNode? jd, string key, int optResult = 0) => GetString(jd, key).QXToInt(optResult);

    public static float GetFloat(JsonNode? jd, string key) => GetString(jd, key).QXToFloat();

    public static long GetLong(JsonNode? jd, string key) => GetString(jd, key).QXToInt64();

    public static string GetStringSafe(IDictionary jd, string key, string optResult) =>
        jd.Contains(key) ? jd[key]?.ToString() ?? "" : optResult;

    public static string GetString(IDictionary jd, string key) => GetStringSafe(jd, key, "");

    public static int GetIntSafe(IDictionary jd, string key) => GetString(jd, key).QXToInt();

    public static int GetInt(IDictionary jd, string key) => GetIntSafe(jd, key);

    public static long GetLong(IDictionary jd, string key) => GetString(jd, key).QXToInt64();

    public static float GetFloat(IDictionary jd, string key) => GetString(jd, key).QXToFloat();

    /// <summary>A value of the tables that scripts bring along; what is missing is logged and reads as 0.</summary>
    public static int GetJsonInt(string json, string id, string key) => RowOf(json, id, key) is { } row ? GetInt(row, key) : 0;

    public static string GetJsonString(string json, string id, string key) => RowOf(json, id, key) is { } row ? GetString(row, key) : "";

    private static IDictionary? RowOf(string json, string id, string key)
    {
        if (string.IsNullOrEmpty(json) || string.IsNullOrEmpty(id) || string.IsNullOrEmpty(key)) return null;
        if (!DisplayGround.otherJson.TryGetValue(json, out var table)) LoggerHelper.Error("otherJson has no key: " + json);
        else if (table.TryGetValue(id, out var row)) return row;
        else LoggerHelper.Error($"otherJson[{json}] has no key: {id}");
        return null;
    }
}
