using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Any body that can be asked for the turns of its bones.</summary>
public interface IPosed
{
    /// <summary>For each bone the number of its parent; -1 for the first.</summary>
    IReadOnlyList<int> Parents { get; }

    /// <summary>In the space of the model.</summary>
    Quaternion TurnOf(int bone);

    /// <summary>How the whole body is turned, which none of the other answers takes into account.</summary>
    Quaternion Whole { get; }

    /// <summary>Shift of the second bone from its rest.</summary>
    Vector3 Shift { get; }

    float Lids { get; }
}

/// <summary>Turns movements that were worked out by rules into rows of turns that the game only has to look up.</summary>
public static class MotionBaker
{
    private const float FramesPerSecond = 30;

    /// <param name="pose">Brings the body into the pose of a moment, in seconds.</param>
    public static AnimationClip Bake(string name, float length, bool loops, float impact, IPosed body, Action<float> pose)
    {
        var steps = Math.Max(loops ? 2 : 1, (int)MathF.Round(length * FramesPerSecond));
        var frames = loops ? steps : steps + 1;
        var bones = body.Parents.Count;
        var turns = new Quaternion[frames * bones];
        var moves = new Vector4[frames];
        for (int frame = 0; frame < frames; frame++)
        {
            pose(length * frame / steps);
            for (int bone = 0; bone < bones; bone++)
            {
                var parent = body.Parents[bone];
                var turn = parent < 0 ? body.Whole : Quaternion.Inverse(body.TurnOf(parent)) * body.TurnOf(bone);
                turns[frame * bones + bone] = Handedness.Mirror(Quaternion.Normalize(turn));
            }
            moves[frame] = new Vector4(Handedness.Mirror(body.Shift), body.Lids);
        }
        return new AnimationClip(name, length, loops, bones, turns, moves) { Impact = length > 0 ? impact / length : 0 };
    }
}
