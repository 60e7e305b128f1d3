using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Weapons stand upright: the grip at the origin, the blade up, the edge to +Z. See <see cref="PosedBody.Grip"/>.</summary>
public static class Weapons
{
    private static readonly Paint Steel = Paint.Of(0xBFD0E0, 0.95f), Wood = Paint.Of(0x6B4632, 0.3f), Cord = Paint.Of(0x33282E);

    public static MeshBuilder Build(WeaponKind kind, Outfit look, int coarse = 1)
    {
        var mesh = new MeshBuilder { Coarse = coarse };
        switch (kind)
        {
            case WeaponKind.Sword: Sword(mesh, look.Metal); break;
            case WeaponKind.TwinBlades: CurvedBlade(mesh, look.Metal, 0.54f, 0.05f); break;
            case WeaponKind.Sabre: CurvedBlade(mesh, look.Metal, 0.72f, 0.035f); break;
            case WeaponKind.Staff: Staff(mesh, look.Metal, look.Skirt); break;
            case WeaponKind.GreatBlade: GreatBlade(mesh, look.Metal, look.Trim); break;
            case WeaponKind.Spear: Spear(mesh, look.Metal, look.Robe); break;
        }
        return mesh;
    }

    /// <summary>A weapon to put on and take off: up to three parts, which the game hangs into both hands and before the chest.</summary>
    public static Node ToPrefab(string name, Outfit outfit)
    {
        var root = Node.Template(name);
        var near = Build(outfit.Weapon, outfit).ToMesh();
        var far = Build(outfit.Weapon, outfit, coarse: 2).ToMesh();
        var (parts, renders) = (new Dictionary<string, object>(), new List<object>());
        foreach (var part in outfit.Weapon == WeaponKind.TwinBlades ? new[] { "_LHand", "_RHand" } : ["_RHand"])
        {
            var renderer = Prefabs.AddMesh(root, part.TrimStart('_'), near, far);
            renders.Add(renderer);
            AddTrail(renderer.Node, outfit);
            parts[part] = renderer.Node;
        }
        parts["renders"] = renders;
        root.Add(new NamedComponent { Class = "Player3DWeapon", Values = parts });
        return root;
    }

    private static void AddTrail(Node weapon, Outfit outfit)
    {
        var trail = Node.Template("trail", weapon).Add<Trail>();
        var (from, to) = Edge(outfit.Weapon);
        // Longer than the blade: what the eye remembers of a fast edge is larger than the edge.
        (trail.From, trail.To) = (new Vector3(0, from, 0), new Vector3(0, to + (to - from) * 0.15f, 0));
        trail.WithBody = true;
        trail.Colour = outfit.Weapon switch
        {
            WeaponKind.TwinBlades => Colour.Parse("FF9CC4"), WeaponKind.Staff => Colour.Parse("7DE8D0"),
            WeaponKind.GreatBlade => Colour.Parse("FF8A4A"), _ => Colour.Parse("FFD67A"),
        };
        trail.SharedMaterials = [EffectMaterials.Light];
    }

    /// <summary>Makes what somebody carries a part of himself.</summary>
    public static void Join(Figure figure)
    {
        var look = figure.Outfit;
        if (look.Weapon == WeaponKind.None) return;
        var weapon = Build(look.Weapon, look, figure.Mesh.Coarse);
        for (int side = look.Weapon == WeaponKind.TwinBlades ? 0 : 1; side < 2; side++)
        {
            figure.Mesh.Stamp(weapon, figure.Frame.Grip(side), new Skin((byte)(BodyBone.HandL + side * 4)));
        }
    }

    /// <summary>From guard to tip, for trails and sparks.</summary>
    public static (float From, float To) Edge(WeaponKind kind) => kind switch
    {
        WeaponKind.Staff => (0.5f, 1.0f),
        WeaponKind.GreatBlade => (0.3f, 1.45f),
        WeaponKind.Spear => (0.7f, 1.2f),
        WeaponKind.TwinBlades => (0.12f, 0.6f),
        _ => (0.15f, 0.95f),
    };

    private static void Grip(MeshBuilder mesh, float down, float up, float radius)
    {
        mesh.Tube(new(0, down, 0), new(0, up, 0), radius, Cord);
        for (float y = down + 0.02f; y < up - 0.01f && mesh.Coarse == 1; y += 0.032f)
            mesh.Tube(new(0, y, 0), new(0, y + 0.008f, 0), radius * 1.18f, Cord.Shade(1.7f));
    }

    private static void Tassel(MeshBuilder mesh, Vector3 at, Paint paint)
    {
        Vector3 Below(float y) => at - new Vector3(0, y, 0);
        mesh.Ball(at, 0.014f, paint, 8);
        mesh.Loft([new(at, 0.008f, paint), new(Below(0.03f), 0.016f, paint), new(Below(0.16f), 0.022f, paint.Shade(0.85f))], 7, Vector3.UnitZ);
    }

