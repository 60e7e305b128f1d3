/*
 * Turns a count of seconds into texts whose words come from Global.GetTip by key. Division and
 * remainder by the three constants split the count; the methods differ in which units they keep
 * and how they treat zero. Unit drops a zero together with its word, while GetTime pads a number
 * to two digits.
 */
namespace Lantern;

public static partial class TimeFormatHelper
{
    private const int Minute = 60;
    private const int Hour = 3600;
    private const int Day = 86400;

    /// <summary>Hours and minutes; less than a minute counts as one.</summary>
    public static string Second2Display2(int time) =>
        Global.GetTip("T_F_H_10530", time / Hour, time > Hour - 1 ? time % Hour / Minute : WholeMinutes(time));

    /// <summary>The largest unit alone.</summary>
    public static string Second2Display3(int time) => time switch
    {
        >= Day => time / Day + Global.GetTip("T_F_H_10531"),
        >= Hour => time / Hour + Global.GetTip("T_F_H_10532"),
        _ => WholeMinutes(time) + Global.GetTip("T_F_H_10533"),
    };

    /// <summary>The two largest units.</summary>
    public static string BuildTimeString(int time)
    {
        // A count below zero reads as 0 seconds.
        time = Math.Max(0, time);
        var (days, hours, minutes) = (time / Day, time % Day / Hour, time % Hour / Minute);
        // 90000 gives 1 day and 1 hour. An exact 86400 gives the day alone, because Unit is empty
        // for 0.
        if (days > 0) return Unit(days, "p_10161") + Unit(hours, "T_F_H_10534");
        if (hours > 0) return Unit(hours, "T_F_H_10534") + Unit(minutes, "P_S_10284");
        // The seconds bypass Unit, so a count of 0 still yields a text.
        return Unit(minutes, "P_S_10284") + time % Minute + Global.GetTip("P_S_10285");
    }

    /// <summary>Days, hours, minutes and seconds in one sentence.</summary>
    public static string TimeToString(int timeNum)
    {
        if (timeNum < 1) return "0";
        var (days, hours) = (GetTime(timeNum / Day), GetTime(timeNum / Hour % 24));
        return Global.GetTip("l_10117", days, hours, GetTime(timeNum / Minute % 60), GetTime(timeNum % Minute));
    }

    /// <summary>A clock, or the same with words between the numbers.</summary>
    public static string ConvertTime(int seconds, bool showChinese, bool secIsIgnore)
    {
        var (days, hours, minutes) = (seconds / Day, seconds % Day / Hour, seconds % Hour / Minute);
        var text = seconds >= Day ? days + Global.GetTip("p_10161") : "";
        // Hours follow a day even when they are 0, so 86400 shows 00 hours; below one hour they
        // are left out.
        if (days > 0 || hours > 0) text += GetTime(hours) + (showChinese ? Global.GetTip("T_F_H_10534") : ":");
        text += GetTime(minutes) + (showChinese ? Global.GetTip("P_S_10284") : ":");
        return secIsIgnore ? text : text + GetTime(seconds % Minute);
    }

    /// <summary>
    /// Raises 0 to 59 seconds to 1 minute; 150 gives 2. Callers use it below one hour only, so 3600
    /// can still read as 1 hour and 0 minutes.
    /// </summary>
    private static int WholeMinutes(int time) => Math.Max(1, time % Hour / Minute);

    private static string Unit(int count, string key) => count > 0 ? count + Global.GetTip(key) : "";
}
