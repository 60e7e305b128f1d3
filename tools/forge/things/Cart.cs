/*
 * Builds an ox cart whose look depends on its grade. Mesh draws the ox, then wheels, frame, load
 * and a cover. Bones takes the skeleton of the ox and adds the axle, and Moves bakes the clips
 * through Team, which joins the pose of the ox with the turn of the axle. The cart's parts are
 * measured from its own middle on the ground, and CartPlace moves them behind the ox.
 */
using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Ornaments;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>An ox before a two-wheeled cart. The bones are those of the ox, and one more for the axle.</summary>
/// <param name="grade">From 1 to 5: awnings up to 3, roofs above.</param>
public sealed class CartRecipe(int grade, int colour) : ModelRecipe
{
    /// <summary>
    /// The axle comes right after the bones of the ox. Bones and Team.Parents both append it last,
    /// and this number must keep matching that place.
    /// </summary>
    private const int Axle = (int)BeastBone.Count;
    /// <summary>
    /// Wheel is the radius and so the height of the axle; Bed is a height, Half and Long are half
    /// the width and length.
    /// </summary>
    private const float Wheel = 0.6f, Bed = 0.78f, Half = 0.55f, Long = 0.8f;

    private static readonly Vector3 OxPlace = new(0, 0, 0.95f), CartPlace = new(0, 0, -0.9f);

    private readonly Paint cloth = Paint.Of(colour, grade > 3 ? 0.7f : 0.25f);
    private readonly Paint wood = grade > 3 ? Paint.Of(0x8A2C28, 0.6f) : Wood;
    private readonly Paint trim = grade > 2 ? Gold : Wood.Shade(0.7f);

    protected override float Spot => 1.5f;

    protected override int Far => FarPeople;

    protected override (AnimatorParameter[], AnimatorState[], Transition[]) Graph =>
        (OtherGraphs.CompanionParameters, OtherGraphs.Companion, []);

    protected override MeshBuilder Mesh(int coarse)
    {
        var mesh = new MeshBuilder { Coarse = coarse };
        // Only the coat changes for grade 5, so the shape still fits the bones and moves, which
        // are made from Bestiary.Ox.
        var ox = new Creature(Bestiary.Ox with { Coat = grade == 5 ? Bestiary.FestivalOx.Coat : Bestiary.Ox.Coat }, coarse);
        if (grade > 1) ox.Body.Plate(2.6f, 4.6f, 1.7f, 0.015f, cloth, trim);
        mesh.Stamp(ox.Mesh, OxPlace);
        mesh.Place = Matrix4x4.CreateTranslation(CartPlace);
        // While Rig is set, what is drawn belongs to the axle; it is cleared before the frame,
        // which must not turn with the wheels.
        mesh.Rig = _ => new Skin(Axle);
        mesh.Both(() => Wheels(mesh));
        mesh.Rig = null;
        Frame(mesh);
        Load(mesh);
        if (grade > 3) Roof(mesh);
        else Awning(mesh);
        return mesh;
    }

    protected override Skeleton Bones()
    {
        var ox = new Creature(Bestiary.Ox, FarPeople).ToSkeleton();
        // The ox was stamped at OxPlace, so its bones move there too, all but the root.
        return new Skeleton([.. ox.Bones.Select(bone => bone.Parent < 0 ? bone : bone with { Rest = bone.Rest + OxPlace }),
            new Bone("axle", 0, CartPlace + Up(Wheel))]);
    }

    protected override AnimationClip[] Moves()
    {
        var team = new Team(new PosedBeast(new Creature(Bestiary.Ox, FarPeople)));
        // Time becomes a share of the clip. Run turns the axle once in 0.6 seconds, so at 0.3 it
        // is half round; a whole number of turns lets the end meet the beginning.
        AnimationClip Bake(string name, float seconds, Func<float, BeastPose> pose, int turns) =>
            MotionBaker.Bake(name, seconds, true, 0, team, time => team.Take(pose(time / seconds), turns * time / seconds));
        return [Bake("idle", 4, BeastMoves.Idle, 0), Bake("run", 0.6f, BeastMoves.Run, 1), Bake("skill1", 1, BeastMoves.Idle, 0)];
    }

