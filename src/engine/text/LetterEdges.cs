namespace Lantern.Engine;

/// <summary>Outlines and shadows, made from the picture of the letter itself.</summary>
internal static class LetterEdges
{
    private static readonly byte[] Stronger =
        [.. Enumerable.Range(0, 256).Select(value => (byte)(MathF.Pow(value / 255f, 0.6f) * 255 + 0.5f))];

    /// <summary>Pixels by which an edge reaches beyond its letter.</summary>
    public static int Reach(float size) => (int)MathF.Ceiling(Thickness(size)) + 1;

    public static void Apply(LetterEdge edge, byte[] points, int width, int height, float size)
    {
        if (edge == LetterEdge.Shadow)
        {
            Blur(points, width, height, Thickness(size));
            return;
        }
        Strengthen(points);
        if (edge is LetterEdge.Outline or LetterEdge.Full) Strengthen(points);
        if (edge == LetterEdge.Outline) Grow(points, width, height, Thickness(size));
    }

    /// <summary>Strokes thinner than a pixel come out too faint for light letters on dark ground; half-covered points count for more.</summary>
    private static void Strengthen(byte[] points)
    {
        foreach (ref var point in points.AsSpan()) point = Stronger[point];
    }

    /// <summary>One unit at ordinary sizes, more for large letters.</summary>
    private static float Thickness(float size) => Math.Clamp(size / 17f, 1, 6);

    /// <summary>Every point takes the strongest one around it; at the rim of the circle it takes a part, which keeps it round.</summary>
    private static void Grow(byte[] points, int width, int height, float radius)
    {
        var source = (byte[])points.Clone();
        var reach = (int)MathF.Ceiling(radius);
        for (var dy = -reach; dy <= reach; dy++)
        {
            for (var dx = -reach; dx <= reach; dx++)
            {
                var share = Math.Clamp(radius + 0.6f - MathF.Sqrt(dx * dx + dy * dy), 0, 1);
                if (share <= 0) continue;
                for (var y = Math.Max(0, -dy); y < Math.Min(height, height - dy); y++)
                {
                    for (var x = Math.Max(0, -dx); x < Math.Min(width, width - dx); x++)
                    {
                        var value = (byte)(source[(y + dy) * width + x + dx] * share);
                        ref var point = ref points[y * width + x];
                        if (value > point) point = value;
                    }
                }
            }
        }
    }

    /// <summary>Two passes of a short mean, along and across; a little stronger than the mean, since thin strokes must cast one too.</summary>
    private static void Blur(byte[] points, int width, int height, float radius)
    {
        var reach = Math.Max(1, (int)MathF.Round(radius));
        var between = new byte[points.Length];
        Mean(points, between, width, height, 1, width, reach, 1);
        Mean(between, points, height, width, width, 1, reach, 1.25f);
    }

    private static void Mean(byte[] from, byte[] to, int length, int lines, int step, int lineStep, int reach, float strength)
    {
        var weight = strength / ((reach + 1) * (reach + 1));
        for (var line = 0; line < lines; line++)
        {
            for (var at = 0; at < length; at++)
            {
                var sum = 0f;
                for (var d = -reach; d <= reach; d++)
                {
                    if (at + d >= 0 && at + d < length) sum += from[line * lineStep + (at + d) * step] * (reach + 1 - Math.Abs(d));
                }
                to[line * lineStep + at * step] = (byte)Math.Min(255, sum * weight);
            }
        }
    }
}
