/*
 * Builds effects for the interface and plans their packages from a table. Build looks up a recipe
 * by the family of the row, lets it draw into the first part of a new EffectBuilder, and enlarges
 * that part to the size from the table. The recipes are written in units of that size and use
 * small helpers: Facing lays a picture flat to the eye, Around sets particles on an upright
 * circle, Running moves a band, and Falling drops petals or leaves. PanelEffectStep is both the
 * step that plans the jobs and the check that finds unknown families before Build meets them.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// Effects inside panels. They are built like those of the world, one unit for the size that the table gives, and then
/// blown up to the interface, which counts in points of a screen 720 high.
/// </summary>
internal static class PanelEffects
{
    /// <summary>
    /// The keys are the words of the table's family column and must match letter for letter. A new
    /// recipe has to be entered here to be found, and both Knows and Build then see it.
    /// </summary>
    private static readonly Dictionary<string, Action<EffectBuilder, Colour>> Families = new()
    {
        ["burst"] = Burst, ["glow"] = Glow, ["ring"] = Ring, ["sweep"] = Sweep, ["sheen"] = Sheen,
        ["victory"] = Victory, ["defeat"] = Defeat, ["petals"] = Petals, ["rain"] = Rain, ["lights"] = Lights,
        ["floor"] = Floor, ["flame"] = Flames, ["beast"] = Beast, ["sparks"] = Sparkle,
    };

    public static bool Knows(string family) => Families.ContainsKey(family);

    /// <summary>
    /// The scale sits on part 0, and the recipes add everything there, so none of them may open a
    /// part of its own with Begin, which would be neither enlarged nor switched on. With a size of
    /// 90, a picture of 1.5 becomes 135 points wide. An unknown family throws at the lookup.
    /// </summary>
    public static Node Build(string name, string family, Colour colour, float size)
    {
        var effect = new EffectBuilder(name, 0);
        effect.Parts[0].LocalScale = new Vector3(size);
        Families[family](effect, colour);
        effect.Parts[0].SetActive(true);
        return effect.Root;
    }

    /// <summary>
    /// Needed for the pictures that are to turn or tilt in the plane of the panel; it changes the
    /// system it is given and returns it for chaining.
    /// </summary>
    private static ParticleSystem Facing(this ParticleSystem system)
    {
        system.Form = ParticleForm.Flat;
        return system;
    }

    private static ParticleSystem Around(this ParticleSystem system, float radius)
    {
        // The circle of the recipes lies on the ground; here it stands before the eye.
        system.Node.LocalAngles = new Vector3(90, 0, 0);
        return system.From(EmitterShape.Circle, radius, surface: true);
    }

    private static void Burst(EffectBuilder effect, Colour colour)
    {
        effect.One(EffectPicture.Burst, 1.5f, 0.45f, colour).Facing().SizeOverLife = Curves.Flash;
        effect.One(EffectPicture.Wave, 1.5f, 0.5f, colour).Facing().SizeOverLife = Curves.Burst;
        effect.One(EffectPicture.Lotus, 1.1f, 0.9f, colour).Facing().With(flower =>
            (flower.SizeOverLife, flower.Spin) = (Curves.Grow, 0.8f));
        effect.Many(EffectPicture.Star, 22, 0.22f, 0.9f, colour, 1.7f).Around(0.1f).Drag = 2;
    }

    private static void Glow(EffectBuilder effect, Colour colour)
    {
        // The lifetime of 1.4 has no effect, as Steady replaces it; the same holds for the other
        // steady pictures of these recipes.
        effect.One(EffectPicture.Glow, 1.7f, 1.4f, colour.WithAlpha(0.4f)).Facing().Steady();
        effect.Many(EffectPicture.Star, 1, 0.24f, 1, colour, 0.02f).Endless(4, 6).Around(0.45f).SizeOverLife = Curves.Flash;
    }

    /// <summary>Around the edge of a cell, of which a page may show a dozen: one draw call, and no haze over the picture.</summary>
    private static void Sparkle(EffectBuilder effect, Colour colour) =>
        effect.Many(EffectPicture.Star, 1, 0.32f, 1, colour, 0.02f).Endless(7, 9).Around(0.46f).SizeOverLife = Curves.Flash;

    private static void Ring(EffectBuilder effect, Colour colour)
    {
        effect.One(EffectPicture.Whirl, 1.15f, 1.2f, colour).Facing().Steady(-4.5f);
        effect.Many(EffectPicture.Star, 1, 0.2f, 0.8f, colour, 0.05f).Endless(6, 7).Around(0.5f).SizeOverLife = Curves.Flash;
    }

    /// <summary>A band of light that runs over something shiny, and comes again.</summary>
    private static void Sweep(EffectBuilder effect, Colour colour) =>
        effect.One(EffectPicture.Beam, 1.3f, 0.7f, colour.WithAlpha(0.8f)).At(-0.8f, 0, 0).Running(2.3f).Aspect = 0.35f;

    /// <summary>A sweep that stays on a button four times as wide as high.</summary>
    private static void Sheen(EffectBuilder effect, Colour colour) =>
        effect.One(EffectPicture.Beam, 0.42f, 0.7f, colour.WithAlpha(0.7f)).At(-0.62f, 0, 0).Running(1.8f);

    /// <summary>
    /// One burst is repeated every 2.4 seconds, and the band is visible only for its life of 0.7,
    /// so there is a pause of 1.7 between two runs. Speed times life is the way it goes: Sweep
    /// covers 2.3 * 0.7 = 1.61, from -0.8 to 0.81, and Sheen 1.26, from -0.62 to 0.64. Change the
    /// start, the speed or the life together, or the band no longer runs evenly across the middle.
    /// </summary>
    private static ParticleSystem Running(this ParticleSystem band, float speed)
    {
        (band.StartRotation, band.VelocityX, band.Colours) = (-0.4f, speed, Curves.InAndOut);
        (band.Loops, band.Duration) = (true, 2.4f);
        return band.Facing();
    }

    private static void Victory(EffectBuilder effect, Colour colour)
    {
        effect.One(EffectPicture.Burst, 2.2f, 3, colour.WithAlpha(0.5f)).Facing().Steady(0.5f);
        effect.One(EffectPicture.Rune, 1.2f, 3, colour.WithAlpha(0.35f)).Facing().Steady(-0.3f);
        Falling(effect, EffectPicture.Petal, colour, 12, 1.4f);
    }

    private static void Defeat(EffectBuilder effect, Colour colour)
    {
        effect.One(EffectPicture.Smoke, 1.6f, 3, colour.WithAlpha(0.35f)).Painted().Facing().Steady(0.15f);
        Falling(effect, EffectPicture.Leaf, colour, 4, 1.1f);
    }

    private static void Petals(EffectBuilder effect, Colour colour) => Falling(effect, EffectPicture.Petal, colour, 16, 1.7f);

    /// <summary>Petals over the whole screen.</summary>
    private static void Rain(EffectBuilder effect, Colour colour) => Falling(effect, EffectPicture.Petal, colour, 18, 1.8f, 0.026f);

    /// <summary>
    /// Everything starts in a thin strip at 0.6 above the middle and sinks between 0.24 and 0.42 a
    /// second for 3.2 seconds, so it ends 0.17 to 0.74 below it. The limit of 60 fits the densest
    /// caller: 18 a second make about 58 at once. Size is in units of the effect too, so an effect
    /// that is blown up to 1000 points shows a petal of 0.026 as 26 points, which is why Rain asks
    /// for smaller ones.
    /// </summary>
    private static void Falling(EffectBuilder effect, EffectPicture picture, Colour colour, float rate, float wide, float size = 0.055f) =>
        effect.Many(picture, 1, size, 3.2f, colour, 0).Painted().At(0, 0.6f, 0).Endless(rate, 60).FromBox(wide, 0.1f, 0).With(falling =>
        {
            (falling.VelocityX, falling.VelocityY) = (MinMaxCurve.Between(-0.1f, 0.12f), MinMaxCurve.Between(-0.42f, -0.24f));
            (falling.StartRotation, falling.Spin) = (Curves.AnyAngle, MinMaxCurve.Between(-2.5f, 2.5f));
            falling.SizeOverLife = 1;
        });

    /// <summary>
    /// The lights start near the lower edge and rise 0.4 to 1 unit within their life. About 31 are
    /// alive at once, under the limit of 34.
    /// </summary>
    private static void Lights(EffectBuilder effect, Colour colour) =>
        effect.Many(EffectPicture.Glow, 1, 0.06f, 2.6f, colour, 0).At(0, -0.4f, 0).Endless(12, 34).FromBox(1.5f, 0.3f, 0)
            .VelocityY = MinMaxCurve.Between(0.15f, 0.4f);

    /// <summary>Below the feet of a model: a circle seen from the side, and lights that rise.</summary>
    private static void Floor(EffectBuilder effect, Colour colour)
    {
        // The spin is set after Steady, which would put it back to 0. A tilt of 68 degrees leaves
        // a little over a third of the circle's height, and the shape of the lights below is
        // flattened to 0.3 to go with it.
        var circle = effect.One(EffectPicture.Rune, 1, 4, colour).Facing().Steady();
        (circle.Node.LocalAngles, circle.Spin) = (new Vector3(68, 0, 0), 0.4f);
        effect.Many(EffectPicture.Glow, 1, 0.07f, 2, colour, 0).Endless(9, 20).From(EmitterShape.Circle, 0.45f).With(lights =>
            (lights.ShapeScale, lights.VelocityY) = (new Vector3(1, 0.3f, 0.3f), MinMaxCurve.Between(0.2f, 0.5f)));
    }

    private static void Flames(EffectBuilder effect, Colour colour)
    {
        // The 12 flames a second live 0.7 seconds, so about 8 burn at once, and the limit of 12 is
        // not reached.
        effect.Many(EffectPicture.Flame, 1, 0.6f, 0.7f, colour, 0).Endless(12, 12).FromBox(0.7f, 0.1f, 0).With(flames =>
            (flames.VelocityY, flames.Aspect, flames.Pivot) = (0.35f, 0.6f, -1));
        effect.One(EffectPicture.Glow, 1.4f, 1.2f, colour.WithAlpha(0.5f)).Facing().Steady();
    }

    private static void Beast(EffectBuilder effect, Colour colour)
    {
        effect.One(EffectPicture.Swirl, 1.3f, 2.4f, colour.WithAlpha(0.7f)).Facing().Steady(1.4f);
        effect.One(EffectPicture.Glow, 1.5f, 2.4f, colour.WithAlpha(0.35f)).Facing().Steady();
        // Unlike the stars of Ring and Glow, these keep the size curve that the builder gives
        // them, and no flash is set.
        effect.Many(EffectPicture.Star, 1, 0.14f, 1.2f, colour, 0.1f).Endless(7, 10).Around(0.5f);
    }
}

/// <summary>The packages of <c>paneleffects.csv</c>.</summary>
internal sealed class PanelEffectStep : IForgeStep, ICheck
{
    private const string Effects = "content/world/paneleffects.csv";

    public IEnumerable<string> Code => ["tools/forge/effects", "src/engine/particles", "src/engine/prefabs"];

    /// <summary>
    /// Only the file name is put into small letters; the prefab keeps the spelling of the table.
    /// The joined cells are the settings of the job, so a change in any cell of the row changes
    /// them. Build runs inside the lambda, when the package is made, and not while the plan is
    /// drawn up.
    /// </summary>
    public IEnumerable<Job> Plan(SourceTree sources) => sources.Rows(Effects).Rows.Select(row =>
        Job.Package($"ab/{row["effect"].ToLowerInvariant()}.assetbundle", [], package => new PrefabWriter(package).Write(
            PanelEffects.Build(row["effect"], row["family"], row.Colour("colour"), row.Number("size"))),
            string.Join(' ', row.Cells)));

    /// <summary>
    /// It yields one message for each row whose family has no recipe, with the place of the row, so
    /// that the mistake is found in the table and not as a failed lookup in a job.
    /// </summary>
    public IEnumerable<string> Run(SourceTree sources) =>
        from row in sources.Rows(Effects).Rows
        where !PanelEffects.Knows(row["family"])
        select $"{row.Place}: there is no family '{row["family"]}' of panel effects";
}
