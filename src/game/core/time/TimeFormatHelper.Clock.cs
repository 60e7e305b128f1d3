namespace Lantern;

public static partial class TimeFormatHelper
{
    /// <summary>"00" to "59": count-downs change every second.</summary>
    public static readonly string[] IntToFormatString = [.. Enumerable.Range(0, 60).Select(number => number.ToString("00"))];

    /// <summary>Two digits at least; a minus stays behind the zero.</summary>
    public static string GetTime(int time) => time > 9 ? time.ToString() : "0" + time;

    /// <summary>01:02:03, with the parts that are wanted.</summary>
    public static string Second2Display(int seconds, bool hourKeep = true, bool minKeep = true, bool secKeep = true) =>
        TimeToDisplay(seconds / 3600, seconds % 3600 / 60, seconds % 60, hourKeep, minKeep, secKeep);

    public static string TimeToDisplay(int hour, int min, int sec, bool hourKeep = true, bool minKeep = true, bool secKeep = true)
    {
        var parts = new List<string>(3);
        if (hourKeep) parts.Add(TwoDigits(hour));
        if (minKeep) parts.Add(TwoDigits(min));
        if (secKeep) parts.Add(TwoDigits(sec));
        return parts.TrueForAll(part => part.Length == 0) ? "" : string.Join(':', parts);
    }

    /// <summary>Parts that are 0 are left out from the left unless they are to be kept.</summary>
    public static string Second2DisplayNew(int seconds, bool hourKeep = false, bool minKeep = true, bool secKeep = true)
    {
        var hour = seconds < 3600 && (!hourKeep || seconds <= -3600) ? "" : TwoDigits(seconds / 3600);
        var minute = Kept(seconds % 3600 / 60, minKeep);
        var second = Kept(seconds % 60, secKeep);
        if (minute.Length == 0 || second.Length == 0) return second;
        return hour.Length == 0 ? $"{minute}:{second}" : $"{hour}:{minute}:{second}";
    }

    /// <summary>Local time of day without leading zeros: 9:5:30.</summary>
    public static string Time2(int time)
    {
        var local = GetDateTime(time);
        return $"{local.Hour}:{local.Minute}:{local.Second}";
    }

    private static string Kept(int part, bool keepZero) => part == 0 && !keepZero ? "" : TwoDigits(part);

    private static string TwoDigits(int number) => number switch
    {
        < 0 => "",
        < 60 => IntToFormatString[number],
        _ => number.ToString(),
    };
}
