using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>How weapons get into hands: as prefabs for players, as part of the body for all others.</summary>
public static class Weapons
{
    public static MeshBuilder Build(Outfit bearer, int coarse = 1)
    {
        var mesh = new MeshBuilder { Coarse = coarse };
        new Weaponsmith(mesh, bearer.Style, bearer).Make(bearer.Weapon);
        return mesh;
    }

    /// <summary>A weapon to put on and take off: up to three parts, which the game hangs into both hands and before the chest.</summary>
    public static Node ToPrefab(string name, Outfit outfit)
    {
        var root = Node.Template(name);
        var (near, far) = (Build(outfit).ToMesh(), Build(outfit, coarse: 2).ToMesh());
        var (parts, renders) = (new Dictionary<string, object>(), new List<object>());
        foreach (var part in outfit.Weapon == WeaponKind.TwinBlades ? new[] { "_LHand", "_RHand" } : ["_RHand"])
        {
            var renderer = Prefabs.AddMesh(root, part.TrimStart('_'), near, far);
            renders.Add(renderer);
            AddTrail(renderer.Node, outfit);
            Shimmer.Attach(root, outfit.Style.ShimmerOf(outfit.Weapon), renderer.Node);
            parts[part] = renderer.Node;
        }
        parts["renders"] = renders;
        root.Add(new NamedComponent { Class = "Player3DWeapon", Values = parts });
        return root;
    }

    /// <summary>Makes what somebody carries a part of himself.</summary>
    public static void Join(Figure figure)
    {
        var look = figure.Outfit;
        if (look.Weapon == WeaponKind.None) return;
        var weapon = Build(look, figure.Mesh.Coarse);
        for (int side = look.Weapon == WeaponKind.TwinBlades ? 0 : 1; side < 2; side++)
        {
            figure.Mesh.Stamp(weapon, figure.Frame.Grip(side), new Skin((byte)(BodyBone.HandL + side * 4)));
        }
    }

    private static void AddTrail(Node weapon, Outfit outfit)
    {
        var trail = Node.Template("trail", weapon).Add<Trail>();
        var (from, to) = outfit.Style.Edge(outfit.Weapon);
        // Longer than the blade: what the eye remembers of a fast edge is larger than the edge.
        (trail.From, trail.To) = (new Vector3(0, from, 0), new Vector3(0, to + (to - from) * 0.15f, 0));
        trail.WithBody = true;
        trail.Colour = outfit.Weapon switch
        {
            _ when outfit.Style.Shimmer is { } shimmer => shimmer.Colour,
            WeaponKind.TwinBlades => Colour.Parse("FF9CC4"), WeaponKind.Staff => Colour.Parse("7DE8D0"),
            WeaponKind.GreatBlade => Colour.Parse("FF8A4A"), _ => Colour.Parse("FFD67A"),
        };
        trail.SharedMaterials = [EffectMaterials.Light];
    }
}
