using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Makes the scene of a plan: a sleeping tree of nodes, ready to be packed.</summary>
public static class SceneBuilder
{
    public static Node Build(MapPlan plan, string name)
    {
        var root = Node.Template(name);
        root.Add(new NamedComponent
        {
            Class = "Map3DData",
            Values =
            {
                ["_mapName"] = plan.Name, ["_widthNum"] = (int)MapPlan.Side, ["_heightNum"] = (int)MapPlan.Side,
                ["useMapHeightMeshCollider"] = plan.Swims,
            },
        });
        Add<Sky>(root, "sky").Air = plan.Air;
        var ground = Add<Terrain>(root, "ground");
        (ground.Land, ground.Around) = (plan.Painted().Land, Surroundings(plan));
        if (plan.Season is var (grass, meadow, wood))
        {
            (ground.Grass, ground.Meadow, ground.Wood) = (Colour.Parse(grass), Colour.Parse(meadow), Colour.Parse(wood));
        }
        if (plan.Soil is var (earth, stone, bed))
        {
            (ground.Earth, ground.Stone, ground.Bed) = (Colour.Parse(earth), Colour.Parse(stone), Colour.Parse(bed));
        }
        if (plan.Water is { } level)
        {
            ground.Shore = level;
            AddMesh(root, "water", Water(plan, level), PlaceMaterials.Water);
            if (plan.IsSea) AddMesh(root, "sea", OpenSea(plan.Land, level), PlaceMaterials.Water);
        }
        foreach (var group in plan.Things.GroupBy(thing => thing.Model))
        {
            Spot[] spots = [.. group.Select(thing => plan.Stand(thing.Spot))];
            if (group.Key.Liveries.Length == 0) AddCopies(root, group.Key.Name, group.Key, spots);
            else AddLiveries(root, group.Key, spots);
        }
        foreach (var detail in plan.Details)
        {
            var node = AddMesh(root, detail.Name, detail.Mesh, detail.Material, detail.At);
            if (detail.Spin != default) node.Add<Revolving>().Speed = detail.Spin;
        }
        AddLights(root, plan);
        AddSound(root, plan.Ambience, 0.5f);
        foreach (var (sound, at) in plan.Sounds) AddSound(root, sound, 0.8f, at, 26);
        plan.Decorate(root, ground);
        var view = Node.Template("view");
        view.SetParent(root);
        view.LocalPosition = plan.Above(plan.View.From);
        view.LocalRotation = Angles.Looking(plan.Above(plan.View.To) - view.LocalPosition);
        return root;
    }

    public static T Add<T>(Node root, string name) where T : Component, new()
    {
        var node = Node.Template(name);
        node.SetParent(root);
        return node.Add<T>();
    }

    private static Node AddCopies(Node root, string name, Model model, Spot[] spots)
    {
        var copies = Add<CopiedMesh>(root, name);
        (copies.Versions, copies.Distances, copies.Spots, copies.SharedMaterials) = (model.Meshes, model.Distances, spots,
            [model.Material]);
        return copies.Node;
    }

    /// <summary>One node for each nation, by its number; the game wakes that of the map.</summary>
    private static void AddLiveries(Node root, Model model, Spot[] spots)
    {
        var all = Node.Template("liveries");
        all.SetParent(root);
        foreach (var (nation, livery) in model.Liveries.Prepend(model).Index())
        {
            AddCopies(all, $"{nation}", livery, spots).SetActive(nation == 0);
        }
    }

    private static Node AddMesh(Node root, string name, MeshData mesh, Material material, Vector3 at = default)
    {
        var renderer = Add<MeshRenderer>(root, name);
        renderer.Node.LocalPosition = at;
        renderer.Mesh = mesh;
        renderer.SharedMaterials = [material];
        renderer.CastsShadow = material != Toon.Plain;
        return renderer.Node;
    }

    private static void AddSound(Node root, string name, float volume, Vector3 at = default, float distance = 0)
    {
        var source = Add<AudioSource>(root, name + " sound");
        source.Node.LocalPosition = at;
        (source.Clip, source.Volume, source.Distance, source.Loop, source.PlayOnEnable, source.IsAmbience) =
            (Ambience.Clip(name), volume, distance, true, true, true);
    }

    private static void AddLights(Node root, MapPlan plan)
    {
        var places = plan.Things.SelectMany(thing =>
            thing.Model.Lights.Select(light => Vector3.Transform(light, plan.Matrix(thing.Spot)))).ToArray();
        if (places.Length == 0) return;
        var lights = Add<Lights>(root, "lights");
        lights.Places = places;
        if (plan.Air.LampTint != new Atmosphere().LampTint) lights.Colour = plan.Air.LampTint.WithAlpha(lights.Colour.A);
    }

