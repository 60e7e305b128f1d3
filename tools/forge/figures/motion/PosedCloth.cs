using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>What moves cloth and hair: the air that streams past the figure, in metres a second, seen from the figure.</summary>
public readonly record struct Air(Vector3 Stream, float Time = 0);

public sealed partial class PosedBody
{
    /// <summary>Metres of a hem that heap up on the ground.</summary>
    private const float Heaped = 0.16f;

    // How far each panel is turned outward from hanging straight down: first the upper ones, then those from the knee on.
    private readonly float[] outward = new float[12];
    private float ground;

    /// <summary>Makes sure that cloth covers the legs; without it panels only follow knees and feet roughly.</summary>
    public SkirtFit? Fit { get; init; }

    /// <summary>Each panel of the skirt swings out as far as knees and feet push it, and streams with the air.</summary>
    private void TakeRobe(Air air)
    {
        var pelvis = Turn(BodyBone.Pelvis);
        var stream = Vector3.Transform(air.Stream, Quaternion.Inverse(pelvis));
        // Someone who lies has no bell around him: the cloth falls upon his legs and upon the ground.
        float standing = Math.Clamp(Vector3.Transform(Vector3.UnitY, pelvis).Y * 1.6f, 0, 1);
        if (standing == 1 && Joint(BodyBone.Pelvis).Y - ground < frame.Knee * 0.62f)
        {
            for (int i = 0; i < 6; i++) Drape(i);
            return;
        }
        for (int i = 0; i < 6; i++)
        {
            var way = BodyFrame.RobeDirection(i);
            float blown = Vector3.Dot(stream, way) * 0.05f + MathF.Sin(air.Time * 9 + i * 2.1f) * 0.012f * MathF.Min(stream.Length(), 6);
            outward[i] = MathF.Max(Pushed(BodyBone.Robe + i, way, 0.105f), Sewn(i) + Math.Clamp(blown, -0.16f, 0.5f));
            outward[i] = float.Lerp(Fallen(i, 0), outward[i], standing);
            Bend(i);
            outward[i + 6] = MathF.Max(Pushed(BodyBone.Hem + i, way, 0.1f), Sewn(i) * 0.5f + Math.Clamp(blown * 1.7f, -0.1f, 0.8f));
            // Cloth that reaches the ground spreads over it, but hangs on first: spread at once, it would stand off like a plate.
            float height = Joint(BodyBone.Hem + i).Y - ground, length = frame.Knee * 1.02f;
            if (height < length) outward[i + 6] = MathF.Max(outward[i + 6], MathF.Acos(Math.Clamp((height + Heaped) / length, 0, 1)));
            outward[i + 6] = float.Lerp(Fallen(i, 6), MathF.Min(outward[i + 6], 1.5f), standing);
            Bend(i);
        }
        Fit?.Apply(standing > 0.5f, Bent, (bone, amount) =>
        {
            int panel = bone - (int)BodyBone.Robe;
            outward[panel] = MathF.Min(outward[panel] + amount, 1.7f);
            Bend(panel % 6);
        }, bone => joints[bone]);
        for (int i = 0; i < 6 && standing < 1; i++) LayOnShins(i, 1 - standing);
    }

    /// <summary>A wide hem stands far off its bones, and would gape over someone who lies on his back.</summary>
    private void LayOnShins(int panel, float share)
    {
        const float step = 0.03f, shins = 0.205f;
        if (BodyFrame.RobeDirection(panel).Z < 0.5f || Fit?.EdgeOf(BodyBone.Hem + panel) is not { } edge) return;
        float before = outward[panel + 6];
        while (outward[panel + 6] > -1.2f && Bent(edge).Place.Y - ground > shins)
        {
            outward[panel + 6] -= step;
            Bend(panel);
        }
        outward[panel + 6] = float.Lerp(before, outward[panel + 6], share);
        Bend(panel);
    }

    /// <summary>Around someone who sits on the ground, cloth lies on his knees in front and slopes down behind.</summary>
    private void Drape(int panel)
    {
        float Reaching(float from, float to, float length) => MathF.Acos(Math.Clamp((from - ground - to) / length, 0, 1));
        float upper = Vector3.Distance(frame.Rest[(int)BodyBone.Robe + panel], frame.Rest[(int)BodyBone.Hem + panel]);
        Vector3 start = Carried(BodyBone.Robe + panel, BodyBone.Pelvis), knee = Joint(BodyBone.ShinL) - start;
        float overKnee = MathF.Atan2(upper * 0.75f, 0.015f - knee.Y), before = Math.Clamp(BodyFrame.RobeDirection(panel).Z + 0.85f, 0, 1);
        outward[panel] = float.Lerp(Reaching(start.Y, 0, upper), overKnee, before);
        Bend(panel);
        outward[panel + 6] = Reaching(Joint(BodyBone.Hem + panel).Y, -0.12f, frame.Knee);
        Bend(panel);
    }

    /// <summary>Turns both halves of a panel as far as it says.</summary>
    private void Bend(int panel)
    {
        var pelvis = Turn(BodyBone.Pelvis);
        var hinge = Vector3.Cross(Vector3.UnitY, BodyFrame.RobeDirection(panel));
        BodyBone robe = BodyBone.Robe + panel, hem = BodyBone.Hem + panel;
        Put(robe, Carried(robe, BodyBone.Pelvis), pelvis * Quaternion.CreateFromAxisAngle(hinge, Sewn(panel) - outward[panel]));
        Put(hem, Carried(hem, robe), pelvis * Quaternion.CreateFromAxisAngle(hinge, Sewn(panel) * 0.5f - outward[panel + 6]));
    }

