using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Finds out how fast somebody has to go so that his feet stand still on the ground.</summary>
public static class Footsteps
{
    private const int Looks = 48;

    /// <summary>Nobody runs so slowly; what moves so little floats.</summary>
    private const float Slowest = 0.8f;

    public static AnimationClip Pace(AnimationClip clip, Skeleton bones) =>
        clip.Name == "run" && Measure(clip, bones) is > Slowest and var pace ? clip.At(pace) : clip;

    /// <summary>The foot that carries the body is the lowest joint; it goes back as fast as the body goes ahead.</summary>
    private static float Measure(AnimationClip clip, Skeleton bones)
    {
        var rig = Node.Template("steps").Add<Rig>();
        rig.Skeleton = bones;
        var speeds = new List<float>();
        var (foot, place) = (-1, Vector3.Zero);
        for (var look = 0; look <= Looks; look++)
        {
            var body = clip.Sample(rig.Pose, clip.Length * look / Looks);
            rig.Shift = new Vector3(body.X, body.Y, body.Z);
            rig.Apply();
            var lowest = Enumerable.Range(0, bones.Bones.Length).MinBy(bone => bone == 0 ? float.MaxValue : rig.JointOf(bone).Y);
            if (lowest == foot) speeds.Add((place.Z - rig.JointOf(lowest).Z) / (clip.Length / Looks));
            (foot, place) = (lowest, rig.JointOf(lowest));
        }
        speeds.Sort();
        return speeds.Count == 0 ? 0 : speeds[speeds.Count / 2];
    }
}
