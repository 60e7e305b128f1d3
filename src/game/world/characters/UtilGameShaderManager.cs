using Lantern.Engine;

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
}
