using System.Numerics;

namespace Lantern.Forge;

/// <summary>Buildings. All stand at the origin on level ground and look to +Z.</summary>
public static class Scenery
{
    private static readonly int[] BothSides = [-1, 1];

    public static MeshBuilder House(Palette p, float width = 6, float depth = 4.2f, Sight from = Sight.Near)
    {
        const float floor = 0.34f, wall = 2.7f, eave = floor + wall + 0.2f;
        var mesh = new MeshBuilder { From = from };
        Base(mesh, p, width, depth, floor, 0.45f, width / 3);
        Frame(mesh, p, width, depth, floor, wall, 3);
        Walls(mesh, p, width, depth, floor, wall, 3);
        float height = depth * 0.42f;
        // The gable walls fill the triangle under the roof.
        foreach (int side in BothSides)
        {
            Vector3 At(float y, float z) => new(side * (width / 2 - 0.06f), y, z * side);
            mesh.Quad(At(eave - 0.3f, depth / 2 - 0.1f), At(eave - 0.3f, 0.1f - depth / 2), At(eave + height * 0.78f, 0),
                At(eave + height * 0.78f, 0), p.Wall);
        }
        Roof.Build(mesh, new(0, eave, 0), width + 1.3f, depth + 1.9f, height + 0.35f, width + 1.3f, p, 0.3f);
        return mesh;
    }

    /// <summary>The great hall: an open gallery below, and a double roof.</summary>
    public static MeshBuilder Hall(Palette p, float width = 13, float depth = 8, Sight from = Sight.Near)
    {
        const float floor = 1.1f, gallery = 3.6f, upper = 5.7f;
        var mesh = new MeshBuilder { From = from };
        Base(mesh, p, width, depth, floor, 1.2f, width / 5);
        Frame(mesh, p, width, depth, floor, gallery, 5);
        Frame(mesh, p, width - 2.4f, depth - 2.4f, floor, gallery, 5);
        Walls(mesh, p, width - 2.4f, depth - 2.4f, floor, gallery, 5);
        Roof.Build(mesh, new(0, 4.95f, 0), width + 3, depth + 3, 3.2f, width * 0.55f, p, 0.7f, 0.5f);

        float high = width * 0.68f, deep = depth * 0.6f;
        Frame(mesh, p, high, deep, upper, 2.1f, 5);
        Walls(mesh, p, high, deep, upper, 2.1f, 5);
        Roof.Build(mesh, new(0, 8.05f, 0), high + 3, deep + 3, 2.9f, width * 0.5f, p, 0.75f);
        Plaque(mesh, p, new(0, 7.3f, deep / 2 + 0.35f), 1.9f, 0.7f);
        return mesh;
    }

    /// <summary>Each storey is narrower than the one below.</summary>
    public static MeshBuilder Pagoda(Palette p, int storeys = 5, float width = 5.4f, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        Base(mesh, p, width, width, 0.9f, 1.3f, width / 3);
        float y = 0.9f;
        for (int i = 0; i < storeys; i++)
        {
            float w = width * (1 - i * 0.13f), h = 2.7f - i * 0.12f;
            bool last = i == storeys - 1;
            Frame(mesh, p, w, w, y, h, 3);
            Walls(mesh, p, w, w, y, h, 3);
            y += h + 0.2f;
            Roof.Build(mesh, new(0, y, 0), w + 2.5f, w + 2.5f, last ? 2.6f : 2.3f, 0, p, 0.55f, last ? 1 : 0.42f, 0.42f);
            y += last ? 2.6f : 0.55f;
        }
        mesh.Tube(new(0, y, 0), new(0, y + 2.6f, 0), 0.06f, 0.02f, p.Gold, 6);
        for (int ring = 0; ring < 5 && !mesh.Far; ring++)
            mesh.Tube(new(0, y + 0.6f + ring * 0.3f, 0), new(0, y + 0.7f + ring * 0.3f, 0), 0.3f - ring * 0.045f,
                0.28f - ring * 0.045f, p.Gold, 10);
        return mesh;
    }

