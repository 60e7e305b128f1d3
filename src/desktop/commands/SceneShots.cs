using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>A picture of every map, from the place in it that shows it best.</summary>
internal static class SceneShots
{
    public static void Take(GameWindow window, string folder, string word, Func<int, bool> mine)
    {
        var packages = Directory.GetFiles(Path.Combine(new ClientSetup().Packaged, "and", "ab"), "scene_*.assetbundle");
        foreach (var (place, file) in packages.Order(StringComparer.Ordinal).Index())
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (!mine(place) || !name.Contains(word, StringComparison.OrdinalIgnoreCase)) continue;
            if (Package.Open(file).Main is not Node { Children.Count: > 0 } template || !template.Find("view")) continue;
            Scene.Clear();
            var eye = template.Copy().Find("view")!.Add<Camera>();
            new Node("sun").Add<SunShadow>().Viewer = eye;
            Scene.Frame(0.5f);
            Screen.Save(window, Path.Combine(folder, name + ".png"));
        }
        Scene.Clear();
    }
}
