using System.Reflection;
using System.Text;

namespace Lantern.Engine;

/// <summary>
/// The device that everything is drawn with, and the shaders made on it. Without a window it is one that only counts.
/// </summary>
public static class Graphics
{
    private static readonly Dictionary<string, Shader> Shaders = [];
    private static readonly Dictionary<string, Material> Materials = [];
    private static readonly Dictionary<string, Func<Material>> Makers = [];
    private static IDevice device = new NullDevice();

    /// <summary>The forge asks for materials on several threads.</summary>
    private static readonly Lock Guard = new();

    /// <summary>What lies on the old device is of no use any more.</summary>
    internal static event Action? DeviceChanged;

    /// <summary>Set once, before anything is loaded.</summary>
    public static IDevice Device
    {
        get => device;
        set
        {
            device = value;
            Shaders.Clear();
            Materials.Clear();
            DeviceChanged?.Invoke();
        }
    }

    /// <summary>
    /// The shader made of <c>shaders/NAME.vert</c> and <c>shaders/NAME.frag</c>; one of them may be shared: <c>"toon/ghost"</c>
    /// takes the first file from toon and the second from ghost.
    /// </summary>
    public static Shader Shader(string name)
    {
        lock (Guard)
        {
            if (Shaders.TryGetValue(name, out var known)) return known;
            var parts = name.Split('/');
            return Shaders[name] = device.CreateShader(name, Source(parts[0] + ".vert"), Source(parts[^1] + ".frag"));
        }
    }

    /// <summary>Says how the material of that name is made when somebody first asks for it.</summary>
    public static void DefineMaterial(string name, Func<Material> make) => Makers[name] = make;

    /// <summary>The material of that name that everything shares.</summary>
    public static Material Material(string name)
    {
        lock (Guard)
        {
            if (Materials.TryGetValue(name, out var known)) return known;
            if (!Makers.TryGetValue(name, out var make)) throw new InvalidDataException($"There is no material '{name}'.");
            var material = make();
            material.Name = name;
            return Materials[name] = material;
        }
    }

    /// <summary>A shader file with every line <c>#include "other.glsl"</c> replaced by that file.</summary>
    private static string Source(string file)
    {
        var assembly = Assembly.GetExecutingAssembly();
        using var stream = assembly.GetManifestResourceStream("shaders/" + file)
            ?? throw new FileNotFoundException($"There is no shader file '{file}' in src/engine/shaders.");
        using var reader = new StreamReader(stream);
        var source = new StringBuilder();
        while (reader.ReadLine() is { } line)
        {
            source.AppendLine(line.StartsWith("#include") ? Source(line.Split('"')[1]) : line);
        }
        return source.ToString();
    }
}
