using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>What moves cloth and hair: the air that streams past the figure, in metres a second, seen from the figure.</summary>
public readonly record struct Air(Vector3 Stream, float Time = 0);

public sealed partial class PosedBody
{
    /// <summary>Each panel of the skirt swings out as far as knees and feet push it, and streams with the air.</summary>
    private void TakeRobe(Air air)
    {
        var pelvis = Turn(BodyBone.Pelvis);
        var back = Quaternion.Inverse(pelvis);
        Vector3 Inside(Vector3 point) => Vector3.Transform(point - Joint(BodyBone.Pelvis), back);
        Vector3 Toe(BodyBone foot) => Inside(Joint(foot) + Vector3.Transform(new Vector3(0, -0.04f, 0.13f), Turn(foot)));
        Vector3[] knees = [Inside(Joint(BodyBone.ShinL)), Inside(Joint(BodyBone.ShinR))];
        Vector3[] feet = [Inside(Joint(BodyBone.FootL)), Inside(Joint(BodyBone.FootR)), Toe(BodyBone.FootL), Toe(BodyBone.FootR)];
        var stream = Vector3.Transform(air.Stream, back);
        // On someone who lies the skirt does not hang as a bell, it falls upon the legs.
        float standing = Math.Clamp(Vector3.Transform(Vector3.UnitY, pelvis).Y * 1.6f, 0, 1);

        for (int i = 0; i < 6; i++)
        {
            BodyBone robe = BodyBone.Robe + i, hem = BodyBone.Hem + i;
            var way = BodyFrame.RobeDirection(i);
            var hinge = Vector3.Cross(Vector3.UnitY, way);

            // All angles are measured outward from hanging straight down.
            float Pushed(Vector3 from, IEnumerable<Vector3> by, float room) => by.Max(joint =>
            {
                // A knee between two panels must push both of them as if it stood right before each.
                float ahead = Vector3.Dot(joint, way) * 1.35f, around = new Vector2(joint.X, joint.Z).Length();
                float needed = MathF.Min(ahead, around) - Vector3.Dot(from, way) + room * (0.3f + 0.7f * standing);
                return MathF.Atan2(needed, MathF.Max(from.Y - joint.Y, 0.02f));
            });
            var cut = frame.Rest[(int)hem] - frame.Rest[(int)robe];
            float sewn = MathF.Atan2(Vector3.Dot(cut, way), -cut.Y), hang = float.Lerp(-0.12f, sewn, standing);
            float blown = Vector3.Dot(stream, way) * 0.05f + MathF.Sin(air.Time * 9 + i * 2.1f) * 0.012f * MathF.Min(stream.Length(), 6);

            var waist = Carried(robe, BodyBone.Pelvis);
            float upper = MathF.Max(Pushed(Inside(waist), knees, 0.105f), hang + Math.Clamp(blown, -0.16f, 0.5f));
            Put(robe, waist, pelvis * Quaternion.CreateFromAxisAngle(hinge, sewn - upper));

            var bend = Carried(hem, robe);
            float lower = MathF.Max(Pushed(Inside(bend), feet, 0.1f), hang * 0.5f + Math.Clamp(blown * 1.7f, -0.1f, 0.8f));
            // Cloth that reaches the ground spreads over it.
            float length = frame.Knee * 1.02f;
            if (bend.Y < length) lower = MathF.Max(lower, MathF.Acos(Math.Clamp((bend.Y - 0.01f) / length, 0, 1)) * standing);
            Put(hem, bend, pelvis * Quaternion.CreateFromAxisAngle(hinge, sewn * 0.5f - MathF.Min(lower, 1.5f)));
        }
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
            Put(bone, Carried(bone, above), Directions.Shortest(straight, Vector3.Normalize(wish)) * Turn(above));
        }
    }
}
