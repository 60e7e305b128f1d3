using System.Numerics;

namespace Lantern.Engine;

public sealed partial class Animator
{
    private static readonly List<Animator> All = [];
    private static IDisposable? work;

    private Rig? rig;
    private Quaternion[] before = [];
    private Vector4 bodyBefore;
    private float blendLength;
    private float blendLeft;
    private int posed = -1;

    private bool Wanted => Culling == AnimatorCulling.Nothing || rig!.Seen;

    protected override void OnEnable()
    {
        work ??= Scene.On(FramePhase.Animation, RunAll);
        if (!All.Contains(this)) All.Add(this);
    }

    protected override void OnDisable()
    {
        if (All.Exists(animator => animator.Running)) return;
        All.Clear();
        work?.Dispose();
        work = null;
    }

    /// <summary>The rig asks when it is about to be drawn and has not been posed in this frame.</summary>
    internal void Pose(float seconds)
    {
        if (posed == Clock.Frame || !rig || !Ready) return;
        posed = Clock.Frame;
        if (controller!.Moves[current] is not { } clip) return;
        var body = clip.Sample(rig.Pose, time);
        if (blendLeft > 0)
        {
            var old = blendLeft / blendLength;
            old = old * old * (3 - 2 * old);
            for (var i = 0; i < before.Length; i++) rig.Pose[i] = Turns.Blend(rig.Pose[i], before[i], old);
            body = Vector4.Lerp(body, bodyBefore, old);
        }
        rig.Shift = new Vector3(body.X, body.Y, body.Z);
        rig.Lids = body.W;
        rig.Apply(seconds);
    }

    protected override void OnDestroy() => rig = null;

    private static void RunAll()
    {
        var count = All.Count;
        for (var i = 0; i < count && i < All.Count; i++)
        {
            if (!All[i].Running) continue;
            try
            {
                All[i].Advance(Clock.Delta);
            }
            catch (Exception error)
            {
                Log.Error(error, All[i]);
            }
        }
        All.RemoveAll(static animator => !animator.Running);
    }

    private void Advance(float seconds)
    {
        if (!Ready) return;
        if (!rig) FindRig();
        AdvanceStates(seconds);
        blendLeft = MathF.Max(0, blendLeft - seconds);
        if (rig && Wanted) Pose(seconds);
    }

    private void FindRig()
    {
        rig = Node.Get<Rig>();
        if (rig) rig.Mover = this;
    }

    /// <summary>The pose of this moment, from which the next movement fades in.</summary>
    private void KeepPose(float blend)
    {
        (blendLength, blendLeft) = (blend, blend);
        if (!rig || blend <= 0 || posed < 0) return;
        if (before.Length != rig.Pose.Length) before = new Quaternion[rig.Pose.Length];
        rig.Pose.CopyTo(before, 0);
        bodyBefore = new Vector4(rig.Shift, rig.Lids);
    }
}
