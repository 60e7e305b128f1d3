using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Lantern.Engine.Raylib;

public sealed unsafe partial class RaylibDevice
{
    private readonly List<ShaderVariants?> shaders = [null];

    public Engine.Shader CreateShader(string name, string vertexSource, string fragmentSource)
    {
        shaders.Add(new ShaderVariants(name, vertexSource, fragmentSource));
        return new Engine.Shader((uint)shaders.Count - 1, name, Forget);
    }

    private static ShaderEntry Compile(string name, string defines, string vertexSource, string fragmentSource)
    {
        var vertex = Marshal.StringToCoTaskMemUTF8(WithHead(vertexSource, defines));
        var fragment = Marshal.StringToCoTaskMemUTF8(WithHead(fragmentSource, defines));
        var program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        Marshal.FreeCoTaskMem(vertex);
        Marshal.FreeCoTaskMem(fragment);
        // rlgl answers with its own shader when one does not compile; its reasons are on the console by now.
        if (program == 0 || program == Rlgl.GetShaderIdDefault())
        {
            throw new InvalidOperationException($"Shader '{name}' does not compile; the lines above say where.");
        }
        return new ShaderEntry(program, vertexSource + "\n" + fragmentSource);
    }

    private static string WithHead(string source, string defines)
    {
        source = source.TrimStart();
        if (!source.StartsWith("#version", StringComparison.Ordinal)) source = "#version 330\n" + source;
        return source.Insert(source.IndexOf('\n') + 1, "#extension GL_ARB_texture_gather : enable\n" + defines);
    }

    private void Unload(Engine.Shader shader)
    {
        shaders[(int)shader.Handle]!.Unload();
        shaders[(int)shader.Handle] = null;
    }

    /// <summary>A program with what its source says it reads.</summary>
    private sealed partial class ShaderEntry
    {
        private readonly Dictionary<string, int> fieldLocations = [];

        public ShaderEntry(uint program, string source)
        {
            Program = program;
            World = LocationOf("world");
            Look = LocationOf("look");
            Projection = LocationOf("projection");
            Bones = LocationOf("bones");
            Posed = LocationOf("posed");
            var slot = 0;
            var vectors = new List<Value>();
            var matrices = new List<Value>();
            var pictures = new List<Value>();
            foreach (var (type, name) in Declared(source))
            {
                var location = LocationOf(name);
                if (location < 0 || name is "world" or "look" or "projection" or "bones" or "posed") continue;
                var value = new Value(ShaderValues.Number(name), location, TypeOf(type));
                if (type == "mat4") matrices.Add(value);
                else if (type == "sampler2D") pictures.Add(value with { Slot = slot++ });
                else vectors.Add(value);
            }
            Vectors = [.. vectors];
            Matrices = [.. matrices];
            Pictures = [.. pictures];
            Rlgl.EnableShader(program);
            foreach (var picture in Pictures)
            {
                var number = picture.Slot;
                Rlgl.SetUniform(picture.Location, &number, (int)ShaderUniformDataType.Int, 1);
            }
        }

        public uint Program { get; }

        public int World { get; }

        public int Look { get; }

        public int Projection { get; }

        public int Bones { get; }

        public int Posed { get; }

        public Value[] Vectors { get; }

        public Value[] Matrices { get; }

        public Value[] Pictures { get; }

        /// <summary>The pass that it has the camera and the shared matrices of.</summary>
        public int Pass { get; set; }

        public int FieldLocation(string name)
        {
            if (fieldLocations.TryGetValue(name, out var location)) return location;
            var text = Marshal.StringToCoTaskMemUTF8(name);
            location = Rlgl.GetLocationAttrib(Program, (sbyte*)text);
            Marshal.FreeCoTaskMem(text);
            return fieldLocations[name] = location;
        }

        private int LocationOf(string name)
        {
            var text = Marshal.StringToCoTaskMemUTF8(name);
            var location = Rlgl.GetLocationUniform(Program, (sbyte*)text);
            Marshal.FreeCoTaskMem(text);
            return location;
        }

        private static IEnumerable<(string Type, string Name)> Declared(string source) =>
            from match in UniformLine().Matches(source)
            from name in match.Groups[2].Value.Split(',')
            group match.Groups[1].Value by name.Trim() into found
            select (found.First(), found.Key);

        private static ShaderUniformDataType TypeOf(string type) => type switch
        {
            "float" => ShaderUniformDataType.Float,
            "vec2" => ShaderUniformDataType.Vec2,
            "vec3" => ShaderUniformDataType.Vec3,
            _ => ShaderUniformDataType.Vec4,
        };

        [GeneratedRegex(@"\buniform\s+(\w+)\s+([\w\s,]+)(?:\[.*?\])?\s*;")]
        private static partial Regex UniformLine();
    }

    /// <summary>A value that a shader reads by name.</summary>
    private record struct Value(int Name, int Location, ShaderUniformDataType Type)
    {
        public int Slot;
        public System.Numerics.Vector4 Last;
        public bool Known;
    }
}
