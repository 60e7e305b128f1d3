using System.Globalization;

namespace Lantern;

/// <summary>Between the server's seconds since 1970 and local dates, and texts of both.</summary>
public static partial class TimeFormatHelper
{
    private static TimeZoneInfo Zone => Clock.Wall.LocalTimeZone;

    private static DateTime Now => Clock.Wall.GetLocalNow().DateTime;

    /// <summary>Whole seconds since 1970 of a local date and time.</summary>
    public static int ConvertDateTimeInt(DateTime time) =>
        (int)((time - Zone.GetUtcOffset(time) - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond);

    public static long ConvertDateTimeMilliInt(DateTime time) => ConvertDateTimeInt(time) * 1000L;

    /// <summary>In the local time that holds on that day.</summary>
    public static DateTime GetDateTimeFrom1970Ticks(long curSeconds) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddSeconds(curSeconds), Zone);

    public static DateTime GetDateTime(int timeStamp) => GetDateTimeFrom1970Ticks(timeStamp);

    /// <summary>What is no date is logged and reads as now.</summary>
    public static DateTime StringToDateTime(string time)
    {
        try
        {
            return DateTime.Parse(time.Trim(), CultureInfo.InvariantCulture);
        }
        catch (FormatException error)
        {
            LoggerHelper.Error(time + "\nString To DateTime Error!!! " + error.Message);
            return Now;
        }
    }

    public static double DiffSeconds(DateTime startTime, DateTime endTime) => (endTime - startTime).TotalSeconds;

    /// <summary>Seconds until the next of some times of the day: <c>"12:00|18:30:15"</c>.</summary>
    public static double SetTimer(string timerStr)
    {
        var now = Now;
        var times = Array.ConvertAll(timerStr.Split('|'), time => now.Date + TimeOfDay(time));
        var next = Array.Find(times, time => time > now);
        return DiffSeconds(now, next == default ? times[0].AddDays(1) : next);
    }

    private static TimeSpan TimeOfDay(string time) => TimeOnly.Parse(time, CultureInfo.InvariantCulture).ToTimeSpan();
}
