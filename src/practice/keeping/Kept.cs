using System.Text.Json;
using System.Text.Json.Serialization;

namespace Lantern.Practice;

/// <summary>What features remember of a character, of a piece or of the world: one object of each class, stored under its name.</summary>
[JsonConverter(typeof(Form))]
public sealed class Kept
{
    /// <summary>What nobody has asked for yet stays as it was read, and is written again as it was.</summary>
    private readonly SortedDictionary<string, object> states = new(StringComparer.Ordinal);

    public bool IsEmpty => states.Count == 0;

    public bool Has<T>() => states.ContainsKey(typeof(T).Name);

    public T Get<T>() where T : class, new()
    {
        var name = typeof(T).Name;
        var found = states.GetValueOrDefault(name);
        if (found is T known) return known;
        if (found is not (null or JsonElement)) throw KeptNames.Clash([typeof(T), found.GetType()]);
        var state = (found as JsonElement?)?.Deserialize<T>() ?? new T();
        states[name] = state;
        return state;
    }

    private sealed class Form : JsonConverter<Kept>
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
