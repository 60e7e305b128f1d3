using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Every sound in a package of its own, named as the game asks for it.</summary>
internal sealed class SoundStep : IForgeStep
{
    private const string Prefix = "audio_";

    /// <summary>Numbers come from the rows of the maps and from the login.</summary>
    private static readonly Dictionary<string, Func<Track>> Pieces = new()
    {
        ["1003"] = Music.Login, ["1011"] = Music.Town, ["1012"] = Music.Field, ["1013"] = Music.Night,
    };

    public IEnumerable<string> Code => ["tools/forge/sounds", "src/engine/audio/AudioClip.cs", "src/engine/audio/SoundEncoder.cs"];

    public IEnumerable<Job> Plan(SourceTree sources) =>
        Pieces.Concat(Signals.All).Select(entry => (entry.Key, entry.Value))
            .Concat(SkillSounds.All().Select(entry => ($"skill_{entry.Skill}", entry.Make)))
            .Concat(Calls.All().Select(entry => (entry.Voice.ToString(), entry.Make)))
            .Select(entry => Pack(entry.Item1, entry.Item2));

    private static Job Pack(string name, Func<Track> make) => Job.Package($"ab/{Prefix}{name}.assetbundle", [], package =>
    {
        using var bytes = new MemoryStream();
        using (var file = new BinaryWriter(bytes)) make().Encode(Prefix + name).Save(file);
        package.Add(Prefix + name + ".sound", bytes.ToArray());
    });
}
