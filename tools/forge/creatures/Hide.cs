using System.Numerics;

namespace Lantern.Forge;

/// <summary>
/// A loft on whose skin things can be laid: stripes, spots, plates, eyes. A place is the number of a ring, with a fraction towards the
/// next, and an angle from the side that <c>front</c> names.
/// </summary>
public sealed class Hide
{
    private readonly MeshBuilder mesh;
    private readonly Ring[] rings;
    private readonly Vector3 front;
    private readonly Func<Vector3, Skin>? rig;
    private readonly Matrix4x4 place;

    /// <summary>Draws the loft, and remembers its bones and its place for all that is laid on later.</summary>
    public Hide(MeshBuilder mesh, Ring[] rings, int sides, Vector3 front)
    {
        (this.mesh, this.rings, this.front, rig, place) = (mesh, rings, front, mesh.Rig, mesh.Place);
        mesh.Loft(rings, sides, front);
    }

    public Vector3 Point(float ring, float angle, float lift = 0)
    {
        var below = Math.Clamp((int)ring, 0, rings.Length - 2);
        return Vector3.Lerp(OnRing(below, angle, lift), OnRing(below + 1, angle, lift), ring - below);
    }

    public Vector3 Normal(float ring, float angle) => Vector3.Normalize(Vector3.Cross(
        Point(ring, angle + 0.05f) - Point(ring, angle - 0.05f), Point(ring + 0.1f, angle) - Point(ring - 0.1f, angle)));

    /// <summary>Draws with the bones and in the space of this part.</summary>
    public void With(Action draw)
    {
        var before = (mesh.Rig, mesh.Place);
        (mesh.Rig, mesh.Place) = (rig, place);
        draw();
        (mesh.Rig, mesh.Place) = before;
    }

    /// <summary>Draws at the origin what is to stand on the skin there, with y pointing outward.</summary>
    public void Put(float ring, float angle, float size, Action draw) =>
        With(() => mesh.Put(Point(ring, angle), Normal(ring, angle), size, draw));

    /// <summary>On both sides, from one angle to another, and pointed at its end.</summary>
    /// <param name="width">In rings, as the slant is.</param>
    public void Stripe(float ring, float from, float to, float width, Paint paint, float slant = 0) => With(() =>
    {
        var steps = mesh.Coarse == 1 ? 8 : 3;
        foreach (var side in Ornaments.Sides)
        {
            Vector3[] Edge(int way) =>
                [.. Enumerable.Range(0, steps + 1).Select(i => (side > 0 ? i : steps - i) / (float)steps).Select(along =>
                Point(ring + slant * along + width * (0.5f * MathF.Sin(along * 7 + ring * 5) + way * MathF.Sin(0.7f + along * 2.42f) / 2),
                    side * float.Lerp(from, to, along), 0.005f))];
            mesh.Sheet([new Row(Edge(-1), paint with { Ink = 0 }), new Row(Edge(1), paint with { Ink = 0 })], around: false);
        }
    });

    /// <summary>A plate with a rim, to the same angle on both sides.</summary>
    public void Plate(float from, float to, float reach, float lift, Paint paint, Paint rim) => With(() =>
    {
        var (steps, rows) = mesh.Coarse == 1 ? (14, 4) : (6, 2);
        void Layer(float inset, float high, Paint colour) => mesh.Sheet([.. Enumerable.Range(-1, rows + 2).Select(row => new Row(
            [.. Enumerable.Range(-1, steps + 3).Select(i => Point(
                float.Lerp(from + inset * (to - from), to - inset * (to - from), Math.Clamp(row, 0, rows - 1) / (rows - 1f)),
                (Math.Clamp(i, 0, steps) * 2f / steps - 1) * (reach - inset * 0.7f),
                row < 0 || row == rows || i < 0 || i > steps ? 0 : high))],
            colour))], around: false, thin: false);
        Layer(0, lift, rim);
        Layer(0.16f, lift + 0.012f, paint with { Ink = 0 });
    });

    private Vector3 OnRing(int number, float angle, float lift)
    {
        var ring = rings[number];
        var along = Vector3.Normalize(rings[Math.Min(number + 1, rings.Length - 1)].Centre - rings[Math.Max(number - 1, 0)].Centre);
        var side = Vector3.Normalize(Vector3.Cross(along, front));
        var (x, z) = MeshBuilder.Oval(angle, ring.Square);
        return ring.Centre + side * (x * (ring.Width + lift)) + Vector3.Cross(side, along) * (z * (ring.Depth + lift));
    }
}
