namespace Lantern.Engine;

/// <summary>Slow work beside the frames. A routine waits for the task; nothing in it may touch the scene or the device.</summary>
public static class Background
{
    /// <summary>Works inside the call instead, so that every run takes the same frames.</summary>
    public static bool AtOnce { get; set; }

    /// <param name="atOnce">This work alone is done inside the call: it is shorter than the wait for it.</param>
    public static Task<T> Run<T>(Func<T> work, bool atOnce = false)
    {
        if (!AtOnce && !atOnce) return Task.Run(work);
        try
        {
            return Task.FromResult(work());
        }
        catch (Exception error)
        {
            return Task.FromException<T>(error);
        }
    }
}
