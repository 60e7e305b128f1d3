namespace Lantern;

/// <summary>What the session tells those who are not there to be called: events of its own, besides the numbers of its messages.</summary>
public static class SessionEvents
{
    /// <summary><see cref="DisplayGround.mBlockKeyList"/> is new; delivered at once.</summary>
    public const string BarriersChanged = "Session_BarriersChanged";

    /// <summary>Somebody blew the horn that all servers hear; carries a <see cref="HornLine"/> for the banner.</summary>
    public const string Horn = "Session_Horn";
}
