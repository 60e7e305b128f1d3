using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>Three hundred characters who walk, fight and fall, with swinging cloth and a blade in the hand, all in view.</summary>
public sealed class CrowdBenchmark : IBenchmark
{
    private const int People = 300;
    private const int Bones = 39;
    private const int Swinging = 18;

    private static readonly string[] Deeds = ["walk", "fight", "fall"];

    private readonly List<Animator> crowd = [];

    public Measurement Run()
    {
        var (milliseconds, bytes) = Measure(240);
        return new($"{People} characters", $"{milliseconds:0.00} ms a frame, {bytes:N0} bytes", "below 6 ms, 0 bytes");
    }

    /// <summary>Processor time of one frame, and what all measured frames left to the garbage collector.</summary>
    public (double Milliseconds, long Bytes) Measure(int frames, int people = People)
    {
        Build(people);
        // Every deed once, so that everything has been made that will be needed.
        for (var i = 0; i < 160; i++) FrameAndPicture(i);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < frames; i++) FrameAndPicture(i);
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds / frames;
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        Scene.Clear();
        return (time, bytes);
    }

    private void FrameAndPicture(int number)
    {
        Frame(number);
        WorldDrawing.Draw(Graphics.Device);
    }

    public void Frame(int number)
    {
        for (var i = 0; i < crowd.Count; i++)
        {
            if ((number + i) % 40 == 0) crowd[i].SetTrigger(Deeds[(number / 40 + i) % Deeds.Length]);
            crowd[i].Node.LocalPosition += new Vector3(0, 0, number % 2 == 0 ? 0.02f : -0.02f);
        }
        Scene.Frame(1 / 60f);
    }

    /// <summary>Fills the scene; every call of <see cref="Frame"/> then moves it on.</summary>
    public void Build(int people)
    {
        Scene.Clear();
        var template = Template();
        for (var i = 0; i < people; i++)
        {
            var person = template.Copy();
            person.Position = new Vector3(i % 20 - 10, 0, i / 20);
            crowd.Add(person.Get<Animator>()!);
        }
        var camera = new Node("camera").Add<Camera>();
        camera.Node.Position = new Vector3(0, 6, -22);
    }

    private static Node Template()
    {
        var bones = Enumerable.Range(0, Bones).Select(Bone).ToArray();
        var swings = Enumerable.Range(Bones - Swinging, Swinging).Select(Swing).ToArray();
        var clips = Deeds.Select((name, i) => Clip(name, loops: i == 0)).ToArray();
        var states = Deeds.Select(name => new AnimatorState(name, name, name)).ToArray();
        var any = Deeds.Select(name => new Transition(name, -1, 0.15f, new Condition(name))).ToArray();
        var triggers = Deeds.Select(name => new AnimatorParameter(name, ParameterKind.Trigger)).ToArray();

        var root = Node.Template("person");
        root.Add<Rig>().Skeleton = new Skeleton(bones, swings);
        root.Add<Animator>().Controller = new AnimatorController("crowd", triggers, states, any, clips);
        AddMesh(Node.Template("body", root), SurfaceVertex.SkinnedLayout, rings: 50, sides: 30);
        var hand = Node.Template("hand", root);
        hand.Add<BonePoint>().Bone = "b12";
        AddMesh(hand, SurfaceVertex.Layout, rings: 4, sides: 8);
        hand.Add<Trail>().SharedMaterials = [EffectMaterials.Light];
        return root;

        static Bone Bone(int i) => new($"b{i}", i == 0 ? -1 : (i - 1) / 2, new Vector3(i % 3 * 0.1f, i * 0.04f, 0));
        static Swing Swing(int bone) => new(bone, new Vector3(0, -0.3f, 0), 100, 8, Vector3.UnitX, 1);
    }

    /// <summary>A column about as large and as finely built as somebody seen from afar.</summary>
    private static void AddMesh(Node node, VertexLayout layout, int rings, int sides)
    {
        var vertices = new byte[(rings + 1) * sides * layout.Size];
        var indices = new List<uint>();
        for (var ring = 0; ring <= rings; ring++)
        {
            for (var side = 0; side < sides; side++)
            {
                var (x, z) = MathF.SinCos(side * MathF.Tau / sides);
                var corner = new SurfaceVertex
                {
                    Place = new Vector3(x * 0.25f, ring * 1.7f / rings, z * 0.25f), Normal = SurfaceVertex.Pack(new Vector3(x, 0, z), 0),
                    Colour = 0x40A0A0D0, Outline = SurfaceVertex.Pack(new Vector3(x, 0, z), 0.5f),
                };
                MemoryMarshal.Write(vertices.AsSpan((ring * sides + side) * layout.Size), corner);
                if (ring == rings) continue;
                uint here = (uint)(ring * sides + side), next = (uint)(ring * sides + (side + 1) % sides), up = (uint)sides;
                indices.AddRange([here, here + up, next + up, here, next + up, next]);
            }
        }
        var renderer = node.Add<MeshRenderer>();
        renderer.Mesh = new MeshData(layout, vertices, [.. indices], new Vector3(-0.25f, 0, -0.25f), new Vector3(0.25f, 1.7f, 0.25f));
        renderer.SharedMaterials = [Toon.Figure];
    }

    private static AnimationClip Clip(string name, bool loops)
    {
        const int frames = 30;
        var turns = Enumerable.Range(0, frames * Bones).Select(Turn);
        return new AnimationClip(name, 1, loops, Bones, [.. turns], [.. Enumerable.Repeat(new Vector4(0, 0, 0, 1), frames)]);

        static Quaternion Turn(int i) => Quaternion.CreateFromYawPitchRoll(0.3f * MathF.Sin(i), 0.2f * MathF.Cos(i * 0.7f), 0.1f);
    }
}
