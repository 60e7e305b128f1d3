namespace Lantern;

/// <summary>Plays the motions of its node shortly after it was shown first.</summary>
public sealed class ResultAnimation : Component
{
    protected override void OnFirstFrame() => After(0.1f, () =>
    {
        foreach (var tween in Node.Components.OfType<Tween>())
        {
            tween.ResetToBeginning();
            tween.PlayForward();
        }
    });
}
