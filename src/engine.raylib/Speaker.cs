using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Library = Raylib_cs.Raylib;

namespace Lantern.Engine.Raylib;

/// <summary>Makes the mixer heard. The sound device asks for more from its own thread, so a slow frame never stutters.</summary>
public sealed unsafe class Speaker : IAudioDevice
{
    private const int BufferSize = 1024;

    // The callback knows nothing but its buffer; there is one device a program.
    private static Speaker? current;

    private readonly AudioStream stream;

    private Speaker()
    {
        current = this;
        Library.SetAudioStreamBufferSizeDefault(BufferSize);
        stream = Library.LoadAudioStream(AudioClip.Rate, 32, 2);
        Library.SetAudioStreamCallback(stream, &Fill);
        Library.PlayAudioStream(stream);
    }

    public Mixer Mixer { get; } = new();

    /// <summary>None where there is no sound device: the game then runs silently.</summary>
    public static Speaker? Open()
    {
        QuietenSystem();
        Library.InitAudioDevice();
        if (Library.IsAudioDeviceReady()) return new Speaker();
        Log.Warning("There is no sound device; the game stays silent.");
        return null;
    }

    public void Dispose()
    {
        Library.StopAudioStream(stream);
        Library.UnloadAudioStream(stream);
        Library.CloseAudioDevice();
        current = null;
    }

    /// <summary>Without a sound card Linux complains in some forty lines; one of ours says the same.</summary>
    internal static void QuietenSystem()
    {
        if (!NativeLibrary.TryLoad("libasound.so.2", out var sound)) return;
        if (!NativeLibrary.TryGetExport(sound, "snd_lib_error_set_handler", out var set)) return;
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&Ignore);

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static void Ignore()
        { }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        var sound = new Span<float>(buffer, (int)frames * 2);
        if (current is { } speaker) speaker.Mixer.Fill(sound);
        else sound.Clear();
    }
}
