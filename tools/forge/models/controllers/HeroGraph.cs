using Lantern.Engine;
using static Lantern.Forge.Graph;

namespace Lantern.Forge;

/// <summary>
/// The states of a player's body; the eight sets of movements share it. Tags say what the character may do: somebody may
/// walk only with the tags of standing and moving, so standing ready after a blow is tagged "idle" too.
/// </summary>
public static class HeroGraph
{
    /// <summary>From here on a blow may flow into the next one.</summary>
    private const float ComboFrom = 0.45f;

    /// <summary>The last blow of the row keeps its weight a little longer.</summary>
    private const float FinishFrom = 0.7f;

    public static readonly AnimatorParameter[] Parameters =
    [
        .. Parameters(
            bools: "run mount swim collect sitdown die quickdie idle mountidle",
            numbers: "mountindex leap",
            triggers: "attack1 attack2 attack3 attack4 skill1 skill2 skill3 skill4 skill5 skill6 skill7 skill8 "
                + "leapTrigger leapTrigger2 injure greet"),
        new AnimatorParameter("mountflyindex", ParameterKind.Int, -1),
    ];

    /// <summary>Tried in every state.</summary>
    public static readonly Transition[] Any =
    [
        To("quickdie", On("die"), On("quickdie")) with { Blend = 0 },
        To("die", On("die"), Off("quickdie")),
    ];

    public static AnimatorState[] States =>
    [
        new("idle", "idle", "idle")
        {
            Transitions = [.. Fight(-1), .. Moves, To("injure", On("injure")), To("greet", On("greet")), To("run", On("run"))],
        },
        new("run", "run", "run") { Transitions = [.. Fight(-1), .. Moves, To("idle", Off("run"))] },
        new("fightidle", "idle", "fightidle")
        {
            Length = 1.6f,
            Transitions =
            [
                .. Fight(-1), .. Moves, To("injure", On("injure")), To("run", On("run")),
                Later("idle", 3 / 1.6f) with { Blend = 0.35f },
            ],
            Behaviours = [Behaviour("StateMachineFightIdle")],
        },
        .. Enumerable.Range(1, 4).Select(Attack),
        .. Enumerable.Range(1, 8).Select(Skill),
        new("injure", "injure", "injure")
        {
            Length = 0.3f,
            Transitions = [.. Fight(-1), .. Moves, To("run", On("run")), Later("fightidle", 0.95f)],
        },
        new("die", "die", "die") { Transitions = [To("idle", Off("die")) with { Blend = 0.4f }] },
        new("quickdie", "die", "quickdie") { Transitions = [To("idle", Off("die")) with { Blend = 0.4f }] },
        .. Leaps(1, ""),
        .. Leaps(2, "2"),
        new("collect", "collect", "collect") { Transitions = [To("run", On("run")), To("idle", Off("collect"))] },
        new("sitdown", "sitdown", "sitdown") { Transitions = [To("run", On("run")), To("idle", Off("sitdown")) with { Blend = 0.3f }] },
        new("swimidle", "swimidle", "swimidle")
        {
            Transitions = [.. Fight(-1), To("idle", Off("swim")), To("idle", On("mount")), To("swimrun", On("run"))],
        },
        new("swimrun", "swimrun", "swimrun")
        {
            Transitions = [.. Fight(-1), To("run", Off("swim")), To("idle", On("mount")), To("swimidle", Off("run"))],
        },
        new("mountup", "mountidle", "mountup")
        {
            Transitions = [To("idle", Off("mount")), Later("mountidle", 0.95f)], Behaviours = [Behaviour("StateMachineMountUp")],
        },
        .. Enumerable.Range(0, 3).SelectMany(Seat),
        new("greet", "idle", "greet") { Transitions = [.. Fight(-1), .. Moves, To("run", On("run")), Later("idle", 0.95f)] },
        new("show", "idle", "show") { Transitions = [To("run", On("run")), Later("showidle", 0.97f)] },
        new("showidle", "idle", "showidle") { Transitions = [To("run", On("run"))] },
    ];

