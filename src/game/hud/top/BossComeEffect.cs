/*
 * Plays the icon's scaling whenever the banner is enabled and hides the banner after three seconds
 * of real time.
 */
using System.Collections;

namespace Lantern;

/// <summary>The banner before a great monster. It leaves by itself.</summary>
public sealed class BossComeEffect : Component
{
    private static readonly Wait Stay = Wait.RealSeconds(3);

    public TweenScale mIconAnim = null!;

    private Routine? mHideCor;

    public IEnumerator HideSelf()
    {
        yield return Stay;
        Node.SetActive(false);
    }

    protected override void OnEnable()
    {
        mIconAnim.PlayForward();
        mIconAnim.ResetToBeginning();
        // A wait left from an earlier showing would hide the new one too soon.
        mHideCor?.Stop();
        mHideCor = StartRoutine(HideSelf());
    }
}
