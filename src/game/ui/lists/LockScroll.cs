namespace Lantern;

/// <summary>The knob of the scroll bar keeps its size, however long the list is.</summary>
public sealed class LockScroll : Component
{
    [Copied] public float mScrollSize = 0.2f;
    [Copied] public bool mLockingSize = true;

    protected override void OnFirstFrame()
    {
        var bar = Node.Need<ScrollBar>();
        if (mLockingSize) bar.BarSize = mScrollSize;
        bar.LockSize = true;
    }
}
