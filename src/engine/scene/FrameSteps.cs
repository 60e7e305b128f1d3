/*
 * Keeps one list of components per frame step and calls them in the order they were added. A
 * component enters through Add when it starts running; which lists it joins is found by reflection
 * once per class and cached. Nothing is taken out at the moment a component stops: the runs skip
 * it, and drop it from their list at the end.
 */
using System.Reflection;

namespace Lantern.Engine;

[Flags]
internal enum FrameStep
{
    None = 0,
    First = 1,
    Fixed = 2,
    Update = 4,
    Late = 8,

    // Not of a frame, but told in the same way

    Enable = 16,
    Disable = 32,
}

/// <summary>Who wants which step of a frame. A component is listed only for the steps that its class overrides.</summary>
internal sealed class FrameSteps
{
    private static readonly Dictionary<Type, FrameStep> Wanted = [];

    private readonly List<Component> first = [];
    private readonly List<Component> fixedStep = [];
    private readonly List<Component> update = [];
    private readonly List<Component> late = [];

    public void Add(Component component)
    {
        var wanted = WantedBy(component.GetType());
        // A component switched off before its first frame still lacks the flag, so switching it on
        // lists it again.
        if (!component.HadFirstFrame && (wanted & FrameStep.First) != 0) AddOnce(first, component);
        if ((wanted & FrameStep.Fixed) != 0) AddOnce(fixedStep, component);
        if ((wanted & FrameStep.Update) != 0) AddOnce(update, component);
        if ((wanted & FrameStep.Late) != 0) AddOnce(late, component);
    }

    public void RunFirstFrames()
    {
        // A first frame may create further components, which have theirs in the same pass.
        for (var i = 0; i < first.Count; i++)
        {
            var component = first[i];
            if (!component.Running || component.HadFirstFrame) continue;
            // Set before the call, so that switching off and on inside it does not list the
            // component again.
            component.HadFirstFrame = true;
            Scene.Guard(component, FrameStep.First);
        }
        first.Clear();
    }

    public void Run(FrameStep step)
    {
        var list = step switch { FrameStep.Fixed => fixedStep, FrameStep.Update => update, _ => late };
        // Components added during the run land behind this count and wait for the next run of the
        // step.
        var count = list.Count;
        for (var i = 0; i < count; i++)
        {
            if (list[i].Running) Scene.Guard(list[i], step);
        }
        // Removal waits until the loop is over, since it would shift the indexes.
        list.RemoveAll(static component => !component.Running);
    }

    public void Clear()
    {
        first.Clear();
        fixedStep.Clear();
        update.Clear();
        late.Clear();
    }

    private static void AddOnce(List<Component> list, Component component)
    {
        // Switched off and on again within one frame: still listed.
        if (component.Listed && list.Contains(component)) return;
        component.Listed = true;
        list.Add(component);
    }

    private static FrameStep WantedBy(Type type)
    {
        if (Wanted.TryGetValue(type, out var steps)) return steps;
        // A failed lookup left steps at None. A class overriding OnUpdate and OnLateUpdate ends
        // with 4 | 8 = 12.
        if (Overrides(type, "OnFirstFrame")) steps |= FrameStep.First;
        if (Overrides(type, "OnFixed")) steps |= FrameStep.Fixed;
        if (Overrides(type, "OnUpdate")) steps |= FrameStep.Update;
        if (Overrides(type, "OnLateUpdate")) steps |= FrameStep.Late;
        return Wanted[type] = steps;
    }

    /// <summary>
    /// An override inherited from a class between this type and Component counts too. The names
    /// must match Component's methods, or the lookup gives null and throws.
    /// </summary>
    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!
            .DeclaringType != typeof(Component);
}
