namespace Lantern;

/// <summary>Finding, layering and ending nodes.</summary>
public static partial class Global
{
    /// <summary>A child of that name, else the first one further down. A path will do.</summary>
    public static Node? FindChild(Node trans, string goName)
    {
        if (trans.Find(goName) is { Destroyed: false } child) return child;
        foreach (var branch in trans.Children)
        {
            if (FindChild(branch, goName) is { Destroyed: false } found) return found;
        }
        return null;
    }

    public static void SetLayer(Node go, string layername)
    {
        if (Layers.Has(layername)) Layers.SetAll(go, Layers.NumberOf(layername));
        else LoggerHelper.Error("!!! SetLayer e.Message = no layer " + layername);
    }

    public static bool IsNull(EngineObject? obj) => !obj;

    /// <summary>A node with all below it, or a component alone.</summary>
    public static void Destroy(EngineObject? obj, float delay = 0)
    {
        if (obj is Node { Destroyed: false } node) node.Destroy(delay);
        else if (obj is Component { Destroyed: false } part)
        {
            if (delay > 0) part.After(delay, () => part.Node.Remove(part));
            else part.Node.Remove(part);
        }
    }

    // Scripts call these where nothing is left to do.

    public static void DestroyImmediate(EngineObject? obj) { }

    public static void DestroyMaterial(object? material) { }

    public static void UnloadAsset(object? asset) { }

    /// <summary>Ends the node that carries it.</summary>
    public static void DestroyWidget(Component? mb)
    {
        if (mb) mb.Node.Destroy();
    }

    public static void SetUICameraSize(float size)
    {
        if (CameraManager.PaneCamera) CameraManager.PaneCamera.OrthographicSize = size * 150;
    }
}
