/*
 * Moves the numbers of blows by working out place, size and alpha from their age in each update.
 * HurtOwn, Hurt and HurtBadly pick a flight through Launch, which sets the age back to 0. OnUpdate
 * adds the time of the frame and runs the step for that flight. The steps divide their time with
 * Share, and FadeAway calls EndStage when the number is gone.
 */
using System.Numerics;

namespace Lantern;

// A melee starts a number in every frame, so these follow from their age and need no motions, which would be left to the collector.
public partial class RisingText
{
    private enum Flight
    {
        None,
        Own,
        Arc,
        Stamp,
    }

    private Flight flight;
    private float age;

    /// <summary>From where it began to where it moves first.</summary>
    private Vector3 leap;

    protected override void OnUpdate()
    {
        if (flight == Flight.None) return;
        age += Clock.RealDelta;
        switch (flight)
        {
            case Flight.Own: Sink(); break;
            case Flight.Arc: Fall(); break;
            default: Stamp(); break;
        }
    }

    private void HurtOwn() => Launch(Flight.Own, 1.5f, new Vector3(Dice.Next(-100, 100), -50, 0));

    private void Hurt()
    {
        var aside = RisingTextDir switch { LabelDir.Left => -100, LabelDir.Right => 100, _ => 0 };
        Launch(Flight.Arc, 2, new Vector3(aside, Dice.Next(90, 110), 0));
    }

    private void HurtBadly()
    {
        Launch(Flight.Stamp, 2, new Vector3(0, Dice.Next(20, 150), 0));
        // Stamp changes only size and alpha, so the place is set once, here.
        Node.LocalPosition = Posv3 + leap;
    }

    private void Launch(Flight kind, float scale, Vector3 way) => (flight, age, leap, Node.LocalScale) = (kind, 0, way, new Vector3(scale));

    private void Sink()
    {
        Node.LocalPosition = Posv3 + leap * Share(1);
        FadeAway(0.6f, after: 0.4f);
    }

    /// <summary>Springs up from the wound and falls to one side.</summary>
    private void Fall()
    {
        // Shrinks from 2 to 1.1 in the first 0.15 seconds; the next line brings it back to 2 by
        // 0.25, when the fall begins.
        var scale = float.Lerp(2, 1.1f, Ease.InCubic.At(Share(0.15f)));
        Node.LocalScale = new Vector3(float.Lerp(scale, 2, Share(0.1f, after: 0.15f)));
        var fallen = Share(1, after: 0.25f);
        // With a leap of 100 aside it lands 230 aside and 100 below HeadPosv3.
        var end = HeadPosv3 + new Vector3(2.3f * leap.X, -100, 0);
        // The last term bends the straight way into an arc: it is 0 at both ends and largest
        // halfway, where a leap.Y of 100 gives 4 * 100 * 0.5 * 0.5 = 100.
        Node.LocalPosition = Vector3.Lerp(Posv3 + leap * Share(0.15f), end, fallen) + new Vector3(0, 4 * leap.Y * fallen * (1 - fallen), 0);
        // Gone at 1.25 seconds, just when the fall ends.
        FadeAway(0.3f, after: 0.95f);
    }

    private void Stamp()
    {
        // From 2 to 4.5 within 0.1 seconds, then down to 2.5 by 0.15.
        Node.LocalScale = new Vector3(float.Lerp(float.Lerp(2, 4.5f, Share(0.1f)), 2.5f, Share(0.05f, after: 0.1f)));
        FadeAway(0.3f, after: 0.65f);
    }

    private void FadeAway(float seconds, float after)
    {
        var gone = Share(seconds, after);
        SetTextAlpha(1 - gone);
        if (gone >= 1) EndStage();
    }

    /// <summary>
    /// The part of a phase that has passed, 0 before it and 1 after it. For 0.3 seconds after 0.95,
    /// an age of 1.1 gives 0.5.
    /// </summary>
    private float Share(float seconds, float after = 0) => Math.Clamp((age - after) / seconds, 0, 1);
}
