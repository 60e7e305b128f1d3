using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Songs that players fetch for their voice rooms, and the list of them. A song's name is that of its file.</summary>
internal sealed class SongStep : IForgeStep
{
    private const string Folder = "mp3/";

    private static readonly Dictionary<string, Func<Track>> Songs = new()
    {
        ["Two Lutes at Noon"] = Music.Town, ["The Long Field"] = Music.Field, ["Night Ferry"] = Music.Night,
    };

    public IEnumerable<string> Code => new SoundStep().Code;

    public IEnumerable<Job> Plan(SourceTree sources) =>
    [
        Job.File(Folder + "map3.json", [], () => AssetList.Text($"[{string.Join(',', Songs.Keys.Select(Entry))}]")),
        .. Songs.Select(song => Job.File(Folder + song.Key, [], () => Write(song.Key, song.Value()))),
    ];

    private static string Entry(string name) => $$"""{"name":"{{name}}"}""";

    private static byte[] Write(string name, Track track)
    {
        using var bytes = new MemoryStream();
        using (var file = new BinaryWriter(bytes)) track.Encode(name).Save(file);
        return bytes.ToArray();
    }
}
