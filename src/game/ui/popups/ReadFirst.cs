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

    protected override void OnUpdate()
    {
        if (Clock.RealNow >= until) Node.SetActive(false);
    }
}
