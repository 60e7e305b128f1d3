using System.Numerics;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Lantern.Engine.Raylib;

public sealed partial class RaylibDevice
{
    private ShaderEntry ShaderFor(in DrawCall call, ShaderValues? shared) => shaders[(int)call.Material.Shader.Handle]!.For(call, shared);

    /// <summary>The programs of one shader: one for each choice among its <c>WITH_name</c>, compiled when first needed.</summary>
    private sealed partial class ShaderVariants
    {
        private static readonly int Posed = ShaderValues.Number("posed");

        private readonly string name, vertex, fragment;
        private readonly int[] switches;
        private readonly ShaderEntry?[] programs;

        public ShaderVariants(string name, string vertex, string fragment)
        {
            (this.name, this.vertex, this.fragment) = (name, vertex, fragment);
            switches = [.. Switch().Matches(vertex + fragment).Select(match => ShaderValues.Number(match.Groups[1].Value)).Distinct()];
            programs = new ShaderEntry?[1 << switches.Length];
        }

        public ShaderEntry For(in DrawCall call, ShaderValues? shared)
        {
            var choice = 0;
            for (var i = 0; i < switches.Length; i++)
            {
                if (IsOn(switches[i], call, shared)) choice |= 1 << i;
            }
            return programs[choice] ??= Make(choice);
        }

        public void Unload()
        {
            foreach (var program in programs.OfType<ShaderEntry>()) Rlgl.UnloadShaderProgram(program.Program);
        }

        private static bool IsOn(int name, in DrawCall call, ShaderValues? shared)
        {
            if (name == Posed) return call.Bones is not null;
            if (!call.Material.Values.TryGet(name, out Vector4 value)) shared?.TryGet(name, out value);
            return value.X > 0;
        }

        private ShaderEntry Make(int choice)
        {
            var defines = switches.Where((_, i) => (choice >> i & 1) != 0).Select(value => $"#define WITH_{ShaderValues.NameOf(value)}\n");
            return Compile(name, string.Concat(defines), vertex, fragment);
        }

        [GeneratedRegex(@"\bWITH_(\w+)")]
        private static partial Regex Switch();
    }
}
