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
    private readonly Dictionary<(int Letter, float Size, int Phase, LetterEdge Edge), LetterPicture?> pictures = [];
    private readonly LetterPages pages = new();

    public TrueTypeFont(string name, byte[] file) : base(name)
    {
        face = StbTrueType.CreateFont(file, 0) ?? throw new InvalidDataException($"'{name}' is no font file.");
        int ascent, descent, gap;
        StbTrueType.stbtt_GetFontVMetrics(face, &ascent, &descent, &gap);
        var em = StbTrueType.stbtt_ScaleForMappingEmToPixels(face, 1);
        Ascent = ascent * em;
        LineHeight = (ascent - descent) * em;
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
        var step = (int)(phase * Phases) % Phases;
        var key = (letter, size, step, edge);
        if (!pictures.TryGetValue(key, out var known)) known = pictures[key] = Draw(letter, size, step / (float)Phases, edge);
        picture = known ?? default;
        return known is not null;
    }

    private LetterPicture? Draw(int letter, float size, float phase, LetterEdge edge)
    {
        if (letter == Solid) return DrawSolid();
        var glyph = StbTrueType.stbtt_FindGlyphIndex(face, letter);
        if (glyph == 0) return null;
        var scale = StbTrueType.stbtt_ScaleForMappingEmToPixels(face, size);
        int left, top, right, bottom;
        StbTrueType.stbtt_GetGlyphBitmapBoxSubpixel(face, glyph, scale, scale, phase, 0, &left, &top, &right, &bottom);
        if (right <= left || bottom <= top) return null;
        // The edge needs room around the letter; a rim of nothing keeps neighbours out of it when it is drawn between pixels.
        var rim = edge is LetterEdge.None or LetterEdge.Full ? 1 : LetterEdges.Reach(size) + 1;
        int width = right - left + 2 * rim, height = bottom - top + 2 * rim;
        var points = new byte[width * height];
        fixed (byte* data = points)
        {
            StbTrueType.stbtt_MakeGlyphBitmapSubpixel(
                face, data + rim * width + rim, right - left, bottom - top, width, scale, scale, phase, 0, glyph);
        }
        LetterEdges.Apply(edge, points, width, height, size);
        var place = pages.Add(points, width, height);
        return new LetterPicture(place.Page, place.Uv, new Vector2(left - rim, top - rim), new Vector2(width, height));
    }

    private LetterPicture DrawSolid()
    {
        const int Side = 6;
        var points = new byte[Side * Side];
        Array.Fill(points, byte.MaxValue);
        var (page, uv) = pages.Add(points, Side, Side);
        // Only its middle is used: at the rim the neighbours would shine in.
        var rim = (uv.Z - uv.X) / 3;
        return new LetterPicture(page, uv + new Vector4(rim, rim, -rim, -rim), Vector2.Zero, Vector2.One);
    }
}
