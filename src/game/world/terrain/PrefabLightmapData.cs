using System.Numerics;

namespace Lantern;

/// <summary>Which part of which light map lies on a part of the scene.</summary>
public struct LightmapPart
{
    public Renderer? renderer;
    public int lightmapIndex;
    public Vector4 lightmapOffsetScale;
}

/// <summary>Fog and the light that comes from everywhere, as saved with a scene.</summary>
public struct RendererFogInfo
{
    public bool fogOpen;
    public Colour fogColor;
    public int fogMode;
    public float fogStartDistance;
    public float fogEndDistance;
    public float fogDensity;
    public int ambientMode;
    public Colour ambientModeColor;
    public Colour equatorColor;
    public Colour groudColor;
}

/// <summary>Light that was worked out beforehand and lies on a scene as pictures.</summary>
public sealed class PrefabLightmapData : Component
{
    public RendererFogInfo m_RendererFogInfo;
    public LightmapPart[] m_RendererInfo = [];
    public List<Texture?> m_Lightmaps = [];
    public object? m_LightProbes;

    /// <summary>All pictures of the scene; they go with it.</summary>
    public List<Texture?> m_allMapTexs = [];
    public Map3dHDMaterialData[] m_Map3dHDInfo = [];

    protected override void OnCreate()
    {
        if (m_RendererInfo.Length == 0) return;
        Lay(m_RendererInfo, m_Lightmaps);
        ApplyAir(m_RendererFogInfo);
    }

    protected override void OnDestroy()
    {
        Release(m_Lightmaps);
        Release(m_allMapTexs);
    }

    /// <summary>Shaders read the picture and where on it a part lies from the material.</summary>
    internal static void Lay(LightmapPart[] parts, List<Texture?> maps)
    {
        foreach (var part in parts)
        {
            if (!part.renderer || maps.ElementAtOrDefault(part.lightmapIndex) is not { } map) continue;
            foreach (var material in part.renderer.Materials)
            {
                material.Values.Set("lightMap", map);
                material.Values.Set("lightMapPlace", part.lightmapOffsetScale);
            }
        }
    }

    internal static void Release(List<Texture?> pictures)
    {
        foreach (var picture in pictures) Global.RemoveTexResoure(picture, true);
        pictures.Clear();
    }

    private static void ApplyAir(RendererFogInfo air)
    {
        var values = WorldDrawing.Shared;
        var (near, far) = air.fogOpen ? (air.fogStartDistance, air.fogEndDistance) : (float.MaxValue / 4, float.MaxValue / 2);
        values.Set("fogRange", new Vector4(near, far, 0, 0));
        values.Set("fogColour", air.fogColor);
        values.Set("shadeTint", air.ambientModeColor);
        values.Set("skyLow", air.equatorColor);
    }
}

/// <summary>The same for what comes later with a package of finer pictures; the light maps stay those of the scene.</summary>
public sealed class PrefabLightmapDataItem : Component
{
    public LightmapPart[] m_RendererInfo = [];
    public List<Texture?> m_Lightmaps = [];
    public List<Texture?> m_allMapTexs = [];
    public Map3dHDMaterialData[] m_Map3dHDInfo = [];

    public void Init(PrefabLightmapData prefabLightmapData)
    {
        if (m_RendererInfo.Length == 0) return;
        m_Lightmaps = prefabLightmapData.m_Lightmaps;
        PrefabLightmapData.Lay(m_RendererInfo, m_Lightmaps);
    }

    protected override void OnDestroy() => PrefabLightmapData.Release(m_allMapTexs);
}
