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
        _ => FigureMotions.OfPerson(outfit.Weapon),
    }, new Figure(outfit, 2));

    protected override Dictionary<string, object> Points(Node root) => frame.AddPoints(root);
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
    protected override float Spot => beast.Length * 0.9f;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph => beast.Saddle
        ? (OtherGraphs.CompanionParameters, OtherGraphs.Companion, [])
        : (OtherGraphs.MonsterParameters, OtherGraphs.Monster, OtherGraphs.DieAny);

    protected override MeshBuilder Mesh(int coarse) => new Creature(beast, coarse).Mesh;

    protected override Skeleton Bones() => new Creature(beast, FarOthers).ToSkeleton();

    protected override AnimationClip[] Moves() => new PosedBeast(new Creature(beast, FarOthers)).Bake();

    protected override Dictionary<string, object> Points(Node root)
    {
        if (!beast.Saddle) return [];
        var seat = new Vector3(0, beast.Belly * 1.15f - beast.Shoulder * 0.09f, -0.1f);
        return new()
        {
            ["mountPoint"] = Prefabs.AddPoint(root, "mountpt", "chest", seat),
            ["mountPoint1"] = Prefabs.AddPoint(root, "mountpt1", "chest", seat + new Vector3(0, 0, 0.12f)),
            ["mountPoint2"] = Prefabs.AddPoint(root, "mountpt2", "rump", seat + new Vector3(0, 0, 0.2f)),
        };
    }
}

public sealed class GhostRecipe : ModelRecipe
{
    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph =>
        (OtherGraphs.MonsterParameters, OtherGraphs.Monster, OtherGraphs.DieAny);

    protected override MeshBuilder Mesh(int coarse) => LanternGhost.Build(coarse);

    protected override Skeleton Bones() => PosedGhost.ToSkeleton();

    protected override AnimationClip[] Moves() => new PosedGhost().Bake();
}

public sealed class GuardianRecipe : ModelRecipe
{
    private readonly BodyFrame frame = new(StoneGuardian.Body);

    protected override float Spot => 0.75f;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph =>
        (OtherGraphs.MonsterParameters, OtherGraphs.Monster, OtherGraphs.DieAny);

    protected override MeshBuilder Mesh(int coarse) => StoneGuardian.Build(coarse);

    protected override Skeleton Bones() => frame.ToSkeleton();

    protected override AnimationClip[] Moves() => FigureMotions.Bake(frame, GuardianMoves.All);
}

/// <summary>What stands still: plants, crates.</summary>
public sealed class ThingRecipe(Func<MeshBuilder> build) : ModelRecipe
{
    protected override float Spot => 0;

    protected override int Far => 1;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph => ([], [new AnimatorState("idle", "idle", "idle")], []);

    protected override MeshBuilder Mesh(int coarse) => build();

    protected override Skeleton? Bones() => null;

    protected override AnimationClip[] Moves() => [];
}
