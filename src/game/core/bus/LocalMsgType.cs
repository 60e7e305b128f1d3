namespace Lantern;

/// <summary>The client's own numbered events; the numbers come from <c>events.csv</c>.</summary>
public static partial class LocalMsgType
{
    /// <summary>The only one that is posted under a text.</summary>
    public const string NOTIFY_NEARBY_NPC_STATUS_CLOSE = "NOTIFY_NEARBY_NPC_STATUS_CLOSE";
}
