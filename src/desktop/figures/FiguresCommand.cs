using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>Strips of pictures that show how characters move, each played in the world of the practice server.</summary>
internal sealed class FiguresCommand : ICommand
{
    public string Name => "figures";

    public string Help => "FOLDER [WORD]  what characters do, as strips of pictures: " + string.Join(" ", FigureScenes.All.Keys);

    public int Run(CommandLine line)
    {
        var folder = line.Next() ?? throw new UsageException("Where to? Name a folder.");
        var word = line.Next() ?? "";
        Directory.CreateDirectory(folder);
        using var window = new GameWindow(new WindowOptions("Lantern", Hidden: true));
        foreach (var (name, scene) in FigureScenes.All.Where(scene => scene.Key.Contains(word, StringComparison.OrdinalIgnoreCase)))
        {
            using var strip = new FigureStrip(window);
            strip.Play(scene);
            strip.Save(Path.Combine(folder, name + ".png"));
        }
        return 0;
    }
}
