namespace Lantern;

/// <summary>Drives something of its node along a curve: once, again and again, or to and fro.</summary>
public class EffectFunction : Component
{
    public enum EffectFunctionPlayMode
    {
        Once,
        Loop,
        PingPong,
    }

    public EffectFunctionPlayMode mPlayMode;

    /// <summary>Seconds of one pass, and before the first.</summary>
    public float mDuration = 1;
    public float mDelayTime;

    /// <summary>From the progress of a pass to the share that is handed on.</summary>
    public Curve mCurve = Curve.Straight;

    /// <summary>Passes run backwards.</summary>
    public bool mReverse;
    public bool mIgnoreTimeScale = true;
    public bool mPause;

    /// <summary>Progress and curve value of this moment, both from 0 to 1.</summary>
    public float mProgress { get; private set; }

    public float mCurveValue { get; private set; }

    /// <summary>A pass has ended in this frame.</summary>
    public bool mResPlay { get; private set; }

    private double? start;
    private float elapsed;

    private bool Ended => mReverse ? mProgress <= 0 : mProgress >= 1;

    public virtual void UpdateFun() { }

    protected override void OnUpdate()
    {
        if (mPause) return;
        var now = mIgnoreTimeScale ? Clock.RealNow : Clock.Now;
        if (start is null) (start, elapsed, mProgress) = (now + mDelayTime, 0, mReverse ? 1 : 0);
        if (now < start) return;
        mResPlay = Ended;
        if (mResPlay && !BeginNext()) return;
        elapsed += mIgnoreTimeScale ? Clock.RealDelta : Clock.Delta;
        mProgress = mDuration > 0 ? Math.Clamp((mReverse ? mDuration - elapsed : elapsed) / mDuration, 0, 1) : mReverse ? 0 : 1;
        mCurveValue = mCurve.Evaluate(mProgress);
        UpdateFun();
    }

    /// <summary>Plays again when it is switched on the next time.</summary>
    protected void Rewind() => (mPause, mProgress, start) = (false, 0, null);

    private bool BeginNext()
    {
        elapsed = 0;
        if (mPlayMode == EffectFunctionPlayMode.Once) (mPause, start) = (true, null);
        else if (mPlayMode == EffectFunctionPlayMode.PingPong) mReverse = !mReverse;
        return !mPause;
    }
}
