using System.Runtime.InteropServices;

namespace Lantern.Engine.Raylib;

/// <summary>raylib goes on without a display and crashes, so the display is tried before.</summary>
internal static unsafe class X11Display
{
    private static nint display;

    public static void Require()
    {
        if (!OperatingSystem.IsLinux()) return;
        if (!NativeLibrary.TryLoad("libX11.so.6", out var x11)) throw new CannotStartException("libX11 is missing; ./run installs it.");
        display = ((delegate* unmanaged<nint, nint>)NativeLibrary.GetExport(x11, "XOpenDisplay"))(0);
        // It stays open: a virtual display starts anew when its last client goes, and refuses the window meanwhile.
        if (display != 0) return;
        var name = Environment.GetEnvironmentVariable("DISPLAY");
        throw new CannotStartException(
            $"The display '{name}' cannot be opened: set DISPLAY to one that runs, or unset it for a virtual one.");
    }

    /// <summary>Whoever lets his character fight by itself wants to see it, not a dark or locked screen.</summary>
    public static void KeepAwake(bool on)
    {
        if (display == 0) return;
        ScreenSaverService.KeepAwake(on);
        if (!NativeLibrary.TryLoad("libX11.so.6", out var x11) || !NativeLibrary.TryLoad("libXss.so.1", out var savers)) return;
        ((delegate* unmanaged<nint, int, void>)NativeLibrary.GetExport(savers, "XScreenSaverSuspend"))(display, on ? 1 : 0);
        ((delegate* unmanaged<nint, int>)NativeLibrary.GetExport(x11, "XFlush"))(display);
    }
}
