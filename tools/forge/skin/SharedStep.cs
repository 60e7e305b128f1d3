using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>What is there for the whole run: all shaders, their names in the game, and the drawn numbers of fights.</summary>
internal sealed class SharedStep : IForgeStep
{
    private const string Digits = $"{SkinCatalogue.Folder}/digits";
    private const string Shaders = "src/engine/shaders";

    /// <summary>Figures are drawn alike whoever they are; only ghosts show the world behind them.</summary>
    private static readonly GameShader[] FigureShaders =
    [
        new() { name = "GameClothLineVisible", shader = "toon" },
        new() { name = "GameClothLineVisibleFluxayBright", shader = "toon" },
        new() { name = "GameClothShowVisibleRw", shader = "toon" },
        new() { name = "GameShaders/GameClothGhost", shader = "toon/ghost" },
    ];

    public IEnumerable<string> Code => ["tools/forge/skin/SharedStep.cs"];

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        // The numbers are drawn with the game's font, whose licence goes with them.
        const string Licence = "content/font/OFL.txt";
        yield return Job.Package("ab/common_dependency.assetbundle", [Digits, Licence], package =>
        {
            foreach (var file in sources.Files(Digits, "*.fnt")) package.Add(Path.GetFileName(file), sources.Bytes(file));
            foreach (var file in sources.Files(Digits, "*.png"))
            {
                var picture = Image.Decode(sources.Bytes(file));
                package.Add(Path.GetFileNameWithoutExtension(file) + BasicReaders.Pixels, BasicReaders.WritePixels(picture));
            }
            package.Add(Path.GetFileName(Licence), sources.Bytes(Licence));
        }, atStart: true);
        yield return Job.Package("ab/shader_dependency.assetbundle", [Shaders], package =>
        {
            // A pixel step without a vertex step of its own colours figures.
            var names = sources.Files(Shaders, "*.frag").Select(file => Path.GetFileNameWithoutExtension(file))
                .Select(name => sources.Has($"{Shaders}/{name}.vert") ? name : "toon/" + name);
            package.Add("all.shaders", string.Join('\n', names));
        }, atStart: true);
        yield return Job.Package("ab/utilgameshader.assetbundle", [], package =>
        {
            var root = Node.Template("utilgameshader");
            root.Add(new NamedComponent { Class = "UtilGameShader", Values = { ["GameShader"] = FigureShaders } });
            new PrefabWriter(package).Write(root);
        }, atStart: true);
    }

    /// <summary>As the component of the game holds it.</summary>
    private struct GameShader
    {
        public string name;
        public string shader;
    }
}
