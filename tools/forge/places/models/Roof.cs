using System.Numerics;

namespace Lantern.Forge;

/// <summary>Colours of a building.</summary>
public sealed record Palette
{
    public Paint Tile { get; init; } = Paint.Of(0x3F6A72, 0.3f);
    public Paint Ridge { get; init; } = Paint.Of(0x2F4E58, 0.3f);
    public Paint Eave { get; init; } = Paint.Of(0xC79A50, 0.4f);
    public Paint Under { get; init; } = Paint.Of(0x6E3A30);
    public Paint Column { get; init; } = Paint.Of(0xA63A2E, 0.3f);
    public Paint Beam { get; init; } = Paint.Of(0x2F6E78, 0.2f);
    public Paint Wall { get; init; } = Paint.Of(0xEFE4CC, 0.1f);
    public Paint Wood { get; init; } = Paint.Of(0x6A4032, 0.2f);
    public Paint Stone { get; init; } = Paint.Of(0xB5B0A2, 0.1f);
    public Paint Light { get; init; } = Paint.Of(0xFFD48A, 0, 0.45f, 0);
    public Paint Gold => Eave with { Sheen = 0.8f };

    public static readonly Palette Temple = new();
    public static readonly Palette Jade = new() { Tile = Paint.Of(0x4E8C74, 0.3f), Ridge = Paint.Of(0x356654, 0.3f) };
    public static readonly Palette Village = new()
    {
        Tile = Paint.Of(0x5B636E, 0.25f),
        Ridge = Paint.Of(0x434A55, 0.25f),
        Eave = Paint.Of(0x8A6A48, 0.2f),
        Column = Paint.Of(0x7A4A38, 0.2f),
        Beam = Paint.Of(0x6A4032, 0.2f),
        Under = Paint.Of(0x573A30),
    };
}

/// <summary>
/// The curved roof. Every side of it is the same shape: tiles run straight up from the eave until they meet a hip or the
/// ridge. Height depends only on the way up and on the nearness of a corner, so neighbouring sides always fit together.
/// </summary>
public static class Roof
{
    /// <param name="centre">Middle of the roof at the height of the eaves.</param>
    /// <param name="ridge">Length of the ridge: the full width gives a gable roof, 0 a point.</param>
    /// <param name="lift">How far the corners turn up.</param>
    /// <param name="cut">Leaves out the top, where the next storey stands.</param>
    public static void Build(MeshBuilder mesh, Vector3 centre, float width, float depth, float height, float ridge, Palette palette,
        float lift = 0.35f, float cut = 1, float tile = 0.36f)
    {
        for (int i = 0; i < 2; i++)
        {
            new Side(mesh, palette, centre, i * MathF.PI, width / 2, ridge / 2, depth / 2, depth / 2, height, lift, cut).Build(tile);
            if (ridge < width) new Side(mesh, palette, centre, (i + 0.5f) * MathF.PI, depth / 2, 0, (width - ridge) / 2, width / 2,
                height, lift, cut).Build(tile);
        }
        if (cut < 1) return;
        var top = centre + new Vector3(0, height, 0);
        if (ridge > 0) Ridge(mesh, palette, top, ridge / 2, lift);
        else Finial(mesh, palette, top);
    }

    /// <summary>A roof over a regular polygon: pavilions and round towers.</summary>
    public static void Pointed(MeshBuilder mesh, Vector3 centre, int sides, float radius, float height, Palette palette,
        float lift = 0.4f, float tile = 0.3f)
    {
        var (sin, cos) = MathF.SinCos(MathF.PI / sides);
        for (int i = 0; i < sides; i++)
            new Side(mesh, palette, centre, i * MathF.Tau / sides, radius * sin, 0, radius * cos, radius * cos, height, lift,
                1).Build(tile);
        Finial(mesh, palette, centre + new Vector3(0, height, 0));
    }

    /// <summary>It rises at its ends, where two dragon tails guard the house from fire.</summary>
    private static void Ridge(MeshBuilder mesh, Palette palette, Vector3 top, float half, float lift)
    {
        mesh.Loft(Enumerable.Range(-5, 11).Select(i =>
        {
            float u = i / 5f;
            return new Ring(top + new Vector3(u * half, 0.12f + lift * 0.5f * u * u * u * u, 0), 0.13f, 0.2f, palette.Ridge, 4);
        }).ToArray(), mesh.Far ? 4 : 8, Vector3.UnitY);
        if (mesh.Far || lift == 0) return;
        for (int end = -1; end <= 1; end += 2)
        {
            var root = top + new Vector3(end * half, 0.15f + lift * 0.45f, 0);
            mesh.Strand(0.13f, 0.22f, Vector3.UnitX, palette.Ridge, root, root + new Vector3(end * 0.22f, 0.22f, 0),
                root + new Vector3(end * 0.16f, 0.55f, 0), root + new Vector3(end * -0.12f, 0.68f, 0));
        }
    }

    private static void Finial(MeshBuilder mesh, Palette palette, Vector3 top)
    {
        Vector3 Up(float y) => top + new Vector3(0, y, 0);
        mesh.Tube(Up(-0.1f), Up(0.25f), 0.2f, 0.12f, palette.Ridge);
        mesh.Ball(Up(0.42f), new Vector3(0.18f, 0.23f, 0.18f), palette.Gold, 10);
        mesh.Tube(Up(0.6f), Up(0.95f), 0.045f, 0.015f, palette.Gold, 6);
    }

