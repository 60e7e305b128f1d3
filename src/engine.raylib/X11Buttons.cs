using System.Numerics;
using System.Runtime.InteropServices;

namespace Lantern.Engine.Raylib;

/// <summary>
/// raylib keeps only the last state of a mouse button and the last turn of the wheel, so a click within one slow frame leaves
/// no trace in it. Under X11 every press and release can be read on its way there.
/// </summary>
internal static unsafe class X11Buttons
{
    private const int Pressed = 4, Released = 5;
    private const int WheelUp = 4, WheelDown = 5, WheelLeft = 6, WheelRight = 7;

    private static readonly nint[] Before = new nint[Released + 1];

    /// <summary>Places are pixels from the upper left.</summary>
    public static Queue<(Key Button, bool Down, Vector2 Place)> Heard { get; } = new();

    /// <summary>Notches of the wheel since it was last set to 0.</summary>
    public static int Turned { get; set; }

    /// <summary>False where the open window is none of X11.</summary>
    public static bool Listen()
    {
        if (!OperatingSystem.IsLinux()) return false;
        if (!NativeLibrary.TryLoad("libX11.so.6", out var x11) || !NativeLibrary.TryLoad("libGL.so.1", out var gl)) return false;
        var display = ((delegate* unmanaged<nint>)NativeLibrary.GetExport(gl, "glXGetCurrentDisplay"))();
        if (display == 0) return false;
        var setReader = NativeLibrary.GetExport(x11, "XESetWireToEvent");
        var replace = (delegate* unmanaged<nint, int, delegate* unmanaged<nint, nint, byte*, int>, nint>)setReader;
        for (var kind = Pressed; kind <= Released; kind++) Before[kind] = replace(display, kind, &Hear);
        Heard.Clear();
        return true;
    }

    /// <param name="wire">The event as the protocol has it: kind, button, and from byte 24 on the place in the window.</param>
    [UnmanagedCallersOnly]
    private static int Hear(nint display, nint result, byte* wire)
    {
        var kind = wire[0] & 0x7F;
        var button = wire[1] switch { 1 => Key.MouseLeft, 2 => Key.MouseMiddle, 3 => Key.MouseRight, _ => Key.None };
        if (kind == Pressed) Turned += wire[1] switch { WheelUp or WheelLeft => 1, WheelDown or WheelRight => -1, _ => 0 };
        if (button != Key.None) Heard.Enqueue((button, kind == Pressed, new Vector2(*(short*)(wire + 24), *(short*)(wire + 26))));
        return ((delegate* unmanaged<nint, nint, byte*, int>)Before[kind])(display, result, wire);
    }
}
