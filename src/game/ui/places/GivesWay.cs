using System.Numerics;

namespace Lantern;

/// <summary>Out of sight while something urgent stands over its box, other than its own.</summary>
public sealed class GivesWay : Component
{
    public Vector2 Place;
    public Vector2 Size;

    protected override void OnUpdate()
    {
        var corner = Node.Position;
        Node.LocalScale = Urgent.IsOver(Rectangle.Around(new Vector2(corner.X, corner.Y) + Place, Size), this) ? default : Vector3.One;
    }
}

/// <summary>Wants an answer soon, and may stand where others do.</summary>
public sealed class Urgent : Component
{
    private static readonly List<Urgent> All = [];

    public static bool IsOver(Rectangle box, GivesWay other)
    {
        foreach (var one in All)
        {
            if (one.Node.WorldScale.X == 0 || one.Node.GetAbove<GivesWay>() == other) continue;
            var own = one.Node.Need<Widget>().Area.Move(new(one.Node.Position.X, one.Node.Position.Y));
            if (own.Overlaps(box)) return true;
        }
        return false;
    }

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable() => All.Remove(this);
}
