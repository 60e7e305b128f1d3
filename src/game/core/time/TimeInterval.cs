namespace Lantern;

/// <summary>Tells once an interval that it is over.</summary>
public sealed class TimeInterval
{
    private long mStartTime;
    private long mOrgTime;

    private static long Now => Clock.Wall.GetUtcNow().Ticks;

    public void StartTime() => mStartTime = mOrgTime = Now;

    public void ResetTime() => mStartTime = Now;

    /// <summary>True when that many milliseconds have gone; the next interval starts then.</summary>
    public bool IsUpdateTime(int interval_time)
    {
        if ((Now - mStartTime) / TimeSpan.TicksPerMillisecond < interval_time) return false;
        ResetTime();
        return true;
    }

    /// <summary>Milliseconds since the start, whatever happened since.</summary>
    public int GetTime() => (int)((Now - mOrgTime) / TimeSpan.TicksPerMillisecond);
}
