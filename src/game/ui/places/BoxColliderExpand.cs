namespace Lantern;

/// <summary>Fits touch areas to what can be seen.</summary>
public static class BoxColliderExpand
{
    /// <summary>To the widget beside it, else to the largest one right below.</summary>
    public static void QXAdjustToMatchPaneWidget(this TouchArea box)
    {
        if (FindSuitableWidget(box.Node) is not { } widget) return;
        var area = widget.Area;
        box.Size = area.Size;
        box.Centre = area.Centre;
        if (widget.Node != box.Node) box.Centre += new System.Numerics.Vector2(widget.Node.LocalPosition.X, widget.Node.LocalPosition.Y);
    }

    public static Widget? FindSuitableWidget(Node go) => go.Get<Widget>() is { } own ? own : GetBigWidgetInChildren(go);

    public static Widget? GetBigWidgetInChildren(Node parent)
    {
        Widget? big = null;
        foreach (var widget in parent.Children.Select(child => child.Get<Widget>()))
        {
            if (widget && (!big || widget.Width >= big.Width && widget.Height >= big.Height)) big = widget;
        }
        return big;
    }
}
