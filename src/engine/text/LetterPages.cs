using System.Numerics;

namespace Lantern.Engine;

/// <summary>Shared pictures that letters are put into as they come, in rows of like height.</summary>
internal sealed class LetterPages
{
    private const int Side = 1024;
    private const int MostPages = 8;

    private readonly List<Page> pages = [];

    /// <summary>
    /// Too many different letters were needed: new ones go to fresh pages. Texts that are laid out keep the old pages alive.
    /// </summary>
    public event Action? Emptied;

    public (Texture Page, Vector4 Uv) Add(byte[] points, int width, int height)
    {
        foreach (var page in pages)
        {
            if (page.TryAdd(points, width, height, out var uv)) return (page.Texture, uv);
        }
        if (pages.Count == MostPages) Clear();
        var fresh = new Page();
        pages.Add(fresh);
        fresh.TryAdd(points, width, height, out var place);
        return (fresh.Texture, place);
    }

    public void Clear()
    {
        pages.Clear();
        Emptied?.Invoke();
    }

    private sealed class Page
    {
        private readonly List<Row> rows = [];
        private int used;

        public Texture Texture { get; } = Graphics.Device.CreateTexture(Side, Side, PixelKind.Alpha, []);

        public bool TryAdd(byte[] points, int width, int height, out Vector4 uv)
        {
            uv = default;
            if (FindRow(width, height) is not { } row) return false;
            Graphics.Device.Update(Texture, row.Used, row.Top, width, height, points);
            uv = new Vector4(row.Used, row.Top, row.Used + width, row.Top + height) / Side;
            row.Used += width;
            return true;
        }

        private Row? FindRow(int width, int height)
        {
            foreach (var row in rows)
            {
                if (row.Height >= height && row.Height <= height * 5 / 4 + 2 && row.Used + width <= Side) return row;
            }
            // Rows come in steps, so that letters of nearly one height share them.
            var tall = (height + 3) / 4 * 4;
            if (used + tall > Side || width > Side) return null;
            var made = new Row(used, tall);
            used += tall;
            rows.Add(made);
            return made;
        }
    }

    private sealed class Row(int top, int height)
    {
        public int Top { get; } = top;

        public int Height { get; } = height;

        public int Used { get; set; }
    }
}
