using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>What many plans do alike: rows, rings, woods, the horizon, and things in the air.</summary>
public abstract partial class MapPlan
{
    /// <summary>How far above a hero's feet the game's camera looks.</summary>
    public const float Shoulders = 1.5f;

    private readonly List<(Vector2 Middle, float Radius)> clearings = [];

    /// <summary>The view of the game's camera on a hero who stands there and looks that way.</summary>
    public (Vector3 From, Vector3 To) Behind(float x, float z, float turn)
    {
        const float back = 7.85f, up = 1.3f;
        var (eyeX, eyeZ) = Towards(x, z, turn, -back);
        var feet = WalkGrid.Build(this).Snap(x, z)?.Y ?? Foot(x, z);
        return (new(eyeX, feet + Shoulders + up - Foot(eyeX, eyeZ), eyeZ), new(x, feet + Shoulders - Foot(x, z), z));
    }

    /// <summary>How far it is to the edge of the next road.</summary>
    public float ToRoad(float x, float z) =>
        roads.Select(road => road.Nearest(x, z, Side).Distance - road.Width).DefaultIfEmpty(Side).Min();

    protected static (float X, float Z) Towards(float x, float z, float turn, float far) =>
        (x + MathF.Sin(turn * MathF.PI / 180) * far, z + MathF.Cos(turn * MathF.PI / 180) * far);

    /// <summary>How far a place is from the straight line between two others.</summary>
    protected static float Beside(float x, float z, Vector2 from, Vector2 to)
    {
        var (place, way) = (new Vector2(x, z) - from, to - from);
        return (place - way * Math.Clamp(Vector2.Dot(place, way) / way.LengthSquared(), 0, 1)).Length();
    }

    /// <summary>From end to end, each with its own X along the row: walls, fences, lamps.</summary>
    protected void Line(Model model, Vector2 from, Vector2 to, float gap, float scale = 1, float raise = 0, float turn = 0)
    {
        var count = (int)MathF.Round(Vector2.Distance(from, to) / gap);
        turn += MathF.Atan2(from.Y - to.Y, to.X - from.X) * 180 / MathF.PI;
        for (var i = 0; i < count; i++)
        {
            var at = Vector2.Lerp(from, to, (i + 0.5f) / count);
            Put(model, at.X, at.Y, turn, scale, raise: raise);
        }
    }

    /// <summary>Along an arc, clockwise from one bearing to the other, each with its front outwards.</summary>
    protected void Arc(Model model, Vector2 middle, float radius, float from, float to, float gap, float scale = 1, float raise = 0)
    {
        var count = (int)MathF.Round((to - from) * MathF.PI / 180 * radius / gap);
        for (var i = 0; i < count; i++)
        {
            var turn = float.Lerp(from, to, (i + 0.5f) / count);
            var (x, z) = Towards(middle.X, middle.Y, turn, radius);
            Put(model, x, z, turn, scale, raise: raise);
        }
    }

    /// <summary>One on each side of the map's middle line, turned alike as in a mirror.</summary>
    protected void Pair(Model model, float aside, float z, float turn = 180, float scale = 1, float raise = 0)
    {
        Put(model, Side / 2 - aside, z, turn, scale, raise: raise);
        Put(model, Side / 2 + aside, z, -turn, scale, raise: raise);
    }

    /// <summary>Room for a fight: nothing is planted there.</summary>
    protected void Clear(float x, float z, float radius) => clearings.Add((new(x, z), radius));

    /// <summary>Anywhere on the land where it suits, so far from roads, clearings and people that no crown hides them.</summary>
    protected void Plant(int seed, Model[] models, int tries, Func<float, float, bool> suits, float smallest, float largest,
        float room = 2.5f) =>
        Scatter(new Random(seed), models, tries, new(Side / 2), 0, 92, (x, z) => suits(x, z) && ToSomebody(x, z) > room + 1
            && clearings.TrueForAll(clearing => Vector2.Distance(clearing.Middle, new(x, z)) > clearing.Radius + room)
            && ToRoad(x, z) > room, smallest, largest);

    /// <summary>What is seen only from afar, built around the middle of the map.</summary>
    protected void Horizon(MeshBuilder mesh) => Details.Add(new Detail("horizon", mesh.ToMesh(), Toon.Plain, new(Side / 2, 0, Side / 2)));

    /// <summary>Leaves, flakes or sparks around the viewer.</summary>
    protected static Drift Afloat(Node root, string name, string colour, float size, Vector3 wind, int count, bool glows = false)
    {
        var drift = SceneBuilder.Add<Drift>(root, name);
        (drift.Colour, drift.Size, drift.Wind, drift.Count, drift.Glows) = (Colour.Parse(colour), size, wind, count, glows);
        return drift;
    }

    protected static void Birds(Node root, string name, string colour, float size, Vector3 flight, int count, Vector3 room)
    {
        var birds = Afloat(root, name, colour, size, flight, count);
        (birds.Flies, birds.Box) = (true, room);
    }

    /// <summary>Steam, smoke or sparks that rise in a box; its middle is above the ground.</summary>
    protected void Rising(Node root, string name, string colour, float size, float speed, int count, Vector3 middle, Vector3 half)
    {
        var drift = Afloat(root, name, colour, size, new Vector3(0, speed, 0), count, glows: true);
        (drift.Stays, drift.Box, drift.Node.LocalPosition) = (true, half, Above(middle));
    }
}
