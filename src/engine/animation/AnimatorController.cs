using System.Text.Json;
using System.Text.Json.Serialization;

namespace Lantern.Engine;

public enum ParameterKind
{
    Bool,
    Int,
    Float,
    /// <summary>Set once, used up by the transition that asked for it.</summary>
    Trigger,
}

public sealed record AnimatorParameter(string Name, ParameterKind Kind, float Start = 0)
{
    [JsonIgnore]
    public int Hash { get; } = NameHash.Of(Name);
}

public enum Comparison
{
    /// <summary>A bool that is true, or a trigger that is set.</summary>
    On,
    Off,
    Equal,
    NotEqual,
    Greater,
    Less,
}

public readonly record struct Condition(string Parameter, Comparison Comparison = Comparison.On, float Value = 0);

/// <summary>A way from one state to another; taken when all its conditions hold.</summary>
/// <param name="To">Name of the state that follows.</param>
/// <param name="After">Share of the movement that must have passed; below 0 for at any time.</param>
/// <param name="Blend">Seconds in which the old pose fades into the new one.</param>
public sealed record Transition(string To, float After, float Blend, params Condition[] Conditions);

/// <summary>What one animator does in one situation.</summary>
/// <param name="Clip">Name of its movement; a missing one leaves the pose as it is.</param>
public sealed record AnimatorState(string Name, string Tag, string Clip)
{
    [JsonIgnore]
    public int Hash { get; } = NameHash.Of(Name);

    [JsonIgnore]
    public int TagHash { get; } = NameHash.Of(Tag);

    public float Speed { get; init; } = 1;

    /// <summary>Seconds that it lasts where no movement says so.</summary>
    public float Length { get; init; } = 1;

    /// <summary>Tried in this order.</summary>
    public Transition[] Transitions { get; init; } = [];

    /// <summary>Classes made for each animator, with the values of their fields.</summary>
    public BehaviourRecipe[] Behaviours { get; init; } = [];
}

public sealed record BehaviourRecipe(string Class, Dictionary<string, string> Values);

/// <summary>
/// The graph of movements that models of one kind share. Each <see cref="Animator"/> has only its own values and behaviours.
/// </summary>
public sealed class AnimatorController
{
    private static readonly HashSet<string> Missing = [];

    private readonly Dictionary<int, int> states = [];
    private readonly Dictionary<int, int> parameters = [];
    private readonly Dictionary<string, AnimationClip> clips = [];
    private StateBehaviour[][]? prototypes;

    /// <param name="any">Tried before those of the current state, whatever it is.</param>
    public AnimatorController(
        string name, AnimatorParameter[] parameters, AnimatorState[] states, Transition[] any, IEnumerable<AnimationClip> clips)
    {
        if (states.Length == 0) throw new InvalidDataException($"Controller '{name}' has no state.");
        (Name, Parameters, States) = (name, parameters, states);
        for (var i = 0; i < states.Length; i++) this.states[states[i].Hash] = i;
        for (var i = 0; i < parameters.Length; i++) this.parameters[parameters[i].Hash] = i;
        foreach (var clip in clips) this.clips[clip.Name] = clip;
        Moves = Array.ConvertAll(states, state => this.clips.GetValueOrDefault(state.Clip));
        Any = any;
        AnyLinks = Link(any);
        Links = Array.ConvertAll(states, state => Link(state.Transitions));
    }

    public string Name { get; }

    public AnimatorParameter[] Parameters { get; }

    /// <summary>The first one is where an animator starts.</summary>
    public AnimatorState[] States { get; }

    public Transition[] Any { get; }

    public IReadOnlyCollection<AnimationClip> Clips => clips.Values;

    internal AnimationClip?[] Moves { get; }

    internal Link[] AnyLinks { get; }

    internal Link[][] Links { get; }

    public AnimationClip? Clip(string name) => clips.GetValueOrDefault(name);

    public int FindState(int hash) => states.GetValueOrDefault(hash, -1);

    public int FindParameter(int hash) => parameters.GetValueOrDefault(hash, -1);

    public void Save(BinaryWriter file)
    {
        file.Write(JsonSerializer.Serialize(new Graph(Name, Parameters, States, Any)));
        file.Write(clips.Count);
        foreach (var clip in clips.Values) clip.Save(file);
    }

    public static AnimatorController Load(BinaryReader file)
    {
        var graph = JsonSerializer.Deserialize<Graph>(file.ReadString())!;
        var clips = new List<AnimationClip>();
        for (var left = file.ReadInt32(); left > 0; left--) clips.Add(AnimationClip.Load(file));
        return new AnimatorController(graph.Name, graph.Parameters, graph.States, graph.Any, clips);
    }

    /// <summary>Made once and then copied, so a new animator costs little.</summary>
    internal StateBehaviour[][] MakeBehaviours()
    {
        prototypes ??= Array.ConvertAll(States, state => state.Behaviours.Select(Make).OfType<StateBehaviour>().ToArray());
        return Array.ConvertAll(prototypes, state => state.Length == 0 ? state : Array.ConvertAll(state, behaviour => behaviour.Copy()));
    }

    private StateBehaviour? Make(BehaviourRecipe recipe)
    {
        if (Classes.Find<StateBehaviour>(recipe.Class) is not { } type)
        {
            var isNews = Missing.Add(recipe.Class);
            if (isNews) Log.Warning($"Controller '{Name}' asks for the behaviour '{recipe.Class}', which is no class here.");
            return null;
        }
        var behaviour = (StateBehaviour)Activator.CreateInstance(type)!;
        foreach (var (name, text) in recipe.Values)
        {
            if (type.GetField(name) is { } field) field.SetValue(behaviour, Classes.Parse(field.FieldType, text));
            else Log.Warning($"Controller '{Name}' sets '{name}' of '{recipe.Class}', which has no such field.");
        }
        return behaviour;
    }

    private sealed record Graph(string Name, AnimatorParameter[] Parameters, AnimatorState[] States, Transition[] Any);

    // Names become numbers once, so that a frame compares only those.
    private Link[] Link(Transition[] transitions) => Array.ConvertAll(transitions, transition =>
    {
        var to = FindState(NameHash.Of(transition.To));
        if (to < 0) throw new InvalidDataException($"Controller '{Name}' leads to '{transition.To}', which is no state of it.");
        return new Link(to, transition.After, transition.Blend, Array.ConvertAll(transition.Conditions, condition =>
        {
            var parameter = FindParameter(NameHash.Of(condition.Parameter));
            return parameter < 0
                ? throw new InvalidDataException($"Controller '{Name}' asks for '{condition.Parameter}', which is no parameter of it.")
                : new Test(parameter, condition.Comparison, condition.Value);
        }));
    });
}

internal readonly record struct Test(int Parameter, Comparison Comparison, float Value)
{
    public bool Holds(float value) => Comparison switch
    {
        Comparison.On => value != 0,
        Comparison.Off => value == 0,
        Comparison.Equal => value == Value,
        Comparison.NotEqual => value != Value,
        Comparison.Greater => value > Value,
        _ => value < Value,
    };
}

internal readonly record struct Link(int To, float After, float Blend, Test[] Tests);
