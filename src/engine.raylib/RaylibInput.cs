using System.Numerics;
using Raylib_cs;
using Library = Raylib_cs.Raylib;

namespace Lantern.Engine.Raylib;

/// <summary>Mouse and keyboard of the open window. <see cref="Read"/> is called once before each frame.</summary>
public sealed class RaylibInput : IInput
{
    private readonly InputQueue queue = new();
    private readonly bool hearsButtons = X11Buttons.Listen();
    private readonly List<KeyboardKey> pressed = [];
    private readonly Queue<int> letters = new();

    public IReadOnlyList<Finger> Fingers => queue.Now.Fingers;

    public Vector2 Pointer => queue.Now.Pointer;

    public float Wheel { get; private set; }

    public Vector2 Pad { get; private set; }

    public Vector2 Cross { get; private set; }

    public string Typed => queue.Now.Typed;

    public string Clipboard
    {
        get => Library.GetClipboardText_();
        set => Library.SetClipboardText(value);
    }

    public bool IsDown(Key key) => queue.Now.IsDown(key);

    public bool WentDown(Key key, bool repeats) =>
        queue.Now.WentDown(key, false) || (repeats && Library.IsKeyPressedRepeat(KeyNumbers.Of(key)));

    public bool WentUp(Key key) => queue.Now.WentUp(key);

    public void Read()
    {
        var pointer = Place(Library.GetMousePosition());
        while (X11Buttons.Heard.TryDequeue(out var heard)) queue.Add(heard.Button, heard.Down, Place(heard.Place));
        for (var button = Key.MouseLeft; button <= Key.MouseMiddle; button++)
        {
            bool down = Library.IsMouseButtonDown(MouseButton.Left + (button - Key.MouseLeft));
            // Nobody hears of a button that is let go over a window that was put away.
            var isKnown = hearsButtons && (down || Library.IsWindowFocused());
            if (!isKnown && down != queue.IsHeld(button)) queue.Add(button, down, pointer);
        }
        // Letters come apart from their keys. In a slow frame Enter and Backspace keep their place among them.
        while (Library.GetKeyPressed() is var key and > 0) pressed.Add((KeyboardKey)key);
        while (Library.GetCharPressed() is var letter and > 0) letters.Enqueue(letter);
        // A held key types on without being pressed again: that was before all others.
        while (letters.Count > pressed.Count(Types)) TypeNext();
        foreach (var key in pressed)
        {
            if (Types(key) && letters.Count > 0) TypeNext();
            if (KeyNumbers.Ours(key) is var ours and not Key.None) queue.Add(ours, true);
        }
        pressed.Clear();
        foreach (var (ours, theirs) in KeyNumbers.All)
        {
            if (queue.IsHeld(ours) && !Library.IsKeyDown(theirs)) queue.Add(ours, false);
        }
        queue.NextFrame(pointer);
        Wheel = hearsButtons ? X11Buttons.Turned : Library.GetMouseWheelMove();
        X11Buttons.Turned = 0;
        (Pad, Cross) = Library.IsGamepadAvailable(0) ? ReadPad() : default;
    }

    private void TypeNext() => queue.Type(char.ConvertFromUtf32(letters.Dequeue()));

    private static bool Types(KeyboardKey key) =>
        key is < KeyboardKey.Escape or >= KeyboardKey.Kp0 and <= KeyboardKey.KpEqual and not KeyboardKey.KpEnter;

    /// <summary>The cross before the left stick, which never rests quite in its middle.</summary>
    private static (Vector2 Way, Vector2 Cross) ReadPad()
    {
        const float Rest = 0.25f;
        var cross = new Vector2(
            Held(GamepadButton.LeftFaceRight) - Held(GamepadButton.LeftFaceLeft),
            Held(GamepadButton.LeftFaceUp) - Held(GamepadButton.LeftFaceDown));
        var way = cross != Vector2.Zero ? cross : new Vector2(Stick(GamepadAxis.LeftX), -Stick(GamepadAxis.LeftY));
        return (way.Length() < Rest ? Vector2.Zero : way / MathF.Max(1, way.Length()), cross);

        static int Held(GamepadButton button) => Library.IsGamepadButtonDown(0, button) ? 1 : 0;
        static float Stick(GamepadAxis axis) => Library.GetGamepadAxisMovement(0, axis);
    }

    /// <summary>Some systems count the mouse in points of several pixels.</summary>
    private static Vector2 Place(Vector2 mouse)
    {
        mouse *= (float)Library.GetRenderWidth() / Math.Max(1, Library.GetScreenWidth());
        return mouse with { Y = Library.GetRenderHeight() - mouse.Y };
    }
}
