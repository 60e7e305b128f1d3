namespace Lantern;

/// <summary>On panels a model wears other materials than in the world.</summary>
public sealed class ChangeModelMaterial : Component
{
    public List<Renderer?> rendererList = [];

    /// <summary>One for all, or one for each.</summary>
    public List<Material> matPaneList = [];

    public Material? GetMat(int index)
    {
        if (matPaneList.Count == 0) LoggerHelper.Debug($"{Node.Name} ChangeModelMaterial:没有设置一个Pane材质球");
        return matPaneList.ElementAtOrDefault(matPaneList.Count == 1 ? 0 : index);
    }

    public void RunTest()
    {
        for (var i = 0; i < rendererList.Count; i++)
        {
            if (rendererList[i] is { Destroyed: false } renderer && GetMat(i) is { } material) renderer.Material = material;
        }
    }

    protected override void OnFirstFrame()
    {
        if (Node.Layer != Layers.NumberOf("Game")) RunTest();
    }
}

/// <summary>For scripts: queues and switches of materials.</summary>
public static class MaterialChanger
{
    public const string KEYWORD_OVERRIDE_QUEUE = "BOOL_OVERRIDE_QUEUE";
    private const string Clipping = "CLIPPED";

    /// <param name="plusOrder">Above the beginning of its band; -1 for the order that its shader is made for.</param>
    public static void OverrideQueue(Material material, int plusOrder)
    {
        SetKeyword(material, KEYWORD_OVERRIDE_QUEUE, plusOrder != -1);
        material.Queue = plusOrder == -1 ? new Material(material.Shader).Queue : GetStartQueueOrder(material.Queue) + plusOrder;
    }

    public static void SetKeyword(Material material, string keyword, bool enable) => material.Values.Set(keyword, enable ? 1 : 0);

    public static int GetStartQueueOrder(int renderQueue) => renderQueue switch
    {
        < 2000 => 1000,
        < 2450 => 2000,
        < 3000 => 2450,
        < 4000 => 3000,
        _ => 4000,
    };

    public static void DefinePane(Material material, bool enabled) => SetKeyword(material, Clipping, enabled);
}