    /// <summary>
    /// Drawn with radius 1 and scaled by Wheel around a centre at that same height, so the rim just
    /// touches the ground.
    /// </summary>
    private void Wheels(MeshBuilder mesh) => mesh.Put(new(Half + 0.14f, Wheel, 0), Vector3.UnitX, Wheel, () =>
    {
        mesh.Lathe(mesh.Coarse == 1 ? 24 : 48, (0.84f, -0.07f, wood), (1, -0.07f, trim), (1, 0.07f, trim), (0.84f, 0.07f, wood),
            (0.84f, -0.07f, wood));
        mesh.Lathe(6, (0.18f, -0.3f, wood), (0.18f, 0.12f, trim), (0, 0.24f, trim));
        // Each bar crosses the whole wheel, so five of them, spread over half a turn, make ten
        // spokes. Their ends at 0.86 reach into the rim, which starts at 0.84.
        for (var i = 0; i < 5; i++) mesh.Tube(Round(i / 10f, -0.86f), Round(i / 10f, 0.86f), 0.04f, wood, 4);
    });

    private void Frame(MeshBuilder mesh)
    {
        mesh.Box(Up(Bed), new(Half * 2, 0.1f, Long * 2), wood);
        mesh.Both(() =>
        {
            mesh.Box(new(Half, Bed + 0.17f, 0), new(0.05f, 0.26f, Long * 2), wood.Shade(1.15f));
            mesh.Box(new(Half, Bed + 0.31f, 0), new(0.08f, 0.04f, Long * 2.05f), trim);
            mesh.Rope(0.035f, wood, new(Half - 0.06f, Bed, Long), new(0.44f, 0.95f, 1.7f), new(0.4f, 1.2f, 2.3f));
            mesh.Rope(0.045f, trim, new(0.44f, 1.18f, 2.25f), new(0.25f, 1.38f, 2.25f), new(0, 1.44f, 2.25f));
        });
    }

    private void Load(MeshBuilder mesh)
    {
        for (var i = 0; i < 6; i++)
        {
            // Three across and two rows deep: i = 4 gives the middle of the second row. The height
            // is the upper face of the bed.
            var at = new Vector3((i % 3 - 1) * 0.33f, Bed + 0.05f, Sides[i / 3] * (Long - 0.18f));
            switch (grade)
            {
                case 1:
                    var high = 0.26f + i % 2 * 0.05f;
                    mesh.Ball(at + Up(high - 0.06f), new Vector3(0.19f, high, 0.2f), Straw.Shade(0.8f + i % 3 * 0.08f), 12);
                    break;
                case 3:
                    mesh.Put(at, 0.5f + i % 2 * 0.14f, () => mesh.Lathe(8, (0.14f, 0, White), (0.3f, 0.4f, White), (0.28f, 0.5f, cloth),
                        (0.24f, 0.62f, White), (0.09f, 0.8f, cloth), (0.16f, 1, White)));
                    break;
                case 5:
                    var shining = Gold with { Glow = 0.4f };
                    mesh.Put(at, 0.2f, () => mesh.Lathe(6, (1, 0, Gold), (0.7f, 1 + i % 2, shining), (0, 1.8f + i % 2, Gold)));
                    break;
                default:
                    var size = new Vector3(0.3f, 0.34f + i % 2 * 0.2f, 0.3f);
                    mesh.Box(at + Up(size.Y / 2), size, grade == 2 ? Paint.Of(0xC89A5C) : cloth.Shade(0.7f));
                    // The box is 0.3 deep, so 0.152 puts the star just in front of its face.
                    mesh.Star(at + new Vector3(0, size.Y * 0.6f, Sides[i / 3] * 0.152f), new(0, 0, Sides[i / 3]), 0.1f,
                        grade == 2 ? cloth : Gold, 2, 1);
                    break;
            }
        }
    }

