namespace Lantern.Engine;

/// <summary>What makes a <see cref="Mixer"/> heard.</summary>
public interface IAudioDevice : IDisposable
{
    Mixer Mixer { get; }
}

/// <summary>Sound for the whole program. Without a device everything runs as if it were heard.</summary>
public static class Audio
{
    public static IAudioDevice? Device { get; set; }

    /// <summary>None where nobody can speak.</summary>
    public static IMicrophone? Microphone { get; set; }

    /// <summary>Whose ears hear what has a place in the world; mostly the camera.</summary>
    public static Node? Listener { get; set; }

    /// <summary>Of what belongs to a place: wind, water, fires.</summary>
    public static float Ambience { get; set; } = 1;
}
