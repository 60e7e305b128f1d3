/*
 * Renders maps and the terrace after writing them into a package in memory and opening that again,
 * so that what is lost or changed in packing shows in the picture. Show sets up a whole map with
 * its sun and people; Take then photographs it from given points, and Sheet joins views of one or
 * more maps in one image. Both also print what a frame costs, which Count finds by drawing it once
 * more on a device that only counts.
 */
using System.Globalization;
using System.Numerics;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Studio;

/// <summary>A map as a player sees it from one place, out of the same package that the game gets.</summary>
internal static class PlaceView
{
    /// <summary>The stage for choosing a role, with somebody on it.</summary>
    public static void Terrace(Stage stage, string file, string[] words)
    {
        stage.Floor.SetActive(false);
        // The stage's own camera is switched off and not aimed here, unlike in Take and Sheet.
        stage.Camera.Enabled = false;
        var package = new PackageWriter();
        new PrefabWriter(package).Write(Forge.Terrace.Build());
        var scene = ((Node)Package.Open(package.ToArray()).Main).Copy();
        foreach (var name in words.DefaultIfEmpty("610010002"))
        {
            var figure = ((Node)Package.Open(Path.Combine("build", "packaged", "and", "ab", name + ".assetbundle")).Main).Copy(scene);
            figure.LocalPosition = new Vector3(0, 0.28f, 0);
            // The figure comes from another package, so its drawn nodes are moved to the layer of
            // the scene they now stand in.
            foreach (var renderer in figure.GetAllBelow<Renderer>()) renderer.Node.Layer = scene.Layer;
        }
        Stage.Wait(0.5f);
        stage.Save(file);
    }

    /// <param name="words">Name of the plan, where the eye is and where it looks: x, y above the ground, z; then the angle.</param>
    public static void Take(Stage stage, string file, string[] words)
    {
        var plan = Show(stage, words[0]);
        var numbers = words.Skip(1).Select(word => float.Parse(word, CultureInfo.InvariantCulture)).ToArray();
        // Seven numbers make a view, and the last view may leave out its angle, which is then 45.
        // With 13 numbers the second view starts at 7 and has no angle; fewer than six left over
        // are ignored.
        for (var i = 0; i + 5 < numbers.Length; i += 7)
        {
            stage.Look(Above(plan, numbers[i..]), Above(plan, numbers[(i + 3)..]), i + 6 < numbers.Length ? numbers[i + 6] : 45);
            Stage.Wait(0.5f);
            // Later views get a number before the extension: the second one of map.png goes to
            // map.2.png.
            stage.Save(i == 0 ? file : Path.ChangeExtension(file, $"{i / 7 + 1}.png"));
            var (calls, triangles) = Count(stage.Camera);
            Console.WriteLine($"{calls} draw calls, {triangles:N0} triangles");
        }
    }

    /// <summary>Several views on one sheet, two to a row, each with a hero where it looks.</summary>
    /// <param name="words">Names of plans; <c>name:x,z,turn</c> follows a hero who stands there, in place of the plan's own view.</param>
    public static void Sheet(Stage stage, string file, string[] words)
    {
        var (width, height) = (Graphics.Device.Width, Graphics.Device.Height);
        var sheet = new Image(width * 2, height * ((words.Length + 1) / 2));
        // Remembers what stood there before any map, so that a change of plan can remove just the
        // map, its sun and its people.
        var before = Scene.Roots.ToList();
        MapPlan? plan = null;
        foreach (var (i, word) in words.Select(word => word.Split(':', ',')).Index())
        {
            // Neighbouring words with the same plan share one map, so listing them together saves
            // building it again.
            if (plan?.Name != word[0])
            {
                // The list is made first because destroying nodes changes the roots being walked.
                foreach (var node in Scene.Roots.Except(before).ToList()) node.Destroy();
                plan = Show(stage, word[0]);
            }
            var numbers = word.Skip(1).Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
            // Exactly three numbers give a view behind a hero at that spot; any other count falls
            // back to the plan's own view.
            var (from, to) = numbers is [var x, var z, var turn] ? plan.Behind(x, z, turn) : plan.View;
            (from, to) = (plan.Above(from), plan.Above(to));
            stage.Look(from, to, 45);
            // Placed after Look because he takes the camera's turn: he faces away from it, upright
            // since the tilt is set to 0, and with his shoulders at the point looked at.
            var hero = ((Node)Package.Open(Path.Combine("build", "packaged", "and", "ab", "610010001.assetbundle")).Main).Copy();
            (hero.Position, hero.LocalAngles) = (to - Vector3.UnitY * MapPlan.Shoulders, stage.Camera.Node.LocalAngles with { X = 0 });
            Stage.Wait(0.5f);
            var pixels = stage.Picture();
            for (var row = 0; row < height; row++)
            {
                // Copies one row of pixels, 4 bytes each, into a sheet twice as wide. View 3 has i
                // / 2 = 1 and i % 2 = 1, so it fills the right half of the second row.
                pixels.AsSpan(row * width * 4, width * 4).CopyTo(sheet.Pixels.AsSpan(((i / 2 * height + row) * 2 + i % 2) * width * 4));
            }
            var (calls, triangles) = Count(stage.Camera);
            Console.WriteLine($"{words[i]}: {calls} draw calls, {triangles:N0} triangles");
            hero.Destroy();
        }
        File.WriteAllBytes(file, sheet.ToPng());
    }

