/*
 * Sends log lines to the engine's log, filtered by the development switch and the bits of
 * CurrentLogLevels. Debug, Warning and Error pass the text of another thread to ThreadLogger;
 * Info, Critical and Except write at once on whichever thread calls them. What is to be written
 * ends in Log, which adds the time and picks the engine's output. The first check of IsMainThread
 * decides which thread counts as the main one, so the main thread should be the first to log a
 * warning or an error.
 */
using System.Diagnostics;
using System.Text;

namespace Lantern;

/// <summary>
/// The client's log. Warnings and errors are always written, the rest only in development builds. Debug lines, warnings and
/// errors of other threads are written by the main thread in its next frame.
/// </summary>
public static partial class LoggerHelper
{
    public static string? outpath;
    public static string tempMsg = "";
    /// <summary>
    /// 63 is 1 + 2 + 4 + 8 + 16 + 32, so every level is on; 62 would silence debug lines alone.
    /// </summary>
    public static ELogLevel CurrentLogLevels = (ELogLevel)63;
    public static ulong index;

    /// <summary>The thread that logs first; a new scene may run on another.</summary>
    public static int mainThreadId;

    static LoggerHelper()
    {
        Scene.Ended += static () => mainThreadId = 0;
        StartFile();
    }

    [Flags]
    public enum ELogLevel
    {
        NONE = 0,
        DEBUG = 1,
        INFO = 2,
        WARNING = 4,
        ERROR = 8,
        EXCEPT = 16,
        CRITICAL = 32,
    }

    public static bool IsMainThread
    {
        get
        {
            // 0 means that no thread is known yet; managed thread ids are above 0, so it cannot
            // clash with a real one.
            if (mainThreadId == 0) mainThreadId = Environment.CurrentManagedThreadId;
            return Environment.CurrentManagedThreadId == mainThreadId;
        }
    }

    /// <summary>
    /// Interpolated strings come here, since C# prefers a handler to object. Plain and joined
    /// strings go to the overload below and are already built when it is called.
    /// </summary>
    public static void Debug(ref DebugText message, EngineObject? context = null, bool isShowStack = false)
    {
        if (message.Wanted) Debug(message.Take(), context, isShowStack);
    }

    public static void Debug(object? message, EngineObject? context = null, bool isShowStack = false)
    {
        if (!GameConfigManager.IS_QX_DEMO()) return;
        // The text is taken now, so later changes to the object do not show. Context and the wish
        // for a stack are dropped on this way.
        if (!IsMainThread) ThreadLogger.Debug(message?.ToString() ?? "");
        else if (Writes(ELogLevel.DEBUG))
        {
            // The number rises only with debug lines written here, which keeps their order clear
            // when times are equal.
            Log($" [DEBUG]: {Caller(isShowStack)}{message} Index = {++index}", ELogLevel.DEBUG, context);
        }
    }

    public static void Info(object? message, EngineObject? context = null, bool isShowStack = false)
    {
        if (GameConfigManager.IS_QX_DEMO() && Writes(ELogLevel.INFO))
        {
            Log($" [INFO]: {Caller(isShowStack)}{message}", ELogLevel.INFO, context);
        }
    }

    public static void Warning(object? message, EngineObject? context = null, bool isShowStack = false)
    {
        if (!IsMainThread) ThreadLogger.Warn(message?.ToString() ?? "");
        else if (Writes(ELogLevel.WARNING)) Log($" [WARNING]: {Caller(isShowStack)}{message}", ELogLevel.WARNING, context);
    }

    public static void Error(object? message, EngineObject? context = null, bool isShowStack = false)
    {
        if (!IsMainThread) ThreadLogger.Error(message?.ToString() ?? "");
        else if (Writes(ELogLevel.ERROR)) Log($" [ERROR]: {message}\n{Stack(isShowStack)}", ELogLevel.ERROR, context);
    }

    public static void Critical(object? message, EngineObject? context = null, bool isShowStack = false)
    {
        if (GameConfigManager.IS_QX_DEMO() && Writes(ELogLevel.CRITICAL))
        {
            Log($" [CRITICAL]: {message}\n{Stack(isShowStack)}", ELogLevel.CRITICAL, context);
        }
    }

    public static void Except(Exception ex, object? message = null, EngineObject? context = null)
    {
        if (!GameConfigManager.IS_QX_DEMO() || !Writes(ELogLevel.EXCEPT)) return;
        var text = message is null ? "" : message + "\n";
        // The message is that of the exception passed in, the stack that of the innermost one,
        // where the trouble began.
        Log($" [EXCEPT]: {text}{ex.Message}{ex.GetBaseException().StackTrace}", ELogLevel.CRITICAL, context);
    }

    /// <summary>
    /// Does not look at CurrentLogLevels or the development switch; the methods above do so before
    /// they call it, and a direct call is written in any case.
    /// </summary>
    public static void Log(string message, ELogLevel level, EngineObject? context = null, bool writeEditorLog = true)
    {
        // Several threads may write at once, so what is printed is not the field.
        var line = $"[LoggerHelper]{DateTime.Now:yyyy-MM-dd HH:mm:ss,fff}{message}";
        tempMsg = line;
        switch (level)
        {
            case ELogLevel.WARNING: Engine.Log.Warning(line, context); break;
            case ELogLevel.ERROR: Engine.Log.Error(line, context); break;
            default: Engine.Log.Plain(line, context); break;
        }
    }

    /// <summary>
    /// With CurrentLogLevels at 12, WARNING passes (12 &amp; 4 is 4) and DEBUG does not (12 &amp; 1
    /// is 0).
    /// </summary>
    private static bool Writes(ELogLevel level) => (CurrentLogLevels & level) != 0;

    /// <summary>
    /// Walking the stack is slow, so it is done only on request.
    /// </summary>
    private static string Caller(bool wanted) => wanted ? GetStackInfo() : "";

    private static string Stack(bool wanted) => wanted ? GetStacksInfo() : "";

    /// <summary>The method that logs, as "Type.Method(): ".</summary>
    public static string GetStackInfo()
    {
        // Passes over this class's own frames, however many there are, so helpers can be added in
        // between without changing the answer.
        var method = new StackTrace().GetFrames().Select(frame => frame.GetMethod())
            .FirstOrDefault(method => method is not null && method.DeclaringType != typeof(LoggerHelper));
        return method is null ? "" : $"{method.DeclaringType?.Name}.{method.Name}(): ";
    }

    public static string GetStackInfo(int frameidx)
    {
        // Index 0 is this method and 1 its caller; an index beyond the stack gives "". Without
        // debug symbols the file name is missing and the text begins with the dot.
        var frame = new StackTrace(fNeedFileInfo: true).GetFrame(frameidx);
        return frame?.GetMethod() is { } method ? $"{Path.GetFileName(frame.GetFileName())}.{method.Name}(): " : "";
    }

    public static string GetStacksInfo()
    {
        var text = new StringBuilder();
        // Two skipped frames leave out this method and Stack, so the list begins with Error or
        // Critical, provided the runtime has not inlined them. A direct call loses its caller's
        // frame instead.
        foreach (var frame in new StackTrace(skipFrames: 2, fNeedFileInfo: true).GetFrames()) text.Append(frame).AppendLine();
        return text.ToString();
    }
}
