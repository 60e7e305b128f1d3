using System.Text.Json;

namespace Lantern.Engine;

/// <summary>One JSON file, replaced as a whole, so that a crash leaves either the old or the new one.</summary>
public sealed class FilePreferences : MemoryPreferences
{
    private static readonly JsonSerializerOptions Readable = new()
    {
        WriteIndented = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly string path;
    private bool changed;

    public FilePreferences(string path)
    {
        this.path = path;
        try
        {
            if (File.Exists(path))
            {
                Values = JsonSerializer.Deserialize<SortedDictionary<string, string>>(File.ReadAllText(path)) ?? Values;
            }
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Warning($"The settings in {path} can't be read and start anew: {error.Message}");
        }
    }

    public override void Write(string key, string? value)
    {
        if (Read(key) == value) return;
        base.Write(key, value);
        changed = true;
    }

    public override void Flush()
    {
        if (!changed) return;
        changed = false;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            var fresh = path + ".new";
            File.WriteAllText(fresh, JsonSerializer.Serialize(Values, Readable));
            File.Move(fresh, path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings can't be saved: {error.Message}");
        }
    }
}
