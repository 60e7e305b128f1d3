/*
 * Plans one picture for the world and one for each nation, and turns layout and tables into the
 * seats and roads that Chart paints. The place of a name in the list is the number of its nation,
 * and 0 is the world. All pictures name the same three sources, whichever of them they read.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Lantern.Forge;

/// <summary>The painted grounds of the big map: the world around its nations, and each nation around its lands and roads.</summary>
internal sealed class ChartStep : IForgeStep
{
    private const string Layout = "src/game/world/maps/world/npcmappanel.ui.xml";
    private const string Lands = "content/world/tables/worldmap.csv";

    /// <summary>The world, then the nations from 1 on.</summary>
    public static readonly string[] Names = ["img_dt_world", "img_dt_xiandt", "img_dt_mdt", "img_dt_yaodt"];

    private static readonly Vector3[] Tints = [Paint.Of(0xA9C3D2).Rgb, Paint.Of(0xAECB96).Rgb, Paint.Of(0xE3B48E).Rgb];

    public IEnumerable<string> Code => ["tools/forge/charts"];

    public IEnumerable<Job> Plan(SourceTree sources) => Names.Select((name, nation) =>
        Job.File($"data/CommonTex/{name}.bytes", [Layout, Lands, MapPlans.Connections], () => Lay(sources, nation).Draw().ToPng()));

    private static Chart Lay(SourceTree sources, int nation) => nation == 0 ? World(sources) : Nation(sources, nation);

    private static Chart World(SourceTree sources)
    {
        var nations = XDocument.Parse(sources.Text(Layout)).Descendants().First(node => (string?)node.Attribute("name") == "countryMap_tf");
        // The order of elements matters: seats take their tints by position, and a seat beyond the
        // third would get roads but no tint.
        var seats = nations.Elements().Select(seat => new Vector2((float)seat.Attribute("x")!, (float)seat.Attribute("y")!)).ToArray();
        // The roads form a ring: 0 to 1, 1 to 2, 2 to 0.
        var roads = seats.Select((seat, i) => (seat, seats[(i + 1) % seats.Length]));
        return new Chart(7, 0.92f, [.. seats.Zip(Tints)], [.. roads]);
    }

    private static Chart Nation(SourceTree sources, int nation)
    {
        // Lands of country 0 appear on every nation's chart. An id that occurs twice among the
        // chosen rows makes the dictionary throw.
        var lands = sources.Rows(Lands).Rows.Where(row => row["in_country"] == "0" || row["in_country"] == nation.ToString())
            .ToDictionary(row => row["srcmapid"], row => row.At("trans_x", "trans_y"));
        var roads = sources.Rows(MapPlans.Connections).Rows
            .Select(row => (string[])[row["srcmapid"], row["tomapid"]])
            .Where(ends => ends.All(lands.ContainsKey))
            // There and back is one road.
            .Select(ends => ends.Order(StringComparer.Ordinal).ToArray())
            .Select(ends => (lands[ends[0]], lands[ends[1]])).Distinct();
        // A reach of 1.25 puts the middle of each edge about 55 units inland, while the corners
        // can still fall to the sea.
        return new Chart(20 + nation, 1.25f, [.. lands.Values.Select(land => (land, Tints[nation - 1]))], [.. roads]);
    }
}
