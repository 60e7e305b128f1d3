/*
 * Runs one fade in and out in small steps of alpha. PlayEffect shows the node and starts from
 * zero, even in the middle of a fade; OnUpdate then steps by real time until alpha is back at 0
 * and hides the node.
 */
using System.Numerics;

namespace Lantern;

/// <summary>A picture that lights up and fades once, to draw the eye to a tab.</summary>
public sealed class TabEffect : Component
{
    public enum EffectStatus
    {
        FadeIn,
        FadeOut,
    }

    private const float Size = 175;

    public EffectStatus mEffectStatus;
    public Node? childQuad;

    /// <summary>Seconds of a step, and how much each changes.</summary>
    public float mFadeInSp = 0.01f;
    public float mFadeOutSp = 0.03f;
    public float mFadeInSize = 0.1f;

    private Renderer? quad;
    private float alpha;
    private float sinceStep;
    private bool playing;

    public void PlayEffect()
    {
        Node.QXShow();
        Node.LocalScale = new Vector3(Size, Size, 1);
        (mEffectStatus, sinceStep, playing) = (EffectStatus.FadeIn, 0, true);
        Show(0);
    }

    protected override void OnCreate() => quad = childQuad.OrNull()?.Get<Renderer>();

    protected override void OnUpdate()
    {
        if (!playing) return;
        var fadesIn = mEffectStatus == EffectStatus.FadeIn;
        sinceStep += Clock.RealDelta;
        if (sinceStep <= (fadesIn ? mFadeInSp : mFadeOutSp)) return;
        // The surplus is dropped, so a frame makes one step at most: at 60 frames a second, fading
        // in steps every frame and fading out every second one.
        sinceStep = 0;
        Show(alpha + (fadesIn ? mFadeInSize : -mFadeInSize));
        if (fadesIn && alpha >= 1) mEffectStatus = EffectStatus.FadeOut;
        // Tests the state from before the step, so the step that reaches 1 does not end the
        // effect.
        if (fadesIn || alpha > 0) return;
        playing = false;
        Node.QXHide();
    }

    private void Show(float value)
    {
        alpha = Math.Clamp(value, 0, 1);
        if (quad && quad.Material is { } own) own.Values.Set("_MainColor", new Vector4(1, 1, 1, alpha));
    }
}
