/*
 * Maps the name of a picture to the method that stages and saves it. The methods here share one
 * pattern: load or build nodes, place copies in a row or grid, let some time pass where things
 * move, aim the camera, and save. Each changes the stage it is given, such as its floor or camera,
 * and does not put it back, so a second picture on the same stage would start from those settings.
 */
using System.Numerics;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Studio;

/// <summary>
/// One signature for all pictures, so that they fit in one table. What the names mean is up to each
/// method: packages, cast members or numbers.
/// </summary>
public delegate void TakePicture(Stage stage, string file, string[] names);

public static class Pictures
{
    /// <summary>
    /// The lambdas fit methods with other parameters to the delegate. They index the names
    /// directly, so closer needs at least two names and poses at least one, or they throw.
    /// </summary>
    public static readonly SortedDictionary<string, TakePicture> All = new()
    {
        ["models"] = Models,
        ["place"] = PlaceView.Take,
        ["places"] = PlaceView.Sheet,
        ["sheet"] = Sheet,
        ["effects"] = Effects,
        ["gallery"] = Gallery.Take,
        ["heads"] = Heads,
        ["outfits"] = (stage, file, _) => PoseSheet.Outfits(stage, file),
        ["panel"] = PanelEffects,
        ["looks"] = Looks,
        ["portraits"] = Portraits.Take,
        ["skills"] = SkillSheet.Take,
        ["terrace"] = PlaceView.Terrace,
        ["closer"] = (stage, file, names) => PoseSheet.Closer(stage, file, names[0], names[1], names[2..]),
        ["poses"] = (stage, file, names) => PoseSheet.Take(stage, file, names[0], names[1..]),
    };

    /// <summary>Models as the game finds them, in their packages.</summary>
    private static void Models(Stage stage, string file, string[] names)
    {
        var width = names.Length * 1.15f;
        for (int i = 0; i < names.Length; i++)
        {
            // Each name is a pair of model package and controller package, joined by a colon;
            // without the colon the second index throws.
            var (id, controller) = (names[i].Split(':')[0], names[i].Split(':')[1]);
            var node = Load<Node>(id);
            // Set on the loaded node before it is copied, so that the copy comes with the
            // controller.
            node.Get<Animator>()!.Controller = Load<AnimatorController>(controller);
            node = node.Copy();
            // Centres the row on x 0: three names stand at 1.15, 0 and -1.15. The camera moves
            // back with the width, here to z 3.45 * 1.2 = 4.14.
            node.Position = new Vector3((names.Length / 2f - 0.5f - i) * 1.15f, 0, 0);
            node.LocalAngles = new Vector3(0, -20, 0);
        }
        Stage.Wait(0.5f);
        stage.Look(new Vector3(0.1f, 1.6f, width * 1.2f), new Vector3(0, 0.95f, 0), 27);
        stage.Save(file);
    }

    /// <summary>All that particles can look like.</summary>
    private static void Sheet(Stage stage, string file, string[] names)
    {
        foreach (var picture in Enum.GetValues<EffectPicture>())
        {
            var system = new Node("picture").Add<ParticleSystem>();
            // Six to a row, one unit apart: picture 7 lies at x 1.5, y 2.5. Both count down from
            // the first, which has the highest x and y.
            system.Node.Position = new Vector3(2.5f - (int)picture % 6, 3.5f - (int)picture / 6, 0);
            // With a single particle in one burst, the long lifetime keeps it from fading out of
            // the sheet.
            system.StartLifetime = 100;
            system.StartColour = Colour.Parse("8CC8FF");
            (system.Picture, system.Bursts, system.SharedMaterials) = (picture, [new Burst { Count = 1 }], [EffectMaterials.Light]);
            system.Play();
        }
        stage.Floor.SetActive(false);
        (stage.Camera.Clear, stage.Camera.Orthographic, stage.Camera.OrthographicSize) = (Colour.Parse("1B2233"), true, 2.05f);
        stage.Look(new Vector3(0, 2, 9), new Vector3(0, 2, 0), 10);
        stage.Save(file);
    }

    /// <summary>Effects by the names of their packages, all after the same time.</summary>
    private static void Effects(Stage stage, string file, string[] names)
    {
        for (int i = 0; i < names.Length; i++)
        {
            var node = Load<Node>(names[i]).Copy();
            // Rows of six, centred even when there are fewer. The minus binds to i before the
            // whole division, which rounds towards zero, so 0 to 5 stay at z 0 and 6 to 11 go to
            // -3.6.
            node.Position = new Vector3((Math.Min(names.Length, 6) / 2f - 0.5f - i % 6) * 3.2f, 0, -i / 6 * 3.6f);
            // Switches on the direct children, so that parts which are stored inactive are seen as
            // well.
            foreach (var part in node.Children) part.SetActive(true);
        }
        Stage.Wait(0.6f);
        stage.Look(new Vector3(0, 8.4f, 15), new Vector3(0, 0.6f, -1.6f), 34);
        stage.Save(file);
    }

