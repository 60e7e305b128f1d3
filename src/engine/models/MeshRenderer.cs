using System.Numerics;

namespace Lantern.Engine;

public enum Detail
{
    /// <summary>By its size on the screen.</summary>
    Fitting,
    Near,
    Far,
}

/// <summary>Shows a mesh, bent by the <see cref="Rig"/> on its node or above if there is one.</summary>
public sealed class MeshRenderer : Renderer
{
    /// <summary>Things without bones: below this share of the screen's height the far version does.</summary>
    private const float FarSize = 0.5f;

    private const float TinySize = 0.285f, InCrowdSize = 0.25f;

    public MeshData? Mesh;

    /// <summary>A simpler one for a distance.</summary>
    public MeshData? FarMesh;

    /// <summary>Not what lies on the horizon.</summary>
    public bool CastsShadow = true;

    /// <summary>Simpler still, for the back of a crowd and for shadows.</summary>
    public MeshData? TinyMesh;

    public Detail Detail;

    /// <summary>In the world, wings, cloaks and pets are as detailed as a person in their place, whatever their own size.</summary>
    public bool Worn;

    /// <summary>Who looks smaller than this throws no shadow of his own; the spot under his feet is enough.</summary>
    private const float ShadowSize = 0.32f;

    private const float PersonRadius = 1.2f;

    private Rig? rig;
    private bool looked;
    private float seenSize = 1;

    public override Sphere Reach
    {
        get
        {
            var reach = Mesh?.Reach ?? default;
            // Arms and blades leave the shape at rest.
            if (Bones is not null) reach = reach with { Radius = reach.Radius * 1.3f };
            return reach.Moved(Node.WorldMatrix);
        }
    }

    private Matrix4x4[]? Bones
    {
        get
        {
            if (!looked)
            {
                looked = true;
                rig = Node.GetAbove<Rig>();
            }
            return rig ? rig.Matrices : null;
        }
    }

    protected internal override void Write(DrawList list)
    {
        if (Mesh is null || CurrentMaterials.Length == 0) return;
        if (list.Replacement is not null && (!CastsShadow || Bones is not null && seenSize < ShadowSize)) return;
        // Panels count in units of the interface, where no size stands for a person.
        var size = list.SizeOf(Worn && !list.Orthographic ? Reach with { Radius = PersonRadius } : Reach);
        var far = IsFar(list, size);
        // In a crowd he is drawn as if he were far away: simplest, without ink and shadow.
        if (far && Bones is not null && size < list.CrowdSize) size = MathF.Min(size, InCrowdSize);
        if (list.Replacement is null) seenSize = size;
        if (Bones is not null)
        {
            if (list.Replacement is null) rig!.Swings = !far;
            rig!.See();
        }
        var shown = !far ? Mesh : TinyMesh is not null && (size < TinySize || list.Replacement is not null) ? TinyMesh : FarMesh!;
        var call = new DrawCall { World = Node.WorldMatrix, Bones = Bones };
        foreach (var material in CurrentMaterials)
        {
            Add(list, call, shown, material);
            if (list.Replacement is not null) continue;
            // A sword keeps its outline as long as the one who holds it.
            var seen = Bones is null && Reach.Radius < PersonRadius ? size * PersonRadius / Reach.Radius : size;
            foreach (var pass in material.Passes)
            {
                if (seen > pass.SmallestSize) Add(list, call, pass.Coarse && !far ? FarMesh ?? shown : shown, pass);
            }
        }
    }

    private bool IsFar(DrawList list, float size)
    {
        if (FarMesh is null) return false;
        if (list.Replacement is not null || Detail == Detail.Far) return true;
        if (Detail == Detail.Near || list.Orthographic) return false;
        return Bones is null ? size < FarSize : !list.IsLarge(size, counts: !Worn);
    }

    private void Add(DrawList list, DrawCall call, MeshData shown, Material material)
    {
        call.Mesh = shown.Buffer;
        call.Count = shown.CountFor(material);
        call.Material = material;
        call.Queue = material.Queue;
        list.Add(call, this);
    }
}
