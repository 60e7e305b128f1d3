namespace Lantern;

/// <summary>A glass ball that fills up to a percentage, with ripples on the surface.</summary>
public sealed partial class PubPercentageData : Component
{
    private const float Empty = 0.02f;

    /// <summary>Of its height, each second.</summary>
    private const float FillSpeed = 0.6f;

    public float speed = 1;

    public int targetNumValue { get; private set; }

    public void SetPercentageNum(int num)
    {
        targetNumValue = Math.Clamp(num, 0, 100);
        if (targetNumValue == 0) Show(0);
    }

    public void SetSpeed(float speedNum) => speed = speedNum > 0 ? speedNum : 1;

    public void SetHighColor(int R, int G, int B, int A) => high_spr.Colour = QXUtil.BuildColor(R, G, B, A);

    public void SetRippleColor(int R, int G, int B) => ripple_spr.Colour = QXUtil.BuildColor(R, G, B, 255);

    public void SetDepth(int depth) => (high_spr.Depth, ripple_spr.Depth) = (depth, depth + 1);

    protected override void OnCreate() => Show(0);

    protected override void OnUpdate()
    {
        var (now, target) = (high_spr.FillAmount, targetNumValue / 100f);
        if (now == target) return;
        var step = FillSpeed * speed * Clock.Delta;
        Show(now < target ? Math.Min(target, now + step) : Math.Max(target, now - step));
    }

    /// <summary>The surface is as wide as the ball is there.</summary>
    private void Show(float level)
    {
        high_spr.FillAmount = level;
        var height = level * 2 - 1;
        ripple_spr.Node.SetActive(level is > Empty and < 1 - Empty);
        ripple_spr.Node.QXSetY(height * high_spr.Height / 2);
        ripple_spr.Width = (int)(high_spr.Width * MathF.Sqrt(1 - height * height));
    }
}
