using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

/// <summary>Windows, Linux or macOS.</summary>
public sealed class Desktop : IMachine
{
    private const string IdKey = "device_id";

    public string PersistentFolder { get; init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "lantern");

    public string PackagedFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "packaged");

    public string OperatingSystem => RuntimeInformation.OSDescription;

    public string Model => $"{RuntimeInformation.OSArchitecture} with {Environment.ProcessorCount} cores";

    public string UniqueId
    {
        get
        {
            if (Preferences.GetString(IdKey) is { Length: > 0 } known) return known;
            var made = Guid.NewGuid().ToString("N");
            Preferences.SetString(IdKey, made);
            return made;
        }
    }

    public int Memory { get; init; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public float Battery
    {
        get
        {
            const string batteries = "/sys/class/power_supply";
            if (!Directory.Exists(batteries)) return 1;
            var levels = Directory.GetDirectories(batteries, "BAT*").Select(battery => Path.Combine(battery, "capacity")).Where(File.Exists);
            return levels.Select(level => int.TryParse(File.ReadAllText(level), out var percent) ? percent / 100f : 1).DefaultIfEmpty(1).Average();
        }
    }

    public NetworkKind Network => NetworkInterface.GetIsNetworkAvailable() ? NetworkKind.Local : NetworkKind.None;

    public void OpenAddress(string address)
    {
        // Only what a browser shows: the address may come from a server, and the system would run a program just as well.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var target) || target.Scheme is not ("http" or "https"))
        {
            Log.Warning($"Not a web address: {address}");
            return;
        }
        Open(target.AbsoluteUri);
    }

    public void ShowFile(string path) => Open(Path.GetDirectoryName(Path.GetFullPath(path))!);

    // Desktops have no reminders for programs that don't run.

    public void Remind(int id, long first, long every, string title, string text) { }

    public void CancelReminder(int id) { }

    private static void Open(string target)
    {
        try
        {
            Process.Start(new ProcessStartInfo(target) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error)
        {
            Log.Warning($"Nothing opens {target}: {error.Message}");
        }
    }
}
