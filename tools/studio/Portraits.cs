/*
 * Renders models on a Stage and writes the pictures as PNG files under content/skin, over whatever
 * is there. Take picks the tables that were asked for and sends each row either to Photograph, for
 * a picture with a coloured ground, or to CutOut, which photographs twice and works out the
 * transparency from the difference. All pictures end in the Photograph that takes a template node:
 * it copies it, lets time pass, shoots, and crops the middle of the window. That method counts on
 * a window of 1280 by 720, and on Take having set the camera to orthographic and hidden the floor.
 */
using System.Numerics;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Studio;

/// <summary>
/// Photographs heads for the interface, straight into its pieces: round ones of people, framed ones of bosses. Take them
/// again when a face has changed.
/// </summary>
internal static class Portraits
{
    /// <summary>
    /// Side in pixels of the round pictures, and the only size that Cut can handle. The sheet of
    /// bosses uses it too, as the height given to the small heads.
    /// </summary>
    private const int Size = 136;
    /// <summary>
    /// Width in pixels of the edge that KeepFrame carries over from the old boss picture.
    /// </summary>
    private const int Border = 9;
    private const int IconSize = 128;
    private const int CardWidth = 272, CardHeight = 424;
    /// <summary>
    /// Models 33011 to 33020 get a beauty picture as well. At 720 high it has the height of the
    /// window, so it comes out at the scale at which it was shot.
    /// </summary>
    private const int FirstBeauty = 33011, BeautyWidth = 480, BeautyHeight = 720;

    private static readonly (string File, string Who, string Ground)[] People =
    [
        ("person-200-100", "SwordMan", "8A4A3C"), ("person-201-100", "SwordWoman", "9A5248"),
        ("person-200-101", "BladesMan", "3E6488"), ("person-201-101", "BladesWoman", "4A7094"),
        ("person-200-102", "MageMan", "2E6656"), ("person-201-102", "MageWoman", "3A7462"),
        ("person-200-103", "GreatMan", "57303E"), ("person-201-103", "GreatWoman", "643A48"),
        ("person-200-104", "Scholar", "54606E"), ("person-201-104", "Nun", "6E6A5C"),
        ("person-200-105", "Spearman", "4A5C44"), ("person-201-105", "Hunter", "6A5038"),
        ("person-villager", "Smith", "5C4A40"), ("person-innkeeper", "Innkeeper", "7A5458"),
    ];

    /// <summary>Where to look at, how high the picture is, and from which side.</summary>
    private static readonly (int Icon, string Who, Vector3 At, float Height, float Turn)[] Bosses =
    [
        (8, "MistWolf", new(0, 0.97f, 0.74f), 0.66f, -38), (17, "StoneGuardian", new(0, 1.62f, 0.1f), 0.95f, -16),
        (19, "Chief", new(0, 1.72f, 0), 0.56f, -16), (1, "BronzeWarden", new(0, 1.62f, 0.1f), 1.05f, -16),
        (15, "IceWarden", new(0, 1.6f, 0.1f), 0.72f, 8), (24, "EmberWarden", new(0, 1.8f, 0.1f), 1.05f, -16),
        (9, "MapleTiger", new(0, 0.98f, 1.16f), 0.82f, -22), (23, "WinterTiger", new(0, 0.93f, 1.16f), 1, -22),
        (26, "AshFox", new(0, 1.62f, 0.92f), 0.95f, -24), (16, "IronOx", new(0, 1.3f, 1.5f), 1.35f, -18),
        (22, "Goldbristle", new(0, 1.05f, 0.98f), 1.1f, -24), (20, "LampEater", new(0, 1.4f, 0.1f), 1.25f, -10),
        (3, "Soothorn", new(0, 1.84f, 0), 0.95f, -10), (2, "IvoryLord", new(0, 1.94f, 0), 0.9f, -10),
        (13, "Mintmaster", new(0, 1.62f, 0), 0.74f, 12), (6, "TallOne", new(0, 2.14f, 0), 0.72f, 12),
        (4, "MistMarcher", new(0, 1.66f, 0), 0.6f, -14), (5, "LanternGhost", new(0, 1.4f, 0.1f), 1.25f, -10),
        (7, "BrotherBell", new(0, 1.5f, 0), 0.62f, -14), (29, "LadyHeron", new(0, 1.6f, 0), 0.7f, 14),
    ];

