using System.Numerics;

namespace Lantern.Engine;

/// <summary>Which parts of the screen are drawn on, as a coarse grid of bits: tells whether two layers can change places.</summary>
internal sealed class Occupancy
{
    private const int Columns = 256;
    private const int Rows = 144;
    private const int Words = Columns / 64;

    private readonly ulong[] cells = new ulong[Rows * Words];

    public void Clear() => Array.Clear(cells);

    public void Add(in Span area)
    {
        for (var row = area.Bottom; row <= area.Top; row++)
        {
            for (var word = area.Left >> 6; word <= area.Right >> 6; word++) cells[row * Words + word] |= area.Mask(word);
        }
    }

    public bool Meets(in Span area)
    {
        for (var row = area.Bottom; row <= area.Top; row++)
        {
            for (var word = area.Left >> 6; word <= area.Right >> 6; word++)
            {
                if ((cells[row * Words + word] & area.Mask(word)) != 0) return true;
            }
        }
        return false;
    }

    /// <summary>The cells that a rectangle touches.</summary>
    public readonly record struct Span(int Left, int Bottom, int Right, int Top)
    {
        public static Span Of(Rectangle area, Vector2 screen)
        {
            var cell = MathF.Max(screen.X / Columns, screen.Y / Rows);
            // Neighbours that only touch do not share a cell.
            area = area.Grow(-0.1f).Move(screen / 2);
            return new(
                Cell(area.Left / cell, Columns), Cell(area.Bottom / cell, Rows),
                Cell(area.Right / cell, Columns), Cell(area.Top / cell, Rows));
        }

        public ulong Mask(int word)
        {
            int first = Math.Max(0, Left - word * 64), last = Math.Min(63, Right - word * 64);
            return ulong.MaxValue << first & ulong.MaxValue >> 63 - last;
        }

        private static int Cell(float place, int count) => Math.Clamp((int)place, 0, count - 1);
    }
}
