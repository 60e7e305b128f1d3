/*
 * Applies the curve of EffectFunction to position, angles, scale or a path. The base class works
 * out mCurveValue in its OnUpdate and then calls UpdateFun, where each mover blends between its
 * two ends or asks its WaypointCircuit for a point. The position and path movers store their local
 * position on creation; when disabled they rewind and return to it.
 */
using System.Numerics;

namespace Lantern;

/// <summary>Moves its node, and puts it back when it is switched off.</summary>
public sealed class EffectFunctionPosition : EffectFunction
{
    public Vector3 fromPosition;
    public Vector3 toPosition;

    private Vector3 originalPosition;

    public override void UpdateFun() => Node.LocalPosition = fromPosition + (toPosition - fromPosition) * mCurveValue;

    protected override void OnCreate() => originalPosition = Node.LocalPosition;

    protected override void OnDisable()
    {
        // Clears the pause and the start time, so the next enabling waits out the delay and plays
        // from the beginning.
        Rewind();
        Node.LocalPosition = originalPosition;
    }
}

/// <summary>Turns its node, by degrees about each axis.</summary>
public sealed class EffectFunctionRotate : EffectFunction
{
    public Vector3 fromRotation;
    public Vector3 toRotation;

    /// <summary>
    /// Blends the numbers and does not seek the shorter way: from 350 to 10, half way is 180.
    /// </summary>
    public override void UpdateFun() => Node.LocalAngles = fromRotation + (toRotation - fromRotation) * mCurveValue;
}

public sealed class EffectFunctionScale : EffectFunction
{
    public Vector3 fromScale = Vector3.One;
    public Vector3 toScale = Vector3.One;

    public override void UpdateFun() => Node.LocalScale = fromScale + (toScale - fromScale) * mCurveValue;
}

/// <summary>Leads its node along a path, looking ahead.</summary>
public sealed class EffectFunctionPath : EffectFunction
{
    public WaypointCircuit? circuit;

    private Vector3 originalPosition;

    public override void UpdateFun()
    {
        if (!circuit) return;
        // The curve value is a share of the whole length: 0.5 on a path of 10 metres asks for
        // metre 5.
        var (place, way) = circuit.At(mCurveValue * circuit.Length);
        Node.Position = place;
        Node.Rotation = Angles.Looking(way);
    }

    protected override void OnCreate() => originalPosition = Node.LocalPosition;

    protected override void OnEnable()
    {
        if (!circuit) LoggerHelper.Warning($"EffectFunctionPath: {Node.Name} has no path");
    }

    protected override void OnDisable()
    {
        Rewind();
        Node.LocalPosition = originalPosition;
    }
}

/// <summary>A path through the places of its node's children, in their order.</summary>
public sealed class WaypointCircuit : Component
{
    public float Length
    {
        // Added up anew at each read, so moved children count at once; fewer than two give 0.
        get
        {
            var length = 0f;
            for (var i = 1; i < Node.Children.Count; i++)
            {
                length += Vector3.Distance(Node.Children[i - 1].Position, Node.Children[i].Position);
            }
            return length;
        }
    }

    /// <summary>The point so many metres along it, and where it leads from there.</summary>
    public (Vector3 Place, Vector3 Way) At(float metres)
    {
        var way = Node.Forward;
        for (var i = 1; i < Node.Children.Count; i++)
        {
            Vector3 from = Node.Children[i - 1].Position, to = Node.Children[i].Position;
            var length = Vector3.Distance(from, to);
            // Two children in one place give no direction, and dividing by their distance would
            // give NaN.
            if (length <= 0) continue;
            way = (to - from) / length;
            // The last stretch also takes what lies beyond the end and stops there. With stretches
            // of 3 and 4, metre 5 lies 2 into the second.
            if (metres <= length || i == Node.Children.Count - 1) return (from + way * MathF.Min(metres, length), way);
            metres -= length;
        }
        // With a single child its place is the answer, and with none the node's own.
        return (Node.Children.Count > 0 ? Node.Children[0].Position : Node.Position, way);
    }
}
