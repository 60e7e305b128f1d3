/*
 * Photographs numbered models one after another and joins the pictures into one PNG sheet. Save
 * turns each word into numbers, and Show picks a method by the kind of the model. Those methods
 * put figures on the stage with Add, hang one on another where needed, and call Shoot, which adds
 * one cell and empties the stage for the next picture. The list of shown nodes links Add and
 * Shoot, so whatever is to be photographed together must be added between two calls of Shoot.
 */
using System.Numerics;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Studio;

/// <summary>
/// Models by their numbers (<c>31101</c>, <c>36001-36005</c>, or <c>37002+38001</c> for both on one wearer), each at rest and moving.
/// What is worn or ridden comes with somebody who does.
/// </summary>
internal sealed class Gallery(Stage stage)
{
    public const int Width = 320, Height = 400;

    private const int Columns = 6;
    private const string Aura = "aura";

    /// <summary>
    /// Runs in step with Pupils: ShowWeapon gives the outfit at an index to the figure at the same
    /// index, so both lists must keep one order.
    /// </summary>
    private static readonly Outfit[] Schools = [Outfits.SwordMan, Outfits.BladesWoman, Outfits.MageWoman, Outfits.GreatMan];
    private static readonly string[] Pupils = ["SwordMan", "BladesWoman", "MageWoman", "GreatMan"];

    private readonly SortedDictionary<int, (string Kind, string Recipe)> models = ReadModels();
    /// <summary>
    /// Templates and their clips by cast name, built once and copied for each picture.
    /// </summary>
    private readonly Dictionary<string, (Node Template, AnimationClip[] Clips)> made = [];
    private readonly List<Image> cells = [];
    private readonly List<Node> shown = [];

    public static void Take(Stage stage, string file, string[] words) => new Gallery(stage).Save(file, words);

    private static SortedDictionary<int, (string, string)> ReadModels()
    {
        // A model number that appears twice in the table throws in ToDictionary, while an aura
        // with the same number replaces the row. The sorted result makes Save walk a range in
        // ascending order.
        var rows = CsvFile.Load(Path.Combine(TableFiles.Root!, "content/world/models.csv")).Rows;
        var found = new SortedDictionary<int,
            (string, string)>(rows.ToDictionary(row => row.Whole("model"), row => (row["kind"], row["recipe"])));
        foreach (var id in Auras.All.Keys) found[id] = (Aura, "");
        return found;
    }

    private void Save(string file, string[] words)
    {
        var dusk = Colour.Parse("4C5A6C");
        stage.Camera.Clear = dusk;
        WorldDrawing.Shared.Set("fogRange", new Vector4(100, 200, 1, 0));
        stage.Floor.SetActive(false);
        foreach (var word in words.DefaultIfEmpty("0-99999"))
        {
            // A single number is a range whose first and last are the same, and numbers in a range
            // that no model has are passed over. With a plus, each number must exist, or the
            // lookup in ShowWorn throws.
            var ids = word.Split('-', '+').Select(int.Parse).ToArray();
            if (word.Contains('+')) ShowWorn(ids);
            else foreach (var id in models.Keys.Where(id => id >= ids[0] && id <= ids[^1])) Show(id);
        }
        // The row count is rounded up: 8 cells give (8 + 5) / 6 = 2 rows, so the sheet is 1920 by
        // 800, and cell 7 lands at x 320, y 400.
        var sheet = new Image(Math.Min(Columns, cells.Count) * Width, (cells.Count + Columns - 1) / Columns * Height);
        foreach (var (i, cell) in cells.Index()) sheet.Place(cell, i % Columns * Width, i / Columns * Height);
        File.WriteAllBytes(file, sheet.ToPng());
        Console.WriteLine(file);
    }

    private void Show(int id)
    {
        var (kind, recipe) = models[id];
        switch (kind)
        {
            case "wing" or "cloak": ShowWorn(id); break;
            case Aura: ShowAura(id); break;
            case "weapon": ShowWeapon(WeaponStyle.All[recipe]); break;
            case "mount": ShowMount(id, recipe); break;
            default:
                // A recipe may name several figures, parted by spaces. Each gets a picture at rest
                // and, if it has at least two clips, one in motion; monsters with an even number
                // attack instead of running.
                foreach (var name in recipe.Split(' '))
                {
                    Add(name, "idle");
                    // Meshes are measured at rest, where weapons point ahead.
                    var weapon = (Cast.All[name] as FigureRecipe)?.Outfit.Weapon;
                    var armed = weapon is WeaponKind.Staff or WeaponKind.Spear or WeaponKind.GreatBlade;
                    Shoot(25, 0.5f, room: armed && kind != "player" ? 1.25f : 1);
                    if (made[name].Clips.Length < 2) continue;
                    var fights = kind == "monster" && id % 2 == 0;
                    Add(name, fights ? "attack1" : "run");
                    Shoot(kind == "player" ? 130 : 55, fights ? 0.33f : 0.9f);
                }
                break;
        }
    }

    private void ShowWorn(params int[] ids)
    {
        foreach (var (clip, turn) in new[] { ("idle", 15), ("idle", 165), ("run", 125) })
        {
            // The first number picks the wearer: 37002 % 4 is 2, so MageWoman. All the worn parts
            // hang on the same node and are asked for the same clip.
            var back = Add(Pupils[ids[0] % 4], clip).FindDeep("plot4");
            foreach (var id in ids) Add(models[id].Recipe, clip).SetParent(back);
            Shoot(turn, 1, least: 2.4f, room: 1.1f, speed: clip == "run" ? 4.5f : 0);
        }
    }

