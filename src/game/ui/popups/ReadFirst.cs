namespace Lantern;

/// <summary>Lies over a question or a button that takes the place of another: a tap that is on its way meant the one before.</summary>
public sealed class ReadFirst : Component
{
    /// <summary>On a slow line an answer takes longer than a second tap.</summary>
    public const double UntilAnswered = 1.5;

    private const double Seconds = 0.6;

    private double until;

    public void Begin(double seconds = Seconds)
    {
        until = Clock.RealNow + seconds;
        Node.SetActive(true);
    }

    /// <summary>The answer is there: it takes only a moment to see what it has brought.</summary>
    public void Answered()
    {
        if (Node.ActiveSelf) Begin();
    }

    /// <summary>For a small one: takes the second tap of two, and holds up nobody who moves on to a button.</summary>
    public void BeginAtFinger(double seconds = Seconds)
    {
        // A window that loads comes later: the mouse may lie on its button by then.
        Node.Position = Touch.LastHit?.Point ?? Touch.LastWorldPlace;
        Begin(seconds);
    }

    protected override void OnUpdate()
    {
        if (Clock.RealNow >= until) Node.SetActive(false);
    }
}
