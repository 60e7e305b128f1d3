using System.Runtime.InteropServices;

namespace Lantern.Engine.Raylib;

/// <summary>raylib goes on without a display and crashes, so the display is tried before.</summary>
internal static unsafe class X11Display
{
    public static void Require()
    {
        if (!OperatingSystem.IsLinux()) return;
        if (!NativeLibrary.TryLoad("libX11.so.6", out var x11)) throw new CannotStartException("libX11 is missing; ./run installs it.");
        var display = ((delegate* unmanaged<nint, nint>)NativeLibrary.GetExport(x11, "XOpenDisplay"))(0);
        if (display == 0)
        {
            var name = Environment.GetEnvironmentVariable("DISPLAY");
            throw new CannotStartException($"The display '{name}' cannot be opened: set DISPLAY to one that runs, or unset it for a virtual one.");
        }
        // It stays open: a virtual display starts anew when its last client goes, and refuses the window meanwhile.
    }
}
