using System.Runtime.InteropServices;

namespace Lantern.Engine.Raylib;

/// <summary>
/// Some desktops darken the screen by a service of their own on the session bus, which knows nothing of the display's saver. A wish holds
/// as long as the connection that it came by. Opening one may take a while, so that is done beside the frames.
/// </summary>
internal static unsafe partial class ScreenSaverService
{
    private const string Library = "libdbus-1.so.3", Service = "org.freedesktop.ScreenSaver";
    private const int SessionBus = 0, Text = 's';

    private static Task<nint>? connection;

    public static void KeepAwake(bool on)
    {
        const TaskContinuationOptions atOnce = TaskContinuationOptions.OnlyOnRanToCompletion | TaskContinuationOptions.ExecuteSynchronously;
        connection?.ContinueWith(opened => Close(opened.Result), atOnce);
        connection = on && HasBus() && NativeLibrary.TryLoad(Library, out _) ? Task.Run(Inhibit) : null;
    }

    /// <summary>Without one the library would start a bus.</summary>
    private static bool HasBus() => Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is { Length: > 0 }
        || Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder && File.Exists(Path.Combine(folder, "bus"));

    /// <summary>The connection, or 0 where nobody answers.</summary>
    private static nint Inhibit()
    {
        var opened = Open(SessionBus, 0);
        if (opened == 0) return 0;
        // Else the end of the bus would be that of the game.
        SetExitOnDisconnect(opened, 0);
        var call = NewCall(Service, "/org/freedesktop/ScreenSaver", Service, "Inhibit");
        var place = stackalloc nint[16];
        BeginArguments(call, place);
        fixed (byte* who = "Lantern"u8, why = "The game is open"u8)
        {
            Append(place, Text, (nint)who);
            Append(place, Text, (nint)why);
        }
        Send(opened, call, 0);
        Flush(opened);
        Release(call);
        return opened;
    }

    private static void Close(nint opened)
    {
        if (opened == 0) return;
        Disconnect(opened);
        ReleaseConnection(opened);
    }

    [LibraryImport(Library, EntryPoint = "dbus_bus_get_private")]
    private static partial nint Open(int bus, nint error);

    [LibraryImport(Library, EntryPoint = "dbus_connection_set_exit_on_disconnect")]
    private static partial void SetExitOnDisconnect(nint connection, uint on);

    [LibraryImport(Library, EntryPoint = "dbus_message_new_method_call", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint NewCall(string service, string path, string face, string method);

    [LibraryImport(Library, EntryPoint = "dbus_message_iter_init_append")]
    private static partial void BeginArguments(nint call, nint* place);

    [LibraryImport(Library, EntryPoint = "dbus_message_iter_append_basic")]
    private static partial uint Append(nint* place, int type, in nint value);

    [LibraryImport(Library, EntryPoint = "dbus_connection_send")]
    private static partial uint Send(nint connection, nint call, nint serial);

    [LibraryImport(Library, EntryPoint = "dbus_connection_flush")]
    private static partial void Flush(nint connection);

    [LibraryImport(Library, EntryPoint = "dbus_message_unref")]
    private static partial void Release(nint call);

    [LibraryImport(Library, EntryPoint = "dbus_connection_close")]
    private static partial void Disconnect(nint connection);

    [LibraryImport(Library, EntryPoint = "dbus_connection_unref")]
    private static partial void ReleaseConnection(nint connection);
}
