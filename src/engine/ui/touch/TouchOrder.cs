using System.Numerics;

namespace Lantern.Engine;

/// <summary>Finds the topmost area under a point: by panel, then by the widget on the node, then by the tree.</summary>
internal sealed class TouchOrder
{
    private readonly Stack<PanelPlace> above = new();
    private Vector2 point;
    private int layers;
    private bool clips;
    private int count;
    private Place best;
    private Place bestList;
    private ScrollView? list;

    /// <param name="clips">Parts that a panel has cut away are not hit.</param>
    public TouchHit? Find(Vector2 screen, int layers, bool clips)
    {
        (this.layers, this.clips) = (layers, clips);
        var world = Ui.Camera.ScreenToWorld(screen);
        point = new Vector2(world.X, world.Y);
        (best, bestList, list) = (default, default, null);
        count = 0;
        above.Clear();
        above.Push(new PanelPlace(int.MinValue, 0, true, 1));
        if (Ui.Root.Active) Visit(Ui.Root);
        if (best.Area is not { } area) return null;
        var moves = !list || best.IsAbove(bestList) ? area.Node.GetAbove<ScrollView>() : list;
        return new TouchHit(area, world with { Z = area.Node.Position.Z }, moves);
    }

    private void Visit(Node node)
    {
        count++;
        var pushed = false;
        foreach (var component in node.ComponentList)
        {
            if (component is not Panel { Running: true } panel) continue;
            above.Push(Enter(panel, above.Peek()));
            pushed = true;
        }
        if (above.Peek().Alpha >= 0.002f)
        {
            if (pushed && node.Get<ScrollView>() is { Running: true } view) TryList(view);
            foreach (var component in node.ComponentList)
            {
                if (component is TouchArea { Running: true } area) Try(area);
            }
            var children = node.ChildList;
            for (var i = 0; i < children.Count; i++)
            {
                if (children[i].Active) Visit(children[i]);
            }
        }
        if (pushed) above.Pop();
    }

    private PanelPlace Enter(Panel panel, PanelPlace outer)
    {
        var open = outer.Open && (!panel.Clips || !clips || Holds(panel.Area, panel.Node));
        return new PanelPlace(panel.Depth, count, open, outer.Alpha * panel.Alpha);
    }

    private void Try(TouchArea area)
    {
        var panel = above.Peek();
        if (!panel.Open || (layers & 1 << area.Node.Layer) == 0 || !Holds(area.Area, area.Node)) return;
        var place = new Place(area, panel.Depth, panel.Order, DepthOf(area.Node), count);
        if (!best.Area || place.IsAbove(best)) best = place;
    }

    /// <summary>Below all that stands in it.</summary>
    private void TryList(ScrollView view)
    {
        var panel = above.Peek();
        if (!panel.Open || !Holds(view.Panel.Area, view.Node)) return;
        var place = new Place(null, panel.Depth, panel.Order, int.MinValue, count);
        if (!list || place.IsAbove(bestList)) (bestList, list) = (place, view);
    }

    private bool Holds(Rectangle area, Node node)
    {
        if (area.IsEmpty) return false;
        var local = node.ToLocal(new Vector3(point, node.Position.Z));
        return area.Contains(new Vector2(local.X, local.Y));
    }

    /// <summary>That of its widget; an area without one lies as deep as the lowest widget below it.</summary>
    private static int DepthOf(Node node)
    {
        if (node.Get<Widget>() is { } widget) return widget.Depth;
        var lowest = int.MaxValue;
        foreach (var child in node.ChildList)
        {
            if (child.Active && !child.Get<Panel>()) lowest = Math.Min(lowest, DepthOf(child));
        }
        return lowest;
    }

    private readonly record struct PanelPlace(int Depth, int Order, bool Open, float Alpha);

    private readonly record struct Place(TouchArea? Area, int Panel, int PanelOrder, int Depth, int Order)
    {
        public bool IsAbove(Place other) =>
            (Panel, PanelOrder, Depth, Order).CompareTo((other.Panel, other.PanelOrder, other.Depth, other.Order)) > 0;
    }
}
