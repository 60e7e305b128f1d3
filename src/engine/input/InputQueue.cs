using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// Hands out what the player did in its order, and no more in one frame than a frame can tell: a click that was over before
/// the frame began is down in this one and up in the next.
/// </summary>
public sealed class InputQueue
{
    private readonly Queue<(Key Key, bool Down, Vector2 Place, string Typed)> waiting = new();
    private readonly HashSet<Key> held = [];

    public HandInput Now { get; } = new();

    /// <summary>After everything that was added.</summary>
    public bool IsHeld(Key key) => held.Contains(key);

    /// <summary>Going down twice means that it was let go in between.</summary>
    public void Add(Key key, bool down, Vector2 place = default)
    {
        if (held.Remove(key)) waiting.Enqueue((key, false, place, ""));
        if (down && held.Add(key)) waiting.Enqueue((key, true, place, ""));
    }

    public void Type(string text) => waiting.Enqueue((Key.None, false, default, text));

    public void NextFrame(Vector2 pointer)
    {
        Now.EndFrame();
        var pressed = false;
        while (waiting.TryPeek(out var next) && !Now.WentDown(next.Key, false) && !Now.WentUp(next.Key))
        {
            // It was still held with what went down before: Control with V.
            if (pressed && next is { Down: false, Key: Key.LeftControl or Key.RightControl }) break;
            pressed |= next.Down;
            waiting.Dequeue();
            if (next.Key == Key.MouseLeft)
            {
                // What follows may be meant for the field that this click chooses.
                Click(next.Down, next.Place);
                return;
            }
            if (next.Key == Key.None) Now.Typed += next.Typed;
            else if (next.Down) Now.Press(next.Key);
            else Now.Release(next.Key);
            // A text reads its letters first, so what was typed after this belongs to the next frame.
            if (next.Down && next.Key is Key.Enter or Key.KeypadEnter or Key.Backspace or Key.Delete) break;
        }
        if (pointer != Now.Pointer) Now.Move(pointer);
        Now.Pointer = pointer;
    }

    private void Click(bool down, Vector2 place)
    {
        if (down)
        {
            Now.Touch(place);
            return;
        }
        Now.Move(place);
        Now.Release();
    }
}
