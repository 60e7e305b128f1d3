using Lantern.Engine;
using static Lantern.Forge.Graph;

namespace Lantern.Forge;

/// <summary>The simple graphs of all who are no players.</summary>
public static class OtherGraphs
{
    public static readonly Transition[] DieAny =
        [To("quickdie", On("die"), On("quickdie")) with { Blend = 0 }, To("die", On("die"), Off("quickdie"))];

    public static readonly AnimatorParameter[] MonsterParameters =
        Parameters(bools: "run die quickdie idle", triggers: "attack1 attack2 skill1 skill2 injure");

    public static AnimatorState[] Monster =>
    [
        new("idle", "idle", "idle") { Transitions = [.. Blows(-1), To("injure", On("injure")), To("run", On("run"))] },
        new("run", "run", "run") { Transitions = [.. Blows(-1), To("idle", Off("run"))] },
        Blow("attack1", "Attack1"), Blow("attack2", "Attack2"), Blow("skill1", "Skill1"), Blow("skill2", "Skill2"),
        new("injure", "injure", "injure") { Length = 0.3f, Transitions = [.. Blows(-1), To("run", On("run")), Later("idle", 0.95f)] },
        new("die", "die", "die") { Transitions = [To("idle", Off("die"))] },
        new("quickdie", "die", "quickdie") { Transitions = [To("idle", Off("die"))] },
    ];

    public static readonly AnimatorParameter[] PersonParameters = Parameters(bools: "run idle", triggers: "greet");

    public static AnimatorState[] Person =>
    [
        new("idle", "idle", "idle") { Transitions = [To("greet", On("greet")), To("run", On("run"))] },
        new("run", "run", "run") { Transitions = [To("idle", Off("run"))] },
        new("greet", "idle", "greet") { Transitions = [To("run", On("run")), Later("idle", 0.95f)] },
    ];

    /// <summary>Mounts, wings and pets: what goes along with somebody.</summary>
    public static readonly AnimatorParameter[] CompanionParameters = Parameters(bools: "run mount idle mountidle", triggers: "skill1");

    public static AnimatorState[] Companion =>
    [
        new("idle", "idle", "idle") { Transitions = [To("skill1", On("skill1")), To("run", On("run")), To("mountidle", On("mount"))] },
        new("run", "run", "run") { Transitions = [To("idle", Off("run"))] },
        new("mountidle", "mountidle", "idle") { Transitions = [To("idle", Off("mount")), To("run", On("run"))] },
        new("skill1", "skill1", "skill1") { Transitions = [Later("idle", 0.95f)] },
    ];

    /// <summary>What knows nothing but to be there.</summary>
    public static (AnimatorParameter[], AnimatorState[], Transition[]) Still => ([], [new AnimatorState("idle", "idle", "idle")], []);

    private static IEnumerable<Transition> Blows(float after) =>
        new[] { "skill1", "skill2", "attack1", "attack2" }.Select(name => Later(name, after, On(name)) with { Blend = 0.08f });

    private static AnimatorState Blow(string name, string index) => new(name, name, name)
    {
        Transitions = [.. Blows(0.6f), Later("run", 0.75f, On("run")), Later("idle", 0.97f)],
        Behaviours = [Behaviour("StateMachineStandSkill", ("stateIndex", index))],
    };
}
