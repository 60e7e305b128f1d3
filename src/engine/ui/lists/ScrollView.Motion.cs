using System.Numerics;

namespace Lantern.Engine;

public sealed partial class ScrollView
{
    /// <summary>Share of the speed that is left after a second.</summary>
    private const float Glide = 0.04f;

    private const float SlowestGlide = 10;

    private Vector2 speed;
    private Vector2 moved;
    private bool held;
    private bool settled;
    private bool changed;

    /// <summary>A finger holds the content, or lets it go.</summary>
    public void Hold(bool down)
    {
        if (held == down) return;
        held = down;
        if (down)
        {
            DisableSpring();
            return;
        }
        if (!StandsStill && RestrictWithinBounds(false)) speed = Vector2.Zero;
        DragFinished?.Invoke();
    }

    public void Drag(Vector2 by)
    {
        by = Allowed(by);
        if (DisableDragIfFits && FitsView) return;
        // Beyond its end the content follows at half the way, as if it hung on a rubber band.
        if (Overshoot(Bounds, Panel.Area.Move(-by)) != Vector2.Zero) by /= 2;
        MoveRelative(by);
        moved += by;
        UpdateScrollBars();
    }

    /// <summary>
    /// Lets it glide by so many units: an upright list shows what stands before, a flat one what comes after.
    /// </summary>
    public void Scroll(float delta)
    {
        if (FitsView) return;
        DisableSpring();
        var way = CanMoveVertically ? new Vector2(0, -delta) : new Vector2(-delta, 0);
        speed += way * -MathF.Log(Glide);
    }

    /// <summary>Away from the player shows what stands before, in every list.</summary>
    internal void Turn(float wheel) => Scroll((CanMoveVertically ? wheel : -wheel) * WheelStep);

    /// <summary>Pulls the node to a place, the faster the stronger; the view stays where it is.</summary>
    public void SpringTo(Vector3 place, float strength, Action? finished = null) => Spring.Begin(Node, place, strength, finished);

    public void DisableSpring()
    {
        speed = Vector2.Zero;
        if (Node.Get<Spring>() is { } spring) spring.Enabled = false;
    }

    /// <summary>Its rows have come, gone or moved: when there are fewer, the last ones stay in sight.</summary>
    internal void Refit() => changed = true;

    protected override void OnLateUpdate()
    {
        if (!settled) Settle();
        if (changed && !held && Node.Get<Spring>() is not { Enabled: true } && !Bounds.IsEmpty)
        {
            changed = false;
            if (!StandsStill) RestrictWithinBounds(true);
            UpdateScrollBars();
        }
        if (held)
        {
            // The speed of the last moments is what it keeps when it is let go.
            if (Clock.RealDelta > 0) speed = Vector2.Lerp(speed, moved / Clock.RealDelta, 0.5f);
            moved = Vector2.Zero;
            return;
        }
        if (speed == Vector2.Zero) return;
        // The whole way of a glide is its speed divided by the logarithm of the share; a frame takes its part of that.
        var left = MathF.Pow(Glide, Clock.RealDelta);
        MoveRelative(speed * (1 - left) / -MathF.Log(Glide));
        speed *= left;
        UpdateScrollBars();
        if (RestrictWithinBounds(false) || speed.Length() < SlowestGlide) speed = Vector2.Zero;
    }

    /// <summary>The first content starts where a touch would bring it back to, so that none moves it.</summary>
    private void Settle()
    {
        if (Bounds.IsEmpty) return;
        settled = true;
        if (RestrictWithinBounds(true)) UpdateScrollBars();
    }
}
