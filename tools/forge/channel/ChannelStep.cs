namespace Lantern.Forge;

/// <summary>What the client needs before anything else: its channel's settings, the first texts and pictures.</summary>
internal sealed class ChannelStep : IForgeStep
{
    /// <summary>Whose work is in the game: it goes with every copy.</summary>
    public const string Credits = "CREDITS.md";

    private const string Folder = "content/channel/";

    public IEnumerable<string> Code => ["tools/forge/channel"];

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        yield return Job.Copy(Credits, sources, Credits);
        foreach (var file in sources.Files(Folder)) yield return Job.Copy("channelassets/" + file[Folder.Length..], sources, file);
        foreach (var picture in new SkinCatalogue(sources).Sprites.Where(sprite => sprite.Place == "channelassets"))
        {
            yield return Job.Copy("channelassets/" + picture.Name, sources, picture.File);
        }
    }
}

/// <summary>Scripts: the patch, which is one text however many files it has, and modules that scripts ask for by name.</summary>
internal sealed class ScriptStep : IForgeStep
{
    private const string Modules = "content/scripts/modules/";

    public IEnumerable<string> Code => ["tools/forge/channel"];

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        var patches = sources.Files("content/scripts", "*.lua").Where(file => !file.StartsWith(Modules, StringComparison.Ordinal)).ToList();
        yield return Job.File("patch/patch_p1.lua.txt", patches,
            () => AssetList.Text(string.Join('\n', patches.Select(sources.Text))), atStart: true);
        foreach (var file in sources.Files(Modules)) yield return Job.Copy("lua/" + file[Modules.Length..], sources, file, atStart: true);
    }
}
