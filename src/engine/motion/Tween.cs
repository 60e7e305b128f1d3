namespace Lantern.Engine;

/// <summary>
/// A motion that lives on its node as a component, one of a kind. It runs on real time while it is enabled.
/// </summary>
public abstract class Tween : Component
{
    private float elapsed;
    private int direction = 1;

    [Copied] public float Duration { get; set; } = 1;

    [Copied] public float Delay { get; set; }

    [Copied] public TweenStyle Style { get; set; }

    [Copied] public Ease Method { get; set; }

    /// <summary>Called when the motion reaches its end, or its start when it was played backwards.</summary>
    public Action? Finished { get; set; }

    /// <summary>The share of the motion that is done, 0 to 1.</summary>
    public float Share => Duration <= 0 ? (direction > 0 ? 1 : 0) : Math.Clamp(elapsed / Duration, 0, 1);

    public void PlayForward() => Play(1);

    public void PlayReverse() => Play(-1);

    public void Play(bool forward) => Play(forward ? 1 : -1);

    /// <summary>Back to where it starts in its direction, delay included; it does not switch it on.</summary>
    public void ResetToBeginning()
    {
        elapsed = direction > 0 ? -Delay : Duration + Delay;
        Apply(Method.At(Share));
    }

    /// <summary>Shows the given share of the way.</summary>
    protected abstract void Apply(float share);

    protected override void OnEnable()
    {
        if (elapsed == 0 && direction > 0) elapsed = -Delay;
    }

    protected override void OnUpdate()
    {
        elapsed += Clock.RealDelta * direction;
        if (elapsed < 0 && direction > 0) return;
        var over = direction > 0 ? elapsed >= Duration : elapsed <= 0;
        if (over && Style == TweenStyle.Loop) elapsed = Duration > 0 ? elapsed % Duration : 0;
        if (over && Style == TweenStyle.PingPong) direction = -direction;
        Apply(Method.At(Share));
        if (!over || Style != TweenStyle.Once) return;
        Enabled = false;
        Finished?.Invoke();
    }

    private void Play(int to)
    {
        direction = to;
        Enabled = true;
    }
}

public enum TweenStyle
{
    Once,
    Loop,
    PingPong,
}
