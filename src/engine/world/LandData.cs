using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// The ground of a place: a height at every corner of a grid, and a picture that says how it is painted. Red is bare earth,
/// green is paving, blue is how open it lies to the sky, alpha how much sun falls on it past houses and trees.
/// </summary>
/// <param name="Corner">The south-western one.</param>
/// <param name="Heights">From west to east, then northwards; thousandths.</param>
/// <param name="Paint">Four bytes a point, the southern row first.</param>
public sealed record LandData(Vector2 Corner, float Cell, int Columns, int Rows, short[] Heights, int PaintSize, byte[] Paint)
{
    public float Width => (Columns - 1) * Cell;

    public float Depth => (Rows - 1) * Cell;

    public float HeightAt(int column, int row) =>
        Heights[Math.Clamp(row, 0, Rows - 1) * Columns + Math.Clamp(column, 0, Columns - 1)] / 1000f;

    /// <summary>On the surface as it is drawn: each cell is two flat triangles.</summary>
    public float Height(float x, float z)
    {
        float u = Math.Clamp((x - Corner.X) / Cell, 0, Columns - 1.001f), v = Math.Clamp((z - Corner.Y) / Cell, 0, Rows - 1.001f);
        int column = (int)u, row = (int)v;
        var (right, up) = (u - column, v - row);
        float low = HeightAt(column, row), high = HeightAt(column + 1, row + 1);
        return right > up
            ? low + (HeightAt(column + 1, row) - low) * right + (high - HeightAt(column + 1, row)) * up
            : low + (HeightAt(column, row + 1) - low) * up + (high - HeightAt(column, row + 1)) * right;
    }

    public Vector3 Normal(int column, int row) => Vector3.Normalize(new Vector3(
        HeightAt(column - 1, row) - HeightAt(column + 1, row), Cell * 2, HeightAt(column, row - 1) - HeightAt(column, row + 1)));

    /// <summary>One of the four values of the paint, 0 to 1.</summary>
    public float PaintAt(float x, float z, int channel)
    {
        var column = Math.Clamp((int)((x - Corner.X) / Width * PaintSize), 0, PaintSize - 1);
        var row = Math.Clamp((int)((z - Corner.Y) / Depth * PaintSize), 0, PaintSize - 1);
        return Paint[(row * PaintSize + column) * 4 + channel] / 255f;
    }

    public void Save(BinaryWriter file)
    {
        foreach (var value in new[] { Corner.X, Corner.Y, Cell }) file.Write(value);
        file.Write(Columns);
        file.Write(Rows);
        file.WriteArray<short>(Heights);
        file.Write(PaintSize);
        file.WriteArray<byte>(Paint);
    }

    public static LandData Load(BinaryReader file)
    {
        var corner = new Vector2(file.ReadSingle(), file.ReadSingle());
        var cell = file.ReadSingle();
        int columns = file.ReadInt32(), rows = file.ReadInt32();
        var land = new LandData(corner, cell, columns, rows, file.ReadArray<short>(), file.ReadInt32(), file.ReadArray<byte>());
        if (columns < 2 || rows < 2 || !(cell > 0) || land.Heights.Length != (long)columns * rows
            || land.Paint.Length != 4L * land.PaintSize * land.PaintSize)
        {
            throw new InvalidDataException($"{columns} x {rows} heights make no land.");
        }
        return land;
    }
}
