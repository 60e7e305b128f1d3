using System.Numerics;

namespace Lantern.Engine;

/// <summary>Shows and sets how far a view is scrolled. It works without any picture too.</summary>
public sealed class ScrollBar : Component, ITouched
{
    private const float SmallestKnob = 24;

    [Copied] private float value;
    [Copied] private float barSize = 1;
    private bool shown = true;

    /// <summary>The knob; it runs along the background.</summary>
    [Copied] public Widget? Foreground { get; set; }

    [Copied] public Widget? Background { get; set; }

    [Copied] public bool Vertical { get; set; } = true;

    /// <summary>Keeps the size of its knob whatever it scrolls.</summary>
    [Copied] public bool LockSize { get; set; }

    /// <summary>Called on every change, whoever made it.</summary>
    public Action? Changed { get; set; }

    /// <summary>0 at the start, 1 at the end.</summary>
    public float Value
    {
        get => value;
        set
        {
            var to = Math.Clamp(value, 0, 1);
            if (this.value == to) return;
            this.value = to;
            PlaceKnob();
            View.OrNull()?.UpdatePosition();
            Changed?.Invoke();
        }
    }

    /// <summary>The share of the content that can be seen.</summary>
    public float BarSize
    {
        get => barSize;
        set
        {
            var to = Math.Clamp(value, 0, 1);
            if (LockSize || barSize == to) return;
            barSize = to;
            PlaceKnob();
            Changed?.Invoke();
        }
    }

    internal ScrollView? View { get; set; }

    /// <summary>Faded out while there is nothing to scroll.</summary>
    internal bool Shown
    {
        set
        {
            if (shown == value) return;
            shown = value;
            if (Background) Background.Alpha = value ? 1 : 0;
            if (Foreground) Foreground.Alpha = value ? 1 : 0;
        }
    }

    bool ITouched.TakesDrags => true;

    void ITouched.OnPress(bool down)
    {
        if (down) Follow();
    }

    void ITouched.OnDrag(Vector2 delta) => Follow();

    protected override void OnFirstFrame() => PlaceKnob();

    private void Follow()
    {
        if (!Background) return;
        var local = Background.Node.ToLocal(Touch.LastWorldPlace);
        var area = Background.Area;
        var (length, at) = Vertical ? (area.Height, area.Top - local.Y) : (area.Width, local.X - area.Left);
        var knob = KnobLength(length);
        if (length > knob) Value = (at - knob / 2) / (length - knob);
    }

    private float KnobLength(float length) => MathF.Min(length, MathF.Max(SmallestKnob, length * barSize));

    private void PlaceKnob()
    {
        if (!Foreground || !Background) return;
        var area = Background.Area;
        var length = Vertical ? area.Height : area.Width;
        var knob = KnobLength(length);
        var start = (length - knob) * value;
        var place = Vertical
            ? new Rectangle(area.Left, area.Top - start - knob, area.Width, knob)
            : new Rectangle(area.Left + start, area.Bottom, knob, area.Height);
        if (Vertical) Foreground.Height = (int)knob;
        else Foreground.Width = (int)knob;
        var point = Vector3.Transform(new Vector3(place.PointAt(Foreground.Pivot), 0), Background.Node.WorldMatrix);
        Foreground.Node.Position = point with { Z = Foreground.Node.Position.Z };
    }
}
