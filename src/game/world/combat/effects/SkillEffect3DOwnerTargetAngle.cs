/*
 * Plays up to three parts: one at the caster's hand, one that is thrown at the target or laid
 * there, and the hit. Init places the root and Play starts the parts. Throw only records the way
 * in flight; OnUpdate moves the second part along it and clears it on arrival.
 */
using System.Numerics;

namespace Lantern;

/// <summary>Leaves the hand, flies to the target and bursts there.</summary>
public partial class SkillEffect3DOwnerTargetAngle : SkillEffect3D
{
    private const float Flight = 0.1f;
    private const float EmptyFlight = 0.3f;
    /// <summary>
    /// How far the bolt goes straight ahead when there is no target.
    /// </summary>
    private const float EmptyWay = 2;

    public float baseAngle;

    /// <summary>In place of a motion, which each of a crowd's many bolts would make anew.</summary>
    private (Vector3 From, Vector3 To, double Since, float Seconds)? flight;

    public override void Init(Eff eff)
    {
        base.Init(eff);
        if (Caster is not { } caster) return;
        // One that cannot turn takes the yaw of its node less 180, so 270 gives 90, and baseAngle
        // does not count.
        Stand(SceneRoot, HandOf(caster), IsFixed(caster) ? caster.Node.LocalAngles.Y - 180 : FacingOf(caster) + baseAngle);
    }

    public override void Play()
    {
        // A flight left from the last use would pull the second part away from where it is laid
        // now.
        flight = null;
        objEffect.QXShow();
        if (objEffect2)
        {
            var flies = SkillUtil.GetDefByIDAndLevel(EFF!.skill_type, 1) is { _t_effect_move_flag: 1 };
            if (flies && Caster is { } caster) Throw(objEffect2, caster);
            else PlaceAtTarget(objEffect2, Node.LocalAngles);
            objEffect2.QXShow();
        }
        // The hit needs a living target; the second part can also go to an empty place.
        if (objEffect3 && Target)
        {
            PlaceAtTarget(objEffect3, Node.LocalAngles);
            objEffect3.QXShow();
        }
        base.Play();
    }

    protected override void OnUpdate()
    {
        if (flight is not var (from, to, since, seconds) || !objEffect2) return;
        // After 0.05 of 0.1 seconds the share is 0.5, halfway. The cap keeps a late frame from
        // overshooting and makes the test for exactly 1 hold.
        var share = MathF.Min(1, (float)(Clock.RealNow - since) / seconds);
        objEffect2.Position = Vector3.Lerp(from, to, share);
        if (share == 1) flight = null;
    }

    private static Vector3 HandOf(Player3D caster) =>
        caster.mPlayer3DRenderComponent.OrNull()?.playerAnimator.OrNull()?.skillPoint.OrNull()?.Position ?? caster.Node.Position;

    /// <summary>Some monsters cannot turn.</summary>
    private static bool IsFixed(Player3D caster) =>
        caster.mObjectType == InterGhost.GHOST_TYPE_MONSTER && Global.mInterClient.OrNull()?.mMap.Ghost(caster.mID) is { } record
        && JsonDB.Get_mondefDB(record.mMonsterTypeID) is { _can_turn: 0 };

    private void Throw(Node part, Player3D caster)
    {
        part.SetParent(SceneRoot);
        var from = HandOf(caster);
        // The goal takes the height of the hand, so the bolt flies level: from a height of 1.5 to
        // a target at (4, 0, 6) it ends at (4, 1.5, 6).
        var goal = Target is { } target ? target.Node.Position with { Y = from.Y } : from + Node.Forward * EmptyWay;
        part.Place(from, Angles.Looking(goal - from));
        // The goal is fixed here; a target that moves on is not followed.
        flight = (from, goal, Clock.RealNow, Target ? Flight : EmptyFlight);
    }
}
