using Raylib_cs;
using Library = Raylib_cs.Raylib;

namespace Lantern.Engine.Raylib;

/// <param name="Hidden">For tools that only save pictures.</param>
/// <param name="Samples">Smooths the edges of what is solid, at a price; 1 or 4.</param>
public sealed record WindowOptions(string Title, int Width = 1280, int Height = 720, bool Hidden = false, int Samples = 4);

/// <summary>The window, with the device that draws into it and the hands that play in it.</summary>
public sealed class GameWindow : IDisposable
{
    private readonly RaylibDevice device;
    private int frameRate;

    public GameWindow(WindowOptions options)
    {
        X11Display.Require();
        Library.SetTraceLogLevel(TraceLogLevel.Warning);
        // Put away it goes on all the same: a game that stands still loses its server.
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow;
        if (options.Hidden) flags |= ConfigFlags.HiddenWindow;
        Library.SetConfigFlags(flags);
        Library.InitWindow(options.Width, options.Height, options.Title);
        if (!Library.IsWindowReady()) throw new CannotStartException("No window could be opened; OpenGL 3.3 and a display are needed.");
        if (!options.Hidden)
        {
            Library.SetWindowMinSize(640, 360);
            FitScreen(options.Width, options.Height);
            X11Display.KeepAwake(true);
        }
        // Escape belongs to the game.
        Library.SetExitKey(KeyboardKey.Null);
        Graphics.Device = device = new RaylibDevice(options.Samples);
        Fineness.Sparing = device.IsSoftware && !options.Hidden;
        Ui.Input = Input = new RaylibInput();
    }

    public IDevice Device => device;

    public RaylibInput Input { get; }

    /// <summary>The player's keys go to it.</summary>
    public bool Focused => Library.IsWindowFocused();

    public bool Minimized => Library.IsWindowMinimized();

    public string Title
    {
        set => Library.SetWindowTitle(value);
    }

    public bool WantsToClose => Library.WindowShouldClose();

    public bool FullScreen
    {
        get => Library.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (value != FullScreen) Library.ToggleBorderlessWindowed();
        }
    }

    /// <summary>Real frames until the window is closed: <paramref name="step"/> gets the seconds that passed.</summary>
    public void Run(Action<float> step)
    {
        while (!WantsToClose) Show(step);
    }

    /// <summary>Reads the hands, lets the frame be made and drawn, and shows it.</summary>
    public void Show(Action<float> step)
    {
        if (frameRate != Application.FrameRate) Library.SetTargetFPS(frameRate = Application.FrameRate);
        Input.Read();
        Library.BeginDrawing();
        step(Library.GetFrameTime());
        device.Show();
        Library.EndDrawing();
        device.FillNext();
        Device.ReleaseUnused();
    }

    /// <summary>What was drawn since the last frame was shown, as a PNG file.</summary>
    public void SavePicture(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, new Engine.Image(Device.Width, Device.Height, Device.ReadPixels()).ToPng());
    }

    public void Dispose()
    {
        X11Display.KeepAwake(false);
        Device.Dispose();
        Library.CloseWindow();
    }

    /// <summary>On a small screen the window keeps its shape and stays whole.</summary>
    private static void FitScreen(int width, int height)
    {
        var monitor = Library.GetCurrentMonitor();
        var (across, down) = (Library.GetMonitorWidth(monitor), Library.GetMonitorHeight(monitor));
        var share = MathF.Min((float)across / width, (float)down / height);
        if (share is <= 0 or >= 1) return;
        (width, height) = ((int)(width * share), (int)(height * share));
        var corner = Library.GetMonitorPosition(monitor);
        Library.SetWindowSize(width, height);
        Library.SetWindowPosition((int)corner.X + (across - width) / 2, (int)corner.Y + (down - height) / 2);
    }
}
