using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// Anything in the world that can be seen. Materials belong to the asset until somebody asks for copies of his own.
/// </summary>
public abstract class Renderer : Component
{
    internal static readonly List<Renderer> All = [];

    [Copied] private Material[] shared = [];
    private Material[]? own;
    private int place;

    /// <summary>The first shared material; writing it changes this renderer only, not the others that share it.</summary>
    public Material? SharedMaterial
    {
        get => CurrentMaterials.Length > 0 ? CurrentMaterials[0] : null;
        set => SharedMaterials = value is null ? [] : [value, .. CurrentMaterials.Skip(1)];
    }

    public Material[] SharedMaterials
    {
        get => CurrentMaterials;
        set
        {
            shared = value;
            own = null;
        }
    }

    /// <summary>The first material as a copy of its own, made when first asked for.</summary>
    public Material? Material
    {
        get => Materials.Length > 0 ? Materials[0] : null;
        set => SharedMaterial = value;
    }

    public Material[] Materials => own ??= Array.ConvertAll(shared, material => material.Copy());

    /// <summary>Layers draw in the order of <see cref="DrawList.SortingLayers"/>, orders within them ascending.</summary>
    public string SortingLayer { get; set; } = "default";

    public int SortingOrder { get; set; }

    /// <summary>A camera has seen it in the last frame.</summary>
    public bool Seen => Clock.Frame - LastSeen <= 1;

    /// <summary>In the world.</summary>
    public abstract Sphere Reach { get; }

    internal int LastSeen { get; set; } = int.MinValue / 2;

    private protected Material[] CurrentMaterials => own ?? shared;

    /// <summary>Adds what it looks like from the eye of the list.</summary>
    protected internal abstract void Write(DrawList list);

    protected override void OnEnable()
    {
        place = All.Count;
        All.Add(this);
    }

    protected override void OnDisable()
    {
        var last = All[^1];
        All[place] = last;
        last.place = place;
        All.RemoveAt(All.Count - 1);
    }
}
