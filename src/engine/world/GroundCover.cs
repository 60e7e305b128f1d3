using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>
/// Grass, flowers, reeds: small things that grow around the viewer wherever the ground of the <see cref="Terrain"/> beside it
/// suits them. Nothing is stored; the same square always grows the same tufts.
/// </summary>
public sealed class GroundCover : Renderer
{
    private const float SquareSize = 12;
    private const int SquaresKept = 160;
    private const float LeastOpen = 0.4f;

    public MeshData? Tuft;
    public Terrain? On;

    /// <summary>Tufts on a square metre.</summary>
    public float Density = 5;

    /// <summary>How far one sees them; they thin out on the way there.</summary>
    public float Distance = 38;

    /// <summary>Between which heights they grow.</summary>
    public float Lowest = -0.3f;
    public float Highest = 9;

    /// <summary>How bare or dark the ground may be, 0 to 1.</summary>
    public float MostBare = 0.3f;

    public float Size = 1;

    /// <summary>Grows in patches: 0 everywhere alike, 1 only here and there.</summary>
    public float Patchy;

    /// <summary>Metres between the rows of what is planted; 0 for what grows wild.</summary>
    public float RowGap;

    private readonly Dictionary<(int X, int Z), Square> squares = [];
    private readonly List<SpotRow> rows = [];
    private Material? material;

    public override Sphere Reach => On ? On!.Reach : default;

    protected internal override void Write(DrawList list)
    {
        if (Tuft is null || list.Replacement is not null || !On || On!.Land is not { } land) return;
        material ??= On.Paint(new Material(Graphics.Shader("grass")) { Queue = Toon.WorldQueue + 20, Faces = Faces.Both });
        if (squares.Count > SquaresKept) squares.Clear();
        var (column, row) = ((int)MathF.Floor(list.Eye.X / SquareSize), (int)MathF.Floor(list.Eye.Z / SquareSize));
        var distance = Distance * Fineness.Current.Reach;
        var span = (int)MathF.Ceiling(distance / SquareSize);
        for (var z = row - span; z <= row + span; z++)
        {
            for (var x = column - span; x <= column + span; x++)
            {
                ref var square = ref CollectionsMarshal.GetValueRefOrAddDefault(squares, (x, z), out var known);
                if (!known) square = Grow(land, x, z);
                if (square is null || !list.Sees(square.Reach)) continue;
                var distanceTo = Vector3.Distance(list.Eye, square.Reach.Centre);
                var away = MathF.Max(0, distanceTo - SquareSize / 2);
                var share = 1 - MathF.Pow(away / distance, 1.5f);
                if (share <= 0) continue;
                list.Add(new DrawCall
                {
                    Material = material,
                    Queue = material.Queue,
                    Mesh = Tuft.Buffer,
                    Count = Tuft.Indices.Length,
                    World = Matrix4x4.Identity,
                    Depth = distanceTo,
                    Copies = square.Rows,
                    CopyCount = (int)MathF.Ceiling(square.Count * share),
                }, this);
            }
        }
    }

    private Square? Grow(LandData land, int column, int row)
    {
        rows.Clear();
        var random = new Random(column * 7919 + row * 104729 + (int)(Density * 10));
        var middle = new Vector3((column + 0.5f) * SquareSize, 0, (row + 0.5f) * SquareSize);
        for (var left = (int)(Density * SquareSize * SquareSize); left > 0; left--)
        {
            float x = (column + random.NextSingle()) * SquareSize, z = (row + random.NextSingle()) * SquareSize;
            if (RowGap > 0) z = MathF.Round(z / RowGap) * RowGap;
            float turn = random.NextSingle() * 360, size = 0.75f + 0.6f * random.NextSingle(), wish = random.NextSingle();
            if (x < land.Corner.X || z < land.Corner.Y || x > land.Corner.X + land.Width || z > land.Corner.Y + land.Depth) continue;
            var height = land.Height(x, z);
            if (height < Lowest || height > Highest || land.PaintAt(x, z, 0) > MostBare || land.PaintAt(x, z, 1) > 0.3f) continue;
            // Not where a floor lies on the ground.
            if (land.PaintAt(x, z, 2) < LeastOpen) continue;
            if (wish < Patchy * (0.55f + 0.45f * MathF.Sin(x * 0.31f + MathF.Sin(z * 0.23f) * 2) * MathF.Cos(z * 0.27f))) continue;
            middle.Y = height;
            rows.Add(new SpotRow(new Spot
            {
                At = new Vector3(x, height, z), Turn = turn, Scale = size * Size,
                Shade = wish * 0.16f - 0.08f
            }));
        }
        if (rows.Count == 0) return null;
        var bytes = MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(rows));
        return new Square(Graphics.Device.CreateMesh(SpotRow.Layout, bytes, []), rows.Count, new Sphere(middle, SquareSize));
    }

    private sealed record Square(MeshBuffer Rows, int Count, Sphere Reach);
}
