using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// The shared picture that letters are put into as they come, in rows of like height. It is one and large: a text whose letters lay
/// on two would take a draw call at every change between them.
/// </summary>
internal sealed class LetterPages
{
    private const int Wide = 4096;
    private const int High = 2048;

    private Page? page;

    /// <summary>
    /// Too many different letters were needed: new ones go to a fresh page. Texts that are laid out keep the old one alive.
    /// </summary>
    public event Action? Emptied;

    public (Texture Page, Vector4 Uv) Add(byte[] points, int width, int height)
    {
        if (page is not null && page.TryAdd(points, width, height, out var uv)) return (page.Texture, uv);
        Clear();
        page = new Page();
        page.TryAdd(points, width, height, out var place);
        return (page.Texture, place);
    }

    public void Clear()
    {
        page = null;
        Emptied?.Invoke();
    }

    private sealed class Page
    {
        private readonly List<Row> rows = [];
        private int used;

        public Texture Texture { get; } = Graphics.Device.CreateTexture(Wide, High, PixelKind.Alpha, []);

        public bool TryAdd(byte[] points, int width, int height, out Vector4 uv)
        {
            uv = default;
            if (FindRow(width, height) is not { } row) return false;
            Graphics.Device.Update(Texture, row.Used, row.Top, width, height, points);
            uv = new Vector4(row.Used, row.Top, row.Used + width, row.Top + height) / new Vector4(Wide, High, Wide, High);
            row.Used += width;
            return true;
        }

        private Row? FindRow(int width, int height)
        {
            foreach (var row in rows)
            {
                if (row.Height >= height && row.Height <= height * 5 / 4 + 2 && row.Used + width <= Wide) return row;
            }
            // Rows come in steps, so that letters of nearly one height share them.
            var tall = (height + 3) / 4 * 4;
            if (used + tall > High || width > Wide) return null;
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
