using System.Numerics;

namespace Lantern.Forge;

/// <summary>A trodden way through the given places, x and north. The ground around it is levelled along its own slope.</summary>
public sealed class Road
{
    private const float Step = 0.75f;
    private const int Smoothing = 9;

    private readonly Vector2[] points;
    private readonly float[] heights;
    private readonly float longestStep;

    public Road(float width, Func<float, float, float> ground, params Vector2[] through)
    {
        Width = width;
        var curve = MeshBuilder.Curve([.. through.Select(place => new Vector3(place, 0))], through.Length * 12);
        var length = curve.Skip(1).Select((place, i) => Vector3.Distance(place, curve[i])).Sum();
        points = [.. MeshBuilder.Curve(curve, (int)(length / Step) + 2).Select(place => new Vector2(place.X, place.Y))];
        longestStep = points.Skip(1).Select((place, i) => Vector2.Distance(place, points[i])).Max();
        var natural = points.Select(place => ground(place.X, place.Y)).ToArray();
        heights = [.. natural.Select((_, i) =>
        {
            int from = Math.Max(0, i - Smoothing), to = Math.Min(natural.Length, i + Smoothing + 1);
            return natural[from..to].Average();
        })];
    }

    /// <summary>Half of what is trodden bare.</summary>
    public float Width { get; }

    /// <summary>How far away its middle is, and how high it lies there; it is looked for only within the reach.</summary>
    public (float Distance, float Height) Nearest(float x, float z, float reach)
    {
        var (best, at) = (reach, 0);
        var place = new Vector2(x, z);
        for (var i = 0; i < points.Length; i++)
        {
            var away = Vector2.Distance(points[i], place);
            if (away < best) (best, at) = (away, i);
            // The next ones cannot be nearer by more than the way to them.
            else i += (int)((away - best) / longestStep);
        }
        return (best, heights[at]);
    }
}
