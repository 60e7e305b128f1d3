/*
 * Gives a node the components that its element stands for, and equips it from the child elements
 * that are no nodes. AddWidget runs first in Fill and reads the settings that belong to a kind,
 * such as the cells of a grid; the general values are applied afterwards. Equip comes after the
 * children, because Refer looks up names among the nodes below. AddBar waits even longer, until
 * the whole tree stands. Faults in the layout are thrown as FormatException and reported by the
 * Guard around the step.
 */
using System.Collections;
using System.Numerics;

namespace Lantern.Engine;

public sealed partial class LayoutBuilder
{
    /// <summary>Values that only a widget can take.</summary>
    private static readonly string[] OfWidgets = ["w", "h", "alpha", "stretch", "depth"];

    /// <summary>The components that an element stands for.</summary>
    private static void AddWidget(Node node, LayoutElement element, Place place)
    {
        switch (element.Kind)
        {
            case "panel" or "page" or "clip" or "scroll":
                // Leaves before the depth below is given: a panel does not inherit its parent's
                // depth, and Inside starts its contents at 0 again unless the node has a widget
                // too.
                AddPanel(node, element);
                return;
            case "label": node.Add<Label>(); break;
            case "sprite": node.Add<Sprite>(); break;
            case "tex": node.Add<TexturePicture>(); break;
            case "grid": AddGrid(node, element); break;
            case "table": AddTable(node, element); break;
            case "list": AddList(node, element); break;
            case "template": node.SetActive(false); break;
        }
        // The two kinds belong together in the pattern, so IsWidget is asked for both. A bare node
        // without size, alpha, depth, cover or hit stays without a widget.
        if (element.Kind is "node" or "template" && IsWidget(element)) node.Need<Widget>();
        // Starts at the depth of the surroundings; a depth of its own is applied later in Fill and
        // replaces this.
        if (node.Get<Widget>() is { } widget) widget.Depth = place.Depth;
    }

    /// <summary>Anything that has a size, a colour or a cover is a widget, if only an empty one.</summary>
    private static bool IsWidget(LayoutElement element) =>
        element["hit"] == "yes" || OfWidgets.Any(value => element[value] is not null);

    private static void AddPanel(Node node, LayoutElement element)
    {
        var panel = node.Add<Panel>();
        // A region needs both sides; with only one of them the panel gets none and Clips is left
        // alone. A plain panel or page gets the region but does not clip.
        if (element["w"] is { } width && element["h"] is { } height)
        {
            panel.BaseClipRegion = new Vector4(0, 0, LayoutValues.Float(width), LayoutValues.Float(height));
            panel.Clips = element.Kind is "clip" or "scroll";
        }
        if (element.Kind != "scroll") return;
        var view = node.Add<ScrollView>();
        view.Movement = LayoutValues.Choice(element["dir"] ?? "v",
            ("v", ScrollMovement.Vertical), ("h", ScrollMovement.Horizontal), ("both", ScrollMovement.Unrestricted));
        // Content starts at the top when it moves vertically, and at the left for both other
        // directions, also for free movement.
        view.ContentPivot = LayoutValues.Pivot(element["content"] ?? (view.Movement == ScrollMovement.Vertical ? "t" : "l"));
        view.DisableDragIfFits = LayoutValues.Yes(element["fits"]);
    }

    /// <summary>The nearest bar of that name: a template may be there several times.</summary>
    private static void AddBar(ScrollView view, LayoutElement element)
    {
        var name = element["bar"]!;
        // Climbs from the view until the name is found below, or the root is reached. With two
        // copies of a template, each view stops inside its own copy and gets its own bar. If there
        // is none at all, Refer throws at the root and the problem is reported.
        var around = view.Node;
        while (around.Parent is { } above && !around.FindDeep(name)) around = above;
        var bar = (ScrollBar)Refer(typeof(ScrollBar), name, around);
        if (bar.Vertical) view.VerticalScrollBar = bar;
        else view.HorizontalScrollBar = bar;
    }

