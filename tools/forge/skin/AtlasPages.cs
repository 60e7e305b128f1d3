using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// Lays pictures on as few pages as will do, in rows from left to right. What a panel shows together should lie on one page, since
/// each change of pages is a draw call: first comes what most panels show, then whatever is small.
/// </summary>
internal sealed class AtlasPages
{
    private const int Side = 2048;
    private const int Small = 200;

    /// <summary>Each picture is framed by its own last points, so that a smoothed edge mixes in nothing of its neighbours.</summary>
    private const int Frame = 2;

    private readonly List<Row> rows = [];
    private int pageCount;

    public sealed record Spot(int Page, int X, int Y, Image Image);

    public List<(string Name, Image Image)> Pages { get; } = [];

    public Dictionary<string, Spot> Lay(IEnumerable<(string File, Image Image)> pictures, IReadOnlySet<string> first)
    {
        var spots = new Dictionary<string, Spot>();
        var order = pictures
            .OrderBy(picture => !first.Contains(picture.File))
            .ThenBy(picture => Math.Max(picture.Image.Height, picture.Image.Width) > Small)
            .ThenByDescending(picture => picture.Image.Height)
            .ThenBy(picture => picture.File, StringComparer.Ordinal);
        foreach (var (file, image) in order)
        {
            spots[file] = Place(image);
        }
        for (var page = 0; page < pageCount; page++) Pages.Add((NameOf(page), Draw(page, spots.Values)));
        return spots;
    }

    public static string NameOf(int page) => $"page{page}{BasicReaders.Pixels}";

    private Spot Place(Image image)
    {
        var (width, height) = (image.Width + 2 * Frame, image.Height + 2 * Frame);
        if (width > Side || height > Side) throw new InvalidDataException($"A picture of {image.Width} x {image.Height} fits on no page.");
        var row = rows.Find(row => row.Free >= width && row.Height >= height) ?? AddRow(height);
        var spot = new Spot(row.Page, Side - row.Free + Frame, row.Top + Frame, image);
        row.Free -= width;
        return spot;
    }

    private Row AddRow(int height)
    {
        var page = Math.Max(0, pageCount - 1);
        var top = rows.Where(row => row.Page == page).Sum(row => row.Height);
        if (pageCount == 0 || top + height > Side) (page, top) = (pageCount++, 0);
        var row = new Row(page, top, height) { Free = Side };
        rows.Add(row);
        return row;
    }

    private Image Draw(int page, IEnumerable<Spot> spots)
    {
        var result = new Image(Side, rows.Where(row => row.Page == page).Sum(row => row.Height));
        foreach (var spot in spots.Where(spot => spot.Page == page))
        {
            Retouch.SpreadColour(spot.Image);
            result.Place(spot.Image, spot.X, spot.Y);
            Retouch.SpreadEdge(result, spot.X, spot.Y, spot.Image.Width, spot.Image.Height, Frame);
        }
        return result;
    }

    private sealed record Row(int Page, int Top, int Height)
    {
        public int Free { get; set; }
    }
}
