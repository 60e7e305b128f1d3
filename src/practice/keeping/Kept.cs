using System.Text.Json;
using System.Text.Json.Serialization;

namespace Lantern.Practice;

/// <summary>What features remember of a character, of a piece or of the world: one object of each class, stored under its name.</summary>
[JsonConverter(typeof(Converter))]
public sealed class Kept
{
    /// <summary>For reading and writing alike: what could be written can be read.</summary>
    internal static readonly JsonSerializerOptions Form = new() { RespectNullableAnnotations = true };

    /// <summary>What nobody has asked for yet stays as it was read, and is written again as it was.</summary>
    private readonly SortedDictionary<string, object> states = new(StringComparer.Ordinal);

    public bool IsEmpty => states.Count == 0;

    public bool Has<T>() => !IsEmpty && states.ContainsKey(typeof(T).Name);

    public T Get<T>() where T : class, new()
    {
        var name = typeof(T).Name;
        var found = states.GetValueOrDefault(name);
        if (found is T known) return known;
        if (found is not (null or JsonElement)) throw KeptNames.Clash([typeof(T), found.GetType()]);
        var state = found is JsonElement text ? Read<T>(text) : new T();
        states[name] = state;
        return state;
    }

    /// <summary>A state of another form begins anew, or nobody who has one could log in.</summary>
    private static T Read<T>(JsonElement text) where T : class, new()
    {
        try
        {
            return text.Deserialize<T>(Form) ?? new T();
        }
        catch (JsonException error)
        {
            Log.Error($"A state of {typeof(T).Name} cannot be read and begins anew: {error.Message} It was {text.GetRawText()}");
            return new T();
        }
    }

    private sealed class Converter : JsonConverter<Kept>
    {
        public override bool HandleNull => true;

        public override Kept Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var kept = new Kept();
            foreach (var (name, state) in JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(ref reader, options) ?? [])
            {
                kept.states[name] = state;
            }
            return kept;
        }

        public override void Write(Utf8JsonWriter writer, Kept kept, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, kept.states, options);
    }
}