    private static MapPlan Show(Stage stage, string name)
    {
        stage.Floor.SetActive(false);
        // People are added last and straight to the scene, not through the package, since they
        // need the plan only for the height of its ground.
        var plan = MapPlans.Lay(name, new SourceTree(TableFiles.Root!));
        var package = new PackageWriter();
        new PrefabWriter(package).Write(SceneBuilder.Build(plan, name));
        ((Node)Package.Open(package.ToArray()).Main).Copy();
        new Node("sun").Add<SunShadow>().Viewer = stage.Camera;
        AddPeople(plan);
        return plan;
    }

    /// <summary>Whoever stands there in the game.</summary>
    private static void AddPeople(MapPlan plan)
    {
        var root = TableFiles.Root!;
        var models = CsvFile.Load(Path.Combine(root, "content/world/models.csv")).Rows.ToDictionary(row => row["model"], row =>
            row["recipe"]);
        var templates = new Dictionary<string, Node>();
        foreach (var row in CsvFile.Load(Path.Combine(root, MapPlans.Spawns)).Rows)
        {
            // The recipe is looked up by the part after the last dot. A model missing from the
            // table becomes an empty name, and a row whose name the cast does not know is skipped.
            if (row["map"] != plan.Name || !Cast.All.TryGetValue(models.GetValueOrDefault(row["model"], "").Split('.')[^1],
                out var recipe)) continue;
            if (!templates.TryGetValue(row["model"], out var template))
            {
                templates[row["model"]] = template = recipe.Build(row["model"]);
                template.Get<Animator>()!.Controller = recipe.Controller(row["model"]);
            }
            // The y of the table is the z of the scene; the height comes from the land.
            var (x, z) = (float.Parse(row["x"], CultureInfo.InvariantCulture), float.Parse(row["y"], CultureInfo.InvariantCulture));
            var somebody = template.Copy();
            somebody.Position = new Vector3(x, plan.Land.Height(x, z), z);
            // 0 looks south, and the numbers go on eastwards.
            somebody.LocalAngles = new Vector3(0, 180 - int.Parse(row["direction"]) * 45, 0);
        }
    }

    /// <summary>
    /// Reads only the first three numbers, so callers can pass the whole rest of their list. The
    /// second is a height over the ground at that x and z.
    /// </summary>
    private static Vector3 Above(MapPlan plan, float[] place) =>
        new(place[0], plan.Land.Height(place[0], place[2]) + place[1], place[2]);

    private static (int Calls, long Triangles) Count(Camera camera)
    {
        var real = Graphics.Device;
        var counter = new NullDevice(real.Width, real.Height);
        // Drawing goes to the counter, of the same size as the real device, and the real one is
        // put back before anything else is drawn.
        Graphics.Device = counter;
        WorldDrawing.Draw(counter);
        Graphics.Device = real;
        return (counter.DrawCalls, counter.Triangles);
    }
}
