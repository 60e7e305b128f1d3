/*
 * Poses figures at chosen moments of their animation clips and saves them as one picture. Take,
 * Closer and Outfits differ in how they place the figures and the camera; Take calls Freeze
 * directly, the other two through Moment. Freeze plays a clip frame by frame up to the wanted time
 * and then stops the animator, since the whole scene runs on while the next figure is played. The
 * figures stay in the scene after the picture.
 */
using System.Globalization;
using System.Numerics;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Studio;

/// <summary>Movements as strips: eight moments of each, played as the game plays them, with swinging cloth.</summary>
internal static class PoseSheet
{
    /// <summary>Pixels of one strip.</summary>
    public const int Height = 214;

    /// <summary>Shows everybody as from afar.</summary>
    public static readonly bool Far = Environment.GetEnvironmentVariable("FAR") == "1";

    /// <summary>
    /// Eight columns of 1.9 make 15.2 units. At 214 pixels for a row of 2.55, a window 1280 wide
    /// shows about 15.25, so the strip just fills it. Change these together with Height.
    /// </summary>
    private const int Moments = 8;
    private const float Column = 1.9f;
    private const float Row = 2.55f;

    /// <summary>
    /// Each name must be that of a clip, and gets one row, the first on top. The window should be
    /// Height pixels high for each name, as the camera shows exactly names.Length rows.
    /// </summary>
    public static void Take(Stage stage, string file, string who, params string[] names)
    {
        var recipe = Cast.All[who];
        var clips = recipe.Controller(who).Clips;
        var template = recipe.Build(who);
        // Every movement as a state that nothing leads away from.
        var states = clips.Select(clip => new AnimatorState(clip.Name, clip.Name, clip.Name)).ToArray();
        template.Get<Animator>()!.Controller = new AnimatorController("sheet", [], states, [], clips);
        for (var row = 0; row < names.Length; row++)
        {
            var clip = clips.First(clip => clip.Name == names[row]);
            for (var moment = 0; moment < Moments; moment++)
            {
                // A loop is divided by 8, as its end is its beginning again: at length 0.8 the
                // last moment is 0.7. Any other clip is divided by 7, so that the last moment is
                // its very end.
                Freeze(template, recipe, clip, clip.Length * moment / (clip.Loops ? Moments : Moments - 1),
                    new Vector3((Moments / 2f - 0.5f - moment) * Column, (names.Length - 1 - row) * Row, 0));
            }
        }
        stage.Floor.SetActive(false);
        stage.Camera.Orthographic = true;
        stage.Camera.OrthographicSize = names.Length * Row / 2;
        stage.Look(new Vector3(0, names.Length * Row / 2 + 3, 20), new Vector3(0, names.Length * Row / 2 - 0.2f, 0), 10);
        // The camera stands 20 away, where the stage's own fog range starts, so the fog is moved
        // far behind the figures.
        WorldDrawing.Shared.Set("fogRange", new Vector4(100, 200, 1, 0));
        stage.Save(file);
    }

    /// <summary>Moments of one movement from close by: their times as shares of its length.</summary>
    public static void Closer(Stage stage, string file, string who, string name, params string[] times)
    {
        for (var i = 0; i < times.Length; i++)
        {
            Moment(who, name, float.Parse(times[i], CultureInfo.InvariantCulture),
                new Vector3((times.Length / 2f - 0.5f - i) * 1.7f, 0, 0));
        }
        // One or two figures are seen from 4.2 away; from there the distance grows with their
        // number, to 8.4 for four.
        stage.Look(new Vector3(0, 1.3f, 4.2f * MathF.Max(1, times.Length / 2f)), new Vector3(0, 0.9f, 0), 30);
        stage.Save(file);
    }

