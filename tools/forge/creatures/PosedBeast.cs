/*
 * Turns the poses of a four-legged creature into joints and turns for the baker. For each moment
 * asked of a clip, the callback takes a pose, which overwrites the joints and turns that are then
 * read through IPosed. Bones are placed from the rump outwards, because each one starts from the
 * finished place and turn of its parent. The legs are solved backwards from where the feet should
 * be.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Turns a <see cref="BeastPose"/> into turned bones.</summary>
public sealed class PosedBeast(Creature creature) : IPosed
{
    private readonly Vector3[] joints = new Vector3[(int)BeastBone.Count];
    /// <summary>
    /// Turns in the space of the whole creature, not relative to the parent.
    /// </summary>
    private readonly Quaternion[] turns = new Quaternion[(int)BeastBone.Count];

    public IReadOnlyList<int> Parents => Creature.Parents;

    public Quaternion Whole { get; private set; } = Quaternion.Identity;

    public Vector3 Shift => joints[(int)BeastBone.Rump] - creature.Rest[(int)BeastBone.Rump];

    public float Lids => 1;

    public Quaternion TurnOf(int bone) => turns[bone];

    public AnimationClip[] Bake()
    {
        var size = creature.Beast.Shoulder;
        // The length of the run and the divisor of its time must be the same, so that one clip is
        // exactly one round. A shoulder height of 1 gives 0.54 seconds.
        return
        [
            MotionBaker.Bake("idle", 4, true, 0, this, time => Take(BeastMoves.Idle(time / 4))),
            // Long legs take longer steps.
            MotionBaker.Bake("run", 0.32f + 0.22f * size, true, 0, this, time => Take(BeastMoves.Run(time / (0.32f + 0.22f * size)))),
            .. BeastMoves.Once.Select(move =>
                MotionBaker.Bake(move.Name, move.Length, false, move.Impact, this, time => Take(move.At(time)))),
        ];
    }

    public void Take(in BeastPose pose)
    {
        // Distances in a pose are shares of the shoulder height, so one set of moves fits
        // creatures of every size.
        var size = creature.Beast.Shoulder;
        Whole = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, pose.Fall * MathF.PI / 180);
        Put(BeastBone.Root, Vector3.Zero, Quaternion.Identity);
        Put(BeastBone.Rump, creature.Rest[(int)BeastBone.Rump] + pose.Body * size, Pitch(pose.Rump));
        Follow(BeastBone.Chest, BeastBone.Rump, Pitch(pose.Chest));
        // Takes back half of the chest's pitch: with the chest at 20 and no nod, the neck is left
        // at 10 over the rump.
        Follow(BeastBone.Neck, BeastBone.Chest, Pitch(pose.Nod - pose.Chest * 0.5f));
        // The factor 0.02 is in radians for each degree of nod. A nod of 30 turns the head back by
        // 0.6, about 34 degrees, and so keeps it nearly level.
        Follow(BeastBone.Head, BeastBone.Neck, Quaternion.CreateFromYawPitchRoll(pose.Look * MathF.PI / 180, -pose.Nod * 0.02f, 0));
        Follow(BeastBone.TailTop, BeastBone.Rump, Pitch(pose.Tail));
        Follow(BeastBone.TailEnd, BeastBone.TailTop, Pitch(pose.Tail * 0.7f));
        TakeLeg(0, pose.ForeL * size, pose.FoldFore);
        TakeLeg(1, pose.ForeR * size, pose.FoldFore);
        TakeLeg(2, pose.HindL * size, pose.FoldHind);
        TakeLeg(3, pose.HindR * size, pose.FoldHind);
    }

    private void TakeLeg(int leg, Vector3 shift, float fold)
    {
        bool fore = leg < 2;
        var top = BeastBone.Legs + leg * 3;
        // The goal is measured from the foot's rest and not from the hip, so a foot without a
        // shift stays planted while the body moves.
        Vector3 hip = creature.Rest[(int)top], knee = creature.Rest[(int)top + 1], foot = creature.Rest[(int)top + 2], goal = foot + shift;
        // Needed for the place of the joint only; the turn is overwritten below.
        Follow(top, fore ? BeastBone.Chest : BeastBone.Rump, Quaternion.Identity);
        var at = joints[(int)top];
        // Fore legs bend forward at the middle joint, hind legs backward.
        var middle = Joints.Bend(at, ref goal, Vector3.Distance(hip, knee), Vector3.Distance(knee, foot), new Vector3(0, 0, fore ? 1 : -1));
        // Bend may have moved the goal, so the shin and the foot use it only from here on.
        Put(top, at, Directions.Shortest(Vector3.Normalize(knee - hip), Vector3.Normalize(middle - at)));
        Put(top + 1, middle, Directions.Shortest(Vector3.Normalize(foot - knee), Vector3.Normalize(goal - middle)));
        // A lifted foot hangs down.
        var lifted = Math.Clamp(shift.Y / creature.Beast.Shoulder / 0.26f, 0, 1);
        // The shift is already scaled, hence the division. The foot hangs by 60 degrees at 0.26
        // shoulder heights and by 30 at half of that, unless the fold asks for more.
        Put(top + 2, goal, Pitch(MathF.Max(fold, 60 * lifted)));
    }

    private static Quaternion Pitch(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, degrees * MathF.PI / 180);

    private void Put(BeastBone bone, Vector3 joint, Quaternion turn) => (joints[(int)bone], turns[(int)bone]) = (joint, turn);

    /// <summary>
    /// The parent must have been put in this same pose, or the bone hangs from the place of the
    /// last one.
    /// </summary>
    private void Follow(BeastBone bone, BeastBone parent, Quaternion turn)
    {
        var offset = creature.Rest[(int)bone] - creature.Rest[(int)parent];
        Put(bone, joints[(int)parent] + Vector3.Transform(offset, turns[(int)parent]), turns[(int)parent] * turn);
    }
}
