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
            Changed?.Invoke();
        }
    }
}
