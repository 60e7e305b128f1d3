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

    public static void Destroy(Node? obj, float delay = 0)
    {
        if (obj) obj.Destroy(delay);
    }

    /// <summary>Scripts call it where nothing is left to do.</summary>
    public static void DestroyImmediate(EngineObject? obj) { }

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
