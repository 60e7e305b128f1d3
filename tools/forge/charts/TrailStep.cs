/*
 * Makes one picture of a dotted trail for each chapter texture named in the stage table. The
 * positions of its stages become points, a smooth curve is led through them, and a gold dot with a
 * dark halo is stamped at even distances along it. The rows of a chapter must stand in the order
 * in which the trail is to pass them.
 */
using System.Globalization;
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>The dotted paths that lead through the stages of the chapters, on clear ground.</summary>
internal sealed class TrailStep : IForgeStep
{
    private const string Stages = "src/features/dungeons/stages/tables/checkpoints_copy.csv";

    /// <summary>Units of the interface, and points in each.</summary>
    private const int Width = 1104, Height = 432;
    private const float Fine = 1.5f;

    private const float Step = 15, Dot = 4, Shadow = 9;

    private static readonly Vector3 Gold = Paint.Of(0xFFE9B0).Rgb;

    public IEnumerable<string> Code => ["tools/forge/charts"];

    public IEnumerable<Job> Plan(SourceTree sources) =>
        from row in sources.Rows(Stages).Rows
        group row["section_position"] by row["chapter_path_tex"] into chapter
        select Job.File($"data/CommonTex/{chapter.Key}.bytes", [Stages], () => Draw([.. chapter.Select(At)]).ToPng());

    /// <summary>
    /// Text that is not two parts joined by an underscore becomes the middle of the picture.
    /// </summary>
    private static Vector2 At(string place) => place.Split('_') is [var x, var y] ? new(Number(x), Number(y)) : default;

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static Image Draw(Vector2[] stages)
    {
        var image = new Image((int)(Width * Fine), (int)(Height * Fine));
        foreach (var place in Dots(stages)) Stamp(image, place);
        return image;
    }

    /// <summary>At even distances along a soft line through all stages.</summary>
    private static IEnumerable<Vector2> Dots(Vector2[] stages)
    {
        // Both values carry over from one stage to the next, so the spacing does not restart at a
        // stage. The first dot comes 15 units along, and a single stage gives none.
        var (last, way) = (stages[0], 0f);
        for (var i = 0; i + 1 < stages.Length; i++)
        {
            // At either end of the trail the missing neighbour is replaced by the end stage
            // itself.
            var (before, after) = (stages[Math.Max(0, i - 1)], stages[Math.Min(stages.Length - 1, i + 2)]);
            for (var share = 0f; share < 1; share += 0.005f)
            {
                var place = Bend(before, stages[i], stages[i + 1], after, share);
                way += Vector2.Distance(last, place);
                last = place;
                // A dot falls on the first sample at or past 15 units; the small excess is
                // dropped.
                if (way < Step) continue;
                way = 0;
                yield return place;
            }
        }
    }

    /// <summary>
    /// A Catmull-Rom curve: t of 0 gives b and 1 gives c, so it passes through the stages, while a
    /// and d only shape the bend.
    /// </summary>
    private static Vector2 Bend(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);

    private static void Stamp(Image image, Vector2 place)
    {
        var (x, y) = ((place.X + Width / 2f) * Fine, (Height / 2f - place.Y) * Fine);
        var reach = (int)(Shadow * Fine) + 1;
        for (var row = Math.Max(0, (int)y - reach); row <= Math.Min(image.Height - 1, (int)y + reach); row++)
        {
            for (var column = Math.Max(0, (int)x - reach); column <= Math.Min(image.Width - 1, (int)x + reach); column++)
            {
                var far = new Vector2(column - x, row - y).Length() / Fine;
                var dot = Math.Clamp((Dot - far) * Fine + 0.5f, 0, 1);
                // At 4.5 units from the middle the dot has ended and the halo gives 0.55 times a
                // half, about 0.28.
                var alpha = Math.Max(dot, 0.55f * Math.Clamp(1 - far / Shadow, 0, 1));
                var pixel = image.Pixels.AsSpan((row * image.Width + column) * 4, 4);
                // The stronger point stays, so the halo of one dot cannot darken another dot.
                if (alpha * 255 <= pixel[3]) continue;
                var colour = Gold * dot * 255;
                ((ReadOnlySpan<byte>)[(byte)colour.X, (byte)colour.Y, (byte)colour.Z, (byte)(alpha * 255)]).CopyTo(pixel);
            }
        }
    }
}
