namespace Lantern;

/// <summary>Lies over a question or a button that takes the place of another: a tap that is on its way meant the one before.</summary>
public sealed class ReadFirst : Component
{
    private const double Seconds = 0.6;

    private double until;

    public void Begin()
    {
        until = Clock.RealNow + Seconds;
        Node.SetActive(true);
    }

    protected override void OnUpdate()
    {
        if (Clock.RealNow >= until) Node.SetActive(false);
    }
}
