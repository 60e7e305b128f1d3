namespace Lantern;

/// <summary>The plates and bubbles over everybody's head.</summary>
public static partial class SceneUIManager
{
    /// <summary>By the number of the node that they follow.</summary>
    public static readonly Dictionary<int, SceneHeadNameItemData> sceneObjHeadNames = [];

    public static void Init() { }
}
