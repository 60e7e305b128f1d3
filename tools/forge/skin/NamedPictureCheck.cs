using System.Text.RegularExpressions;

namespace Lantern.Forge;

/// <summary>Pictures that the code asks for by a whole name. Names that are put together at run time it cannot know.</summary>
internal sealed partial class NamedPictureCheck : ICheck
{
    public IEnumerable<string> Run(SourceTree sources)
    {
        var skin = new SkinCatalogue(sources);
        var known = skin.Sprites.Select(sprite => sprite.Name).Concat(skin.Pieces.Keys).Concat(ChartStep.Names).ToHashSet();
        return
            from file in sources.Files("src", "*.cs").AsParallel()
            from name in Names().Matches(sources.Text(file)).Select(match => match.Groups[1].Value).Distinct()
            where !known.Contains(name)
            select $"{file}: there is no picture {name}";
    }

    [GeneratedRegex(@"(?<!\+ |GetString\(\w+, )""((?:img|word|btn)_[A-Za-z0-9_]*[A-Za-z0-9])""(?! \+)")]
    private static partial Regex Names();
}
