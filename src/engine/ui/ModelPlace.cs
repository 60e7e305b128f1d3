using System.Numerics;

namespace Lantern.Engine;

/// <summary>Says that the widget on its node is the room of a model, and how a model of any size comes to fill it.</summary>
public sealed class ModelPlace : Component
{
    /// <summary>Wings beat and chests rise after they were measured.</summary>
    private const float Filled = 0.96f;

    /// <summary>What begins no higher above its origin than this share of its height stands on the ground.</summary>
    private const float Sole = 0.08f;

    /// <summary>So much of his height above his crown counts of what somebody holds: a staff makes nobody small.</summary>
    private const float Overhead = 0.2f;

    /// <summary>Of a portrait's shorter side, and how far up its middle lies.</summary>
    private const float HeadShare = 0.62f;
    private const float HeadLevel = 0.62f;

    /// <summary>Head and shoulders, cut off at the edges; what has no head is shown whole.</summary>
    public bool Portrait;

    private Rectangle Room => Node.Need<Widget>().Area;

    /// <summary>Moves and scales a child of this node; answers by how much it grew. One without a mesh stays as it is.</summary>
    public float Fit(Node model)
    {
        var head = ModelOutline.Of(model, Node, "head");
        var asPortrait = Portrait && !head.IsEmpty;
        var outline = asPortrait ? head : Outline(model, head);
        if (outline.IsEmpty) return 1;
        outline = outline.Move(-new Vector2(model.LocalPosition.X, model.LocalPosition.Y));
        var (scale, place) = asPortrait ? Head(outline) : Whole(outline);
        model.LocalScale *= scale;
        model.LocalPosition = new Vector3(place, model.LocalPosition.Z);
        return scale;
    }

    protected override void OnCreate() => Node.Need<Widget>().CutsCarried = Portrait;

    private Rectangle Outline(Node model, Rectangle head)
    {
        var outline = ModelOutline.Of(model, Node);
        if (head.IsEmpty) return outline;
        var body = ModelOutline.Of(model, Node, held: false);
        var highest = MathF.Max(body.Top, head.Top + (head.Top - body.Bottom) * Overhead);
        return outline with { Height = MathF.Min(outline.Top, highest) - outline.Bottom };
    }

    private (float Scale, Vector2 Place) Whole(Rectangle outline)
    {
        var room = Room;
        if (Portrait || outline.Bottom > outline.Height * Sole || outline.Bottom < -outline.Height * 2 * Sole)
        {
            var floating = Filled * MathF.Min(room.Width / outline.Width, room.Height / outline.Height);
            return (floating, room.Centre - outline.Centre * floating);
        }
        // Feet stay in the middle of their pedestal, unless a spear or a tail needs the room on one side.
        var scale = Filled * MathF.Min(room.Width / outline.Width, room.Height / outline.Top);
        var (leftmost, rightmost) = (room.Left - outline.Left * scale, room.Right - outline.Right * scale);
        return (scale, new Vector2(MathF.Min(MathF.Max(room.Centre.X, leftmost), rightmost), room.Bottom));
    }

    private (float Scale, Vector2 Place) Head(Rectangle head)
    {
        var room = Room;
        var scale = HeadShare * MathF.Min(room.Width, room.Height) / MathF.Sqrt(head.Width * head.Height);
        return (scale, new Vector2(room.Centre.X, room.Bottom + room.Height * HeadLevel) - head.Centre * scale);
    }
}
