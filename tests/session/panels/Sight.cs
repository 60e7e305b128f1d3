using System.Numerics;
using System.Text.RegularExpressions;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>
/// What a player sees on a page, line by line from above, to compare it in one go: <c>Next star | ★★☆ | [Hoof Pill 2/4]</c>.
/// Things stand in square brackets, figures in angles with the numbers of their models, a filled bar as its share, other pictures
/// that say something in round brackets. ☾ is worth three stars, ☀ six. • is a red point, and ! follows what is written in the
/// colour of what is lacking.
/// Of a countdown only the form is seen: <c>Ends in __:__</c>.
/// In what is expected, … stands for anything, such as the seconds of a countdown.
/// The purse below a window is left out: other features fill it.
/// </summary>
internal static partial class Sight
{
    /// <summary>Pixels between the middles of two pieces that still stand in one line.</summary>
    private const float LineHeight = 14;

    /// <summary>Views call the same drawing by many names.</summary>
    private static readonly Dictionary<string, string> Drawings = CsvFile.Load(Path.Combine(TableFiles.Root!, "content/skin/sprites.csv"))
        .Rows.Where(row => row["kind"] == "piece").DistinctBy(row => row["name"]).ToDictionary(row => row["name"], row => row["picture"]);

    /// <summary>Shows all that stands there when it differs.</summary>
    public static void Is(string expected, Component page) => Is(expected, page.Node);

    public static void Is(string expected, Node page)
    {
        var seen = Of(page);
        var pattern = Regex.Escape(expected.ReplaceLineEndings("\n")).Replace("…", ".*");
        Assert.True(Regex.IsMatch(seen, $@"\A{pattern}\z", RegexOptions.Singleline), $"Not as expected; there stands:\n{seen}\n");
    }

    public static string Of(Component page) => Of(page.Node);

    public static string Of(Node page)
    {
        var lines = new List<List<Piece>>();
        var pieces = PiecesOf(page).ToList();
        var seen = pieces.Where((piece, i) => piece.Text.Length > 0 && !IsCovered(piece, pieces.Skip(i + 1)));
        foreach (var piece in seen.OrderByDescending(piece => piece.Place.Y))
        {
            if (lines.Count == 0 || lines[^1][0].Place.Y - piece.Place.Y > LineHeight) lines.Add([]);
            lines[^1].Add(piece);
        }
        var text = string.Join('\n', lines.Select(line => string.Join(" | ", line.OrderBy(piece => piece.Place.X).Select(piece => piece.Text)).TrimEnd()));
        return BetweenStars().Replace(text, "");
    }

    /// <summary>Layouts lay two states of a drawing over one another: a star that is reached, or a tab that is not chosen.</summary>
    private static bool IsCovered(Piece piece, IEnumerable<Piece> drawnLater) => State().IsMatch(piece.Drawing) && drawnLater.Any(other =>
        State().Replace(other.Drawing, "") == State().Replace(piece.Drawing, "") && Vector2.Distance(other.Place, piece.Place) < 2);

    private static IEnumerable<Piece> PiecesOf(Node node)
    {
        if (!node.ActiveSelf || node.LocalScale.X == 0 || node.Get<Widget>() is { Alpha: 0 } || node.Get<MoneyInfoView>()) return [];
        var cell = node.Get<PubItemView>();
        var text = cell ? Describe(cell) : node.Get<UI3DModel>() is { } figure ? Describe(figure) : Describe(node.Get<Widget>());
        var drawing = cell ? "" : DrawingOf(node.Get<Widget>());
        var pieces = cell ? [] : node.Children.SelectMany(PiecesOf);
        if (text.Length == 0 && drawing.Length == 0) return pieces;
        var middle = node.ToWorld(node.Get<Widget>() is { } widget ? new Vector3(widget.Area.Centre, 0) : Vector3.Zero);
        return IsCutAway(node, middle) ? pieces : pieces.Prepend(new Piece(Ui.Camera.WorldToScreen(middle), text, drawing));
    }

    /// <summary>Scrolled out of its list.</summary>
    private static bool IsCutAway(Node node, Vector3 place)
    {
        for (var above = node; above; above = above!.Parent)
        {
            if (above.Get<Panel>() is not { Clips: true } panel) continue;
            var local = above.ToLocal(place);
            if (!panel.Area.Contains(new Vector2(local.X, local.Y))) return true;
        }
        return false;
    }

