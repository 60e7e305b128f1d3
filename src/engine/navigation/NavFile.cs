/*
 * Turns a NavGrid into bytes and back. Write puts a plain head of eight bytes before a deflated
 * body; Read checks the head, unpacks the rest if the flag says so and leaves it to ReadBody.
 * Nothing in the body is tagged, so both sides must keep the same order and the same widths, and a
 * change to either calls for a new Version.
 */
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>
/// Grids as files, little-endian: "NAVG", version and flags (1: the rest is deflated) as 16 bits; origin x, y, z, width,
/// height and cell as floats; columns, rows and number of links as 32 bits; then all heights, all areas, and for each link
/// four floats and the number of its jump.
/// </summary>
public static class NavFile
{
    /// <summary>
    /// The first letter sits in the lowest byte, so that the little-endian writer puts the letters
    /// into the file in reading order.
    /// </summary>
    private const uint Sign = 'N' | 'A' << 8 | 'V' << 16 | 'G' << 24;
    private const ushort Version = 1;
    private const ushort Deflated = 1;
    /// <summary>
    /// About 67 million cells, such as 8192 by 8192; it bounds what a damaged head can make
    /// ReadBody allocate.
    /// </summary>
    private const int MostCells = 1 << 26;

    public static byte[] Write(NavGrid grid)
    {
        var file = new MemoryStream();
        using (var head = new BinaryWriter(file, System.Text.Encoding.ASCII, leaveOpen: true))
        {
            head.Write(Sign);
            head.Write(Version);
            head.Write(Deflated);
        }
        // Must be closed before ToArray, as the DeflateStream writes its last data when it is
        // disposed.
        using (var body = new BinaryWriter(new DeflateStream(file, CompressionLevel.Optimal, leaveOpen: true)))
        {
            foreach (var value in new[] { grid.Origin.X, grid.Origin.Y, grid.Origin.Z, grid.Width, grid.Height,
                grid.Cell }) body.Write(value);
            foreach (var value in new[] { grid.Columns, grid.Rows, grid.Links.Length }) body.Write(value);
            // No length goes before heights or areas: ReadBody expects columns * rows entries in
            // both.
            body.Write(MemoryMarshal.AsBytes(grid.Heights.AsSpan()));
            body.Write(grid.Areas);
            foreach (var (from, to, jump) in grid.Links)
            {
                foreach (var value in new[] { from.X, from.Y, to.X, to.Y }) body.Write(value);
                body.Write(jump);
            }
        }
        return file.ToArray();
    }

    /// <exception cref="InvalidDataException">Says what is wrong with the file.</exception>
    public static NavGrid Read(byte[] file)
    {
        try
        {
            var head = new BinaryReader(new MemoryStream(file));
            if (head.ReadUInt32() != Sign) throw new InvalidDataException("it is no navigation file");
            if (head.ReadUInt16() is var version and not Version) throw new InvalidDataException($"its version {version} is unknown");
            var deflated = (head.ReadUInt16() & Deflated) != 0;
            // BinaryReader takes no more bytes than it is asked for, so the stream stands right
            // behind the head here. ReadBody relies on the same when it reads the arrays from
            // BaseStream.
            return ReadBody(deflated ? new BinaryReader(new DeflateStream(head.BaseStream, CompressionMode.Decompress)) : head);
        }
        catch (EndOfStreamException)
        {
            throw new InvalidDataException("it ends too early");
        }
    }

    private static NavGrid ReadBody(BinaryReader file)
    {
        var origin = new Vector3(file.ReadSingle(), file.ReadSingle(), file.ReadSingle());
        float width = file.ReadSingle(), height = file.ReadSingle(), cell = file.ReadSingle();
        int columns = file.ReadInt32(), rows = file.ReadInt32(), links = file.ReadInt32();
        // Written as !(cell > 0) to refuse NaN too. The product is taken as long because 65536 *
        // 65536 would wrap to 0 as an int and pass.
        if (!(cell > 0) || columns <= 0 || rows <= 0 || (long)columns * rows > MostCells || links is < 0 or > ushort.MaxValue)
        {
            throw new InvalidDataException($"{columns} x {rows} cells of {cell} with {links} leaps make no map");
        }
        var heights = new short[columns * rows];
        file.BaseStream.ReadExactly(MemoryMarshal.AsBytes(heights.AsSpan()));
        var areas = new byte[heights.Length];
        file.BaseStream.ReadExactly(areas);
        // The spread reads the links at once, while Read can still catch a file that ends early.
        // Arguments are evaluated from left to right, which matches the order in Write.
        return new NavGrid
        {
            Origin = origin,
            Width = width,
            Height = height,
            Cell = cell,
            Columns = columns,
            Rows = rows,
            Heights = heights,
            Areas = areas,
            Links = [.. Enumerable.Range(0, links).Select(_ => new NavLink(
                new Vector2(file.ReadSingle(), file.ReadSingle()), new Vector2(file.ReadSingle(), file.ReadSingle()), file.ReadInt32()))],
        };
    }
}
