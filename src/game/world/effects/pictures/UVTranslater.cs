using System.Numerics;

namespace Lantern;

/// <summary>Shows one picture of a sheet, in a colour of its own.</summary>
public class UVTranslaterColor : Component
{
    public int _tileX = 1;
    public int _tileY = 1;

    /// <summary>Which picture.</summary>
    public int _skipFrame;
    public Colour _vertexColor = Colour.White;

    private Material? material;

    protected SheetWindow Cell => SheetWindow.Of(_tileX, _tileY, _skipFrame);

    protected override void OnCreate()
    {
        if (Node.Get<Renderer>() is not { } renderer) return;
        material = renderer.Material;
        if (renderer is Card card) card.Colour = _vertexColor;
        Show(Vector2.Zero);
    }

    protected void Show(Vector2 offset)
    {
        if (material is not null) (Cell with { Offset = Cell.Offset + offset }).Show(material);
    }
}

/// <summary>The same, drifting over the picture and some room around it, and then again from the other side.</summary>
public sealed class UVTranslater : UVTranslaterColor
{
    /// <summary>Shares of the sheet a second.</summary>
    public Vector2 _uvOffsetSpeed;

    /// <summary>How far it drifts beyond the picture, at most by one more.</summary>
    public Vector2 _margin = Vector2.One;

    /// <summary>Stops with the game's time.</summary>
    public bool _pauseTimer;

    private Vector2 _offset;

    protected override void OnUpdate()
    {
        if (_uvOffsetSpeed == Vector2.Zero) return;
        var size = Cell.Size;
        _margin = Vector2.Min(_margin, size);
        var moved = _offset + _uvOffsetSpeed * (_pauseTimer ? Clock.Delta : Clock.RealDelta);
        _offset = new Vector2(Rest(moved.X, _margin.X + size.X), Rest(moved.Y, _margin.Y + size.Y));
        Show(new Vector2(Wrap(_offset.X, size.X, _margin.X), Wrap(_offset.Y, size.Y, _margin.Y)));
    }

    private static float Rest(float value, float length) => value - MathF.Floor(value / length) * length;

    /// <summary>Once it is past the picture it comes in from the other side, by the margin.</summary>
    private static float Wrap(float offset, float size, float margin) => offset > size ? offset - margin - size : offset;
}
