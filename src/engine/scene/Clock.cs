namespace Lantern.Engine;

/// <summary>The two clocks of the game: one that can be slowed or stopped, one that cannot. Seconds.</summary>
public static class Clock
{
    public const float FixedStep = 0.02f;

    private static float scale = 1;

    /// <summary>Game time since the start, and its share in this frame.</summary>
    public static double Now { get; private set; }

    public static float Delta { get; private set; }

    /// <summary>Real time since the start, and its share in this frame.</summary>
    public static double RealNow { get; private set; }

    public static float RealDelta { get; private set; }

    public static int Frame { get; private set; }

    /// <summary>Date and time of day. A test or a run by itself puts its own in place.</summary>
    public static TimeProvider Wall { get; set; } = TimeProvider.System;

    /// <summary>How far the frame lies between two fixed steps, 0 to 1, for drawing what moves in them without judder.</summary>
    public static float FixedShare { get; internal set; }

    /// <summary>How fast game time runs; 1 is normal.</summary>
    public static float Scale
    {
        get => scale;
        set => scale = Math.Max(0, value);
    }

    internal static void Advance(float seconds)
    {
        RealDelta = Math.Max(0, seconds);
        RealNow += RealDelta;
        Delta = RealDelta * scale;
        Now += Delta;
        Frame++;
    }

    internal static void Reset()
    {
        Now = RealNow = 0;
        Delta = RealDelta = 0;
        Frame = 0;
        scale = 1;
        Wall = TimeProvider.System;
    }
}
