using System.Collections;
using System.Numerics;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>An effect over the whole interface: it comes after a while, stays for a while, and may come again.</summary>
public sealed class UIEffectNode : Component
{
    private const string Pool = "UIEffectPool";

    public Node? effect;
    public Action? callback;
    public float mInterValTime;
    public float mDelayTime;

    private Routine? showing;

    /// <summary>The node goes back to its pool and may serve another effect before this one has been loaded.</summary>
    private int uses;

    /// <param name="delayTime">How long it stays; 0 or less: until somebody ends it.</param>
    /// <param name="intervalTime">Pause until it comes again; 0 or less: never.</param>
    public void SetEffect(
        string effectName, float delayTime, float intervalTime, float begin_delayTime, bool isScene, Action? callback)
    {
        (this.callback, mInterValTime, mDelayTime) = (callback, intervalTime, delayTime);
        if (Global.uiMsgReceive is { Destroyed: false } shell) Node.SetParent(isScene ? shell.sceneEffectPanel : shell.uiEffectPanel);
        Node.QXReset();
        showing?.Stop();
        var use = ++uses;
        if (effect && effect.Get<UIEffectController>().OrNull()?.effectName == effectName)
        {
            Begin(begin_delayTime);
            return;
        }
        effect.OrNull()?.Destroy();
        effect = null;
        UIEffectManager.Instance.LoadUIEffect(new UIEffectParam
        {
            effectName = effectName,
            parentTf = Node,
            uiCenterSprite = Node.Get<Sprite>(),
            loadDoneAction = made =>
            {
                if (use != uses)
                {
                    made.Destroy();
                    return;
                }
                effect = made;
                Begin(begin_delayTime);
            },
        }, SourceLoderType.EFECT);
    }

    public void DestroyNow()
    {
        uses++;
        if (Global.uiMsgReceive is { Destroyed: false } shell && shell.mUIEffectNode == this) shell.mUIEffectNode = null;
        showing?.Stop();
        effect.OrNull()?.Destroy();
        effect = null;
        var ended = callback;
        callback = null;
        PoolManager.Instance().Recycle(Pool, Node);
        ended?.Invoke();
    }

    /// <summary>Ends the effect that came with the page that is shown.</summary>
    public static void EndOfPage()
    {
        if (Global.uiMsgReceive is not { Destroyed: false, mUIEffectNode: { } shown } shell) return;
        shell.mUIEffectNode = null;
        shown.OrNull()?.DestroyNow();
    }

    private void Begin(float wait)
    {
        effect.QXHide();
        showing?.Stop();
        if (Node.Active) showing = StartRoutine(Show(wait));
        else DestroyNow();
    }

    private IEnumerator Show(float wait)
    {
        while (true)
        {
            yield return Wait.RealSeconds(wait);
            effect.QXShow();
            if (mDelayTime <= 0) yield break;
            yield return Wait.Seconds(mDelayTime);
            if (mInterValTime <= 0) break;
            effect.QXHide();
            wait = mInterValTime;
        }
        DestroyNow();
    }
}