    /// <summary>Faces side by side, with their eyes at the same height.</summary>
    private static void Heads(Stage stage, string file, string[] names)
    {
        if (names.Length == 0) names = ["SwordMan", "SwordWoman", "BladesMan", "BladesWoman"];
        var columns = Math.Min(4, names.Length);
        for (int i = 0; i < names.Length; i++)
        {
            // Only figures have an outfit to measure, so any other cast member fails at this cast.
            var recipe = (FigureRecipe)Cast.All[names[i]];
            var template = recipe.Build("head");
            template.Get<Animator>()!.Controller = recipe.Controller("idle");
            var node = template.Copy();
            // Lowering a figure by its own eye height puts the eyes of the first row at y 2
            // whatever its size: with height 1.8 and head 0.25 they are at 1.65, so the feet go to
            // 0.35. The camera looks from that same height.
            var eyes = recipe.Outfit.Body.Height - recipe.Outfit.Body.Head * 0.6f;
            node.Position = new Vector3((columns / 2f - 0.5f - i % columns) * 0.46f, 2 - eyes - i / columns * 3, 0);
            // Neighbours are turned 18 degrees to opposite sides.
            node.LocalAngles = new Vector3(0, i % 2 == 0 ? -18 : 18, 0);
        }
        Stage.Wait(0.3f);
        stage.Floor.SetActive(false);
        (stage.Camera.Orthographic, stage.Camera.OrthographicSize) = (true, columns * 0.13f);
        stage.Look(new Vector3(0, 2, 6), new Vector3(0, 2.03f, 0), 10);
        stage.Save(file);
    }

    /// <summary>Behind a wall, struck, and as a ghost.</summary>
    private static void Looks(Stage stage, string file, string[] names)
    {
        // Figure 0 gets the silhouette pass and its queue, 1 is brightened, 2 wears only the ghost
        // material, and 3 stays as built, for comparison.
        for (int i = 0; i < 4; i++)
        {
            var node = Cast.All["SwordWoman"].Build("look").Copy();
            node.Position = new Vector3((1.5f - i) * 1.3f, 0, 0);
            var body = node.Find("body")!.Get<MeshRenderer>()!;
            if (i == 0) body.Material!.Passes = [.. body.Material.Passes, Toon.Silhouette];
            if (i == 0) body.Material!.Queue = Toon.MainQueue;
            if (i == 1) body.Material!.Values.Set(Toon.Bright, new Vector4(1.4f, 0, 0, 0));
            if (i == 2) body.SharedMaterials = [Toon.Ghost];
        }
        var wall = new MeshBuilder();
        wall.Box(new Vector3(0, 0.5f, 0), new Vector3(1.3f, 1, 0.1f), Paint.Of(0x8A9090));
        var renderer = new Node("wall").Add<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterials) = (wall.ToMesh(), [Toon.World]);
        // Between the camera at z 6 and figure 0 at x 1.95, z 0, so that part of that figure is
        // hidden and its silhouette has something to show through.
        renderer.Node.Position = new Vector3(1.9f, 0, 0.9f);
        Stage.Wait(0.1f);
        stage.Look(new Vector3(0, 1.4f, 6), new Vector3(0, 0.95f, 0), 30);
        stage.Save(file);
    }

    /// <summary>Effects of panels, as large as they are there.</summary>
    private static void PanelEffects(Stage stage, string file, string[] names)
    {
        for (int i = 0; i < names.Length; i++)
        {
            var node = Load<Node>(names[i]).Copy();
            // Four to a row, in the large units of panels: effect 5 lies at x -160, y 0. Here x
            // counts up, as the camera below is placed at negative z, on the other side from the
            // pictures above.
            node.Position = new Vector3(i % 4 * 320 - 480, 230 - i / 4 * 230, 0);
        }
        stage.Floor.SetActive(false);
        (stage.Camera.Clear, stage.Camera.Orthographic, stage.Camera.OrthographicSize) = (Colour.Parse("241C22"), true, 360);
        (stage.Camera.Node.Position, stage.Camera.Node.LocalAngles) = (new Vector3(0, 0, -900), Vector3.Zero);
        Stage.Wait(0.35f);
        stage.Save(file);
    }

    /// <summary>
    /// The path is relative, so the program must run from the folder that holds build, with the
    /// packages already made. A main object of another type than T throws at the cast.
    /// </summary>
    private static T Load<T>(string name) where T : class =>
        (T)Package.Open(Path.Combine("build", "packaged", "and", "ab", name + ".assetbundle")).Main;
}