    private static void Sword(MeshBuilder mesh, Paint metal)
    {
        Grip(mesh, -0.1f, 0.08f, 0.014f);
        mesh.Ball(new(0, -0.115f, 0), new Vector3(0.018f, 0.022f, 0.022f), metal, 10);
        // The guard spreads like wings towards the blade.
        mesh.Loft([
            new(new(0, 0.105f, -0.085f), 0.015f, 0.011f, metal), new(new(0, 0.088f, -0.035f), 0.015f, metal), new(new(0, 0.086f, 0), 0.019f, metal),
            new(new(0, 0.088f, 0.035f), 0.015f, metal), new(new(0, 0.105f, 0.085f), 0.015f, 0.011f, metal)], 8, Vector3.UnitY);
        // Broader than a real one: from where the player looks, that would be one pixel.
        mesh.Blade(new(0, 0.09f, 0), new(0, 0.98f, 0), 0.04f, 0.016f, Vector3.UnitX, Steel);
    }

    private static void CurvedBlade(MeshBuilder mesh, Paint metal, float length, float bend)
    {
        Grip(mesh, -0.08f, 0.08f, 0.014f);
        mesh.Ball(new(0, -0.09f, 0), 0.02f, metal, 8);
        mesh.Loft([new(new(0, 0.085f, 0), 0.03f, 0.045f, metal), new(new(0, 0.097f, 0), 0.03f, 0.045f, metal)], 10, Vector3.UnitZ);
        mesh.Blade(new(0, 0.09f, 0), new(0, 0.09f + length, 0), 0.044f, 0.014f, Vector3.UnitX, Steel, bend, 8);
    }

    /// <summary>A moon of bronze, open at the top, with a jewel floating inside.</summary>
    private static void Staff(MeshBuilder mesh, Paint metal, Paint cloth)
    {
        const float low = -1.02f, high = 0.78f;
        mesh.Tube(new(0, low, 0), new(0, high, 0), 0.015f, 0.018f, Wood);
        foreach (float y in new[] { low + 0.03f, -0.14f, 0.14f, high - 0.04f }) mesh.Tube(new(0, y - 0.02f, 0), new(0, y + 0.02f, 0), 0.023f, metal);
        var centre = new Vector3(0, high + 0.135f, 0);
        mesh.Loft(Enumerable.Range(0, 17).Select(i =>
        {
            float t = i / 16f, thick = 0.007f + 0.013f * MathF.Sin(t * MathF.PI);
            var (x, y) = MathF.SinCos(0.5f + t * (MathF.Tau - 1));
            return new Ring(centre + new Vector3(x, y, 0) * 0.13f, thick, metal);
        }).ToArray(), 8, Vector3.UnitZ);
        mesh.Ball(centre, new Vector3(0.046f, 0.066f, 0.046f), Paint.Of(0x7DF0CC, 0.8f, 0.85f), 6, true);
        for (int side = -1; side <= 1; side += 2) Tassel(mesh, new(side * 0.1f, high + 0.02f, 0), cloth);
    }

    /// <summary>As long as a man, with its weight near the tip and rings along the back.</summary>
    private static void GreatBlade(MeshBuilder mesh, Paint metal, Paint trim)
    {
        Grip(mesh, -0.34f, 0.2f, 0.019f);
        mesh.Hoop(new(0, -0.39f, 0), Vector3.UnitX, 0.045f, 0.01f, trim);
        mesh.Loft([new(new(0, 0.2f, 0), 0.035f, 0.07f, trim, 3), new(new(0, 0.24f, 0), 0.028f, 0.085f, trim, 3)], 12, Vector3.UnitZ);
        (float Y, float Back, float Edge)[] shape =
            [(0.24f, -0.035f, 0.045f), (0.5f, -0.045f, 0.07f), (0.9f, -0.05f, 0.1f), (1.2f, -0.05f, 0.135f), (1.36f, -0.035f, 0.13f),
                (1.47f, 0, 0.085f), (1.53f, 0.055f, 0.06f)];
        // Three strips make each side: the dark flat, the ground edge, and the back that joins both.
        for (int side = -1; side <= 1; side += 2)
        {
            void Strip(Func<(float Y, float Back, float Edge), Vector3[]> across, Paint paint) =>
                mesh.Sheet(shape.Select(s => side > 0 ? across(s).Reverse().ToArray() : across(s)), paint, false);
            Vector3 Ground((float Y, float Back, float Edge) s) => new(side * 0.013f, s.Y, float.Lerp(s.Back, s.Edge, 0.55f));
            Strip(s => [new(side * 0.011f, s.Y, s.Back), Ground(s)], metal.Shade(0.82f));
            Strip(s => [Ground(s), new(0, s.Y, s.Edge)], Steel);
            Strip(s => [new(0, s.Y, s.Back - 0.003f), new(side * 0.011f, s.Y, s.Back)], metal);
        }
        for (int ring = 0; ring < 3; ring++) mesh.Hoop(new(0, 0.62f + ring * 0.22f, -0.062f), Vector3.UnitY, 0.026f, 0.005f, trim, 10);
    }

    private static void Spear(MeshBuilder mesh, Paint metal, Paint cloth)
    {
        mesh.Tube(new(0, -0.9f, 0), new(0, 0.95f, 0), 0.014f, Wood);
        mesh.Tube(new(0, 0.93f, 0), new(0, 1f, 0), 0.02f, 0.016f, metal);
        mesh.Blade(new(0, 0.98f, 0), new(0, 1.25f, 0), 0.035f, 0.009f, Vector3.UnitX, Steel);
        Tassel(mesh, new(0, 0.93f, 0.02f), cloth);
    }
}
