namespace Lantern;

/// <summary>What the session tells those who are not there to be called: events of its own, besides the numbers of its messages.</summary>
public static class SessionEvents
{
    /// <summary>Name, level or another thing that is reported about the player's role is new.</summary>
    public const string RoleDataChanged = "Session_RoleDataChanged";

    /// <summary><see cref="DisplayGround.mBlockKeyList"/> is new; delivered at once.</summary>
    public const string BarriersChanged = "Session_BarriersChanged";

    /// <summary>The player's guild or his title in it is another one.</summary>
    public const string GuildStandingChanged = "Session_GuildStandingChanged";

    /// <summary>Somebody blew the horn that all servers hear; carries a <see cref="HornLine"/> for the banner.</summary>
    public const string Horn = "Session_Horn";

    /// <summary>A server has another address for visitors; carries the message. Delivered at once.</summary>
    public const string CrossServerMoved = "Session_CrossServerMoved";

    /// <summary>Diamonds came or went; carries a <see cref="DiamondChange"/>.</summary>
    public const string DiamondsChanged = "Session_DiamondsChanged";
}

/// <summary>Key of the report and how many.</summary>
public sealed record DiamondChange(string key, long change);
