using System.Numerics;

namespace Lantern.Engine;

/// <summary>What is left out while nobody sees the model. States run always.</summary>
public enum AnimatorCulling
{
    Nothing = 0,
    Pose = 1,
    All = 2,
}

/// <summary>
/// Walks through the states of a controller and poses the <see cref="Rig"/> on its node. It needs neither rig nor window:
/// states begin, end and call their behaviours all the same.
/// </summary>
public sealed partial class Animator : Component
{
    /// <summary>More changes in one frame would mean that the graph runs in a circle.</summary>
    private const int MostChanges = 4;

    /// <summary>Beyond these, steps would look hectic or frozen; then feet rather slide a little.</summary>
    private const float SlowestSteps = 0.6f;
    private const float FastestSteps = 1.7f;

    [Copied] private AnimatorController? controller;
    private AnimatorController? prepared;
    private float[] values = [];
    private StateBehaviour[][] behaviours = [];
    private int current;
    private bool entered;
    private float time;

    /// <summary>Set on a template before it is copied, so that all copies share the graph.</summary>
    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            controller = value;
            if (Created) Prepare();
        }
    }

    [Copied] public float Speed { get; set; } = 1;

    [Copied] public AnimatorCulling Culling { get; set; }

    /// <summary>How fast the model moves over the ground, for steps that fit; 0 leaves them as they are.</summary>
    public float GroundSpeed { get; set; }

    public AnimatorState? State => Ready ? controller!.States[current] : null;

    /// <summary>-1 without a controller.</summary>
    public int StateTag => State?.TagHash ?? -1;

    /// <summary>Rounds of the movement since the state began: 1 is its end.</summary>
    public float Progress => Ready ? time / Length : 0;

    private bool Ready
    {
        get
        {
            if (prepared != controller) Prepare();
            return controller is not null;
        }
    }

    private float Steps => GroundSpeed > 0 && controller!.Moves[current] is { Pace: > 0 and var pace }
        ? Math.Clamp(GroundSpeed / pace, SlowestSteps, FastestSteps)
        : 1;

    private float Length => controller!.Moves[current]?.Length ?? controller.States[current].Length;

    /// <summary>Layer 0 is the only one there is.</summary>
    public bool HasState(int layer, int hash) => layer == 0 && Ready && controller!.FindState(hash) >= 0;

    /// <summary>Enters a state at once, also the one that runs already.</summary>
    public void Play(int state, float blend = 0)
    {
        if (!Ready || controller!.FindState(state) is not (>= 0 and var number)) return;
        Enter(number, blend);
    }

    public void Play(string state, float blend = 0) => Play(NameHash.Of(state), blend);

    /// <summary>This animator's own behaviours of a kind, in the order of the states.</summary>
    public List<T> GetBehaviours<T>() where T : StateBehaviour =>
        Ready ? [.. behaviours.SelectMany(state => state).OfType<T>()] : [];

    protected override void OnCreate() => Prepare();

    private void Prepare()
    {
        if (prepared == controller) return;
        prepared = controller;
        (current, entered, time) = (0, false, 0);
        values = controller is null ? [] : Array.ConvertAll(controller.Parameters, parameter => parameter.Start);
        behaviours = controller?.MakeBehaviours() ?? [];
    }

    private void AdvanceStates(float seconds)
    {
        if (!entered)
        {
            entered = true;
            foreach (var behaviour in behaviours[current]) behaviour.OnStateEnter(this, controller!.States[current]);
        }
        time += seconds * Speed * controller!.States[current].Speed * Steps;
        for (var changes = 0; changes < MostChanges; changes++)
        {
            if (!Change(controller.AnyLinks) && !Change(controller.Links[current])) break;
        }
        foreach (var behaviour in behaviours[current]) behaviour.OnStateUpdate(this, controller.States[current]);
    }

    private bool Change(Link[] links)
    {
        foreach (var link in links)
        {
            if (link.To == current && links == controller!.AnyLinks) continue;
            if (time < link.After * Length || !Holds(link.Tests)) continue;
            foreach (var test in link.Tests)
            {
                if (controller!.Parameters[test.Parameter].Kind == ParameterKind.Trigger) values[test.Parameter] = 0;
            }
            Enter(link.To, link.Blend);
            return true;
        }
        return false;
    }

    private bool Holds(Test[] tests)
    {
        foreach (var test in tests)
        {
            if (!test.Holds(values[test.Parameter])) return false;
        }
        return true;
    }

    private void Enter(int next, float blend)
    {
        var graph = controller!;
        if (entered)
        {
            foreach (var behaviour in behaviours[current]) behaviour.OnStateExit(this, graph.States[current]);
        }
        KeepPose(blend);
        (current, time, entered) = (next, 0, true);
        foreach (var behaviour in behaviours[next])
        {
            behaviour.OnStateEnter(this, graph.States[next]);
            // It may have changed the state itself.
            if (current != next || graph != controller) return;
        }
    }
}
