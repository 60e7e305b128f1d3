using System.Runtime.InteropServices;

namespace Lantern.Engine.Raylib;

/// <summary>
/// The microphone of this computer, through the system's OpenAL library. Opening it may take a while, so that is done beside the frames;
/// until then nothing is heard.
/// </summary>
public sealed unsafe partial class SystemMicrophone : IMicrophone
{
    private const string Library = "openal";
    private const int Mono16 = 0x1101, CaptureSamples = 0x312;

    /// <summary>Two seconds, for a frame that takes long.</summary>
    private const int Room = AudioClip.Rate * 2;

    private readonly Lock door = new();
    private Task<nint>? device;
    private Task<bool> isThere = Task.FromResult(false);

    static SystemMicrophone() => NativeLibrary.SetDllImportResolver(typeof(SystemMicrophone).Assembly, (name, assembly, path) =>
    {
        if (name != Library) return 0;
        string[] files = ["libopenal.so.1", "OpenAL32.dll", "soft_oal.dll", "/System/Library/Frameworks/OpenAL.framework/OpenAL"];
        foreach (var file in files)
        {
            if (NativeLibrary.TryLoad(file, out var found)) return found;
        }
        return 0;
    });

    /// <summary>Whether there is one is tried once at the beginning, and again after a failure.</summary>
    public SystemMicrophone()
    {
        Speaker.QuietenSystem();
        Try();
    }

    public bool Start()
    {
        if (isThere is { IsCompleted: true, Result: false })
        {
            Try();
            return false;
        }
        Stop();
        device = Task.Run(Open);
        return true;
    }

    public int Read(Span<short> into)
    {
        if (device is not { IsCompletedSuccessfully: true, Result: not 0 and var open } || into.IsEmpty) return 0;
        int ready;
        GetInteger(open, CaptureSamples, 1, &ready);
        var count = Math.Min(ready, into.Length);
        if (count > 0) fixed (short* samples = into) Take(open, samples, count);
        return count;
    }

    public void Stop()
    {
        var old = device;
        device = null;
        old?.ContinueWith(opened => Close(opened.Result), TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    private void Try() => isThere = Task.Run(() =>
    {
        var found = Open();
        if (found != 0) Close(found);
        return found != 0;
    });

    /// <summary>0 where there is no microphone, or no library.</summary>
    private nint Open()
    {
        lock (door)
        {
            try
            {
                var found = OpenCapture(0, AudioClip.Rate, Mono16, Room);
                if (found != 0) Begin(found);
                return found;
            }
            catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
            {
                Log.Warning("There is no OpenAL library, so nobody can speak: " + error.Message);
                return 0;
            }
        }
    }

    private void Close(nint open)
    {
        lock (door)
        {
            if (open != 0) CloseCapture(open);
        }
    }

    [LibraryImport(Library, EntryPoint = "alcCaptureOpenDevice")]
    private static partial nint OpenCapture(nint name, uint rate, int format, int room);

    [LibraryImport(Library, EntryPoint = "alcCaptureStart")]
    private static partial void Begin(nint device);

    [LibraryImport(Library, EntryPoint = "alcGetIntegerv")]
    private static partial void GetInteger(nint device, int what, int size, int* value);

    [LibraryImport(Library, EntryPoint = "alcCaptureSamples")]
    private static partial void Take(nint device, short* into, int count);

    [LibraryImport(Library, EntryPoint = "alcCaptureCloseDevice")]
    private static partial byte CloseCapture(nint device);
}
