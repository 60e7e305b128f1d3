using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>Draws the interface. While nothing in it changes, a frame costs a walk through the tree and no more.</summary>
public static class UiDrawing
{
    private static readonly WidgetOrder Order = new();
    private static readonly UiBatches Batches = new();
    private static readonly ConditionalWeakTable<Texture, Material> Materials = [];
    private static readonly List<int> LastSeen = [];
    private static readonly int SweepName = ShaderValues.Number("sweep");
    private static readonly ShaderValues Shared = new();

    private static UiVertex[] vertices = new UiVertex[4096];
    private static DrawCall[] calls = new DrawCall[32];
    private static MeshBuffer? mesh;
    private static Shader? shader;
    private static int roomForQuads;

    static UiDrawing() => Graphics.DeviceChanged += () =>
    {
        (mesh, shader, roomForQuads) = (null, null, 0);
        Materials.Clear();
    };

    /// <summary>Of the last frame: what the tests hold it to, and what developers see.</summary>
    public static int DrawCalls { get; private set; }

    public static int TextureChanges { get; private set; }

    public static int Widgets => Order.Count;

    public static int Quads { get; private set; }

    public static void Draw(IDevice device)
    {
        Ui.Pixels = new Vector2(device.Width, device.Height);
        var screen = Ui.Size;
        var eye = Ui.Camera.Node.Position;
        Order.Collect(Ui.Root, Ui.Camera.CullMask, eye, screen);
        if (Refresh(eye)) Rebuild(device, screen);
        Order.TellPanels();
        Submit(device, screen);
    }

    /// <summary>Answers whether anything looks different from the last frame.</summary>
    private static bool Refresh(Vector3 eye)
    {
        var changed = LastSeen.Count != Order.Count || mesh is null;
        CollectionsMarshal.SetCount(LastSeen, Order.Count);
        var seen = CollectionsMarshal.AsSpan(LastSeen);
        var pixel = 1 / Ui.PixelsPerUnit;
        for (var i = 0; i < seen.Length; i++)
        {
            ref readonly var entry = ref Order[i];
            entry.Widget.Image ??= new WidgetImage();
            changed |= entry.Widget.Image.Refresh(entry.Widget, entry.Clip, entry.Alpha, eye, pixel);
            changed |= seen[i] != entry.Widget.InstanceId || entry.Widget.Carried is { Count: > 0 };
            seen[i] = entry.Widget.InstanceId;
        }
        return changed;
    }

    private static void Rebuild(IDevice device, Vector2 screen)
    {
        Batches.Clear();
        for (var i = 0; i < Order.Count; i++)
        {
            ref readonly var entry = ref Order[i];
            Batches.Add(entry.Widget.Image!, screen);
            if (entry.Widget.Carried is { Count: > 0 } models) Batches.AddModels(models, ClipOfCarried(entry));
        }
        var count = 0;
        for (var i = 0; i < Batches.Count; i++) count += Batches[i].Corners;
        if (vertices.Length < count) vertices = new UiVertex[count * 3 / 2];
        if (calls.Length < Batches.Count) calls = new DrawCall[Batches.Count * 2];
        Upload(device, count);
        var at = TextureChanges = 0;
        for (var i = 0; i < Batches.Count; i++)
        {
            var batch = Batches[i];
            calls[i] = default;
            if (batch.Texture is null) continue;
            if (i == 0 || batch.Texture != Batches[i - 1].Texture) TextureChanges++;
            calls[i] = new DrawCall
            {
                Material = MaterialOf(batch.Texture), Mesh = mesh!, First = at / 4 * 6, Count = batch.Corners / 4 * 6,
            };
            at += batch.Corners;
        }
        Quads = count / 4;
    }

    private static Rectangle ClipOfCarried(in WidgetOrder.Entry entry)
    {
        if (!entry.Widget.CutsCarried) return entry.Clip;
        var matrix = entry.Widget.Node.WorldMatrix;
        matrix.Translation -= Ui.Camera.Node.Position;
        return entry.Clip.Intersect(entry.Widget.Area.Through(matrix));
    }

    private static void Upload(IDevice device, int count)
    {
        var at = 0;
        for (var i = 0; i < Batches.Count; i++)
        {
            Batches[i].CopyTo(vertices.AsSpan(at));
            at += Batches[i].Corners;
        }
        ReadOnlySpan<uint> indices = [];
        if (count / 4 > roomForQuads || mesh is null)
        {
            roomForQuads = Math.Max(1024, count / 2);
            indices = Corners(roomForQuads);
        }
        mesh ??= device.CreateMesh(UiVertex.Layout, [], [], changing: true);
        device.Update(mesh, MemoryMarshal.AsBytes(vertices.AsSpan(0, count)), indices);
    }

    /// <summary>Two triangles for every four corners; they stay the same whatever is drawn.</summary>
    private static uint[] Corners(int quads)
    {
        var indices = new uint[quads * 6];
        for (uint quad = 0; quad < quads; quad++)
        {
            ReadOnlySpan<uint> corners = [0, 1, 2, 0, 2, 3];
            for (var i = 0; i < 6; i++) indices[quad * 6 + i] = quad * 4 + corners[i];
        }
        return indices;
    }

    private static void Submit(IDevice device, Vector2 screen)
    {
        // With an odd number of pixels the middle lies inside one: half a pixel aside, whole steps meet pixels again.
        var pixels = Ui.Pixels;
        var odd = new Vector2(pixels.X % 2, pixels.Y % 2) / pixels;
        var flat = Matrix4x4.CreateScale(2 / screen.X, 2 / screen.Y, 1) * Matrix4x4.CreateTranslation(odd.X, odd.Y, 0);
        // It crosses in a second and comes back every third.
        Shared.Set(SweepName, new Vector4((float)(Clock.RealNow % 3) * 1.5f - 0.2f, 0, 0, 0));
        var view = new View { Look = Matrix4x4.Identity, Projection = flat, Shared = Shared };
        DrawCalls = 0;
        for (var first = 0; first < Batches.Count;)
        {
            if (Batches[first].Models is { } models)
            {
                DrawCalls += UiModels.Draw(device, models, Batches[first].Clip, screen);
                first++;
                continue;
            }
            var end = first;
            while (end < Batches.Count && Batches[end].Models is null) end++;
            device.Draw(view, calls.AsSpan(first, end - first));
            DrawCalls += end - first;
            first = end;
        }
    }

    private static Material MaterialOf(Texture texture) => Materials.GetValue(texture, static texture =>
    {
        shader ??= Graphics.Shader("ui");
        var material = new Material(shader) { Blend = Blend.Alpha, Faces = Faces.Both, DepthTest = DepthTest.Off, WritesDepth = false };
        material.Values.Set("picture", texture);
        return material;
    });
}