    /// <summary>
    /// At is a point in the model's own space, Height the world units between the top and bottom of
    /// the picture, Turn degrees about the upright axis. Treasures and HiddenWeapons have rows of
    /// the same shape, so that Take can join the three tables in one loop.
    /// </summary>
    private static readonly (int Icon, string Who, Vector3 At, float Height, float Turn)[] Pets =
    [
        (31640, "Fox", new(0, 0.48f, 0.33f), 0.56f, -30), (31641, "Pup", new(0, 0.41f, 0.24f), 0.5f, -28),
        (31642, "WalkingLantern", new(0, 0.5f, 0), 0.68f, -8), (31643, "CloudCub", new(0, 0.42f, 0.3f), 0.56f, -28),
    ];

    /// <summary>What floats beside its owner.</summary>
    private static readonly (int Icon, string Who, Vector3 At, float Height, float Turn)[] Treasures =
    [
        (31644, "LotusLamp", new(0, 1.4f, 0), 1, -14), (31645, "FerryBell", new(0, 1.4f, 0), 1, -14),
        (31646, "PocketPagoda", new(0, 1.4f, 0), 1, -14),
    ];

    /// <summary>
    /// A middle of 1.18 and a height of 1.24 show what lies between 0.56 and 1.8 above the model's
    /// origin.
    /// </summary>
    private static readonly (int Icon, string Who, Vector3 At, float Height, float Turn)[] HiddenWeapons =
    [
        (31680, "FrostNeedles", new(0, 1.18f, 0), 1.24f, -14), (31681, "WillowDart", new(0, 1.18f, 0), 1.24f, -14),
        (31682, "EmberCoin", new(0, 1.18f, 0), 1.24f, -14), (31683, "ThunderShuttle", new(0, 1.18f, 0), 1.24f, -14),
        (31684, "IronLotus", new(0, 1.18f, 0), 1.24f, -14),
    ];

    /// <summary>Generals and beauties, who are heroes and cards as well: a head, and an upright picture to stand on a card.</summary>
    private static readonly (int Icon, int Model, string Who, float Turn)[] Companions =
    [
        (31650, 33001, "OldSpear", -18), (31651, 33002, "TwoKnife", 16), (31652, 33003, "BrotherBell", -16),
        (31653, 33004, "AnvilKong", 16), (31654, 33005, "Inkstone", -16), (31655, 33006, "AuntThunder", 16),
        (31656, 33007, "LadyHeron", -16), (31657, 33008, "SunMarshal", 14), (31658, 33011, "TeaMistress", -16),
        (31659, 33012, "PlumDancer", 16), (31660, 33013, "StarReader", -16), (31661, 33014, "Princess", 16),
    ];

    /// <summary>Townspeople, for the map and for cards: only their heads. One of them also stands for a chapter.</summary>
    private static readonly (int Icon, int Model, string Who, float Turn)[] Townspeople =
    [
        (31662, 0, "Elder", 16), (31663, 0, "Smith", -16), (31664, 32003, "Innkeeper", 16), (31665, 0, "Healer", -16),
        (31666, 0, "Trader", 16), (31667, 0, "Ferryman", -16), (31668, 0, "Scholar", 16), (31669, 0, "Apprentice", -16),
        (31670, 0, "Carter", 16), (31671, 0, "Wayfarer", -16), (31672, 0, "Official", 16), (31673, 0, "Veiled", -16),
        (31674, 0, "Guard", 16), (31675, 0, "Child", -16), (31676, 0, "LampKeeper", 16), (31677, 0, "Nun", 38), (31678, 0, "Hunter", 16),
    ];

    /// <summary>Of each dragon the head that it will have as a god.</summary>
    private static readonly (int Icon, int Aura, Vector3 At, float Height, float Turn)[] Dragons =
        [(31690, 34521, new(0.1f, 1.95f, 0), 1.1f, -24), (31691, 34522, new(0.1f, 1.95f, 0), 1.1f, -24)];

    /// <summary>Light weapons, in the form of each school.</summary>
    private static readonly (int Icon, WeaponStyle Style)[] Weapons = [(31700, WeaponStyle.Moonwater), (31704, WeaponStyle.LanternHeart)];

