/*
 * Loads the settings once, at construction, and from then on answers reads from the inherited
 * dictionary. Writes change that dictionary and mark it as changed; Flush turns the mark into one
 * rewrite of the whole file. A failed save keeps the mark, so that a later Flush tries again.
 */
using System.Text.Json;

namespace Lantern.Engine;

/// <summary>One JSON file, replaced as a whole, so that a crash leaves either the old or the new one.</summary>
public sealed class FilePreferences : MemoryPreferences
{
    /// <summary>Seconds. The game saves with every frame, and a full disk is not empty in the next one.</summary>
    private const double Pause = 10;

    private static readonly JsonSerializerOptions Readable = new()
    {
        WriteIndented = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly string path;
    private bool changed;
    private double nextTry;

    public FilePreferences(string path)
    {
        this.path = path;
        if (!File.Exists(path)) return;
        try
        {
            // A file that holds just the JSON word null gives null here, and the empty dictionary
            // stays.
            Values = JsonSerializer.Deserialize<SortedDictionary<string, string>>(File.ReadAllText(path)) ?? Values;
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Warning($"The settings in {path} can't be read and start anew: {error.Message}");
            // Without this the next save would replace the unreadable file.
            KeepOld();
        }
    }

    public override void Write(string key, string? value)
    {
        // An equal value, or deleting a key that is missing (null equals null), causes no save.
        if (Read(key) == value) return;
        base.Write(key, value);
        changed = true;
    }

    public override void Flush(bool last)
    {
        // After a failure at 42 seconds, calls before 52 return here unless last is set.
        if (!changed || (!last && Clock.RealNow < nextTry)) return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            var fresh = path + ".new";
            File.WriteAllText(fresh, JsonSerializer.Serialize(Values, Readable));
            File.Move(fresh, path, overwrite: true);
            // Reached only when the move has succeeded; an exception above leaves the mark set.
            changed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            nextTry = Clock.RealNow + Pause;
            Log.Error($"The settings can't be saved: {error.Message}");
        }
    }

    private void KeepOld()
    {
        try
        {
            Log.Warning($"What was there is kept in {DamagedFile.PutAside(path)}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"What was there can't be kept: {error.Message}");
        }
    }
}
