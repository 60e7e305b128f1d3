using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// Cloth and hair of one model. Each end hangs on a damped spring in the world, so it lags behind steps and turns
/// and streams when its bearer runs.
/// </summary>
internal sealed class SwingState(Skeleton skeleton)
{
    private const float LongestStep = 1 / 40f;

    /// <summary>Farther in one frame is no movement, it was put elsewhere.</summary>
    private const float Jump = 1.5f;

    private readonly Vector3[] ends = new Vector3[skeleton.Swings.Length];
    private readonly Vector3[] speeds = new Vector3[skeleton.Swings.Length];
    private bool started;

    public void Advance(in Matrix4x4 world, Quaternion[] pose, Quaternion[] turns, Vector3[] joints, float seconds)
    {
        var steps = Math.Clamp((int)MathF.Ceiling(seconds / LongestStep), 1, 4);
        var step = MathF.Min(seconds / steps, LongestStep);
        Matrix4x4.Invert(world, out var back);
        var bones = skeleton.Bones;
        for (var i = 0; i < ends.Length; i++)
        {
            ref readonly var swing = ref skeleton.Swings[i];
            var bone = swing.Bone;
            var parent = bones[bone].Parent;
            // The bones above may have swung already.
            turns[bone] = turns[parent] * pose[bone];
            joints[bone] = joints[parent] + Vector3.Transform(bones[bone].Rest - bones[parent].Rest, turns[parent]);
            var tip = Vector3.Transform(swing.Tip, turns[bone]);
            var goal = Vector3.Transform(joints[bone] + tip, world);
            if (!started || Vector3.DistanceSquared(goal, ends[i]) > Jump * Jump)
            {
                ends[i] = goal;
                speeds[i] = Vector3.Zero;
                continue;
            }
            for (var k = 0; k < steps; k++)
            {
                speeds[i] += (goal - ends[i]) * (swing.Pull * step);
                speeds[i] *= 1 / (1 + swing.Drag * step);
                ends[i] += speeds[i] * step;
            }
            var wished = Vector3.Normalize(tip);
            var swung = Vector3.Normalize(Vector3.Transform(ends[i], back) - joints[bone]);
            var way = KeepOutside(swing, swung, wished, turns[swing.Body]);
            turns[bone] = Directions.Shortest(wished, way) * turns[bone];
        }
        started = true;
    }

    /// <summary>Never farther into the body than the movement itself brings it.</summary>
    private static Vector3 KeepOutside(in Swing swing, Vector3 way, Vector3 wished, Quaternion body)
    {
        if (swing.Outward == Vector3.Zero) return way;
        var outward = Vector3.Transform(swing.Outward, body);
        float least = Vector3.Dot(wished, outward), now = Vector3.Dot(way, outward);
        if (now >= least) return way;
        var along = way - outward * now;
        var length = along.Length();
        return length < 0.001f ? wished : outward * least + along * (MathF.Sqrt(MathF.Max(0, 1 - least * least)) / length);
    }
}
