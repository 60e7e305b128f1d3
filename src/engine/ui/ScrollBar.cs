namespace Lantern.Engine;

/// <summary>Shows and sets how far a view is scrolled. It works without any picture too.</summary>
public sealed class ScrollBar : Component
{
    [Copied] private float value;
    [Copied] private float barSize = 1;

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
        set => Set(ref this.value, Math.Clamp(value, 0, 1));
    }

    /// <summary>The share of the content that can be seen.</summary>
    public float BarSize
    {
        get => barSize;
        set
        {
            if (!LockSize) Set(ref barSize, Math.Clamp(value, 0, 1));
        }
    }

    private void Set(ref float field, float to)
    {
        if (field == to) return;
        field = to;
        Changed?.Invoke();
    }
}
