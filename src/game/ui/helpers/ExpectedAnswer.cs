namespace Lantern;

/// <summary>Until the answer to a press is there, a second one on a slow line would pay again, or for what nobody has seen.</summary>
public struct ExpectedAnswer
{
    private double until;

    public readonly bool IsDue => Clock.RealNow < until;

    public void Expect() => until = Clock.RealNow + ReadFirst.UntilAnswered;

    public void Came() => until = 0;
}
