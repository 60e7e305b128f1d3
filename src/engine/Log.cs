namespace Lantern.Engine;

public enum LogKind
{
    Plain,
    Warning,
    Error,
}

/// <summary>The console of the platform: every line goes through here, whoever wrote it.</summary>
public static class Log
{
    /// <summary>Hears every line: text, kind, and the scene object that it is about.</summary>
    public static event Action<string, LogKind, EngineObject?>? Written;

    /// <summary>Hears every exception that was caught on its way out, from any thread.</summary>
    public static event Action<Exception>? Thrown;

    /// <summary>Where lines are printed; tests and tools may take it away.</summary>
    public static TextWriter? Output { get; set; } = Console.Error;

    public static void Plain(string text, EngineObject? about = null) => Write(text, LogKind.Plain, about);

    public static void Warning(string text, EngineObject? about = null) => Write(text, LogKind.Warning, about);

    public static void Error(string text, EngineObject? about = null) => Write(text, LogKind.Error, about);

    public static void Error(Exception error, EngineObject? about = null)
    {
        var where = about is Component component ? $"{component.GetType().Name} on '{component.Node}': " : "";
        Write(where + error, LogKind.Error, about);
        Thrown?.Invoke(error);
    }

    private static void Write(string text, LogKind kind, EngineObject? about)
    {
        lock (typeof(Log)) Output?.WriteLine(text);
        Written?.Invoke(text, kind, about);
    }
}
