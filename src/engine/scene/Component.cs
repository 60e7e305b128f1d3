using System.Collections;

namespace Lantern.Engine;

/// <summary>
/// A piece of behaviour on a node. Its steps, in order: <see cref="OnCreate"/> inside the call that makes it (or on the
/// first activation of its node), <see cref="OnEnable"/>, <see cref="OnFirstFrame"/>, then the steps of every frame.
/// Public fields and members marked <see cref="CopiedAttribute"/> are taken over when the node is copied.
/// </summary>
public abstract class Component : EngineObject
{
    private bool enabled = true;

    public Node Node { get; internal set; } = null!;

    public string Name => Node.Name;

    internal bool Created { get; private set; }

    internal bool Running { get; private set; }

    internal bool HadFirstFrame { get; set; }

    /// <summary>Was in a step list before, and may still be.</summary>
    internal bool Listed { get; set; }

    /// <summary>Switched on by itself; it runs only while its node is active too.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (!Destroyed && Node.Active) Refresh(true);
        }
    }

    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnFirstFrame() { }

    protected virtual void OnFixed() { }

    protected virtual void OnUpdate() { }

    protected virtual void OnLateUpdate() { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// <summary>Runs the routine up to its first wait at once; it ends when the node is switched off or destroyed.</summary>
    public Routine StartRoutine(IEnumerator steps) => Scene.Routines.Start(Node, steps);

    public void StopRoutines() => Scene.Routines.StopAll(Node);

    /// <summary>Calls back after game seconds, also while the node is switched off; dies with this component.</summary>
    public DelayedCall After(float seconds, Action action) => Scene.Routines.After(this, seconds, action, repeat: 0);

    public DelayedCall Every(float first, float seconds, Action action) => Scene.Routines.After(this, first, action, seconds);

    /// <summary>Called on a fresh copy when its fields are filled, before its creation step.</summary>
    protected virtual void OnCopied(Component source) { }

    internal void TakeOver(Component source) => OnCopied(source);

    internal void Refresh(bool nodeActive)
    {
        if (nodeActive && !Created)
        {
            Created = true;
            Scene.Guard(this, OnCreate);
        }
        var shouldRun = nodeActive && enabled && !Destroyed;
        if (shouldRun == Running) return;
        Running = shouldRun;
        if (shouldRun)
        {
            Scene.Steps.Add(this);
            Scene.Guard(this, FrameStep.Enable);
        }
        else
        {
            Scene.Guard(this, FrameStep.Disable);
        }
    }

    internal void End()
    {
        if (Destroyed) return;
        Refresh(false);
        if (Created) Scene.Guard(this, OnDestroy);
        Destroyed = true;
    }

    internal void Step(FrameStep step)
    {
        switch (step)
        {
            case FrameStep.First: OnFirstFrame(); break;
            case FrameStep.Fixed: OnFixed(); break;
            case FrameStep.Update: OnUpdate(); break;
            case FrameStep.Late: OnLateUpdate(); break;
            case FrameStep.Enable: OnEnable(); break;
            case FrameStep.Disable: OnDisable(); break;
        }
    }
}
