using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// One description of a place: its ground and what stands on it. The scene, the file for walking and the picture of the map
/// are all made from it. Places are those of the game: x to the east, z to the north, heights upwards.
/// </summary>
public abstract partial class MapPlan
{
    /// <summary>People walk from 0 to here in both directions.</summary>
    public const float Side = 120;

    /// <summary>The ground goes on, so that nobody sees an edge.</summary>
    public const float Margin = 20;

    public const float Cell = 0.5f;

    private readonly List<(Vector2 Middle, float Radius, float Height)> pads = [];
    private readonly List<Road> roads = [];
    private readonly List<Vector2> kept = [];
    private LandData? land;
    private bool painted;

    public abstract string Name { get; }

    /// <summary>From where it looks best, and to where: heights above the ground.</summary>
    public abstract (Vector3 From, Vector3 To) View { get; }

    /// <summary>People look north from where they arrive, so the sun stands behind them.</summary>
    public virtual Atmosphere Air { get; } = new() { Sun = new Vector3(0.5f, 0.68f, -0.5f) };

    /// <summary>Colours of what grows, where they are not those of spring.</summary>
    public virtual (string Grass, string Meadow, string Wood)? Season => null;

    /// <summary>Colours of roads, of paving and cliffs, and of what lies under water, where they are not the usual ones.</summary>
    public virtual (string Earth, string Stone, string Bed)? Soil => null;

    /// <summary>Places that are kept for what happens here: bosses, flags, people. They stay free, and one can get to each.</summary>
    public virtual (float X, float Z)[] Spots => [];

    /// <summary>Surface of all lakes and streams.</summary>
    public virtual float? Water => null;

    /// <summary>The water goes on to the horizon.</summary>
    public virtual bool IsSea => false;

    /// <summary>Deep water can be swum through; otherwise it stops who walks.</summary>
    public virtual bool Swims => false;

    /// <summary>What stands on it; heights are those above the ground.</summary>
    public List<(Model Model, Spot Spot)> Things { get; } = [];

    /// <summary>What one hears everywhere on the map, as <see cref="Forge.Ambience"/> calls it.</summary>
    public virtual string Ambience => "valley";

    /// <summary>What one hears only near its place.</summary>
    public List<(string Name, Vector3 At)> Sounds { get; } = [];

    /// <summary>Everything else that is drawn: terraces, ropes, far mountains.</summary>
    public List<Detail> Details { get; } = [];

    /// <summary>The finished ground.</summary>
    public LandData Land => land ?? throw new InvalidOperationException($"{Name} is not laid out yet.");

    /// <summary>Puts everything in its place. The given places, where people and monsters stand, stay free.</summary>
    public MapPlan Lay(IEnumerable<Vector2> free)
    {
        kept.AddRange(free);
        Furnish();
        land = LandBuilder.Shape(this);
        return this;
    }

    /// <summary>Paints the ground, which takes most of the time and is needed only by those who look at it.</summary>
    public MapPlan Painted()
    {
        lock (kept)
        {
            if (!painted) LandBuilder.Paint(this);
            painted = true;
        }
        return this;
    }

    /// <summary>Adds what lives in the air and on the ground around the viewer.</summary>
    public virtual void Decorate(Node root, Terrain ground)
    {
        Cover(root, ground, "grass", Plants.Grass(1), 6, 38);
        Cover(root, ground, "daisies", Plants.Flower(0xFDFDFD), 0.22f, 26).Patchy = 0.9f;
        Cover(root, ground, "buttercups", Plants.Flower(0xF6D860), 0.2f, 26).Patchy = 0.9f;
        SceneBuilder.Add<Drift>(root, "petals");
    }

    /// <summary>The spot with its height in the world.</summary>
    public Spot Stand(Spot spot) => spot with { At = Above(spot.At) };

    public Vector3 Above(Vector3 place) => place with { Y = place.Y + Foot(place.X, place.Z) };

    public Matrix4x4 Matrix(Spot spot) =>
        Matrix4x4.CreateScale(spot.Scale) * Matrix4x4.CreateRotationY(spot.Turn * MathF.PI / 180)
            * Matrix4x4.CreateTranslation(Stand(spot).At);

    private float Foot(float x, float z)
    {
        var inside = x > Land.Corner.X && z > Land.Corner.Y && x < Land.Corner.X + Land.Width && z < Land.Corner.Y + Land.Depth;
        return inside ? Land.Height(x, z) : Height(x, z);
    }

    /// <summary>The ground before roads and houses level it.</summary>
    protected abstract float Shape(float x, float z);

    /// <summary>Streams and lakes cut into what roads and houses have levelled.</summary>
    protected virtual float Flow(float x, float z, float height) => height;

    protected abstract void Furnish();

    /// <summary>Bare earth besides the roads, 0 to 1.</summary>
    public virtual float Bare(float x, float z) => 0;

    public virtual float Paved(float x, float z) => 0;

    /// <summary>Whether the ground itself carries there; floors always do.</summary>
    public virtual bool Carries(float x, float z) => true;

    public float Height(float x, float z) => Flow(x, z, Levelled(x, z));

