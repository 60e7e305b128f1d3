using System.Globalization;
using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// A packed atlas: a list of pictures, one a line, and the pages that they lie on. Places are points on the page, sizes are
/// interface units.
/// </summary>
public static class AtlasFile
{
    public const string Extension = ".atlas";

    /// <summary>The pictures of such a file go into the common atlas as well.</summary>
    public const string CommonExtension = ".common" + Extension;

    /// <summary>Every picture is drawn with two points to the unit, so that it stays sharp on large screens.</summary>
    private const float PointSize = 0.5f;

    private const int CellCount = 13;

    public static string Line(
        string name, string page, int x, int y, int width, int height, PictureStyle style, string borders, float outside, Colour tint)
    {
        borders = borders.Replace(' ', '\t');
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{name}\t{page}\t{x}\t{y}\t{width}\t{height}\t{style}\t{borders}\t{outside}\t{tint.ToBytes():X8}");
    }

    internal static SpriteAtlas Read(AssetSource source)
    {
        var atlas = new SpriteAtlas(source.Name.Split('.')[0]);
        var common = source.Name.EndsWith(CommonExtension, StringComparison.Ordinal);
        foreach (var line in source.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var picture = ReadPicture(source, line.Split('\t'));
            atlas.Add(picture);
            if (common) SpriteAtlas.Common.Add(picture);
        }
        return atlas;
    }

    private static Picture ReadPicture(AssetSource source, string[] cells)
    {
        if (cells.Length != CellCount) throw new InvalidDataException($"{source.Name}: '{string.Join(' ', cells)}' is no picture.");
        var page = source.Load<Texture>(cells[1]);
        var (x, y, width, height) = (Number(cells[2]), Number(cells[3]), Number(cells[4]), Number(cells[5]));
        var outside = Number(cells[11]);
        var uv = new Vector4(x / page.Width, y / page.Height, (x + width) / page.Width, (y + height) / page.Height);
        return new Picture(cells[0], page, uv, new Vector2(width, height) * PointSize - new Vector2(2 * outside))
        {
            Style = Enum.Parse<PictureStyle>(cells[6]),
            Borders = new Vector4(Number(cells[7]), Number(cells[8]), Number(cells[9]), Number(cells[10])),
            Out = outside,
            PointSize = PointSize,
            Tint = ReadTint(cells[12]),
        };
    }

    private static Colour ReadTint(string text)
    {
        var bits = uint.Parse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
        return Colour.FromBytes((byte)bits, (byte)(bits >> 8), (byte)(bits >> 16), (byte)(bits >> 24));
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
