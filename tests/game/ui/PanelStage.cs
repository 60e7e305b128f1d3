using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>The client's panels from their layouts, on a screen with one finger and a clock that the test moves.</summary>
public abstract class PanelStage : IDisposable
{
    private static readonly LayoutFolder Layouts = new(TableFiles.Root!);

    private readonly Action<string, Action<Node?>> packages = PanelTemplates.Load;
    private readonly HandInput hands = new();

    protected PanelStage()
    {
        Scene.Clear();
        Ui.Input = hands;
        Ui.Pixels = new Vector2(1280, 720);
        PanelTemplates.Load = (name, done) => done(Layouts.Build(name));
        PanelTemplates.Has = name => Layouts.Panels.Exists(panel => panel.Name == name);
    }

    public virtual void Dispose()
    {
        PanelTemplates.Load = packages;
        Scene.Clear();
    }

    /// <summary>A panel as it stands in the scene from the start.</summary>
    protected static T Place<T>(string layout) where T : Component => Template(layout).Copy(Ui.Root).GetBelow<T>()!;

    protected static Node Template(string layout) => Layouts.Build(layout)!;

    /// <summary>A layout of the test's own, on the screen; it can use the shared styles and templates.</summary>
    protected static Node Lay(string layout)
    {
        var builder = new LayoutBuilder();
        var template = builder.Build(Layouts.Book.Expand(LayoutElement.Read("test.ui.xml", layout)));
        Assert.Empty(builder.Problems);
        return template.Copy(Ui.Root);
    }

    protected static void Pass(float seconds)
    {
        for (; seconds > 0; seconds -= 0.1f) Scene.Frame(0.1f);
    }

    /// <summary>Moves the mouse there, with no button down.</summary>
    protected void Point(Node node)
    {
        hands.Pointer = PlaceOf(node);
        Scene.Frame(0.01f);
    }

    protected void Click(Node node)
    {
        hands.Touch(PlaceOf(node));
        Scene.Frame(0.01f);
        hands.EndFrame();
        hands.Release();
        Scene.Frame(0.01f);
        hands.EndFrame();
    }

    private static Vector2 PlaceOf(Node node)
    {
        var place = node.Position - Ui.Camera.Node.Position;
        return new Vector2(640 + place.X, 360 + place.Y);
    }
}
