using System.Numerics;

namespace Lantern.Engine;

public enum Blend
{
    None,
    Alpha,
    Add,
    /// <summary>Light that keeps its hue: added as it is, while its opacity says how much of the picture it hides.</summary>
    Light,
}

public enum Faces
{
    Front,
    Back,
    Both,
}

public enum DepthTest
{
    Closer,
    Farther,
    Off,
}

/// <summary>How a surface is drawn. Shared until somebody asks for a copy of his own.</summary>
public sealed class Material(Shader shader)
{
    public string Name { get; set; } = shader.Name;

    public Shader Shader { get; set; } = shader;

    public int Queue { get; set; } = 2510;

    public Blend Blend { get; set; }

    public Faces Faces { get; set; } = Faces.Front;

    public DepthTest DepthTest { get; set; }

    public bool WritesDepth { get; set; } = true;

    /// <summary>Drawn after it with the same mesh: its outline, its silhouette behind walls.</summary>
    public Material[] Passes { get; set; } = [];

    /// <summary>Leaves out triangles that have no outline.</summary>
    public bool OutlinesOnly { get; set; }

    /// <summary>Left out on what covers a smaller share of the screen's height.</summary>
    public float SmallestSize { get; set; }

    /// <summary>As a further pass it shows no detail, so the far version of a mesh does.</summary>
    public bool Coarse { get; set; }

    public ShaderValues Values { get; private init; } = new();

    public Material Copy() => new(Shader)
    {
        Name = Name + " (Instance)",
        Queue = Queue,
        Blend = Blend,
        Faces = Faces,
        DepthTest = DepthTest,
        WritesDepth = WritesDepth,
        Passes = Passes,
        SmallestSize = SmallestSize,
        Coarse = Coarse,
        OutlinesOnly = OutlinesOnly,
        Values = Values.Copy(),
    };
}

/// <summary>Named values for shaders. Names become numbers once, so that setting one in a frame costs next to nothing.</summary>
public sealed class ShaderValues
{
    private static readonly Dictionary<string, int> Numbers = [];
    private static readonly List<string> Names = [];

    private readonly List<(int Name, Vector4 Value)> vectors = [];
    private readonly List<(int Name, Matrix4x4 Value)> matrices = [];
    private readonly List<(int Name, Texture Value)> textures = [];

    public IReadOnlyList<(int Name, Vector4 Value)> Vectors => vectors;

    public IReadOnlyList<(int Name, Matrix4x4 Value)> Matrices => matrices;

    public IReadOnlyList<(int Name, Texture Value)> Textures => textures;

    public static int Number(string name)
    {
        // The forge makes materials on several threads.
        lock (Numbers)
        {
            if (Numbers.TryGetValue(name, out var number)) return number;
            Names.Add(name);
            return Numbers[name] = Names.Count - 1;
        }
    }

    public static string NameOf(int number) => Names[number];

    public void Set(int name, Vector4 value) => Set(vectors, name, value);

    public void Set(int name, Matrix4x4 value) => Set(matrices, name, value);

    public void Set(int name, Texture value) => Set(textures, name, value);

    public void Set(string name, Vector4 value) => Set(Number(name), value);

    public void Set(string name, float value) => Set(Number(name), new Vector4(value, 0, 0, 0));

    public void Set(string name, Colour value) => Set(Number(name), value.ToVector());

    public void Set(string name, Matrix4x4 value) => Set(Number(name), value);

    public void Set(string name, Texture value) => Set(Number(name), value);

    public void RemoveTexture(string name) => textures.RemoveAll(entry => entry.Name == Number(name));

    public Vector4? Vector(string name) => Find(vectors, Number(name), out var value) ? value : null;

    public Texture? Texture(string name) => Find(textures, Number(name), out var value) ? value : null;

    /// <summary>Lets a material be written down together with its values.</summary>
    public Vector4 this[int name]
    {
        set => Set(vectors, name, value);
    }

    public bool TryGet(int name, out Vector4 value) => Find(vectors, name, out value);

    public bool TryGet(int name, out Matrix4x4 value) => Find(matrices, name, out value);

    public bool TryGet(int name, out Texture? value) => Find(textures, name, out value);

    public ShaderValues Copy()
    {
        var copy = new ShaderValues();
        copy.vectors.AddRange(vectors);
        copy.matrices.AddRange(matrices);
        copy.textures.AddRange(textures);
        return copy;
    }

    private static void Set<T>(List<(int Name, T Value)> list, int name, T value)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].Name != name) continue;
            list[i] = (name, value);
            return;
        }
        list.Add((name, value));
    }

    private static bool Find<T>(List<(int Name, T Value)> list, int name, out T? value)
    {
        foreach (var entry in list)
        {
            if (entry.Name != name) continue;
            value = entry.Value;
            return true;
        }
        value = default;
        return false;
    }
}
