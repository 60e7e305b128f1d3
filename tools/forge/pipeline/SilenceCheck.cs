namespace Lantern.Forge;

/// <param name="Place">File and line.</param>
public readonly record struct Finding(string Place, string Text)
{
    public override string ToString() => $"{Place}: {Text}";
}

/// <summary>Looks for what would fail without a word: a player would only see that something is not there.</summary>
public abstract class SilenceCheck : ICheck
{
    public IEnumerable<string> Run(SourceTree sources) => Find(sources).Select(finding => finding.ToString());

    protected abstract IEnumerable<Finding> Find(SourceTree sources);
}
