using System.Text.RegularExpressions;

namespace Lantern.Forge;

/// <summary>
/// A class that takes records must have every operation that the catalogue of routes names. Classes still to come, whole
/// or but for what others call of them, are only counted.
/// </summary>
internal sealed partial class RouteCheck : ICheck
{
    private const string Catalogue = "src/game/net/routes.csv";

    public IEnumerable<string> Run(SourceTree sources)
    {
        var routes = sources.Text(Catalogue).Split('\n').Skip(1).Select(line => line.Split(','))
            .Where(cells => cells.Length > 5 && cells[3].Length > 0)
            .ToLookup(cells => cells[3], cells => cells[4]);
        var code = sources.Files("src", "*.cs").Select(sources.Text)
            .SelectMany(text => ClassName().Matches(text).Select(match => (Name: match.Groups[1].Value, text)))
            .Where(found => routes.Contains(found.Name))
            .ToLookup(found => found.Name, found => found.text);

        var has = routes.ToDictionary(route => route.Key, route => route.Distinct()
            .ToLookup(operation => code[route.Key].Any(text => Regex.IsMatch(text, $@"\b{operation}\("))));

        var missing = has.Where(entry => !entry.Value[true].Any()).Select(entry => entry.Key).ToList();
        if (missing.Count > 0) Console.WriteLine($"routes: {missing.Count} classes still to come, such as {string.Join(", ", missing.Take(3))}");
        return from entry in has
               where entry.Value[true].Any()
               from operation in entry.Value[false]
               select $"{Catalogue}: {entry.Key} has no operation {operation}.";
    }

    [GeneratedRegex(@"\bclass (\w+)")]
    private static partial Regex ClassName();
}
