/*
 * Draws letters from a font file on demand and keeps them on a shared page. TryDraw rounds size
 * and phase to a few steps and asks the cache; only on a miss does Draw render the glyph several
 * times finer than the screen, let LetterInk thicken and shrink it, and hand the result to
 * LetterPages. Cached pictures point into the current page, so they are dropped whenever that page
 * is. Measures are kept for a font size of 1.
 */
using System.Numerics;
using StbTrueTypeSharp;

namespace Lantern.Engine;

/// <summary>A font file. Letters are drawn when they are first needed, at the size they are needed in.</summary>
public sealed unsafe class TrueTypeFont : Font
{
    /// <summary>Places between two pixels at which a letter can stand. More cannot be told apart.</summary>
    private const int Phases = 4;

    private readonly StbTrueType.stbtt_fontinfo face;
    private readonly Dictionary<int, float> advances = [];
    /// <summary>
    /// Null is kept too, so that a letter without a picture is not tried again at every drawing.
    /// </summary>
    private readonly Dictionary<(int Letter, float Size, int Phase, LetterEdge Edge), LetterPicture?> pictures = [];
    private readonly LetterPages pages = new();
    /// <summary>
    /// Height of a 'z' at size 1; stays 0 when the face has none, and Draw then leaves heights
    /// unstretched.
    /// </summary>
    private readonly float smallHeight;

    public TrueTypeFont(string name, byte[] file) : base(name)
    {
        face = StbTrueType.CreateFont(file, 0) ?? throw new InvalidDataException($"'{name}' is no font file.");
        int ascent, descent, gap;
        StbTrueType.stbtt_GetFontVMetrics(face, &ascent, &descent, &gap);
        var em = StbTrueType.stbtt_ScaleForMappingEmToPixels(face, 1);
        Ascent = ascent * em;
        LineHeight = (ascent - descent) * em;
        int left, bottom, right, top;
        if (StbTrueType.stbtt_GetCodepointBox(face, 'z', &left, &bottom, &right, &top) != 0) smallHeight = top * em;
        // A changed device clears the pages, which in turn raises Emptied and clears the pictures.
        pages.Emptied += pictures.Clear;
        Graphics.DeviceChanged += pages.Clear;
    }

    public override float Ascent { get; }

    public override float LineHeight { get; }

    public override float Advance(int letter)
    {
        if (advances.TryGetValue(letter, out var known)) return known;
        int advance, bearing;
        StbTrueType.stbtt_GetCodepointHMetrics(face, letter, &advance, &bearing);
        return advances[letter] = advance * StbTrueType.stbtt_ScaleForMappingEmToPixels(face, 1);
    }

    public override bool TryDraw(int letter, float size, float phase, LetterEdge edge, out LetterPicture picture)
    {
        // Rounds down to a quarter pixel: 0.6 gives step 2 and is drawn at 0.5.
        var step = (int)(phase * Phases) % Phases;
        // A window that is pulled larger passes through every size there is.
        size = MathF.Round(size * 4) / 4;
        var key = (letter, size, step, edge);
        // Draw may start a new page and so empty the cache; the entry is stored only afterwards
        // and survives.
        if (!pictures.TryGetValue(key, out var known)) known = pictures[key] = Draw(letter, size, step / (float)Phases, edge);
        picture = known ?? default;
        return known is not null;
    }

    private LetterPicture? Draw(int letter, float size, float phase, LetterEdge edge)
    {
        if (letter == Solid) return DrawSolid();
        var glyph = StbTrueType.stbtt_FindGlyphIndex(face, letter);
        if (glyph == 0) return null;
        var ink = new LetterInk(letter, size, edge);
        var fine = ink.Fineness;
        var across = StbTrueType.stbtt_ScaleForMappingEmToPixels(face, size) * fine;
        // Small letters begin and end on whole pixels, their weight included: that is what keeps a line of text sharp.
        var body = smallHeight * size;
        // At size 16 a 'z' of 7.2 pixels with a weight of 0.25 makes 7.7, rounded to 8; less the
        // weight, 7.5 are drawn, so heights grow by 7.5 / 7.2. The test for 4 also keeps a body of
        // 0 out of the division.
        var up = letter >= 0x2E80 || body < 4 ? across : across * (MathF.Round(body + 2 * ink.Weight) - 2 * ink.Weight) / body;
        // Up by the weight, so that strokes that grow downwards end on the baseline again.
        var lift = -ink.Weight * fine;
        int left, top, right, bottom;
        StbTrueType.stbtt_GetGlyphBitmapBoxSubpixel(face, glyph, across, up, phase * fine, lift, &left, &top, &right, &bottom);
        // Nothing to ink, as with a blank.
        if (right <= left || bottom <= top) return null;
        var (x, y) = (First(left), First(top));
        var (width, height) = (End(right) - x, End(bottom) - y);
        var row = width * fine;
        var shape = new byte[row * height * fine];
        // The box is drawn into a larger, empty shape whose margin gives the ink room to grow; row
        // as the stride keeps its lines in step.
        fixed (byte* corner = &shape[(top - y * fine) * row + left - x * fine])
        {
            StbTrueType.stbtt_MakeGlyphBitmapSubpixel(face, corner, right - left, bottom - top, row, across, up, phase * fine, lift, glyph);
        }
        var place = pages.Add(ink.Apply(shape, width, height), width, height);
        return new LetterPicture(place.Page, place.Uv, new Vector2(x, y), new Vector2(width, height));

        // Whole pixels outwards, then the rim. Division in floats matters left of the origin: -3 /
        // 4 must become -1, where whole numbers would give 0.
        int First(int edge) => (int)MathF.Floor((float)edge / fine) - ink.Rim;
        int End(int edge) => (int)MathF.Ceiling((float)edge / fine) + ink.Rim;
    }

    private LetterPicture DrawSolid()
    {
        const int Side = 6;
        var points = new byte[Side * Side];
        Array.Fill(points, byte.MaxValue);
        var (page, uv) = pages.Add(points, Side, Side);
        // Only its middle is used: at the rim the neighbours would shine in.
        var rim = new Vector2(uv.Z - uv.X, uv.W - uv.Y) / 3;
        // A third off each side of 6 leaves the middle 2 by 2 points.
        return new LetterPicture(page, uv + new Vector4(rim, -rim.X, -rim.Y), Vector2.Zero, Vector2.One);
    }
}
