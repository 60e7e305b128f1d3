namespace Lantern.Engine;

/// <summary>
/// Names of states, tags and parameters as numbers: equal texts give equal numbers, and all are positive, because
/// callers take 0 and below for "none".
/// </summary>
public static class NameHash
{
    private static readonly Dictionary<int, string> Known = [];

    public static int Of(string name)
    {
        var hash = 2166136261u;
        foreach (var letter in name) hash = (hash ^ letter) * 16777619u;
        var number = (int)(hash & 0x7FFFFFFF);
        if (number == 0) number = 1;
        lock (Known)
        {
            if (!Known.TryAdd(number, name) && Known[number] != name)
            {
                throw new InvalidOperationException($"'{name}' and '{Known[number]}' have the same number; rename one of them.");
            }
        }
        return number;
    }

    /// <summary>For messages and tools; empty for a number that came from no name.</summary>
    public static string NameOf(int hash)
    {
        lock (Known) return Known.GetValueOrDefault(hash, "");
    }
}
