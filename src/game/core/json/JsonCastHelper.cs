/*
 * Reads single members of a JSON object by way of JsonDataGetData; a member that is missing or
 * null becomes "", false or 0, while data that is no object throws.
 */
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Members of a JSON object, or a plain value when they are missing.</summary>
public static class JsonCastHelper
{
    public static bool JsonDataContainsKey(JsonNode? data, string key) => data is JsonObject members && members.ContainsKey(key);

    public static JsonNode? JsonDataGetData(JsonNode data, string key) => data.AsObject()[key];

    public static string JsonDataGetString(JsonNode data, string key) => JsonDataGetData(data, key)?.ToString() ?? "";

    public static bool JsonDataGetBool(JsonNode data, string key) => JsonDataGetData(data, key)?.GetValue<bool>() ?? false;

    /// <summary>
    /// GetValue does not convert: 12 is read, but "12" in quotes throws.
    /// </summary>
    public static int JsonDataGetInt(JsonNode data, string key) => JsonDataGetData(data, key)?.GetValue<int>() ?? 0;
}
