using Lantern.Engine;

namespace Lantern;

/// <summary>One picture: the world, and the interface over it.</summary>
public static class Screen
{
    public static void Draw(IDevice device)
    {
        WorldDrawing.Draw(device);
        UiDrawing.Draw(device);
    }
}
