/*
 * Answers what the game asks about a desktop computer, and passes jobs on to the system by
 * starting other programs. Web addresses, folders and reminder messages all go through Start,
 * which logs a failure instead of throwing it. Reminders live in timers of this process that call
 * back into ShowMessage, so they end with the program.
 */
using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>Windows, Linux or macOS.</summary>
public sealed class Desktop : IMachine
{
    private const string IdKey = "device_id";

    private readonly Reminders reminders = new(ShowMessage);

    /// <summary>
    /// Create matters: without it the system's folder comes back as an empty text where it does not
    /// exist yet, and the path would turn relative.
    /// </summary>
    public string PersistentFolder { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "lantern");

    public string PackagedFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "packaged");

    public string OperatingSystem => RuntimeInformation.OSDescription;

    public string Model => $"{RuntimeInformation.OSArchitecture} with {Environment.ProcessorCount} cores";

    public string UniqueId
    {
        get
        {
            // An empty text counts as no number. A new one is random, so it is derived from
            // nothing on the computer.
            if (Preferences.GetString(IdKey) is { Length: > 0 } known) return known;
            var made = Guid.NewGuid().ToString("N");
            Preferences.SetString(IdKey, made);
            return made;
        }
    }

    /// <summary>
    /// Bytes to megabytes: 8589934592 &gt;&gt; 20 is 8192. Read once, when the object is made.
    /// </summary>
    public int Memory { get; init; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public float Battery
    {
        get
        {
            // Linux keeps its batteries here; a system without this folder counts as full.
            const string batteries = "/sys/class/power_supply";
            if (!Directory.Exists(batteries)) return 1;
            var files = Directory.GetDirectories(batteries, "BAT*").Select(battery => Path.Combine(battery, "capacity"));
            // Several batteries are averaged: 80 and 40 percent give 0.6. Average throws on an
            // empty list, hence the 1 put in when no battery is found.
            return files.Where(File.Exists).Select(Level).DefaultIfEmpty(1).Average();

            static float Level(string file) => int.TryParse(File.ReadAllText(file), out var percent) ? percent / 100f : 1;
        }
    }

    /// <summary>
    /// Tells only that some connection is up, not that a server can be reached.
    /// </summary>
    public NetworkKind Network => NetworkInterface.GetIsNetworkAvailable() ? NetworkKind.Local : NetworkKind.None;

    public void OpenAddress(string address)
    {
        // Only what a browser shows: the address may come from a server, and the system would run a program just as well.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var target) || target.Scheme is not ("http" or "https"))
        {
            // The rest may let whoever reads the log pay or sign in as the player.
            Log.Warning($"Not a web address: its scheme is \"{target?.Scheme}\".");
            return;
        }
        // Opens the address as it was parsed, so that what was checked is what is started.
        Open(target.AbsoluteUri);
    }

    public void ShowFile(string path) => Open(Path.GetDirectoryName(Path.GetFullPath(path))!);

    public void Remind(int id, long first, long every, string title, string text) => reminders.Set(id, first, every, title, text);

    public void CancelReminder(int id) => reminders.Cancel(id);

    /// <summary>
    /// The system's shell picks the program for an address or a folder; without it the target
    /// itself would have to be a program.
    /// </summary>
    private static void Open(string target) => Start(new ProcessStartInfo(target) { UseShellExecute = true });

    /// <summary>Both texts travel beside the command, so that nothing in them is run.</summary>
    private static void ShowMessage(string title, string text)
    {
        var command = MessageCommand(title, text);
        Start(new ProcessStartInfo(command[0], command[1..])
        {
            CreateNoWindow = true, Environment = { ["REMINDER_TITLE"] = title, ["REMINDER_TEXT"] = text },
        });
    }

    private static string[] MessageCommand(string title, string text)
    {
        // The script stays alive for ten seconds because the balloon hangs on its icon, then takes
        // the icon away.
        const string balloon = "Add-Type -AssemblyName System.Windows.Forms, System.Drawing; "
            + "$icon = New-Object System.Windows.Forms.NotifyIcon; "
            + "$icon.Icon = [System.Drawing.SystemIcons]::Information; $icon.Visible = $true; "
            + "$icon.ShowBalloonTip(10000, $env:REMINDER_TITLE, $env:REMINDER_TEXT, 'None'); Start-Sleep 10; $icon.Dispose()";
        const string notification = "display notification (item 2 of argv) with title (item 1 of argv)";
        if (System.OperatingSystem.IsWindows()) return ["powershell", "-NoProfile", "-Command", balloon];
        if (System.OperatingSystem.IsMacOS()) return ["osascript", "-e", "on run argv", "-e", notification, "-e", "end run", title, text];
        // The two dashes end the options, so a title that begins with a dash is still a title.
        return ["notify-send", "--app-name=Lantern", "--", title, text];
    }

    private static void Start(ProcessStartInfo what)
    {
        try
        {
            // Dispose lets go of our handle only; the started program runs on. There may be no
            // process at all when the shell hands the target to one already running.
            Process.Start(what)?.Dispose();
        }
        catch (Exception error)
        {
            // A missing program costs only the message. Thrown on from a reminder's timer, the
            // error could end the whole game.
            Log.Warning($"{what.FileName} does not start: {error.Message}");
        }
    }
}
