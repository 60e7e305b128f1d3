namespace Lantern.Engine;

/// <summary>Hears whoever plays: one voice, at <see cref="AudioClip.Rate"/>.</summary>
public interface IMicrophone
{
    /// <summary>False when there is none. It may take a moment until the first sound comes.</summary>
    bool Start();

    /// <summary>Takes what has been heard since the last time, and says how much that is.</summary>
    int Read(Span<short> into);

    void Stop();
}
