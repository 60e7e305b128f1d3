namespace Lantern.Engine;

/// <summary>
/// The program around the game: where its files lie, what it runs on, and what happens to it as a whole. Whoever runs the
/// frames reports focus, pause and the end here.
/// </summary>
public static class Application
{
    public static event Action<bool>? FocusChanged;

    /// <summary>True when it goes to the background.</summary>
    public static event Action<bool>? Paused;

    public static event Action? Quitting;

    /// <summary>Asked before the end; whoever answers false keeps the program running.</summary>
    public static event Func<bool>? WantsToQuit;

    public static IMachine Machine { get; set; } = new Desktop();

    /// <summary>What the publisher calls this program.</summary>
    public static string ProductName { get; set; } = "Lantern";

    /// <summary>Frames a second at most; 0 for as many as the screen shows.</summary>
    public static int FrameRate { get; set; }

    public static bool Focused { get; private set; } = true;

    public static bool IsPaused { get; private set; }

    /// <summary>Somebody asked for the end; the frame loop stops after this frame.</summary>
    public static bool QuitRequested { get; private set; }

    public static void Quit() => QuitRequested = true;

    /// <summary>Asks everybody who wants to know. A refusal also takes back the request.</summary>
    public static bool MayQuit()
    {
        var may = true;
        foreach (var listener in WantsToQuit?.GetInvocationList() ?? []) Guard(() => may &= ((Func<bool>)listener)());
        QuitRequested &= may;
        return may;
    }

    public static void ReportFocus(bool focused)
    {
        if (Focused == focused) return;
        Focused = focused;
        Tell(FocusChanged, focused);
    }

    public static void ReportPause(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        Tell(Paused, paused);
    }

    /// <summary>The last thing before the program ends: everybody saves.</summary>
    public static void ReportEnd()
    {
        foreach (var listener in Quitting?.GetInvocationList() ?? []) Guard(() => ((Action)listener)());
        Preferences.Save(last: true);
    }

    /// <summary>For a fresh start within one process, as in tests.</summary>
    public static void Reset()
    {
        FocusChanged = null;
        Paused = null;
        Quitting = null;
        WantsToQuit = null;
        Focused = true;
        IsPaused = false;
        FrameRate = 0;
        QuitRequested = false;
    }

    private static void Tell(Action<bool>? listeners, bool state)
    {
        foreach (var listener in listeners?.GetInvocationList() ?? []) Guard(() => ((Action<bool>)listener)(state));
    }

    private static void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Error(error);
        }
    }
}
