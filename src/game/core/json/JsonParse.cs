using System.Text.Encodings.Web;
using System.Text.Json;

namespace Lantern;

/// <summary>Between JSON text and objects with public fields or properties of the same names.</summary>
public sealed class JsonParse
{
    internal static readonly JsonSerializerOptions ByName = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public T? Parse<T>(string json) => JsonSerializer.Deserialize<T>(json, ByName);

    public string toJson(object? menu) => JsonSerializer.Serialize(menu, ByName);
}

/// <summary>Lists as one text, for the player's preferences.</summary>
public static class JsonHelper
{
    /// <summary>The text of an empty list.</summary>
    public const string DEFAULT_VALUE = "{\"Items\":[]}";

    public static T[] FromJson<T>(string json) => JsonSerializer.Deserialize<Wrapper<T>>(json, JsonParse.ByName)?.Items ?? [];

    public static string ToJson<T>(T[] array) => JsonSerializer.Serialize(new Wrapper<T> { Items = array }, JsonParse.ByName);

    private sealed class Wrapper<T>
    {
        public T[] Items = [];
    }
}
