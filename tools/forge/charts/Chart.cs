/*
 * Paints a map picture from a seed, seats and roads. Draw first fills the shared colour buffer
 * with sea, land and borders, then lays rivers, roads, and finally mountains and trees over it,
 * and ages the result as it copies it into an image. Rivers and roads note their points in a
 * shared list, so they must come before the scenery that keeps clear of them. Every brush stroke
 * blends with what is already in the buffer, so the order of painting decides what lies on top.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>A land in ink and thin colours on old paper. Places are units of the interface from its middle, y up.</summary>
/// <param name="reach">1 lets the coast touch the edges.</param>
/// <param name="seats">Left free for buttons; the land around each takes its colour.</param>
internal sealed class Chart(int seed, float reach, (Vector2 At, Vector3 Tint)[] seats, (Vector2 From, Vector2 To)[] roads)
{
    /// <summary>
    /// Pixels to a unit: 1650 by 774 pixels are 1100 by 516 units, so places run from -550 to 550
    /// across and from -258 to 258 up.
    /// </summary>
    private const float Fine = 1.5f;
    private const int Width = 1650, Height = 774;

    private static readonly Vector2 Half = new Vector2(Width, Height) / Fine / 2;
    private static readonly Vector3 Paper = Hex(0xEADFC2), Ink = Hex(0x3B3F3A), Red = Hex(0x9A3B2B);
    private static readonly Vector3 Sea = Hex(0x7FB0B0), Deep = Hex(0x4E858F);
    private static readonly Vector3 Peak = Hex(0x2F6F78), Slope = Hex(0x74A582), Leaves = Hex(0x587F5A), Blossom = Hex(0xDD9AA8);

    private readonly Vector3[] colours = new Vector3[Width * Height];
    /// <summary>
    /// Drawn from only in the steps of Draw that run one after another. A draw added or moved there
    /// shifts all later ones and changes the scenery for the same seed.
    /// </summary>
    private readonly Random random = new(seed);

    /// <summary>Rivers and roads: nothing is put upon them.</summary>
    private readonly List<Vector2> taken = [];

    public Image Draw()
    {
        // Rows can be painted side by side because each writes only its own cells and Ground takes
        // nothing from the random source.
        Parallel.For(0, Height, row =>
        {
            for (var column = 0; column < Width; column++) colours[row * Width + column] = Ground(PlaceOf(column, row));
        });
        River(new(-330, 150), new(60, -330));
        River(new(150, 60), new(640, 20));
        foreach (var (from, to) in roads) Road(from, to);
        // Nothing is drawn or tested until the loop below starts. The sort then reads all 1500
        // places at once, after the rivers and roads are noted and before any mountain or tree
        // uses the random source.
        var places = Enumerable.Range(0, 1500).Select(_ => new Vector2(Chance(-1, 1), Chance(-1, 1)) * Half).Where(IsFree);
        // From the top down, so that what stands lower, and so nearer, covers what is behind it.
        foreach (var place in places.OrderByDescending(place => place.Y))
        {
            var hills = Noise(place / 120 + new Vector2(31, 7));
            // Noise between 0.36 and 0.56 leaves open ground. Above that, mountains grow with it:
            // 0.66 adds 7 units to the height.
            if (hills > 0.56f && Chance(0, 1) < 0.55f) Mountain(place, Chance(14, 24) + (hills - 0.56f) * 70);
            else if (hills < 0.36f) Tree(place);
        }
        var image = new Image(Width, Height);
        for (var i = 0; i < colours.Length; i++)
        {
            // Tints may be brightened beyond 1, so they are clamped before they become bytes.
            var colour = Vector3.Clamp(colours[i] * Age(PlaceOf(i % Width, i / Width)), Vector3.Zero, Vector3.One) * 255;
            ((ReadOnlySpan<byte>)[(byte)colour.X, (byte)colour.Y, (byte)colour.Z, 255]).CopyTo(image.Pixels.AsSpan(i * 4));
        }
        return image;
    }

    /// <summary>Roughly how many units inland a place lies; below 0 at sea.</summary>
    private float Inland(Vector2 place) => (reach - (place / Half).Length() + (Cloud(place / 150) - 0.5f) * 0.75f) * 220;

    private Vector3 Ground(Vector2 place)
    {
        var inland = Inland(place);
        // A remainder keeps its sign, so the wave lines drawn next fall where inland is -7, -18
        // and -29, and have faded out by -36. On land the sum is at least 7, and no wave appears.
        var sea = Vector3.Lerp(Sea, Deep, Math.Clamp(-inland / 110, 0, 1));
        // Waves follow the coast.
        sea = Vector3.Lerp(sea, Paper, Cover(MathF.Abs(inland % 11 + 7) - 0.4f) * Math.Clamp(0.6f + inland / 60, 0, 1));
        // Borders wind.
        var drift = new Vector2(Cloud(place / 90 + Vector2.One * 9), Cloud(place / 90 - Vector2.One * 9)) - new Vector2(0.5f);
        var bent = place + drift * 150;
        // The nearest seat owns the ground, so there must be at least one; MinBy throws on an
        // empty array.
        var own = seats.MinBy(seat => Vector2.Distance(seat.At, bent));
        // Seats of the same tint have no border between them. If all share one, the default makes
        // the border endlessly far, and only the coast deepens the wash.
        var toOthers = seats.Where(seat => seat.Tint != own.Tint).Select(seat => Vector2.Distance(seat.At, bent));
        var border = toOthers.DefaultIfEmpty(float.MaxValue).Min() - Vector2.Distance(own.At, bent);
        var wash = 0.25f + 0.45f * Cloud(place / 70) + 0.35f * MathF.Exp(-MathF.Min(border / 2, MathF.Abs(inland)) / 14);
        var land = Vector3.Lerp(Vector3.Lerp(Paper, own.Tint, wash), Ink, 0.45f * Cover(border - 1.5f));
        return Vector3.Lerp(Vector3.Lerp(sea, land, Cover(-inland)), Ink, 0.7f * Cover(MathF.Abs(inland) - 0.7f));
    }

    private void River(Vector2 from, Vector2 to)
    {
        // The river stops 3 units out at sea, though Course has already noted its whole length as
        // taken.
        var course = Course(from, to, 150, 0.6f).TakeWhile(place => Inland(place) > -3).ToList();
        // The wide dark pass goes first, so the narrower light one leaves a bank of 0.9 on both
        // sides. The light radius grows from 0.2 at the source to about 3.4 at the mouth.
        foreach (var (colour, bank) in new[] { (Deep, 0.9f), (Sea, 0f) })
        {
            foreach (var (i, place) in course.Index()) Blot(place, 0.2f + bank + 3.2f * i / course.Count, colour);
        }
    }

    private void Road(Vector2 from, Vector2 to)
    {
        // With a step of one unit, this gives dashes of 8 points and gaps of 6.
        foreach (var (i, place) in Course(from, to, 60, 1).Index()) if (i % 14 < 8) Blot(place, 1.7f, Red);
    }

    private List<Vector2> Course(Vector2 from, Vector2 to, float winding, float step)
    {
        // If both ends are the same, there are no steps and the course is empty, so the undefined
        // direction is never used.
        var (way, steps) = (Vector2.Normalize(to - from), (int)(Vector2.Distance(from, to) / step));
        var aside = new Vector2(way.Y, -way.X);
        var course = new List<Vector2>();
        for (var i = 0; i < steps; i++)
        {
            var straight = from + way * i * step;
            // Both ends stay where they are.
            var share = MathF.Sin(MathF.PI * i / steps);
            course.Add(straight + aside * (Cloud(straight / 130) - 0.5f) * winding * 1.6f * share);
        }
        // Every eighth point is enough: at these steps they lie some 5 to 8 units apart, well
        // within the 20 that IsFree keeps clear.
        taken.AddRange(course.Where((_, i) => i % 8 == 0));
        return course;
    }

    private bool IsFree(Vector2 place)
    {
        if (Inland(place) <= 16) return false;
        // An ellipse around a point 20 below the seat, 100 to either side and 85 up and down.
        if (seats.Any(seat => ((place - seat.At + new Vector2(0, 20)) / new Vector2(100, 85)).Length() <= 1)) return false;
        // Measured from 8 above the foot, since mountains and trees rise from the place given.
        return taken.TrueForAll(point => Vector2.Distance(point, place + new Vector2(0, 8)) > 20);
    }

    /// <summary>Blue at the top, green below, and its foot lost in mist.</summary>
    private void Mountain(Vector2 foot, float height)
    {
        var (width, lean) = (height * Chance(0.7f, 1), Chance(-0.25f, 0.25f));
        Brush(foot + new Vector2(0, height / 2), height * 1.1f, (place, below) =>
        {
            var (across, up) = ((place.X - foot.X) / width - lean * (place.Y - foot.Y) / height, (place.Y - foot.Y) / height);
            var flank = MathF.Exp(-MathF.Pow(MathF.Abs(across), 1.5f) * 3.2f);
            var crags = 0.86f + 0.28f * Noise(new(place.X / 5, foot.Y));
            // Height left beneath the ridge line: positive inside the mountain, negative in the
            // sky. The mist is 0 at the foot and below, so the part of the brush that hangs under
            // it changes nothing.
            var ridge = height * (flank * crags - up);
            var mist = Math.Clamp(up * 4, 0, 1);
            var colour = Vector3.Lerp(Vector3.Lerp(Paper, Slope, Math.Clamp(up * 2.2f, 0, 1)), Peak, Math.Clamp(up * 1.7f - 0.6f, 0, 1));
            colour *= across + (Noise(place / 4) - 0.5f) * 0.3f > 0 ? 0.88f : 1.04f;
            return Vector3.Lerp(below, Vector3.Lerp(colour, Ink, 0.75f * Cover(ridge - 1.3f)), Cover(-ridge) * mist);
        });
    }

    private void Tree(Vector2 foot)
    {
        var colour = (Chance(0, 1) < 0.15f ? Blossom : Leaves) * Chance(0.9f, 1.25f);
        for (var up = 0; up < 4; up++) Blot(foot + new Vector2(0, up), 0.6f, Ink);
        Vector2[] crown = [new(-2.5f, 6), new(2.5f, 6), new(0, 9)];
        // All outlines come before the fillings, so the three rounds join into one crown without
        // ink lines inside.
        foreach (var part in crown) Blot(foot + part, 3.8f, Vector3.Lerp(colour, Ink, 0.6f));
        foreach (var part in crown) Blot(foot + part, 3, colour);
    }

    /// <summary>
    /// Cover fades over one pixel, a third of a unit to each side of the radius; the extra unit
    /// gives the brush room for that.
    /// </summary>
    private void Blot(Vector2 middle, float radius, Vector3 colour) =>
        Brush(middle, radius + 1, (place, below) => Vector3.Lerp(below, colour, Cover(Vector2.Distance(place, middle) - radius)));

    private void Brush(Vector2 middle, float radius, Func<Vector2, Vector3, Vector3> paint)
    {
        var left = (int)((middle.X - radius + Half.X) * Fine);
        var top = (int)((Half.Y - middle.Y - radius) * Fine);
        // Two more pixels make up for what the casts cut off. The loops clip the square to the
        // picture, so a stroke may hang over its edge.
        var side = (int)(radius * 2 * Fine) + 2;
        for (var row = Math.Max(0, top); row < Math.Min(Height, top + side); row++)
        {
            for (var column = Math.Max(0, left); column < Math.Min(Width, left + side); column++)
            {
                colours[row * Width + column] = paint(PlaceOf(column, row), colours[row * Width + column]);
            }
        }
    }

    /// <summary>Stains, and edges that have been held in many hands.</summary>
    private float Age(Vector2 place)
    {
        var edge = Half - Vector2.Abs(place);
        // At the very edge a quarter of the light is lost, 22 units in about a tenth.
        return (0.95f + 0.08f * Cloud(place / 30)) * (1 - 0.25f * MathF.Exp(-MathF.Min(edge.X, edge.Y) / 22));
    }

    /// <summary>
    /// The weights add up to 1, so the sum stays within the range of Noise.
    /// </summary>
    private float Cloud(Vector2 place) =>
        Noise(place) * 0.54f + Noise(place * 2.1f) * 0.27f + Noise(place * 4.7f) * 0.13f + Noise(place * 11) * 0.06f;

    private float Noise(Vector2 place) => Speckle.Noise(place.X + seed * 37, place.Y + 100);

    private float Chance(float least, float most) => float.Lerp(least, most, random.NextSingle());

    /// <summary>How much of a point a shape covers that ends so far from it.</summary>
    private static float Cover(float outside) => Math.Clamp(0.5f - outside * Fine, 0, 1);

    private static Vector2 PlaceOf(int column, int row) => new(column / Fine - Half.X, Half.Y - row / Fine);

    private static Vector3 Hex(int rgb) => Paint.Of(rgb).Rgb;
}
