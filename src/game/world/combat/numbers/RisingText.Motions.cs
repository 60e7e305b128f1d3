/*
 * Starts the motions of healing, skill pictures and experience. Most steps are motions with a
 * delay, set up together in one call, and the last one calls EndStage through Then. Experience
 * runs in the routine Rise instead, which fades the text in steps and then calls EndStage itself.
 */
using System.Collections;
using System.Numerics;

namespace Lantern;

// How each kind moves. Places count in the layer that it lies in.
public partial class RisingText
{
    private const long Large = 10000;

    private static readonly Vector3 ExperienceEnd = new(510, -300, -2);
    private static readonly Vector3 ScreenEnd = new(330, 420, 0);

    private static Random Dice => Chance.Source;

    private void Heal()
    {
        (reviseX, reviseY) = (Dice.NextSingle() * 60 - 20, 40);
        Node.LocalPosition += new Vector3(reviseX, reviseY, 0);
        Grow(ScaleX * 1.2f, 0.5f).With(Ease.OutElastic);
        // Starts at 1 second, well after the growth that ends at 0.5, so the two do not pull at
        // the scale together.
        Grow(0.1f, 0.2f).After(1).Then(EndStage);
    }

    private void FlyOverHead()
    {
        Node.LocalScale = new Vector3(ScaleX);
        Grow(ScaleX * 1.2f, 0.1f);
        Grow(ScaleX, 0.1f).After(0.1f);
        // Runs beside the two changes of size, which are over after 0.2 of its 1.2 seconds.
        Motion.Move(Node, Posv3 + new Vector3(0, 100, 0), 1.2f).Then(EndStage);
    }

    private void FlyOverScreen()
    {
        // One with an animation of its own is switched off at its end.
        if (Node.Get<Animator>() is not { Destroyed: false } animator) Motion.Move(Node, ScreenEnd, 1).Then(EndStage);
        else
        {
            animator.Enabled = true;
            animator.Play(0);
        }
    }

    private void GainExperience()
    {
        if (Node.Active) rising = StartRoutine(Rise());
    }

    private IEnumerator Rise()
    {
        // Seconds before the number sets off: 0 for a small one, 0.3 for one of 10000 or more, and
        // 0.65 if the slider is on show too.
        var start = 0f;
        if (num >= Large)
        {
            if (Global.uiMsgReceive is { Destroyed: false, mIsShowSliderUI: true })
            {
                // Keeps it unseen until the delayed growth begins.
                Node.LocalScale = default;
                start = 0.35f;
            }
            Grow(3, 0.15f).After(start);
            Grow(1, 0.15f).After(start + 0.15f);
            start += 0.3f;
        }
        Motion.Move(Node, ExperienceEnd, 1).After(start);
        // The fade begins on the way: a small number first pales at about 0.6 seconds, while its
        // move takes 1.
        yield return Wait.Seconds(num >= Large ? 0.8f : 0.5f);
        // From full alpha this takes about half a second. It also ends when the label is gone, so
        // EndStage is still reached.
        while (labelPane && labelPane.Alpha > 0)
        {
            yield return Wait.Seconds(0.1f);
            SetTextAlpha(labelPane.Alpha - 0.2f);
        }
        EndStage();
    }

    private Motion Grow(float scale, float seconds) => Motion.Scale(Node, new Vector3(scale), seconds);
}
