using System.Numerics;

namespace Lantern.Engine;

/// <summary>The one interface: its root node, its camera, its size and its input.</summary>
public static class Ui
{
    /// <summary>Units from the lower to the upper edge of every screen.</summary>
    public const float DesignHeight = 720;

    public const float DesignWidth = 1280;

    private static Node? root;
    private static UiCamera? camera;

    /// <summary>Everything of the interface hangs below it, far away from the world in which people walk.</summary>
    public static Node Root
    {
        get
        {
            if (!root) root = new Node("UI") { LocalPosition = new Vector3(0, 2000, 0), Layer = Layer };
            return root;
        }
    }

    public static UiCamera Camera
    {
        get
        {
            if (!camera) camera = new Node("InterfaceCamera", Root).Add<UiCamera>();
            return camera;
        }
    }

    /// <summary>The layer of ordinary interface nodes.</summary>
    public const int Layer = 9;

    public static IInput Input { get; set; } = new HandInput();

    /// <summary>The picture that is drawn into, in pixels.</summary>
    public static Vector2 Pixels { get; set; } = new(DesignWidth, DesignHeight);

    public static float PixelsPerUnit => Pixels.Y / Size.Y;

    /// <summary>Screen in interface units: 720 high, wider on wide screens; narrow ones get more height instead.</summary>
    public static Vector2 Size
    {
        get
        {
            var aspect = Pixels.X / MathF.Max(1, Pixels.Y);
            return aspect >= DesignWidth / DesignHeight
                ? new Vector2(DesignHeight * aspect, DesignHeight)
                : new Vector2(DesignWidth, DesignWidth / aspect);
        }
    }
}
