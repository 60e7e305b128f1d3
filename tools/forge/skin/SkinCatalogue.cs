using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>One picture that the game may ask for, and the file it is drawn from.</summary>
internal sealed record SkinSprite(string Name, string File, string Place, Colour Tint, float Out, SkinPiece? Piece);

/// <summary>How a frame, bar or button fills a widget. Borders and margin in interface units.</summary>
internal sealed record SkinPiece(string Name, string File, string Borders, float Out, PictureStyle Style);

/// <summary>The catalogue of the interface pictures.</summary>
internal sealed class SkinCatalogue
{
    public const string Folder = "content/skin";

    private static readonly string[] Lists = [$"{Folder}/pieces.csv", $"{Folder}/sprites.csv"];

    public SkinCatalogue(SourceTree sources)
    {
        Pieces = sources.Rows(Lists[0]).Rows.Select(ReadPiece).ToDictionary(piece => piece.Name);
        Sprites = [.. sources.Rows(Lists[1]).Rows.Select(ReadSprite)];
    }

    public IReadOnlyDictionary<string, SkinPiece> Pieces { get; }

    public IReadOnlyList<SkinSprite> Sprites { get; }

    private static SkinPiece ReadPiece(CsvRow row) => new(
        row["name"],
        $"{Folder}/{row["file"]}",
        $"{row["left"]} {row["top"]} {row["right"]} {row["bottom"]}",
        row.Number("out"),
        row.OneOf<PictureStyle>("mode"));

    private SkinSprite ReadSprite(CsvRow row)
    {
        var piece = row["file"].StartsWith("pieces/") ? Pieces.GetValueOrDefault(row["picture"]) : null;
        var tint = piece is null || row["tint"].Length == 0 ? Colour.White : row.Colour("tint");
        return new SkinSprite(row["name"], $"{Folder}/{row["file"]}", row["place"], tint, piece?.Out ?? row.Number("out"), piece);
    }
}
