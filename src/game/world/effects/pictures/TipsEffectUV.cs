namespace Lantern;

/// <summary>Plays pictures of the interface that are numbered one after another, with a pause between rounds if wanted.</summary>
public sealed class TipsEffectUV : Component
{
    public enum SpriteType
    {
        UIsprite,

        /// <summary>Sprites that somebody else changes; only time passes.</summary>
        Other,
    }

    public SpriteType mSpriteType;
    public List<Sprite> mEffectSprites = [];

    /// <summary>Names are this and a number from 0 to <see cref="mCount"/>.</summary>
    public string mHead = "";
    public int mCount;

    /// <summary>Seconds of one picture.</summary>
    public float mSpeed;
    public bool mIsMakePixelPerfect;
    public bool mDelay;
    public float mDelayTime;

    /// <summary>Seconds of a round; 0 for no end.</summary>
    public float mEffectPlayTimeCount;

    private int mEffectFrame;
    private float mEffectTime;
    private float mEffectPlayTime;

    protected override void OnUpdate()
    {
        mEffectTime += Clock.RealDelta;
        if (mEffectPlayTimeCount <= 0 || mEffectPlayTime < mEffectPlayTimeCount)
        {
            if (mEffectTime < mSpeed) return;
            mEffectPlayTime += mEffectTime;
            mEffectTime = 0;
            if (mSpriteType == SpriteType.UIsprite) ShowNext();
            mEffectFrame = mEffectFrame < mCount ? mEffectFrame + 1 : 0;
        }
        else if (mDelay)
        {
            var over = mEffectTime >= mDelayTime;
            if (over) mEffectTime = mEffectPlayTime = 0;
            if (mSpriteType != SpriteType.UIsprite) return;
            foreach (var sprite in mEffectSprites) sprite.Node.SetActive(over);
        }
    }

    private void ShowNext()
    {
        foreach (var sprite in mEffectSprites)
        {
            sprite.SpriteName = mHead + mEffectFrame;
            if (mIsMakePixelPerfect) sprite.MakePixelPerfect();
        }
    }
}
