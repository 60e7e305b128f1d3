using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Small words for writing graphs of movements down as tables.</summary>
public static class Graph
{
    public static Condition On(string name) => new(name);

    public static Condition Off(string name) => new(name, Comparison.Off);

    public static Condition Is(string name, int value) => new(name, Comparison.Equal, value);

    public static Condition Above(string name, int value) => new(name, Comparison.Greater, value);

    /// <summary>At any time, as soon as the conditions hold.</summary>
    public static Transition To(string state, params Condition[] conditions) => new(state, -1, 0.12f, conditions);

    /// <summary>Not before that share of the movement.</summary>
    public static Transition Later(string state, float after, params Condition[] conditions) => new(state, after, 0.14f, conditions);

    public static BehaviourRecipe Behaviour(string name, params (string Field, string Value)[] values) =>
        new(name, values.ToDictionary(value => value.Field, value => value.Value));

    public static AnimatorParameter[] Parameters(string bools = "", string numbers = "", string triggers = "") =>
        [.. Of(bools, ParameterKind.Bool), .. Of(numbers, ParameterKind.Int), .. Of(triggers, ParameterKind.Trigger)];

    private static IEnumerable<AnimatorParameter> Of(string names, ParameterKind kind) =>
        names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => new AnimatorParameter(name, kind));
}
