/*
 * Plays the flash of a press and shows named lights, which either stay or vanish after half a
 * second.
 */
namespace Lantern;

/// <summary>The flash of a press, and lights that point at a skill.</summary>
public sealed partial class RotaryButton
{
    private const float Glimpse = 0.5f;

    private readonly EffectSet lights = new();
    private DelayedCall? countDownCor;

    public void PlayEffect()
    {
        effect.SetActive(true);
        foreach (var tween in effect.GetAllBelow<Tween>())
        {
            // Rewound first, so a press during a running flash starts it over.
            tween.ResetToBeginning();
            tween.PlayForward();
        }
    }

    public void HideEffect() => effect.SetActive(false);

    /// <param name="needHide">Only for a moment.</param>
    public void ShowParticleEffect(string name, bool needHide)
    {
        particleEffectParent.SetActive(true);
        lights.Play(name, particleEffectParent);
        // Otherwise a light shown 0.3 seconds after another would be hidden by the older timer
        // after only 0.2.
        countDownCor?.Cancel();
        if (needHide && Node.Active) countDownCor = After(Glimpse, countDownHide);
    }

    private void countDownHide() => particleEffectParent.SetActive(false);
}
