namespace Lantern.Forge;

/// <param name="Place">File and line.</param>
public readonly record struct Finding(string Place, string Text)
{
    /// <summary>As it stands in a waiting list: without folder and line, which change while it waits.</summary>
    public string Entry => $"{Path.GetFileName(Place.Split(':')[0])}: {Text}";

    public override string ToString() => $"{Place}: {Text}";
}

/// <summary>
/// A check whose findings may wait for a feature that is still to come. Those stand in its list, one sorted line each, and
/// only a new one is a mistake.
/// </summary>
public abstract class WaitingCheck(string name) : ICheck
{
    public const string Folder = "tools/forge/waiting";

    private readonly string list = $"{Folder}/{name}.txt";

    public IEnumerable<string> Run(SourceTree sources)
    {
        var waiting = Waiting(sources);
        return Find(sources).Where(finding => !waiting.Contains(finding.Entry)).Select(finding => finding.ToString());
    }

    /// <summary>Takes the lines that no longer apply off the list, and an empty list away. It never adds one.</summary>
    public List<Finding> Tidy(SourceTree sources)
    {
        var waiting = Waiting(sources);
        var left = Find(sources).Where(finding => waiting.Contains(finding.Entry)).Distinct().ToList();
        var file = Path.Combine(sources.Root, list);
        if (left.Count > 0) File.WriteAllLines(file, left.Select(finding => finding.Entry).Distinct().Order(StringComparer.Ordinal));
        else if (sources.Has(list)) File.Delete(file);
        return left;
    }

    protected abstract IEnumerable<Finding> Find(SourceTree sources);

    private HashSet<string> Waiting(SourceTree sources) =>
        sources.Has(list) ? [.. sources.Text(list).Split('\n', StringSplitOptions.TrimEntries)] : [];
}