    /// <summary>
    /// The index in this array is added to the icon number in Weapons, so its order decides the
    /// files: 31700 to 31703 for the first style, 31704 to 31707 for the second.
    /// </summary>
    private static readonly Outfit[] Schools = [Outfits.SwordMan, Outfits.BladesMan, Outfits.MageMan, Outfits.GreatMan];

    /// <summary>
    /// Only a full run writes to file, which gets the sheet of all bosses; the pictures themselves
    /// go to fixed paths.
    /// </summary>
    public static void Take(Stage stage, string file, string[] names)
    {
        // Holds for all pictures below and is not put back. CutOut needs the clear colour alone
        // behind the model, and Photograph sets its scale through OrthographicSize.
        stage.Floor.SetActive(false);
        stage.Camera.Orthographic = true;
        string[] groups = ["companions", "pets", "treasures", "hidden", "dragons", "weapons"];
        // Everything is taken when no name is a known group, so also when there are no names at
        // all.
        var everything = !groups.Any(names.Contains);
        if (Asked("companions"))
        {
            foreach (var (icon, model, who, turn) in Companions.Concat(Townspeople)) TakeCompanion(stage, icon, model, who, turn);
        }
        foreach (var (icon, aura, at, height, turn) in Asked("dragons") ? Dragons : [])
        {
            File.WriteAllBytes($"content/skin/items/{icon}.png", CutOut(stage, Solid(aura), at, height, turn, IconSize, IconSize).ToPng());
        }
        var things = (Asked("pets") ? Pets : []).Concat(Asked("treasures") ? Treasures : []).Concat(Asked("hidden") ? HiddenWeapons : []);
        foreach (var (icon, who, at, height, turn) in things)
        {
            File.WriteAllBytes($"content/skin/items/{icon}.png", CutOut(stage, who, at, height, turn, IconSize, IconSize).ToPng());
        }
        foreach (var (icon, style) in Asked("weapons") ? Weapons : [])
        {
            foreach (var (school, outfit) in Schools.Index()) TakeWeapon(stage, icon + school, outfit with { Style = style });
        }
        // People, bosses and the sheet have no group name, and are left out as soon as one group
        // is asked for.
        if (!everything) return;
        foreach (var (name, who, ground) in People)
        {
            var body = ((FigureRecipe)Cast.All[who]).Outfit.Body;
            var middle = new Vector3(0, body.Height - body.Head * 0.52f, 0);
            // The comparison minds capitals: BladesMan is turned by -14, while BladesWoman and
            // Spearman are turned by 14. The picture is 1.55 heads high, with its middle about
            // half a head below the top of the body.
            var picture = Photograph(stage, who, middle, body.Head * 1.55f, who.EndsWith("Man") ? -14 : 14, Colour.Parse(ground), Size,
                Size);
            // A circle of radius 68 whose edge fades over one pixel. The outermost pixel of a
            // middle row lies 67.5 from the centre and gets about half alpha; a corner, 95 away,
            // gets none.
            Cut(picture, (x, y) => Math.Clamp(Size / 2f - MathF.Sqrt(x * x + y * y), 0, 1));
            File.WriteAllBytes($"content/skin/pieces/{name}.png", picture.ToPng());
        }
        foreach (var (icon, who, at, height, turn) in Bosses)
        {
            foreach (var path in new[] { "head", "Big_head" }.Select(kind => PathOf(kind, icon)))
            {
                // The old picture gives both the size and the frame of the new one, so it must
                // exist and must be read before it is overwritten.
                var framed = Image.Decode(File.ReadAllBytes(path));
                // A tall frame shows more of the body.
                var tall = height * framed.Height / framed.Width;
                // The table's height holds for a square picture. With height 0.6 and a frame twice
                // as high as wide, tall is 1.2 and the middle sinks by 0.12: of the extra 0.6,
                // 0.18 is added above and 0.42 below. The point is in model space, but the height
                // is in world units and so needs the model's scale.
                var picture = Photograph(stage, who, at - Vector3.UnitY * (tall - height) * 0.2f, tall * Cast.All[who].Scale, turn,
                    Colour.Parse("3A2C32"), framed.Width, framed.Height);
                KeepFrame(picture, framed);
                File.WriteAllBytes(path, picture.ToPng());
            }
        }
        // All bosses side by side, to be looked at.
        var sheet = new Image(8 * 220, (Bosses.Length + 7) / 8 * (308 + Size));
        // Reads back the files just written. Each boss has a cell of 220 by 444, the small head
        // above the large one; the tenth, with i = 9, starts at x 220 and y 444.
        foreach (var (i, boss) in Bosses.Index())
        {
            foreach (var (kind, y) in new[] { ("head", 0), ("Big_head", Size) })
                sheet.Place(Image.Decode(File.ReadAllBytes(PathOf(kind, boss.Icon))), i % 8 * 220, i / 8 * (308 + Size) + y);
        }
        File.WriteAllBytes(file, sheet.ToPng());

        bool Asked(string group) => everything || names.Contains(group);
    }

