namespace Lantern;

/// <summary>Carries log lines of other threads to the main thread, which writes them once a frame.</summary>
public sealed class ThreadLogger : Component
{
    private static readonly object lockobj = new();
    private static readonly List<string> debugList = [];
    private static readonly List<string> warnList = [];
    private static readonly List<string> errorList = [];
    private static ThreadLogger? instance;
    private static bool isDisposed;

    /// <summary>Read by the main thread at start-up, so that it is there before another thread logs.</summary>
    public static ThreadLogger Instance =>
        instance ? instance : instance = (Scene.Find("ThreadLogger").OrNull() ?? new Node("ThreadLogger")).Need<ThreadLogger>();

    public static void Debug(string content) => Add(debugList, content);

    public static void Warn(string content) => Add(warnList, content);

    public static void Error(string content) => Add(errorList, content);

    protected override void OnCreate()
    {
        isDisposed = false;
        LoggerHelper.mainThreadId = Environment.CurrentManagedThreadId;
    }

    protected override void OnUpdate() => CheckLogger();

    protected override void OnDestroy() => isDisposed = true;

    /// <summary>Without the component nobody would ever write them.</summary>
    private static void Add(List<string> list, string content)
    {
        if (isDisposed) return;
        lock (lockobj) list.Add(content);
    }

    private static void CheckLogger()
    {
        foreach (var text in Take(debugList)) LoggerHelper.Debug("ThreadDebug:" + text);
        foreach (var text in Take(warnList)) LoggerHelper.Warning("ThreadWarn:" + text, isShowStack: true);
        foreach (var text in Take(errorList)) LoggerHelper.Error("ThreadError:" + text);
    }

    private static string[] Take(List<string> list)
    {
        lock (lockobj)
        {
            if (list.Count == 0) return [];
            string[] texts = [.. list];
            list.Clear();
            return texts;
        }
    }
}
