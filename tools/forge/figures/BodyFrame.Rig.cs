using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

public sealed partial class BodyFrame
{
    /// <summary>The bone that carries each bone.</summary>
    public static readonly int[] Parents = Enumerable.Range(0, (int)BodyBone.Count).Select(bone => (int)ParentOf((BodyBone)bone)).ToArray();

    /// <summary>What the game needs to move this body, and how its cloth and hair swing.</summary>
    public Skeleton ToSkeleton()
    {
        var bones = Enumerable.Range(0, (int)BodyBone.Count)
            .Select(i => new Bone(NameOf((BodyBone)i), Parents[i], Handedness.Mirror(Rest[i])));
        var swings = new List<Swing>();
        void Hang(BodyBone bone, Vector3 tip, float pull, float drag, Vector3 outward, BodyBone body) =>
            swings.Add(new Swing((int)bone, Handedness.Mirror(tip), pull, drag, Handedness.Mirror(outward), (int)body));
        Vector3 Between(BodyBone from, BodyBone to) => Rest[(int)to] - Rest[(int)from];

        Hang(BodyBone.HairTop, Between(BodyBone.HairTop, BodyBone.HairEnd), 90, 7, -Vector3.UnitZ, BodyBone.Chest);
        Hang(BodyBone.HairEnd, new Vector3(0, -0.32f, -0.02f), 60, 6, -Vector3.UnitZ, BodyBone.Chest);
        Hang(BodyBone.TailTop, Between(BodyBone.TailTop, BodyBone.TailEnd), 70, 8, -Vector3.UnitZ, BodyBone.Chest);
        Hang(BodyBone.TailEnd, new Vector3(0, -0.4f, -0.04f), 45, 7, -Vector3.UnitZ, BodyBone.Chest);
        for (int side = 0; side < 2; side++)
        {
            var down = Vector3.TransformNormal(new Vector3(0, -0.06f, -0.2f), ArmPlace(side));
            Hang(BodyBone.SleeveL + side, down, 110, 9, Vector3.Zero, BodyBone.Root);
        }
        for (int i = 0; i < 6; i++)
        {
            Hang(BodyBone.Robe + i, Between(BodyBone.Robe + i, BodyBone.Hem + i), 170, 12, RobeDirection(i), BodyBone.Pelvis);
        }
        for (int i = 0; i < 6; i++)
        {
            Hang(BodyBone.Hem + i, new Vector3(0, 0.03f - Knee, 0) + RobeDirection(i) * 0.06f, 110, 9, RobeDirection(i), BodyBone.Pelvis);
        }
        return new Skeleton([.. bones], swings);
    }

    /// <summary>Where things are worn, under the names of the fields that hold these nodes.</summary>
    public Dictionary<string, object> AddPoints(Node root)
    {
        Node Add(string name, BodyBone bone, Vector3 offset) => Prefabs.AddPoint(root, name, NameOf(bone), offset);
        // Turned so that a weapon built upright, its grip at the origin, lies in the hand.
        Node Hand(string name, int side)
        {
            var hand = BodyBone.HandL + side * 4;
            var node = Add(name, hand, Grip(side).Translation - Rest[(int)hand]);
            node.Get<BonePoint>()!.Turn = Angles.FromRotation(Handedness.Mirror(Quaternion.CreateFromRotationMatrix(Grip(side))));
            return node;
        }
        return new()
        {
            ["headBone"] = Add("plot1", BodyBone.Head, new Vector3(0, Build.Head * 0.45f, 0)),
            ["weaponLPoint"] = Hand("plot2", 0),
            ["weaponRPoint"] = Hand("plot3", 1),
            ["wingPoint"] = Add("plot4", BodyBone.Chest, new Vector3(0, 0.1f, -0.14f)),
            ["waistPoint"] = Add("plot5", BodyBone.Pelvis, new Vector3(0, 0.1f, 0)),
            ["capePoint"] = Add("cape", BodyBone.Chest, new Vector3(0, 0.2f, -0.12f)),
            ["centerPoint"] = Add("center", BodyBone.Chest, Vector3.Zero),
            ["skillPoint"] = Add("skill", BodyBone.Chest, new Vector3(0, 0, 0.45f)),
        };
    }

    public static string NameOf(BodyBone bone) => bone switch
    {
        >= BodyBone.Hem => $"hem{bone - BodyBone.Hem}",
        >= BodyBone.Robe => $"robe{bone - BodyBone.Robe}",
        _ => bone.ToString().ToLowerInvariant(),
    };

    private static BodyBone ParentOf(BodyBone bone) => bone switch
    {
        BodyBone.Root => (BodyBone)(-1),
        BodyBone.ClavicleL or BodyBone.ClavicleR or BodyBone.TailTop => BodyBone.Chest,
        BodyBone.ThighL or BodyBone.ThighR => BodyBone.Pelvis,
        BodyBone.HairTop => BodyBone.Head,
        BodyBone.SleeveL => BodyBone.ForearmL,
        BodyBone.SleeveR => BodyBone.ForearmR,
        >= BodyBone.Hem => bone - 6,
        >= BodyBone.Robe => BodyBone.Pelvis,
        _ => bone - 1,
    };

    // Which bones move a point. Each is handed to MeshBuilder.Rig while the part in question is built.

    public static Func<Vector3, Skin> Fixed(BodyBone bone) => _ => new Skin((byte)bone);

    /// <summary>Bones one above the other; they blend within <paramref name="soft"/> metres of the joint.</summary>
    public static Func<Vector3, Skin> Chain(float soft, params (BodyBone BodyBone, float Joint)[] fromTop) => point =>
    {
        for (int i = 0; i < fromTop.Length - 1; i++)
        {
            float above = (point.Y - fromTop[i].Joint) / soft;
            if (above >= 1) return new Skin((byte)fromTop[i].BodyBone);
            if (above > -1) return new Skin((byte)fromTop[i + 1].BodyBone, (byte)fromTop[i].BodyBone, Smooth(above * 0.5f + 0.5f));
        }
        return new Skin((byte)fromTop[^1].BodyBone);
    };

    public Func<Vector3, Skin> Trunk => Chain(0.05f, (BodyBone.Head, Chin), (BodyBone.Neck, Chin - 0.06f),
        (BodyBone.Chest, Rest[(int)BodyBone.Chest].Y), (BodyBone.Spine, Waist), (BodyBone.Pelvis, 0));

    public Func<Vector3, Skin> Arm(int side) => Chain(0.045f, (BodyBone.UpperArmL + side * 4, -UpperArm), (BodyBone.ForearmL + side * 4, 0));

    public Func<Vector3, Skin> Leg(int side) => Chain(0.05f, (BodyBone.ThighL + side * 3, Knee), (BodyBone.ShinL + side * 3, 0));

    /// <summary>The two nearest panels share each point of the skirt; above and below the knee they are different ones.</summary>
    public Skin Robe(Vector3 point)
    {
        float turn = MathF.Atan2(point.X, point.Z) / MathF.Tau * 6 - 0.5f;
        int panel = (int)MathF.Floor(turn);
        int first = point.Y > Knee ? (int)BodyBone.Robe : (int)BodyBone.Hem;
        return new Skin((byte)(first + (panel + 6) % 6), (byte)(first + (panel + 7) % 6), Smooth(turn - panel));
    }

}
