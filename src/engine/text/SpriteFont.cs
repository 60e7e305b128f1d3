/*
 * Serves letters cut from one ready picture, by a text that says where each of them lies. The
 * constructor reads that text once into a table; Advance and TryDraw look letters up there and
 * scale them. Ascent, LineHeight and Advance are given for a font size of 1, so that callers
 * multiply by the size they want.
 */
using System.Globalization;
using System.Numerics;

namespace Lantern.Engine;

/// <summary>Letters that were drawn by hand, with their own colours and edges: the numbers of a fight.</summary>
public sealed class SpriteFont : Font
{
    private readonly Dictionary<int, DrawnLetter> letters = [];
    private readonly Texture page;
    private readonly float size;

    /// <param name="description">Lines of <c>name key=value ...</c>: info, common, and one char for each letter.</param>
    public SpriteFont(string name, string description, Texture page) : base(name)
    {
        this.page = page;
        size = 1;
        foreach (var line in description.Split('\n'))
        {
            var values = Values(line);
            // Must come before the common line, which is divided by it at once. Char lines keep
            // their pixels until they are used.
            if (line.StartsWith("info ")) size = values["size"];
            else if (line.StartsWith("common ")) (LineHeight, Ascent) = (values["lineHeight"] / size, values["base"] / size);
            else if (line.StartsWith("char "))
            {
                letters[(int)values["id"]] = new DrawnLetter(
                    new Vector2(values["x"], values["y"]), new Vector2(values["width"], values["height"]),
                    new Vector2(values["xoffset"], values["yoffset"]), values["xadvance"]);
            }
        }
    }

    public override float Ascent { get; }

    public override float LineHeight { get; }

    public override float Advance(int letter) => letters.TryGetValue(letter, out var found) ? found.Advance / size : 0;

    public override bool TryDraw(int letter, float size, float phase, LetterEdge edge, out LetterPicture picture)
    {
        picture = default;
        // These letters bring their own edges, so a separate outline or shadow is refused, just as
        // an unknown letter is.
        if (edge is LetterEdge.Outline or LetterEdge.Shadow || !letters.TryGetValue(letter, out var found)) return false;
        var scale = size / this.size;
        var uv = new Vector4(found.Place, found.Place.X + found.Size.X, found.Place.Y + found.Size.Y)
            / new Vector4(page.Width, page.Height, page.Width, page.Height);
        // Moves the offset from the top of the line to the baseline. With size 32, base 24 and
        // yoffset 4, drawing at 16 gives 2 - 12 = -10: ten pixels above it.
        var offset = found.Offset * scale - new Vector2(0, Ascent * size);
        picture = new LetterPicture(page, uv, offset, found.Size * scale);
        return true;
    }

    private static Dictionary<string, float> Values(string line)
    {
        var values = new Dictionary<string, float>();
        foreach (var pair in line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var cut = pair.IndexOf('=');
            // Words without '=' and values that are no numbers are left out; the constructor's
            // lookups throw if a key they need is missing.
            if (cut > 0 && float.TryParse(pair.AsSpan(cut + 1), CultureInfo.InvariantCulture, out var value)) values[pair[..cut]] = value;
        }
        return values;
    }

    private readonly record struct DrawnLetter(Vector2 Place, Vector2 Size, Vector2 Offset, float Advance);
}
