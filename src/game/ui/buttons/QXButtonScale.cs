using System.Numerics;

namespace Lantern;

/// <summary>A button that shrinks while it is pressed and springs back. A short tap plays the whole of it.</summary>
public sealed class QXButtonScale : Component, ITouched
{
    public Node? tweenTarget;
    public float minScale = 0.9f;
    public float duration = 0.15f;

    public bool isPressed { get; private set; }

    public bool ScaleUp { get; private set; }

    public bool ScaleDwon { get; private set; }

    public TweenScale? mScale { get; private set; }

    /// <summary>The scale at rest, as the layout has it.</summary>
    public Vector3 selfScale { get; private set; }

    void ITouched.OnPress(bool down)
    {
        isPressed = down;
        // A phase that runs looks at the button itself when it ends.
        if (!tweenTarget || ScaleDwon || ScaleUp) return;
        if (down) DownAnim();
        else UpAnim();
    }

    protected override void OnCreate()
    {
        if (!tweenTarget) tweenTarget = Node;
        selfScale = tweenTarget.LocalScale;
    }

    protected override void OnEnable() => ClearTween();

    protected override void OnDisable() => ClearTween();

    private void DownAnim()
    {
        ScaleDwon = true;
        Play(new Vector3(selfScale.X * minScale, selfScale.Y * minScale, 1), Anim1Over);
    }

    private void UpAnim()
    {
        ScaleUp = true;
        Play(selfScale, AnimOver);
    }

    private void Anim1Over()
    {
        ScaleDwon = false;
        if (!isPressed && !ScaleUp) UpAnim();
    }

    private void AnimOver() => ScaleUp = false;

    private void Play(Vector3 scale, Action over)
    {
        mScale = TweenScale.Begin(tweenTarget!, duration, scale);
        mScale.Method = Ease.InOut;
        mScale.Style = TweenStyle.Once;
        mScale.Delay = 0;
        mScale.Finished = over;
    }

    private void ClearTween()
    {
        isPressed = ScaleUp = ScaleDwon = false;
        if (mScale) mScale.Node.Remove(mScale);
        mScale = null;
        if (tweenTarget) tweenTarget.LocalScale = selfScale;
    }
}
