namespace Lantern.Engine;

/// <summary>
/// Turns the shape of a letter into the points that are drawn. The shape comes several times finer than the screen, so that
/// strokes and outlines can grow by parts of a pixel and keep a clean rim.
/// </summary>
internal readonly struct LetterInk
{
    private static readonly byte[] Stronger =
        [.. Enumerable.Range(0, 256).Select(value => (byte)(MathF.Pow(value / 255f, 0.85f) * 255 + 0.5f))];

    private readonly float growth, blur;

    /// <param name="size">Of the font, in pixels.</param>
    public LetterInk(int letter, float size, LetterEdge edge)
    {
        Fineness = size > 96 ? 2 : 4;
        // The face is drawn with a thin brush. Chinese signs have too many strokes to bear much more.
        Weight = (edge is LetterEdge.Full or LetterEdge.Outline ? MathF.Max(0.25f, size / 64) : 0.2f) * (letter >= 0x2E80 ? 0.5f : 1);
        var thickness = Math.Clamp(size / 14, 1.15f, 6);
        growth = Weight + (edge == LetterEdge.Outline ? thickness : 0);
        blur = edge == LetterEdge.Shadow ? MathF.Round(thickness) : 0;
    }

    /// <summary>Points of the shape along one pixel.</summary>
    public int Fineness { get; }

    /// <summary>Pixels by which strokes get wider on each side.</summary>
    public float Weight { get; }

    /// <summary>Pixels that the picture needs around the shape; the outermost stay empty and keep neighbours on the page out.</summary>
    public int Rim => (int)MathF.Ceiling(growth + blur) + 1;

    /// <param name="width">Of the result, as is the height.</param>
    public byte[] Apply(byte[] shape, int width, int height)
    {
        Grow(shape, width * Fineness, height * Fineness, growth * Fineness);
        var points = Shrink(shape, width, height);
        if (blur == 0) return points;
        var between = new byte[points.Length];
        Mean(points, between, width, height, 1, width, (int)blur, 1);
        Mean(between, points, height, width, width, 1, (int)blur, 1.4f);
        return points;
    }

    /// <summary>Fills what lies within the radius of the shape, whose distance is measured along rows first, then across.</summary>
    private static void Grow(byte[] points, int width, int height, float radius)
    {
        var reach = (int)MathF.Ceiling(radius);
        var along = new int[points.Length];
        for (var row = 0; row < points.Length; row += width)
        {
            var away = reach + 1;
            for (var at = row; at < row + width; at++) along[at] = away = points[at] >= 128 ? 0 : away + 1;
            for (var at = row + width - 2; at >= row; at--) along[at] = Math.Min(along[at], along[at + 1] + 1);
        }
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var nearest = int.MaxValue;
                for (var other = Math.Max(0, y - reach); other <= Math.Min(height - 1, y + reach) && nearest > 0; other++)
                {
                    var aside = along[other * width + x];
                    nearest = Math.Min(nearest, aside * aside + (other - y) * (other - y));
                }
                points[y * width + x] = (byte)(Math.Clamp(radius + 1 - MathF.Sqrt(nearest), 0, 1) * 255);
            }
        }
    }

    /// <summary>Half-covered pixels count for a little more, or light letters on dark ground look faint.</summary>
    private byte[] Shrink(byte[] shape, int width, int height)
    {
        var points = new byte[width * height];
        for (var at = 0; at < points.Length; at++)
        {
            var first = (at / width * width * Fineness + at % width) * Fineness;
            var sum = 0;
            for (var y = 0; y < Fineness; y++)
            {
                foreach (var point in shape.AsSpan(first + y * width * Fineness, Fineness)) sum += point;
            }
            points[at] = Stronger[sum / (Fineness * Fineness)];
        }
        return points;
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
