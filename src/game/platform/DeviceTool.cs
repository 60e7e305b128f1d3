using System.Reflection;

namespace Lantern;

/// <summary>What the client asks of the device that it runs on.</summary>
public static class DeviceTool
{
    public static string GetDeviceID() => Application.Machine.UniqueId;

    public static string GetVersion() => Assembly.GetExecutingAssembly().GetName().Version!.ToString(3);

    public static float BatteryLevel => Application.Machine.Battery;

    private static float brightness = 1;

    /// <summary>A window does not change the light of the screen; the wish is only remembered.</summary>
    public static void SetScreenBrightness(float wanted) => brightness = wanted;

    public static float GetScreenBrightness() => brightness;

    public static float GetUserScreenBrightness() => brightness;

    /// <summary>No desktop has a camera in its picture.</summary>
    public static float GetNotchScreenHeight() => 0;

    public static void GetScreenSafeArea(out Rectangle safe_area, out float resolution_width, out float resolution_height) =>
        (safe_area, resolution_width, resolution_height) = (default, 0, 0);

    public static void Quit() => Application.Quit();

    /// <summary>The new program lies there; putting it in place is the player's business on a desktop, so the folder is shown.</summary>
    public static void InstallApk(string apkfile) => Application.Machine.ShowFile(apkfile);
}

/// <summary>Pages of the web; a desktop shows them in its browser.</summary>
public static class WebView
{
    public static void Open(string url) => Application.Machine.OpenAddress(url);
}

/// <summary>Reminders that the system shows while the game is away.</summary>
public static class LocalNotification
{
    public enum CalendarUnit
    {
        Era,
        Year,
        Month,
        Day,
        Hour,
        Minute,
        Second,
        Week,
        Quarter,
    }

    private static readonly long[] Milliseconds =
        [3153600000000, 31536000000, 2592000000, 86400000, 3600000, 60000, 1000, 604800000, 900000];

    public static void SendRepeatingNotification(int id, long triggerAtMillis, CalendarUnit repeatInterval, string title, string message) =>
        Application.Machine.Remind(id, triggerAtMillis, Milliseconds.ElementAtOrDefault((int)repeatInterval), title, message);

    public static void CancelNotification(int id) => Application.Machine.CancelReminder(id);
}
