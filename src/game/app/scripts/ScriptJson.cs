/*
 * Turns Lua values into JSON text and back by way of JsonNode trees. Write climbs down through
 * nested tables with ToNode and then prints the tree; Read parses the text and lets FromNode build
 * tables in the given environment. Malformed text makes Read throw.
 */
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>JSON for scripts: a table that counts from 1 is a list, any other an object.</summary>
internal static class ScriptJson
{
    private static readonly JsonSerializerOptions Plain = new(JsonSerializerOptions.Default)
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Write(object? value) => ToNode(value)?.ToJsonString(Plain) ?? "null";

    public static object? Read(LuaEnvironment lua, string text) => FromNode(lua, JsonNode.Parse(text));

    private static JsonNode? ToNode(object? value)
    {
        // Lua strings that are not valid UTF-8 arrive as byte arrays; decoding them here puts
        // replacement characters where bytes don't fit.
        if (value is not ScriptTable table) return value is byte[] bytes ? Encoding.UTF8.GetString(bytes) : JsonValue.Create(value);
        var entries = table.Entries.ToList();
        // Keys are distinct, so n whole keys within 1 to n leave no gap. Keys 1 and 3 make two
        // entries, 3 exceeds 2, and the table becomes an object; so does an empty one.
        if (entries.Count > 0 && entries.All(entry => entry.Key is long place && place >= 1 && place <= entries.Count))
        {
            return new JsonArray([.. entries.OrderBy(entry => (long)entry.Key).Select(entry => ToNode(entry.Value))]);
        }
        return new JsonObject(entries.Select(entry => KeyValuePair.Create(entry.Key.ToString()!, ToNode(entry.Value))));
    }

    private static object? FromNode(LuaEnvironment lua, JsonNode? node)
    {
        if (node is JsonValue value)
        {
            // Whole numbers stay long, so that large ids keep their digits; 3.5 does not fit and
            // becomes a double.
            return value.GetValueKind() switch
            {
                JsonValueKind.True => true,
                JsonValueKind.False => false,
                JsonValueKind.String => value.GetValue<string>(),
                _ => value.TryGetValue<long>(out var whole) ? whole : value.GetValue<double>(),
            };
        }
        if (node is null) return null;
        var table = lua.NewPlainTable();
        if (node is JsonArray list)
        {
            for (var i = 0; i < list.Count; i++) table[(long)i + 1] = FromNode(lua, list[i]);
        }
        else
        {
            foreach (var (key, member) in node.AsObject()) table[key] = FromNode(lua, member);
        }
        return table;
    }
}