    /// <summary>Open on all sides, with a bench along the railing.</summary>
    public static MeshBuilder Pavilion(Palette p, int sides = 6, float radius = 2.4f, Sight from = Sight.Near)
    {
        const float floor = 0.42f, eave = 3.2f;
        var mesh = new MeshBuilder { From = from };
        Vector3 At(int i, float r, float y)
        {
            var (x, z) = MathF.SinCos((i + 0.5f) * MathF.Tau / sides);
            return new Vector3(x * r, y, z * r);
        }
        // It may stand in water.
        mesh.Tube(new(0, -1.6f, 0), new(0, 0.2f, 0), radius + 1, p.Stone, sides * 2);
        mesh.Tube(new(0, 0.2f, 0), new(0, floor, 0), radius + 0.6f, p.Stone.Shade(1.06f), sides * 2);
        for (int i = 0; i < sides; i++)
        {
            mesh.Tube(At(i, radius, floor), At(i, radius, eave), 0.12f, 0.11f, p.Column, 10);
            mesh.Tube(At(i, radius, 3f), At(i + 1, radius, 3f), 0.1f, p.Beam, 4);
            mesh.Tube(At(i, radius, 2.72f), At(i + 1, radius, 2.72f), 0.035f, p.Eave, 4);
            // The entrance.
            if (i == sides - 1) continue;
            mesh.Tube(At(i, radius, 0.85f), At(i + 1, radius, 0.85f), 0.07f, p.Wood, 4);
            mesh.Tube(At(i, radius + 0.12f, 1.25f), At(i + 1, radius + 0.12f, 1.25f), 0.035f, p.Column, 6);
            for (int k = 1; k < 6 && !mesh.Far; k++)
                mesh.Tube(Vector3.Lerp(At(i, radius, 0.85f), At(i + 1, radius, 0.85f), k / 6f),
                    Vector3.Lerp(At(i, radius + 0.12f, 1.25f), At(i + 1, radius + 0.12f, 1.25f), k / 6f), 0.02f, p.Column, 4);
        }
        Roof.Pointed(mesh, new(0, eave + 0.05f, 0), sides, radius + 1.5f, 2.2f, p, 0.55f);
        return mesh;
    }

    /// <summary>A street gate with one wide and two narrow passages.</summary>
    public static MeshBuilder Gate(Palette p, float width = 9, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        float inner = width * 0.29f, outer = width / 2;
        void Pillar(float x, float height)
        {
            mesh.Box(new(x, 0.45f, 0), new(0.85f, 0.9f, 1.3f), p.Stone, 0.86f);
            mesh.Tube(new(x, 0.8f, 0), new(x, height, 0), 0.24f, 0.21f, p.Column, 12);
        }
        void Beam(float from, float to, float y, float height, Paint paint) =>
            mesh.Box(new((from + to) / 2, y, 0), new(MathF.Abs(to - from), height, 0.3f), paint);

        Beam(-inner, inner, 4.55f, 0.34f, p.Column);
        Beam(-inner, inner, 5.05f, 0.62f, p.Beam);
        Beam(-inner, inner, 5.55f, 0.3f, p.Column);
        Plaque(mesh, p, new(0, 5.05f, 0.2f), 2.3f, 0.78f);
        Roof.Build(mesh, new(0, 6.0f, 0), inner * 2 + 2, 2.3f, 1.05f, inner * 2 + 0.5f, p, 0.5f, 1, 0.38f);
        foreach (int side in BothSides)
        {
            Pillar(side * inner, 5.9f);
            Pillar(side * outer, 4.3f);
            Brackets(mesh, p, new(0, 5.75f, side * 0.1f), inner * 2, false, side);
            Beam(side * inner, side * outer, 3.4f, 0.3f, p.Column);
            Beam(side * inner, side * outer, 3.78f, 0.42f, p.Beam);
            Roof.Build(mesh, new(side * (inner + outer) / 2, 4.35f, 0), outer - inner + 1.5f, 1.9f, 0.8f, outer - inner + 0.4f, p,
                0.4f, 1, 0.38f);
        }
        return mesh;
    }

    public static MeshBuilder Wall(Palette p, float length, Sight from = Sight.Near)
    {
        var mesh = new MeshBuilder { From = from };
        mesh.Box(new(0, 0.2f, 0), new(length, 0.4f, 0.55f), p.Stone);
        mesh.Box(new(0, 1.15f, 0), new(length, 1.6f, 0.36f), p.Wall);
        Roof.Build(mesh, new(0, 2.0f, 0), length, 1.0f, 0.42f, length, p, 0, 1, 0.3f);
        return mesh;
    }

