using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Pictures that are loaded one by one: icons of items, skills and functions, painted grounds, the logo.</summary>
internal sealed class PictureStep : IForgeStep
{
    private const string Icons = "data/i/";

    public IEnumerable<string> Code => ["tools/forge/skin/PictureStep.cs"];

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        foreach (var icon in sources.Files($"{SkinCatalogue.Folder}/items", "*.png"))
        {
            yield return Job.Copy($"{Icons}{Path.GetFileNameWithoutExtension(icon)}.bytes", sources, icon);
        }
        foreach (var sprite in new SkinCatalogue(sources).Sprites.Where(sprite => sprite.Place.Contains('/')))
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