    /// <summary>How a panel was cut: its own lean outward.</summary>
    private float Sewn(int panel)
    {
        var cut = frame.Rest[(int)BodyBone.Hem + panel] - frame.Rest[(int)BodyBone.Robe + panel];
        return MathF.Atan2(Vector3.Dot(cut, BodyFrame.RobeDirection(panel)), -cut.Y);
    }

    /// <summary>Outward far enough for knees, or below them for feet.</summary>
    private float Pushed(BodyBone from, Vector3 way, float room)
    {
        var back = Quaternion.Inverse(Turn(BodyBone.Pelvis));
        Vector3 Inside(Vector3 point) => Vector3.Transform(point - Joint(BodyBone.Pelvis), back);
        Vector3 Toe(BodyBone foot) => Inside(Joint(foot) + Vector3.Transform(new Vector3(0, -0.04f, 0.13f), Turn(foot)));
        Vector3[] by = from < BodyBone.Hem
            ? [Inside(Joint(BodyBone.ShinL)), Inside(Joint(BodyBone.ShinR))]
            : [Inside(Joint(BodyBone.FootL)), Inside(Joint(BodyBone.FootR)), Toe(BodyBone.FootL), Toe(BodyBone.FootR)];
        var start = Inside(Carried(from, from < BodyBone.Hem ? BodyBone.Pelvis : from - 6));
        return by.Max(joint =>
        {
            // A knee between two panels must push both of them as if it stood right before each.
            float ahead = Vector3.Dot(joint, way) * 1.35f, around = new Vector2(joint.X, joint.Z).Length();
            float needed = MathF.Min(ahead, around) - Vector3.Dot(start, way) + room;
            return MathF.Atan2(needed, MathF.Max(start.Y - joint.Y, 0.02f));
        });
    }

    /// <summary>The turn that brings the end of a panel lowest without pushing it into the ground.</summary>
    private float Fallen(int panel, int half)
    {
        var pelvis = Turn(BodyBone.Pelvis);
        var way = BodyFrame.RobeDirection(panel);
        var from = Carried(BodyBone.Robe + half + panel, half == 0 ? BodyBone.Pelvis : BodyBone.Robe + panel);
        float best = 0, lowest = float.MaxValue;
        for (float turn = -0.6f; turn <= 0.9f; turn += 0.05f)
        {
            var (aside, down) = MathF.SinCos(turn);
            var end = from + Vector3.Transform(way * aside - Vector3.UnitY * down, pelvis) * frame.Knee - new Vector3(0, ground, 0);
            float cost = MathF.Max(end.Y, 0.02f) + (end.Y < 0.02f ? (0.02f - end.Y) * 6 : 0) + 0.12f * MathF.Abs(turn - 0.12f);
            if (cost < lowest) (best, lowest) = (turn, cost);
        }
        return best;
    }

    private (Vector3 Place, Vector3 Normal) Bent(Vertex vertex)
    {
        var skin = vertex.Skin;
        Vector3 At(int bone) => joints[bone] + Vector3.Transform(vertex.Position - frame.Rest[bone], turns[bone]);
        var place = Vector3.Lerp(At(skin.First), At(skin.Second), skin.Share);
        return (place, Vector3.Transform(vertex.Normal, Quaternion.Slerp(turns[skin.First], turns[skin.Second], skin.Share)));
    }

    /// <summary>Hair and scarves hang down, stream with the air and stay out of the back.</summary>
    private void TakeStrand(BodyBone top, BodyBone parent, Air air)
    {
        Follow(top, parent, Quaternion.Identity);
        var chest = Turn(BodyBone.Chest);
        Vector3 behind = Vector3.Transform(-Vector3.UnitZ, chest), aside = Vector3.Transform(Vector3.UnitX, chest);
        for (int part = 0; part < 2; part++)
        {
            BodyBone bone = top + part, above = part == 0 ? parent : top;
            var straight = Vector3.Transform(-Vector3.UnitY, Turn(above));
            float flutter = MathF.Sin(air.Time * 7 - part * 1.3f + (int)top) * 0.05f * MathF.Min(air.Stream.Length(), 5);
            var wish = straight * 0.7f - Vector3.UnitY + air.Stream * (0.22f + part * 0.12f) + aside * flutter;
            float room = Vector3.Dot(wish, behind), least = wish.Length() * 0.04f;
            if (room < least) wish += behind * (least - room);
            var start = Carried(bone, above);
            Put(bone, start, Directions.Shortest(straight, AboveGround(start, Vector3.Normalize(wish), aside)) * Turn(above));
        }
    }

    /// <summary>A strand that would reach into the ground spreads over it, a little aside.</summary>
    private Vector3 AboveGround(Vector3 start, Vector3 way, Vector3 aside)
    {
        const float length = 0.3f, thickness = 0.04f;
        float lowest = MathF.Min((ground + thickness - start.Y) / length, 0.2f);
        if (way.Y >= lowest) return way;
        var level = Vector3.Normalize((way + aside * 0.6f) with { Y = 0 });
        return level * MathF.Sqrt(1 - lowest * lowest) + Vector3.UnitY * lowest;
    }
}