    /// <summary>A stone platform with stairs in front.</summary>
    private static void Base(MeshBuilder mesh, Palette p, float width, float depth, float height, float edge, float stairs)
    {
        const float slab = 0.1f;
        mesh.Box(new(0, (height - slab) / 2, 0), new(width + edge * 2, height - slab, depth + edge * 2), p.Stone);
        mesh.Box(new(0, height - slab / 2, 0), new(width + edge * 2 + 0.12f, slab, depth + edge * 2 + 0.12f), p.Stone.Shade(1.1f));
        int steps = Math.Max(1, (int)MathF.Round(height / 0.17f));
        for (int i = 1; i <= steps; i++)
        {
            float top = height * i / steps;
            mesh.Box(new(0, top / 2, depth / 2 + edge + 0.3f * (steps - i) + 0.15f), new(stairs * 1.3f, top, 0.3f), p.Stone.Shade(1.06f));
        }
    }

    /// <summary>Columns, painted beams and the blocks that carry the eaves: what holds up every house.</summary>
    /// <param name="bays">Number of openings between the columns of the front.</param>
    private static void Frame(MeshBuilder mesh, Palette p, float width, float depth, float floor, float height, int bays)
    {
        float top = floor + height;
        foreach (int side in BothSides)
        {
            for (int i = 0; i <= bays; i++)
            {
                var foot = new Vector3((i / (float)bays - 0.5f) * width, floor, side * depth / 2);
                mesh.Tube(foot, foot with { Y = top }, 0.13f, 0.12f, p.Column, 10);
                mesh.Tube(foot, foot with { Y = floor + 0.16f }, 0.2f, 0.17f, p.Stone.Shade(1.08f), 10);
            }
            mesh.Box(new(0, top - 0.16f, side * depth / 2), new(width + 0.3f, 0.28f, 0.16f), p.Beam);
            mesh.Box(new(0, top - 0.32f, side * depth / 2), new(width + 0.2f, 0.05f, 0.18f), p.Eave);
            mesh.Box(new(side * width / 2, top - 0.16f, 0), new(0.16f, 0.28f, depth + 0.3f), p.Beam);
            Brackets(mesh, p, new(0, top, side * depth / 2), width, false, side);
            Brackets(mesh, p, new(side * width / 2, top, 0), depth, true, side);
        }
    }

    /// <summary>Two steps of blocks, each reaching farther out than the one below.</summary>
    private static void Brackets(MeshBuilder mesh, Palette p, Vector3 at, float length, bool alongZ, int side)
    {
        if (mesh.Far) return;
        int count = Math.Max(2, (int)(length / 0.85f));
        for (int i = 0; i <= count; i++)
            for (int step = 0; step < 2; step++)
            {
                float along = (i / (float)count - 0.5f) * length, out_ = side * (0.08f + step * 0.14f), y = 0.05f + step * 0.12f,
                    size = 0.16f + step * 0.12f;
                mesh.Box(at + (alongZ ? new Vector3(out_, y, along) : new Vector3(along, y, out_)),
                    alongZ ? new(0.26f, 0.1f, size) : new(size, 0.1f, 0.26f), (step == 0 ? p.Column : p.Eave) with { Ink = 0 });
            }
    }

    /// <summary>Plaster between the columns, with a door in the middle of the front and windows elsewhere.</summary>
    private static void Walls(MeshBuilder mesh, Palette p, float width, float depth, float floor, float height, int bays)
    {
        const float inset = 0.06f;
        float wall = height - 0.3f, bay = width / bays, middle = floor + wall * 0.55f;
        mesh.Box(new(0, floor + wall / 2, 0), new(width - inset * 2, wall, depth - inset * 2), p.Wall);
        for (int i = 0; i < bays; i++)
        {
            float x = (i + 0.5f) * bay - width / 2;
            if (i == bays / 2) Door(mesh, p, new(x, floor, depth / 2 - inset), bay * 0.72f, wall * 0.86f);
            else Window(mesh, p, new(x, middle, depth / 2 - inset), bay * 0.66f, wall * 0.5f, 0);
            Window(mesh, p, new(-x, middle, inset - depth / 2), bay * 0.6f, wall * 0.45f, MathF.PI);
        }
        foreach (int side in BothSides)
            Window(mesh, p, new(side * (width / 2 - inset), middle, 0), MathF.Min(depth * 0.4f, 1.5f), wall * 0.45f, side * MathF.PI / 2);
    }

