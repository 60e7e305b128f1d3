using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>An empty interface with hands that a test moves, in interface units from the middle of the screen.</summary>
public abstract class Stage : IDisposable
{
    protected HandInput Hands { get; } = new();

    protected Node Root { get; }

    protected Stage()
    {
        Scene.Clear();
        Ui.Input = Hands;
        Ui.Pixels = new Vector2(1280, 720);
        Root = new Node("panel", Ui.Root);
        Root.Add<Panel>();
    }

    public void Dispose() => Scene.Clear();

    protected void Frame(float seconds = 1 / 30f)
    {
        Scene.Frame(seconds);
        Hands.EndFrame();
    }

    protected void Touch(float x, float y)
    {
        Hands.Touch(Pixel(x, y));
        Frame();
    }

    protected void Move(float x, float y)
    {
        Hands.Move(Pixel(x, y));
        Frame();
    }

    protected void Release()
    {
        Hands.Release();
        Frame();
    }

    protected void Click(float x, float y)
    {
        Touch(x, y);
        Release();
    }

    protected void Type(string text)
    {
        Hands.Typed = text;
        Frame();
    }

    protected void Press(Key key)
    {
        Hands.Press(key);
        Frame();
        Hands.Release(key);
        Frame();
    }

    protected T Add<T>(string name, float x, float y, int width, int height, Node? parent = null, int depth = 0) where T : Widget, new()
    {
        var widget = new Node(name, parent ? parent : Root) { LocalPosition = new Vector3(x, y, 0) }.Add<T>();
        (widget.Width, widget.Height, widget.Depth) = (width, height, depth);
        return widget;
    }

    protected static Vector2 Pixel(float x, float y) => new(640 + x, 360 + y);
}
