/*
 * Keeps settings in a sorted dictionary, which a subclass may fill or replace and save in Flush.
 */
namespace Lantern.Engine;

/// <summary>For tests and tools: forgets everything with the program.</summary>
public class MemoryPreferences : IPreferenceStore
{
    protected SortedDictionary<string, string> Values { get; set; } = new(StringComparer.Ordinal);

    public string? Read(string key) => Values.GetValueOrDefault(key);

    public virtual void Write(string key, string? value)
    {
        // Null removes the key, so Read gives null for it afterwards.
        if (value is null) Values.Remove(key);
        else Values[key] = value;
    }

    public virtual void Flush(bool last) { }
}
