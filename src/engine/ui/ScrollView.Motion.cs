namespace Lantern.Engine;

public sealed partial class ScrollView
{
    /// <summary>Stops all motion and shows the start of the content.</summary>
    public void ResetPosition() => DisableSpring();

    /// <summary>Takes the place that its scroll bars say.</summary>
    public void UpdatePosition() { }

    /// <summary>A push, as from the wheel.</summary>
    public void Scroll(float delta) { }

    public void DisableSpring() { }

    /// <summary>Brings overscrolled content back; answers whether it had to.</summary>
    public bool RestrictWithinBounds(bool instant) => false;
}
