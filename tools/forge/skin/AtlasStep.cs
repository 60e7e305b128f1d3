/*
 * Plans one package per shared atlas and two more that ship with the program: one for what the
 * early layouts show, one for RenderQSCAtlas. Plan picks the catalogue's sprites by place, and
 * Common adds the pieces and the sprites without a place. The jobs hold lambdas that call Pack,
 * which lays each distinct file out once, then writes an index with a line per sprite and the
 * pixels of the pages. Plan is an iterator, so the catalogue is read only when its jobs are
 * enumerated.
 */
using System.Xml.Linq;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>
/// Packs the interface pictures into the shared atlases. Those without a place of their own go into the first one, where
/// every other atlas looks for what it lacks, and so do all frames, buttons and bars under their own names.
/// </summary>
internal sealed class AtlasStep : IForgeStep
{
    /// <summary>The layouts that a player can meet before the update is over.</summary>
    private static readonly string[] EarlyLayouts =
        ["loadingpanel", "downloadpackagepanel", "CommonTipsPanel", "PubBgPrefab", "NetLoading"];

    public IEnumerable<string> Code => ["tools/forge/skin", "src/engine/packages/AtlasFile.cs"];

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        var skin = new SkinCatalogue(sources);
        var often = Names(sources, "often");
        foreach (var key in SharedAtlases.Keys)
        {
            var sprites = skin.Sprites.Where(sprite => sprite.Place == key).ToList();
            var isCommon = key == SharedAtlases.Common;
            if (isCommon) sprites = [.. Common(skin), .. sprites];
            var name = key + (isCommon ? AtlasFile.CommonExtension : AtlasFile.Extension);
            // The settings carry what the picture files cannot show: each sprite's name, tint,
            // margin and piece, as the record prints them, and the names in the often list.
            yield return Job.Package(
                $"ab/{key.ToLowerInvariant()}.assetbundle",
                sprites.Select(sprite => sprite.File).Distinct(),
                package => Pack(package, name, sprites, sources, often),
                settings: string.Join('\n', sprites.Cast<object>().Concat(often)),
                atStart: true);
        }
        // What is shown before anything is loaded comes with the program.
        var early = Common(skin).IntersectBy(EarlyPictures(sources), sprite => sprite.Name);
        // IntersectBy yields one sprite per name, the first it meets, so a piece wins over a
        // sprite of the same name.
        yield return BuiltIn(sources, "PreHotFixAtlas", AtlasFile.CommonExtension, [.. early]);
        const string Render = "RenderQSCAtlas";
        yield return BuiltIn(sources, Render, AtlasFile.Extension, [.. skin.Sprites.Where(sprite => sprite.Place == Render)]);
    }

    /// <summary>Whatever the early layouts name; the list adds what their code chooses.</summary>
    private static IEnumerable<string> EarlyPictures(SourceTree sources)
    {
        // Takes the value of every attribute, picture or not; those that name no common sprite
        // drop out in Plan's intersection.
        var layouts = new LayoutFolder(sources.Root);
        return layouts.Panels.Where(panel => EarlyLayouts.Contains(panel.Name))
            .SelectMany(panel => layouts.Book.Expand(panel.Layout).ToXml().DescendantsAndSelf().Attributes())
            .Select(attribute => attribute.Value)
            .Concat(Names(sources, "early"));
    }

    /// <summary>
    /// One name a line. Blank lines are dropped but nothing is trimmed here, so a name must stand
    /// without spaces around it.
    /// </summary>
    private static string[] Names(SourceTree sources, string list) =>
        sources.Text($"{SkinCatalogue.Folder}/{list}.txt").Split('\n', StringSplitOptions.RemoveEmptyEntries);

    private static Job BuiltIn(SourceTree sources, string key, string extension, IReadOnlyList<SkinSprite> sprites) => Job.Package(
        $"resources/commonatlas/{key.ToLowerInvariant()}.assetbundle",
        sprites.Select(sprite => sprite.File).Distinct(),
        package => Pack(package, key + extension, sprites, sources),
        settings: string.Join('\n', sprites),
        scrambled: false);

    private static IEnumerable<SkinSprite> Common(SkinCatalogue skin)
    {
        // Wraps the piece as a sprite that points back to it, so that Line finds its style and
        // borders.
        foreach (var piece in skin.Pieces.Values) yield return new SkinSprite(piece.Name, piece.File, "", Colour.White, piece.Out, piece);
        foreach (var sprite in skin.Sprites.Where(sprite => sprite.Place.Length == 0)) yield return sprite;
    }

    internal static void Pack(
        PackageWriter package, string name, IReadOnlyList<SkinSprite> sprites, SourceTree sources, string[]? often = null)
    {
        var pages = new AtlasPages();
        var files = sprites.Select(sprite => sprite.File).Distinct();
        var first = sprites.IntersectBy(often ?? [], sprite => sprite.Name).Select(sprite => sprite.File).ToHashSet();
        // Sprites that share a file share its spot: three sprites from two files give two spots
        // and three index lines. Lay must run before Pages is read.
        var spots = pages.Lay(files.Select(file => (file, Image.Decode(sources.Bytes(file)))), first);
        package.Add(name, string.Join('\n', sprites.Select(sprite => Line(sprite, spots[sprite.File]))));
        foreach (var (page, image) in pages.Pages) package.Add(page, BasicReaders.WritePixels(image));
    }

    private static string Line(SkinSprite sprite, AtlasPages.Spot spot) => AtlasFile.Line(
        sprite.Name, AtlasPages.NameOf(spot.Page), spot.X, spot.Y, spot.Image.Width, spot.Image.Height,
        sprite.Piece?.Style ?? PictureStyle.Whole, sprite.Piece?.Borders ?? "0 0 0 0", sprite.Out, sprite.Tint);
}