    private static Transition[] Moves =>
    [
        To("swimidle", On("swim"), Off("mount")),
        To("mountup", On("mount"), Above("mountflyindex", -1)),
        // He is put into the saddle at once, and must not be seen standing on it.
        To("mountidle", On("mount"), Is("mountindex", 0)) with { Blend = 0 },
        To("mountidle1", On("mount"), Is("mountindex", 1)) with { Blend = 0 },
        To("mountidle2", On("mount"), Above("mountindex", 1)) with { Blend = 0 },
        To("leap", On("leapTrigger")), To("leap2", On("leapTrigger2")),
        To("collect", On("collect")), To("sitdown", On("sitdown")) with { Blend = 0.3f },
    ];

    /// <summary>Blows and skills, from that share of the present movement on.</summary>
    private static IEnumerable<Transition> Fight(float after, int but = 0) =>
    [
        .. Enumerable.Range(1, 8).Select(i => Later($"skill{i}", after, On($"skill{i}")) with { Blend = 0.08f }),
        .. Enumerable.Range(1, 4).Where(i => i != but).Select(i => Later($"attack{i}", after, On($"attack{i}")) with { Blend = 0.08f }),
    ];

    private static AnimatorState Attack(int number) => new($"attack{number}", $"attack{number}", $"attack{number}")
    {
        Transitions = [.. Fight(number == 4 ? FinishFrom : ComboFrom, number), Later("run", 0.7f, On("run")), Later("fightidle", 0.97f)],
        Behaviours = [Behaviour("StateMachineStandSkill", ("stateIndex", $"Attack{number}"))],
    };

    private static AnimatorState Skill(int number) => new($"skill{number}", $"skill{number}", $"skill{number}")
    {
        Transitions = [Later("run", 0.9f, On("run")), Later("fightidle", 0.97f)],
        Behaviours = [Behaviour("StateMachineStandSkill", ("stateIndex", $"Skill{number}"))],
    };

    /// <summary>Off the ground, through the air until the game says that the goal is near, and down.</summary>
    private static IEnumerable<AnimatorState> Leaps(int number, string mark)
    {
        var tag = "leap" + mark;
        var landing = To($"landing{number}", Is("leap", number == 1 ? 3 : 23)) with { Blend = 0.06f };
        yield return new AnimatorState(tag, tag, tag)
        {
            Transitions = [landing, Later($"flying{number}", 0.95f)], Behaviours = [Behaviour($"StateMachineLeap{number}")],
        };
        yield return new AnimatorState($"flying{number}", tag, $"flying{number}")
        {
            Transitions = [landing, To("leap", On("leapTrigger")), To("leap2", On("leapTrigger2"))],
            Behaviours = [Behaviour($"StateMachineFlying{number}")],
        };
        yield return new AnimatorState($"landing{number}", "sit_landing", $"landing{number}")
        {
            Transitions = [Later("idle", 0.95f)], Behaviours = [Behaviour($"StateMachineLanding{number}")],
        };
    }

    /// <summary>Ways to ride: in the saddle, on its side, standing.</summary>
    private static IEnumerable<AnimatorState> Seat(int number)
    {
        var mark = number == 0 ? "" : number.ToString();
        yield return new AnimatorState("mountidle" + mark, "mountidle", "mountidle" + mark)
        {
            Transitions = [To("idle", Off("mount")), .. OtherSeats(number), To("mountrun" + mark, On("run"))],
            Behaviours = [Behaviour("StateMachineMountIdle")],
        };
        yield return new AnimatorState("mountrun" + mark, "mountrun", "mountrun" + mark)
        {
            Transitions = [To("idle", Off("mount")), .. OtherSeats(number), To("mountidle" + mark, Off("run"))],
            Behaviours = [Behaviour("StateMachineMountRun")],
        };
    }

    /// <summary>From one mount straight onto another, as from a horse into a boat.</summary>
    private static IEnumerable<Transition> OtherSeats(int number)
    {
        Transition[] seats =
        [
            To("mountidle", Is("mountindex", 0)),
            To("mountidle1", Is("mountindex", 1)),
            To("mountidle2", Above("mountindex", 1)),
        ];
        return seats.Where((_, seat) => seat != number);
    }
}