    private static void TakeCompanion(Stage stage, int icon, int model, string who, float turn)
    {
        var recipe = (FigureRecipe)Cast.All[who];
        var body = recipe.Outfit.Body;
        var head = body.Head * 1.75f;
        // Shows 1.75 heads, from about 0.46 above the top of the body to 1.3 below it. The height
        // is multiplied by the scale because Photograph takes it in world units.
        var face = CutOut(stage, who, new(0, body.Height - body.Head * 0.42f, 0), head * recipe.Scale, turn, IconSize, IconSize);
        File.WriteAllBytes($"content/skin/items/{icon}.png", face.ToPng());
        // Model 0 marks somebody who has no card and needs only the head.
        if (model == 0) return;
        if (model >= FirstBeauty && model < FirstBeauty + 10)
        {
            // One of them has a staff that is taller than she is.
            var height = body.Height * 1.38f * recipe.Scale;
            // Reaches from 0.07 body heights below the feet to 1.31 above them, which leaves room
            // over the head.
            var whole = CutOut(stage, who, new(0, body.Height * 0.62f, 0), height, turn, BeautyWidth, BeautyHeight);
            File.WriteAllBytes($"content/skin/sprites/beauty-{model}.png", whole.ToPng());
        }
        var figure = body.Height * 0.8f;
        // The upper edge lies at 1.12 body heights and the lower one at 0.32, so the legs are cut
        // off below.
        var upright = CutOut(stage, who, new(0, body.Height * 1.12f - figure / 2, 0), figure * recipe.Scale, turn, CardWidth, CardHeight);
        File.WriteAllBytes($"content/skin/sprites/companion-{model}.png", upright.ToPng());
    }

    /// <summary>Lying across the picture, two of them crossed.</summary>
    private static void TakeWeapon(Stage stage, int icon, Outfit outfit)
    {
        var weapon = Forge.Weapons.ToPrefab($"{icon}", outfit);
        foreach (var sparks in weapon.GetAllBelow<ParticleSystem>()) sparks.Node.SetActive(false);
        var height = 1f;
        // Each mesh gets a tilt node of its own, the first leaning one way and any others the
        // opposite way, which makes the cross.
        foreach (var (i, part) in weapon.GetAllBelow<MeshRenderer>().Index())
        {
            var (low, high) = (part.Mesh!.Low, part.Mesh.High);
            var tilt = new Node("tilt") { LocalAngles = new Vector3(i == 0 ? 45 : -45, 0, 0) };
            tilt.SetParent(weapon);
            part.Node.SetParent(tilt);
            // Puts the middle of the mesh on the tilt node, so that it turns about its own centre
            // and the parts cross there.
            part.Node.LocalPosition = -(low + high) / 2;
            // The last mesh decides. Leaning at 45 degrees, a weapon of length 1 rises about 0.71,
            // which fits into 0.8 with a margin.
            height = (high.Y - low.Y) * 0.8f;
        }
        // The tilt is about the x axis, so the cross lies in the y-z plane; a turn of 90 brings
        // that plane to face the camera.
        File.WriteAllBytes($"content/skin/items/{icon}.png", CutOut(stage, weapon, default, height, 90, IconSize, IconSize).ToPng());
    }

    private static string PathOf(string kind, int icon) => $"content/skin/sprites/{kind}_Boss_{icon}.png";

    /// <summary>
    /// Built with its own controller, so that the copies are animated while Photograph waits.
    /// </summary>
    private static Node Figure(string who)
    {
        var template = Cast.All[who].Build(who);
        template.Get<Animator>()!.Controller = Cast.All[who].Controller(who);
        return template;
    }

    /// <summary>Without its sparks, which have no edge to cut along.</summary>
    private static Node Solid(int aura)
    {
        var template = Auras.All[aura]($"{aura}");
        foreach (var sparks in template.GetAllBelow<ParticleSystem>()) sparks.Node.SetActive(false);
        return template;
    }

