/*
 * Covers a share of the remaining way in every late update, through the scroll view if the node
 * has one, and switches itself off on arrival.
 */
using System.Numerics;

namespace Lantern.Engine;

/// <summary>Draws its node to a place, ever more slowly. The content of a scroll view takes its window along.</summary>
public sealed class Spring : Component
{
    private const float Near = 0.3f;

    public Vector3 Target;
    public float Strength = 10;

    public Action? Finished { get; set; }

    public static Spring Begin(Node node, Vector3 target, float strength, Action? finished = null)
    {
        var spring = node.Need<Spring>();
        spring.Target = target;
        spring.Strength = strength;
        spring.Finished = finished;
        spring.Enabled = true;
        return spring;
    }

    protected override void OnLateUpdate()
    {
        var rest = Target - Node.LocalPosition;
        var arrived = rest.Length() < Near;
        // The exponential makes the pace independent of the frame rate: strength 10 over 0.1 s
        // covers 1 - 1/e, about 63 %, whether in one frame or in ten. The last piece below Near is
        // taken whole.
        var step = arrived ? rest : rest * (1 - MathF.Exp(-Strength * Clock.RealDelta));
        if (Node.Get<ScrollView>() is { } view)
        {
            view.MoveRelative(new Vector2(step.X, step.Y));
            view.UpdateScrollBars();
        }
        else Node.LocalPosition += step;
        if (!arrived) return;
        Enabled = false;
        Finished?.Invoke();
    }
}
