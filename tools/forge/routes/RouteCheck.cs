using System.Text.RegularExpressions;

namespace Lantern.Forge;

/// <summary>A class that takes records must have every operation that the catalogue of routes names. Classes still to come are only listed.</summary>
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

        var missing = routes.Select(route => route.Key).Where(name => !code.Contains(name)).ToList();
        if (missing.Count > 0) Console.WriteLine($"routes: {missing.Count} classes still to come: {string.Join(" ", missing)}");
        return from route in routes
               where code.Contains(route.Key)
               from operation in route.Distinct()
               where !code[route.Key].Any(text => Regex.IsMatch(text, $@"\b{operation}\("))
               select $"{Catalogue}: {route.Key} has no operation {operation}.";
    }

    [GeneratedRegex(@"\bclass (\w+)")]
    private static partial Regex ClassName();
}