    /// <summary>The eight schools, each as it moves.</summary>
    public static void Outfits(Stage stage, string file)
    {
        (string Who, string Name, float Share)[] deeds =
        [
            ("SwordMan", "attack1", 0.45f), ("SwordWoman", "run", 0.3f), ("BladesMan", "attack3", 0.5f), ("BladesWoman", "run", 0.75f),
            ("MageMan", "attack4", 0.33f), ("MageWoman", "skill1", 0.55f), ("GreatMan", "attack1", 0.6f), ("GreatWoman", "skill2", 0.5f),
        ];
        // The back row is spaced by 2.05 instead of 1.75, as it stands 2.9 farther from the
        // camera.
        foreach (var (i, deed) in deeds.Index())
        {
            // The second row stands in the gaps of the first.
            Moment(deed.Who, deed.Name, deed.Share,
                new Vector3((1.75f - i % 4 - i / 4 * 0.5f) * (1.75f + i / 4 * 0.3f), 0, i / 4 * -2.9f + 1.1f));
        }
        stage.Look(new Vector3(0, 4.9f, 8.6f), new Vector3(-0.4f, 1, -0.3f), 33);
        stage.Save(file);
    }

    /// <summary>Somebody in the middle of what he does.</summary>
    public static Node Moment(string who, string name, float share, Vector3 place)
    {
        var recipe = Cast.All[who];
        var clips = recipe.Controller(who).Clips;
        var template = recipe.Build(who);
        var states = clips.Select(clip => new AnimatorState(clip.Name, clip.Name, clip.Name)).ToArray();
        template.Get<Animator>()!.Controller = new AnimatorController("moment", [], states, [], clips);
        var movement = clips.First(clip => clip.Name == name);
        // Share counts from 0 at the start of the clip to 1 at its end. The returned node stays in
        // the scene, and is the caller's to remove.
        return Freeze(template, recipe, movement, share * movement.Length, place);
    }

    private static Node Freeze(Node template, ModelRecipe recipe, AnimationClip clip, float time, Vector3 place)
    {
        var figure = template.Copy();
        if (recipe is FigureRecipe { Role: FigureRole.Hero } hero) Arm(figure, hero.Outfit);
        figure.LocalAngles = new Vector3(0, -40, 0);
        foreach (var renderer in figure.GetAllBelow<MeshRenderer>()) renderer.Detail = Far ? Detail.Far : Detail.Near;
        var animator = figure.Get<Animator>()!;
        animator.Play(clip.Name);
        var speed = clip.Name.Contains("run") ? 4.5f : clip.Name.Contains("flying") ? 9 : 0;
        // A loop has had time to get going, and ends where the picture wants it.
        var whole = time + (clip.Loops ? clip.Length * 2 : 0);
        // Starts as far back as the run will carry the figure, so that it arrives at place. A run
        // of length 0.8 wanted at 0.2 plays for 1.8 seconds and starts 8.1 behind. Forward depends
        // on the angles, which must be set before this.
        figure.Position = place - figure.Forward * speed * whole;
        // Moves and plays in steps of a sixtieth, the last one shorter, so that cloth follows the
        // movement and the time is met exactly.
        for (var left = whole; left > 0; left -= 1 / 60f)
        {
            var step = MathF.Min(left, 1 / 60f);
            figure.Position += figure.Forward * speed * step;
            Scene.Frame(step);
        }
        // At time 0 the loop above does not run at all, so one tiny frame is needed to put the
        // figure into its first pose.
        if (time == 0 && !clip.Loops) Scene.Frame(0.0001f);
        // Otherwise the frames played for later figures would move this one on.
        animator.Enabled = false;
        return figure;
    }

    /// <summary>Puts into the hands what the school fights with.</summary>
    public static void Arm(Node figure, Outfit outfit)
    {
        var weapon = Weapons.ToPrefab("weapon", outfit).Copy();
        // ToArray is needed because SetParent takes the parts out of the list that is being
        // walked. Whatever is not named LHand goes to plot3.
        foreach (var part in weapon.Children.ToArray()) part.SetParent(figure.FindDeep(part.Name == "LHand" ? "plot2" : "plot3"));
    }
}
