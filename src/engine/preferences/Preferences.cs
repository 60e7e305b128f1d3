using System.Globalization;

namespace Lantern.Engine;

/// <summary>Where small settings of the player are kept. Keys and values are texts.</summary>
public interface IPreferenceStore
{
    string? Read(string key);

    void Write(string key, string? value);

    /// <summary>Makes sure that what was written outlives the program.</summary>
    /// <param name="last">Else it can be tried again later, when there may be room.</param>
    void Flush(bool last);
}

/// <summary>Small settings that outlive the program. A key that is missing, or holds no number, reads as the fallback.</summary>
public static class Preferences
{
    /// <summary>Lives in memory until the start program brings a file.</summary>
    public static IPreferenceStore Store { get; set; } = new MemoryPreferences();

    public static bool HasKey(string key) => Store.Read(key) is not null;

    public static string GetString(string key, string fallback = "") => Store.Read(key) ?? fallback;

    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(Store.Read(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static float GetFloat(string key, float fallback = 0) =>
        float.TryParse(Store.Read(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static void SetString(string key, string value) => Store.Write(key, value);

    public static void SetInt(string key, int value) => Store.Write(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) => Store.Write(key, value.ToString(CultureInfo.InvariantCulture));

    public static void DeleteKey(string key) => Store.Write(key, null);

    public static void Save(bool last = false) => Store.Flush(last);
}
