namespace Lantern;

/// <summary>A shader under the name that the game knows it by.</summary>
public struct GameShader
{
    public string name;

    /// <summary>As <see cref="Graphics.Shader"/> takes it.</summary>
    public string shader;
}

/// <summary>Lists the shaders of figures; comes in a package, so that an update can change them.</summary>
public sealed class UtilGameShader : Component
{
    public GameShader[] GameShader = [];
}

/// <summary>The shaders of figures by name.</summary>
public sealed partial class UtilGameShaderManager
{
    private static readonly UtilGameShaderManager instance = new();
    private static readonly Dictionary<string, string> shaderdic = [];

    /// <summary>For those who are only a shade of themselves.</summary>
    public static Shader? GameClothGhost;

    public static UtilGameShaderManager Instance() => instance;

    public void Init(UtilGameShader utilGameShader)
    {
        shaderdic.Clear();
        foreach (var entry in utilGameShader.GameShader) shaderdic[entry.name] = entry.shader;
    }

    public static Shader? GetShader(string name) => shaderdic.TryGetValue(name, out var shader) ? Graphics.Shader(shader) : null;

    /// <summary>Materials of the player's own figure also show where something stands before it.</summary>
    public static void SetMainOcclusion(Material material, bool ismain, bool referQueue)
    {
        var shows = material.Passes.Contains(Toon.Silhouette);
        if (shows && !ismain) material.Passes = [.. material.Passes.Where(pass => pass != Toon.Silhouette)];
        if (!shows && ismain && material.Shader == Toon.Figure.Shader)
        {
            if (GetShader("GameClothLineVisible") is { } shader) material.Shader = shader;
            material.Passes = [.. material.Passes, Toon.Silhouette];
        }
        if (referQueue) SetModelRenderQueue(material, ismain);
    }

    public static void SetMainGhostShader(Material material, bool ismain)
    {
        material.Shader = GameClothGhost ?? Toon.Ghost.Shader;
        material.Blend = Toon.Ghost.Blend;
    }

    public static void SetModelRenderQueue(Material material, bool ismain) => material.Queue = ismain ? Toon.MainQueue : Toon.FigureQueue;
}