    private static void AddGrid(Node node, LayoutElement element)
    {
        var grid = node.Add<Grid>();
        var cell = LayoutValues.Vector(element["cell"] ?? "100");
        (grid.CellWidth, grid.CellHeight) = (cell.X, cell.Y);
        grid.MaxPerLine = LayoutValues.Int(element["cols"] ?? "0");
        grid.Arrangement = LayoutValues.Choice(element["dir"] ?? "h", ("h", GridArrangement.Horizontal), ("v", GridArrangement.Vertical));
        // Read here and skipped by the widget's Apply, which leaves pivot alone for grids and
        // tables.
        grid.Pivot = LayoutValues.Pivot(element["pivot"] ?? "tl");
        grid.SortsByName = element["sort"] == "name";
        grid.AnimateSmoothly = LayoutValues.Yes(element["smooth"]);
    }

    private static void AddTable(Node node, LayoutElement element)
    {
        var table = node.Add<Table>();
        table.Columns = LayoutValues.Int(element["cols"] ?? "1");
        var padding = LayoutValues.Vector(element["pad"] ?? "0");
        table.Padding = new Vector2(padding.X, padding.Y);
        table.Direction = LayoutValues.Choice(element["dir"] ?? "down", ("down", TableDirection.Down), ("up", TableDirection.Up));
        table.CellAlignment = LayoutValues.Pivot(element["align"] ?? "tl");
        table.Pivot = LayoutValues.Pivot(element["pivot"] ?? "tl");
    }

    private static void AddList(Node node, LayoutElement element)
    {
        var list = node.Add<RecycledList>();
        var cell = LayoutValues.Vector(element["cell"] ?? "100");
        (list.CellWidth, list.CellHeight) = (cell.X, cell.Y);
        list.MaxPerLine = LayoutValues.Int(element["cols"] ?? "1");
        list.Sideways = element["dir"] == "h";
    }

    /// <summary>What belongs to a node without being one itself.</summary>
    private void Equip(Node node, LayoutElement element, ViewFields? view)
    {
        switch (element.Kind)
        {
            case "set":
                foreach (var pair in element.Values) view?.Set(pair.Key, pair.Value);
                break;
            case "tween":
                AddTween(node, element);
                break;
            case "comp":
                if (AddComponent(node, element, element["is"] ?? "") is not { } component) break;
                // All members are set in one guarded step, so the first bad value ends the loop:
                // the component stays, with the members set before it.
                foreach (var pair in element.Values.Where(pair => pair.Key != "is")) SetMember(component, pair.Key, pair.Value, node);
                break;
        }
    }

    /// <summary>A value that starts with @ is a node below this one, or the component that is wanted on it.</summary>
    private static void SetMember(Component component, string name, string value, Node node)
    {
        // A field that ViewFields finds comes before a property of the same name. Its type decides
        // how the text is parsed, and which component an @ name must lead to.
        var (field, property) = (ViewFields.Find(component.GetType(), name), component.GetType().GetProperty(name));
        var type = field?.FieldType ?? property?.PropertyType
            ?? throw new FormatException($"{component.GetType().Name} has no {name}.");
        var parsed = value.StartsWith('@') ? Refer(type, value[1..], node) : LayoutValues.Parse(type, value);
        if (field is not null) field.SetValue(component, parsed);
        else property!.SetValue(component, parsed);
    }

    private static object Refer(Type type, string name, Node node)
    {
        // An @ alone means the node itself.
        var target = name.Length == 0 ? node : node.FindDeep(name);
        if (!target) throw new FormatException($"There is no '{name}' below.");
        if (type == typeof(Node)) return target;
        // For a generic type the component is sought by its first argument: a List of Sprite looks
        // for a Sprite and then gets a new list with that one entry.
        var single = type.IsGenericType ? type.GetGenericArguments()[0] : type;
        var component = target.Components.FirstOrDefault(single.IsInstanceOfType);
        if (!component) throw new FormatException($"'{name}' is no {single.Name}.");
        if (single == type) return component;
        var list = (IList)Activator.CreateInstance(type)!;
        list.Add(component);
        return list;
    }
}
