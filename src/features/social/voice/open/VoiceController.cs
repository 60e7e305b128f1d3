namespace Lantern;

/// <summary>Records and plays the voice clips of the chat.</summary>
public partial class VoiceController : Component
{
    public static void StopAudioPlayer() => GameKeshManager.Service.StopPlaying();
}
