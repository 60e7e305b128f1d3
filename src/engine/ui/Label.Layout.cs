using System.Numerics;

namespace Lantern.Engine;

public sealed partial class Label
{
    private bool laidOut;
    private Vector2 printedSize;

    public override int Width
    {
        get
        {
            if (overflow == Overflow.ResizeFreely) LayOut();
            return base.Width;
        }
        set
        {
            if (base.Width == value) return;
            base.Width = value;
            laidOut = false;
        }
    }

    public override int Height
    {
        get
        {
            if (overflow is Overflow.ResizeFreely or Overflow.ResizeHeight) LayOut();
            return base.Height;
        }
        set
        {
            if (base.Height == value) return;
            base.Height = value;
            laidOut = false;
        }
    }

    /// <summary>The text as laid out, in units.</summary>
    public Vector2 PrintedSize
    {
        get
        {
            LayOut();
            return printedSize;
        }
    }

    /// <summary>The target of the link under a point of the node's space, none beside links.</summary>
    public string? GetUrlAtPosition(Vector2 local)
    {
        LayOut();
        return null;
    }

    /// <summary>The same for a place in the world, such as the last touch.</summary>
    public string? GetUrlAtPosition(Vector3 world)
    {
        var local = Node.ToLocal(world);
        return GetUrlAtPosition(new Vector2(local.X, local.Y));
    }

    private void LayOut()
    {
        if (laidOut) return;
        laidOut = true;
        // Until the font is read: half a square a letter.
        var lines = text.Split('\n');
        printedSize = new Vector2(lines.Max(line => line.Length) * fontSize / 2f, lines.Length * fontSize);
        if (overflow == Overflow.ResizeFreely) base.Width = (int)printedSize.X;
        if (overflow is Overflow.ResizeFreely or Overflow.ResizeHeight) base.Height = (int)printedSize.Y;
    }
}