    private float Levelled(float x, float z)
    {
        var height = Shape(x, z);
        foreach (var road in roads)
        {
            var (away, level) = road.Nearest(x, z, road.Width + 5);
            height = float.Lerp(height, level, Ease((road.Width + 5 - away) / 4.5f));
        }
        foreach (var (middle, radius, level) in pads)
        {
            height = float.Lerp(height, level, Ease((radius + 3 - Vector2.Distance(middle, new Vector2(x, z))) / 3));
        }
        return height;
    }

    /// <summary>How much of the ground is trodden, roads included.</summary>
    public float Trodden(float x, float z)
    {
        var most = Bare(x, z);
        foreach (var road in roads)
        {
            most = MathF.Max(most, Ease((road.Width - road.Nearest(x, z, road.Width + 1).Distance) / 1.2f + 0.5f));
        }
        return most;
    }

    /// <summary>A soft step: 0 up to 0, 1 from 1 on.</summary>
    protected static float Ease(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    protected static float Away(float x, float z, float toX, float toZ) => Vector2.Distance(new(x, z), new(toX, toZ));

    /// <summary>Soft hills: a few waves of different length on top of each other, between about -2 and 2.</summary>
    protected static float Hills(float x, float z)
    {
        float sum = 0;
        for (var i = 0; i < 4; i++) sum += MathF.Sin(x * 0.05f * (i + 1) + i * 1.7f) * MathF.Cos(z * 0.045f * (i + 1) + i * 2.3f)
            / (1 << i);
        return sum;
    }

    /// <summary>Slopes too steep to climb along the border of the map.</summary>
    protected static float Rim(float x, float z)
    {
        var inside = MathF.Min(MathF.Min(x, Side - x), MathF.Min(z, Side - z)) + Hills(x * 3, z * 3) * 0.8f;
        return 5.5f * Ease((8 - inside) / 6);
    }

    protected void Way(float width, params (float X, float Z)[] through) =>
        roads.Add(new Road(width, Shape, [.. through.Select(place => new Vector2(place.X, place.Z))]));

    /// <summary>Level ground for something large, at its natural height there.</summary>
    protected void Level(float x, float z, float radius) => pads.Add((new(x, z), radius, Levelled(x, z)));

    /// <param name="turn">Clockwise; 0 looks north, 180 south.</param>
    protected void Put(Model model, float x, float z, float turn = 0, float scale = 1, float shade = 0, float raise = 0)
    {
        if (model.Pad > 0) Level(x, z, model.Pad * scale);
        Things.Add((model, new Spot { At = new Vector3(x, raise, z), Turn = turn, Scale = scale, Shade = shade }));
        if (model.Sound is { } sound) Hear(sound, x, z);
    }

    /// <summary>How far it is to the next place where a person, a monster or a herb stands.</summary>
    protected float ToSomebody(float x, float z) => kept.Count == 0 ? Side : kept.Min(spot => Vector2.Distance(spot, new Vector2(x, z)));

    /// <summary>How far above the ground there something must be put to float.</summary>
    protected float Float(float x, float z) => Water!.Value - Height(x, z);

    protected void Hear(string sound, float x, float z) => Sounds.Add((sound, new Vector3(x, 0.5f, z)));

    /// <summary>Trees and stones anywhere in a ring, where the ground is free.</summary>
    protected void Scatter(Random random, Model[] models, int count, Vector2 middle, float near, float far, Func<float, float, bool> free,
        float smallest = 0.75f, float largest = 1.35f)
    {
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var away = near + (far - near) * MathF.Sqrt(random.NextSingle());
            var (x, z) = (middle.X + cos * away, middle.Y + sin * away);
            var model = models[random.Next(models.Length)];
            float scale = smallest + (largest - smallest) * random.NextSingle(), shade = 0.1f * random.NextSingle() - 0.05f,
                turn = random.NextSingle() * 360;
            if (IsFree(x, z) && free(x, z)) Put(model, x, z, turn, scale, shade);
        }
    }

    protected GroundCover Cover(Node root, Terrain ground, string name, MeshBuilder tuft, float density, float distance)
    {
        var cover = SceneBuilder.Add<GroundCover>(root, name);
        (cover.Tuft, cover.On, cover.Density, cover.Distance, cover.Lowest) = (tuft.ToMesh(), ground, density, distance,
            (Water ?? -1000) + 0.12f);
        return cover;
    }

    protected static bool IsInside(float x, float z) => x is > 0 and < Side && z is > 0 and < Side;

    /// <summary>Not on a road, not in a house, not where somebody stands.</summary>
    protected bool IsFree(float x, float z, float room = 1.6f)
    {
        var place = new Vector2(x, z);
        return Trodden(x, z) < 0.15f && !kept.Exists(spot => Vector2.Distance(spot, place) < room)
            && !pads.Exists(pad => Vector2.Distance(pad.Middle, place) < pad.Radius + 0.5f)
            && !Things.Exists(thing => Vector2.Distance(new(thing.Spot.At.X, thing.Spot.At.Z), place) < thing.Model.Breadth
                * thing.Spot.Scale + 0.6f)
            && (Water is not { } level || Height(x, z) > level + 0.25f);
    }

    public sealed record Detail(string Name, MeshData Mesh, Material Material, Vector3 At = default, Vector3 Spin = default);
}
