namespace MarloEngine.QXUtil;

/// <summary>The error log of the classes below the game, which know no levels.</summary>
public static class LoggerHelper2
{
    public static void Error(string msg) => Log.Error(msg);
}
