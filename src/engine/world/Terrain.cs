using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>Draws a <see cref="LandData"/> in square tiles: fine ones around the eye, coarse ones farther away.</summary>
public sealed class Terrain : Renderer
{
    private const int TileCells = 40;
    private const int CoarseStep = 4;
    private const float NearDistance = 24;

    public LandData? Land;

    /// <summary>What one sees beyond it.</summary>
    public MeshData? Around;

    /// <summary>What the paint of the land stands for.</summary>
    public Colour Grass = Colour.Parse("8DB05E");
    public Colour Meadow = Colour.Parse("A9BF6C");
    public Colour Wood = Colour.Parse("78A07C");
    public Colour Earth = Colour.Parse("D8C49A");
    public Colour Stone = Colour.Parse("C6BFAE");
    public Colour Bed = Colour.Parse("8C9478");

    /// <summary>x and z of the middle, and the radius, of paving that is laid in rings.</summary>
    public Vector3 RoundPaving;

    /// <summary>Below it the ground is wet.</summary>
    public float Shore = -1000;

    /// <summary>Water stands wherever it is level and green: fields of rice.</summary>
    public bool Flooded;

    /// <summary>Nothing grows in the joints of its paving.</summary>
    public bool Swept;

    /// <summary>Its paving is a floor of large dark slabs in which the lamps are mirrored.</summary>
    public bool Polished;

    /// <summary>Its paving, but for the rings, is dry stone in level courses that holds up the steps of a hillside.</summary>
    public bool Terraced;

    private readonly List<Tile> tiles = [];
    private Material? surface;

    public override Sphere Reach => Land is null
        ? default
        : new Sphere(new Vector3(Land.Corner.X + Land.Width / 2, 0, Land.Corner.Y + Land.Depth / 2), MathF.Max(Land.Width, Land.Depth));

    private Material Surface => surface ??= Paint(new Material(Graphics.Shader("toon/ground")) { Queue = Toon.WorldQueue + 10 });

    /// <summary>Lets a material read the paint of the ground: whatever grows on it takes its colour from there.</summary>
    public Material Paint(Material other)
    {
        if (Land is null) return other;
        var values = other.Values;
        var texture = Graphics.Device.CreateTexture(Land.PaintSize, Land.PaintSize, PixelKind.Rgba, Land.Paint, TextureUse.Smooth);
        values.Set("landPaint", texture);
        values.Set("landPlace", new Vector4(Land.Corner, 1 / Land.Width, 1 / Land.Depth));
        foreach (var (name, colour) in new[]
                 {
                     ("grassColour", Grass), ("meadowColour", Meadow), ("woodColour", Wood), ("earthColour", Earth), ("stoneColour", Stone),
                     ("bedColour", Bed),
                 })
        {
            values.Set(name, colour);
        }
        values.Set("roundPaving", new Vector4(RoundPaving, 0));
        values.Set("shore", new Vector4(Shore, Swept ? 1 : 0, 0, 0));
        values.Set("flooded", Flooded ? 1 : 0);
        values.Set("polished", Polished ? 1 : 0);
        values.Set("terraced", Terraced ? 1 : 0);
        return other;
    }

    protected internal override void Write(DrawList list)
    {
        if (Land is null || list.Replacement is not null) return;
        if (tiles.Count == 0) Cut(Land);
        if (Around is not null) Draw(list, Around, Land.Width);
        foreach (var tile in CollectionsMarshal.AsSpan(tiles))
        {
            if (!list.Sees(tile.Reach)) continue;
            var away = Vector3.Distance(list.Eye, tile.Reach.Centre);
            Draw(list, away < NearDistance ? tile.Fine ??= Build(Land, tile, 1) : tile.Coarse ??= Build(Land, tile, CoarseStep), away);
        }
    }

    private void Draw(DrawList list, MeshData mesh, float away) => list.Add(new DrawCall
    {
        Material = Surface,
        Queue = Surface.Queue,
        Mesh = mesh.Buffer,
        Count = mesh.Indices.Length,
        World = Matrix4x4.Identity,
        Depth = away,
    }, this);

    private void Cut(LandData land)
    {
        Span<Vector3> corners = stackalloc Vector3[25];
        for (var row = 0; row + 1 < land.Rows; row += TileCells)
        {
            for (var column = 0; column + 1 < land.Columns; column += TileCells)
            {
                for (var i = 0; i < corners.Length; i++)
                {
                    corners[i] = PointOf(land, column + i % 5 * TileCells / 4, row + i / 5 * TileCells / 4);
                }
                tiles.Add(new Tile(column, row, Sphere.Around(corners)));
            }
        }
    }

    private static Vector3 PointOf(LandData land, int column, int row)
    {
        (column, row) = (Math.Min(column, land.Columns - 1), Math.Min(row, land.Rows - 1));
        return new Vector3(land.Corner.X + column * land.Cell, land.HeightAt(column, row), land.Corner.Y + row * land.Cell);
    }

    /// <summary>A grid of corners with one more around it, lowered: a skirt that hides gaps between fine and coarse tiles.</summary>
    private static MeshData Build(LandData land, Tile tile, int step)
    {
        const float skirt = 0.5f;
        var cells = TileCells / step;
        var side = cells + 3;
        var vertices = new SurfaceVertex[side * side];
        for (var i = 0; i < vertices.Length; i++)
        {
            int u = i % side - 1, v = i / side - 1, column = Math.Clamp(u, 0, cells) * step, row = Math.Clamp(v, 0, cells) * step;
            var place = PointOf(land, tile.Column + column, tile.Row + row);
            if (u < 0 || v < 0 || u > cells || v > cells) place.Y -= skirt;
            vertices[i] = new SurfaceVertex
            {
                Place = place,
                Normal = SurfaceVertex.Pack(land.Normal(tile.Column + column, tile.Row + row), 0),
                Colour = uint.MaxValue,
            };
        }
        var indices = new List<uint>(side * side * 6);
        for (var v = 0; v + 1 < side; v++)
        {
            for (var u = 0; u + 1 < side; u++)
            {
                uint low = (uint)(v * side + u), next = low + (uint)side;
                indices.AddRange([low, next + 1, low + 1, low, next, next + 1]);
            }
        }
        return MeshData.Of(vertices, indices);
    }

    private sealed class Tile(int column, int row, Sphere reach)
    {
        public readonly int Column = column, Row = row;
        public readonly Sphere Reach = reach;
        public MeshData? Fine, Coarse;
    }
}