    private static Image Photograph(Stage stage, string who, Vector3 middle, float height, float turn, Colour ground, int wide, int high) =>
        Photograph(stage, Figure(who), middle, height, turn, ground, wide, high);

    /// <summary>
    /// Middle is in the template's space and is carried along by the turn; height is in world
    /// units. The result is wide by high pixels.
    /// </summary>
    private static Image Photograph(Stage stage, Node template, Vector3 middle, float height, float turn, Colour ground, int wide, int high)
    {
        // Only the copy is shown and destroyed again, so a template can be photographed more than
        // once and no figure stands in the next picture.
        var node = template.Copy();
        node.LocalAngles = new Vector3(0, turn, 0);
        // Gives the animation time to take up a pose. As the wait is the same for each fresh copy,
        // the two pictures of a CutOut match.
        Stage.Wait(0.3f);
        (stage.Camera.Clear, stage.Camera.OrthographicSize) = (ground, height / 2);
        stage.Look(node.ToWorld(middle) + new Vector3(0, 0, 6), node.ToWorld(middle), 10);
        var whole = new Image(1280, 720, stage.Picture());
        node.DestroyNow();
        // The window's 720 rows span the whole height, so only the width is cropped, evenly about
        // column 640. A card of 272 by 424 uses 461 columns, starting at 410.
        var part = new Image(720 * wide / high, 720);
        for (int y = 0; y < 720; y++)
            whole.Pixels.AsSpan((y * 1280 + 640 - part.Width / 2) * 4, part.Width * 4).CopyTo(part.Pixels.AsSpan(y * part.Width * 4));
        return part.Shrunk(wide, high);
    }

    /// <summary>On clear ground: what differs between a dark picture and a light one is not his.</summary>
    private static Image CutOut(Stage stage, string who, Vector3 at, float height, float turn, int wide, int high) =>
        CutOut(stage, Figure(who), at, height, turn, wide, high);

    private static Image CutOut(Stage stage, Node template, Vector3 at, float height, float turn, int wide, int high)
    {
        var dark = Photograph(stage, template, at, height, turn, Colour.Parse("000000"), wide, high);
        var light = Photograph(stage, template, at, height, turn, Colour.Parse("FFFFFF"), wide, high);
        for (int i = 0; i < dark.Pixels.Length; i += 4)
        {
            // Where nothing covers the ground, light minus dark is 255; where the model is solid,
            // it is 0. The channel that differs most decides.
            var clear = Enumerable.Range(i, 3).Max(part => light.Pixels[part] - dark.Pixels[part]);
            var alpha = Math.Clamp(255 - clear, 0, 255);
            dark.Pixels[i + 3] = (byte)alpha;
            // The dark picture holds colour times alpha, so this divides the alpha out again. A
            // colour of 200 at half cover reads 100 on black and 227 on white: alpha is 128 and
            // the colour comes back as 199. Max keeps fully clear pixels from dividing by zero.
            for (int part = i; part < i + 3; part++) dark.Pixels[part] = (byte)Math.Min(255, dark.Pixels[part] * 255 / Math.Max(1, alpha));
        }
        return dark;
    }

    /// <summary>
    /// Sets the alpha from shown, which gets the pixel's centre measured from the middle of the
    /// picture and must return 0 to 1.
    /// </summary>
    private static void Cut(Image picture, Func<float, float, float> shown)
    {
        for (int i = 0; i < Size * Size; i++)
        {
            picture.Pixels[i * 4 + 3] = (byte)(255 * shown(i % Size + 0.5f - Size / 2f, i / Size + 0.5f - Size / 2f));
        }
    }

    private static void KeepFrame(Image picture, Image framed)
    {
        var (width, height) = (framed.Width, framed.Height);
        for (int i = 0; i < width * height; i++)
        {
            var (x, y) = (i % width, i / width);
            // Distance to the nearest edge: pixels at 0 to 8 come from the old picture, alpha
            // included, and from 9 on the new one stays. Both pictures must have the same size.
            var inside = Math.Min(Math.Min(x, width - 1 - x), Math.Min(y, height - 1 - y));
            if (inside < Border) framed.Pixels.AsSpan(i * 4, 4).CopyTo(picture.Pixels.AsSpan(i * 4));
        }
    }
}
