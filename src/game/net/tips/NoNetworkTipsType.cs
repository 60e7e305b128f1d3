namespace Lantern;

/// <summary>Why the game has no connection.</summary>
public static class NoNetworkTipsType
{
    public const int DEFAULT = 0;
    public const int SERVER_IP = 1;
    public const int NET_WORK = 2;
    public const int CONNECT_TIME_OUT = 3;
}
