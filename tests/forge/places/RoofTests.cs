/*
 * Builds roofs of several shapes, near and far, and looks for holes by laying a grid of points
 * over the ground plan. Each triangle is flattened to X and Z, and the points it covers go into
 * one of two sets, according to the side it faces. A point outside the opening for the next storey
 * must be in both sets in the end.
 */
using System.Numerics;
using Lantern.Forge;

namespace Lantern.Tests;

public sealed class RoofTests
{
    /// <summary>Points that are looked at along each side of the roof.</summary>
    private const int Points = 60;

    [Theory]
    // A hall, and its lower roof, out of which the next storey grows.
    [InlineData(11.8f, 7.8f, 6.5f, 1)]
    [InlineData(16, 11, 7.15f, 0.5f)]
    // A tower, a house, a gate and a shrine.
    [InlineData(7.9f, 7.9f, 0, 1)]
    [InlineData(7.3f, 6.1f, 7.3f, 1)]
    [InlineData(7.2f, 2.3f, 5.7f, 1)]
    [InlineData(2.3f, 1.6f, 2.1f, 1)]
    public void A_roof_has_no_holes_from_near_or_afar_seen_from_above_or_below(float width, float depth, float ridge, float cut)
    {
        // Half the size of the opening at the cut. For 16 by 11 with a ridge of 7.15 and a cut of
        // 0.5 it is 5.7875 by 2.75. A cut of 1 leaves just the line of the ridge.
        var storey = new Vector2(float.Lerp(width, ridge, cut), float.Lerp(depth, 0, cut)) / 2;
        foreach (var from in new[] { Sight.Near, Sight.Far })
        {
            var mesh = new MeshBuilder { From = from };
            Roof.Build(mesh, default, width, depth, 2, ridge, Palette.Temple, cut: cut);
            // Points are compared exactly. That works because Grid computes them from whole
            // indices by one formula, whichever triangle asks.
            var (above, below) = (new HashSet<Vector2>(), new HashSet<Vector2>());
            for (var i = 0; i < mesh.Corners.Length; i += 3) Cover(At(mesh, i), At(mesh, i + 1), At(mesh, i + 2));
            foreach (var point in Grid().Where(point => MathF.Abs(point.X) > storey.X || MathF.Abs(point.Y) > storey.Y))
            {
                Assert.True(above.Contains(point) && below.Contains(point), $"{from}: a hole at {point}");
            }

            void Cover(Vector2 a, Vector2 b, Vector2 c)
            {
                var facing = MathF.Sign(Side(a, b, c));
                // A triangle that stands upright has no area from above and covers nothing.
                if (facing == 0) return;
                // The box around the triangle spares a walk over the whole grid for each one.
                var (low, high) = (Vector2.Min(a, Vector2.Min(b, c)), Vector2.Max(a, Vector2.Max(b, c)));
                foreach (var point in Grid(low, high))
                {
                    // Multiplying by the facing lets one test serve both directions. Points on an
                    // edge count as inside, so a seam between two triangles is no hole.
                    var inside = Side(a, b, point) * facing >= 0 && Side(b, c, point) * facing >= 0 && Side(c, a, point) * facing >= 0;
                    if (inside) (facing > 0 ? above : below).Add(point);
                }
            }
        }

        IEnumerable<Vector2> Grid(Vector2? low = null, Vector2? high = null)
        {
            var size = new Vector2(width, depth);
            // Without bounds the shares are -1 and 1, which Index clamps to the whole grid.
            var (first, last) = ((low ?? -size) / size, (high ?? size) / size);
            for (var x = Index(first.X); x <= Index(last.X); x++)
            {
                for (var z = Index(first.Y); z <= Index(last.Y); z++) yield return (new Vector2(x, z) / Points - new Vector2(0.5f)) * size;
            }
        }
    }

    /// <summary>
    /// Turns a share of the width or depth, from -0.5 to 0.5, into an index: 0 gives 30. The clamp
    /// to 1 and 59 leaves out the rim itself, where rounding could decide.
    /// </summary>
    private static int Index(float share) => Math.Clamp((int)MathF.Round((share + 0.5f) * Points), 1, Points - 1);

    /// <summary>
    /// Drops the height; Z becomes the Y of the flat point.
    /// </summary>
    private static Vector2 At(MeshBuilder mesh, int corner)
    {
        var place = mesh.Vertices[mesh.Corners[corner]].Position;
        return new Vector2(place.X, place.Z);
    }

    /// <summary>Above 0 when the point lies on the right of the way, seen from above.</summary>
    private static float Side(Vector2 from, Vector2 to, Vector2 point) =>
        (to.Y - from.Y) * (point.X - from.X) - (to.X - from.X) * (point.Y - from.Y);
}
