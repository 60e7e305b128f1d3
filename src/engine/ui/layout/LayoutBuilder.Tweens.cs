/*
 * Turns a tween element into a tween component on the node that holds it. AddTween lets MakeTween
 * choose the component by kind and set both ends, then reads time, delay, style, easing and play.
 * Equip calls it once the node's own values are applied and its children are built, so an end that
 * is not said is read from the finished node.
 */
namespace Lantern.Engine;

public sealed partial class LayoutBuilder
{
    private static void AddTween(Node node, LayoutElement element)
    {
        var tween = MakeTween(node, element["kind"] ?? "", element["from"], element["to"]);
        tween.Duration = LayoutValues.Float(element["time"] ?? "1");
        tween.Delay = LayoutValues.Float(element["delay"] ?? "0");
        tween.Style = LayoutValues.Choice(element["style"] ?? "once",
            ("once", TweenStyle.Once), ("loop", TweenStyle.Loop), ("pingpong", TweenStyle.PingPong));
        tween.Method = LayoutValues.Choice(element["ease"] ?? "linear",
            ("linear", Ease.Linear), ("in", Ease.InSine), ("out", Ease.OutSine), ("inout", Ease.InOut),
            ("quart", Ease.OutQuart), ("back", Ease.OutBack));
        tween.Enabled = LayoutValues.Yes(element["play"]);
    }

    /// <summary>What is not said is what the node has already.</summary>
    private static Tween MakeTween(Node node, string kind, string? from, string? to)
    {
        switch (kind)
        {
            case "position": return Set(node.Add<TweenPosition>(), text => LayoutValues.Vector(text));
            case "scale": return Set(node.Add<TweenScale>(), text => LayoutValues.Vector(text, 1));
            case "rotation": return Set(node.Add<TweenRotation>(), text => new(0, 0, LayoutValues.Float(text)));
            case "alpha": return Set(node.Add<TweenAlpha>(), LayoutValues.Float);
            case "fill": return Set(node.Add<TweenFill>(), LayoutValues.Float);
            case "width": return Set(node.Add<TweenWidth>(), LayoutValues.Int);
            case "height": return Set(node.Add<TweenHeight>(), LayoutValues.Int);
            // Guard around Equip turns this into an entry in Problems; the node stays, without the
            // tween.
            default: throw new FormatException($"There is no tween of '{kind}'.");
        }

        Tween<T> Set<T>(Tween<T> tween, Func<string, T> parse)
        {
            // The component is already on the node here, because Add ran as the argument, so Value
            // can supply a missing end. With only a to of 5 on an alpha tween, From is the present
            // value and To is 5.
            tween.From = from is null ? tween.Value : parse(from);
            tween.To = to is null ? tween.Value : parse(to);
            return tween;
        }
    }
}
