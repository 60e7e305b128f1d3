using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// Gathers pieces of one texture into one draw call. A piece joins an earlier call of its texture when nothing that was drawn
/// since lies where it goes, so the picture is the same as if all were drawn one after the other. A new call is put as far below
/// as that allows: of a hundred cells, the words on all pictures then follow the last picture, and are one call.
/// </summary>
internal sealed class UiBatches
{
    private const int FarthestBack = 48;

    /// <summary>As they are taken. That order hardly changes from frame to frame, so each batch has the room that it needs.</summary>
    private readonly List<UiBatch> pool = [];
    private readonly List<UiBatch> drawn = [];
    private int firstOpen;

    public int Count => drawn.Count;

    public UiBatch this[int index] => drawn[index];

    public void Clear()
    {
        foreach (var batch in drawn) batch.Clear();
        drawn.Clear();
        firstOpen = 0;
    }

    public void Add(WidgetImage image, Vector2 screen)
    {
        var pieces = image.Shown.Pieces;
        for (var i = 0; i < pieces.Count; i++)
        {
            var area = Occupancy.Span.Of(image.Bounds[i], screen);
            Find(pieces[i].Texture, area).Add(image.Shown, pieces[i], area);
        }
    }

    /// <summary>Models come between: nothing later may go below them.</summary>
    public void AddModels(List<Node> nodes, Rectangle clip)
    {
        var batch = Take(Count);
        batch.Models = nodes;
        batch.Clip = clip;
        firstOpen = Count;
    }

    private UiBatch Find(Texture texture, in Occupancy.Span area)
    {
        var place = Count;
        for (; place > Math.Max(firstOpen, Count - FarthestBack); place--)
        {
            var below = drawn[place - 1];
            if (ReferenceEquals(below.Texture, texture)) return below;
            if (below.Drawn.Meets(area)) break;
        }
        var batch = Take(place);
        batch.Texture = texture;
        return batch;
    }

    private UiBatch Take(int place)
    {
        if (Count == pool.Count) pool.Add(new UiBatch());
        var batch = pool[Count];
        drawn.Insert(place, batch);
        return batch;
    }
}

internal sealed class UiBatch
{
    private readonly List<(WidgetMesh Mesh, MeshPiece Piece)> pieces = [];

    public Texture? Texture { get; set; }

    public Occupancy Drawn { get; } = new();

    public List<Node>? Models { get; set; }

    public Rectangle Clip { get; set; }

    public int Corners { get; private set; }

    public void Add(WidgetMesh mesh, MeshPiece piece, in Occupancy.Span area)
    {
        pieces.Add((mesh, piece));
        Corners += piece.End - piece.First;
        Drawn.Add(area);
    }

    public void CopyTo(Span<UiVertex> vertices)
    {
        foreach (var (mesh, piece) in pieces)
        {
            mesh.Vertices[piece.First..piece.End].CopyTo(vertices);
            vertices = vertices[(piece.End - piece.First)..];
        }
    }

    public void Clear()
    {
        pieces.Clear();
        Drawn.Clear();
        Texture = null;
        Models = null;
        Corners = 0;
    }
}