    private static string Describe(PubItemView cell)
    {
        if (cell.itemParam is not { mTypeID: > 0 } item) return "[]";
        var name = JsonDB.Get_itemdefDB(item.mTypeID)?._name ?? "";
        // Some write how many below the cell, where others have the name.
        var count = cell.num_go.Active ? Read(cell.num_lbl) : cell.itemName_lbl.Node.Active ? Read(cell.itemName_lbl) : "";
        return count.Length == 0 || count.Contains(name) ? $"[{name}]" : $"[{name} {count}]";
    }

    private static string Describe(UI3DModel figure)
    {
        if (figure.GetCacheUIModelData is not { } shown) return "";
        int[] models =
        [
            shown.instanceID, shown.clothID, shown.lWeaponID, shown.wingID, shown.mountID, shown.magicCircleID, shown.footprintID,
            shown.RaiseDragon,
        ];
        return $"<{string.Join(' ', models.Where(model => model > 0).DefaultIfEmpty(0))}>";
    }

    private static string Describe(Widget? widget) => widget switch
    {
        Label { Enabled: true } label => Read(label),
        Sprite { Enabled: true, SpriteName: not null } sprite => Describe(sprite) + (sprite.Effect == WidgetEffect.Grey ? "(grey)" : ""),
        TexturePicture { Enabled: true } picture when TellingPicture().IsMatch(NameOf(picture)) =>
            $"({NameOf(picture)})" + (picture.Effect == WidgetEffect.Grey ? "(grey)" : ""),
        _ => "",
    };

    /// <summary>A picture that is still on its way has often given its name to its node.</summary>
    private static string NameOf(TexturePicture picture)
    {
        if (picture.Node.Get<CommonTexture>() is { } file) return file.name;
        var path = picture.Node.Get<UITextureController>().OrNull()?.texturePath;
        return string.IsNullOrEmpty(path) ? picture.Node.Name : Path.GetFileName(path);
    }

    /// <summary>None where nothing of it is filled, but a bar stands there also when it is empty.</summary>
    private static string DrawingOf(Widget? widget)
    {
        if (widget is not Sprite { Enabled: true, SpriteName: { } name } sprite) return "";
        var drawing = Drawings.GetValueOrDefault(name, name);
        return sprite.FillAmount > 0 || drawing.StartsWith("bar-", StringComparison.Ordinal) ? drawing : "";
    }

    private static string Describe(Sprite sprite) => DrawingOf(sprite) switch
    {
        "red-dot" => "•",
        "star" => "★",
        "star-off" => "☆",
        "moon" => "☾",
        "sun" => "☀",
        "bar-back" => "",
        var bar when bar.StartsWith("bar-", StringComparison.Ordinal) => $"{sprite.FillAmount:0%}",
        var grade when grade.StartsWith("grade-", StringComparison.Ordinal) => $"({grade.Split('-')[^1].ToUpperInvariant()})",
        var drawing => TellingPicture().IsMatch(drawing) ? $"({drawing})" : "",
    };

    private static string Read(Label label)
    {
        var lacking = new[] { true, false }.Any(dark => label.Text.Contains(ColorFormatHelper.GetEnoughColorHex(false, dark))
            || label.Colour == ColorFormatHelper.GetEnoughColor(false, dark));
        var text = MarkUp().Replace(label.Text, "").Replace("\\n", " ").ReplaceLineEndings(" ");
        if (label.Node.Get<Countdown>() is { Enabled: true }) text = Digit().Replace(text, "_");
        return text + (lacking ? "!" : "");
    }

    /// <summary>Icons, portraits, coins, drawn words and numbers, and what is chosen, ticked, locked or done; the rest is furniture.</summary>
    [GeneratedRegex("^[0-9]+$|^(Big_)?head_|^tx|^(companion|beauty|portrait|stage|star|dungeon|medal|money|nation|flag|banner|ribbon)-"
        + "|^(tag|stamp|tick|element|job|mood|number|rebirth|times|vip|word)-|^tick$|^team-leader$|^img_youjian_|lock|-(on|off|grey)$")]
    private static partial Regex TellingPicture();

    [GeneratedRegex("(?<=^star)-.+|-(on|off)$")]
    private static partial Regex State();

    [GeneratedRegex("[0-9]")]
    private static partial Regex Digit();

    [GeneratedRegex(@"\[(-|[0-9A-Fa-f]{6,8}|/?u|/?url[^\]]*)\]")]
    private static partial Regex MarkUp();

    [GeneratedRegex(@"(?<=[☀☾★☆]) \| (?=[☀☾★☆])")]
    private static partial Regex BetweenStars();

    /// <param name="Drawing">Of a sprite, also where it has no text.</param>
    private sealed record Piece(Vector2 Place, string Text, string Drawing);
}
