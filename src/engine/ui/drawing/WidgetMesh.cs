using System.Numerics;

namespace Lantern.Engine;

/// <summary>What a widget looks like: four corners after four corners, in pieces of one texture each, in the node's space.</summary>
internal sealed class WidgetMesh
{
    private UiVertex[] vertices = new UiVertex[4];

    public List<MeshPiece> Pieces { get; private set; } = [];

    public int Count { get; private set; }

    public ReadOnlySpan<UiVertex> Vertices => vertices.AsSpan(0, Count);

    public void Clear()
    {
        Pieces.Clear();
        Count = 0;
    }

    /// <param name="uv">Left, top, right, bottom.</param>
    public void Add(Texture texture, Rectangle area, Vector4 uv, uint colour) => Add(texture, area, uv, colour, colour);

    public void Add(Texture texture, Rectangle area, Vector4 uv, uint top, uint bottom)
    {
        var corners = Add(texture);
        corners[0] = new UiVertex { Place = new(area.Left, area.Bottom), Uv = new(uv.X, uv.W), Colour = bottom };
        corners[1] = new UiVertex { Place = new(area.Left, area.Top), Uv = new(uv.X, uv.Y), Colour = top };
        corners[2] = new UiVertex { Place = new(area.Right, area.Top), Uv = new(uv.Z, uv.Y), Colour = top };
        corners[3] = new UiVertex { Place = new(area.Right, area.Bottom), Uv = new(uv.Z, uv.W), Colour = bottom };
    }

    /// <summary>Four corners to be filled in, clockwise from the lower left.</summary>
    public Span<UiVertex> Add(Texture texture)
    {
        if (vertices.Length < Count + 4) Array.Resize(ref vertices, Math.Max(Count + 4, Count * 2));
        if (Pieces.Count > 0 && ReferenceEquals(Pieces[^1].Texture, texture)) Pieces[^1] = Pieces[^1] with { End = Count + 4 };
        else Pieces.Add(new MeshPiece(texture, Count, Count + 4));
        Count += 4;
        return vertices.AsSpan(Count - 4, 4);
    }

    /// <summary>Changes contents with another one, which is of no more use.</summary>
    public void TakeOver(WidgetMesh other)
    {
        (vertices, other.vertices) = (other.vertices, vertices);
        (Pieces, other.Pieces) = (other.Pieces, Pieces);
        (Count, other.Count) = (other.Count, Count);
    }

    /// <summary>Marks everything grey or lit; the light needs to know where it is on the widget.</summary>
    public void Apply(WidgetEffect effect, Rectangle area)
    {
        if (effect == WidgetEffect.None) return;
        // The band leans: what lies higher is reached earlier.
        var lean = area.Height * 0.4f;
        foreach (ref var vertex in vertices.AsSpan(0, Count))
        {
            var share = (vertex.Place.Y - area.Bottom) / MathF.Max(1, area.Height);
            var along = Math.Clamp((vertex.Place.X - area.Left + lean * (1 - share)) / MathF.Max(1, area.Width + lean), 0, 1);
            vertex.Effect = effect == WidgetEffect.Grey ? 255 : 255u << 8 | (uint)(along * 255) << 16;
        }
    }
}

/// <summary>A run of corners with one texture.</summary>
internal readonly record struct MeshPiece(Texture Texture, int First, int End);
