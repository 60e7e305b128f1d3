namespace Lantern;

/// <summary>Fills a slider from one end to the other.</summary>
public sealed class SliderShower : Component
{
    private const float Dimmed = 0.4f;

    [Copied] public Slider? mUISlider;

    /// <summary>Dim until the slider is full.</summary>
    [Copied] public Sprite? mSpriteLabel;
    [Copied] public float time = 0.7f;

    public bool isStarting { get; private set; }

    public void Restart()
    {
        if (isStarting || !mUISlider) return;
        isStarting = true;
        if (mSpriteLabel) mSpriteLabel.Alpha = Dimmed;
        Motion.Value(this, 0, 1, time, share => mUISlider.Value = share).Then(() =>
        {
            isStarting = false;
            if (mSpriteLabel) mSpriteLabel.Alpha = 1;
        });
    }
}
