namespace Lantern;

/// <summary>Lies over a question that takes the place of another: a tap that is on its way was meant for the one before.</summary>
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
