using System.Globalization;
using System.Numerics;

namespace Lantern.Forge;

/// <summary>The plans of all maps, laid out with the people and monsters of the world in mind.</summary>
public static class MapPlans
{
    public const string Spawns = "content/world/spawns.csv";
    public const string Company = "content/world/company.csv";
    public const string Connections = "content/world/tables/mapconnect.csv";
    public const string Rows = "content/world/tables/mapinfo.csv";

    /// <summary>What can be gathered, by its type among the spawns.</summary>
    private const string Herb = "507";

    /// <summary>Names of the plans; a map whose row names no other ground uses its own.</summary>
    public static IReadOnlyDictionary<string, Func<MapPlan>> All { get; } =
        (from type in typeof(MapPlan).Assembly.GetTypes()
         where type.IsSubclassOf(typeof(MapPlan)) && !type.IsAbstract
         select (Func<MapPlan>)(() => (MapPlan)Activator.CreateInstance(type)!)).ToDictionary(make => make().Name);

    public static MapPlan Lay(string name, SourceTree sources) => All[name]().Lay(StandingPlaces(name, sources).Select(place => place.At));

    /// <summary>Everywhere that somebody must be able to stand on a ground, and why; plants may do so in water.</summary>
    public static IEnumerable<(Vector2 At, string Why, bool Dry)> StandingPlaces(string ground, SourceTree sources)
    {
        var maps = Table(Rows, sources).Where(row => row["vdm"] == ground).ToDictionary(row => row["key"]);
        foreach (var row in maps.Values) yield return (row.At("trans_x", "trans_y"), $"{row.Place}: who arrives", true);
        foreach (var (x, z) in All[ground]().Spots) yield return (new(x, z), $"whoever is put on the spot ({x}, {z})", false);
        foreach (var row in Table(Spawns, sources))
        {
            if (maps.ContainsKey(row["map"])) yield return (row.At("x", "y"), $"{row.Place}: {row["name"]}", row["type"] != Herb);
        }
        foreach (var row in sources.Rows(Company).Rows.Where(row => maps.ContainsKey(row["map"])))
        {
            foreach (var point in row["way"].Split('|').Select(point => point.Split(';')))
            {
                yield return (At(point[0], point[1]), $"{row.Place}: {row["name"]}", true);
            }
        }
        foreach (var row in Table(Connections, sources))
        {
            if (maps.ContainsKey(row["srcmapid"])) yield return (row.At("srcmapx", "srcmapy"), $"{row.Place}: way out", true);
            if (maps.ContainsKey(row["tomapid"])) yield return (row.At("tomapx", "tomapy"), $"{row.Place}: way in", true);
        }
    }

    /// <summary>The rows of a table of the world, and those that features add to it.</summary>
    private static IEnumerable<CsvRow> Table(string path, SourceTree sources) =>
        sources.Files("src/features", Path.GetFileName(path)).Prepend(path).SelectMany(file => sources.Rows(file).Rows);

    private static Vector2 At(string x, string z) =>
        new(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(z, CultureInfo.InvariantCulture));
}