    /// <summary>A lit pane behind a lattice.</summary>
    private static void Window(MeshBuilder mesh, Palette p, Vector3 centre, float width, float height, float turn)
    {
        var before = mesh.Place;
        mesh.Place = Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(centre) * before;
        mesh.Box(new(0, 0, 0.01f), new(width, height, 0.05f), p.Light);
        // From afar a dark cross is lattice enough.
        if (mesh.Far)
        {
            mesh.Box(new(0, 0, 0.045f), new(width * 0.12f, height, 0.04f), p.Wood);
            mesh.Box(new(0, 0, 0.045f), new(width, height * 0.12f, 0.04f), p.Wood);
        }
        foreach (int side in mesh.Far ? [] : BothSides)
        {
            mesh.Box(new(side * width / 2, 0, 0.04f), new(0.08f, height + 0.08f, 0.1f), p.Wood);
            mesh.Box(new(0, side * height / 2, 0.04f), new(width + 0.08f, 0.08f, 0.1f), p.Wood);
            foreach (float share in new[] { 0.17f, 0.34f })
            {
                Slat(mesh, new(side * width * share, 0, 0.06f), 0.028f, height, p.Wood);
                Slat(mesh, new(0, side * height * share, 0.06f), width, 0.028f, p.Wood);
            }
        }
        mesh.Place = before;
    }

    /// <summary>A thin bar of a lattice, of which only the front is ever seen.</summary>
    private static void Slat(MeshBuilder mesh, Vector3 centre, float width, float height, Paint paint)
    {
        Vector3 right = new(width / 2, 0, 0), up = new(0, height / 2, 0);
        mesh.Quad(centre - right - up, centre + right - up, centre + right + up, centre - right + up, paint with { Ink = 0 });
    }

    private static void Door(MeshBuilder mesh, Palette p, Vector3 foot, float width, float height)
    {
        mesh.Box(foot + new Vector3(0, height / 2, 0.02f), new(width + 0.2f, height + 0.1f, 0.1f), p.Wood.Shade(0.8f));
        foreach (int side in BothSides)
        {
            Vector3 leaf = foot + new Vector3(side * width / 4, height / 2, 0.06f), pane = leaf + new Vector3(0, height * 0.18f, 0.03f);
            mesh.Box(leaf, new(width / 2 - 0.03f, height, 0.07f), p.Column.Shade(0.85f));
            mesh.Box(pane, new(width / 2 - 0.18f, height * 0.5f, 0.04f), p.Light);
            for (int bar = -1; bar <= 1 && !mesh.Far; bar++)
            {
                Slat(mesh, pane + new Vector3(bar * width * 0.1f, 0, 0.035f), 0.025f, height * 0.5f, p.Column.Shade(0.7f));
                Slat(mesh, pane + new Vector3(0, bar * height * 0.15f, 0.035f), width / 2 - 0.18f, 0.025f, p.Column.Shade(0.7f));
            }
        }
    }

    /// <summary>A name board with three brushed signs, too far away to be read.</summary>
    private static void Plaque(MeshBuilder mesh, Palette p, Vector3 at, float width, float height)
    {
        mesh.Box(at, new(width, height, 0.1f), p.Gold);
        mesh.Box(at + new Vector3(0, 0, 0.03f), new(width - 0.14f, height - 0.14f, 0.1f), Paint.Of(0x1F3440));
        for (int sign = -1; sign <= 1 && !mesh.Far; sign++)
            for (int stroke = -1; stroke <= 1; stroke++)
                mesh.Box(at + new Vector3(sign * width * 0.27f, stroke * height * 0.17f, 0.085f),
                    new(width * (stroke == 0 ? 0.12f : 0.17f), height * 0.06f, 0.02f), p.Gold);
    }
}
