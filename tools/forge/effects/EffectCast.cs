/*
 * Turns an EffectLook into a finished node tree. Build opens an EffectBuilder, lets the function
 * found under the look's family fill it, and then writes the builder's parts and running time into
 * the component that the game reads. Gather adds the signs of a spell being called.
 */
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Makes the effect of a skill: its family says what happens, its school how it feels.</summary>
public static class EffectCast
{
    /// <summary>
    /// The keys are the only families that Build accepts; any other makes its lookup throw, so ask
    /// Knows first.
    /// </summary>
    private static readonly Dictionary<string, Action<EffectBuilder, EffectLook>> Families = new()
    {
        ["arc"] = Cuts.Arc, ["double arc"] = Cuts.DoubleArc, ["thrust"] = Cuts.Thrust, ["ring"] = Cuts.Ring,
        ["crack"] = Ground.Crack, ["lotus"] = Ground.Lotus, ["vortex"] = Ground.Vortex, ["blades"] = Ground.Blades, ["beam"] = Ground.Beam,
        ["bolt"] = Bolts.Build,
    };

    /// <summary>Those that come down on the enemy, wherever he stands.</summary>
    private static readonly string[] AtGoal = ["blades", "beam", "vortex"];

    public static bool Knows(string family) => Families.ContainsKey(family);

    public static Node Build(EffectLook look)
    {
        var effect = new EffectBuilder(look.Name, look.Blow);
        var values = new Dictionary<string, object> { ["baseAngle"] = 180f };
        var kind = look.Family == "bolt" ? "SkillEffect3DOwnerTargetAngle" : "SkillEffect3DOwnerAngle";
        // Only large ones get a part of their own at the goal. The gathering must come before
        // Begin, so that it stays in the caster part; at a Size of 3 or less everything is drawn
        // there.
        if (AtGoal.Contains(look.Family) && look.Size > 3)
        {
            kind = "SkillEffect3DOwnerTarget";
            Gather(effect, look);
            effect.Begin("goal");
        }
        Families[look.Family](effect, look);
        // Bolts draw their own rune at the hand for this school.
        if (look.School == School.Staff && look.Family != "bolt") Gather(effect, look);
        // The first part is objEffect and the next ones count from 2, so a bolt gives objEffect,
        // objEffect2 and objEffect3 for caster, flight and hit.
        foreach (var (i, part) in effect.Parts.Index()) values[i == 0 ? "objEffect" : $"objEffect{i + 1}"] = part;
        // End grows with each system added, so this has to follow all the drawing.
        values["playTime"] = MathF.Round(effect.End + 0.1f, 2);
        effect.AddControl("Skill");
        if (kind == "SkillEffect3DOwnerTarget") values.Remove("baseAngle");
        effect.Root.Add(new NamedComponent { Class = kind, Values = values });
        return effect.Root;
    }

    /// <summary>Power drawn together around the one who calls it.</summary>
    private static void Gather(EffectBuilder effect, EffectLook look)
    {
        // Starts with the gesture and not with the blow. At a delay of 0.4 the rune lives 0.65
        // seconds, past the blow, and the motes at most 0.4.
        var delay = effect.Delay;
        effect.Delay = 0;
        effect.One(EffectPicture.Rune, 2.2f, MathF.Max(0.5f, delay + 0.25f), look.Colour, 0.05f).Level().With(sign =>
            (sign.Spin, sign.SizeOverLife, sign.Colours) = (1.6f, Curves.Grow, Curves.InAndOut));
        effect.Tier = 1;
        // The negative speed draws the motes inward from the surface of the sphere.
        effect.Many(EffectPicture.Glow, 16, 0.22f, MathF.Max(0.35f, delay), look.Light, -2.4f, 1.1f)
            .From(EmitterShape.Sphere, 1.1f, surface: true);
        effect.Tier = 0;
        effect.Delay = delay;
    }
}
