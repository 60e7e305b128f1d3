using System.Text;
using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>
/// What a developer wants to know of a panel: the title of the window counts what a frame costs and names the node under the
/// mouse; F1 writes the tree of widgets to the console.
/// </summary>
internal sealed class PanelInspector(GameWindow window, string name)
{
    private const double SecondsBetweenLines = 0.5;

    private long allocated = GC.GetAllocatedBytesForCurrentThread();
    private double next;
    private int frames;

    public void Frame()
    {
        frames++;
        if (window.Input.WentDown(Key.F1, false)) Console.WriteLine(Tree());
        if (Clock.RealNow < next) return;
        next = Clock.RealNow + SecondsBetweenLines;
        var now = GC.GetAllocatedBytesForCurrentThread();
        var under = Touch.Pick(window.Input.Pointer)?.Node;
        window.Title = $"{name}: {UiDrawing.DrawCalls} draw calls, {UiDrawing.TextureChanges} texture changes, "
            + $"{UiDrawing.Widgets} widgets, {UiDrawing.Quads} quads, {(now - allocated) / frames:N0} bytes a frame   "
            + (under ? under.ToString() : "");
        (allocated, frames) = (now, 0);
    }

    private static string Tree()
    {
        var text = new StringBuilder();
        Add(Ui.Root, 0);
        return text.ToString();

        void Add(Node node, int depth)
        {
            var place = node.LocalPosition;
            text.Append(' ', depth * 2).Append(node.ActiveSelf ? "" : "(hidden) ");
            text.Append($"{node.Name}  {place.X:0.#} {place.Y:0.#}  {string.Join(' ', node.Components.Select(NameOf))}\n");
            foreach (var child in node.Children) Add(child, depth + 1);
        }
    }

    private static string NameOf(Component part) => part is Widget widget ? $"{part.GetType().Name}:{widget.Depth}" : part.GetType().Name;
}