    /// <summary>Hills beyond the ground that one can reach, coarser with the distance.</summary>
    private static MeshData Surroundings(MapPlan plan)
    {
        const int side = 40, rings = 11;
        var land = plan.Land;
        var middle = land.Corner + new Vector2(land.Width, land.Depth) / 2;
        var vertices = new SurfaceVertex[side * 4 * rings];
        for (var i = 0; i < vertices.Length; i++)
        {
            var (ring, along) = (i / (side * 4), i % (side * 4));
            var share = along % side / (float)side * 2 - 1;
            var edge = (along / side) switch { 0 => new Vector2(share, -1), 1 => new(1, share), 2 => new(-share, 1), _ => new(-1, -share) };
            // Rounder the farther out.
            var round = Vector2.Lerp(edge, Vector2.Normalize(edge) * 1.2f, ring / (rings - 1f));
            var place = middle + round * land.Width / 2 * MathF.Pow(3.4f, ring / (rings - 1f));
            vertices[i] = new SurfaceVertex
            {
                Place = new Vector3(place.X, plan.Height(place.X, place.Y), place.Y),
                Normal = SurfaceVertex.Pack(Slope(plan, place), 0),
                Colour = uint.MaxValue,
            };
        }
        var indices = new List<uint>();
        for (var i = 0; i < vertices.Length - side * 4; i++)
        {
            uint low = (uint)i, next = (uint)(i / (side * 4) * side * 4 + (i + 1) % (side * 4)), up = side * 4;
            indices.AddRange([low, next + up, low + up, low, next, next + up]);
        }
        return MeshData.Of(vertices, indices);
    }

    private static Vector3 Slope(MapPlan plan, Vector2 at)
    {
        const float step = 1;
        return Vector3.Normalize(new Vector3(
            plan.Height(at.X - step, at.Y) - plan.Height(at.X + step, at.Y), step * 2,
                plan.Height(at.X, at.Y - step) - plan.Height(at.X, at.Y + step)));
    }

    /// <summary>Deep water all around the land.</summary>
    private static MeshData OpenSea(LandData land, float level)
    {
        var mesh = new MeshBuilder();
        // Recipes are mirrored.
        var middle = new Vector3(-MapPlan.Side / 2, level, MapPlan.Side / 2);
        Vector3[] Square(float r) => [middle + new Vector3(r, 0, r), middle + new Vector3(r, 0, -r), middle + new Vector3(-r, 0, -r),
            middle + new Vector3(-r, 0, r)];
        mesh.Sheet([Square(land.Width * 4), Square(land.Width / 2)], Paint.Of(0xFFFFFF, glow: 1));
        return mesh.ToMesh();
    }

    /// <summary>The surface of all water. Glow carries the depth, from which the shader takes colour and foam.</summary>
    private static MeshData Water(MapPlan plan, float level)
    {
        const float cell = 1;
        var land = plan.Land;
        var side = (int)(land.Width / cell);
        var numbers = new Dictionary<(int, int), uint>();
        var vertices = new List<SurfaceVertex>();
        var indices = new List<uint>();
        for (var row = 0; row < side; row++)
        {
            for (var column = 0; column < side; column++)
            {
                if (Lowest(column, row) > level + 0.05f) continue;
                uint a = Corner(column, row), b = Corner(column + 1, row), c = Corner(column + 1, row + 1), d = Corner(column, row + 1);
                indices.AddRange([a, c, b, a, d, c]);
            }
        }
        return MeshData.Of([.. vertices], indices);

        float HeightAt(int column, int row) => land.Height(land.Corner.X + column * cell, land.Corner.Y + row * cell);
        float Lowest(int column, int row) => new[] { HeightAt(column, row), HeightAt(column + 1, row), HeightAt(column, row + 1),
            HeightAt(column + 1, row + 1) }.Min();

        uint Corner(int column, int row)
        {
            if (numbers.TryGetValue((column, row), out var known)) return known;
            var depth = Math.Clamp((level - HeightAt(column, row)) / 1.2f, 0, 1);
            vertices.Add(new SurfaceVertex
            {
                Place = new Vector3(land.Corner.X + column * cell, level, land.Corner.Y + row * cell),
                Normal = SurfaceVertex.Pack(Vector3.UnitY, 0),
                Colour = uint.MaxValue,
                Glow = (byte)(depth * 255),
            });
            return numbers[(column, row)] = (uint)vertices.Count - 1;
        }
    }
}
