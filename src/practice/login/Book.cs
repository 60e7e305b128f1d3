using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Lantern.Practice;

/// <summary>All that lasts from run to run: the characters, and what features keep of the world.</summary>
internal sealed class Book
{
    /// <summary>How each part was last read or written, for one that cannot be written any more.</summary>
    private readonly ConditionalWeakTable<object, byte[]> known = [];

    public long LastId { get; set; }

    public List<Role> Roles { get; } = [];

    public Kept Kept { get; private set; } = new();

    /// <summary>Takes in whatever can be read. The rest goes into the list, with the reason.</summary>
    /// <exception cref="JsonException">Nothing can.</exception>
    public static Book Read(string text, List<string> unreadable)
    {
        var parts = JsonSerializer.Deserialize<Parts>(text, Kept.Form) ?? throw new JsonException("It is null.");
        var book = new Book();
        if (parts.Kept is { } kept) book.Kept = book.Read<Kept>(kept, "The state of the world", unreadable) ?? book.Kept;
        foreach (var (index, part) in parts.Roles.Index())
        {
            if (book.Read<Role>(part, NameOf(part) ?? $"Character {index + 1}", unreadable) is { } role) book.Roles.Add(role);
        }
        // A damaged number must not begin anew: friends and guilds know characters by theirs.
        var last = parts.LastId is { ValueKind: JsonValueKind.Number } number && number.TryGetInt64(out var id) ? id : 0;
        book.LastId = book.Roles.Where(role => role.Account.Length > 0).Select(role => role.Id).Append(last).Max();
        return book;
    }

    /// <summary>Turns everything into bytes as it is at this moment. What it returns writes them, on any thread.</summary>
    public Action<Stream> Freeze()
    {
        var (last, kept) = (LastId, BytesOf(Kept, "The state of the world"));
        // The world stands still meanwhile, so all processors may help.
        var roles = Roles.AsParallel().AsOrdered().Select(role => BytesOf(role, role.Name)).OfType<byte[]>().ToList();
        return stream =>
        {
            using var writer = new Utf8JsonWriter(stream);
            writer.WriteStartObject();
            writer.WriteNumber(nameof(LastId), last);
            writer.WriteStartArray(nameof(Roles));
            foreach (var role in roles) writer.WriteRawValue(role, skipInputValidation: true);
            writer.WriteEndArray();
            if (kept is not null)
            {
                writer.WritePropertyName(nameof(Kept));
                writer.WriteRawValue(kept, skipInputValidation: true);
            }
            writer.WriteEndObject();
        };
    }

    private byte[]? BytesOf<T>(T part, string name) where T : class
    {
        try
        {
            var bytes = JsonSerializer.SerializeToUtf8Bytes(part, Kept.Form);
            known.AddOrUpdate(part, bytes);
            return bytes;
        }
        catch (Exception error)
        {
            // One feature's mistake must not keep everybody else from being saved.
            Log.Error($"{name} cannot be written and stays as it was last: {error.Message}");
            return known.TryGetValue(part, out var last) ? last : null;
        }
    }

    private T? Read<T>(JsonElement part, string name, List<string> unreadable) where T : class
    {
        try
        {
            var read = part.Deserialize<T>(Kept.Form);
            if (read is null or Role { IsWhole: false }) throw new JsonException("Something in it is null.");
            known.Add(read, JsonMarshal.GetRawUtf8Value(part).ToArray());
            return read;
        }
        catch (JsonException error)
        {
            unreadable.Add($"{name}: {error.Message}");
            return null;
        }
    }

    private static string? NameOf(JsonElement role) =>
        role.ValueKind == JsonValueKind.Object && role.TryGetProperty(nameof(Role.Name), out var name) ? name.ToString() : null;

    /// <summary>The file before its parts are read, each by itself.</summary>
    private sealed class Parts
    {
        public JsonElement? LastId { get; set; }

        public List<JsonElement> Roles { get; set; } = [];

        public JsonElement? Kept { get; set; }
    }
}
