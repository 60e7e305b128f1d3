using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>One picture: the world, and the interface over it.</summary>
public static class Screen
{
    public static void Draw(IDevice device)
    {
        WorldDrawing.Draw(device);
        UiDrawing.Draw(device);
    }

    /// <summary>Writes the picture into a file and says where that is.</summary>
    public static void Save(GameWindow window, string file)
    {
        var sparing = Fineness.Sparing;
        Fineness.Sparing = false;
        // Twice: letters and pictures that were seen for the first time are there in the second.
        for (var i = 0; i < 2; i++) window.Show(_ => Draw(window.Device));
        window.SavePicture(file);
        Fineness.Sparing = sparing;
        Console.WriteLine(Path.GetFullPath(file));
    }
}
