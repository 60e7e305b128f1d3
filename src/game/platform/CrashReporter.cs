namespace Lantern;

/// <summary>Writes down what went wrong, for whom and when, in a file that a player can send to the customer service.</summary>
public static class CrashReporter
{
    private const long LargestFile = 1 << 20;

    private static readonly Lock Guard = new();

    private static HashSet<string> known = [];
    private static string file = "";
    private static string heading = "";

    public static string UserId { get; set; } = "";

    public static string FileName => Path.Combine(Application.Machine.PersistentFolder, "crashes.txt");

    /// <summary>Hears every exception from now on, also those of other threads.</summary>
    public static void Start(string application, string channel)
    {
        (file, heading) = (FileName, $"{application} {channel} {DeviceTool.GetVersion()}");
        Log.Thrown -= Note;
        Log.Thrown += Note;
        AppDomain.CurrentDomain.UnhandledException -= NoteLast;
        AppDomain.CurrentDomain.UnhandledException += NoteLast;
    }

    private static void NoteLast(object sender, UnhandledExceptionEventArgs crash)
    {
        if (crash.ExceptionObject is Exception error) Note(error);
    }

    /// <summary>Once in a run: what fails in every frame would fill the disk.</summary>
    private static void Note(Exception error)
    {
        lock (Guard)
        {
            if (file.Length == 0 || !known.Add($"{error.GetType()} {error.StackTrace}")) return;
            try
            {
                if (File.Exists(file) && new FileInfo(file).Length > LargestFile) File.Delete(file);
                File.AppendAllText(file, $"{DateTime.UtcNow:u} {heading} user {UserId}\n{error}\n\n");
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // To log it would end here again.
            }
        }
    }
}
