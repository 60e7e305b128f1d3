namespace Lantern.Engine;

/// <summary>
/// A motion that lives on its node as a component, one of a kind. It runs on real time while it is enabled.
/// </summary>
public abstract class Tween : Component
{
    private float elapsed;
    private int direction = 1;
    private bool started;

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
        started = true;
        elapsed = direction > 0 ? -Delay : Duration + Delay;
        Apply(Method.At(Share));
    }

    /// <summary>Shows the given share of the way.</summary>
    protected abstract void Apply(float share);

    protected override void OnUpdate()
    {
        if (!started) ResetToBeginning();
        elapsed += Clock.RealDelta * direction;
        var over = direction > 0 ? elapsed >= Duration : elapsed <= 0;
        if (over && Style != TweenStyle.Once) Turn();
        Apply(Method.At(Share));
        if (!over || Style != TweenStyle.Once) return;
        elapsed = direction > 0 ? Duration : 0;
        Enabled = false;
        Finished?.Invoke();
    }

    /// <summary>Begins the next round, with the time that the last one ran over.</summary>
    private void Turn()
    {
        if (Duration <= 0) elapsed = 0;
        else if (Style == TweenStyle.Loop) elapsed = direction > 0 ? elapsed % Duration : Duration + elapsed % Duration;
        else
        {
            elapsed = Math.Clamp(direction > 0 ? 2 * Duration - elapsed : -elapsed, 0, Duration);
            direction = -direction;
        }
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
