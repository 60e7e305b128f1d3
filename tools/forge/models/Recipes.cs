using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Somebody in an outfit.</summary>
public sealed class FigureRecipe(Outfit outfit, FigureRole role) : ModelRecipe
{
    private readonly BodyFrame frame = new(outfit.Body);

    public Outfit Outfit => outfit;

    public FigureRole Role => role;

    protected override int Far => FarPeople;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph => role switch
    {
        FigureRole.Hero => (HeroGraph.Parameters, HeroGraph.States, HeroGraph.Any),
        FigureRole.Fighter => (OtherGraphs.MonsterParameters, OtherGraphs.Monster, OtherGraphs.DieAny),
        _ => (OtherGraphs.PersonParameters, OtherGraphs.Person, []),
    };

    protected override MeshBuilder Mesh(int coarse)
    {
        var figure = new Figure(outfit, coarse);
        // Players change their weapons, all others were born with theirs.
        if (role != FigureRole.Hero) Weapons.Join(figure);
        return figure.Mesh;
    }

    protected override Skeleton Bones() => frame.ToSkeleton();

    protected override AnimationClip[] Moves() => FigureMotions.Bake(frame, role switch
    {
        FigureRole.Hero => FigureMotions.OfHero(outfit.Weapon),
        FigureRole.Fighter => FigureMotions.OfFighter(outfit.Weapon),
        _ => FigureMotions.OfPerson(outfit.Weapon, outfit.Stance),
    }, new Figure(outfit, 2));

    protected override Dictionary<string, object> Points(Node root)
    {
        var points = frame.AddPoints(root);
        if (role != FigureRole.Hero || !outfit.Cape) return points;
        var uncaped = AddBody(root, "uncaped", coarse => new Figure(outfit with { Cape = false }, coarse).Mesh);
        uncaped.Node.SetActive(false);
        points["otherShape"] = uncaped;
        return points;
    }

    protected override void Finish(Node root)
    {
        if (role != FigureRole.Hero) Shimmer.Attach(root, outfit.Style.ShimmerOf(outfit.Weapon), root.Find("plot3"));
    }
}

public enum FigureRole
{
    Hero,
    Fighter,
    Person,
}

/// <summary>An animal; with a saddle it carries somebody.</summary>
public sealed class BeastRecipe(Beast beast) : ModelRecipe
{
    public Beast Beast => beast;

    protected override float Spot => beast.Length * 0.9f;

    protected override int Far => beast is { Finery: null, Stripes: null } ? FarOthers : FarOthers + 1;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph => beast.Saddle
        ? (OtherGraphs.CompanionParameters, OtherGraphs.Companion, [])
        : (OtherGraphs.MonsterParameters, OtherGraphs.Monster, OtherGraphs.DieAny);

    protected override MeshBuilder Mesh(int coarse) => new Creature(beast, coarse).Mesh;

    protected override Skeleton Bones() => new Creature(beast, FarOthers).ToSkeleton();

    protected override AnimationClip[] Moves() => new PosedBeast(new Creature(beast, FarOthers)).Bake();

    protected override Dictionary<string, object> Points(Node root)
    {
        if (!beast.Saddle) return [];
        var joints = new Creature(beast, FarPeople).Rest;
        Node Seat(string name, BeastBone bone, float ahead) => Prefabs.AddPoint(root, name, bone.ToString().ToLowerInvariant(),
            new Vector3(0, beast.Shoulder * 0.86f + beast.Girth * 1.15f, ahead + 0.05f) - joints[(int)bone]);
        // Two on one saddle move apart.
        var apart = beast.Harness!.Seats == 1 ? 0.12f : 0;
        return new()
        {
            ["mountPoint"] = Seat("mountpt", BeastBone.Chest, beast.SeatAt(0)),
            ["mountPoint1"] = Seat("mountpt1", BeastBone.Chest, beast.SeatAt(0) + apart),
            ["mountPoint2"] = Seat("mountpt2", BeastBone.Rump, beast.SeatAt(1) - apart * 3),
        };
    }
}

public sealed class GhostRecipe(GhostLook look) : ModelRecipe
{
    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph =>
        (OtherGraphs.MonsterParameters, OtherGraphs.Monster, OtherGraphs.DieAny);

    protected override MeshBuilder Mesh(int coarse) => LanternGhost.Build(look, coarse);

    protected override Skeleton Bones() => PosedGhost.ToSkeleton();

    protected override AnimationClip[] Moves() => new PosedGhost().Bake();
}

public sealed class GuardianRecipe(Warden look) : ModelRecipe
{
    private readonly BodyFrame frame = new(StoneGuardian.Body);

    protected override float Spot => 0.75f;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph =>
        (OtherGraphs.MonsterParameters, OtherGraphs.Monster, OtherGraphs.DieAny);

    protected override MeshBuilder Mesh(int coarse) => StoneGuardian.Build(look, coarse);

    protected override Skeleton Bones() => frame.ToSkeleton();

    protected override AnimationClip[] Moves() => FigureMotions.Bake(frame, GuardianMoves.All);
}

/// <summary>What stands still: plants, crates.</summary>
public sealed class ThingRecipe(Func<int, MeshBuilder> build) : ModelRecipe
{
    /// <summary>So simple that it needs no other version for the distance.</summary>
    public ThingRecipe(Func<MeshBuilder> build) : this(_ => build()) { }

    public ThingRecipe(Action<MeshBuilder> draw) : this(coarse => Shaded(draw, coarse)) { }

    protected override float Spot => 0;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph => OtherGraphs.Still;

    protected override MeshBuilder Mesh(int coarse) => build(coarse);

    protected override Skeleton? Bones() => null;

    protected override AnimationClip[] Moves() => [];

    private static MeshBuilder Shaded(Action<MeshBuilder> draw, int coarse)
    {
        var mesh = new MeshBuilder { Coarse = coarse };
        draw(mesh);
        Occlusion.Bake(mesh, 0.05f, 0.45f);
        return mesh;
    }
}
