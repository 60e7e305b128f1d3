/*
 * Moves small quest ornaments: the hand and the mark swing without end from their first frame,
 * while the notice runs once. TaskAnimation fades in by OnFixed, is told to close by a timer, and
 * then fades out and destroys its node.
 */
using System.Numerics;

namespace Lantern;

/// <summary>A hand that points again and again.</summary>
public sealed partial class TaskTipsHand : Component
{
    protected override void OnFirstFrame() => Motion.Move(mHandPoint, new Vector3(-140, 0, 0), 0.7f).Loops(-1, thereAndBack: true);
}

/// <summary>A mark that hops over what is being followed.</summary>
public sealed partial class TaskTraceController : Component
{
    protected override void OnFirstFrame() => Motion.Move(mIndicate, new Vector3(0, 78, 0), 0.5f).Loops(-1, thereAndBack: true);
}

/// <summary>A notice that slides in, stays for a moment and fades away.</summary>
public sealed partial class TaskAnimation : Component
{
    /// <summary>
    /// Sums of float steps may miss 1 and 0 exactly, so the fades end just short of them.
    /// </summary>
    private const float Shown = 0.999f, Gone = 0.001f;

    /// <summary>For scripts.</summary>
    public float mTaskAnimTime;
    public int mTaskAnimCount;

    public bool mShowFlag;
    public bool mCloseFlag;

    private Motion? tweenMoveTo;

    public void CloseTips()
    {
        mCloseFlag = true;
        Slide(30);
    }

    protected override void OnFirstFrame()
    {
        mAnimSprite.Alpha = 0;
        mAnimSprite.Node.LocalPosition = new Vector3(25, 0, 0);
        Slide(50);
        After(1.5f, CloseTips);
    }

    protected override void OnFixed()
    {
        // Fading in goes first: a CloseTips that comes early only sets its flag, and fading out
        // waits for full sight.
        if (!mShowFlag)
        {
            mAnimSprite.Alpha += 2 * Clock.FixedStep;
            mShowFlag = mAnimSprite.Alpha >= Shown;
        }
        else if (mCloseFlag)
        {
            mAnimSprite.Alpha -= 2 * Clock.FixedStep;
            if (mAnimSprite.Alpha <= Gone) Node.Destroy();
        }
    }

    protected override void OnDestroy() => tweenMoveTo?.Kill();

    private void Slide(float x)
    {
        // Two moves at once would pull the same node to different places.
        tweenMoveTo?.Kill();
        tweenMoveTo = Motion.Move(mAnimSprite.Node, new Vector3(x, 0, 0), 0.5f);
    }
}
