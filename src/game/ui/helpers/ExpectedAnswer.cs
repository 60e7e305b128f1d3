namespace Lantern;

/// <summary>Until the answer to a press is there, a second one on a slow line would pay again, or for what nobody has seen.</summary>
public struct ExpectedAnswer
{
    private static int refusals;

    private double until;
    private int refusalsBefore;

    public readonly bool IsDue => Clock.RealNow < until && refusals == refusalsBefore;

    /// <summary>The server has said something that may be why not, or where to get what is missing. It names no request.</summary>
    public static void Refused() => refusals++;

    public void Expect() => (until, refusalsBefore) = (Clock.RealNow + ReadFirst.UntilAnswered, refusals);

    public void Came() => until = 0;
}
