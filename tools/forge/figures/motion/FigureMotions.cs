using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Which movements a person has, under the names that the graphs know.</summary>
public static class FigureMotions
{
    /// <summary>A player's, for all states of his graph.</summary>
    public static IEnumerable<Clip> OfHero(WeaponKind weapon)
    {
        var style = FightStyle.Of(weapon);
        var idle = PeacePoses.Idle(weapon);
        return
        [
            .. OfPerson(weapon), style.Ready,
            Blow(style, 0).In(0.45f), Blow(style, 1).In(0.45f), Blow(style, 2).In(0.5f), Blow(style, 3).In(0.8f),
            .. style.Skills.Select((gesture, i) => gesture(style) with { Name = $"skill{i + 1}" }),
            .. Hurt, PeacePoses.Collect, PeacePoses.Sit, TravelPoses.SwimIdle, TravelPoses.SwimRun,
            .. TravelPoses.Leaps, .. TravelPoses.Rides, Show(style, idle), idle with { Name = "showidle" },
        ];
    }

    /// <summary>Seconds from the start of a skill's gesture to its blow. 1 to 4 are the blows of the combo, 5 to 12 the skills.</summary>
    public static float BlowOf(School school, int skill)
    {
        var weapon = school switch
        {
            School.Sword => WeaponKind.Sword, School.Blades => WeaponKind.TwinBlades, School.Staff => WeaponKind.Staff, _ => WeaponKind.GreatBlade,
        };
        var name = skill <= 4 ? $"attack{skill}" : $"skill{skill - 4}";
        return OfHero(weapon).First(clip => clip.Name == name).Impact;
    }

    /// <summary>Of those who fight but are no players.</summary>
    public static IEnumerable<Clip> OfFighter(WeaponKind weapon)
    {
        var style = FightStyle.Of(weapon);
        return
        [
            .. OfPerson(weapon), Blow(style, 0).In(0.6f), Blow(style, 1).In(0.6f) with { Name = "attack2" },
            .. style.Skills.Take(2).Select((gesture, i) => gesture(style) with { Name = $"skill{i + 1}" }), .. Hurt,
        ];
    }

    public static IEnumerable<Clip> OfPerson(WeaponKind weapon, Pose? stance = null) =>
        [PeacePoses.Idle(weapon, stance), PeacePoses.RunWith(weapon), PeacePoses.Greet(stance)];

    /// <param name="figure">Whose skirt must cover his legs; none for those who wear none.</param>
    public static AnimationClip[] Bake(BodyFrame frame, IEnumerable<Clip> clips, Figure? figure = null)
    {
        var body = new PosedBody(frame) { Fit = figure is null ? null : new SkirtFit(figure) };
        return [.. clips.Select(clip => MotionBaker.Bake(clip.Name, clip.Length, clip.Loops, clip.Impact, body, time => body.Take(clip.At(time))))];
    }

    private static Clip[] Hurt =>
    [
        HurtPoses.Hit.In(0.3f) with { Name = "injure" }, HurtPoses.Die,
        new Clip("quickdie", 0.1f, false, new(0, HurtPoses.Die.Keys[^1].Pose), new(0.1f, HurtPoses.Die.Keys[^1].Pose)),
    ];

    private static Clip Blow(FightStyle style, int number) =>
        (number < style.Blows.Length ? style.Blows[number] : Gestures.Slam(style)) with { Name = $"attack{number + 1}" };

    /// <summary>What a new player sees of his school: a blow, a whirl, and back to rest.</summary>
    private static Clip Show(FightStyle style, Clip idle)
    {
        var (blow, whirl) = (Blow(style, 0).In(0.7f), Gestures.Whirl(style).In(1.2f));
        return new Clip("show", 3, false,
        [
            new(0, idle.Keys[0].Pose), new(0.35f, style.Guard, Ease.Settle),
            .. blow.Keys.Skip(1).Select(key => key with { Time = key.Time + 0.4f }),
            .. whirl.Keys.Skip(1).Select(key => key with { Time = key.Time + 1.2f }), new(3, idle.Keys[0].Pose, Ease.Settle),
        ]);
    }
}
