using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Pictures that are loaded one by one: icons of items, skills and functions, painted grounds, the logo.</summary>
internal sealed class PictureStep : IForgeStep
{
    private const string Icons = "data/i/";
    private const int FirstMoney = 19000;
    private const int TrailMarks = 19031;

    public IEnumerable<string> Code => ["tools/forge/skin/PictureStep.cs"];

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        var icons = sources.Files($"{SkinCatalogue.Folder}/items", "*.png").ToDictionary(file => Path.GetFileNameWithoutExtension(file));
        foreach (var (name, icon) in icons) yield return Job.Copy($"{Icons}{name}.bytes", sources, icon);
        var loose = new SkinCatalogue(sources).Sprites.Where(sprite => sprite.Place.Contains('/')).ToList();
        var taken = loose.Select(sprite => $"{sprite.Place}/{sprite.Name}").Concat(icons.Keys.Select(name => Icons + name)).ToHashSet();
        // Some panels ask for the picture of a thing by the thing's own number. A function of that number keeps its picture.
        foreach (var item in TableFiles.Read(sources.Root).Asset.itemdefDBPairList.Select(pair => pair.Value))
        {
            if (item._item_id is not (< FirstMoney or TrailMarks) || !icons.TryGetValue(item._icon_id.ToString(), out var icon)) continue;
            if (taken.Add(Icons + item._item_id)) yield return Job.Copy($"{Icons}{item._item_id}.bytes", sources, icon);
        }
        foreach (var sprite in loose)
        {
            var path = $"{sprite.Place}/{sprite.Name}.bytes";
            yield return sprite.Tint == Colour.White
                ? Job.Copy(path, sources, sprite.File)
                : Job.File(path, [sprite.File], () => Tinted(sources.Bytes(sprite.File), sprite.Tint), settings: sprite.Tint.ToString());
        }
    }

    /// <summary>Nobody colours such a picture when it is drawn.</summary>
    private static byte[] Tinted(byte[] file, Colour tint)
    {
        var image = Image.Decode(file);
        for (var i = 0; i < image.Pixels.Length; i += 4)
        {
            image.Pixels[i] = (byte)(image.Pixels[i] * tint.R);
            image.Pixels[i + 1] = (byte)(image.Pixels[i + 1] * tint.G);
            image.Pixels[i + 2] = (byte)(image.Pixels[i + 2] * tint.B);
            image.Pixels[i + 3] = (byte)(image.Pixels[i + 3] * tint.A);
        }
        return image.ToPng();
    }
}
