using System.Numerics;

namespace Lantern.Forge;

/// <summary>Moves a <see cref="Creature"/>: it breathes when it stands and gallops when it runs.</summary>
public sealed class CreaturePose(Creature creature)
{
    private const int Count = (int)BeastBone.Count;

    // When each foot lands, as a share of the round. The hind legs push one after the other, the fore legs catch.
    private static readonly float[] Landing = [0.5f, 0.62f, 0.0f, 0.12f];
    // How long a foot stays on the ground.
    private const float Stance = 0.36f;

    private readonly Vector3[] joints = new Vector3[Count];
    private readonly Quaternion[] turns = new Quaternion[Count];

    public Matrix4x4[] Matrices { get; } = new Matrix4x4[Count];

    /// <summary>Where a rider's pelvis goes.</summary>
    public Matrix4x4 Seat => Matrix4x4.CreateTranslation(0, creature.Beast.Shoulder * 0.86f + creature.Beast.Belly * 1.15f, -0.04f)
        * Matrices[(int)BeastBone.Chest];

    public void Idle(float time)
    {
        float breath = MathF.Sin(time * 1.9f);
        TakeBody(breath * 0.004f, 0, breath * 0.6f, breath * 2, 4 * MathF.Sin(time * 0.7f), 12 * MathF.Sin(time * 1.3f));
        for (int leg = 0; leg < 4; leg++) TakeLeg(leg, Vector3.Zero, 0);
        Finish();
    }

    /// <param name="round">From 0 to 1 for one gallop.</param>
    public void Run(float round)
    {
        float size = creature.Beast.Shoulder, reach = 0.36f * size;
        var (wave, other) = MathF.SinCos(round * MathF.Tau);
        TakeBody((0.045f * other + 0.03f) * size, -8 * wave, 10 * wave, -8 * other, 0, 30);
        for (int leg = 0; leg < 4; leg++)
        {
            float t = round - Landing[leg];
            t -= MathF.Floor(t);
            // On the ground the foot sweeps back; in the air it is folded up and thrown forward.
            float swing = (t - Stance) / (1 - Stance), lift = t < Stance ? 0 : MathF.Sin(swing * MathF.PI);
            float z = t < Stance ? float.Lerp(reach, -reach, t / Stance) : float.Lerp(-reach, reach, BodyFrame.Smooth(swing));
            TakeLeg(leg, new Vector3(0, lift * 0.26f * size, z), 60 * lift);
        }
        Finish();
    }

    /// <summary>All in degrees but the height.</summary>
    private void TakeBody(float height, float rump, float chest, float nod, float look, float tail)
    {
        Put(BeastBone.Root, Vector3.Zero, Quaternion.Identity);
        Put(BeastBone.Rump, creature.Rest[(int)BeastBone.Rump] + new Vector3(0, height, 0), Pitch(rump));
        Follow(BeastBone.Chest, BeastBone.Rump, Pitch(chest));
        Follow(BeastBone.Neck, BeastBone.Chest, Pitch(nod - chest * 0.5f));
        Follow(BeastBone.Head, BeastBone.Neck, Quaternion.CreateFromYawPitchRoll(look * MathF.PI / 180, -nod * 0.02f, 0));
        Follow(BeastBone.TailTop, BeastBone.Rump, Pitch(tail));
        Follow(BeastBone.TailEnd, BeastBone.TailTop, Pitch(tail * 0.7f));
    }

    private void TakeLeg(int leg, Vector3 shift, float fold)
    {
        bool fore = leg < 2;
        var top = BeastBone.Legs + leg * 3;
        Vector3 hip = creature.Rest[(int)top], knee = creature.Rest[(int)top + 1], foot = creature.Rest[(int)top + 2], goal = foot + shift;
        Follow(top, fore ? BeastBone.Chest : BeastBone.Rump, Quaternion.Identity);
        var at = joints[(int)top];
        // Fore legs bend forward at the middle joint, hind legs backward.
        var middle = Joints.Bend(at, ref goal, Vector3.Distance(hip, knee), Vector3.Distance(knee, foot), new Vector3(0, 0, fore ? 1 : -1));
        Put(top, at, Joints.Shortest(Vector3.Normalize(knee - hip), Vector3.Normalize(middle - at)));
        Put(top + 1, middle, Joints.Shortest(Vector3.Normalize(foot - knee), Vector3.Normalize(goal - middle)));
        Put(top + 2, goal, Pitch(fold));
    }

    private static Quaternion Pitch(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, degrees * MathF.PI / 180);

    private void Put(BeastBone bone, Vector3 joint, Quaternion turn) => (joints[(int)bone], turns[(int)bone]) = (joint, turn);

    private void Follow(BeastBone bone, BeastBone parent, Quaternion turn)
    {
        var offset = creature.Rest[(int)bone] - creature.Rest[(int)parent];
        Put(bone, joints[(int)parent] + Vector3.Transform(offset, turns[(int)parent]), turns[(int)parent] * turn);
    }

    private void Finish()
    {
        for (int i = 0; i < Count; i++)
            Matrices[i] = Matrix4x4.CreateTranslation(-creature.Rest[i]) * Matrix4x4.CreateFromQuaternion(turns[i]) * Matrix4x4.CreateTranslation(joints[i]);
    }
}
