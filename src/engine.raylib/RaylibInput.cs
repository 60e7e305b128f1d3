using System.Numerics;
using System.Text;
using Raylib_cs;
using Library = Raylib_cs.Raylib;

namespace Lantern.Engine.Raylib;

/// <summary>Mouse and keyboard of the window. <see cref="Read"/> is called once before each frame.</summary>
public sealed class RaylibInput : IInput
{
    private readonly List<Finger> fingers = [];
    private readonly StringBuilder typed = new();

    public IReadOnlyList<Finger> Fingers => fingers;

    public Vector2 Pointer { get; private set; }

    public float Wheel { get; private set; }

    public string Typed { get; private set; } = "";

    public string Clipboard
    {
        get => Library.GetClipboardText_();
        set => Library.SetClipboardText(value);
    }

    public bool IsDown(Key key) =>
        KeyNumbers.IsMouse(key, out var button) ? Library.IsMouseButtonDown(button) : Library.IsKeyDown(KeyNumbers.Of(key));

    public bool WentDown(Key key, bool repeats)
    {
        if (KeyNumbers.IsMouse(key, out var button)) return Library.IsMouseButtonPressed(button);
        var theirs = KeyNumbers.Of(key);
        return Library.IsKeyPressed(theirs) || (repeats && Library.IsKeyPressedRepeat(theirs));
    }

    public bool WentUp(Key key) =>
        KeyNumbers.IsMouse(key, out var button) ? Library.IsMouseButtonReleased(button) : Library.IsKeyReleased(KeyNumbers.Of(key));

    public void Read()
    {
        ReadMouse();
        typed.Clear();
        while (Library.GetCharPressed() is var letter and > 0) typed.Append(char.ConvertFromUtf32(letter));
        Typed = typed.Length > 0 ? typed.ToString() : "";
    }

    private void ReadMouse()
    {
        var mouse = Library.GetMousePosition() * Library.GetWindowScaleDPI();
        var place = mouse with { Y = Library.GetRenderHeight() - mouse.Y };
        var moved = place - Pointer;
        Pointer = place;
        Wheel = Library.GetMouseWheelMove();
        fingers.Clear();
        if (Library.IsMouseButtonPressed(MouseButton.Left)) fingers.Add(new Finger(0, place, Vector2.Zero, FingerPhase.Down));
        else if (Library.IsMouseButtonReleased(MouseButton.Left)) fingers.Add(new Finger(0, place, moved, FingerPhase.Up));
        else if (Library.IsMouseButtonDown(MouseButton.Left))
        {
            fingers.Add(new Finger(0, place, moved, moved == Vector2.Zero ? FingerPhase.Still : FingerPhase.Moving));
        }
    }
}
