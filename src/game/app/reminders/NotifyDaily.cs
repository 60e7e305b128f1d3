/*
 * Holds reminder settings as plain values, which NewNotification reads from the preferences; hour
 * and minute are local time, and enabled decides only about sending, not about cancelling.
 */
namespace Lantern;

/// <summary>A reminder for every day, as the player's settings keep it.</summary>
public sealed class NotifyDaily(int id, string title, string content, int hour, int minute, bool enabled)
{
    public int id = id;
    public string title = title;
    public string content = content;
    public int hour = hour;
    public int minute = minute;
    public bool enabled = enabled;
}

/// <summary>
/// The weekly kind adds the weekday, from which GetDiffTimeWeekly finds the date.
/// </summary>
public sealed class NotifyWeekly(int id, string title, string content, DayOfWeek dayOfWeek, int hour, int minute, bool enabled)
{
    public int id = id;
    public string title = title;
    public string content = content;
    public DayOfWeek dayOfWeek = dayOfWeek;
    public int hour = hour;
    public int minute = minute;
    public bool enabled = enabled;
}
