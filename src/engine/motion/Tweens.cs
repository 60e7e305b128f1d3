/*
 * Supplies the kinds of value that a Tween can carry: position, scale, angles, opacity, fill and
 * sizes in whole numbers. The static Begin of a kind hands over to Start, which fetches the
 * component, takes the present value as From and sets it running. From then on the base class
 * calls Apply with the eased share, and Apply writes Value, whose setter passes it on to the node
 * or to a component on it.
 */
using System.Numerics;

namespace Lantern.Engine;

/// <summary>A tween between two values of one kind.</summary>
public abstract class Tween<T> : Tween
{
    public T From = default!;
    public T To = default!;

    public abstract T Value { get; set; }

    /// <summary>Starts from the present value towards the target; a tween of this kind that is there already is used again.</summary>
    protected static TTween Start<TTween>(Node node, float duration, T target) where TTween : Tween<T>, new()
    {
        // A tween that is used again keeps its Delay, Style, Method and Finished; only Duration,
        // From, To and the direction are set here.
        var tween = node.Need<TTween>();
        tween.Duration = duration;
        tween.From = tween.Value;
        tween.To = target;
        tween.PlayForward();
        // Comes after PlayForward because it places the clock by the direction: after a reverse
        // run it would otherwise start at the far end. It also applies the first share at once,
        // which is 1 if the duration is 0.
        tween.ResetToBeginning();
        return tween;
    }
}

public sealed class TweenPosition : Tween<Vector3>
{
    /// <summary>
    /// Chooses the space of From and To alike. Start reads From with the setting that holds at that
    /// moment.
    /// </summary>
    [Copied] public bool WorldSpace { get; set; }

    public override Vector3 Value
    {
        get => WorldSpace ? Node.Position : Node.LocalPosition;
        set
        {
            if (WorldSpace) Node.Position = value;
            else Node.LocalPosition = value;
        }
    }

    public static TweenPosition Begin(Node node, float duration, Vector3 target) => Start<TweenPosition>(node, duration, target);

    /// <summary>
    /// Lerp does not clamp, so an ease such as OutBack may overshoot: from 0 to 10, a share of 1.1
    /// gives 11.
    /// </summary>
    protected override void Apply(float share) => Value = Vector3.Lerp(From, To, share);
}

public sealed class TweenScale : Tween<Vector3>
{
    public override Vector3 Value
    {
        get => Node.LocalScale;
        set => Node.LocalScale = value;
    }

    public static TweenScale Begin(Node node, float duration, Vector3 target) => Start<TweenScale>(node, duration, target);

    protected override void Apply(float share) => Value = Vector3.Lerp(From, To, share);
}

/// <summary>In degrees, also beyond a full turn.</summary>
public sealed class TweenRotation : Tween<Vector3>
{
    public override Vector3 Value
    {
        get => Node.LocalAngles;
        set => Node.LocalAngles = value;
    }

    public static TweenRotation Begin(Node node, float duration, Vector3 target) => Start<TweenRotation>(node, duration, target);

    /// <summary>
    /// Blends the plain numbers and seeks no shortest way: 0 to 720 makes two turns, and 350 to 10
    /// goes back through 340 degrees.
    /// </summary>
    protected override void Apply(float share) => Value = Vector3.Lerp(From, To, share);
}

/// <summary>Opacity of the widget or panel on the node.</summary>
public sealed class TweenAlpha : Tween<float>
{
    public override float Value
    {
        // A widget comes before a panel, here and in the setter. With neither, the value reads as
        // 1 and setting it does nothing.
        get => Node.Get<Widget>() is { } widget ? widget.Alpha : Node.Get<Panel>() is { } panel ? panel.Alpha : 1;
        set
        {
            if (Node.Get<Widget>() is { } widget) widget.Alpha = value;
            else if (Node.Get<Panel>() is { } panel) panel.Alpha = value;
        }
    }

    public static TweenAlpha Begin(Node node, float duration, float target) => Start<TweenAlpha>(node, duration, target);

    protected override void Apply(float share) => Value = From + (To - From) * share;
}

public sealed class TweenFill : Tween<float>
{
    public override float Value
    {
        get => Node.Get<Sprite>() is { } sprite ? sprite.FillAmount : 0;
        set
        {
            if (Node.Get<Sprite>() is { } sprite) sprite.FillAmount = value;
        }
    }

    public static TweenFill Begin(Node node, float duration, float target) => Start<TweenFill>(node, duration, target);

    protected override void Apply(float share) => Value = From + (To - From) * share;
}

public sealed class TweenWidth : Tween<int>
{
    public override int Value
    {
        get => Node.Need<Widget>().Width;
        set => Node.Need<Widget>().Width = value;
    }

    public static TweenWidth Begin(Node node, float duration, int target) => Start<TweenWidth>(node, duration, target);

    /// <summary>
    /// Computed from From each time, so rounding errors do not add up. Halves go to the even
    /// number: 100 to 103 at share 0.5 is 101.5 and gives 102.
    /// </summary>
    protected override void Apply(float share) => Value = (int)MathF.Round(From + (To - From) * share);
}

public sealed class TweenHeight : Tween<int>
{
    public override int Value
    {
        get => Node.Need<Widget>().Height;
        set => Node.Need<Widget>().Height = value;
    }

    public static TweenHeight Begin(Node node, float duration, int target) => Start<TweenHeight>(node, duration, target);

    protected override void Apply(float share) => Value = (int)MathF.Round(From + (To - From) * share);
}
