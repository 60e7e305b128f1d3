using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// A rectangle on a node, with a place in the drawing order. Label, sprite and picture are widgets; alone it fades or sizes a group.
/// </summary>
public class Widget : Component
{
    [Copied] private int width = 100;
    [Copied] private int height = 100;
    [Copied] private Pivot pivot = Pivot.Centre;
    [Copied] private Colour colour = Colour.White;
    [Copied] private WidgetEffect effect;

    public virtual int Width
    {
        get => width;
        set => Set(ref width, Math.Max(0, value));
    }

    public virtual int Height
    {
        get => height;
        set => Set(ref height, Math.Max(0, value));
    }

    /// <summary>Setting it leaves the rectangle where it is and moves the node.</summary>
    public Pivot Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            var shift = (value.Share() - pivot.Share()) * new Vector2(Width, Height);
            pivot = value;
            MarkChanged();
            var turned = Vector3.Transform(new Vector3(shift, 0) * Node.LocalScale, Node.LocalRotation);
            Node.LocalPosition += turned;
        }
    }

    /// <summary>Order inside the panel, ascending; equal ones follow the tree.</summary>
    [Copied] public int Depth { get; set; }

    /// <summary>Multiplied in; its opacity reaches everything below this node.</summary>
    public Colour Colour
    {
        get => colour;
        set => Set(ref colour, value);
    }

    public float Alpha
    {
        get => colour.A;
        set => Colour = colour.WithAlpha(value);
    }

    public WidgetEffect Effect
    {
        get => effect;
        set => Set(ref effect, value);
    }

    /// <summary>The panel that draws it: the nearest one on this node or above. None while it hangs nowhere.</summary>
    public Panel? Panel => Node.GetAbove<Panel>();

    /// <summary>The rectangle in the node's own space.</summary>
    public Rectangle Area
    {
        get
        {
            var size = new Vector2(Width, Height);
            var corner = -pivot.Share() * size;
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>Lower left, upper left, upper right, lower right, in the world.</summary>
    public Vector3[] WorldCorners => Area.ToWorld(Node);

    /// <summary>Grows with every change of what it shows.</summary>
    internal int Version { get; private set; }

    internal WidgetImage? Image { get; set; }

    /// <summary>Models and particles that are drawn right above this widget, below what follows it.</summary>
    internal List<Node>? Carried { get; private set; }

    /// <summary>What it carries ends at its own edges.</summary>
    internal bool CutsCarried { get; set; }

    /// <summary>Draws the renderers on and below a node right above this widget.</summary>
    public void Carry(Node node)
    {
        Carried ??= [];
        if (!Carried.Contains(node)) Carried.Add(node);
    }

    public void Drop(Node node) => Carried?.Remove(node);

    /// <summary>Takes the size of what it shows.</summary>
    public virtual void MakePixelPerfect() { }

    public void SetPivotInPlace(Pivot value)
    {
        pivot = value;
        MarkChanged();
    }

    /// <summary>What its look depends on beside itself; it is drawn anew when this changes.</summary>
    internal virtual float ChooseDetail(float scale, bool scaling) => 1;

    /// <summary>Adds what it looks like, in the node's space.</summary>
    internal virtual void Draw(WidgetMesh mesh) { }

    protected void MarkChanged() => Version++;

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }
}

/// <summary>How a picture or text is changed while it is drawn.</summary>
public enum WidgetEffect
{
    None,
    Grey,
    /// <summary>A band of light that runs over it again and again.</summary>
    Sweep,
}
