namespace Lantern;

/// <summary>A frame that pulses in real time. Its layout is <c>role-pulse</c>.</summary>
public sealed partial class AttributeItemTip : Component
{
    private const float Pace = 0.2f;

    private static readonly string[] Frames = ["0001", "0002", "0003", "0004"];

    private int mItemTipFrame = 1;
    private float mFrame = Pace;

    protected override void OnUpdate()
    {
        mFrame += Clock.RealDelta;
        if (mFrame < Pace) return;
        mItemTip.SpriteName = Frames[mItemTipFrame - 1];
        (mItemTipFrame, mFrame) = (mItemTipFrame % Frames.Length + 1, 0);
    }
}
