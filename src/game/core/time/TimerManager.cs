namespace Lantern;

/// <summary>What the session knows about time: the server's clock and how long the server has been open.</summary>
public static class TimerManager
{
    /// <summary>Ticks; nothing but a script sets it.</summary>
    public static long LoginTime;

    /// <summary>Offline training time used up.</summary>
    public static int LXGJTime;

    /// <summary>Days since this server opened.</summary>
    public static int serverOpenDates;

    /// <summary>Server time minus local time, in seconds.</summary>
    public static int mServerTimeDiff { get; set; }

    public static DateTime serverNowTime => Clock.Wall.GetLocalNow().DateTime.AddSeconds(mServerTimeDiff);

    /// <summary>Whole seconds since 1970, as the server counts them.</summary>
    public static int GetCurrentTime() => GetUnixTimeStamp();

    public static int GetUnixTimeStamp() => (int)Clock.Wall.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Milliseconds since the program started.</summary>
    public static uint getTime() => (uint)(Clock.RealNow * 1000);
}
