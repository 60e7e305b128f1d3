/*
 * Holds input state that callers set directly and the game reads through IInput. Changes show at
 * once and last until EndFrame, which must run after the game has read the frame. It clears key
 * transitions, typed text and wheel, while held keys, pointer, pad, cross and clipboard stay.
 * Finger 0 also presses and releases the left mouse button.
 */
using System.Numerics;

namespace Lantern.Engine;

/// <summary>Input played by hand: tests and the self-playing client press, drag and type through it.</summary>
public sealed class HandInput : IInput
{
    private readonly List<Finger> fingers = [];
    private readonly HashSet<Key> held = [];
    private readonly HashSet<Key> wentDown = [];
    private readonly HashSet<Key> wentUp = [];

    public IReadOnlyList<Finger> Fingers => fingers;

    public Vector2 Pointer { get; set; }

    public float Wheel { get; set; }

    public Vector2 Pad { get; set; }

    public Vector2 Cross { get; set; }

    public string Typed { get; set; } = "";

    public string Clipboard { get; set; } = "";

    public bool IsDown(Key key) => held.Contains(key);

    public bool WentDown(Key key, bool repeats) => wentDown.Contains(key);

    public bool WentUp(Key key) => wentUp.Contains(key);

    public void Touch(Vector2 place, int id = 0)
    {
        Pointer = place;
        // Keeps ids unique, since Move and Release take the first finger with a matching id.
        fingers.RemoveAll(finger => finger.Id == id);
        fingers.Add(new Finger(id, place, Vector2.Zero, FingerPhase.Down));
        if (id == 0) Press(Key.MouseLeft);
    }

    public void Move(Vector2 place, int id = 0)
    {
        var at = fingers.FindIndex(finger => finger.Id == id);
        // Moving a finger that is not down changes nothing, not even the pointer.
        if (at < 0) return;
        fingers[at] = new Finger(id, place, place - fingers[at].Place, FingerPhase.Moving);
        Pointer = place;
    }

    public void Release(int id = 0)
    {
        var at = fingers.FindIndex(finger => finger.Id == id);
        // The finger stays listed as Up so that this frame can still see it; EndFrame takes it
        // away.
        if (at >= 0) fingers[at] = fingers[at] with { Phase = FingerPhase.Up };
        if (id == 0) Release(Key.MouseLeft);
    }

    public void Press(Key key)
    {
        // Pressing a held key again is no new press. Pressed and released within one frame, a key
        // reports both WentDown and WentUp, though IsDown is already false.
        if (held.Add(key)) wentDown.Add(key);
    }

    public void Release(Key key)
    {
        if (held.Remove(key)) wentUp.Add(key);
    }

    /// <summary>After each frame: what happened once is over.</summary>
    public void EndFrame()
    {
        // Must come before the loop, which would turn Up into Still and leave the finger on the
        // screen.
        fingers.RemoveAll(finger => finger.Phase == FingerPhase.Up);
        for (var i = 0; i < fingers.Count; i++)
        {
            fingers[i] = fingers[i] with { Phase = FingerPhase.Still, Moved = Vector2.Zero };
        }
        wentDown.Clear();
        wentUp.Clear();
        Typed = "";
        Wheel = 0;
    }
}
