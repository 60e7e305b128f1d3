/*
 * Changes the pixels of an image in place, four bytes a point with alpha last. SpreadColour gives
 * clear, black points the mean colour of their neighbours and leaves alpha alone, while SpreadEdge
 * copies whole points, alpha included, into a frame around an area.
 */
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Prepares pictures for smooth drawing.</summary>
internal static class Retouch
{
    /// <summary>Gives clear points the colour of their neighbours: they count when a half-clear edge is smoothed.</summary>
    public static void SpreadColour(Image image)
    {
        // Twice: drawn at half size, a point mixes with the next but one.
        for (var round = 0; round < 2; round++) SpreadOnce(image);
    }

    /// <summary>Repeats the outermost points of an area around it.</summary>
    public static void SpreadEdge(Image image, int x, int y, int width, int height, int by)
    {
        Span<byte> Point(int column, int row) => image.Pixels.AsSpan((row * image.Width + column) * 4, 4);
        // The frame must lie inside the image, because rows and columns are clamped to the area
        // but not to the picture.
        for (var row = y - by; row < y + height + by; row++)
        {
            for (var column = x - by; column < x + width + by; column++)
            {
                var (nearX, nearY) = (Math.Clamp(column, x, x + width - 1), Math.Clamp(row, y, y + height - 1));
                // Inside the area, jumps to its last column so that the loop goes on just behind
                // it: with x 10 and width 4, column 10 becomes 13 and the next is 14.
                if (nearX == column && nearY == row) column = x + width - 1;
                else Point(nearX, nearY).CopyTo(Point(column, row));
            }
        }
    }

    private static void SpreadOnce(Image image)
    {
        // Reads from a copy, so colour moves one point a round whatever the scan order.
        var before = (byte[])image.Pixels.Clone();
        for (var y = 0; y < image.Height; y++)
        {
            for (var x = 0; x < image.Width; x++)
            {
                var at = (y * image.Width + x) * 4;
                if (before[at + 3] != 0 || IsColoured(before, at)) continue;
                Mix(image, before, x, y, at);
            }
        }
    }

    private static void Mix(Image image, byte[] before, int x, int y, int at)
    {
        int red = 0, green = 0, blue = 0, count = 0;
        for (var nearY = Math.Max(0, y - 1); nearY <= Math.Min(image.Height - 1, y + 1); nearY++)
        {
            for (var nearX = Math.Max(0, x - 1); nearX <= Math.Min(image.Width - 1, x + 1); nearX++)
            {
                var near = (nearY * image.Width + nearX) * 4;
                // Skips neighbours that have no colour to give, and with them the point itself.
                // Clear points coloured in the first round do count in the second.
                if (before[near + 3] == 0 && !IsColoured(before, near)) continue;
                red += before[near];
                green += before[near + 1];
                blue += before[near + 2];
                count++;
            }
        }
        // Without a coloured neighbour the point stays as it is, which also avoids dividing by
        // zero.
        if (count == 0) return;
        image.Pixels[at] = (byte)(red / count);
        image.Pixels[at + 1] = (byte)(green / count);
        image.Pixels[at + 2] = (byte)(blue / count);
    }

    private static bool IsColoured(byte[] pixels, int at) => (pixels[at] | pixels[at + 1] | pixels[at + 2]) != 0;
}
