/*
 * Builds a tree of sleeping nodes from a layout element and collects what went wrong in Problems.
 * Fill does one element and calls itself for the children, handing down a Place with the nearest
 * view, the parent's area and the depth. Within an element the order matters: components, then
 * values, touches, children, equipment and last the binding to the view outside. Scroll bars are
 * joined after the whole tree is filled. Guard keeps a bad step from ending the build.
 */
using System.Numerics;

namespace Lantern.Engine;

/// <summary>Makes sleeping nodes from a layout whose styles and templates are written out.</summary>
public sealed partial class LayoutBuilder
{
    /// <summary>The part of the screen that the page of a window has.</summary>
    private static readonly Rectangle PageArea = Rectangle.FromEdges(-426, -292, 554, 268);

    private static readonly Rectangle Screen = Rectangle.Around(Vector2.Zero, new Vector2(Ui.DesignWidth, Ui.DesignHeight));

    /// <summary>Their bars may come later in the layout.</summary>
    private readonly List<(ScrollView View, LayoutElement Element)> scrolls = [];

    /// <summary>What could not be done; the rest of the layout is there.</summary>
    public List<LayoutProblem> Problems { get; } = [];

    /// <summary>
    /// Use a new builder for each layout: neither scrolls nor Problems is emptied, so a second call
    /// would join the earlier bars again.
    /// </summary>
    public Node Build(LayoutElement root)
    {
        var node = Node.Template(NameOf(root));
        Fill(node, root, new Place(null, Screen, 0, OnScreen: true));
        foreach (var (view, element) in scrolls) Guard(element, () => AddBar(view, element));
        return node;
    }

    /// <param name="Area">That of the parent, in its own space: what sides and corners refer to.</param>
    /// <param name="OnScreen">The area is that of the real screen, which may be wider.</param>
    private readonly record struct Place(ViewFields? View, Rectangle Area, int Depth, bool OnScreen);

    private void Fill(Node node, LayoutElement element, Place place)
    {
        // Set before the values are applied, so that a written layer replaces it.
        node.Layer = Ui.Layer;
        Guard(element, () => AddWidget(node, element, place));
        if (element["bar"] is not null && node.Get<ScrollView>() is { } scroll) scrolls.Add((scroll, element));
        var view = place.View;
        // If the component cannot be found, the problem is reported and everything below goes on
        // using the view outside.
        if (element["view"] is { } viewName && AddComponent(node, element, viewName) is { } made) view = new ViewFields(made, place.View);
        foreach (var name in Words(element["comp"])) AddComponent(node, element, name);
        // Guarded pair by pair, so a bad value costs only itself.
        foreach (var pair in element.Values) Guard(element, () => Apply(node, pair.Key, pair.Value, element, place));
        AddTouches(node, element, view);

        // Only now are size, position and depth settled, and Inside reads all three.
        var inside = Inside(node, element, place with { View = view });
        foreach (var child in element.Children.Where(IsNode))
        {
            Fill(Node.Template(NameOf(child), node), child, inside);
        }
        // These come after the child nodes because their @ names are searched below this node.
        foreach (var child in element.Children.Where(child => !IsNode(child))) Guard(child, () => Equip(node, child, view));
        if (place.View is null) return;
        // Binds to the view outside, not to the one made here: a node with a view of its own is
        // itself a named part of its parent's view, while its children are bound to the new one.
        Guard(element, () => Bind(node, element, place.View));
    }

    private static string NameOf(LayoutElement element) => element["name"] ?? element["part"] ?? element["src"] ?? element.Kind;

    private static bool IsNode(LayoutElement element) => element.Kind is not ("comp" or "set" or "tween");

    private static Place Inside(Node node, LayoutElement element, Place place)
    {
        // A widget hands down its own depth, a panel without one starts at 0, and a bare node
        // passes on what it was given.
        var depth = node.Get<Widget>() is { } widget ? widget.Depth : node.Get<Panel>() ? 0 : place.Depth;
        if (element.Kind == "page") return place with { Area = PageArea, Depth = depth, OnScreen = false };
        if (element["w"] is not null && element["h"] is not null)
        {
            var area = node.Get<Widget>() is { } own ? own.Area : node.Get<Panel>()!.Area;
            return place with { Area = area, Depth = depth, OnScreen = false };
        }
        // Puts the parent's area into this node's space. With a left edge at -426 and the node at
        // X 100, the edge becomes -526, so a child placed there still lies on the parent's edge.
        var moved = place.Area.Move(-new Vector2(node.LocalPosition.X, node.LocalPosition.Y));
        // Covering the screen always counts as being on it; otherwise only a panel passes the
        // state on, and a bare node ends it.
        var onScreen = element["stretch"] == "screen" || place.OnScreen && element.Kind == "panel";
        return place with { Area = moved, Depth = depth, OnScreen = onScreen };
    }

    private static void Bind(Node node, LayoutElement element, ViewFields view)
    {
        if (element["name"] is { } name) view.Fill(name, node);
        foreach (var also in Words(element["also"])) view.Fill(also, node);
        foreach (var list in Words(element["list"])) view.Append(list, node);
    }

    private static void AddTouches(Node node, LayoutElement element, ViewFields? view)
    {
        foreach (var name in Vocabulary.Events)
        {
            if (element[name] is not { } handler) continue;
            var touches = node.Need<LayoutTouches>();
            if (touches.Views.Count == 0)
            {
                // Filled once per node, from the nearest view outwards, which is the order in
                // which LayoutTouches searches for a method.
                for (var at = view; at is not null; at = at.Outer) touches.Views.Add(at.View);
            }
            touches.Handlers.AddRange([name, handler]);
            if (name is not ("change" or "submit")) node.Need<TouchArea>();
        }
    }

    private Component? AddComponent(Node node, LayoutElement element, string name)
    {
        if (Classes.Find<Component>(name) is { } type) return node.Add((Component)Activator.CreateInstance(type)!);
        Report(element, $"There is no component {name}.");
        return null;
    }

    private static string[] Words(string? text) => text?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];

    private void Guard(LayoutElement element, Action step)
    {
        // What the step did before it failed is kept. Other kinds of exception pass through and
        // end the build.
        try
        {
            step();
        }
        catch (Exception error) when (error is FormatException or ArgumentException)
        {
            Report(element, error.Message);
        }
    }

    private void Report(LayoutElement element, string text) => Problems.Add(new LayoutProblem(element.File, element.Line, text));
}
