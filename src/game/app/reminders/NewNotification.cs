/*
 * Hands the player's daily and weekly reminders to the system when the game loses focus and
 * cancels them when focus returns. Both lists are read from the preferences anew at each change of
 * focus, so settings saved in between count without a call here. The hour and minute of an entry
 * become a wait until they next occur, and Send turns that wait into a start time with a daily or
 * weekly repeat. Times are local, taken from Clock.Wall.
 */
using System.Text.Json;

namespace Lantern;

/// <summary>Reminds of events through the system, but only while the game is not in front.</summary>
public sealed class NewNotification : Component
{
    public static string NOTIFY_DAILY_KEY = "NOTIFY_DAILY_KEY";
    public static string NOTIFY_WEEKLY_KEY = "NOTIFY_WEEKLY_KEY";

    private static DateTime Now => Clock.Wall.GetLocalNow().DateTime;

    /// <summary>
    /// Disabled entries are cancelled too, so one that was switched off after it had been sent does
    /// not linger. Only ids still in the stored list are reached.
    /// </summary>
    public void ClearDailyNotifications() => Array.ForEach(Stored<NotifyDaily>(NOTIFY_DAILY_KEY), one => CancelNotification(one.id));

    public void ClearWeeklyNotifications() => Array.ForEach(Stored<NotifyWeekly>(NOTIFY_WEEKLY_KEY), one => CancelNotification(one.id));

    public void SendDailyNotifications()
    {
        foreach (var one in Stored<NotifyDaily>(NOTIFY_DAILY_KEY).Where(one => one.enabled)) AddNotifyRepeatDaily(one);
    }

    public void SendWeeklyNotifications()
    {
        foreach (var one in Stored<NotifyWeekly>(NOTIFY_WEEKLY_KEY).Where(one => one.enabled)) AddNotifyRepeatWeekly(one);
    }

    public void AddNotifyRepeatDaily(NotifyDaily one) => AddNotifyRepeatDaily(one.id, one.title, one.content, one.hour, one.minute);

    public void AddNotifyRepeatDaily(int id, string title, string content, int hour, int minute) =>
        Send(id, title, content, GetDiffTimeDialy(hour, minute, 0), LocalNotification.CalendarUnit.Day);

    public void AddNotifyRepeatWeekly(NotifyWeekly one) =>
        AddNotifyRepeatWeekly(one.id, one.title, one.content, one.dayOfWeek, one.hour, one.minute);

    public void AddNotifyRepeatWeekly(int id, string title, string content, DayOfWeek dayOfWeek, int hour, int minute) =>
        Send(id, title, content, GetDiffTimeWeekly(dayOfWeek, hour, minute, 0), LocalNotification.CalendarUnit.Week);

    public void CancelNotification(int id) => LocalNotification.CancelNotification(id);

    /// <summary>The same day when it is that weekday already.</summary>
    public static DateTime GetNextWeekday(DateTime start, DayOfWeek day) => start.AddDays((day - start.DayOfWeek + 7) % 7);

    /// <summary>From now to the next time that the clock shows this.</summary>
    public static TimeSpan GetDiffTimeDialy(int hour, int minute, int second) => Until(Now.Date, hour, minute, second, 1);

    /// <summary>
    /// When the weekday is today but the time has passed, the 7 moves it a week on: on a Monday at
    /// 10:00, Monday 09:00 is 6 days and 23 hours away.
    /// </summary>
    public static TimeSpan GetDiffTimeWeekly(DayOfWeek dayOfWeek, int hour, int minute, int second) =>
        Until(GetNextWeekday(Now.Date, dayOfWeek), hour, minute, second, 7);

    /// <summary>
    /// The handler must come off again in OnDestroy, or the event would go on calling a destroyed
    /// component.
    /// </summary>
    protected override void OnCreate() => Application.FocusChanged += OnApplicationFocus;

    protected override void OnDestroy() => Application.FocusChanged -= OnApplicationFocus;

    private static TimeSpan Until(DateTime day, int hour, int minute, int second, int everyDays)
    {
        var next = day + new TimeSpan(hour, minute, second);
        // A time equal to now counts as past: at exactly 20:00, a daily reminder for 20:00 is due
        // in 24 hours, not at once.
        return (next > Now ? next : next.AddDays(everyDays)) - Now;
    }

    private static void Send(int id, string title, string content, TimeSpan wait, LocalNotification.CalendarUnit every)
    {
        // The clock is read after the wait was reckoned: read before, it would be short of the full second, which then is cut off.
        var time = TimeFormatHelper.ConvertDateTimeMilliInt(Now + wait);
        var often = every == LocalNotification.CalendarUnit.Day ? "Daily" : "Weekly";
        LoggerHelper.Debug($"AddNotifyRepeat{often}-------->>>{id}    {title}   {time}");
        LocalNotification.SendRepeatingNotification(id, time, every, title, content);
    }

    private static T[] Stored<T>(string key)
    {
        try
        {
            return JsonHelper.FromJson<T>(Preferences.GetString(key, JsonHelper.DEFAULT_VALUE));
        }
        catch (JsonException error)
        {
            // Settings that are not valid JSON count as an empty list, so the other kind of
            // reminder is still handled.
            LoggerHelper.Error($"{key}: {error.Message}");
            return [];
        }
    }

    private void OnApplicationFocus(bool focused)
    {
        if (focused)
        {
            ClearDailyNotifications();
            ClearWeeklyNotifications();
            return;
        }
        SendDailyNotifications();
        SendWeeklyNotifications();
    }
}
