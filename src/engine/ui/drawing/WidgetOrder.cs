using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// Everything in the interface that can be seen, in its order: by panel, then by depth inside the panel, then by the tree.
/// </summary>
internal sealed class WidgetOrder
{
    private readonly List<Entry> entries = [];
    private readonly List<PanelEntry> panels = [];
    private ulong[] wanted = [];
    private ulong[] keys = [];
    private int[] order = [];
    private int sorted;

    public int Count => entries.Count;

    public ref readonly Entry this[int place] => ref System.Runtime.InteropServices.CollectionsMarshal.AsSpan(entries)[order[place]];

    public void Collect(Node root, int layers, Vector3 eye, Vector2 screen)
    {
        entries.Clear();
        panels.Clear();
        panels.Add(new PanelEntry(null, Rectangle.Around(Vector2.Zero, screen)));
        if (root.Active) Visit(root, 0, 1, layers, eye);
        Sort();
    }

    /// <summary>Panels in their order, once everything is settled.</summary>
    public void TellPanels()
    {
        foreach (var entry in panels)
        {
            if (entry.Panel is not { RefreshRenderQueueAc.Count: > 0 } panel) continue;
            foreach (var action in panel.RefreshRenderQueueAc.ToArray()) Scene.Guard(panel, action);
        }
    }

    private void Visit(Node node, int panel, float alpha, int layers, Vector3 eye)
    {
        foreach (var component in node.ComponentList)
        {
            if (component is not Panel { Running: true } found) continue;
            alpha *= found.Alpha;
            var clip = panels[panel].Clip;
            if (found.Clips)
            {
                var matrix = node.WorldMatrix;
                matrix.Translation -= eye;
                clip = clip.Intersect(found.Area.Through(matrix));
            }
            panel = panels.Count;
            panels.Add(new PanelEntry(found, clip));
        }
        // A panel that is as good as invisible is hidden: nothing of it is drawn.
        if (alpha < 0.002f) return;
        var below = alpha;
        foreach (var component in node.ComponentList)
        {
            if (component is not Widget { Running: true } widget) continue;
            if ((layers & 1 << node.Layer) != 0) entries.Add(new Entry(widget, panel, alpha, panels[panel].Clip));
            below = alpha * widget.Alpha;
        }
        var children = node.ChildList;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Active) Visit(children[i], panel, below, layers, eye);
        }
    }

    private void Sort()
    {
        if (keys.Length < entries.Count)
        {
            keys = new ulong[entries.Count * 2];
            wanted = new ulong[entries.Count * 2];
            order = new int[entries.Count * 2];
            sorted = 0;
        }
        Span<int> ranks = panels.Count <= 1024 ? stackalloc int[panels.Count] : new int[panels.Count];
        RankPanels(ranks);
        var changed = sorted != entries.Count;
        for (var i = 0; i < entries.Count; i++)
        {
            var entry = entries[i];
            var depth = (ulong)Math.Clamp(entry.Widget.Depth + 0x80000, 0, 0xFFFFF);
            var key = (ulong)ranks[entry.Panel] << 44 | depth << 24 | (uint)i;
            changed |= wanted[i] != key;
            wanted[i] = key;
        }
        // In most frames everything has the place that it had in the last one.
        if (!changed) return;
        sorted = entries.Count;
        for (var i = 0; i < sorted; i++) (keys[i], order[i]) = (wanted[i], i);
        Array.Sort(keys, order, 0, sorted);
    }

    private void RankPanels(Span<int> ranks)
    {
        Span<long> byDepth = panels.Count <= 1024 ? stackalloc long[panels.Count] : new long[panels.Count];
        for (var i = 0; i < panels.Count; i++) byDepth[i] = ((long)(panels[i].Panel is { } panel ? panel.Depth : int.MinValue) << 20) + i;
        byDepth.Sort();
        for (var rank = 0; rank < byDepth.Length; rank++) ranks[(int)(byDepth[rank] & 0xFFFFF)] = rank;
    }

    public readonly record struct Entry(Widget Widget, int Panel, float Alpha, Rectangle Clip);

    private readonly record struct PanelEntry(Panel? Panel, Rectangle Clip);
}
