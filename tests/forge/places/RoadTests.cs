/*
 * Checks that there is room to walk: on the roads of laid-out maps, and around a fir. The first
 * test compares the distance from each thing to the road with the room its model needs, which Room
 * decides. The second compares a fir's needles with the shape that keeps walkers out.
 */
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Tests;

public sealed class RoadTests
{
    /// <summary>Of a tree at its own size, less what may hang over the verge.</summary>
    private const float Crown = 1.3f;

    [Theory]
    [InlineData("amberfields")]
    [InlineData("snowmere")]
    [InlineData("guildyard")]
    [InlineData("springs")]
    [InlineData("warfield")]
    public void No_road_leads_under_a_crown_or_through_a_house(string ground)
    {
        var plan = MapPlans.Lay(ground, new SourceTree(TableFiles.Root!));
        // Room grows with the scale: a crown of 1.3 at scale 2 must stay 2.6 from the road.
        var over = plan.Things.Where(thing => plan.ToRoad(thing.Spot.At.X, thing.Spot.At.Z) < Room(thing.Model) * thing.Spot.Scale);
        Assert.Empty(over.Select(thing => $"{thing.Model.Name} at {thing.Spot.At.X} {thing.Spot.At.Z}"));
    }

    [Fact]
    public void Nobody_stands_among_the_needles_of_a_fir()
    {
        const float Waist = 1, Head = 1.7f, Body = 0.3f;
        var needles = Plants.Fir(27).Vertices.ToArray().Select(vertex => vertex.Position).Where(place => place.Y is > Waist and < Head);
        // Needles between waist and head must lie where a body of 0.3 is kept out.
        Assert.All(needles, place => Assert.True(Kit.Fir.Parts[0].Holds(new(place.X, place.Z), Body)));
    }

    /// <summary>
    /// A pad of 10 gives 4, unless it is a gate's, which a road may pass through. Wide trees give
    /// Crown. For the rest the lowest float makes the comparison false at any distance.
    /// </summary>
    private static float Room(Model model) =>
        model.Pad > 0 && !model.Name.Contains("gate") ? model.Pad * 0.4f
        : model.Material == PlaceMaterials.Leaves && model.Versions == 3 && model.Plain.Reach.Radius > Crown ? Crown
        : float.MinValue;
}
