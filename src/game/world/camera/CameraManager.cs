namespace Lantern;

/// <summary>The camera of the world and that of the interface; none while there is none.</summary>
public static class CameraManager
{
    private const string MainTag = "MainCamera";

    private static Camera? main;

    /// <summary>Looked for again when the one before is gone.</summary>
    public static Camera? MainCamera
    {
        get
        {
            if (!main) main = Scene.Roots.Select(Find).FirstOrDefault(found => found);
            return main;
        }
    }

    public static UiCamera? PaneCamera => Ui.Camera;

    private static Camera? Find(Node node)
    {
        if (!node.Active) return null;
        if (node.Tag == MainTag && node.Get<Camera>() is { } camera) return camera;
        return node.Children.Select(Find).FirstOrDefault(found => found);
    }
}
