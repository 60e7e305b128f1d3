using System.Numerics;

namespace Lantern.Engine;

public sealed partial class ScrollView
{
    private bool settingBars;

    /// <summary>What a drag or the wheel moves here: a short list leaves them to the one around it.</summary>
    public ScrollView Moving => FitsView && Around is { FitsView: false } longer ? longer : this;

    private ScrollView? Around => Node.Parent.OrNull()?.GetAbove<ScrollView>().OrNull()?.Moving;

    private bool FitsView
    {
        get
        {
            var (content, view) = (Bounds, Panel.Area);
            return (!CanMoveHorizontally || content.Width <= view.Width + 1) && (!CanMoveVertically || content.Height <= view.Height + 1);
        }
    }

    /// <summary>What grows or shines in short content, such as the mark of the chosen thing, moves nothing.</summary>
    private bool StandsStill => DisableDragIfFits && Panel.Area.Holds(Bounds);

    /// <summary>Takes the place that its scroll bars say.</summary>
    public void UpdatePosition()
    {
        if (settingBars) return;
        DisableSpring();
        var (content, view) = (Bounds, Panel.Area);
        var by = Vector2.Zero;
        if (HorizontalScrollBar) by.X = view.Left - HorizontalScrollBar.Value * MathF.Max(0, content.Width - view.Width) - content.Left;
        if (VerticalScrollBar) by.Y = view.Top + VerticalScrollBar.Value * MathF.Max(0, content.Height - view.Height) - content.Top;
        MoveRelative(Allowed(by));
    }

    /// <summary>Shows in the scroll bars where the content stands; call it when the content itself has grown or shrunk.</summary>
    public void UpdateScrollBars()
    {
        if (!HorizontalScrollBar && !VerticalScrollBar) return;
        settingBars = true;
        var (content, view) = (Bounds, Panel.Area);
        Set(HorizontalScrollBar, view.Left - content.Left, content.Width, view.Width);
        Set(VerticalScrollBar, content.Top - view.Top, content.Height, view.Height);
        settingBars = false;
    }

    protected override void OnEnable()
    {
        settled = false;
        if (HorizontalScrollBar) HorizontalScrollBar.View = this;
        if (VerticalScrollBar) VerticalScrollBar.View = this;
    }

    protected override void OnFirstFrame() => UpdateScrollBars();

    private void Set(ScrollBar? bar, float before, float length, float seen)
    {
        if (!bar) return;
        var hidden = length - seen;
        bar.BarSize = length > 0 ? seen / length : 1;
        bar.Value = hidden > 0 ? before / hidden : 0;
        bar.Shown = ShowBars == ScrollBars.Always || hidden > 1;
    }
}
