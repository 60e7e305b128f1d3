using System.Numerics;

namespace Lantern.Engine;

/// <summary>One joint of a skeleton. At rest no bone is turned, so a place is all there is to know.</summary>
/// <param name="Parent">Its number; parents come before their children. -1 for the first.</param>
/// <param name="Rest">Where the joint lies when the model is at rest.</param>
public readonly record struct Bone(string Name, int Parent, Vector3 Rest);

/// <summary>A bone that hangs: hair, skirts, sleeves. It swings behind what the movement says.</summary>
/// <param name="Tip">From the joint to its end at rest.</param>
/// <param name="Pull">How firmly it returns, per second squared: long hair 60, a short skirt 160.</param>
/// <param name="Drag">How much the air holds it back, per second.</param>
/// <param name="Outward">The side of the body that it lies on; it never swings into it. None for free ones.</param>
/// <param name="Body">The bone of which that is the side.</param>
public readonly record struct Swing(int Bone, Vector3 Tip, float Pull, float Drag, Vector3 Outward, int Body);

/// <summary>The joints that move a model. Shared by all who have the same build.</summary>
public sealed class Skeleton
{
    private readonly Dictionary<string, int> numbers = [];

    public Skeleton(IReadOnlyList<Bone> bones, IReadOnlyList<Swing>? swings = null)
    {
        Bones = [.. bones];
        Swings = [.. swings ?? []];
        for (var i = 0; i < Bones.Length; i++)
        {
            if (Bones[i].Parent >= i) throw new InvalidDataException($"Bone '{Bones[i].Name}' comes before its parent.");
            numbers[Bones[i].Name] = i;
        }
        foreach (var swing in Swings)
        {
            var isKnown = (uint)swing.Bone < Bones.Length && (uint)swing.Body < Bones.Length;
            if (!isKnown) throw new InvalidDataException("A swinging bone does not exist.");
        }
    }

    public Bone[] Bones { get; }

    public Swing[] Swings { get; }

    /// <summary>-1 if there is none of that name.</summary>
    public int Find(string name) => numbers.GetValueOrDefault(name, -1);

    public void Save(BinaryWriter file)
    {
        file.Write(Bones.Length);
        foreach (var bone in Bones)
        {
            file.Write(bone.Name);
            file.Write(bone.Parent);
            file.Write(bone.Rest);
        }
        file.WriteArray<Swing>(Swings);
    }

    public static Skeleton Load(BinaryReader file)
    {
        var bones = new List<Bone>();
        for (var left = file.ReadInt32(); left > 0; left--)
        {
            bones.Add(new Bone(file.ReadString(), file.ReadInt32(), file.ReadVector()));
        }
        return new Skeleton(bones, file.ReadArray<Swing>());
    }
}