    /// <summary>
    /// An aura hangs on the root of its wearer, or on plot5 when its number divided by 100 is 341,
    /// 342 or 344; 34205 gives 342. The two excepted numbers stay roots of their own.
    /// </summary>
    private void ShowAura(int id)
    {
        var aura = Auras.All[id]($"{id}").Copy();
        shown.Add(aura);
        // Dragon gods stand alone, and soul rings hang at the waist.
        if (id is not (34521 or 34522))
            aura.SetParent(Add("SwordMan", "idle") is var wearer && id / 100 is 341 or 342 or 344 ? wearer.FindDeep("plot5") : wearer);
        Shoot(25, 1.5f, least: 3, above: 0.35f);
    }

    private void ShowWeapon(WeaponStyle style)
    {
        foreach (var (i, school) in Schools.Index())
        {
            PoseSheet.Arm(Add(Pupils[i], "idle"), school with { Style = style });
            Shoot(i == 2 ? 0 : -35, 0.5f, least: 2.7f);
        }
    }

    private void ShowMount(int id, string recipe)
    {
        var seats = CsvFile.Load(Path.Combine(TableFiles.Root!, "content/world/tables/mounting_y.csv")).Rows.FirstOrDefault(row =>
            row.Whole("key") == id);
        foreach (var (clip, turn) in new[] { ("idle", 35), ("run", 90) })
        {
            var mount = Add(recipe, clip);
            // Without a row for its seats a mount is shown alone, and the loop below, which reads
            // that row, does not run.
            string[] places = seats is null ? [] : id is 36401 or 36102 ? ["mountpt1", "mountpt2"] : ["mountpt"];
            foreach (var (i, place) in places.Index())
            {
                // Leading zeros of the type are cut, so 02 at rest gives mountidle2, and a plain 0
                // gives mountidle.
                var rider = Add(Pupils[(id + i) % 4], "mount" + clip + seats!["cutscene_type"].TrimStart('0'));
                rider.SetParent(mount.FindDeep(place));
                // Undoes the scale of the mount, which the rider would otherwise inherit: a mount
                // of scale 2 gives its rider 0.5.
                rider.LocalScale = Vector3.One / mount.LocalScale;
            }
            Shoot(turn, 0.9f, least: 2.9f, speed: clip == "run" ? 5 : 0);
        }
    }

    private Node Add(string name, string clip)
    {
        if (!made.TryGetValue(name, out var model))
            made[name] = model = (Cast.All[name].Build(name), [.. Cast.All[name].Controller(name).Clips]);
        // The controller has just one state, so the copy made next plays the wanted clip from the
        // start. It is set anew on each call because the template is shared by all clips of that
        // name.
        model.Template.Get<Animator>()!.Controller = new AnimatorController(name, [], [new AnimatorState(clip, clip, clip)], [],
            model.Clips);
        shown.Add(model.Template.Copy());
        return shown[^1];
    }

    /// <summary>Lets the time pass, photographs all that stands there, and clears the stage.</summary>
    /// <param name="least">Metres that the picture is high at least, so that sizes can be compared.</param>
    private void Shoot(float turn, float seconds, float least = 0, float speed = 0, float above = 0.18f, float room = 1)
    {
        // Only nodes without a parent are turned and moved; worn things and riders follow theirs.
        var roots = shown.Where(node => !node.Parent).ToArray();
        foreach (var root in roots) root.LocalAngles = new Vector3(0, -turn, 0);
        for (var left = seconds; left > 0; left -= 1 / 60f)
        {
            foreach (var root in roots) root.Position += root.Forward * (speed / 60);
            Scene.Frame(1 / 60f);
        }
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var renderer in roots.SelectMany(root => root.GetAllBelow<MeshRenderer>()).Where(renderer =>
            renderer.Node.Name is not ("spot" or "rock")))
        {
            renderer.Detail = PoseSheet.Far ? Detail.Far : Detail.Near;
            // The three bits of corner choose low or high on x, y and z: 5 is high x, low y, high
            // z. Measuring after the time has passed takes in the distance run and the turn.
            for (var corner = 0; corner < 8; corner++)
            {
                var box = renderer.Mesh!;
                var point = renderer.Node.ToWorld(Vector3.Lerp(box.Low, box.High, new Vector3(corner & 1, corner >> 1 & 1, corner >> 2)));
                (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
            }
        }
        high.Y *= room;
        var (middle, size) = ((low + high) / 2, high - low);
        // Width is converted into the height that would hold it: a model 3 wide and 2 high needs 3
        // * 1.04 * 400 / 320 = 3.9, which beats 2 * 1.16 = 2.32. At 3.56 times that distance, an
        // angle of 16 degrees spans just about this height, since 2 * 3.56 * tan 8° is 1.
        var tall = MathF.Max(least, MathF.Max(size.Y * 1.16f, size.X * 1.04f * Height / Width));
        stage.Look(middle + Vector3.Normalize(new Vector3(0, above, 1)) * tall * 3.56f, middle, 16);
        cells.Add(new Image(Width, Height, stage.Picture()));
        foreach (var root in roots) root.DestroyNow();
        shown.Clear();
    }
}
