using System.Numerics;

namespace Lantern.Engine;

/// <summary>A value from 0 to 1 that a finger can set; with nothing to touch it is a plain bar.</summary>
public sealed class Slider : Component, ITouched
{
    [Copied] private float value = 1;

    /// <summary>0 or 1: every value; else the number of places that it can take.</summary>
    [Copied] public int NumberOfSteps { get; set; }

    /// <summary>The sprite whose fill follows the value.</summary>
    [Copied] public Sprite? Fill { get; set; }

    [Copied] public Node? Thumb { get; set; }

    [Copied] public bool Vertical { get; set; }

    public Action? Changed { get; set; }

    public float Value
    {
        get => value;
        set
        {
            var to = Math.Clamp(value, 0, 1);
            if (NumberOfSteps > 1) to = MathF.Round(to * (NumberOfSteps - 1)) / (NumberOfSteps - 1);
            if (to == this.value) return;
            this.value = to;
            Show();
            Changed?.Invoke();
        }
    }

    bool ITouched.TakesDrags => true;

    void ITouched.OnPress(bool down)
    {
        if (down) Follow();
    }

    void ITouched.OnDrag(Vector2 delta) => Follow();

    protected override void OnEnable() => Show();

    private void Follow()
    {
        if (Track is not { IsEmpty: false } track) return;
        var local = Node.ToLocal(Touch.LastWorldPlace);
        Value = Vertical ? (local.Y - track.Bottom) / track.Height : (local.X - track.Left) / track.Width;
    }

    /// <summary>The way of the thumb, in the node's space.</summary>
    private Rectangle Track
    {
        get
        {
            if (!Fill) return Node.Get<Widget>() is { } own ? own.Area : Rectangle.Empty;
            Matrix4x4.Invert(Node.WorldMatrix, out var back);
            return Fill.Area.Through(Fill.Node.WorldMatrix * back);
        }
    }

    private void Show()
    {
        if (Fill) Fill.FillAmount = value;
        if (!Thumb) return;
        var track = Track;
        var place = Vertical
            ? new Vector2(track.Centre.X, track.Bottom + track.Height * value)
            : new Vector2(track.Left + track.Width * value, track.Centre.Y);
        var world = Node.ToWorld(new Vector3(place, 0));
        Thumb.Position = world with { Z = Thumb.Position.Z };
    }
}