    /// <param name="Turn">Which way the side looks: 0 is +Z.</param>
    /// <param name="Eave">Half the length of the eave.</param>
    /// <param name="Top">Half the length at the ridge.</param>
    /// <param name="Run">Level distance from eave to ridge.</param>
    /// <param name="Away">Distance of the eave from the centre.</param>
    private sealed record Side(MeshBuilder Mesh, Palette Palette, Vector3 Centre, float Turn, float Eave, float Top, float Run, float Away,
        float Height, float Lift, float Cut)
    {
        private bool Gable => Top >= Eave;

        /// <param name="s">Along the eave, in metres from its middle.</param>
        /// <param name="v">From 0 at the eave to 1 at the ridge.</param>
        private Vector3 At(float s, float v, float raise)
        {
            var (sin, cos) = MathF.SinCos(Turn);
            float half = MathF.Max(float.Lerp(Eave, Top, v), 0.01f);
            float corner = MathF.Pow(MathF.Min(1, MathF.Abs(s) / half), 5) * MathF.Pow(1 - v, 4), spread = 1 + corner * 0.06f;
            float x = s * spread, z = (Away - v * Run) * spread;
            return Centre + new Vector3(x * cos + z * sin, Height * MathF.Pow(v, 1.45f) + Lift * corner + raise, z * cos - x * sin);
        }

        /// <summary>How far up the tiles go before they meet the hip.</summary>
        private float Reach(float s) => Gable ? Cut : Math.Clamp((Eave - MathF.Abs(s)) / (Eave - Top), 0, Cut);

        private float Along(float column, int columns) => -Eave + 2 * Eave * column / columns;

        /// <summary>The same where columns are few: the one next to the end of the hip stands there, or a hole stays.</summary>
        private float Fitted(int column, int columns)
        {
            float s = Along(column, columns), end = float.Lerp(Eave, Top, Cut);
            if (Gable) return s;
            // Counted from the corner. Where an odd number meets in a point, two are next to it.
            var nearest = Math.Clamp((int)MathF.Round((Eave - end) / (2 * Eave) * columns), 1, columns / 2);
            return Math.Min(column, columns - column) == nearest ? MathF.CopySign(end, s) : s;
        }

        public void Build(float tile)
        {
            Tiles(tile);
            Underside();
            if (Gable) Verges();
            else Hip();
        }

        private void Tiles(float tile)
        {
            // Across one tile: the gutter, and three points of the round one that covers the joint.
            float[] across = Mesh.Far ? [0] : [0, 0.28f, 0.72f], bump = [0.03f, 0.075f, 0.075f];
            int tiles = Math.Max(4, (int)MathF.Round(Eave * 2 / (Mesh.Far ? 1.5f : tile)));
            Vector3[] Course(float up, float? drop = null) => Enumerable.Range(0, tiles * across.Length + 1).Select(c =>
            {
                float s = Mesh.Far ? Fitted(c, tiles) : Along(c / across.Length + across[c % across.Length], tiles);
                return At(s, up * Reach(s), drop ?? bump[c % across.Length]);
            }).ToArray();
            // Outlines of single tiles would be a scrawl.
            Paint low = Palette.Tile.Shade(0.94f) with { Ink = 0 }, high = Palette.Tile.Shade(1.04f) with { Ink = 0 };
            Mesh.Sheet([
                new(Course(0, -0.13f), Palette.Eave), new(Course(0), Palette.Eave), new(Course(0), low),
                new(Course(0.22f), high), new(Course(0.55f), high), new(Course(1), high)], false);
        }

        /// <summary>Boards and rafters.</summary>
        private void Underside()
        {
            int boards = Mesh.Far ? 4 : 10;
            Vector3[] Course(float up) =>
                Enumerable.Range(0, boards + 1).Select(i => Fitted(i, boards)).Select(s => At(s, up * Reach(s), -0.13f)).ToArray();
            // As far up as the tiles and along the same courses, or light would fall through.
            Paint dark = Palette.Under.Shade(0.6f);
            Mesh.Sheet([new(Course(1), dark), new(Course(0.55f), dark), new(Course(0.22f), Palette.Under.Shade(0.85f)),
                new(Course(0), Palette.Under)], false);
            if (Mesh.Far) return;
            int rafters = (int)(Eave * 2 / 0.55f);
            for (int i = 1; i < rafters; i++)
            {
                float s = -Eave + 2 * Eave * i / rafters;
                Mesh.Tube(At(s, 0.015f, -0.17f), At(s, MathF.Min(Reach(s), 0.42f), -0.17f), 0.035f,
                    Palette.Under.Shade(1.35f) with { Ink = 0 }, 4);
            }
        }

        /// <summary>One hip for each side; the next side brings the other one. Its tip curls up beyond the corner.</summary>
        private void Hip()
        {
            var path = Enumerable.Range(0, 6).Select(i => i / 5f * Cut).Select(v => At(float.Lerp(Eave, Top, v), v, 0.1f)).ToList();
            path.Insert(0, path[0] + Vector3.Normalize((path[0] - path[1]) with { Y = 0 }) * 0.2f + new Vector3(0, 0.16f, 0));
            var rings = path.Select((p, i) => i == 0 ? new Ring(p, 0.03f, Palette.Ridge) : new Ring(p, 0.085f, 0.11f, Palette.Ridge, 3));
            Mesh.Loft(rings.ToArray(), Mesh.Far ? 4 : 6, Vector3.UnitY);
        }

        private void Verges()
        {
            for (int end = -1; end <= 1; end += 2)
            {
                var rings = Enumerable.Range(0, 6).Select(i => new Ring(At(end * Eave, i / 5f, 0.07f), 0.1f, 0.1f, Palette.Ridge, 3));
                Mesh.Loft(rings.ToArray(), Mesh.Far ? 4 : 6, Vector3.UnitY);
            }
        }
    }
}
