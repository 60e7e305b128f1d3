using System.Runtime.InteropServices;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Tests;

public sealed class SceneryTests
{
    [Fact]
    public void The_floor_around_a_tower_is_one_surface_since_two_at_one_height_flicker()
    {
        const float width = 4.6f, floor = 0.9f;
        var tower = Scenery.Pagoda(Palette.Temple, 4, width);
        var corners = tower.Vertices.ToArray().Select(vertex => vertex.Position).Where(corner => MathF.Abs(corner.Y - floor) < 0.001f);
        var edges = corners.Select(corner => MathF.Round(corner.Z, 3)).Where(edge => edge < -width / 2 - 1).Distinct();
        Assert.Single(edges);
    }

    [Fact]
    public void The_foot_of_a_rampart_has_one_colour_also_at_its_end_beside_a_gate()
    {
        var corners = MemoryMarshal.Cast<byte, SurfaceVertex>(RoyalKit.Rampart.Plain.Vertices).ToArray();
        Assert.Single(corners.Where(corner => corner.Place.Y < 0.9f).Select(corner => corner.Colour).Distinct());
    }

    [Fact]
    public void The_gable_of_a_hut_begins_where_its_wall_ends()
    {
        var side = Camp.Hut().Vertices.ToArray().Where(vertex => vertex.Normal.X > 0.99f && MathF.Abs(vertex.Position.X - 1.8f) < 0.001f);
        var heights = side.GroupBy(vertex => vertex.Paint, vertex => vertex.Position.Y).OrderBy(part => part.Min()).ToArray();
        Assert.Equal(2, heights.Length);
        Assert.Equal(heights[0].Max(), heights[1].Min(), 3);
    }
}
