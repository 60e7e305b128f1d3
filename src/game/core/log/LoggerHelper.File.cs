using System.Text;

namespace Lantern;

public static partial class LoggerHelper
{
    private static readonly object FileLock = new();

    /// <summary>
    /// In development builds that ask for it, every line of the console also goes to a file, anew in each run. Called once more
    /// when the switches are read.
    /// </summary>
    public static void StartFile()
    {
        if (outpath is not null || !GameConfigManager.IS_QX_DEMO() || !GameConfigManager.instance.isCanWriteAndroidOutLog) return;
        outpath = Application.Machine.PersistentFolder + "/outLog.txt";
        File.Delete(outpath);
        Engine.Log.Written += Hear;
    }

    public static void OnLogMessageReceived(string message, string stackTrace, LogKind kind)
    {
        var level = kind switch { LogKind.Error => ELogLevel.ERROR, LogKind.Warning => ELogLevel.WARNING, _ => ELogLevel.DEBUG };
        if (!Writes(level) || outpath is null) return;
        lock (FileLock)
        {
            using var file = new StreamWriter(outpath, append: true, Encoding.UTF8);
            file.WriteLine($" [SYS_{level}]: {message}\n{stackTrace}");
        }
    }

    private static void Hear(string message, LogKind kind, EngineObject? about)
    {
        try
        {
            OnLogMessageReceived(message, "", kind);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk must not end the game.
            Engine.Log.Written -= Hear;
            Engine.Log.Error("The log file ends here: " + error.Message);
        }
    }
}
