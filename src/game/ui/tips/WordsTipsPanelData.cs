using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>A few words on a bubble that sways until somebody hides it.</summary>
public sealed class WordsTipsPanelData : Component
{
    private const int Wider = 45;
    private const int Higher = 30;

    public Node? tween_tf;
    public Sprite? bg_spr;
    public Label? tips_lbl;

    public void Init(string text, Vector3 target, float duration)
    {
        SetText(text);
        SetTween(target, duration);
    }

    public void SetText(string text)
    {
        if (tips_lbl) tips_lbl.Text = text;
        StartRoutine(SetBgSize());
    }

    public IEnumerator SetBgSize()
    {
        yield return null;
        if (!bg_spr || !tips_lbl) yield break;
        bg_spr.Width = tips_lbl.Width + Wider;
        bg_spr.Height = tips_lbl.Height + Higher;
    }

    public void SetTween(Vector3 target, float duration)
    {
        if (!tween_tf) return;
        tween_tf.LocalPosition = Vector3.Zero;
        var sway = TweenPosition.Begin(tween_tf, duration, target);
        sway.Style = TweenStyle.PingPong;
    }

    public void PlaySound() => Global.OpenCloseSound();
}