    private void Awning(MeshBuilder mesh)
    {
        var high = 0.45f + grade * 0.17f;
        // Half a circle in 11 points, from one side over the top to the other.
        Vector3[] Bow(float z, float lift) => [.. Enumerable.Range(0, 11).Select(i => Dial(0.25f - i * 0.05f, 1)).Select(way =>
            new Vector3(way.X * (Half + lift), Bed + 0.3f + way.Y * (high + lift), z))];
        // Seven bows from z -0.6 to 0.6. Those with odd i are lifted by 0.03, so the cloth dips
        // between them; -3 & 1 is 1, where -3 % 2 would be -1.
        var bows = Enumerable.Range(-3, 7).Select(i => Bow(i * Long * 0.25f, (i & 1) * 0.03f)).ToArray();
        mesh.Sheet([.. bows.Select(bow => new Row(bow, cloth))], around: false, thin: false);
        mesh.Sheet([.. bows.Reverse().Select(bow => new Row(bow, cloth.Shade(0.5f) with { Ink = 0 }))], around: false, thin: false);
        // Trims places 0, 2, 4 and 6, which are the lifted bows, or at grade 1 just the two ends.
        for (var i = 0; i < bows.Length; i += grade > 1 ? 2 : 6)
            mesh.Loft([.. bows[i].Select(at => new Ring(at, 0.022f, trim))], 4, Vector3.UnitZ);
        if (grade < 3) return;
        Vector3 top = new(0, Bed + 0.3f + high, Long * 0.7f), hook = top + new Vector3(0, 0.3f, 0.5f);
        mesh.Rope(0.016f, wood, top, top + new Vector3(0, 0.28f, 0.2f), hook);
        mesh.Lantern(hook, 0.3f);
    }

    private void Roof(MeshBuilder mesh)
    {
        const float eaves = Bed + 1.15f;
        // Fills the space from the top of the bed, at Bed + 0.05, exactly to the eaves.
        mesh.Box(Up(Bed + 0.6f), new(Half * 1.7f, 1.1f, Long), cloth.Shade(0.85f));
        mesh.Put(Up(eaves), 1.2f, () => mesh.Eaves(4, 0.5f, cloth, grade == 5 ? Red : Gold));
        for (var i = 0; i < 4; i++)
        {
            Vector3 post = Round(i / 4f + 0.125f, Half * 1.41f), corner = Round(i / 4f + 0.125f, 1.25f, eaves + 0.08f);
            mesh.Tube(post + Up(Bed), post + Up(eaves), 0.04f, wood, 6);
            mesh.Coin(Round(i / 4f, i % 2 == 0 ? Long / 2 + 0.005f : Half * 0.86f, Bed + 0.75f), Round(i / 4f, 1), 0.2f,
                grade == 5 ? Red : Gold);
            // Grade 4 has lanterns at corners 0 and 3, which are neighbours, and tassels at 1 and
            // 2.
            if (grade == 5 || i % 3 == 0) mesh.Lantern(corner, 0.3f);
            else mesh.Tassel(corner, 0.42f, Red);
        }
        if (grade < 5) return;
        mesh.Box(Up(eaves + 0.5f), new(0.5f, 0.4f, 0.5f), wood);
        mesh.Put(Up(eaves + 0.68f), 0.72f, () => mesh.Eaves(4, 0.6f, cloth, Red));
        mesh.Ball(Up(eaves + 1.2f), 0.09f, Light(0xFFE890), 8);
        mesh.Both(() =>
        {
            Vector3 foot = new(Half, Bed, -Long), top = new(Half + 0.35f, 3.1f, -Long - 0.45f);
            mesh.Tube(foot, top, 0.018f, Gold, 4);
            mesh.Leaf(0.2f, Vector3.UnitX, Fade(Red, Gold, 0.6f), top - Up(0.12f), top + new Vector3(0.05f, -0.2f, -0.5f),
                top + new Vector3(0, -0.5f, -0.95f));
        });
    }

    /// <summary>
    /// Adds the axle to the ox as one more bone, with bone 0 as its parent, as in Bones. Its
    /// answers are those of the last Take.
    /// </summary>
    private sealed class Team(PosedBeast ox) : IPosed
    {
        private Quaternion axle;

        public IReadOnlyList<int> Parents { get; } = [.. ox.Parents, 0];

        public Quaternion Whole => Quaternion.Identity;

        public Vector3 Shift => ox.Shift;

        public float Lids => 1;

        public Quaternion TurnOf(int bone) => bone == Axle ? axle : ox.TurnOf(bone);

        public void Take(in BeastPose pose, float turns)
        {
            // Between the shafts it cannot leap.
            ox.Take(pose with { Body = pose.Body * 0.3f, Rump = pose.Rump * 0.3f, Chest = pose.Chest * 0.3f });
            axle = Quaternion.CreateFromAxisAngle(Vector3.UnitX, turns * MathF.Tau);
        }
    }
}
