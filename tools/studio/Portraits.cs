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
    private const int Size = 136;
    private const int Border = 9;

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
    private static readonly (string File, string Who, Vector3 At, float Height, float Turn)[] Bosses =
    [
        ("head_Boss_8", "MistWolf", new(0, 0.97f, 0.74f), 0.66f, -38), ("head_Boss_17", "StoneGuardian", new(0, 1.62f, 0.1f), 0.95f, -16),
        ("head_Boss_19", "Chief", new(0, 1.72f, 0), 0.56f, -16),
    ];

    public static void Take(Stage stage, string file, string[] names)
    {
        stage.Floor.SetActive(false);
        stage.Camera.Orthographic = true;
        foreach (var (name, who, ground) in People)
        {
            var body = ((FigureRecipe)Cast.All[who]).Outfit.Body;
            var middle = new Vector3(0, body.Height - body.Head * 0.52f, 0);
            var picture = Photograph(stage, who, middle, body.Head * 1.55f, who.EndsWith("Man") ? -14 : 14, Colour.Parse(ground));
            Cut(picture, (x, y) => Math.Clamp(Size / 2f - MathF.Sqrt(x * x + y * y), 0, 1));
            File.WriteAllBytes($"content/skin/pieces/{name}.png", picture.ToPng());
        }
        foreach (var (name, who, at, height, turn) in Bosses)
        {
            var path = $"content/skin/sprites/{name}.png";
            var picture = Photograph(stage, who, at, height, turn, Colour.Parse("241A1E"));
            KeepFrame(picture, Image.Decode(File.ReadAllBytes(path)));
            File.WriteAllBytes(path, picture.ToPng());
        }
        stage.Camera.Clear = Colour.Black;
    }

    private static Image Photograph(Stage stage, string who, Vector3 middle, float height, float turn, Colour ground)
    {
        var template = Cast.All[who].Build(who);
        template.Get<Animator>()!.Controller = Cast.All[who].Controller(who);
        var node = template.Copy();
        node.LocalAngles = new Vector3(0, turn, 0);
        Stage.Wait(0.3f);
        (stage.Camera.Clear, stage.Camera.OrthographicSize) = (ground, height / 2);
        stage.Look(node.ToWorld(middle) + new Vector3(0, 0, 6), node.ToWorld(middle), 10);
        var whole = new Image(1280, 720, stage.Picture());
        node.DestroyNow();
        // The middle of the picture, as wide as it is high.
        var square = new Image(720, 720);
        for (int y = 0; y < 720; y++) whole.Pixels.AsSpan((y * 1280 + 280) * 4, 720 * 4).CopyTo(square.Pixels.AsSpan(y * 720 * 4));
        return square.Shrunk(Size, Size);
    }

    private static void Cut(Image picture, Func<float, float, float> shown)
    {
        for (int i = 0; i < Size * Size; i++)
        {
            picture.Pixels[i * 4 + 3] = (byte)(255 * shown(i % Size + 0.5f - Size / 2f, i / Size + 0.5f - Size / 2f));
        }
    }

    private static void KeepFrame(Image picture, Image framed)
    {
        for (int i = 0; i < Size * Size; i++)
        {
            var (x, y) = (i % Size, i / Size);
            var inside = Math.Min(Math.Min(x, Size - 1 - x), Math.Min(y, Size - 1 - y));
            if (inside < Border) framed.Pixels.AsSpan(i * 4, 4).CopyTo(picture.Pixels.AsSpan(i * 4));
        }
    }
}
