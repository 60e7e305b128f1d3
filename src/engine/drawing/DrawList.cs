using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>What one look at the world needs drawn. Kept from frame to frame, so a steady scene allocates nothing.</summary>
public sealed class DrawList
{
    /// <summary>Figures above this share of the screen's height are shown in full detail, but only the largest few.</summary>
    private const float LargeSize = 0.3f;

    /// <summary>How many figures get all their detail, and how many stand out from the crowd.</summary>
    private const int Detailed = 3, Foremost = 10;

    /// <summary>Of a distance: they make up half a thousandth of it.</summary>
    private const uint LastBits = 0xFFF;

    private readonly float[] largest = new float[Foremost + 1];
    private float largeSize = LargeSize;
    private DrawCall[] calls = new DrawCall[256];
    private DrawCall[] sorted = new DrawCall[256];
    private ulong[] keys = new ulong[256];
    private int[] order = new int[256];
    private Frustum frustum;
    private Frustum? shaded;
    private Vector3 light;

    /// <summary>From back to front; a name that is not here counts as the first.</summary>
    public static List<string> SortingLayers { get; } = ["default", "Layer 1"];

    public int Count { get; private set; }

    public Vector3 Eye { get; private set; }

    /// <summary>To the right and up on the picture.</summary>
    public Vector3 Right { get; private set; }

    public Vector3 Up { get; private set; }

    /// <summary>What is made anew for this picture.</summary>
    public QuadBuffer Quads { get; } = new();

    /// <summary>Size on the screen of a thing one metre high and one metre away, as a share of its height.</summary>
    public float Zoom { get; private set; }

    /// <summary>Things do not get smaller with their distance.</summary>
    public bool Orthographic { get; private set; }

    /// <summary>Figures that look smaller than this have so many larger ones before them that they are only a crowd.</summary>
    internal float CrowdSize { get; private set; }

    /// <summary>Chooses what is drawn in place of each material.</summary>
    public Func<Material, Material>? Replacement { get; private set; }

    /// <summary>For calls that bring none of their own.</summary>
    public ClipArea Clip { get; set; }

    public void Begin(in Matrix4x4 look, in Matrix4x4 projection, Func<Material, Material>? replacement = null)
    {
        // What has gone must not be kept alive by an old entry.
        Array.Clear(calls, 0, Count);
        Array.Clear(sorted, 0, Count);
        Count = 0;
        Matrix4x4.Invert(look, out var back);
        Eye = back.Translation;
        Right = new Vector3(back.M11, back.M12, back.M13);
        Up = new Vector3(back.M21, back.M22, back.M23);
        Quads.Clear();
        frustum = new Frustum(look * projection);
        shaded = null;
        light = -new Vector3(back.M31, back.M32, back.M33);
        Zoom = projection.M22 / 2;
        Orthographic = projection.M44 == 1;
        Replacement = replacement;
        Clip = ClipArea.None;
        if (replacement is not null) return;
        largeSize = MathF.Max(LargeSize, largest[Detailed - 1]);
        // Halfway between two of them, so that neither changes sides with every step.
        CrowdSize = largest[^1] > 0 ? (largest[^2] + largest[^1]) / 2 : 0;
        Array.Clear(largest);
    }

    /// <summary>Its eye is that of a light, and shadows matter only on this camera's picture.</summary>
    public void LimitTo(Camera viewer) => shaded = new Frustum(viewer.Look * viewer.Projection);

    public bool Sees(in Sphere sphere) => frustum.Sees(sphere) && shaded?.SeesShadowOf(sphere, light) != false;

    /// <summary>Whether a figure of this size deserves all its detail; the picture before tells how many there are.</summary>
    /// <param name="counts">False for what somebody wears, which takes no figure's place.</param>
    internal bool IsLarge(float size, bool counts)
    {
        if (counts && size > largest[^1])
        {
            var place = largest.Length - 1;
            for (; place > 0 && largest[place - 1] < size; place--) largest[place] = largest[place - 1];
            largest[place] = size;
        }
        return size >= largeSize;
    }

    /// <summary>All running renderers whose layer is in the mask and who can be seen.</summary>
    public void Collect(int mask)
    {
        var all = CollectionsMarshal.AsSpan(Renderer.All);
        foreach (var renderer in all)
        {
            if ((mask & 1 << renderer.Node.Layer) == 0 || !Sees(renderer.Reach)) continue;
            renderer.LastSeen = Clock.Frame;
            renderer.Write(this);
        }
    }

    /// <summary>A model by itself, as in a panel.</summary>
    public void Collect(Node root)
    {
        if (!root.Active) return;
        foreach (var component in root.ComponentList)
        {
            if (component is not Renderer { Running: true } renderer) continue;
            renderer.LastSeen = Clock.Frame;
            renderer.Write(this);
        }
        foreach (var child in root.ChildList) Collect(child);
    }

    /// <summary>Size on the screen as a share of its height.</summary>
    public float SizeOf(in Sphere sphere) =>
        sphere.Radius * 2 * Zoom / (Orthographic ? 1 : MathF.Max(Vector3.Distance(Eye, sphere.Centre), 0.1f));

    public void Add(in DrawCall call, Renderer? from = null)
    {
        if (Count == calls.Length) Grow();
        ref var entry = ref calls[Count];
        entry = call;
        if (call.Clip.IsNone) entry.Clip = Clip;
        if (Replacement is not null)
        {
            if (call.Material.Blend != Blend.None) return;
            entry.Material = Replacement(call.Material);
        }
        var away = call.Depth > 0 ? call.Depth : Vector3.Distance(Eye, call.World.Translation);
        // Solid things from front to back, what one sees through from back to front.
        var distance = BitConverter.SingleToUInt32Bits(away);
        if (call.Material.Blend != Blend.None) distance = ~distance;
        // What is equally far away keeps its order: effects do not change places, and a surface hides most of its own outline.
        distance = distance & ~LastBits | (uint)Count & LastBits;
        var layer = from ? Math.Max(0, SortingLayers.IndexOf(from.SortingLayer)) : 0;
        var rank = (ulong)Math.Clamp((from ? from.SortingOrder : 0) + 128, 0, 255);
        keys[Count] = (ulong)Math.Clamp(call.Queue, 0, 0xFFFF) << 44 | (ulong)(layer & 15) << 40 | rank << 32 | distance;
        order[Count] = Count;
        Count++;
    }

    /// <summary>Draws the quads that were added since there were <paramref name="first"/> of them.</summary>
    /// <param name="around">Where they are, for the order among what one sees through.</param>
    public void AddQuads(int first, Material material, Vector3 around, Renderer? from = null)
    {
        if (Quads.Count == first) return;
        Add(new DrawCall
        {
            Queue = material.Queue, Material = material, Mesh = Quads.Mesh, First = first * 6, Count = (Quads.Count - first) * 6,
            // Quads stand in the world already; the place only says how far away they are.
            World = Matrix4x4.CreateTranslation(around),
        }, from);
    }

    /// <summary>The calls in their order of drawing.</summary>
    public ReadOnlySpan<DrawCall> Sorted()
    {
        Quads.Upload();
        Array.Sort(keys, order, 0, Count);
        for (var i = 0; i < Count; i++) sorted[i] = calls[order[i]];
        return sorted.AsSpan(0, Count);
    }

    private void Grow()
    {
        Array.Resize(ref calls, Count * 2);
        Array.Resize(ref sorted, Count * 2);
        Array.Resize(ref keys, Count * 2);
        Array.Resize(ref order, Count * 2);
    }
}
