using System.Text.RegularExpressions;

namespace Lantern.Forge;

/// <summary>
/// Texts that the code asks for by a whole key. Without one the player would see an empty place. Keys that the catalogue lists
/// without a text are ones whose use is not known.
/// </summary>
internal sealed partial class NamedTextCheck : ICheck
{
    public IEnumerable<string> Run(SourceTree sources)
    {
        var known = TableFiles.Read(sources.Root).Asset.words_configDBPairList.Select(pair => pair.Key)
            .Concat(sources.Rows("content/words/tips.csv").Rows.Select(row => row["key"]))
            .ToHashSet();
        return
            from file in sources.Files("src", "*.cs").AsParallel()
            from key in Keys().Matches(sources.Text(file)).Select(match => match.Groups[1].Value).Distinct()
            where !known.Contains(key)
            select $"{file}: there is no text {key}";
    }

    [GeneratedRegex(@"\b(?:GetTip|Alert)\(""([A-Za-z0-9_]+)""[,)]")]
    private static partial Regex Keys();
}
