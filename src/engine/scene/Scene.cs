namespace Lantern.Engine;

/// <summary>The one world of nodes and the frame that moves it. Works the same with and without a window.</summary>
public static class Scene
{
    private static readonly List<(FramePhase Phase, int Order, Action Step)> PhaseSteps = [];
    private static float fixedRest;

    internal static readonly List<Node> RootList = [];
    internal static readonly List<Node> Dying = [];
    internal static readonly FrameSteps Steps = new();
    internal static readonly Routines Routines = new();

    public static IReadOnlyList<Node> Roots => RootList;

    /// <summary>After <see cref="Clear"/>: what lives outside the scene goes back to its beginning too.</summary>
    public static event Action? Ended;

    /// <summary>Adds work to a phase of every frame until the returned handle is disposed.</summary>
    public static IDisposable On(FramePhase phase, Action step, int order = 0)
    {
        var entry = (phase, order, step);
        var at = PhaseSteps.FindIndex(other => other.Order > order);
        PhaseSteps.Insert(at < 0 ? PhaseSteps.Count : at, entry);
        return new Removal(() => PhaseSteps.Remove(entry));
    }

    /// <summary>One frame of the given length, without drawing. An error in one step is logged and stops nothing else.</summary>
    public static void Frame(float seconds)
    {
        Clock.Advance(seconds);
        RunPhase(FramePhase.Receive);
        Touch.Run(Ui.Input);
        RunFixedSteps();
        Steps.RunFirstFrames();
        Steps.Run(FrameStep.Update);
        RunPhase(FramePhase.Update);
        Routines.Run();
        Motion.RunAll();
        RunPhase(FramePhase.Motion);
        RunPhase(FramePhase.Animation);
        Steps.Run(FrameStep.Late);
        RunPhase(FramePhase.Late);
        RunPhase(FramePhase.Layout);
        Routines.RunEndOfFrame();
        EndDying();
    }

    /// <summary>The first active node of exactly that name, anywhere.</summary>
    public static Node? Find(string name)
    {
        foreach (var root in RootList)
        {
            if (FindActive(root, name) is { } found) return found;
        }
        return null;
    }

    /// <summary>Ends everything at once, as at the end of the program or of a test.</summary>
    public static void Clear()
    {
        foreach (var root in RootList.ToArray()) root.DestroyNow();
        EndDying();
        RootList.Clear();
        Steps.Clear();
        Routines.Clear();
        Motion.KillAll();
        Touch.Clear();
        PhaseSteps.Clear();
        fixedRest = 0;
        Clock.Reset();
        Ended?.Invoke();
    }

    internal static void Register(Node node)
    {
        if (!node.Asleep) RootList.Add(node);
    }

    internal static void Unregister(Node node) => RootList.Remove(node);

    internal static void Guard(Component component, Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Error(error, component);
        }
    }

    /// <summary>Like the other one, without a delegate: it runs for every component in every frame.</summary>
    internal static void Guard(Component component, FrameStep step)
    {
        try
        {
            component.Step(step);
        }
        catch (Exception error)
        {
            Log.Error(error, component);
        }
    }

    private static void RunFixedSteps()
    {
        // After a long pause the world goes on from where it stood; it does not catch up a minute at once.
        fixedRest = Math.Min(fixedRest + Clock.Delta, 0.5f);
        while (fixedRest >= Clock.FixedStep)
        {
            fixedRest -= Clock.FixedStep;
            Steps.Run(FrameStep.Fixed);
            RunPhase(FramePhase.Fixed);
        }
        Clock.FixedShare = fixedRest / Clock.FixedStep;
    }

    private static void RunPhase(FramePhase phase)
    {
        for (var i = 0; i < PhaseSteps.Count; i++)
        {
            if (PhaseSteps[i].Phase != phase) continue;
            try
            {
                PhaseSteps[i].Step();
            }
            catch (Exception error)
            {
                Log.Error(error);
            }
        }
    }

    private static void EndDying()
    {
        for (var i = 0; i < Dying.Count; i++) Dying[i].End();
        Dying.Clear();
    }

    private static Node? FindActive(Node node, string name)
    {
        if (!node.Active) return null;
        if (node.Name == name) return node;
        foreach (var child in node.Children)
        {
            if (FindActive(child, name) is { } found) return found;
        }
        return null;
    }

    private sealed class Removal(Action remove) : IDisposable
    {
        public void Dispose() => remove();
    }
}

/// <summary>The phases of a frame, in their order.</summary>
public enum FramePhase
{
    /// <summary>What came over the network, then the event bus.</summary>
    Receive,
    Fixed,
    Update,
    /// <summary>Tweens, after the routines that may have started them.</summary>
    Motion,
    Animation,
    /// <summary>Cameras and name plates, when everybody has moved.</summary>
    Late,
    Layout,
}
