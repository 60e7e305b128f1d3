/*
 * Sets how the renderer on the same node is drawn: maprender gives it layer and queue once, at
 * creation, and MmsMap lets a picture be put on and taken off later. Both work on the shared
 * material, so whatever else uses that material changes too, and both do nothing where the node
 * has no renderer.
 */
namespace Lantern;

/// <summary>When a part of a map is drawn.</summary>
public sealed class maprender : Component
{
    public string mMapLayer = "default";
    public int mMapRenderQueue = 2900;

    protected override void OnCreate()
    {
        if (Node.Get<Renderer>() is not { } renderer) return;
        renderer.SortingLayer = mMapLayer;
        if (renderer.SharedMaterial is { } material) material.Queue = mMapRenderQueue;
    }
}

/// <summary>For scripts: puts a picture onto a part of a map.</summary>
public sealed class MmsMap : Component
{
    private const string Main = "_main";

    public void SetTexture(Texture texture, int order, Shader shader)
    {
        if (Node.Get<Renderer>() is not { } renderer) return;
        // A renderer without a material gets a new one, which stays with it for later calls.
        var material = renderer.SharedMaterial ??= new Material(shader);
        (material.Shader, material.Queue) = (shader, order);
        material.Values.Set(Main, texture);
    }

    public void ClearTexture(string textureName)
    {
        // Without a picture on the material nothing is given back, so a second call does no harm
        // to the count of uses.
        if (Node.Get<Renderer>() is not { SharedMaterial: { } material } || material.Values.Texture(Main) is null) return;
        material.Values.RemoveTexture(Main);
        UITextureManager.Instance.ClearTexture(textureName);
    }
}
