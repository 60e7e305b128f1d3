using System.Numerics;

namespace Lantern;

/// <summary>Whenever it is switched on, something shows a while later.</summary>
public abstract class DelayedShow : Component
{
    public float delayTime = 1;
    public bool hasPlayed;

    private DelayedCall? call;

    protected virtual Node Shown => Node;

    public void DelayFunc()
    {
        hasPlayed = true;
        Shown.QXShow();
    }

    protected override void OnEnable()
    {
        if (hasPlayed) return;
        Shown.QXHide();
        if (call is null) call = After(delayTime, DelayFunc);
        else call.Again(delayTime);
    }

    protected override void OnDisable() => hasPlayed = false;

    protected void Forget() => call?.Cancel();
}

/// <summary>Its own node.</summary>
public sealed class Delay : DelayedShow;

/// <summary>Like <see cref="Delay"/>; effects know both names.</summary>
public sealed class EffectPlayDelay : DelayedShow;

/// <summary>Another node, which goes with this one.</summary>
public sealed class DelayPlayEffect : DelayedShow
{
    public Node? obj;

    protected override Node Shown => obj ? obj : Node;

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!obj) return;
        Forget();
        obj.QXHide();
    }
}

/// <summary>Only the first time.</summary>
public sealed class DelaySelf : Component
{
    public float delayTime = 1;

    protected override void OnFirstFrame()
    {
        Node.SetActive(false);
        After(delayTime, () => Node.SetActive(true));
    }
}

/// <summary>Whenever it is switched on it waits at one place, and then moves to another.</summary>
public sealed class SkillAnimationPosition : Component
{
    public Vector3 from;
    public Vector3 to;
    public float delay;
    public float duration = 1;

    private Motion? moveTo;

    protected override void OnEnable()
    {
        moveTo?.Kill();
        Node.LocalPosition = from;
        moveTo = Motion.Move(Node, to, duration).After(delay);
    }

    protected override void OnDisable() => moveTo?.Kill();
}
