using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// What the player's hands do in this frame. Places are screen points: pixels from the lower left corner, y up.
/// </summary>
public interface IInput
{
    /// <summary>Fingers on the screen; a held mouse button is one too (finger 0 for the main button).</summary>
    IReadOnlyList<Finger> Fingers { get; }

    /// <summary>Where the mouse is, or the last finger was.</summary>
    Vector2 Pointer { get; }

    /// <summary>Turns of the mouse wheel in this frame, away from the player positive.</summary>
    float Wheel { get; }

    /// <summary>Where a game controller points, up and right positive, at most 1 long; zero at rest and without one.</summary>
    Vector2 Pad { get; }

    /// <summary>Its cross alone, which counts before the stick: -1, 0 or 1 each way.</summary>
    Vector2 Cross { get; }

    /// <summary>What was typed in this frame, as the system composed it.</summary>
    string Typed { get; }

    string Clipboard { get; set; }

    bool IsDown(Key key);

    /// <summary>Went down in this frame; while it is held it counts again and again if repeats are wanted.</summary>
    bool WentDown(Key key, bool repeats = false);

    bool WentUp(Key key);
}

/// <param name="Id">Stays the same from the touch to the release.</param>
public readonly record struct Finger(int Id, Vector2 Place, Vector2 Moved, FingerPhase Phase);

public enum FingerPhase
{
    Down,
    Still,
    Moving,
    Up,
}
